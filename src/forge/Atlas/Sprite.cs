using System.Security.Cryptography;

namespace Sandtable.Forge;

/// <summary>A picture without empty borders. The anchor is the pixel that belongs on the tile's centre.</summary>
public sealed record Sprite(string Key, SKBitmap Image, int AnchorX, int AnchorY)
{
    /// <summary>The same for equal pictures only.</summary>
    public string Content { get; } = $"{Image.Width}:{Convert.ToHexString(SHA256.HashData(Image.GetPixelSpan()))}";

    public static Sprite Trim(string key, SKBitmap source, Vector2 anchor)
    {
        ReadOnlySpan<byte> pixels = source.GetPixelSpan();
        int left = source.Width, top = source.Height, right = -1, bottom = -1;
        for (int y = 0; y < source.Height; y++)
            for (int x = 0; x < source.Width; x++)
            {
                if (pixels[y * source.RowBytes + x * 4 + 3] <= 3) continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x));
                (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y));
            }
        if (right < 0) (left, top, right, bottom) = (0, 0, 0, 0);

        var trimmed = new SKBitmap(right - left + 1, bottom - top + 1, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(trimmed)) canvas.DrawBitmap(source, -left, -top, new SKSamplingOptions());
        source.Dispose();
        return new Sprite(key, trimmed, (int)anchor.X - left, (int)anchor.Y - top);
    }
}
