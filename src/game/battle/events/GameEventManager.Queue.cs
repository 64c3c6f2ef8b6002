namespace Sandtable.Game;

/// <summary>Works off the actions of fired events, one at a time, each with the pause that follows it.</summary>
public sealed partial class GameEventManager
{
    private readonly List<Node> mTileTipObject = []; // they stay for a talk; any other action takes them off
    private bool mBlackEdgeOpened;
    private bool mPausing;
    private Action? mEnding; // the battle is decided; waits for the scene that is being told

    /// <summary>Lets the scene that is being told come to its end after the battle's; false when there is none.</summary>
    public static bool letStoryEnd(Action ended)
    {
        if (!isEventActive()) return false;
        mInstance!.mEnding = ended;
        return true;
    }

    /// <summary>Actions of fired events that are not done yet.</summary>
    internal static GameEventData[] pending => [.. mInstance?.mCurrentEventPool ?? []];

    internal static void tell(GameEventData[] actions) => mInstance?.enqueue(actions);

    /// <summary>Carries out the first action of the queue.</summary>
    public void handlerEvent(GameEventData action)
    {
        if (action.m_eventType != (int)GameEventType_Cinema) clearTileTips();
        switch ((GameEventEx.GameEventType)action.m_eventType)
        {
            case GameEventType_GameEnd:
                mCurrentEventPool.Clear(); // the story stops here
                if (mEnding == null) mBoardLogic.GameOver(action.getValue("iswin", false));
                else allEventCompleted();
                return;
            case GameEventType_MoveCamera: moveCamera(action); return;
            case GameEventType_Cinema: showCinema(action); return;
            case GameEventType_openBlackEdge:
                mBlackEdgeOpened = true;
                mBoardLogic.openBlackEdge(() => handleNextEvent(action));
                return;
            case GameEventType_closeBlackEdge:
                mBlackEdgeOpened = false;
                mBoardLogic.closeBlackEdge(() => handleNextEvent(action));
                return;
            case GameEventType_ChangeTilemap:
                mBoardLogic.changeTilemap(action, () => handleNextEvent(action), record: true);
                return;
            case GameEventType_ChangeTileData:
                mBoardLogic.changeMapData(tilesOf(action, "target_tiles"), action.getValue("target_configId", -1), () => handleNextEvent(action));
                return;
            case GameEventType_ShowHitText:
                mBoardLogic.OpenHitText(action.getValue("hitTitle", ""), action.getValue("hitText", ""), () => handleNextEvent(action));
                return;
        }
        if (mEnding != null || !changeUnits(action)) present(action);
        handleNextEvent(action);
    }

    /// <summary>Each action reports its end here. Only the one in hand counts, and only once.</summary>
    public void handleNextEvent(GameEventData action)
    {
        if (mInstance != this || hasStopped || mPausing || mCurrentEventPool.Count == 0 || mCurrentEventPool[0] != action) return;
        mCurrentEventPool.RemoveAt(0);
        if (action.m_waitTime > 0) handleEventDelay(action.m_waitTime);
        else goOn();
    }

    public void handleEventDelay(float seconds)
    {
        mPausing = true;
        mBoardLogic.after(seconds, () =>
        {
            mPausing = false;
            if (mInstance == this && !hasStopped) goOn();
        });
    }

    public void allEventCompleted()
    {
        if (mBlackEdgeOpened)
        {
            mBlackEdgeOpened = false;
            mBoardLogic.closeBlackEdge(null);
        }
        mEventHandleComplete?.Invoke();
        clearTileTips();
        mBoardLogic.updateBranchTask();
        Action? ending = mEnding;
        mEnding = null;
        ending?.Invoke();
    }

    private bool hasStopped => mBoardLogic.isOver && mEnding == null;

    private void enqueue(GameEventData[] actions)
    {
        bool idle = !isEventActive();
        mCurrentEventPool.AddRange(actions);
        if (!idle || mCurrentEventPool.Count == 0) return;
        mStartHandleCallback?.Invoke();
        handlerEvent(mCurrentEventPool[0]);
    }

    private void goOn()
    {
        if (mCurrentEventPool.Count == 0) allEventCompleted();
        else handlerEvent(mCurrentEventPool[0]);
    }

    private void clearTileTips()
    {
        foreach (Node tip in mTileTipObject) tip.Destroy();
        mTileTipObject.Clear();
    }

    private List<BoardTileLogic> tilesOf(ParamList action, string key) =>
        [.. action.getNumbers(key).Select(mBoardLogic.getTileDataByIdx).OfType<BoardTileLogic>()];
}
