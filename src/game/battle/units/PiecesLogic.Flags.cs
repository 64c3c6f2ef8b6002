namespace Sandtable.Game;

/// <summary>Commands that need a place offer some tiles; the one that is tapped carries the command out.</summary>
public sealed partial class PiecesLogic
{
    public void showFlagsTiles(List<PiecesLogic> units, string marker, Action<PiecesLogic, BoardTileLogic> chosen) =>
        showFlagsTiles([.. units.Select(unit => unit.mBoardTileLogic).OfType<BoardTileLogic>()], marker, chosen);

    public void showFlagsTiles(List<BoardTileLogic> tiles, string marker, Action<PiecesLogic, BoardTileLogic> chosen)
    {
        mState = (int)pieces_state.flag_choose;
        mMoveFlag.Clear(); // only the offered tiles can be tapped now
        disAttackAblePath();
        disAloneMoveAblePath();
        mFlagTileSelectCallback = chosen;
        offer(tiles, marker);
    }

    public void flagTileSelected(BoardTileLogic tile) => mFlagTileSelectCallback?.Invoke(this, tile);

    public bool flagListContainsTile(BoardTileLogic tile) => mFlagList.Contains(tile);

    /// <summary>The tile is no longer one of those to choose from.</summary>
    public void withdraw(BoardTileLogic tile)
    {
        tile.clearBufffer();
        mFlagList.Remove(tile);
    }

    public void clearFlagList()
    {
        foreach (BoardTileLogic tile in mFlagList) tile.clearBufffer();
        mFlagList.Clear();
    }

    /// <summary>Replaces the offered tiles; without a marker they are kept but no longer shown.</summary>
    private void offer(List<BoardTileLogic> tiles, string? marker)
    {
        clearFlagList();
        mFlagList.AddRange(tiles);
        if (marker == null) return;
        foreach (BoardTileLogic tile in tiles) tile.showBufferFlag(marker);
    }
}
