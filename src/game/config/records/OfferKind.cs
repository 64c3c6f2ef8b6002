namespace Sandtable.Game;

/// <summary>Offers that a rule asks for, as the column <c>kind</c> of the shop's table calls them. All others only need their row.</summary>
public enum OfferKind
{
    plain,
    weeklyPass,
    monthlyCard,
    levelPass,
    /// <summary>Opens a camp's second row of star rewards.</summary>
    silverTrack,
    /// <summary>Opens the third.</summary>
    goldTrack,
    /// <summary>The thanks for a first purchase.</summary>
    firstPurchase,
    /// <summary>The pack that welcomes a newcomer of the camp.</summary>
    newcomer,
    /// <summary>Sold in the player's first week only.</summary>
    firstWeek,
    freeChest,
    reserve,
    /// <summary>Five times what the decoding wheel has brought.</summary>
    fivefold,
    honour,
    /// <summary>A gift of money or medals as great as this one is celebrated.</summary>
    largeSum,
}

public static class Offers
{
    /// <summary>In the order of the table.</summary>
    /// <param name="camp">Where each camp has its own.</param>
    public static IEnumerable<ShopData> of(OfferKind kind, CampType? camp = null) =>
        GameConfigData.mShopData.Values.Where(one => one.m_kind == kind && (camp == null || one.m_campType == camp));

    public static ShopData the(OfferKind kind, CampType? camp = null) => of(kind, camp).First();

    public static OfferKind kindOf(int shopId) => GameConfigData.mShopData.GetValueOrDefault(shopId)?.m_kind ?? OfferKind.plain;
}
