namespace Sandtable.Game;

/// <summary>The saved side of a tile: its stack of unit records, the top one first and the terrain last.</summary>
public sealed partial class BoardTile
{
    /// <summary>Price of a step where the terrain's own does not count.</summary>
    public static int mDefaultCostMove = 25;

    public int mIdx;
    public int m_miwuCount; // observers of the user's camp; 0 is fog
    public List<PiecesData> mPieces = [];

    public int MiWuCount { get => m_miwuCount; set => m_miwuCount = Math.Max(value, 0); }

    public int getPiecesDataIdx(PiecesData data) => mPieces.IndexOf(data);

    public int getNeedBeSavePiecesCount() => mPieces.Count(data => data.mIsNeedBeSave);

    public void addPieceData(int index, PiecesData data)
    {
        if (!mPieces.Contains(data)) mPieces.Insert(index, data);
    }

    public void addPieceData(PiecesData data) => addPieceData(0, data);

    public void addPieceDataToLast(PiecesData data) => addPieceData(mPieces.Count, data);

    public void removePieceData(int index)
    {
        if ((uint)index < (uint)mPieces.Count) mPieces.RemoveAt(index);
        else Log.Warn($"Tile {mIdx} has no record {index} to remove");
    }

    public void removePieceData(PiecesData data) => mPieces.Remove(data);

    /// <summary>May the type stand on the ground, or on the building, that lies on top here?</summary>
    public bool admits(in PiecesConfig config) => mPieces.Find(data => !isMarker(data)) is { } ground
        ? holds(ground, config) : !GameConfigData.isPieceTypeOf(config.mType, pieces_type.pieces_type_navy);

    /// <summary>No company stands in a river. Structures, such as a pontoon, have only their own list of closed ground.</summary>
    public static bool holds(PiecesData ground, in PiecesConfig config) => !config.moveLimitContains(ground.config.mType)
        && (ground.config.mCostMove < BoardTileLogic.Blocked || !ground.isTerrain() || config.mMoveDistance == 0
            || GameConfigData.isPieceTypeOf(config.mType, pieces_type.pieces_type_air));

    public bool isWater => mPieces is [.., var ground] && ground.config.mType is pieces_type.pieces_type_haiyang or pieces_type.piece_type_haianbian;

    /// <summary>Levels mark so where special troops may begin; the marks go when the battle does.</summary>
    public static bool isMarker(PiecesData data) => GameConfigData.isPieceTypeOf(data.config.mType, pieces_type.pieces_type_troop);

    public void saveToFile(ByteWriter writer) => writer.Framed(body =>
    {
        body.Int(mIdx);
        body.Int(m_miwuCount);
        body.Int(getNeedBeSavePiecesCount());
        foreach (PiecesData data in mPieces)
            if (data.mIsNeedBeSave) data.saveToFile(body);
    });

    public static BoardTile loadData(ByteReader file)
    {
        ByteReader reader = file.Slice(file.Int());
        var tile = new BoardTile { mIdx = reader.Int(), m_miwuCount = reader.Int() };
        for (int left = reader.Count(4); left > 0; left--) tile.mPieces.Add(PiecesData.loadFromFile(reader));
        return tile;
    }
}
