using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Values as levels write them: tiles are "row,column", lists have blanks between.</summary>
public static class LevelText
{
    public static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static int Tile(TableRow row, string attribute, string text)
    {
        string[] parts = row.parts(attribute, text, ',', 2);
        return row.toInteger(attribute, parts[0]) * 1000 + row.toInteger(attribute, parts[1]);
    }

    public static int[] Tiles(TableRow row, string attribute, string text) =>
        Array.ConvertAll(Words(text), word => Tile(row, attribute, word));

    public static string Tile(int id) => $"{id / 1000},{id % 1000}";

    /// <summary>A value of an enumeration, written without the words that all its names begin with.</summary>
    public static T Name<T>(TableRow row, string attribute, string prefix) where T : struct, Enum =>
        Enum.TryParse(prefix + row.text(attribute), out T value) ? value : throw row.fail(attribute, $"\"{row.text(attribute)}\" is unknown");
}
