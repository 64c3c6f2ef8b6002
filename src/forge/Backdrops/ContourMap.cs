namespace Sandtable.Forge;

/// <summary>A dark map with contour lines, the desk on which full screens stand.</summary>
public static class ContourMap
{
    private static readonly Vector3 Ground = new(38, 47, 46), Line = new(130, 112, 76);

    public static SKBitmap Render(int width, int height)
    {
        var pixels = new PixelBuffer(width, height);
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                float here = Height(x, y);
                float slope = MathF.Max(.02f, MathF.Abs(Height(x + 1, y) - here) + MathF.Abs(Height(x, y + 1) - here));
                float level = MathF.Round(here), fromLine = MathF.Abs(here - level) / slope;
                float line = Noise.SmoothStep(1.1f, .2f, fromLine) * (level % 4 == 0 ? .17f : .085f);

                var fromLight = new Vector2((x - width * .44f) / (width * .7f), (y - height * .42f) / (height * .86f));
                Vector3 color = (Ground + Line * line) * (1 - .55f * MathF.Min(1, fromLight.LengthSquared()));
                int i = pixels.Index(x, y);
                (pixels.Bytes[i], pixels.Bytes[i + 1], pixels.Bytes[i + 2]) = ((byte)color.X, (byte)color.Y, (byte)color.Z);
                pixels.Bytes[i + 3] = 255;
            }
        });
        return pixels.ToBitmap();
    }

    private static float Height(float x, float y) => Noise.Fractal(x * .0042f, 3, y * .0054f) * 22;
}
