namespace Sandtable.Game;

/// <summary>The listeners of one event, called in the order of adding; one added twice is called twice.</summary>
public sealed class PEventDelegate
{
    private Action<PEvent, DataBundle?>[] mListeners = []; // replaced, never changed: a delivery may be under way

    public void AddListener(Action<PEvent, DataBundle?> listener) => mListeners = [.. mListeners, listener];

    public void RemoveListener(Action<PEvent, DataBundle?> listener) => mListeners = Array.FindAll(mListeners, held => held != listener);

    public void RemoveAllListeners() => mListeners = [];

    public void Invoke(PEvent pieceEvent, DataBundle? bundle)
    {
        foreach (Action<PEvent, DataBundle?> listener in mListeners) listener(pieceEvent, bundle);
    }
}

/// <summary>
/// Announces what happens to units, at once and depth first: an event raised by a listener is delivered whole before
/// that listener goes on. Those who listen to everything always come first.
/// </summary>
public sealed class PiecesEventManager
{
    private static PiecesEventManager? mInstace;

    private readonly PEventDelegate mDelegates = new();
    private readonly Dictionary<PEvent, PEventDelegate> mPointedDelegate = [];

    public static void checkAndCreateInstance() => mInstace ??= new PiecesEventManager();

    public static void addListener(Action<PEvent, DataBundle?> listener)
    {
        checkAndCreateInstance();
        mInstace!.mDelegates.AddListener(listener);
    }

    public static void addListener(PEvent pieceEvent, Action<PEvent, DataBundle?> listener)
    {
        checkAndCreateInstance();
        if (!mInstace!.mPointedDelegate.TryGetValue(pieceEvent, out PEventDelegate? listeners))
            mInstace.mPointedDelegate.Add(pieceEvent, listeners = new PEventDelegate());
        listeners.AddListener(listener);
    }

    public static void removeListener(Action<PEvent, DataBundle?> listener) => mInstace?.mDelegates.RemoveListener(listener);

    public static void removeListener(PEvent pieceEvent, Action<PEvent, DataBundle?> listener) =>
        mInstace?.mPointedDelegate.GetValueOrDefault(pieceEvent)?.RemoveListener(listener);

    public static void clearListeners()
    {
        mInstace?.mPointedDelegate.Clear();
        mInstace?.mDelegates.RemoveAllListeners();
    }

    /// <summary>Delivers the event; afterwards the bundle belongs to its pool again, so nobody may keep it.</summary>
    public static void onPiecesEvent(PEvent pieceEvent, DataBundle bundle)
    {
        try { deliver(pieceEvent, bundle); }
        finally { bundle.recovery(); }
    }

    public static void onPiecesEvent(PEvent pieceEvent) => deliver(pieceEvent, null);

    private static void deliver(PEvent pieceEvent, DataBundle? bundle)
    {
        checkAndCreateInstance();
        mInstace!.mDelegates.Invoke(pieceEvent, bundle);
        mInstace.mPointedDelegate.GetValueOrDefault(pieceEvent)?.Invoke(pieceEvent, bundle);
    }
}
