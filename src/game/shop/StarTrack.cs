namespace Sandtable.Game;

/// <summary>One row of a camp's star track: open to all, or after its pass was bought. Each claim is one bit.</summary>
internal sealed class StarTrack(string name, CampType camp, ShopData? pass)
{
    public static StarTrack[] of(CampType camp) =>
    [
        new("free", camp, null),
        new("pay", camp, Offers.the(OfferKind.silverTrack, camp)),
        new("pay2", camp, Offers.the(OfferKind.goldTrack, camp)),
    ];

    public static List<StarGiftConfig> entriesOf(CampType camp) =>
        [.. GameConfigData.mStarGiftConfig.Values.Where(one => one.m_camp == (int)camp).OrderBy(one => one.m_needStarNum)];

    /// <summary>The player's stars have reached something that he has not taken yet.</summary>
    public static bool isAnyWaiting(CampType camp)
    {
        int stars = PlayerData.getAllStarNum(camp);
        int reached = entriesOf(camp).Count(one => stars >= one.m_needStarNum);
        return of(camp).Any(row => row.isBought && !Enumerable.Range(0, reached).All(row.isClaimed));
    }

    /// <summary>The stars that bring the next troop in a row that is open, or brought one that nobody has taken yet.</summary>
    public static int? starsForTroop(CampType camp)
    {
        StarTrack[] rows = [.. of(camp).Where(row => row.isBought)];
        return entriesOf(camp).Where((entry, column) => rows.Any(row => !row.isClaimed(column) && row.rewardOf(entry).type == RewardType.TYPE_TROOP))
            .Select(entry => (int?)entry.m_needStarNum).FirstOrDefault();
    }

    public static bool isTroopWaiting(CampType camp) => starsForTroop(camp) <= PlayerData.getAllStarNum(camp);

    public string name { get; } = name;
    /// <summary>What opens the row; the first is free.</summary>
    public ShopData? pass { get; } = pass;
    public bool isBought => pass == null || PlayerData.hasBoughtShopItem(pass.m_id);

    private ref int mask
    {
        get
        {
            bool isAxis = camp == CampType.campType_Axis;
            switch (name)
            {
                case "free": return ref isAxis ? ref PlayerData.m_starFreeGermen : ref PlayerData.m_starFreeAllies;
                case "pay": return ref isAxis ? ref PlayerData.m_starPayGermen : ref PlayerData.m_starPayAllies;
                default: return ref isAxis ? ref PlayerData.m_starPay2Germen : ref PlayerData.m_starPay2Ussr;
            }
        }
    }

    public bool isClaimed(int column) => (mask & 1 << column) != 0;
    public void claim(int column) => mask |= 1 << column;

    public (RewardType type, string id, int count) rewardOf(StarGiftConfig entry) => name switch
    {
        "free" => (entry.m_freeType, entry.m_freeId, entry.m_freeNum),
        "pay" => (entry.m_payType, entry.m_payId, entry.m_payNum),
        _ => (entry.m_pay2Type, entry.m_pay2Id, entry.m_pay2Num),
    };
}
