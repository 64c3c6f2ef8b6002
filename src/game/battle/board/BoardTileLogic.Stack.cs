namespace Sandtable.Game;

public sealed partial class BoardTileLogic
{
    /// <summary>Makes the live units of the records; a deployment marker opens the tile for chosen troops and goes.</summary>
    public void initPieces()
    {
        int marker = -1;
        for (int i = 0; i < mTile.mPieces.Count; i++)
        {
            PiecesData data = mTile.mPieces[i];
            if (BoardTile.isMarker(data))
            {
                mBoardLogic.addDeployTile(mTile.mIdx);
                marker = i;
            }
            else if (!data.isTerrain())
            {
                PiecesLogic? unit = PiecesLogic.createByPiecesData(data, this, mBoardLogic);
                if (unit == null) continue;
                mPiecesLogic.Add(unit);
                mBoardLogic.addNeedBornCoverAreaPieces(unit);
                mBoardLogic.notePlayersOwn(unit);
            }
        }
        if (marker >= 0) mTile.removePieceData(marker);
        flushRender();
    }

    /// <summary>Puts the units in their place, the top one drawn above the others and planes above all.</summary>
    public void flushRender()
    {
        for (int i = 0; i < mPiecesLogic.Count; i++)
        {
            PiecesLogic unit = mPiecesLogic[i];
            unit.mRenderOrder = unit.isPlane() ? 100 : mPiecesLogic.Count - i;
            unit.standAt(Node.Position);
        }
    }

    /// <summary>Builds the stack anew from the records.</summary>
    public void flushPieces()
    {
        List<PiecesLogic> units = [];
        foreach (PiecesData data in mTile.mPieces)
        {
            PiecesLogic? unit = getPiecesLogicByData(data);
            if (unit == null && !data.isTerrain())
                unit = PieceManager.mInstance?.getPieceLogicByGuid(data.m_guid) ?? PiecesLogic.createByPiecesData(data, this, mBoardLogic);
            if (unit != null) units.Add(unit);
        }
        mPiecesLogic = units;
        flushRender();
    }

    public void addTopPieces(PiecesLogic unit)
    {
        mTile.addPieceData(unit.mPiecesData);
        mPiecesLogic.Insert(0, unit);
    }

    public void removeTopPieces()
    {
        if (mPiecesLogic.Count == 0) return;
        mTile.removePieceData(0);
        mPiecesLogic.RemoveAt(0);
    }

    public void removePieces(PiecesLogic unit)
    {
        if (!mPiecesLogic.Remove(unit)) return;
        mTile.removePieceData(unit.mPiecesData);
        flushRender();
    }

    public void clearMine()
    {
        PiecesLogic? mine = mPiecesLogic.FindLast(unit => unit.isDiLei());
        if (mine == null) return;
        removePieces(mine);
        mine.mState = (int)pieces_state.die;
        mBoardLogic.UpdateDieMiWu(this, mine);
        if (!mine.EffectsSkipped) mBoardLogic.mShow.mineCleared(mine);
        PieceManager.mInstance!.removePiece(mine, 0.5f);
    }
}
