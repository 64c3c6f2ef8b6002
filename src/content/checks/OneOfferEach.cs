using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Is every offer of the store sold under a name of its own? The buyer of a second one would get the goods of the first.</summary>
public static class OneOfferEach
{
    public static void Check(Sources sources, Report report)
    {
        foreach (var same in sources.Rows("shop", "Info").Where(row => row.optional("sku") is { Length: > 0 }).GroupBy(row => row.text("sku")))
            foreach (TableRow row in same.Skip(1))
                report.Add(row, $"sku: {same.Key} is sold already as shop item {same.First().integer("ID")}");
    }
}
