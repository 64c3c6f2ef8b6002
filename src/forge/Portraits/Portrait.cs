namespace Sandtable.Forge;

public static class Portrait
{
    /// <summary>Half a stroke of the brush, as a part of the picture.</summary>
    public const float Stroke = .0125f;

    /// <summary>A painted square picture with a transparent background; the shoulders reach its lower corners.</summary>
    public static SKBitmap Render(Face face, int size)
    {
        int large = 2 * size; // made smaller, strokes and ink are smooth
        using SKBitmap bust = Renderer.Render(Bust.Build(face), FacePalette.Of(face), ViewOf(large) with { Samples = 2 });
        using SKBitmap painting = Brush.Paint(bust, (int)MathF.Round(large * Stroke));
        return painting.Resize(new SKSizeI(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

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
