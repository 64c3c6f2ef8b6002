using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>Short ways to the paints that the interface needs. They are small; the garbage collector frees them.</summary>
public static class Paints
{
    public static SKPaint Fill(SKColor color) => new() { IsAntialias = true, Color = color };

    public static SKPaint Line(SKColor color, float width) => new()
    {
        IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    public static SKPaint Blurred(SKColor color, float radius) => new()
    {
        IsAntialias = true, Color = color, ImageFilter = SKImageFilter.CreateBlur(radius, radius),
    };

    /// <summary>Colours from top to bottom.</summary>
    public static SKPaint Vertical(float top, float bottom, params SKColor[] colors) =>
        Shaded(SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, bottom), colors, SKShaderTileMode.Clamp));

    public static SKPaint Horizontal(float left, float right, params SKColor[] colors) =>
        Shaded(SKShader.CreateLinearGradient(new SKPoint(left, 0), new SKPoint(right, 0), colors, SKShaderTileMode.Clamp));

    /// <summary>Colours from the centre outwards.</summary>
    public static SKPaint Radial(float x, float y, float radius, params SKColor[] colors) =>
        Shaded(SKShader.CreateRadialGradient(new SKPoint(x, y), radius, colors, SKShaderTileMode.Clamp));

    public static SKPaint Shaded(SKShader shader) => new() { IsAntialias = true, Shader = shader };

    public static SKColor Mix(SKColor a, SKColor b, float share)
    {
        byte Channel(byte from, byte to) => (byte)(from + (to - from) * share);
        return new SKColor(Channel(a.Red, b.Red), Channel(a.Green, b.Green), Channel(a.Blue, b.Blue));
    }
}
