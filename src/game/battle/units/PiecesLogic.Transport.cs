namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>Takes the unit on the tile aboard, if there is room for it.</summary>
    public bool excuteZhuangzai(BoardTileLogic tile, PiecesLogic cargo)
    {
        if (!tile.existPiecesLogic(cargo) || !loadAble(cargo)) return false;
        if (cargo.PieceCampId == mBoardLogic.getUserCamp()) mBoardLogic.updateZhuangzaiMiwu(tile, cargo);
        tile.clearBufffer();
        Zhuangzai(cargo);
        tile.removePieces(cargo);
        mFlagList.Remove(tile);
        cargo.Node.Active = false;
        cargo.recheckStealthAround(tile);
        cargo.mPiecesData.mInStealth = false;
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesLoad, DataBundle.getDefaultBundle()
            .setValue("pieces", cargo).setValue("loader", this).setValue("tileId", tile.mTile.mIdx));
        cargo.CurBoardTileLogic = null;
        return true;
    }

    public void Zhuangzai(PiecesLogic cargo)
    {
        cargo.disappearLighting();
        cargo.mHurtEffect = false;
        mLoaded.Add(cargo);
        if (!mPiecesData.m_zhuangzaiGuid.Contains(cargo.m_guid)) mPiecesData.m_zhuangzaiGuid.Add(cargo.m_guid);
    }

    /// <summary>Sets a carried unit down; it can act again next turn.</summary>
    public void excuteXiezai(BoardTileLogic? tile, PiecesLogic? cargo)
    {
        if (tile == null || cargo == null || !mLoaded.Remove(cargo)) return;
        mPiecesData.m_zhuangzaiGuid.Remove(cargo.m_guid);
        tile.addTopPieces(cargo);
        cargo.CurBoardTileLogic = tile;
        cargo.Node.Position = tile.Node.Position;
        cargo.IsMoved = cargo.IsAttack = true;
        cargo.CanLoaded = false;
        tile.flushRender();
        cargo.setMoveFlagVisible(false);
        if (cargo.PieceCampId == mBoardLogic.getUserCamp()) mBoardLogic.updateXieXiaMiwu(tile, cargo);
        clearFlagList();
        cargo.Node.Active = true;
        cargo.playClip(ConstantData.standbyAnimation, true);
        if (cargo.mPiecesData.mCurAiMode == (int)ai_mode.ai_mode_def && cargo.mPiecesData.mDefendTileId < 0) cargo.setDefendTileId(tile.mTile.mIdx);
        mState = (int)pieces_state.free;
        if (!cargo.IsAi() && mBoardTileLogic != null) mBoardLogic.setCurSelectTile(mBoardTileLogic);
        cargo.checkOccupy();
        cargo.checkSelfStealth();
        cargo.checkAntiStealth();
        cargo.checkHurtEffect();
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesUnload, DataBundle.getDefaultBundle()
            .setValue("pieces", cargo).setValue("loader", this));
    }

    public List<BoardTileLogic> getZhuangzaiTiles() => [.. mBoardTileLogic!.mAroundByRow.OfType<BoardTileLogic>()
        .Where(tile => tile.getTopPieces() is { } unit && unit.PieceCampId == PieceCampId && loadAble(unit))];

    /// <summary>Offers the airfields that the plane reaches this turn.</summary>
    public void showLandingTiles()
    {
        unSelected();
        mState = (int)pieces_state.landing;
        findReach(mBoardTileLogic!, getMoveDistance());
        offer(getLandingTiles(1, true), ConstantData.m_landingFlag);
    }

    /// <summary>Goes into the hangar of the tile and is refuelled and rearmed.</summary>
    public bool excuteLanding()
    {
        bool landed = mBoardTileLogic is { } tile && tile.mPiecesLogic.Find(unit => unit != this && unit.loadAble(this)) is { } hangar
            && hangar.excuteZhuangzai(tile, this);
        clearFlagList();
        if (!landed) return false;
        fullOil();
        fullBullet();
        return true;
    }
}
