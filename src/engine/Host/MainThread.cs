using System.Collections.Concurrent;

namespace Sandtable.Engine;

/// <summary>Hands results of other threads over to the frame loop.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> Waiting = new();

    /// <summary>Runs the action at the beginning of the next frame. May be called from any thread.</summary>
    public static void Post(Action action) => Waiting.Enqueue(action);

    internal static void Run()
    {
        // What is posted by these actions themselves waits for the next frame.
        for (int left = Waiting.Count; left > 0 && Waiting.TryDequeue(out Action? action); left--)
        {
            try { action(); }
            catch (Exception problem) { Log.Error(problem); }
        }
    }

    public static void Reset() => Waiting.Clear();
}
