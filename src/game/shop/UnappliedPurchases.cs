using System.Globalization;

namespace Sandtable.Game;

/// <summary>
/// Some purchases are completed by the dialog that sells them. If it is closed by the time the store answers, the
/// purchase waits here until the dialog opens again.
/// </summary>
public static class UnappliedPurchases
{
    private const string m_preference = "unappliedPurchases";

    /// <summary>Medal chests, the honour pack, and ten levels of a battle pass.</summary>
    private static bool waits(int shopId) => shopId is 61 or 64 or 65 or ShopRules.HonorPack or 132 or 142 or 154;

    public static void add(int shopId)
    {
        if (waits(shopId)) write(read().Append(shopId));
    }

    /// <summary>Takes one purchase of an offer out; false if none waits.</summary>
    public static bool take(int shopId)
    {
        List<int> ids = read();
        if (!ids.Remove(shopId)) return false;
        write(ids);
        return true;
    }

    private static List<int> read() => [.. Preferences.Text(m_preference).Split(',', StringSplitOptions.RemoveEmptyEntries)
        .Select(id => int.Parse(id, CultureInfo.InvariantCulture))];

    private static void write(IEnumerable<int> ids)
    {
        Preferences.Set(m_preference, string.Join(',', ids));
        Preferences.Save();
    }
}
