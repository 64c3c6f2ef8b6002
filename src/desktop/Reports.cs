using SDL;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Keeps warnings and errors in a file of the player's folder, and says so when the game must end.</summary>
internal static class Reports
{
    /// <summary>A fault that repeats in every frame must not fill the disk.</summary>
    private const int LongestLog = 1 << 20;

    private static readonly Lock Gate = new();
    private static StreamWriter? _file;
    private static int _written;

    public static string FilePath => Path.Combine(Files.Own, "sandtable.log");

    public static void Begin()
    {
        try
        {
            Directory.CreateDirectory(Files.Own);
            if (File.Exists(FilePath)) File.Move(FilePath, FilePath + ".old", overwrite: true);
            _file = new StreamWriter(FilePath) { AutoFlush = true };
            Write($"{GameWindow.Title} {typeof(Reports).Assembly.GetName().Version?.ToString(3)}, {Environment.OSVersion}, .NET {Environment.Version}");
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Print($"No log: {problem.Message}");
        }
        Log.Written += (level, text, trace) => Write(trace == "" ? $"{level}: {text}" : $"{level}: {text}\n{trace}");
        AppDomain.CurrentDomain.UnhandledException += (_, fault) => Write($"The game ended: {fault.ExceptionObject}");
        TaskScheduler.UnobservedTaskException += (_, fault) =>
        {
            fault.SetObserved();
            Write($"In the background: {fault.Exception}");
        };
    }

    public static void End()
    {
        lock (Gate)
        {
            try { _file?.Dispose(); }
            catch (IOException) { } // its last lines find no room
            _file = null;
        }
    }

    /// <summary>Tells the player in a box, or where there is no screen, on the terminal.</summary>
    public static void Tell(string text)
    {
        Log.Print(text);
        Write(text);
        unsafe { SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, GameWindow.Title, text, null); }
    }

    private static void Write(string text)
    {
        lock (Gate)
        {
            if (_file == null || _written > LongestLog) return;
            _written += text.Length;
            try { _file.WriteLine(text); }
            catch (IOException) { } // a full disk: the game goes on, and the next line may find room
        }
    }
}
