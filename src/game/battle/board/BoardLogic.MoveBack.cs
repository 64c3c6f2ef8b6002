namespace Sandtable.Game;

/// <summary>The user's last move can be taken back as long as it changed nothing but the place, and nothing else has happened since.</summary>
public sealed partial class BoardLogic
{
    private PiecesLogic? mLastMover;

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

    /// <summary>A move is taken back: the unit stands where it came from.</summary>
    public void onPiecesMoveBack(PiecesLogic unit)
    {
        if (mStartMoveTile is not { } start || unit.mBoardTileLogic is not { } end) return;
        end.removePieces(unit);
        start.addTopPieces(unit);
        unit.CurBoardTileLogic = mCurSelectedTile = start;
    }

    /// <summary>The unit is back: what depends on places follows it, and it can be told to go elsewhere.</summary>
    public void onMovedBack(PiecesLogic unit, BoardTileLogic left)
    {
        setTouchFuntion(true);
        forgetMoveBack();
        if (unit.mBoardTileLogic is not { } tile || unit.isDead()) return;
        updateMiWu(tile, left);
        calcuSurroundCrossMorale(left);
        calcuCrossMorale(tile);
        GeneralManager.mInstance?.onPiecesMoved(unit);
        if (unit.hasAntiStealthAbility()) letHide(unit, left);
        unit.checkSelfStealth();
        tile.flushRender();
        unit.playClip(ConstantData.standbyAnimation, true);
        updateBranchTask();
        mCurSelectedTile = null;
        setCurSelectTile(tile);
    }
}
