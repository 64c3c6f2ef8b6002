using System.Globalization;
using System.Text.RegularExpressions;

namespace Sandtable.Game;

public static partial class Global
{
    /// <summary>
    /// Grants one reward and returns what the player got: for a general whom he has already that is medals. The id of a troop
    /// may go on with the kinds of unit it can also be and its emblem: "12|13-14|3". The caller saves the profile and shows the
    /// reward.
    /// </summary>
    public static RewardItemData addItemByData(RewardType type, string id, int count)
    {
        if (insteadOf(type, id) is > 0 and int medals) (type, id, count) = (RewardType.TYPE_MEDAL, "-1", medals);
        switch (type)
        {
            case RewardType.TYPE_MONEY: PlayerData.Money += count; break;
            case RewardType.TYPE_MEDAL: PlayerData.Medal += count; break;
            case RewardType.TYPE_Egg: PlayerData.OwnEggCount += count; break;
            case RewardType.TYPE_Honor: PlayerData.Honor += count; break;
            case RewardType.TYPE_GENERAL: giveGeneral(RewardShow.idOf(id)); break;
            case RewardType.TYPE_TROOP: giveTroop(id.Split('|')); break;
        }
        return new RewardItemData(type, id, count);
    }

    /// <summary>The same for all of them.</summary>
    public static List<RewardItemData> addItems(IEnumerable<(RewardType type, string id, int count)> rewards) =>
        [.. rewards.Where(one => one.type != RewardType.TYPE_NONE).Select(one => addItemByData(one.type, one.id, one.count))];

    /// <summary>The medals that come in place of a general whom the player has already; 0 for whatever comes as it is.</summary>
    public static int insteadOf(RewardType type, string id) =>
        type == RewardType.TYPE_GENERAL && PlayerData.hasGeneral(RewardShow.idOf(id)) ? GameConfigData.mGeneralDatas[RewardShow.idOf(id)].Price : 0;

    public static string getItemIconPath(RewardType type, int id) => type switch
    {
        RewardType.TYPE_MONEY => "UI/common/produce/produce_money",
        RewardType.TYPE_MEDAL => "UI/common/box/box_medal",
        RewardType.TYPE_GENERAL when id >= 0 => GameConfigData.mGeneralDatas[id].m_icon,
        RewardType.TYPE_TROOP when id >= 0 => GameConfigData.mPiecesConfig[id].mIcon,
        RewardType.TYPE_Egg => "UI/common/shop/easter/easter_egg",
        RewardType.TYPE_Honor => "UI/common/awakening/icon_honor",
        RewardType.TYPE_Chest => "rewards/chest",
        _ => "",
    };

    public static bool HasBoughtHonorGift() => PlayerData.hasBought(OfferKind.honour) && PlayerData.mHonorGiftBoughtCount > 1;

    /// <summary>Whether a daily task waits to be claimed; also tells the map.</summary>
    public static bool UpdatedailyTaskRedPoint()
    {
        bool isWaiting = PlayerData.isDailyTaskRewardWaiting;
        BroadcastCenter.BoradCast(isWaiting ? ConstantData.SHOWTASKREDPOINT : ConstantData.HIDETASKREDPOINT);
        return isWaiting;
    }

    private static void giveGeneral(int id)
    {
        PlayerData.addGeneral(id);
        SevenDayActivityManager.onAddGeneral();
        NewPlalyerTaskManager.onAddGeneral();
    }

    private static void giveTroop(string[] parts)
    {
        PiecesConfig piece = GameConfigData.mPiecesConfig[number(parts[0])];
        int emblem = parts.Length > 2 ? number(parts[2]) : invalid;
        if (emblem < 0 && m_medalIdList.Count > 0) emblem = m_medalIdList[Dice.Rules.Index(m_medalIdList.Count)];
        SpecialTroop troop = PlayerData.addSpecialTroop((CampType)piece.m_campCfgId, piece.mName, piece.mIdx, emblem);
        SevenDayActivityManager.onAddTroop();
        NewPlalyerTaskManager.onAddTroop();
        if (parts.Length < 2) return;
        // Ids are joined by "-", and −1 stands for none.
        foreach (Match item in Regex.Matches(parts[1], @"(?<=^|-)-?\d+"))
            if (number(item.Value) >= 0) troop.addTroopItem(number(item.Value));
    }

    private static int number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
