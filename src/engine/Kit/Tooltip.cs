using SkiaSharp;

namespace Sandtable.Engine.Kit;

public static class Tooltip
{
    /// <summary>Explains the thing at a point; the arrow's tip touches it from above.</summary>
    public static void Draw(SKCanvas canvas, float tipX, float tipY, string title, string text, float width = 240)
    {
        const float padding = 14, lineHeight = 18, textSize = 15;
        int lines = TextLine.Break(text, width - 2 * padding, textSize, Typeface.Body).Count;
        float height = 42 + lines * lineHeight, left = tipX - width / 2, bottom = tipY - 10;
        SKRect area = SKRect.Create(left, bottom - height, width, height);
        Plate.Steel(canvas, area, 7, 252, hasRivets: false);
        using SKPath arrow = Shapes.Polygon(new(tipX - 9, bottom - 1), new(tipX + 9, bottom - 1), new(tipX, tipY));
        canvas.DrawPath(arrow, Paints.Fill(Theme.Brass));

        TextLine.Draw(canvas, title, left + padding, area.Top + 25,
            TextLine.Fit(title, 17, Typeface.Strong, width - 2 * padding), Theme.BrassLight, Typeface.Strong);
        TextLine.Paragraph(canvas, text, left + padding, area.Top + 45, width - 2 * padding, textSize, lineHeight, Theme.Text,
            Typeface.Body);
    }
}
