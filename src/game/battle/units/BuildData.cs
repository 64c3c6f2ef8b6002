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

    public void pass(ProfileStream s)
    {
        s.item(ref midx);
        s.item(ref mBuilderId);
        s.item(ref mBuilderTileId);
        s.item(ref mBuildId);
        s.item(ref mBuildTileId);
        s.item(ref mBuildRound);
        s.item(ref mBuildNeedRound);
    }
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
