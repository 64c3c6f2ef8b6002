namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial struct BranchTaskData
{
    public readonly int getPiecesGuid(int index) => TaskTargets.at(mPiecesGuids, index);
    public readonly int getTileIdByIndex(int index) => TaskTargets.at(mTileIds, index);
    public readonly int PiecesNum => mPiecesGuids?.Length ?? 0;
    public readonly int tileListNum => mTileIds?.Length ?? 0;
}
