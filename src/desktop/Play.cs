using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Runs the game in its window: sixty frames a second, and a new picture only when something has changed.</summary>
internal sealed class Play(GameWindow window, Events events)
{
    private const ulong Second = 1_000_000_000, Frame = Second / 60;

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
        while (!events.Closed && !Host.Current.Ended)
        {
            events.Take();
            ulong now = SDL_GetTicksNS();
            Stage.Current.Step((now - last) / (float)Second);
            last = now;
            if (Stage.Current.Changed && !window.Hidden) Show();

            next += Frame;
            now = SDL_GetTicksNS();
            if (next > now) SDL_DelayNS(next - now);
            else next = now;
        }
        Host.Current.Quit();
    }

    private void Show()
    {
        Stage.Current.Seen();
        SKCanvas canvas = window.Surface.Canvas;
        canvas.Clear(SKColors.Black);
        Interface.Draw(canvas, window.Size.X, window.Size.Y);
        window.Present();
    }
}
