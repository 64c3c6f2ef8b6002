using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>A sign of the board: where it lies on its sheet, and its size and anchor in canvas units.</summary>
public readonly record struct Sign(SKRect Cut, Vector2 Size, Vector2 Anchor);

/// <summary>Collects small drawings and sets them side by side on one picture, sharp at every zoom.</summary>
public sealed class SignSheet
{
    private const float Sharpness = 2; // pixels per canvas unit
    private const int Width = 1024, Gap = 3;

    private readonly List<(string name, Vector2 size, Vector2 anchor, Action<SKCanvas> draw)> mDrawings = [];
    private readonly Dictionary<string, Sign> mSigns = [];

    public Sign this[string name] => mSigns[name];

    public bool has(string name) => mSigns.ContainsKey(name);

    /// <param name="draw">Draws around (0, 0), which becomes the anchor.</param>
    public void add(string name, float left, float top, float right, float bottom, Action<SKCanvas> draw) =>
        mDrawings.Add((name, new(right - left, bottom - top), new(-left, -top), draw));

    /// <summary>Around the middle.</summary>
    public void add(string name, float width, float height, Action<SKCanvas> draw) => add(name, -width / 2, -height / 2, width / 2, height / 2, draw);

    public SKImage paint()
    {
        int x = Gap, y = Gap, row = 0;
        foreach (var (name, size, anchor, _) in mDrawings.OrderByDescending(drawing => drawing.size.Y))
        {
            int width = (int)MathF.Ceiling(size.X * Sharpness), height = (int)MathF.Ceiling(size.Y * Sharpness);
            if (x + width + Gap > Width) (x, y, row) = (Gap, y + row + Gap, 0);
            mSigns.Add(name, new Sign(SKRect.Create(x, y, width, height), size, anchor));
            x += width + Gap;
            row = Math.Max(row, height);
        }
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Width, y + row + Gap, SKColorType.Rgba8888, SKAlphaType.Premul));
        foreach (var (name, _, anchor, draw) in mDrawings)
        {
            using var _ = new SKAutoCanvasRestore(surface.Canvas, true);
            SKRect cut = mSigns[name].Cut;
            surface.Canvas.ClipRect(cut);
            surface.Canvas.Translate(cut.Left, cut.Top);
            surface.Canvas.Scale(Sharpness);
            surface.Canvas.Translate(anchor.X, anchor.Y);
            draw(surface.Canvas);
        }
        return surface.Snapshot();
    }
}
