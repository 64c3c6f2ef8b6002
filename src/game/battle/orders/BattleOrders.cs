namespace Sandtable.Game;

/// <summary>All orders, in the order of their buttons.</summary>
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

    public static BattleOrder? byTag(string tag) => Array.Find(all, order => order.tag == tag);
}
