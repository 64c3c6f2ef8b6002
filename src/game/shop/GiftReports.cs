namespace Sandtable.Game;

/// <summary>Tells how a few of the packs are met, whether the player came to them or they came by themselves.</summary>
internal static class GiftReports
{
    private static readonly Dictionary<int, string> m_offered = new()
    {
        [21] = "startpack_dj_auto_show", [22] = "startpack_sl_auto_show", [24] = "he111_xdb_dj_auto_show",
        [25] = "mig15_coat_sl_auto_show", [26] = "tiger_coat_dj_auto_show", [27] = "kv2_coat_sl_auto_show",
    };
    private static readonly Dictionary<int, string> m_sought = new()
    {
        [24] = "he111_xdb_dj_tap", [25] = "mig15_coat_dj_tap", [26] = "tiger_coat_dj_tap", [27] = "kv2_coat_sl_tap",
    };
    private static readonly Dictionary<int, string> m_offeredAndWanted = new()
    {
        [21] = "startpack_dj_buy_tap", [22] = "startpack_sl_buy_tap", [24] = "he111_xdb_dj_auto_buy",
        [25] = "mig15_coat_dj_auto_buy", [26] = "tiger_coat_dj_auto_buy", [27] = "kv2_coat_sl_auto_buy",
    };
    private static readonly Dictionary<int, string> m_offeredAndLeft = new() { [21] = "startpack_dj_close", [22] = "startpack_sl_close" };

    public static void opened(int shopId, bool byItself)
    {
        tell((byItself ? m_offered : m_sought).GetValueOrDefault(shopId));
        Global.OnEventTDU("buy_popup", "id," + shopId);
    }

    public static void bought(int shopId, bool byItself) =>
        tell(byItself ? m_offeredAndWanted.GetValueOrDefault(shopId) : m_sought.TryGetValue(shopId, out string? name) ? name + "_buy" : null);

    public static void closed(int shopId, bool byItself)
    {
        if (byItself) tell(m_offeredAndLeft.GetValueOrDefault(shopId));
    }

    private static void tell(string? name)
    {
        if (name != null) Global.OnEventTDU(name, "param,1");
    }
}
