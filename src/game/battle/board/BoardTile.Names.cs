namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class BoardTile
{
    public PiecesData? getPiecesData(int index)
    {
        if ((uint)index < (uint)mPieces.Count) return mPieces[index];
        Log.Warn($"Tile {mIdx} has no record {index}");
        return null;
    }

    public int getPiecesDataCount() => mPieces.Count;

    public void changePiecesData(int index, PiecesData data)
    {
        if ((uint)index < (uint)mPieces.Count) mPieces[index] = data;
    }
}
