namespace Sandtable.Game;

public delegate void BroadcastAction(string name, DataBundle? bundle);

/// <summary>Tells every listener of a name, at once and in the order they were added.</summary>
public static class BroadcastCenter
{
    // Listeners are kept in arrays that are replaced, never changed: a delivery goes through the one it started with.
    private static readonly Dictionary<string, BroadcastAction[]> m_callbacks = [];

    public static bool registerBroadcast(string key) => m_callbacks.TryAdd(key, []);

    public static void clearAllBroadCasts() => m_callbacks.Clear();

    public static bool addListener(string key, BroadcastAction act)
    {
        if (!m_callbacks.TryGetValue(key, out BroadcastAction[]? listeners)) return false;
        m_callbacks[key] = [.. listeners, act];
        return true;
    }

    public static void removeListener(string key, BroadcastAction act)
    {
        if (m_callbacks.TryGetValue(key, out BroadcastAction[]? listeners))
            m_callbacks[key] = Array.FindAll(listeners, one => one != act);
    }

    public static void removeAllListenersByActions(BroadcastAction act)
    {
        foreach (string key in m_callbacks.Keys.ToArray()) removeListener(key, act);
    }

    /// <summary>Takes over the bundle. One for a name that nobody registered is dropped.</summary>
    public static void BoradCast(string key, DataBundle? bundle = null)
    {
        if (!m_callbacks.TryGetValue(key, out BroadcastAction[]? listeners)) return;
        foreach (BroadcastAction listener in listeners)
        {
            try { listener(key, bundle); }
            catch (Exception problem) { Log.Error(problem); }
        }
        bundle?.recovery();
    }
}
