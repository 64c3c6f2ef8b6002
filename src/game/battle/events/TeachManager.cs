namespace Sandtable.Game;

/// <summary>
/// Leads through the steps of a level's tutorial: each step lets through only what it asks for. Without a screen, or
/// without a tutorial, every question is answered as if there were none.
/// </summary>
public sealed partial class TeachManager
{
    private static readonly PEvent[] m_events =
        [PEvent_moveEnd, PEvent_AttackTaregtEnd, PEvent_Supply, PEvent_HelpBuild, PEvent_Build];

    private static TeachManager? mInstance;

    private readonly BoardLogic mBoardLogic;
    private readonly GameTeachData[] mGameTeachDataList;
    private int mTeachIndex = -1;
    private List<TeachData>? mTeachDatas;
    private bool mWaiteToNext; // the next step is on its way
    private BoardTileLogic? mTargetTile; // the only tile that may be tapped

    private TeachManager(BoardLogic board)
    {
        mBoardLogic = board;
        mGameTeachDataList = [.. board.Node.GetAll<GameTeachData>()];
    }

    private TeachData? step => mTeachDatas != null && (uint)mTeachIndex < (uint)mTeachDatas.Count ? mTeachDatas[mTeachIndex] : null;

    private BattleShow mShow => mBoardLogic.mShow;

    public static void init(BoardLogic board)
    {
        if (mInstance != null)
        {
            Log.Warn("TeachManager is initialised already");
            return;
        }
        mInstance = new TeachManager(board);
        foreach (PEvent happened in m_events) PiecesEventManager.addListener(happened, mInstance.onPiecesEvent);
    }

    public static void exitGame()
    {
        if (mInstance == null) return;
        foreach (PEvent happened in m_events) PiecesEventManager.removeListener(happened, mInstance.onPiecesEvent);
        mInstance = null;
    }

    public static void toNextTeach() => mInstance?.nextTeach();

    /// <summary>The kind of the step that runs; -1 without one.</summary>
    public static int getCurrentStep() => (int)(mInstance?.step?.mStep ?? teach_step.teach_none);

    public static bool isActive() => getCurrentStep() != (int)teach_step.teach_none;

    public static int getTeachIndex() => mInstance?.mTeachIndex ?? -1;

    public static bool isInCmdTeach(string tag) => mInstance?.step is { mStep: teach_step.teach_selectCMD } one && one.mStrVal == tag;

    /// <summary>While a step runs, only its own tile hears taps.</summary>
    public static bool canSelectedTile(BoardTileLogic tile)
    {
        if (mInstance is not { } driver) return true;
        if (driver.mWaiteToNext || isActive() && tile != driver.mTargetTile) return false;
        if (getCurrentStep() == (int)teach_step.teach_attackTarget) driver.mShow.hideHand();
        return true;
    }

    /// <summary>The lesson waits for a tap on a certain tile, and this is not it.</summary>
    public static bool asksForAnother(BoardTileLogic tile) =>
        mInstance is { mWaiteToNext: false, mTargetTile: { } target } && isActive() && tile != target;

    /// <summary>Whoever has tapped something else sees again what the lesson waits for.</summary>
    public static void showTarget()
    {
        if (mInstance is { mTargetTile: { } target } driver) driver.mShow.bringIntoSight(target.Node.Position);
    }

    /// <summary>The user has closed the banner of his turn: the tutorial begins, or goes on after the turn that it had him end.</summary>
    public static void onTurnPanelClosed()
    {
        if (mInstance is not { } driver) return;
        if (!driver.mBoardLogic.isAiContral() && getCurrentStep() == (int)teach_step.teach_changeTurn) driver.nextTeach();
        else
        {
            BoardData data = driver.mBoardLogic.mBoardData;
            int saved = data.mRecordTeachIndex;
            data.mRecordTeachIndex = -1; // only the first turn after a pause goes back to it
            driver.start(saved);
        }
    }

    /// <summary>Goes on behind the step that was current when the battle was saved.</summary>
    public void start(int index)
    {
        if (Global.mCurGameMode == GameMode.GAME_MODE_CONQUER) return;
        chooseBlock();
        if (mTeachDatas is not { Count: > 0 }) return;
        if (index >= 0) mTeachIndex = index;
        nextTeach();
    }

    public void nextTeach()
    {
        float delay = 0;
        if (isActive())
        {
            delay = step!.mNextDelta;
            Global.OnEventTDU($"guid_{mTeachIndex}_{step.mStep}", "param,1");
        }
        mTeachIndex++;
        if (step is { } next)
        {
            if (delay > 0)
            {
                mWaiteToNext = true;
                mBoardLogic.after(delay, () =>
                {
                    mWaiteToNext = false;
                    if (mInstance == this && step == next && !mBoardLogic.isOver) handleTeach(next);
                });
            }
            else handleTeach(next);
            if (next.mTalkingDataID != "") Global.OnEventTDU(next.mTalkingDataID, "param,1");
        }
        else
        {
            clear();
            mShow.panEnabled(true);
        }
        mShow.lessonsChanged();
    }

    /// <summary>Of the blocks that have begun, the last one is played.</summary>
    private void chooseBlock() => mTeachDatas = Array.FindLast(mGameTeachDataList, hasBegun)?.mTeachDatas ?? mTeachDatas;

    private bool hasBegun(GameTeachData block) => block.mTriggerType == 0 && block.mTurn <= mBoardLogic.RoundCount;

    private void clear()
    {
        mShow.lessonCleared();
        mTargetTile = null;
    }
}
