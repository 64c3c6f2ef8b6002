namespace Sandtable.Game;

/// <summary>
/// A tile of the running battle with the live units on it, the top one first. Unit i belongs to record i of the tile;
/// only terrain, which stands last, has no unit. Every change moves unit and record together.
/// </summary>
public sealed partial class BoardTileLogic : Component
{
    public BoardTile mTile = null!;
    public BoardLogic mBoardLogic = null!;
    public List<PiecesLogic> mPiecesLogic = [];
    public int mTempInt = -1; // best budget that a search has found for this tile
    internal int mPlace; // position in the board's search tables
    internal BoardTileLogic?[] mAround = []; // clockwise from the upper right
    internal BoardTileLogic?[] mAroundByRow = [];

    /// <summary>Template name of the marker on the tile, empty for none.</summary>
    public string mBufFlagName = "";
    public bool mBoxVisible = PlayerData.m_showGrid;
    public bool mHasRuins;

    public BoardTile Tile => mTile;
    public int PiecesCount => mPiecesLogic.Count;

    public static BoardTileLogic createTileLogic(BoardTile tile, BoardLogic board)
    {
        var node = new Node("point:" + tile.mIdx, board.Node);
        BoardTileLogic logic = node.Add(new BoardTileLogic { mTile = tile, mBoardLogic = board });
        tile.MiWuCount = 0;
        logic.initPieces();
        return logic;
    }

    /// <summary>The top unit that the player knows of: a town, if its garrison is hidden.</summary>
    public PiecesLogic? getSeenPieces() => mPiecesLogic.Find(static unit => unit.isShow());

    public PiecesLogic? getTopPieces() => mPiecesLogic.Count > 0 ? mPiecesLogic[0] : null;

    public PiecesLogic? getPiecesLogicByData(PiecesData data) => mPiecesLogic.Find(unit => unit.mPiecesData == data);

    public bool existPiecesLogic(PiecesLogic unit) => mPiecesLogic.Contains(unit);

    public bool hasEnemyDeiLei(int camp) => mPiecesLogic.Exists(unit => unit.isDiLei() && unit.PieceCampId != camp);

    public PiecesLogic? getDiLeiPieceLogic() => mPiecesLogic.Find(unit => unit.isDiLei());

    /// <summary>A mine that is not the user's own and that he sees.</summary>
    public bool hasKnownMine => getDiLeiPieceLogic() is { } mine && mine.PieceCampId != mBoardLogic.getUserCamp() && mine.isShow();

    public PiecesLogic? getAirPort() => mPiecesLogic.Find(unit => unit.typeOf(pieces_type.pieces_type_airport));

    public PiecesLogic? getCanLoadAble(PiecesLogic cargo) => mPiecesLogic.Find(unit => unit.loadAble(cargo));

    public void showBox() => mBoxVisible = true;

    public void disBox() => mBoxVisible = false;

    public void showBufferFlag(string templateName) => mBufFlagName = templateName;

    public void clearBufffer() => mBufFlagName = "";

    public void removeRuins() => mHasRuins = false;
}

/// <summary>Ruins on a tile and the rounds for which they stay.</summary>
public sealed class RuinData
{
    public int m_tileId;
    public int m_round;
}
