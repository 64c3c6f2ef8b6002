namespace Sandtable.Engine;

/// <summary>Text in capitals as it is set on plates and headings.</summary>
public static class Capitals
{
    /// <summary>The fonts have no capital ß, and the invariant rules leave the small one standing.</summary>
    public static string InCapitals(this string text) => text.Replace("ß", "SS").ToUpperInvariant();
}
