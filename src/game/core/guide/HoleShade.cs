using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Darkens everything but a rectangle, in one piece: sheets laid side by side would show their seams.</summary>
public sealed class HoleShade : Visual
{
    private static readonly SKPaint s_paint = new() { IsAntialias = true };

    /// <summary>From the upper left corner, y down.</summary>
    public SKRect hole { get; set { field = value; Stage.Touch(); } }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        s_paint.Color = Color;
        canvas.Save();
        canvas.ClipRect(hole, SKClipOperation.Difference, antialias: true);
        canvas.DrawRect(SKRect.Create(size), s_paint);
        canvas.Restore();
    }
}
