namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public static partial class mobileMethd
{
    public static void Pauches(int shopId, string sku, string name, float price, int rewardGold) => PurchaseHelper.Pay(shopId, sku);
}
