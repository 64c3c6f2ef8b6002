using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Where parts of the interface lie on the canvas, from its upper left corner, y down.</summary>
public static partial class GuiUtils
{
    public static SKRect getWorldRect(Node part) => Interface.AreaOf(part);
}
