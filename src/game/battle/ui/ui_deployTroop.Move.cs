using System.Numerics;

namespace Sandtable.Game;

/// <summary>A troop that stands on the board already can be moved, change places with another, or be taken back.</summary>
public sealed partial class ui_deployTroop
{
    public bool mIsReDeploy;
    public PiecesLogic? tmpPL; // picked up
    public BoardTileLogic? mStartTouchedTile;

    private Node? mDragUIObj;

    private bool isDeployTile(BoardTileLogic tile) => mBoardLogic.mPlayerDeployTile.Contains(tile.mTile.mIdx);

    private void onBoardTouch(TouchPhase phase, Vector3 place)
    {
        if (phase != TouchPhase.Moved || tmpPL == null || mBoardLogic.mCurrentState != gameState.gameState_deploy) return;
        if (mDragUIObj == null)
        {
            if (Vector2.Distance(new(place.X, place.Y), mBoardLogic.mStartTouchPos) < BoardLogic.DragDistance) return; // still a tap
            if (tmpPL.getTroopData() is not { } troop) return;
            take(null);
            mDragUIObj = makeDragged(troop);
            PiecesConfig config = tmpPL.ConfigData;
            guide(tile => tile.mTile.admits(config));
            tmpPL.Node.Active = false;
            m_body.Find("back")!.Active = true;
        }
        followFinger(mDragUIObj, new Vector2(place.X, place.Y));
    }

    private void onTileTouch(TileTouchType type, BoardTileLogic? tile, Vector3 point)
    {
        if (mBoardLogic.mCurrentState != gameState.gameState_deploy) return;
        if (type == TileTouchType.TileTouchType_begin && !mIsReDeploy && tile != null && isDeployTile(tile))
        {
            mStartTouchedTile = tile;
            tmpPL = mPiecesLogicDic.Find(unit => unit.mBoardTileLogic == tile);
            mIsReDeploy = tmpPL != null;
            FingerContral.setEnable(!mIsReDeploy); // the board stays while a troop is held
            m_body.Parent!.GetOrAdd<Group>().TakesTouches = !mIsReDeploy; // and hears of a drop over the dialog
        }
        else if (type == TileTouchType.TileTouchType_end && mIsReDeploy) putDown(tile ?? mStartTouchedTile!);
        else if (type == TileTouchType.TileTouchType_selected && tile != null) tap(tile);
    }

    private void putDown(BoardTileLogic tile)
    {
        BoardTileLogic from = mStartTouchedTile!;
        PiecesLogic unit = tmpPL!;
        bool wasDragged = mDragUIObj != null;
        mDragUIObj?.Destroy();
        (mDragUIObj, tmpPL, mIsReDeploy) = (null, null, false);
        m_body.Parent!.GetOrAdd<Group>().TakesTouches = true;
        m_body.Find("back")!.Active = false;
        unit.Node.Active = true;
        guide();
        if (wasDragged)
        {
            if (isOverRow(Touches.Pointer)) takeBack(unit, from);
            else if (Interface.At(Touches.Pointer) == null && tile != from && isDeployTile(tile)) exchange(from, tile, unit);
        }
        freeCamera();
    }

    /// <summary>Both go back to where they were if the ground does not bear one of them.</summary>
    private bool exchange(BoardTileLogic from, BoardTileLogic to, PiecesLogic unit)
    {
        PiecesLogic? other = to.getTopPieces() is { } top && !top.isMapData() ? top : null;
        from.removeTopPieces();
        if (other != null) to.removeTopPieces();
        if (!to.mTile.admits(unit.ConfigData) || other != null && !from.mTile.admits(other.ConfigData))
        {
            from.addTopPieces(unit);
            if (other != null) to.addTopPieces(other);
            tell("key_wrongGround");
            return false;
        }
        if (other != null)
        {
            from.addTopPieces(other);
            other.CurBoardTileLogic = from;
        }
        to.addTopPieces(unit);
        unit.CurBoardTileLogic = to;
        from.flushPieces();
        to.flushPieces();
        AudioManager.playAudio("build_put");
        tellOfRaft(unit);
        return true;
    }

    private void takeBack(PiecesLogic unit, BoardTileLogic tile)
    {
        if (unit.getTroopData() is { } troop) mTroopList.Add(troop);
        mPiecesLogicDic.Remove(unit);
        mBoardLogic.delTroopInBoard(unit.TroopId);
        PieceManager.mInstance!.removePiece(unit, 0);
        tile.mTile.removePieceData(unit.mPiecesData);
        tile.flushPieces();
        mBoardLogic.addDeployTile(tile.mTile.mIdx);
        mBoardLogic.recountUnits();
        AudioManager.playAudio("click_off");
        buildRow();
    }
}
