namespace Sandtable.Game;

/// <summary>Tells how a few of the packs are met, whether the player came to them or they came by themselves.</summary>
internal static class GiftReports
{
    public static void opened(ShopData item, bool byItself)
    {
        tell(item, byItself ? "offered" : "sought");
        Global.OnEventTDU("buy_popup", "id," + item.m_id);
    }

    public static void bought(ShopData item, bool byItself)
    {
        if (byItself) tell(item, "wanted");
        else tell(item, "sought", "_buy");
    }

    public static void closed(ShopData item, bool byItself)
    {
        if (byItself) tell(item, "left");
    }

    /// <param name="step">As the shop's table names it; many offers report nothing.</param>
    public static void tell(ShopData item, string step, string ending = "")
    {
        if (item.m_reports.TryGetValue(step, out string? name)) Global.OnEventTDU(name + ending, "param,1");
    }
}
