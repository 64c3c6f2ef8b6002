using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>The ground and units of a level at one difficulty, for the checks.</summary>
public sealed class LevelPlan
{
    private static readonly int[] Difficulties = [1, 2, 3];

    public LevelPlan(TableRow level, IReadOnlyDictionary<string, int> legend, int difficulty)
    {
        Level = level;
        int row = 0;
        foreach (TableRow line in level.children("rows").SelectMany(rows => rows.children("row")))
        {
            int column = 0;
            foreach (string letter in line.m_text.Split((char[])[' ', '\t'], StringSplitOptions.RemoveEmptyEntries))
                Ground[$"{row},{column++}"] = legend.TryGetValue(letter, out int terrain) ? terrain
                    : throw new TableException($"{line.m_file}({line.m_line}): error: there is no ground \"{letter}\"");
            row++;
        }
        TableRow? changes = level.children("difficulty").FirstOrDefault(one => one.integer("id") == difficulty);
        HashSet<string> without = [.. changes?.children("without").SelectMany(one => one.text("names").Split(' ')) ?? []];
        foreach (TableRow unit in level.children("unit").Concat(changes?.children("unit") ?? []))
        {
            string name = unit.optional("name") ?? "";
            if (name != "") Names.Add(name);
            if (without.Contains(name)) continue;
            TableRow? change = changes?.children("change").LastOrDefault(one => one.text("name") == name);
            Units.Add((unit, change?.optional("at") ?? unit.optional("at"), change?.optionalInteger("type", -1) is > 0 and int type
                ? type : unit.integer("type")));
        }
    }

    public TableRow Level { get; }

    /// <summary>Terrain by "row,column".</summary>
    public Dictionary<string, int> Ground { get; } = [];

    /// <summary>Units with their place, which those aboard another do not have.</summary>
    public List<(TableRow Row, string? At, int Type)> Units { get; } = [];

    /// <summary>All names of units, also of those that this difficulty leaves out.</summary>
    public HashSet<string> Names { get; } = [];

    /// <summary>The table's rows by the level's object.</summary>
    public static Dictionary<string, TableRow> Rows(Sources sources) => sources.Rows("level", "Item").ToDictionary(row => row.text("prefab").Split('/')[^1]);

    /// <summary>Every level, for what its file says of all difficulties.</summary>
    public static IEnumerable<LevelPlan> Once(Sources sources) => All(sources).Where((_, i) => i % Difficulties.Length == 0);

    /// <summary>Every level at every difficulty.</summary>
    public static IEnumerable<LevelPlan> All(Sources sources)
    {
        string legendFile = sources.PathOf("levels/_legend.xml");
        Dictionary<string, int> legend = TableRow.readFile(legendFile, legendFile).m_children[0].children("legend")
            .ToDictionary(row => row.text("c"), row => row.integer("terrain"));
        foreach (string file in sources.Files("levels", "Level*.xml"))
        {
            TableRow level = TableRow.readFile(file, file).m_children[0];
            foreach (int difficulty in Difficulties) yield return new LevelPlan(level, legend, difficulty);
        }
    }
}
