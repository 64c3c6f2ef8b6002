namespace Sandtable.Game;

/// <summary>A construction in progress, shared by the records of its builder and its building.</summary>
public sealed class BuildData
{
    public int midx;
    public int mBuilderId; // -1 once the builder has left
    public int mBuilderTileId;
    public int mBuildId;
    public int mBuildTileId;
    public int mBuildRound;
    public int mBuildNeedRound;

    public bool isEquip(BuildData other) =>
        (midx, mBuilderId, mBuilderTileId, mBuildId, mBuildTileId, mBuildRound, mBuildNeedRound)
        == (other.midx, other.mBuilderId, other.mBuilderTileId, other.mBuildId, other.mBuildTileId, other.mBuildRound, other.mBuildNeedRound);

    public void saveToFile(ByteWriter writer)
    {
        writer.Int(midx);
        writer.Int(mBuilderId);
        writer.Int(mBuilderTileId);
        writer.Int(mBuildId);
        writer.Int(mBuildTileId);
        writer.Int(mBuildRound);
        writer.Int(mBuildNeedRound);
    }

    public static BuildData loadFromFile(ByteReader reader) => new()
    {
        midx = reader.Int(),
        mBuilderId = reader.Int(),
        mBuilderTileId = reader.Int(),
        mBuildId = reader.Int(),
        mBuildTileId = reader.Int(),
        mBuildRound = reader.Int(),
        mBuildNeedRound = reader.Int(),
    };
}

/// <summary>The production setting of a building while it belongs to one player.</summary>
public sealed class ProductSet
{
    public int mPlayerId;
    public int mProductId;
}

/// <summary>The tag given to what a building makes for one player.</summary>
public sealed class TagSet
{
    public int mPlayerId;
    public string mProductTag = "";
}
