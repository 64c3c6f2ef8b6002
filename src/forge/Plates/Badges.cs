namespace Sandtable.Forge;

/// <summary>Small signs with a meaning of their own: levels, medal grounds, markers of the small map.</summary>
public static class Badges
{
    public const int Size = 64, Levels = 51;

    /// <summary>The metal gets nobler every ten levels.</summary>
    private static readonly string[] Metals = ["#a9744a", "#b9975b", "#a9b6bd", "#d8dfe2", "#f0c35a", "#ffe08a"];

    /// <summary>A badge with the level as its number.</summary>
    public static void Level(SKCanvas canvas, int level)
    {
        SKColor metal = Theme.Color(Metals[Math.Min((level - 1) / 10, Metals.Length - 1)]);
        Hexagon(canvas, 27, Theme.Ink, Paints.Mix(metal, SKColors.Black, .15f));
        Hexagon(canvas, 22, Theme.Color("#2b3231"), metal);
        TextLine.Draw(canvas, $"{level}", Size / 2f, Size / 2f + 10, 28, metal, Typeface.Strong, SKTextAlign.Center);
    }

    /// <summary>The ground of a general's medal, brighter with each of its four levels; 0 is not yet earned.</summary>
    public static void Medal(SKCanvas canvas, int level)
    {
        SKColor metal = level == 0 ? Theme.Color("#4a514d") : Theme.Color(Metals[level]);
        canvas.DrawCircle(32, 33, 29, Paints.Fill(new SKColor(0, 0, 0, 110)));
        canvas.DrawCircle(32, 32, 28, Paints.Radial(24, 20, 50, Paints.Mix(metal, SKColors.White, .3f),
            Paints.Mix(metal, SKColors.Black, .45f)));
        canvas.DrawCircle(32, 32, 22, Paints.Fill(Theme.Color("#2b3231")));
        canvas.DrawCircle(32, 32, 27, Paints.Line(Theme.Ink, 2));
    }

    /// <summary>One to three stars side by side, for a level of difficulty.</summary>
    public static void Stars(SKCanvas canvas, int count)
    {
        float radius = count == 1 ? 24 : count == 2 ? 16 : 12;
        for (int i = 0; i < count; i++) StarMedal.Draw(canvas, 32 + (i - (count - 1) / 2f) * radius * 1.8f, 33, radius);
    }

    private static void Hexagon(SKCanvas canvas, float radius, SKColor fill, SKColor rim)
    {
        using SKPath outline = Shapes.Polygon([.. Enumerable.Range(0, 6).Select(i =>
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 3 + MathF.PI / 6);
            return new SKPoint(32 + cos * radius * 1.1f, 32 + sin * radius * 1.1f);
        })]);
        canvas.DrawPath(outline, Paints.Fill(fill));
        canvas.DrawPath(outline, Paints.Line(rim, 3));
    }
}
