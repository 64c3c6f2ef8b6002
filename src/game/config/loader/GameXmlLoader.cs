namespace Sandtable.Game;

/// <summary>Reads the tables of the game's design, one reader for each file. Every reader empties its table first.</summary>
public static partial class GameXmlLoader
{
    /// <summary>The folder from which translated tables are read.</summary>
    public static string m_languageCode = "en";

    private static IEnumerable<TableRow> rows(string table, string root, string element) =>
        TableRow.read("xmlData/" + table, root, element);

    /// <summary>Rows of a table that exists once for each language.</summary>
    private static IEnumerable<TableRow> translatedRows(string table, string root, string element) =>
        TableRow.read($"xmlData/{m_languageCode}/{table}", root, element);
}
