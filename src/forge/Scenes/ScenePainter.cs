namespace Sandtable.Forge;

/// <summary>
/// Photographs a level's sand table where most is going on. The scene after the battle shows another corner, with the
/// enemy beaten.
/// </summary>
public sealed class ScenePainter(Battlefield field, int seed)
{
    private const int Width = 1280, Height = 720;
    private const float PixelsPerUnit = 104;
    private const int Across = 6, Down = 5, WantedFigures = 6;

    private static readonly int[] Water = [16, 17, 25];

    /// <summary>The tiles of a corner of the board that fills the picture.</summary>
    private readonly record struct Corner(int Column, int Row)
    {
        public bool Has(int tile) => tile % 1000 >= Column && tile % 1000 < Column + Across
            && tile / 1000 >= Row && tile / 1000 < Row + Down;

        public bool Touches(Corner other) => Math.Abs(Column - other.Column) < Across - 2 && Math.Abs(Row - other.Row) < Down - 1;
    }

    public SKBitmap Paint(bool isAfter)
    {
        List<Corner> corners = [.. from row in Enumerable.Range(0, field.Rows - Down + 1)
            from column in Enumerable.Range(0, field.Columns - Across) select new Corner(column, row)];
        Corner first = corners.MaxBy(Interest);
        Corner corner = isAfter ? corners.Where(other => !other.Touches(first)).DefaultIfEmpty(first).MaxBy(Interest) : first;

        Vector2 start = GroundPlan.CenterOf(corner.Column, corner.Row) - new Vector2(.55f, 1.05f);
        var table = new Diorama(field.Ground, PixelsPerUnit, start);
        List<Battlefield.Figure> figures = Gather(corner);
        AddLand(table, corner, [.. figures.Select(figure => figure.Tile)]);
        AddFigures(table, figures, isAfter);

        SKBitmap picture = table.Render(Width, Height);
        Diorama.Focus(picture, .14f, .9f, 3);
        Light(picture, isAfter);
        return picture;
    }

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

    /// <summary>The corner's own figures, and for a side with few of them some more of its army.</summary>
    private List<Battlefield.Figure> Gather(Corner corner)
    {
        List<Battlefield.Figure> figures = [.. field.Units.Where(unit => corner.Has(unit.Tile)).DistinctBy(unit => unit.Tile)];
        HashSet<int> taken = [.. figures.Select(figure => figure.Tile), .. field.Buildings.Select(building => building.Tile)];
        Camp enemy = field.Units.Select(unit => unit.Camp).FirstOrDefault(camp => camp != field.Player && camp != Camp.Neutral, Camp.Allies);
        int middle = (corner.Row + Down / 2) * 1000 + corner.Column + Across / 2;
        foreach (Camp camp in new[] { field.Player, enemy })
        {
            int home = figures.Where(figure => figure.Camp == camp).Select(figure => figure.Tile).FirstOrDefault(middle);
            foreach (var more in field.Units.Where(unit => unit.Camp == camp).DistinctBy(unit => unit.Name).OrderBy(unit => Distance(unit.Tile, middle)))
            {
                if (figures.Count(figure => figure.Camp == camp) >= WantedFigures) break;
                if (figures.Any(figure => figure.Name == more.Name && figure.Camp == camp)) continue;
                int place = field.Terrain.Keys.Where(tile => corner.Has(tile) && !taken.Contains(tile) && CanStand(more.Name, tile))
                    .OrderBy(tile => Distance(tile, home)).FirstOrDefault(-1);
                if (place < 0) continue;
                taken.Add(place);
                figures.Add(more with { Tile = place });
            }
        }
        return figures;
    }

    private bool CanStand(string name, int tile)
    {
        UnitKind kind = UnitCatalog.Get(name).Kind;
        bool isWater = Water.Contains(field.Terrain[tile]);
        return kind == UnitKind.Ship ? field.Terrain[tile] == Game.Grounds.Sea : kind is not (UnitKind.Fort or UnitKind.Mine) && !isWater
            && field.Terrain[tile] is not (Game.Grounds.Mountains or Game.Grounds.SnowyMountains or Game.Grounds.Forest
                or Game.Grounds.PineForest or Game.Grounds.SnowyForest or Game.Grounds.Bridge);
    }

    private void AddLand(Diorama table, Corner corner, HashSet<int> taken)
    {
        var buildings = field.Buildings.DistinctBy(building => building.Tile).ToDictionary(building => building.Tile);
        for (int row = corner.Row - 1; row <= corner.Row + Down + 1; row++)
            for (int column = corner.Column - 1; column <= corner.Column + Across; column++)
            {
                int tile = row * 1000 + column;
                Vector2 place = GroundPlan.CenterOf(column, row);
                if (buildings.TryGetValue(tile, out var building))
                {
                    string name = Game.SceneryRules.buildingOf(building.Name, tile);
                    table.Prop(name, place.X, place.Y, building.Camp);
                }
                else if (Game.SceneryRules.propOf(tile, field.Terrain) is { } prop && (!taken.Contains(tile) || Game.SceneryRules.isBridge(prop)))
                    table.Prop(prop, place.X, place.Y);
            }
    }

    private void AddFigures(Diorama table, List<Battlefield.Figure> figures, bool isAfter)
    {
        Vector2 own = Middle(figures.Where(figure => figure.Camp == field.Player));
        Vector2 enemies = Middle(figures.Where(figure => figure.Camp != field.Player));
        foreach (var figure in figures)
        {
            Vector2 place = GroundPlan.CenterOf(figure.Tile % 1000, figure.Tile / 1000);
            bool isOwn = figure.Camp == field.Player;
            Vector2 way = (isOwn ? enemies : own) - place;
            int yaw = (int)MathF.Round(MathF.Atan2(-way.Y, way.X) * 3 / MathF.PI) * 60;
            UnitKind kind = UnitCatalog.Get(figure.Name).Kind;
            if (kind == UnitKind.Mine) yaw = 0;
            bool isBeaten = isAfter && !isOwn && kind is not UnitKind.Mine;
            table.Unit(figure.Name, isBeaten ? Camp.Neutral : figure.Camp, place.X, place.Y, (yaw + 360) % 360,
                isBeaten ? new Pose(Wreck: 1) : new Pose());
            if (isBeaten && kind != UnitKind.Foot) table.Effect("smoke", place.X, place.Y - .2f, .25f + .4f * Noise.Hash(figure.Tile, seed, 9), 1.3f);
        }
        if (isAfter) return;
        foreach (var target in figures.Where(figure => figure.Camp != field.Player)
            .OrderBy(figure => Vector2.Distance(GroundPlan.CenterOf(figure.Tile % 1000, figure.Tile / 1000), own)).Take(2))
        {
            Vector2 place = GroundPlan.CenterOf(target.Tile % 1000, target.Tile / 1000);
            table.Effect(UnitCatalog.Get(target.Name).Kind == UnitKind.Ship ? "explosion_water" : "explosion_large",
                place.X - .8f, place.Y + .5f, .3f, .75f);
        }
    }

    private static Vector2 Middle(IEnumerable<Battlefield.Figure> figures)
    {
        Vector2[] places = [.. figures.Select(figure => GroundPlan.CenterOf(figure.Tile % 1000, figure.Tile / 1000))];
        return places.Length == 0 ? default : places.Aggregate(Vector2.Add) / places.Length;
    }

    private static float Distance(int a, int b) =>
        Vector2.Distance(GroundPlan.CenterOf(a % 1000, a / 1000), GroundPlan.CenterOf(b % 1000, b / 1000));

    /// <summary>Morning before the battle, evening after it.</summary>
    private static void Light(SKBitmap picture, bool isAfter)
    {
        using var canvas = new SKCanvas(picture);
        SKColor[] sky = isAfter
            ? [new(255, 150, 70, 210), new(150, 110, 110, 90), new(20, 30, 70, 190)]
            : [new(255, 214, 140, 150), new(128, 128, 128, 40), new(20, 40, 70, 140)];
        using SKPaint light = Paints.Shaded(SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(Width, Height), sky, SKShaderTileMode.Clamp));
        light.BlendMode = SKBlendMode.SoftLight;
        canvas.DrawPaint(light);
        canvas.DrawPaint(Paints.Shaded(SKShader.CreateRadialGradient(new SKPoint(Width * .5f, Height * .45f), Width * .62f,
            [SKColors.Transparent, SKColors.Transparent, new SKColor(12, 16, 20, 130)], [0, .6f, 1], SKShaderTileMode.Clamp)));
    }
}
