namespace Sandtable.Forge;

/// <summary>
/// What a scene of a battlefield shows, and who stands where in it: the prize in the middle, the player's own before it,
/// the enemy round it.
/// </summary>
public sealed class Staging
{
    /// <summary>The tiles of a corner of the board, of which the liveliest is chosen.</summary>
    private const int Across = 6, Down = 5;
    private const int WantedFigures = 6;

    /// <summary>What is fought for, the dearest last.</summary>
    private static readonly string[] Prizes = ["village", "seaport", "airport", "factory", "steelmill", "city1", "city2", "capital", "citadel"];

    /// <summary>Kinds of terrain; nobody stands on water and mountains.</summary>
    private static readonly int[] NoFooting =
        [Game.Grounds.River, Game.Grounds.Sea, Game.Grounds.Shallows, Game.Grounds.Mountains, Game.Grounds.SnowyMountains, Game.Grounds.Bridge];

    private readonly record struct Corner(int Column, int Row)
    {
        public int Middle => (Row + Down / 2) * 1000 + Column + Across / 2;

        public bool Has(int tile) => tile % 1000 >= Column && tile % 1000 < Column + Across && tile / 1000 >= Row && tile / 1000 < Row + Down;
    }

    private readonly Battlefield field;
    private readonly HashSet<int> taken;

    /// <summary>The tile for which it is fought.</summary>
    public int Prize { get; }
    public Camera Camera { get; }
    public List<Battlefield.Figure> Figures { get; }

    /// <param name="walked">Degrees by which the camera has left its place behind the player's own.</param>
    /// <param name="isHarbour">Shows a building by the sea.</param>
    public Staging(Battlefield field, int walked, bool isHarbour = false)
    {
        this.field = field;
        Prize = PrizeOf((from row in Enumerable.Range(0, field.Rows - Down + 1)
            from column in Enumerable.Range(0, field.Columns - Across) select new Corner(column, row)).MaxBy(Interest), isHarbour);
        Camera = CameraBehindOwn(walked);
        Figures = [.. field.Units.Where(unit => UnitCatalog.Get(unit.Name).Kind == UnitKind.Fort && Camera.Sees(PlaceOf(unit.Tile)))
            .DistinctBy(unit => unit.Tile)];
        taken = [.. Figures.Select(figure => figure.Tile), .. field.Buildings.Select(building => building.Tile)];
        Place(field.Player, Camera.PlaceAt(-1.6f, 1), beyond => beyond < 2);
        Place(field.Units.Select(unit => unit.Camp).FirstOrDefault(camp => camp != field.Player && camp != Camp.Neutral, Camp.Allies), PlaceOf(Prize),
            beyond => beyond > -.1f);
    }

    /// <summary>Open water that hides nothing, the nearest first.</summary>
    public IEnumerable<int> FindWater() => field.Terrain.Keys.Where(tile => field.Terrain[tile] is Game.Grounds.Shallows or Game.Grounds.Sea
        && IsOpen(tile) && Camera.Sees(PlaceOf(tile), 30, 10)).OrderBy(tile => Camera.DepthOf(PlaceOf(tile)));

    public static Vector2 PlaceOf(int tile) => GroundPlan.CenterOf(tile % 1000, tile / 1000);

    public static Vector2 Middle(IEnumerable<Battlefield.Figure> figures) =>
        figures.Select(figure => PlaceOf(figure.Tile)).ToArray() is { Length: > 0 } places ? places.Aggregate(Vector2.Add) / places.Length : default;

    /// <summary>Whether trees and hills may stand there without hiding anybody.</summary>
    public bool IsOpen(int tile) => !taken.Contains(tile) && !IsBefore(tile, Prize, 1.7f) && !Figures.Exists(figure => IsBefore(tile, figure.Tile, 1.7f));

    /// <summary>A wood makes room.</summary>
    public bool CanStand(string name, int tile) => !taken.Contains(tile) && UnitCatalog.Get(name).Kind switch
    {
        UnitKind.Ship => field.Terrain[tile] == Game.Grounds.Sea,
        UnitKind.Fort or UnitKind.Mine => false,
        _ => !NoFooting.Contains(field.Terrain[tile]),
    };

    /// <summary>Many kinds of figures of both sides, with something to fight for between them.</summary>
    private float Interest(Corner corner)
    {
        var inside = field.Units.Where(unit => corner.Has(unit.Tile)).ToList();
        int own = inside.Where(unit => unit.Camp == field.Player).DistinctBy(unit => unit.Name).Count();
        int enemies = inside.Where(unit => unit.Camp != field.Player).DistinctBy(unit => unit.Name).Count();
        int buildings = field.Buildings.Count(building => corner.Has(building.Tile));
        return Math.Min(own, 4) + Math.Min(enemies, 4) + 3 * Math.Min(own, enemies) + 1.5f * Math.Min(buildings, 2)
            + field.Terrain.Where(tile => corner.Has(tile.Key)).Select(tile => tile.Value).Distinct().Count() * .25f;
    }

    /// <summary>The dearest building of a corner, or else the nearest; for a harbour, the dearest of the coast.</summary>
    private int PrizeOf(Corner corner, bool isHarbour) => field.Buildings
        .Where(building => Prizes.Contains(building.Name) && (!isHarbour || IsByTheSea(building.Tile)))
        .OrderByDescending(building => isHarbour || corner.Has(building.Tile) ? Array.IndexOf(Prizes, building.Name) : -1)
        .ThenBy(building => Distance(building.Tile, corner.Middle)).Select(building => building.Tile).FirstOrDefault(corner.Middle);

    private bool IsByTheSea(int place) =>
        field.Terrain.Any(tile => tile.Value is Game.Grounds.Shallows or Game.Grounds.Sea && Distance(tile.Key, place) < 4.2f);

    /// <summary>It sees the prize a little to the right, beyond the player's own.</summary>
    private Camera CameraBehindOwn(int walked)
    {
        Vector2 place = PlaceOf(Prize), own = Middle(field.Units.Where(unit => unit.Camp == field.Player).OrderBy(unit => Distance(unit.Tile, Prize)).Take(8));
        float ahead = MathF.Atan2(own.Y - place.Y, place.X - own.X) * 180 / MathF.PI;
        int turn = (int)MathF.Round((ahead - 90) / 60) * 60 + walked;
        return new Camera(place + place - new Camera(place, turn).PlaceAt(.9f, -1.1f), turn);
    }

    /// <summary>Puts some kinds of an army near its home.</summary>
    /// <param name="isOnSide">Whether a tile so far beyond the prize is on the army's side of it; where there is no room, a few stand elsewhere.</param>
    private void Place(Camp camp, Vector2 home, Func<float, bool> isOnSide)
    {
        bool IsOnSide(int tile) => isOnSide(Camera.DepthOf(PlaceOf(tile)) - Camera.DepthOf(PlaceOf(Prize)));
        int[] seen = [.. field.Terrain.Keys.Where(tile => Camera.Sees(PlaceOf(tile), 110, 50) && !IsBefore(tile, Prize, 1.3f))
            .OrderBy(tile => IsOnSide(tile) ? 0 : 1).ThenBy(tile => Vector2.Distance(PlaceOf(tile), home))];
        foreach (var unit in field.Units.Where(unit => unit.Camp == camp).OrderBy(unit => Distance(unit.Tile, Prize))
            .DistinctBy(unit => unit.Name).Take(WantedFigures))
        {
            int tile = seen.FirstOrDefault(tile => CanStand(unit.Name, tile), -1);
            if (tile < 0 || !IsOnSide(tile) && Figures.Count(figure => figure.Camp == camp) > 2) continue;
            taken.Add(tile);
            Figures.Add(unit with { Tile = tile });
        }
    }

    /// <summary>Whether something on a tile would hide another.</summary>
    private bool IsBefore(int tile, int other, float breadth) =>
        Camera.OffsetOf(PlaceOf(tile)) - Camera.OffsetOf(PlaceOf(other)) is { Y: > .5f and < 5 } way && MathF.Abs(way.X) < breadth;

    private static float Distance(int a, int b) => Vector2.Distance(PlaceOf(a), PlaceOf(b));
}
