namespace Sandtable.Forge;

/// <summary>The one camera and light that all sprites of the board share.</summary>
public static class SpriteView
{
    /// <summary>Shadows fall far to the right.</summary>
    public static View ForUnit(float pixelsPerUnit) => Square(pixelsPerUnit) with
    {
        Width = (int)(pixelsPerUnit * 4.8f), InkPixels = pixelsPerUnit * .023f,
    };

    public static View ForProp(PropKind kind, float pixelsPerUnit) => Square(pixelsPerUnit, kind == PropKind.Fortress ? 7.6f : 3.6f) with
    {
        InkPixels = kind is PropKind.Building or PropKind.Fortress ? pixelsPerUnit * .016f : 0,
        ContactShadow = kind == PropKind.Relief ? 0 : 1,
    };

    private static View Square(float pixelsPerUnit, float units = 3.6f)
    {
        int size = (int)(pixelsPerUnit * units);
        return new View
        {
            Width = size, Height = size, PixelsPerUnit = pixelsPerUnit,
            Origin = new Vector2(size / 2, (int)(size * .6f)),
        };
    }
}
