namespace Sandtable.Forge;

public static class Portrait
{
    /// <summary>A square picture with a transparent background; the shoulders reach its lower corners.</summary>
    public static SKBitmap Render(Face face, int size)
    {
        using SKBitmap large = Renderer.Render(Bust.Build(face), FacePalette.Of(face), ViewOf(2 * size) with { Samples = 2 });
        SKBitmap picture = large.Resize(new SKSizeI(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)); // smooths the ink
        picture.Pixels = Array.ConvertAll(picture.Pixels, Graded);
        return picture;
    }

    /// <summary>Muted colours and deep shadows: a face must still be read at the size of a thumb.</summary>
    private static SKColor Graded(SKColor colour)
    {
        const float Colourful = .84f, Contrast = .6f;
        float grey = .299f * colour.Red + .587f * colour.Green + .114f * colour.Blue;
        return new(Tone(colour.Red), Tone(colour.Green), Tone(colour.Blue), colour.Alpha);

        byte Tone(byte part)
        {
            float light = (grey + (part - grey) * Colourful) / 255;
            return (byte)(255 * (light + (Noise.SmoothStep(0, 1, light) - light) * Contrast));
        }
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
            SkyLight = .35f, BackLight = 1.6f, HasGround = false, InkPixels = size / 125f,
        };
    }
}
