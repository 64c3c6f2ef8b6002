using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>The ids of everything that tables refer to, by the name of its kind.</summary>
public static class Ids
{
    private static readonly Dictionary<string, (string Table, string Path, string Key)> Places = new()
    {
        ["kind"] = ("TypeGroup", "item", "id"),
        ["unit"] = ("pieces", "Item", "id"),
        ["skill"] = ("skill", "Info", "ID"),
        ["general"] = ("general", "Info", "ID"),
        ["shop item"] = ("shop", "Info", "ID"),
        ["camp"] = ("country", "camp", "id"),
        ["country"] = ("country", "camp/country", "id"),
        ["technology"] = ("tech", "Group/Info", "ID"),
        ["star task"] = ("levelTask", "Item", "id"),
        ["chapter"] = ("Chapter", "Info/Item", "idChapter"),
        ["level"] = ("level", "Item", "id"),
        ["dialogue"] = ("cinema", "Cinema", "id"),
        ["view"] = ("view", "view", "id"),
        ["emblem"] = ("medal", "Item", "id"),
        ["weather"] = ("weather", "weather", "ID"),
        ["tuning number"] = ("scatterParam", "param", "id"),
        ["buff"] = ("AttributeBuff", "Info", "id"),
        ["prize"] = ("MedalPackChest", "FirstNode", "ID"),
        ["level of experience"] = ("exp", "Item", "id"),
    };

    public static HashSet<int> Of(Sources sources, string kind)
    {
        (string table, string path, string key) = Places[kind];
        return [.. sources.Rows(table, path).Select(row => row.integer(key))];
    }

    /// <summary>A row of the table that holds a kind, to name the file in a report.</summary>
    public static TableRow Home(Sources sources, string kind) => sources.Table(Places[kind].Table);
}
