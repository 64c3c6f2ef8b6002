namespace Sandtable.Forge;

public static class Pictures
{
    public static void SavePng(SKBitmap bitmap, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(path);
        png.SaveTo(file);
    }

    /// <summary>Loses nothing and is a third smaller than PNG.</summary>
    public static void SaveWebp(SKBitmap bitmap, string path) => Save(bitmap, path, SKWebpEncoderCompression.Lossless, 75);

    /// <summary>A tenth of the size, for large pictures without sharp edges.</summary>
    public static void SavePhoto(SKBitmap bitmap, string path) => Save(bitmap, path, SKWebpEncoderCompression.Lossy, 82);

    private static void Save(SKBitmap bitmap, string path, SKWebpEncoderCompression compression, float quality)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using SKPixmap pixels = bitmap.PeekPixels();
        using SKData webp = pixels.Encode(new SKWebpEncoderOptions(compression, quality))
            ?? throw new IOException($"{path} could not be encoded.");
        using FileStream file = File.Create(path);
        webp.SaveTo(file);
    }
}
