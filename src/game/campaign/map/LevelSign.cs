using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>A level on the map: a miniature on a round base.</summary>
public sealed class LevelSign : Visual
{
    private static readonly SKSamplingOptions m_smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    private static readonly SKColorFilter m_colorless = SKColorFilter.CreateColorMatrix(
        [.27f, .36f, .12f, 0, 0, .27f, .36f, .12f, 0, 0, .27f, .36f, .12f, 0, 0, 0, 0, 0, 1, 0]);

    public string Picture { get; set { field = value; Stage.Touch(); } } = "";
    public bool Grey { get; set { field = value; Stage.Touch(); } }
    /// <summary>The next one to fight.</summary>
    public bool Lit { get; set { field = value; Stage.Touch(); } }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        float x = size.Width / 2, y = size.Height * 0.66f, rx = size.Width * 0.46f, ry = rx * 0.62f;
        using (SKPaint shadow = Paints.Blurred(new SKColor(0, 0, 0, 120), 4)) canvas.DrawOval(x + 3, y + 7, rx, ry, shadow);
        using (SKPaint rim = Paints.Fill(Grey ? new SKColor(74, 70, 62) : new SKColor(110, 72, 24))) canvas.DrawOval(x, y + 5, rx, ry, rim);
        SKColor light = Grey ? new SKColor(128, 122, 108) : Lit ? new SKColor(196, 178, 92) : new SKColor(134, 142, 86);
        SKColor dark = Grey ? new SKColor(88, 84, 74) : Lit ? new SKColor(128, 110, 46) : new SKColor(78, 88, 50);
        using (SKPaint felt = Paints.Vertical(y - ry, y + ry, light, dark)) canvas.DrawOval(x, y, rx, ry, felt);
        using (SKPaint edge = Paints.Line(Grey ? new SKColor(150, 142, 124) : Theme.Gold, Lit ? 3.2f : 2.2f)) canvas.DrawOval(x, y, rx, ry, edge);

        if (Picture == "" || Pictures.Get(Picture) is not { } figure) return;
        float scale = MathF.Min(size.Width * 0.92f / figure.Width, size.Height * 0.84f / figure.Height), width = figure.Width * scale,
            height = figure.Height * scale;
        using var paint = new SKPaint { IsAntialias = true, ColorFilter = Grey ? m_colorless : null };
        canvas.DrawImage(figure, SKRect.Create(x - width / 2, y + ry * 0.55f - height, width, height), m_smooth, paint);
    }
}
