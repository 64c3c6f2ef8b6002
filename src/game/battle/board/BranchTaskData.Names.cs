namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial struct BranchTaskData
{
    public void saveToFile(ByteWriter writer) => pass(new ProfileStream(writer));

    public void loadFromFile(ByteReader reader)
    {
        this = default;
        pass(new ProfileStream(reader, walksPast: false));
    }

    public void SaveToFile_1(ByteWriter writer) => passTags(new ProfileStream(writer));
    public void LoadFromFile1(ByteReader reader) => passTags(new ProfileStream(reader, walksPast: false));
    public readonly int getPiecesGuid(int index) => TaskTargets.at(mPiecesGuids, index);
    public readonly int getTileIdByIndex(int index) => TaskTargets.at(mTileIds, index);
    public readonly int PiecesNum => mPiecesGuids?.Length ?? 0;
    public readonly int tileListNum => mTileIds?.Length ?? 0;
}
