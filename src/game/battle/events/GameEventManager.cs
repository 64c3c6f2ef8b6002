namespace Sandtable.Game;

/// <summary>
/// Runs the story of a level. What happens in the battle is tested against the triggers of its scripted events; an
/// event that fires puts its actions into one queue, which is worked off one action at a time.
/// </summary>
public sealed partial class GameEventManager
{
    private static readonly PEvent[] Heard = [PEvent_occupy, PEvent_moveEnd, PEvent_piecesDie, PEvent_hurt];

    private static GameEventManager? mInstance;

    public BoardLogic mBoardLogic;
    public GameEventEx[]? mEventList; // the battle's own, so that what changes here is saved with it
    public List<GameEventEx> mTriggeredEvent = [];
    public List<GameEventData> mCurrentEventPool = [];

    private Action? mStartHandleCallback;
    private Action? mEventHandleComplete;

    private GameEventManager(BoardLogic board)
    {
        mBoardLogic = board;
        mInstance = this;
        mEventList = board.mBoardData.mGameEvents;
        foreach (PEvent heard in Heard) PiecesEventManager.addListener(heard, onPiecesEvent);
        mTriggeredEvent.AddRange((mEventList ?? []).Where(one => one.m_isTrigger && !one.getValue(RuledOut, false)));
    }

    public static GameEventManager? Instance
    {
        get
        {
            if (mInstance == null) Log.Warn("GameEventManager is not initialised");
            return mInstance;
        }
    }

    public static void init(BoardLogic board) => _ = new GameEventManager(board);

    public static void OnDestroy()
    {
        if (mInstance is not { } manager) return;
        foreach (PEvent heard in Heard) PiecesEventManager.removeListener(heard, manager.onPiecesEvent);
        mInstance = null;
    }

    /// <summary>Told when a chain of actions begins.</summary>
    public static void addStartHandleListener(Action listener)
    {
        if (mInstance == null) Log.Error("GameEventManager must be initialised first");
        else mInstance.mStartHandleCallback += listener;
    }

    /// <summary>Told when all actions that had gathered are done.</summary>
    public static void addHandleCompleteListener(Action listener)
    {
        if (mInstance == null) Log.Error("GameEventManager must be initialised first");
        else mInstance.mEventHandleComplete += listener;
    }

    /// <summary>A scripted action is being carried out, or waits for its turn.</summary>
    public static bool isEventActive() => mInstance is { } manager && (manager.mCurrentEventPool.Count > 0 || manager.mPausing);
}
