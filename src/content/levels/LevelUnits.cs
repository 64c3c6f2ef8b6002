using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>A unit as the level describes it, with the changes of one difficulty on top.</summary>
public sealed record LevelUnit(int Guid, TableRow Row, TableRow[] Changes)
{
    public string? this[string attribute] =>
        Changes.Select(change => change.optional(attribute)).LastOrDefault(value => value != null) ?? Row.optional(attribute);

    public string Name => Row.optional("name") ?? "";
    public int Type => Number("type", -1);
    public int Player => Number("player", -1);

    public int Number(string attribute, int otherwise) => this[attribute] is { } value ? Row.toInteger(attribute, value) : otherwise;

    public int Tile(string attribute) => this[attribute] is { } value ? LevelText.Tile(Row, attribute, value) : -1;
}

/// <summary>
/// The units of a level at one difficulty. Guids follow the order of the file and are the same for all difficulties;
/// units that a difficulty adds come after all others.
/// </summary>
public sealed class LevelUnits
{
    private readonly HashSet<string> _left = [];
    private readonly Dictionary<string, LevelUnit> _named = [];

    public LevelUnits(TableRow level, TableRow? difficulty)
    {
        foreach (TableRow without in difficulty?.children("without") ?? []) _left.UnionWith(LevelText.Words(without.text("names")));
        int guid = 0;
        foreach (TableRow row in level.children("unit").Concat(difficulty?.children("unit") ?? []))
        {
            guid = row.optionalInteger("guid", guid + 1);
            string? name = row.optional("name");
            if (name != null && _left.Contains(name)) continue;
            TableRow[] changes = name == null ? [] : [.. (difficulty?.children("change") ?? []).Where(change => change.text("name") == name)];
            LevelUnit unit = new(guid, row, changes);
            All.Add(unit);
            if (name != null && !_named.TryAdd(name, unit)) throw row.fail("name", $"\"{name}\" is taken");
        }
    }

    public List<LevelUnit> All { get; } = [];

    /// <summary>The guids behind names; units that this difficulty leaves out are passed over.</summary>
    public int[] Guids(TableRow row, string attribute, string names)
    {
        List<int> guids = [];
        foreach (string name in LevelText.Words(names))
            if (_named.TryGetValue(name, out LevelUnit? unit)) guids.Add(unit.Guid);
            else if (!_left.Contains(name)) throw row.fail(attribute, $"there is no unit \"{name}\"");
        return [.. guids];
    }
}
