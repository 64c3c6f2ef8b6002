/*
 * Carries out what the options ask for: a picture without a window, a benchmark, a walk that plays
 * by itself, or the ordinary game. Run opens the window and shows a splash before the slower work,
 * then sets up sound and host, begins the game and hands over to Bench or Play. Shoot takes the
 * same way through Begin with a sample host. The number returned is 0, 1 when no window could be
 * made, or the walker's result.
 */
using System.Diagnostics;
using System.Numerics;
using Sandtable.Game;

namespace Sandtable.Desktop;

/// <summary>Begins the game in a window, or draws it into a picture.</summary>
internal static class Launch
{
    public static int Run(Options options)
    {
        if (options.Shot != null) return Shoot(options, options.Shot);

        GameWindow window;
        // Benchmarks and walks run faster than the clock, so waiting for the screen would hold
        // them back.
        try { window = new GameWindow(options.Size, waitsForScreen: options.Bench == null && options.Walk == null); }
        catch (InvalidOperationException problem)
        {
            Reports.Tell($"{StartProblem.noWindow}\n\n{problem.Message}");
            return 1;
        }
        using (window)
        {
            if (options.Size == null && SdlHost.WantsFullScreen) window.FullScreen = true;
            window.Fit();
            Splash.Draw(window.Surface.Canvas, window.Size.X, window.Size.Y);
            window.Present();
            Log.Info($"First picture after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms, painted by {window.Painter}");

            // Ends before sound, host and game are set up, since this scene consists of the
            // benchmark's own nodes.
            if (options.Bench == "interface")
            {
                Bench.Run(window, Bench.BuildInterface());
                return 0;
            }

            // Declared after the window, so it is disposed before it; events, declared later
            // still, go first.
            using var sound = new SdlSound();
            SoundDevice.Current = sound;
            // Sound and host are set before Begin, so the game finds them from its first call.
            Host.Current = new SdlHost(window) { IsForTesters = options.IsForTesters };
            Begin(options, window.Size);
            if (options.Bench == "battle")
            {
                Bench.Run(window, BattleBench.Build());
                return 0;
            }
            using var events = new Events(window);
            var play = new Play(window, events);
            if (options.Walk == null)
            {
                play.Run();
                SeeItSaved();
                return 0;
            }
            Walker walker = Walk(window, options.Walk);
            // Returns when the window is closed or the game has ended; the walker's result is read
            // after that.
            play.Hurry();
            return walker.Result;
        }
    }

    /// <summary>Runs the game without window, sound and waiting.</summary>
    private static int Shoot(Options options, string path)
    {
        Vector2 size = options.Size ?? Interface.Least;
        Host.Current = new SampleHost { IsForTesters = options.IsForTesters };
        Begin(options, size);
        // The usual 2 seconds make about 120 steps, and 0 makes none.
        for (float time = 0; time < options.At; time += 1 / 60f) Stage.Current.Step(1 / 60f);
        Interface.Shot(path, (int)size.X, (int)size.Y);
        return 0;
    }

    /// <summary>Nobody should learn only at the next start that the last victory is gone.</summary>
    private static void SeeItSaved()
    {
        // A save is tried only if the file isn't saved yet, and the player is told only if that
        // try fails too.
        if (Files.IsSaved(PlayerData.savePath) || PlayerData.trySave()) return;
        Reports.Tell(StartProblem.notSaved);
        PlayerData.trySave();
    }

    private static Walker Walk(GameWindow window, string folder)
    {
        Node walker = Stage.Current.Add(new Node("walker"));
        walker.Keep();
        return walker.Add(new Walker(window, folder));
    }

    private static void Begin(Options options, Vector2 size)
    {
        // Set before the game begins, so that it starts in this language. An unknown code throws
        // here.
        if (options.Language != null) Preferences.Set("mUserSetingSystemLanguage", Opener.LanguageNumber(options.Language));
        Interface.Resize(size.X, size.Y);
        GameStart.begin();
        // A step of no length: the stage takes up what was begun, but no game time passes before a
        // screen is opened.
        Stage.Current.Step(0);
        if (options.Open != null) Opener.Open(options.Open);
    }
}
