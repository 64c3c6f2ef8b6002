namespace Sandtable.Game;

/// <summary>
/// The waits of a battle in the order in which they fall due. A shown battle lets its time pass; one that nobody
/// watches jumps from wait to wait, with the same steps in the same order.
/// </summary>
public sealed class BoardClock
{
    private readonly PriorityQueue<Action, (double, long)> mWaiting = new();
    private double mNow;
    private long mSerial;

    public int Count => mWaiting.Count;

    public void after(float seconds, Action action) => mWaiting.Enqueue(action, (mNow + Math.Max(seconds, 0), ++mSerial));

    public void advance(float seconds)
    {
        double end = mNow + seconds;
        while (mWaiting.TryPeek(out _, out (double due, long) next) && next.due <= end) jump();
        mNow = end;
    }

    /// <summary>Does what is due next, however far away; false when nothing waits.</summary>
    public bool jump()
    {
        if (!mWaiting.TryDequeue(out Action? action, out (double due, long) at)) return false;
        mNow = Math.Max(mNow, at.due);
        try { action(); }
        catch (Exception problem) { Log.Error(problem); }
        return true;
    }

    public void clear() => mWaiting.Clear();
}
