namespace Sandtable.Forge;

/// <summary>Draws a dark line round the solid part of a sprite, which keeps it readable at 60 pixels.</summary>
public static class InkLine
{
    private const float Strength = .82f;
    private static readonly byte[] Ink = [24, 22, 20];

    public static PixelBuffer Draw(PixelBuffer source, float width)
    {
        var result = new PixelBuffer(source.Width, source.Height);
        source.Bytes.CopyTo(result.Bytes, 0);
        for (int y = 0; y < source.Height; y++)
        {
            for (int x = 0; x < source.Width; x++)
            {
                int i = source.Index(x, y);
                float opacity = source.Bytes[i + 3] / 255f;
                if (opacity > .97f) continue;
                float line = Coverage(source, x, y, width) * Strength * (1 - Solidity(opacity));
                if (line <= 0) continue;
                for (int channel = 0; channel < 3; channel++)
                    result.Bytes[i + channel] = (byte)(source.Bytes[i + channel] * (1 - line) + Ink[channel] * line);
                result.Bytes[i + 3] = (byte)(255 * (opacity + (1 - opacity) * line));
            }
        }
        return result;
    }

    /// <summary>How much a pixel lies within the line's width of something solid.</summary>
    private static float Coverage(PixelBuffer source, int x, int y, float width)
    {
        float best = 0;
        int reach = (int)MathF.Ceiling(width);
        for (int j = Math.Max(-reach, -y); j <= Math.Min(reach, source.Height - 1 - y); j++)
        {
            for (int i = Math.Max(-reach, -x); i <= Math.Min(reach, source.Width - 1 - x); i++)
            {
                byte alpha = source.Bytes[source.Index(x + i, y + j) + 3];
                if (alpha < 179) continue;
                float near = Math.Clamp(width + .5f - MathF.Sqrt(i * i + j * j), 0, 1);
                best = MathF.Max(best, Solidity(alpha / 255f) * near);
            }
        }
        return best;
    }

    /// <summary>Shadows are never more than 62 % opaque, so anything above 70 % belongs to the model.</summary>
    private static float Solidity(float opacity) => Noise.SmoothStep(.70f, 1f, opacity);
}
