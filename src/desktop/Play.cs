using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Runs the game in its window: sixty frames a second, and a new picture only when something has changed.</summary>
internal sealed class Play(GameWindow window, Events events)
{
    private const ulong Second = 1_000_000_000, Frame = Second / 60;
    private SKSurface? _still;

    /// <summary>Faster than the clock: twenty frames for each that is shown.</summary>
    public void Hurry()
    {
        while (!events.Closed && !Host.Current.Ended)
        {
            for (int i = 0; i < 20 && !Host.Current.Ended; i++)
            {
                events.Take();
                Stage.Current.Step(1 / 60f);
            }
            if (Stage.Current.Changed) Show();
        }
        Host.Current.Quit();
    }

    public void Run()
    {
        ulong last = SDL_GetTicksNS(), next = last;
        Stage.Current.SceneLoaded += _ => window.ForgetPictures();
        while (!events.Closed && !Host.Current.Ended)
        {
            events.Take();
            ulong now = SDL_GetTicksNS();
            Stage.Current.Step((now - last) / (float)Second);
            last = now;
            if (window.Hidden) { }
            else if (Stage.Current.Changed) Show();
            else if (!Stage.Current.Stirred.IsEmpty && Stage.Current.Frame % 2 == 0) ShowPart(Stage.Current.Stirred);

            next += Frame;
            now = SDL_GetTicksNS();
            if (next > now) SDL_DelayNS(next - now);
            else next = now;
        }
        _still?.Dispose();
        Host.Current.Quit();
    }

    private void Show()
    {
        Stage.Current.Seen();
        _still?.Dispose();
        _still = null;
        Draw(window.Surface.Canvas);
        window.Present();
    }

    /// <summary>Something small moves on a picture that rests: only its place is drawn, on a copy of the rest.</summary>
    private void ShowPart(SKRect part)
    {
        Stage.Current.Seen();
        SKCanvas canvas = window.Surface.Canvas;
        if (_still != null) Interface.DrawPart(_still.Canvas, window.Size.X, window.Size.Y, part);
        else
        {
            SKImageInfo info = new((int)window.Size.X, (int)window.Size.Y, SKColorType.Rgba8888, SKAlphaType.Premul);
            _still = canvas.Context is { } card ? SKSurface.Create(card, true, info) : SKSurface.Create(info);
            Draw(_still.Canvas);
        }
        canvas.DrawSurface(_still, 0, 0);
        window.Present();
    }

    private void Draw(SKCanvas canvas)
    {
        canvas.Clear(SKColors.Black);
        Interface.Draw(canvas, window.Size.X, window.Size.Y);
    }
}
