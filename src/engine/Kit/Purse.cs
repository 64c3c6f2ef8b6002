using SkiaSharp;

namespace Sandtable.Engine.Kit;

public static class Purse
{
    /// <summary>What the player owns of one currency, with the way into the shop. 128 x 32 pixels fit a top bar.</summary>
    public static void Draw(SKCanvas canvas, SKRect area, string icon, string amount, SKColor color)
    {
        Cell.Well(canvas, area);
        IconSet.Draw(canvas, icon, area.Left + 18, area.MidY, 20, color);
        TextLine.Draw(canvas, amount, area.Left + 34, area.MidY + 6.5f,
            TextLine.Fit(amount, 19, Typeface.Strong, area.Width - 64), Theme.Text, Typeface.Strong);

        SKRect plus = new(area.Right - 25, area.Top + 4, area.Right - 4, area.Bottom - 4);
        using SKPath outline = Plate.Outline(plus, 4);
        canvas.DrawPath(outline, Paints.Vertical(plus.Top, plus.Bottom, Theme.Color("#8aa84a"), Theme.Color("#4a6522")));
        TextLine.Draw(canvas, "+", plus.MidX, plus.MidY + 6.5f, 20, SKColors.White, Typeface.Strong, SKTextAlign.Center, false);
    }
}
