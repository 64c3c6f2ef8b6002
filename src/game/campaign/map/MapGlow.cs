using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Warm light under the level that comes next.</summary>
public sealed class MapGlow : Visual
{
    public MapGlow() => TakesTouches = false;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        float radius = size.Width / 2;
        canvas.Scale(1, size.Height / size.Width);
        using SKPaint glow = Paints.Radial(radius, radius, radius, new SKColor(255, 226, 120, (byte)(230 * Alpha)),
            new SKColor(255, 206, 84, (byte)(110 * Alpha)), new SKColor(255, 206, 84, 0));
        canvas.DrawCircle(radius, radius, radius, glow);
    }
}
