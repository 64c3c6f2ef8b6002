namespace Sandtable.Game;

public enum Quality { low, middle, high }

/// <summary>Something to be had for eggs, so many times.</summary>
public sealed record EasterExchangeList(int RewardNum, RewardType rewardtype, int rewardId, int CanExchangeCount, int CostEggCount, Quality quality);

/// <summary>The offers and the tiers of the Easter event.</summary>
public static class EasterExchange
{
    public static readonly EasterExchangeList[] offers =
    [
        new(20, RewardType.TYPE_MONEY, -1, 99, 1, Quality.low),
        new(100, RewardType.TYPE_MEDAL, -1, 3, 500, Quality.low),
        new(1, RewardType.TYPE_TROOP, 1201, 1, 2500, Quality.low),
        new(1, RewardType.TYPE_TROOP, 2142, 1, 2500, Quality.low),
        new(1, RewardType.TYPE_TROOP, 2521, 1, 3500, Quality.middle),
        new(1, RewardType.TYPE_TROOP, 1264, 1, 7000, Quality.middle),
        new(1, RewardType.TYPE_TROOP, 2419, 1, 10000, Quality.high),
    ];

    /// <summary>Eggs for each tier of spending.</summary>
    public static readonly int[] eggs = [150, 500, 1250, 3000, 6000];

    /// <summary>What must have been spent for them, in hundredths.</summary>
    public static readonly int[] spending = [199, 999, 1999, 4999, 9999];

    public static int stock(int offer) => Math.Max(0, offers[offer].CanExchangeCount - PlayerData.ExchangeCount[offer]);

    public static bool canExchange(int offer) => stock(offer) > 0 && PlayerData.OwnEggCount >= offers[offer].CostEggCount;

    /// <summary>None if there are too few eggs or nothing is left.</summary>
    public static List<RewardItemData>? exchange(int offer)
    {
        EasterExchangeList what = offers[offer];
        List<RewardItemData> rewards = [];
        Deal deal = new(new Price(eggs: what.CostEggCount), () =>
        {
            PlayerData.ExchangeCount[offer]++;
            rewards = Global.addItems([(what.rewardtype, what.rewardId.ToString(), what.RewardNum)]);
        }) { isOffered = stock(offer) > 0 };
        return deal.close() ? rewards : null;
    }

    public static List<RewardItemData>? takeTier(int tier)
    {
        if (PlayerData.LeiChongRewardState[tier] != 0) return null;
        PlayerData.LeiChongRewardState[tier] = 1;
        PlayerData.IsShowEasterReddot = PlayerData.LeiChongRewardState.Contains(0);
        return Gift.grant((RewardType.TYPE_Egg, "-1", eggs[tier]));
    }
}
