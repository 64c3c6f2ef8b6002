namespace Sandtable.Forge;

/// <summary>The folded paper map of the campaign: sea, relief, camps and folds, without any mission on it.</summary>
public static class WarMap
{
    public const int Width = 2300, Height = 1300;

    private static readonly SKColor Ink = Theme.Color("#3a2c1a");

    /// <summary>Mountain ridges: from, to (longitude, latitude) and height from 0 to 1.</summary>
    private static readonly (double, double, double, double, float Height)[] Ridges =
    [
        (6, 45, 10, 46.7, 1), (10, 46.7, 15.5, 47, .9f), (-1.6, 43, 2.5, 42.6, .9f), (18.5, 49.3, 22, 49, .6f),
        (22, 49, 25.5, 47, .7f),
        (25.5, 47, 23, 45.4, .7f), (6.5, 60, 9.5, 62.5, .8f), (12, 64, 18, 68.5, .9f), (15.5, 44.8, 20, 42, .6f),
        (42, 43.4, 47, 42, 1),
        (59, 52, 59.5, 66, .6f), (10, 44.2, 15, 41, .5f), (21, 41, 23, 38.5, .5f), (32, 37.3, 42, 38.5, .7f),
        (-6, 37.2, -2.5, 37.2, .6f),
        (-8, 31, 2, 34.8, .8f), (-5, 56.8, -4, 57.8, .3f),
    ];

    /// <summary>Rough areas that each camp holds, as longitude and latitude.</summary>
    private static readonly (Camp Camp, (double, double)[] Border)[] Territories =
    [
        (Camp.Axis, [(2, 51.2), (-2, 49), (-5, 48.5), (-1.5, 43.4), (3, 42.4), (7, 43.5), (9, 41), (8, 36), (16, 35),
        (20, 39), (20, 34.5),
            (27, 34.5), (26.5, 41.5), (29, 45), (28, 48), (24, 50.5), (23.5, 54), (21, 55.8), (16, 55.4), (11, 59),
            (11, 64), (16, 70), (25, 72),
            (18, 72), (4, 62), (6, 56)]),
        (Camp.Ussr, [(29, 45), (28, 48), (24, 50.5), (23.5, 54), (21, 55.8), (24, 60), (29, 62), (30, 70), (45, 75),
        (95, 75), (95, 42), (62, 36),
            (54, 37.5), (47, 38.6), (43, 39.8), (41, 42), (33, 44)]),
        (Camp.Allies, [(-12, 49), (-5, 49.6), (2, 50.8), (3, 54), (0, 60), (-12, 60)]),
    ];

    public static void Draw(SKCanvas canvas)
    {
        using SKPath land = Coastline.Load();
        canvas.DrawPaint(Paints.Shaded(SKShader.CreateRadialGradient(new SKPoint(1100, 600), 1500,
            [Theme.Color("#a9bfb4"), Theme.Color("#86a49e"), Theme.Color("#587a7c")], [0, .55f, 1], SKShaderTileMode.Clamp)));
        Graticule(canvas);
        for (int line = 5; line >= 1; line--) // engraved water lines, the outermost first
        {
            canvas.DrawPath(land, Paints.Line(Theme.Color("#31585b").WithAlpha((byte)(120 - line * 16)), line * 8));
            canvas.DrawPath(land, Paints.Line(Paints.Mix(Theme.Color("#a9bfb4"), Theme.Color("#cfdccb"),
                1 - line * .16f), line * 8 - 1.7f));
        }
        canvas.Save();
        canvas.Translate(3, 5);
        canvas.DrawPath(land, Paints.Blurred(new SKColor(20, 30, 30, 110), 4));
        canvas.Restore();

        using (new SKAutoCanvasRestore(canvas, true))
        {
            canvas.ClipPath(land, SKClipOperation.Intersect, true);
            using SKBitmap relief = Relief(canvas.TotalMatrix.ScaleX);
            using SKImage image = SKImage.FromBitmap(relief);
            canvas.DrawImage(image, SKRect.Create(Width, Height), new SKSamplingOptions(SKFilterMode.Linear));
            foreach (var (camp, border) in Territories) Wash(canvas, Theme.Of(camp), border);
        }
        canvas.DrawPath(land, Paints.Line(Theme.Color("#35352a"), 1.5f));
        using SKPath sheet = Shapes.Rectangle(SKRect.Create(Width, Height));
        Plate.Grain(canvas, sheet, 110);
        Folds(canvas);
        IconSet.Draw(canvas, "compass", 505, 560, 110, Ink.WithAlpha(150), false);
    }

    private static void Graticule(SKCanvas canvas)
    {
        SKPaint line = Paints.Line(Theme.Color("#2f4a4c").WithAlpha(56), 1);
        void Curve(IEnumerable<Vector2> places)
        {
            using SKPath path = Shapes.Build(path =>
                path.AddPoly([.. places.Select(place => new SKPoint(place.X, place.Y))], false));
            canvas.DrawPath(path, line);
        }
        for (int longitude = -50; longitude <= 90; longitude += 10)
            Curve(Enumerable.Range(10, 31).Select(i => Projection.ToMap(longitude, i * 2)));
        for (int latitude = 20; latitude <= 80; latitude += 10)
            Curve(Enumerable.Range(-30, 81).Select(i => Projection.ToMap(i * 2, latitude)));
    }

    private static void Wash(SKCanvas canvas, SKColor color, (double Longitude, double Latitude)[] border)
    {
        using SKPath area = Shapes.Polygon([.. border.Select(corner => Projection.ToMap(corner.Longitude, corner.Latitude))
            .Select(place => new SKPoint(place.X, place.Y))]);
        using SKPaint paint = Paints.Blurred(Paints.Mix(color, SKColors.White, .64f), 7);
        paint.BlendMode = SKBlendMode.Multiply;
        canvas.DrawPath(area, paint);
    }

    private static void Folds(SKCanvas canvas)
    {
        SKColor[] crease = [SKColors.Transparent, new(30, 20, 10, 44), new(255, 250, 230, 60), SKColors.Transparent];
        float[] stops = [0, .48f, .52f, 1];
        foreach (float x in new[] { 300f, 640, 980, 1320, 1660, 2000 })
            canvas.DrawRect(x - 10, 0, 20, Height,
                Paints.Shaded(SKShader.CreateLinearGradient(new SKPoint(x - 10, 0), new SKPoint(x + 10, 0), crease,
                stops, SKShaderTileMode.Clamp)));
        foreach (float y in new[] { 433f, 867 })
            canvas.DrawRect(0, y - 10, Width, 20,
                Paints.Shaded(SKShader.CreateLinearGradient(new SKPoint(0, y - 10), new SKPoint(0, y + 10), crease,
                stops, SKShaderTileMode.Clamp)));
    }

    /// <summary>Paper-coloured land with painted mountains, lit from the upper left.</summary>
    private static SKBitmap Relief(float scale)
    {
        int width = (int)(Width * scale), height = (int)(Height * scale);
        (Vector2 From, Vector2 To, float Height)[] ridges =
            [.. Ridges.Select(r => (Projection.ToMap(r.Item1, r.Item2), Projection.ToMap(r.Item3, r.Item4), r.Height))];
        var heights = new float[width * height];
        Parallel.For(0, height, row =>
        {
            for (int column = 0; column < width; column++)
                heights[row * width + column] = HeightAt(ridges, column / scale, row / scale);
        });

        Vector3 paper = Tint.FromHex("e3d6ac"), green = Tint.FromHex("c3c48c"), brown = Tint.FromHex("b1966a"),
            snow = Tint.FromHex("f3eee0");
        var pixels = new PixelBuffer(width, height);
        Parallel.For(0, height, row =>
        {
            float At(int column, int line) => heights[Math.Clamp(line, 0, height - 1) * width + Math.Clamp(column, 0, width - 1)];
            for (int column = 0; column < width; column++)
            {
                float here = At(column, row);
                float slope = At(column + 1, row) - At(column - 1, row) + At(column, row + 1) - At(column, row - 1);
                float light = Math.Clamp(1 + slope * scale * .16f, .45f, 1.45f);
                float meadow = Noise.SmoothStep(.35f, .65f, Noise.Fractal(column / scale * .008f, 2, row / scale * .008f, 3));
                Vector3 color = Vector3.Lerp(Vector3.Lerp(paper, green, meadow), brown, Noise.SmoothStep(3, 13, here));
                pixels.Set(column, row, Vector3.Lerp(color, snow, Noise.SmoothStep(15, 21, here) * .8f) * light);
            }
        });
        return pixels.ToBitmap();
    }

    private static float HeightAt((Vector2 From, Vector2 To, float Height)[] ridges, float x, float y)
    {
        var place = new Vector2(x + (Noise.Fractal(x * .02f, 1, y * .02f, 3) - .5f) * 40,
            y + (Noise.Fractal(x * .02f, 7, y * .02f, 3) - .5f) * 40);
        float massif = 0;
        foreach (var (from, to, height) in ridges)
        {
            Vector2 ridge = to - from;
            float along = Math.Clamp(Vector2.Dot(place - from, ridge) / ridge.LengthSquared(), 0, 1);
            massif = MathF.Max(massif, height * MathF.Exp(-(place - from - ridge * along).LengthSquared() / 650));
        }
        float crest = 1 - MathF.Abs(2 * Noise.Fractal(x * .045f, 3, y * .045f) - 1);
        return massif * (6 + 20 * crest * crest) + 2.2f * Noise.Fractal(x * .03f, 9, y * .03f);
    }
}
