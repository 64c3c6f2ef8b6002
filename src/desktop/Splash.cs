using SkiaSharp;

namespace Sandtable.Desktop;

/// <summary>What is seen while the game reads its tables: the title's picture.</summary>
internal static class Splash
{
    public static void Draw(SKCanvas canvas, float width, float height)
    {
        canvas.Clear(SKColors.Black);
        using SKImage? picture = SKImage.FromEncodedData(Path.Combine(Files.Content, "pictures", "backdrops", "title.webp"));
        if (picture == null) return;
        float scale = Math.Max(width / picture.Width, height / picture.Height);
        SKRect place = SKRect.Create(picture.Width * scale, picture.Height * scale);
        place.Offset((width - place.Width) / 2, (height - place.Height) / 2);
        canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
