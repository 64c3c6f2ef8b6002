using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>What announces the end of a battle.</summary>
public static class Banner
{
    /// <summary>Red cloth for a victory, grey for a defeat.</summary>
    public static void Ribbon(SKCanvas canvas, SKRect area, string text, bool isDark = false)
    {
        float tail = area.Height * .4f;
        using SKPath ribbon = Shapes.Polygon(new(area.Left, area.Top), new(area.Right, area.Top), new(area.Right - tail, area.MidY),
            new(area.Right, area.Bottom), new(area.Left, area.Bottom), new(area.Left + tail, area.MidY));
        Plate.Shadow(canvas, ribbon, 8, 5);
        (string top, string bottom) = isDark ? ("#5b5f60", "#2a2d2e") : ("#b03a26", "#6e1c12");
        canvas.DrawPath(ribbon, Paints.Vertical(area.Top, area.Bottom, Theme.Color(top), Theme.Color(bottom)));
        Plate.Grain(canvas, ribbon, 60);
        canvas.DrawPath(ribbon, Paints.Line(isDark ? Theme.Mute : Theme.BrassLight, 2.2f));
        text = text.InCapitals();
        float size = TextLine.Fit(text, area.Height * .86f, Typeface.Title, area.Width - 4 * tail - text.Length * 8);
        TextLine.Draw(canvas, text, area.MidX, area.MidY + size * .35f, size, Theme.Color("#ffe9b8"), Typeface.Title, SKTextAlign.Center, tracking: 8);
    }

    /// <summary>Who speaks, on the colour of his camp; as wide as the name.</summary>
    public static void Name(SKCanvas canvas, SKRect area, string name, Camp camp)
    {
        name = name.InCapitals();
        float size = TextLine.Fit(name, area.Height * .52f, Typeface.Title, area.Width - 62);
        area.Right = area.Left + TextLine.Measure(name, size, Typeface.Title) + 62;
        using SKPath plate = Plate.Outline(area, 9);
        Plate.Shadow(canvas, plate, 4, 2);
        canvas.DrawPath(plate, Paints.Vertical(area.Top, area.Bottom, Paints.Mix(Theme.Of(camp), SKColors.Black, .15f), Theme.DarkOf(camp)));
        Plate.Grain(canvas, plate, 40);
        canvas.DrawPath(plate, Paints.Line(Theme.BrassLight, 1.6f));
        IconSet.Draw(canvas, Theme.EmblemOf(camp), area.Left + 24, area.MidY, 24, SKColors.White);
        TextLine.Draw(canvas, name, area.Left + 44, area.MidY + size * .35f, size, Theme.Text, Typeface.Title);
    }

    /// <summary>Light that spreads from the middle.</summary>
    public static void Rays(SKCanvas canvas, SKRect area)
    {
        float x = area.MidX, y = area.MidY, reach = area.Width / 2;
        canvas.DrawCircle(x, y, reach * .75f, Paints.Radial(x, y, reach * .75f, new SKColor(255, 196, 90, 120), new SKColor(255, 196, 90, 0)));
        SKPaint light = Paints.Radial(x, y, reach, new SKColor(255, 224, 150, 80), new SKColor(255, 224, 150, 0));
        for (int i = 0; i < 18; i++)
        {
            float angle = i * MathF.Tau / 18 + .1f;
            using SKPath beam = Shapes.Polygon(new(x, y), new(x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach),
                new(x + MathF.Cos(angle + .15f) * reach, y + MathF.Sin(angle + .15f) * reach));
            canvas.DrawPath(beam, light);
        }
    }
}
