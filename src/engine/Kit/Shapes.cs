using SkiaSharp;

namespace Sandtable.Engine.Kit;

/// <summary>Short ways to paths.</summary>
public static class Shapes
{
    public static SKPath Polygon(params ReadOnlySpan<SKPoint> corners)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(corners, true);
        return builder.Detach();
    }

    /// <summary>A path of several parts or with curves.</summary>
    public static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return builder.Detach();
    }

    public static SKPath Rectangle(SKRect area) => Polygon(
        area.Location, new(area.Right, area.Top), new(area.Right, area.Bottom), new(area.Left, area.Bottom));
}
