using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>Orders, reports and stories. Nothing on paper is a button.</summary>
public static class Paper
{
    /// <summary>A sheet of paper. Everything drawn before the result is disposed lies on it, turned with it.</summary>
    public static SKAutoCanvasRestore Sheet(SKCanvas canvas, SKRect area, float turn = 0)
    {
        var restore = new SKAutoCanvasRestore(canvas, true);
        canvas.RotateDegrees(turn, area.MidX, area.MidY);
        canvas.DrawRect(area.Left + 2, area.Top + 5, area.Width, area.Height, Paints.Blurred(new SKColor(0, 0, 0, 120), 6));
        canvas.DrawRect(area, Paints.Shaded(SKShader.CreateLinearGradient(
            area.Location, new SKPoint(area.Right, area.Bottom),
            [Theme.Color("#efe5c8"), Theme.Paper, Theme.Color("#d3c299")], SKShaderTileMode.Clamp)));
        using SKPath sheet = Shapes.Rectangle(area);
        Plate.Grain(canvas, sheet, 120);
        canvas.DrawRect(SKRect.Inflate(area, -5.5f, -5.5f), Paints.Line(Theme.Color("#8c7648").WithAlpha(160), 1));
        return restore;
    }

    /// <summary>A rubber stamp, slightly askew.</summary>
    /// <param name="widest">Longer words are set smaller.</param>
    public static void Stamp(SKCanvas canvas, string text, float centerX, float centerY, float size, float turn = -9, SKColor ground = default,
        float widest = float.MaxValue)
    {
        using var _ = new SKAutoCanvasRestore(canvas, true);
        canvas.RotateDegrees(turn, centerX, centerY);
        size *= MathF.Min(1, widest / (TextLine.Measure(text, size, Typeface.Title) + size * 1.2f));
        float width = TextLine.Measure(text, size, Typeface.Title) + size;
        if (ground != default) canvas.DrawRoundRect(centerX - width / 2, centerY - size * .72f, width, size * 1.44f, 4, 4, Paints.Fill(ground));
        canvas.DrawRoundRect(centerX - width / 2, centerY - size * .72f, width, size * 1.44f, 4, 4,
            Paints.Line(Theme.Stamp.WithAlpha(190), size / 9));
        TextLine.Draw(canvas, text, centerX, centerY + size * .36f, size, Theme.Stamp.WithAlpha(205), Typeface.Title,
            SKTextAlign.Center, false);
    }
}
