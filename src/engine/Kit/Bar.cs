using SkiaSharp;

namespace Sandtable.Engine.Kit;

public static class Bar
{
    /// <summary>How much of something there is, from 0 to 1.</summary>
    public static void Progress(SKCanvas canvas, SKRect area, float share, SKColor color, int segments = 0, string text = "")
    {
        SKPaint back = Paints.Fill(new SKColor(14, 16, 16, 235));
        canvas.DrawRoundRect(SKRect.Inflate(area, 1.5f, 1.5f), 2, 2, back);
        canvas.DrawRect(area.Left, area.Top, area.Width * Math.Clamp(share, 0, 1), area.Height,
            Paints.Vertical(area.Top, area.Bottom, Paints.Mix(color, SKColors.White, .35f), color,
                Paints.Mix(color, SKColors.Black, .25f)));
        for (int i = 1; i < segments; i++)
            canvas.DrawRect(area.Left + area.Width * i / segments - .5f, area.Top, 1, area.Height, back);
        if (text == "") return;
        float size = Math.Clamp(area.Height, 13.5f, 15);
        TextLine.Outlined(canvas, text, area.MidX, area.MidY + size * .35f, size);
    }
}
