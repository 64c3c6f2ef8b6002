using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>The window's icon: a painted hexagon of sand with a flag.</summary>
internal static unsafe class Icon
{
    private const int Size = 128;

    public static void Set(SDL_Window* window)
    {
        using SKBitmap picture = Draw();
        SDL_Surface* surface = SDL_CreateSurfaceFrom(Size, Size, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    public static SKBitmap Draw()
    {
        var picture = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear(SKColors.Transparent);

        using SKPath rim = Hexagon(62), sand = Hexagon(52);
        paint.Color = Theme.Ink;
        canvas.DrawPath(rim, paint);
        using (SKShader light = SKShader.CreateLinearGradient(new(0, 12), new(0, 116), [Theme.BrassLight, Theme.Brass], SKShaderTileMode.Clamp))
        {
            paint.Shader = light;
            canvas.DrawPath(sand, paint);
            paint.Shader = null;
        }

        paint.Color = Theme.Ink;
        canvas.DrawRoundRect(46, 28, 6, 74, 3, 3, paint);
        canvas.DrawOval(49, 102, 18, 5, paint);
        paint.Color = Theme.Stamp;
        using SKPath flag = SKPath.ParseSvgPathData("M52 30 L94 42 L52 62 Z");
        canvas.DrawPath(flag, paint);
        return picture;
    }

    private static SKPath Hexagon(float radius)
    {
        using var builder = new SKPathBuilder();
        for (int i = 0; i < 6; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.PI / 3 * i + MathF.PI / 6);
            var corner = new SKPoint(Size / 2f + radius * cos, Size / 2f + radius * sin);
            if (i == 0) builder.MoveTo(corner);
            else builder.LineTo(corner);
        }
        builder.Close();
        return builder.Detach();
    }
}
