namespace Sandtable.Engine;

public enum LogLevel { Info, Warning, Error, Exception }

/// <summary>The one log. Listeners may themselves fail or log: neither calls them again.</summary>
public static class Log
{
    private static readonly Lock Gate = new();
    [ThreadStatic] private static bool _telling;

    /// <summary>Hears level, text and, for exceptions, the stack trace.</summary>
    public static event Action<LogLevel, string, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Error(Exception problem) =>
        Write(LogLevel.Exception, $"{problem.GetType().Name}: {problem.Message}", problem.StackTrace ?? "");

    /// <summary>Only on the terminal, whose words may go to a file on a full disk: that stops nothing.</summary>
    public static void Print(string text)
    {
        try
        {
            lock (Gate) Console.Error.WriteLine(text);
        }
        catch (IOException) { }
    }

    public static void Reset() => Written = null;

    private static void Write(LogLevel level, string text, string trace = "")
    {
        if (level != LogLevel.Info) Print(trace == "" ? $"{level}: {text}" : $"{level}: {text}\n{trace}");
        if (_telling) return;
        _telling = true;
        try { Written?.Invoke(level, text, trace); }
        catch (Exception problem) { Print($"A log listener failed: {problem.Message}"); }
        finally { _telling = false; }
    }
}
