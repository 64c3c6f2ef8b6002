namespace Sandtable.Game;

/// <summary>
/// Reads the body of a help page. Each line shows one thing: a text, a picture such as
/// <c>&lt;img src="forest1" height="80" width="120"/&gt;</c>, or a moving figure named by a <c>spine</c> tag.
/// </summary>
public static class HelpMarkup
{
    public static IEnumerable<ui_help.ContentItem> lines(string body) => body.ReplaceLineEndings("\n").Split('\n')
        .Select(line => line.Replace("\\n", "")).Where(line => line != "").Select(items).Where(found => found.Count > 0).Select(found => found[0]);

    /// <summary>The pieces between the ends of tags.</summary>
    public static List<ui_help.ContentItem> items(string line) => [.. line.Split("/>").Where(piece => piece != "").Select(item)];

    private static ui_help.ContentItem item(string piece)
    {
        bool isFigure = piece.Contains("spine");
        if (!isFigure && !piece.Contains("img")) return new ui_help.ContentItem { m_content = piece };
        string[] quoted = piece.Split('"'); // every second one is a value
        return new ui_help.ContentItem
        {
            m_type = isFigure ? 2 : 1,
            m_content = quoted.ElementAtOrDefault(1) ?? "",
            m_height = piece.Contains("height") ? number(quoted, 3) : -1,
            m_width = piece.Contains("width") ? number(quoted, 5) : -1,
        };
    }

    private static int number(string[] quoted, int place)
    {
        if (int.TryParse(quoted.ElementAtOrDefault(place), out int value)) return value;
        Log.Warn($"A help page has a tag without size: {string.Join('"', quoted)}");
        return -1;
    }
}
