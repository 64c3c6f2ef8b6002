using System.Xml.Linq;

namespace Sandtable.Forge;

/// <summary>A level's board as its source describes it: ground, buildings and figures.</summary>
public sealed record Battlefield
{
    public sealed record Figure(string Name, Camp Camp, int Tile);

    public required int Columns { get; init; }
    public required int Rows { get; init; }

    /// <summary>The unit type of each tile's terrain.</summary>
    public required IReadOnlyDictionary<int, int> Terrain { get; init; }
    public required IReadOnlyList<Figure> Buildings { get; init; }
    public required IReadOnlyList<Figure> Units { get; init; }
    public required Camp Player { get; init; }

    /// <summary>The same field when it has snowed.</summary>
    public Battlefield UnderSnow => this with { Terrain = Terrain.ToDictionary(tile => tile.Key, tile => Game.GroundLayers.under(["snow"], tile.Value)) };

    public GroundPlan Ground => Game.GroundRules.planOf(Columns, Rows, Terrain, Buildings.Select(building => building.Tile).ToHashSet());

    public static Battlefield Load(string content, string level)
    {
        XElement root = XElement.Load(Path.Combine(content, "levels", level + ".xml"));
        Dictionary<char, int> legend = XElement.Load(Path.Combine(content, "levels", "_legend.xml")).Elements()
            .ToDictionary(entry => Text(entry, "c")[0], entry => Number(entry, "terrain"));
        Dictionary<int, string> looks = XElement.Load(Path.Combine(content, "tables", "pieces.xml")).Elements("Item")
            .ToDictionary(item => Number(item, "id"), item => Text(item, "prefabs"));
        Dictionary<int, Camp> sides = root.Elements("side").SelectMany(side => side.Elements("player")
            .Select(player => (Id: Number(player, "id"), Camp: CampOf(Number(side, "camp"))))).ToDictionary(p => p.Id, p => p.Camp);

        var terrain = new Dictionary<int, int>();
        string[][] rows = [.. root.Element("rows")!.Elements("row").Select(row => row.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++) terrain[row * 1000 + column] = legend[rows[row][column][0]];

        var placed = root.Elements("unit").Where(unit => unit.Attribute("at") != null).Select(unit =>
        {
            int[] at = [.. Text(unit, "at").Split(',').Select(int.Parse)];
            int type = Number(unit, "type");
            Camp camp = sides.GetValueOrDefault(unit.Attribute("player") == null ? -1 : Number(unit, "player"), Camp.Neutral);
            return new Figure(looks[type].Split('_')[0], camp, at[0] * 1000 + at[1]);
        }).ToList();
        return new Battlefield
        {
            Columns = Number(root, "width"), Rows = Number(root, "height"), Terrain = terrain,
            Player = CampOf(Number(root, "camp")),
            Buildings = [.. placed.Where(figure => PropCatalog.Has(figure.Name))],
            Units = [.. placed.Where(figure => !PropCatalog.Has(figure.Name))],
        };
    }

    private static string Text(XElement element, string name) => element.Attribute(name)?.Value
        ?? throw new InvalidOperationException($"<{element.Name}> has no {name}.");

    private static int Number(XElement element, string name) => int.Parse(Text(element, name));

    private static Camp CampOf(int camp) => camp switch { 1 or 999 => Camp.Axis, 2 => Camp.Allies, 3 => Camp.Ussr, _ => Camp.Neutral };
}
