namespace Sandtable.Engine;

/// <summary>Saves that must not hold up a frame: the bytes are handed over now and reach the disk a moment later.</summary>
public static partial class Files
{
    private static readonly Lock Writing = new();
    private static readonly Lock Queue = new();
    private static readonly List<(string path, byte[] bytes)> Waiting = [];
    private static bool _called;

    /// <summary>Hears of a save in the background that failed, on the thread that tried it.</summary>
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
        ThreadPool.UnsafeQueueUserWorkItem(_ => Finish(), null);
    }

    /// <summary>Returns when everything handed to <see cref="SaveSoon"/> is on the disk. Call before reading such a file.</summary>
    public static void Finish()
    {
        lock (Writing)
        {
            while (Next() is var (path, bytes))
            {
                try { Write(path, bytes, keepLast: true); }
                catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
                {
                    Log.Warn($"{Path.GetFileName(path)} could not be saved: {problem.Message}");
                    SaveFailed?.Invoke(path, problem);
                }
            }
        }
    }

    /// <summary>Deletes a file, and a save of it that still waits. Nothing when there is none.</summary>
    public static void Delete(string path)
    {
        lock (Writing)
        {
            Forget(path);
            if (File.Exists(path)) File.Delete(path);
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
