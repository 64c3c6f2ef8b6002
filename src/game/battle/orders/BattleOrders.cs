namespace Sandtable.Game;

/// <summary>All orders.</summary>
public static class BattleOrders
{
    public static readonly ProduceOrder produce = new();
    public static readonly StandbyOrder standby = new();
    public static readonly AppointOrder appoint = new();
    public static readonly UnloadOrder unload = new(GameCmd.CMD_TAG_XIEXIA, pieces_type.pieces_type_land);
    public static readonly UnloadOrder takeOff = new(GameCmd.CMD_TAG_TAKE_OFF, pieces_type.pieces_type_air);
    public static readonly SupplyOrder supply = new();
    public static readonly BuildOrder build = new();
    public static readonly LoadOrder load = new();
    public static readonly CureOrder cure = new();
    public static readonly ClearMineOrder clearMine = new();
    public static readonly LandOrder land = new();
    public static readonly HelpBuildOrder helpBuild = new();

    public static readonly BattleOrder[] all =
        [produce, standby, appoint, unload, takeOff, supply, build, load, cure, clearMine, land, helpBuild];

    /// <summary>
    /// Each button has its place in the bar, so that the hand finds it without the eye. Orders that no unit knows together
    /// share one; nothing shares that of standing by, which can't be taken back.
    /// </summary>
    private static readonly string[][] m_places =
    [
        [GameCmd.CMD_TAG_STANDBY],
        [GameCmd.CMD_TAG_INFO],
        [GameCmd.CMD_TAG_GENERAL, GameCmd.CMD_TAG_PRODUCT, GameCmd.CMD_TAG_BUJI],
        [GameCmd.CMD_TAG_BUILD, GameCmd.CMD_TAG_LAND, GameCmd.CMD_TAG_CURE, GameCmd.CMD_TAG_TAKE_OFF],
        [GameCmd.CMD_TAG_ZHUANGZAI, GameCmd.CMD_TAG_CHAILEI],
        [GameCmd.CMD_TAG_XIEXIA, GameCmd.CMD_TAG_HELP_BUILD],
    ];

    public static int places => m_places.Length;

    public static int placeOf(string tag) => Array.FindIndex(m_places, tags => tags.Contains(tag));

    /// <summary>A carrier or supplier that has marched may still serve those beside it, unless it was told to rest.</summary>
    public static bool canStillServe(PiecesLogic unit) => !unit.mRests && !unit.isBuildPiece() && !unit.isDead() && unit.mBoardTileLogic != null
        && unit.PlayerId == unit.mBoardLogic.getUserPlayerId()
        && Array.Exists<BattleOrder>([unload, takeOff, supply, load], order => order.isOffered(unit) && order.refusal(unit) == null);

    public static BattleOrder? byTag(string tag) => Array.Find(all, order => order.tag == tag);
}
