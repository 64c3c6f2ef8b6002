using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>Lacquered steel, the ground of every panel. Corners are cut, never round.</summary>
public static class Plate
{
    private static readonly SKShader Noise = SKShader.CreatePerlinNoiseFractalNoise(.9f, .35f, 3, 4);

    /// <summary>A rectangle with cut corners.</summary>
    public static SKPath Outline(SKRect area, float cut) => Shapes.Polygon(
        new(area.Left + cut, area.Top), new(area.Right - cut, area.Top),
        new(area.Right, area.Top + cut), new(area.Right, area.Bottom - cut),
        new(area.Right - cut, area.Bottom), new(area.Left + cut, area.Bottom),
        new(area.Left, area.Bottom - cut), new(area.Left, area.Top + cut));

    /// <summary>Fine grain, so that no surface looks like flat vector art.</summary>
    public static void Grain(SKCanvas canvas, SKPath area, byte strength)
    {
        using var _ = new SKAutoCanvasRestore(canvas, true);
        canvas.ClipPath(area, SKClipOperation.Intersect, true);
        using var paint = new SKPaint { Shader = Noise, BlendMode = SKBlendMode.Overlay,
            Color = SKColors.White.WithAlpha(strength) };
        canvas.DrawPaint(paint);
    }

    public static void Shadow(SKCanvas canvas, SKPath outline, float blur, float drop)
    {
        using var _ = new SKAutoCanvasRestore(canvas, true);
        canvas.Translate(0, drop);
        canvas.DrawPath(outline, Paints.Blurred(new SKColor(0, 0, 0, 140), blur));
    }

    /// <summary>A plate with a brass hairline.</summary>
    public static void Steel(SKCanvas canvas, SKRect area, float cut = 9, byte opacity = 255, bool hasRivets = true)
    {
        using SKPath outline = Outline(area, cut);
        Shadow(canvas, outline, 7, 4);
        SKColor[] steel = [Theme.PlateLight.WithAlpha(opacity), Theme.Plate.WithAlpha(opacity), Theme.Ink.WithAlpha(opacity)];
        canvas.DrawPath(outline, Paints.Shaded(SKShader.CreateLinearGradient(
            new SKPoint(0, area.Top), new SKPoint(0, area.Bottom), steel, [0, .35f, 1], SKShaderTileMode.Clamp)));
        Grain(canvas, outline, 40);
        canvas.DrawPath(outline, Paints.Line(new SKColor(12, 13, 13, 230), 2));

        using SKPath hairline = Outline(SKRect.Inflate(area, -3.5f, -3.5f), cut - 1.5f);
        using SKPaint brass = Paints.Line(Theme.Brass, 1);
        brass.Shader = SKShader.CreateLinearGradient(
            area.Location, new SKPoint(area.Left + area.Width * .4f, area.Bottom),
            [Theme.BrassLight, Theme.Brass.WithAlpha(150), Theme.Brass.WithAlpha(210)], SKShaderTileMode.Clamp);
        canvas.DrawPath(hairline, brass);
        if (!hasRivets) return;
        foreach (float x in new[] { area.Left + 11, area.Right - 11 })
            foreach (float y in new[] { area.Top + 11, area.Bottom - 11 }) Rivet(canvas, x, y);
    }

    /// <summary>A small heavy plate for the one number that counts.</summary>
    public static void Bronze(SKCanvas canvas, SKRect area, float cut)
    {
        using SKPath outline = Outline(area, cut);
        Shadow(canvas, outline, 6, 4);
        canvas.DrawPath(outline, Paints.Vertical(area.Top, area.Bottom, Theme.Color("#6d6040"), Theme.Color("#2c2618")));
        Grain(canvas, outline, 50);
        canvas.DrawPath(outline, Paints.Line(Theme.BrassLight, 1.8f));
    }

    /// <summary>A plate that names what lies on it.</summary>
    public static void Panel(SKCanvas canvas, SKRect area, string title)
    {
        Steel(canvas, area, 10, hasRivets: false);
        Heading(canvas, title, area.Left + 16, area.Top + 26);
        Rule(canvas, area.Left + 16, area.Top + 38, area.Width - 32);
    }

    /// <summary>The quiet voice that names a group of values.</summary>
    public static void Heading(SKCanvas canvas, string text, float x, float y) =>
        TextLine.Draw(canvas, text.InCapitals(), x, y, 14, Theme.Brass, Typeface.Strong, tracking: 1);

    /// <summary>A group's name with a line behind it that leads to the right edge.</summary>
    public static void Section(SKCanvas canvas, SKRect area, string text)
    {
        text = text.InCapitals();
        float size = TextLine.Fit(text, 17, Typeface.Strong, area.Width - text.Length * 1.5f);
        float width = TextLine.Draw(canvas, text, area.Left, area.MidY + 6, size, Theme.BrassLight, Typeface.Strong, tracking: 1.5f);
        if (width + 24 < area.Width)
            canvas.DrawLine(area.Left + width + 12, area.MidY, area.Right, area.MidY, Paints.Line(Theme.Brass.WithAlpha(110), 1));
    }

    /// <summary>A thin line that fades out to the right.</summary>
    public static void Rule(SKCanvas canvas, float x, float y, float width) => canvas.DrawRect(x, y, width, 1,
        Paints.Horizontal(x, x + width, Theme.Brass.WithAlpha(130), Theme.Brass.WithAlpha(26)));

    /// <summary>Pixels per unit in the pictures of content/pictures/plates, and the length of their corners.</summary>
    public const int PictureScale = 2, PictureCorner = 36;

    /// <summary>Draws a picture of a surface at any size: its corners keep their shape.</summary>
    public static void Stretch(SKCanvas canvas, SKImage picture, SKRect area, SKPaint paint)
    {
        using var _ = new SKAutoCanvasRestore(canvas, true);
        canvas.Scale(1f / PictureScale);
        var center = new SKRectI(PictureCorner, PictureCorner, picture.Width - PictureCorner, picture.Height - PictureCorner);
        SKRect wide = new(area.Left * PictureScale, area.Top * PictureScale, area.Right * PictureScale, area.Bottom * PictureScale);
        canvas.DrawImageNinePatch(picture, center, wide, SKFilterMode.Linear, paint);
    }

    private static void Rivet(SKCanvas canvas, float x, float y, float radius = 2.4f)
    {
        canvas.DrawCircle(x, y + 1, radius + .6f, Paints.Fill(new SKColor(0, 0, 0, 140)));
        canvas.DrawCircle(x, y, radius,
            Paints.Radial(x - radius * .4f, y - radius * .5f, radius * 1.6f, Theme.BrassLight, Theme.Color("#6d5530")));
    }
}
