using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>A five-pointed star struck in metal, or the empty place of one.</summary>
public static class StarMedal
{
    public static void Draw(SKCanvas canvas, float x, float y, float radius, bool isEarned = true)
    {
        SKPoint[] rim = [.. Enumerable.Range(0, 10).Select(i =>
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 5 - MathF.PI / 2);
            float distance = i % 2 == 0 ? radius : radius * .46f;
            return new SKPoint(x + cos * distance, y + sin * distance);
        })];
        using SKPath outline = Shapes.Polygon(rim);
        Plate.Shadow(canvas, outline, radius * .10f, radius * .10f);
        canvas.DrawPath(outline, Paints.Line(isEarned ? Theme.Color("#4a2c08") : Theme.Color("#14181a"), radius * .16f));
        canvas.DrawPath(outline, Paints.Line(isEarned ? Theme.Color("#f6cf72") : Theme.Color("#59615d"), radius * .08f));

        for (int i = 0; i < 10; i++) // each point has a lit and a shaded side
        {
            SKPoint a = rim[i], b = rim[(i + 1) % 10];
            float towardsSun = ((x - (a.X + b.X) / 2) * .6f + (y - (a.Y + b.Y) / 2)) / radius;
            float light = Math.Clamp(.5f + towardsSun * .42f + (i % 2 == 0 ? -.16f : .16f), 0, 1);
            SKColor color = isEarned
                ? Paints.Mix(Theme.Color("#b26a12"), Theme.Color("#fff0b8"), light)
                : Paints.Mix(Theme.Color("#23292b"), Theme.Color("#4a524f"), light);
            using SKPath facet = Shapes.Polygon(new(x, y), a, b);
            canvas.DrawPath(facet, Paints.Fill(color));
        }
        if (isEarned)
            canvas.DrawCircle(x - radius * .25f, y - radius * .3f, radius * .5f, Paints.Radial(x - radius * .25f,
                y - radius * .3f, radius * .5f, new SKColor(255, 250, 220, 110), new SKColor(255, 250, 220, 0)));
    }
}
