namespace Sandtable.Engine;

/// <summary>
/// Saves that must not hold up a frame: the bytes are handed over now and reach the disk a moment later. And saves that
/// may fail: a full disk or a folder without rights is reported and stops nothing.
/// </summary>
public static partial class Files
{
    private static readonly Lock Writing = new();
    private static readonly Lock Queue = new();
    private static readonly List<(string path, byte[] bytes)> Waiting = [];
    private static readonly HashSet<string> Lost = []; // files whose last save failed
    private static bool _called;

    /// <summary>
    /// Hears of a file that could not be saved, on the thread that tried it; of the same file again only when it had reached
    /// the disk in between.
    /// </summary>
    public static event Action<string, Exception>? SaveFailed;

    static Files() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();

    /// <summary>
    /// As <see cref="Save"/>, in the background. Files are written in the order asked for; of several saves waiting
    /// for one file only the newest is written.
    /// </summary>
    public static void SaveSoon(string path, byte[] bytes)
    {
        lock (Queue)
        {
            Waiting.RemoveAll(one => one.path == path);
            Waiting.Add((path, bytes));
            if (_called) return;
            _called = true;
        }
        // A thread of its own: the pool may be busy painting for many seconds.
        new Thread(Finish) { IsBackground = true, Name = "saving" }.Start();
    }

    /// <summary>Returns when everything handed to <see cref="SaveSoon"/> is on the disk. Call before reading such a file.</summary>
    public static void Finish()
    {
        lock (Writing)
        {
            while (Next() is var (path, bytes)) Try(path, bytes);
        }
    }

    /// <summary>As <see cref="Save"/>; false when the disk refused it, which <see cref="SaveFailed"/> hears.</summary>
    public static bool TrySave(string path, ReadOnlySpan<byte> bytes)
    {
        lock (Writing)
        {
            Forget(path);
            return Try(path, bytes);
        }
    }

    /// <summary>Whether the newest save of a file has reached the disk; waits for it.</summary>
    public static bool IsSaved(string path)
    {
        lock (Writing)
        {
            Finish();
            return !Lost.Contains(path);
        }
    }

    /// <summary>Deletes a file, and a save of it that still waits. Nothing when there is none or the disk refuses.</summary>
    public static void Delete(string path)
    {
        lock (Writing)
        {
            Forget(path);
            Lost.Remove(path);
            try
            {
                if (File.Exists(path)) File.Delete(path);
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                Log.Warn($"{Path.GetFileName(path)} could not be deleted: {problem.Message}");
            }
        }
    }

    private static bool Try(string path, ReadOnlySpan<byte> bytes)
    {
        try
        {
            Write(path, bytes, keepLast: true);
            Lost.Remove(path);
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{Path.GetFileName(path)} could not be saved: {problem.Message}");
            if (Lost.Add(path)) SaveFailed?.Invoke(path, problem);
            return false;
        }
    }

    private static void Forget(string path)
    {
        lock (Queue) Waiting.RemoveAll(one => one.path == path);
    }

    private static (string path, byte[] bytes)? Next()
    {
        lock (Queue)
        {
            _called = false;
            if (Waiting.Count == 0) return null;
            (string path, byte[] bytes) next = Waiting[0];
            Waiting.RemoveAt(0);
            return next;
        }
    }
}
