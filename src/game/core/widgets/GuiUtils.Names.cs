using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public static partial class GuiUtils
{
    /// <summary>A part with all that lies below it.</summary>
    public static SKRect calculateWorldBounds(Node part) => part.Tree().Select(getWorldRect).Aggregate(SKRect.Union);

    /// <summary>The same, seen from the middle of another part.</summary>
    public static SKRect calculateRelativeBounds(Node? reference, Node part)
    {
        SKRect bounds = calculateWorldBounds(part);
        if (reference == null) return bounds;
        SKRect from = getWorldRect(reference);
        bounds.Offset(-from.MidX, -from.MidY);
        return bounds;
    }

    public static SKRect calculateRelativeBounds(Node part) => calculateRelativeBounds(part.Parent, part);
}
