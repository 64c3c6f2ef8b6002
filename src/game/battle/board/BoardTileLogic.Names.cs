namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class BoardTileLogic
{
    public PiecesLogic? getPiecesLogic(int index)
    {
        if ((uint)index < (uint)mPiecesLogic.Count) return mPiecesLogic[index];
        Log.Info($"getPiecesLogic failed cause index < 0 || index >= mPiecesLogic.Count index={index}");
        return null;
    }

    public PiecesLogic? getPiecesLogicByGuid(int guid) => mPiecesLogic.Find(unit => unit.m_guid == guid);
    public int indexOfPieces(PiecesLogic unit) => mPiecesLogic.IndexOf(unit);
    public int getPiecesCampAtIndex(int index) => (uint)index < (uint)mPiecesLogic.Count ? mPiecesLogic[index].PieceCampId : -1;
    public bool hasDiLei() => getDiLeiPieceLogic() != null;
    public bool hasDeiLei(int camp) => mPiecesLogic.Exists(unit => unit.isDiLei() && unit.PieceCampId == camp);
    public bool hasTaregtTypePieces(pieces_type type) => mPiecesLogic.Exists(unit => unit.typeOf(type));

    /// <summary>Morale knows no distance on this board.</summary>
    public int getMoraleDistance() => -1;

    public int getMoraleDistanceWithCamp(int camp) => -1;

    public void createRuins()
    {
        mHasRuins = true;
        mBoardLogic.mRuinsList.Add(new RuinData { m_tileId = mTile.mIdx, m_round = ConstantData.RUINS_HIDE_ROUND });
    }

    public BoardLogic CurBoardLogic => mBoardLogic;
}
