/*
 * Gives the window its icon from the shipped pictures; without a readable picture the window keeps
 * the one it has.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

internal static unsafe class Icon
{
    public static void Set(SDL_Window* window)
    {
        using SKBitmap? picture = SKBitmap.Decode(Path.Combine(Files.Content, "pictures", "icon.png"),
            new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (picture == null) return;
        // The surface borrows the bitmap's pixels, so the bitmap must outlive it.
        SDL_Surface* surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(),
            picture.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
