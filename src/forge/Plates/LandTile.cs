namespace Sandtable.Forge;

/// <summary>One hex of ground, for lists that explain the terrain.</summary>
public static class LandTile
{
    public const int Width = 112, Height = 104;

    public static readonly IReadOnlyList<(string Name, Terrain Terrain, bool HasRoad, bool HasRiver)> All =
    [
        ("plain", Terrain.Grass, false, false), ("road", Terrain.Grass, true, false), ("river", Terrain.Grass, false, true),
        ("sea", Terrain.Sea, false, false), ("shallow", Terrain.Shallow, false, false),
        ("desert", Terrain.Desert, false, false), ("snow", Terrain.Snow, false, false),
    ];

    public static void Draw(SKCanvas canvas, Terrain terrain, bool hasRoad, bool hasRiver)
    {
        var plan = new GroundPlan(3, 3);
        for (int i = 0; i < 9; i++) plan[i % 3, i / 3] = terrain;
        if (hasRoad) plan.Roads.AddTiles((0, 1), (1, 1), (2, 1));
        if (hasRiver) plan.Rivers.AddTiles((0, 1), (1, 1), (2, 1));
        const float scale = 54;
        Vector2 size = new(Width, Height), center = GroundPlan.CenterOf(1, 1);
        using SKBitmap ground = GroundPainter.Paint(plan, Width, Height, scale,
            center - size / 2 / new Vector2(scale, scale * GroundPainter.Squash));
        using SKPath hex = Shapes.Polygon([.. Enumerable.Range(0, 6).Select(i =>
        {
            (float sin, float cos) = MathF.SinCos((60 * i - 90) * MathF.PI / 180);
            return new SKPoint(size.X / 2 + cos * 1.1547f * scale, size.Y / 2 + sin * 1.1547f * scale * GroundPainter.Squash);
        })]);
        using (new SKAutoCanvasRestore(canvas, true))
        {
            canvas.ClipPath(hex, SKClipOperation.Intersect, true);
            canvas.DrawBitmap(ground, 0, 0, new SKSamplingOptions());
        }
        canvas.DrawPath(hex, Paints.Line(Theme.Ink.WithAlpha(170), 2));
    }
}
