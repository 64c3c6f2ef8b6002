namespace Sandtable.Forge;

public static class RewardCatalog
{
    public static readonly IReadOnlyList<Reward> All =
    [
        new("coins1", Treasure.FewCoins),
        new("coins2", Treasure.SomeCoins),
        new("coins3", Treasure.ManyCoins),
        new("coins4", m => Treasure.Boxes(m, 2, Treasure.ManyCoins)),
        new("coins5", m => Treasure.Boxes(m, 3, Treasure.ManyCoins)),
        new("medal1", Treasure.OneMedal),
        new("medal2", Treasure.TwoMedals),
        new("medal3", Treasure.ManyMedals),
        new("medals4", Treasure.FourMedals),
        new("medal-boxes2", m => Treasure.Boxes(m, 2, Treasure.ManyMedals)),
        new("medal-boxes3", m => Treasure.Boxes(m, 3, Treasure.ManyMedals)),
        new("medal-boxes4", m => Treasure.Boxes(m, 4, Treasure.ManyMedals)),
        new("honour", Treasure.Honour),
        new("crate", m => Treasure.Crate(m, isGift: false)),
        new("gift", m => Treasure.Crate(m, isGift: true)),
        new("chest", Treasure.ClosedChest),
        new("chest-open", Treasure.OpenChest),
        new("orders", Treasure.Orders),
    ];
}
