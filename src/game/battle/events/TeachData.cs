namespace Sandtable.Game;

/// <summary>What a tutorial step asks of the player or shows.</summary>
public enum teach_step
{
    teach_none = -1,
    teach_selectTile = 0,
    teach_attackTarget = 1,
    teach_moveToTarget = 2,
    teach_selectCMD = 3,
    teach_showCinema = 4,
    teach_moveCamera = 5,
    teach_showGameTarget = 6,
    teach_openBlackEdge = 7,
    teach_closeBlackEdge = 8,
    teach_changeTurn = 9,
    teach_broke_piece = 10,
    teach_supply_piece = 11,
    teach_help_build = 12,
    teach_show_terrain = 13,
    teach_build_piece = 14,
    teach_show_dialog = 15,
    teach_gameEnd = 16,
    teach_useSkill = 17,
}

/// <summary>One step of a level's tutorial.</summary>
public sealed partial class TeachData
{
    public teach_step mStep = teach_step.teach_none;
    public int mIntVa; // tile id, unit guid, story id, skill id or victory, by kind
    public string? mStrVal;
    public string? mTips;
    public float mNextDelta = -1; // seconds before the next step
    public string mTileTipsPrefab = "";
    public int mTileTipsRange = -1;
    public string mDescrib = "";
    public string mTalkingDataID = "";

    public void pass(ProfileStream file) => file.framed(s =>
    {
        byte step = (byte)mStep;
        s.item(ref step);
        mStep = (teach_step)(sbyte)step;
        s.item(ref mIntVa);
        s.optional(ref mStrVal);
        s.optional(ref mTips);
        s.item(ref mNextDelta);
        s.item(ref mTileTipsPrefab);
        s.item(ref mTileTipsRange);
        s.item(ref mTalkingDataID);
    });
}
