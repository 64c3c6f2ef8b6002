namespace Sandtable.Game;

/// <summary>The user's last move can be taken back as long as it changed nothing but the place, and nothing else has happened since.</summary>
public sealed partial class BoardLogic
{
    private PiecesLogic? mLastMover;
    private UnitBefore[] mBeforeMove = [];
    private List<PiecesLogic> mUnusedBeforeMove = [];

    /// <summary>The unit whose move can be taken back now.</summary>
    public PiecesLogic? unitToMoveBack
    {
        get
        {
            if (mLastMover is not { mCanMoveBack: true, mBoardTileLogic: not null } unit || unit.isDead()) return null;
            if (mCurrentState != gameState.gameState_runing || isAiContral() || !isTouchEnable() || InZaoyuzhan || TeachManager.isActive()) return null;
            return mStartMoveTile is { } start && start != unit.mBoardTileLogic && start.targetStandAble(unit) ? unit : null;
        }
    }

    /// <summary>Something has happened that no step back could undo.</summary>
    public void forgetMoveBack() => mLastMover = null;

    /// <summary>The user's unit is about to march.</summary>
    internal void rememberUnits()
    {
        mBeforeMove = [.. PieceManager.mInstance!.mPieces.Values.SelectMany(units => units).Select(unit => new UnitBefore(unit))];
        mUnusedBeforeMove = [.. mPlayerUnUsedPieces];
    }

    /// <summary>A move is taken back: the unit stands where it came from.</summary>
    public void onPiecesMoveBack(PiecesLogic unit)
    {
        if (mStartMoveTile is not { } start || unit.mBoardTileLogic is not { } end) return;
        if (mCurSelectedTile == end) unSelectedCurrentTile();
        else clearSelected();
        end.removePieces(unit);
        start.addTopPieces(unit);
        unit.CurBoardTileLogic = start;
    }

    /// <summary>The unit is back: all is as it was, and it can be told to go elsewhere.</summary>
    public void onMovedBack(PiecesLogic unit, BoardTileLogic left)
    {
        setTouchFuntion(true);
        forgetMoveBack();
        if (unit.mBoardTileLogic is not { } tile || unit.isDead()) return;
        updateMiWu(tile, left);
        GeneralManager.mInstance?.onPiecesMoved(unit);
        foreach (UnitBefore before in mBeforeMove) before.restore();
        mPlayerUnUsedPieces = mUnusedBeforeMove;
        mBeforeMove = [];
        tile.flushRender();
        unit.playClip(ConstantData.standbyAnimation, true);
        updateBranchTask();
        setCurSelectTile(tile);
        mShow.flushUnControlNum(getPlayerUnControlNum());
    }
}
