using System.Globalization;
using SkiaSharp;
using Theme = Sandtable.Engine.Kit.Theme;

namespace Sandtable.Game;

/// <summary>How a reward looks and is called wherever one is offered.</summary>
public static class RewardShow
{
    private const int SomeMoney = 900, MuchMoney = 10000, SomeMedals = 40, ManyMedals = 300;

    /// <summary>The number in the id of a general or troop; for a troop more may follow it.</summary>
    public static int idOf(string id) =>
        int.TryParse(id.Split('|')[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : Global.invalid;

    /// <summary>The name of a general or troop, else the amount.</summary>
    public static string name(RewardType type, string id, int count) => type switch
    {
        RewardType.TYPE_GENERAL => GameConfigData.mGeneralDatas.GetValueOrDefault(idOf(id))?.m_name ?? "",
        RewardType.TYPE_TROOP => GameConfigData.mPiecesConfig.TryGetValue(idOf(id), out PiecesConfig piece) ? piece.mName : "",
        _ => Figures.number(count),
    };

    /// <summary>The same with what is counted: "800 medals".</summary>
    public static string words(RewardType type, string id, int count) => type switch
    {
        RewardType.TYPE_MONEY => Msg.getMsgByKey("key_amountMoney", Figures.number(count)),
        RewardType.TYPE_MEDAL => Msg.getMsgByKey("key_amountMedals", Figures.number(count)),
        RewardType.TYPE_Honor => Msg.getMsgByKey("key_amountHonour", Figures.number(count)),
        RewardType.TYPE_Egg => Msg.getMsgByKey("key_amountEggs", Figures.number(count)),
        _ => name(type, id, count),
    };

    /// <summary>Money and medals look like as much as they are.</summary>
    public static string picture(RewardType type, string id, int count) => type switch
    {
        RewardType.TYPE_MONEY when count < SomeMoney => "UI/common/battle/resource_silver",
        RewardType.TYPE_MONEY => count < MuchMoney ? "UI/common/box/box_money" : "UI/common/shop/shop_102",
        RewardType.TYPE_MEDAL when count < SomeMedals => "UI/common/battle/resource_cash",
        RewardType.TYPE_MEDAL => count < ManyMedals ? "UI/common/shop/shop_medal_01" : "UI/common/shop/shop_medal_02",
        _ => Global.getItemIconPath(type, idOf(id)).Split(',')[0],
    };

    /// <summary>An amount that is no event of its own.</summary>
    public static bool isSmall(RewardItemData reward) => reward.m_rewardType switch
    {
        RewardType.TYPE_MONEY => reward.m_rewardNum < MuchMoney,
        RewardType.TYPE_MEDAL => reward.m_rewardNum < ManyMedals,
        _ => reward is { isCurrency: true, m_rewardType: not RewardType.TYPE_Chest },
    };

    /// <summary>A small sign beside an amount.</summary>
    public static void showSign(Panel sign, RewardType type) => (sign.Icon, sign.Tint) = type switch
    {
        RewardType.TYPE_MONEY => ("coins", Theme.Coins),
        RewardType.TYPE_MEDAL => (Engine.Kit.IconSet.Medal, SKColors.White),
        RewardType.TYPE_Honor => ("laurel-crown", Theme.Honour),
        RewardType.TYPE_TROOP => ("battle-tank", Theme.BrassLight),
        RewardType.TYPE_GENERAL => ("captain-hat-profile", Theme.BrassLight),
        _ => ("present", Theme.BrassLight),
    };

    /// <summary>What a reward lies on.</summary>
    public static SKColor clothOf(RewardType type) => type switch
    {
        RewardType.TYPE_TROOP or RewardType.TYPE_GENERAL => new SKColor(0x6f, 0x7a, 0x50),
        RewardType.TYPE_MEDAL => new SKColor(0x7c, 0x4a, 0x3e),
        RewardType.TYPE_MONEY => new SKColor(0x6e, 0x58, 0x34),
        _ => new SKColor(0x4c, 0x5c, 0x68),
    };

    /// <summary>Fills a slot made of the part "reward": felt below troops, a frame around generals, plain things as they are.</summary>
    public static void fill(Node slot, RewardType type, string id, int count)
    {
        Node felt = slot.Find("felt")!, portrait = slot.Find("portrait")!, image = slot.Find("img")!;
        felt.Active = type == RewardType.TYPE_TROOP;
        portrait.Active = type == RewardType.TYPE_GENERAL;
        image.Active = !portrait.Active;
        if (portrait.Active) GeneralPortrait.fill(portrait.Get<Panel>()!, idOf(id));
        else image.Get<Image>()!.Picture = picture(type, id, count);
        if (slot.Find("name") is { } label) label.Get<Text>()!.Content = name(type, id, count);
    }

    public static void fill(Node slot, ShopData item, int index) =>
        fill(slot, item.m_rewardTypes[index], item.m_rewardIds[index], item.m_rewardNums[index]);

    /// <summary>Without colour: what is taken or cannot be had.</summary>
    public static void grey(Node slot, bool isGrey)
    {
        slot.Find<Image>("img").Grey = isGrey;
        slot.Find<Panel>("portrait").State = isGrey ? "disabled" : "";
    }

    /// <summary>Opens what there is to know about a general or troop; false for anything else.</summary>
    public static bool showDetail(RewardType type, string id)
    {
        if (type is not (RewardType.TYPE_GENERAL or RewardType.TYPE_TROOP)) return false;
        AudioManager.playAudio("click_button");
        UIManager.LoadDialg(View_Id.ui_troopgeneralDetail, new uiParam().PutIntValue("rewardType", (int)type).PutStringValue("rewardId", id));
        return true;
    }

    public static void explainHonour()
    {
        AudioManager.playAudio("click_button");
        MsgDialog.inform(Msg.getMsgByKey("key_honourintroduce"));
    }

    /// <summary>Says so before anybody pays for him: "You have Lindhorst: 260 medals instead". Nothing if all of it is new.</summary>
    public static string insteadText(ShopData item) => string.Join(" ", of(item).Where(one => Global.insteadOf(one.type, one.id) > 0)
        .Select(one => Msg.getMsgByKey("key_ownedInstead", name(one.type, one.id, one.count), Figures.number(Global.insteadOf(one.type, one.id)))));

    public static IEnumerable<(RewardType type, string id, int count)> of(ShopData item)
    {
        for (int i = 0; i < item.m_rewardTypes.Count; i++) yield return (item.m_rewardTypes[i], item.m_rewardIds[i], item.m_rewardNums[i]);
    }

    /// <summary>
    /// Shows what was granted, nothing if that was nothing. Whatever is given in one moment is one popup: a second call joins
    /// that of the first, and a small sum the card that still shows.
    /// </summary>
    public static void popup(List<RewardItemData> lines, Action? closed = null)
    {
        if (lines.Count == 0) return;
        var shown = UIManager.getCurActiveDialog() as ui_itemGet;
        if (shown is { hasBegun: false }) shown.join(lines, closed);
        else if (closed != null || shown?.takesMore(lines) != true)
            ui_itemGet.showDialog(new uiParam().setValue("rewardItems", lines).setValue("closeEvent", closed).PutBoolValue("passing", true));
    }

    /// <summary>Every troop and general, then the amounts with equal ones added up.</summary>
    public static List<RewardItemData> sums(IReadOnlyList<RewardItemData> lines)
    {
        IEnumerable<RewardItemData> amounts = lines.Where(one => one.isCurrency).GroupBy(one => one.m_rewardType)
            .Select(same => new RewardItemData(same.Key, "-1", same.Sum(one => one.m_rewardNum)));
        return [.. lines.Where(one => !one.isCurrency), .. amounts];
    }
}
