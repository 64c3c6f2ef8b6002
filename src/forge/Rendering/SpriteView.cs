namespace Sandtable.Forge;

/// <summary>The one camera and light that all sprites of the board share.</summary>
public static class SpriteView
{
    public static View ForUnit(float pixelsPerUnit) => Square(pixelsPerUnit) with { InkPixels = pixelsPerUnit * .023f };

    public static View ForProp(PropKind kind, float pixelsPerUnit) => Square(pixelsPerUnit) with
    {
        InkPixels = kind == PropKind.Building ? pixelsPerUnit * .016f : 0,
        ContactShadow = kind == PropKind.Relief ? 0 : 1,
    };

    private static View Square(float pixelsPerUnit)
    {
        int size = (int)(pixelsPerUnit * 3.6f);
        return new View
        {
            Width = size, Height = size, PixelsPerUnit = pixelsPerUnit,
            Origin = new Vector2(size / 2, (int)(size * .6f)),
        };
    }
}
