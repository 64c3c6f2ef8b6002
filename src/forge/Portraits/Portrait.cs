namespace Sandtable.Forge;

public static class Portrait
{
    /// <summary>A square picture with a transparent background; the shoulders reach its lower corners.</summary>
    public static SKBitmap Render(Face face, int size, int samples = 3) =>
        Renderer.Render(Bust.Build(face), FacePalette.Of(face), ViewOf(size) with { Samples = samples });

    public static View ViewOf(int size)
    {
        float pixelsPerUnit = size / 1.25f;
        return new View
        {
            Width = size, Height = size, PixelsPerUnit = pixelsPerUnit,
            Origin = new Vector2(size * .5f, size * 1.02f + pixelsPerUnit * .26f),
            Elevation = 5,
            Sun = new Vector3(-.60f, .46f, .66f), // low enough to reach the eyes under a visor
            SkyLight = .9f, HasGround = false, InkPixels = size / 150f,
        };
    }
}
