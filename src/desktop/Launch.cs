using System.Diagnostics;
using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Begins the game in a window, or draws it into a picture.</summary>
internal static class Launch
{
    public static int Run(Options options)
    {
        GameWindow window;
        try { window = new GameWindow(options.Size); }
        catch (InvalidOperationException problem)
        {
            Reports.Tell($"Sand Table can't open a window: {problem.Message}");
            return 1;
        }
        using (window)
        {
            Splash.Draw(window.Surface.Canvas, window.Size.X, window.Size.Y);
            window.Present();
            Log.Info($"First picture after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms, painted by {window.Painter}");

            using var sound = new SdlSound();
            SoundDevice.Current = sound;
            Host.Current = new SdlHost();
            new Play(window, new Events(window)).Run();
        }
        SDL_Quit();
        return 0;
    }
}
