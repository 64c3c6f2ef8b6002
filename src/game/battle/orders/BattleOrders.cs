namespace Sandtable.Game;

/// <summary>All orders.</summary>
public static class BattleOrders
{
    public static readonly ProduceOrder produce = new();
    public static readonly StandbyOrder standby = new();
    public static readonly AppointOrder appoint = new();
    public static readonly UnloadOrder unload = new(GameCmd.CMD_TAG_XIEXIA, "key_debus", "unload", 5, pieces_type.pieces_type_land);
    public static readonly UnloadOrder takeOff = new(GameCmd.CMD_TAG_TAKE_OFF, "key_take_off", "takeoff", 3, pieces_type.pieces_type_air);
    public static readonly SupplyOrder supply = new();
    public static readonly BuildOrder build = new();
    public static readonly LoadOrder load = new();
    public static readonly CureOrder cure = new();
    public static readonly ClearMineOrder clearMine = new();
    public static readonly LandOrder land = new();
    public static readonly HelpBuildOrder helpBuild = new();

    public static readonly BattleOrder[] all =
        [produce, standby, appoint, unload, takeOff, supply, build, load, cure, clearMine, land, helpBuild];

    /// <summary>Of the information, which every unit has.</summary>
    private const int InfoPlace = 1;

    public static int places { get; } = all.Max(order => order.place) + 1;

    /// <summary>Where the unit's button for it stands, always: behind those for all that it also knows.</summary>
    public static int placeOf(string tag, PiecesLogic unit)
    {
        int place = byTag(tag)?.place ?? InfoPlace;
        return place <= InfoPlace ? place : InfoPlace + 1 + all.Count(order => order.place > InfoPlace && order.place < place && order.isKnownTo(unit));
    }

    /// <summary>What the unit knows but has no use for now, before the last of the orders that it is offered.</summary>
    public static IEnumerable<string> idleAmong(IReadOnlyList<string> tags, PiecesLogic unit)
    {
        int last = tags.Max(tag => placeOf(tag, unit));
        return all.Where(order => order.place > InfoPlace && order.isKnownTo(unit) && !tags.Contains(order.tag) && placeOf(order.tag, unit) < last)
            .Select(static order => order.tag);
    }

    /// <summary>The order for which a tile must be chosen now.</summary>
    public static BattleOrder? awaiting(PiecesLogic unit)
    {
        if (unit.mState == (int)pieces_state.readyBuild) return build;
        if (unit.mFlagList is not [var first, ..] || first.mBufFlagName == "" || SkillManager.preparedBy(unit) != null) return null;
        return Array.Find(all, order => order.marker == first.mBufFlagName);
    }

    public static BattleOrder? byTag(string tag) => Array.Find(all, order => order.tag == tag);
}
