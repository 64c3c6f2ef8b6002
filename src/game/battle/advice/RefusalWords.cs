namespace Sandtable.Game;

/// <summary>The sentence for each reason why something isn't done.</summary>
public static class RefusalWords
{
    public static string of(Refusal why) => Msg.getMsgByKey(keyOf(why));

    public static string of(TapRefusal refusal, PiecesLogic unit) => refusal.why switch
    {
        Refusal.MarchTooFar => Msg.getMsgByKey(keyOf(refusal.why), Figures.tiles(refusal.needed), Figures.tiles(unit.getMoveDistance())),
        Refusal.TooClose => Msg.getMsgByKey(keyOf(refusal.why), refusal.needed),
        _ => of(refusal.why),
    };

    private static string keyOf(Refusal why) => why switch
    {
        Refusal.HasActed => "key_orderHasActed",
        Refusal.HasAttacked => "key_mianskill_err_attacked",
        Refusal.HasMoved => "key_mianskill_err_moved",
        Refusal.NoFuel => "key_mianskill_err_oilLimit",
        Refusal.NoAmmunition => "key_bulletLimit",
        Refusal.HiddenInWay => "key_hiddenInWay",
        Refusal.EnemiesStopMarch => "key_enemiesStopMarch",
        Refusal.ClosedGround => "key_closedGround",
        Refusal.OnRaft => "key_onRaft",
        Refusal.MarchTooFar => "key_marchTooFar",
        Refusal.CannotOccupy => "key_occupyTips",
        Refusal.Walled => "key_takeShootFirst",
        Refusal.NeedsGarrison => "key_needsGarrison",
        Refusal.CannotHit => "key_cannotHit",
        Refusal.MovesOrFires => "key_movesOrFires",
        Refusal.TooClose => "key_tooClose",
        Refusal.OutOfRange => "key_tooFar",
        Refusal.OutOfReach => "key_outOfReach",
        Refusal.OwnInTheWay => "key_ownInTheWay",
        Refusal.NotInSight => "key_notInSight",
        Refusal.NotResearched => "key_techmology_limit",
        Refusal.NoMoney => "key_trs_morefund",
        Refusal.NoOil => "key_trs_moreoil",
        Refusal.NoSteel => "key_trs_moresteel",
        Refusal.PopulationFull => "key_populationMax",
        Refusal.NoPlaceToBuild => "key_unablebuild",
        Refusal.NoPlaceToDrop => "key_noPlaceToDrop",
        Refusal.BuildsBeforeMarch => "key_buildsBeforeMarch",
        Refusal.NoSite => "key_orderNoSite",
        Refusal.NobodyToLoad => "key_loadfailed_noloadPiece",
        Refusal.NoRoom => "key_loadfailed_caplimit",
        Refusal.BoardsInAir => "key_boardsInAir",
        Refusal.NobodyAboard => "key_orderNobodyAboard",
        Refusal.NoWayOut => "key_orderNoWayOut",
        Refusal.PlanesInTheWay => "key_planesInTheWay",
        Refusal.NoAirfield => "key_orderNoAirfield",
        Refusal.NobodyHurt => "key_orderNobodyHurt",
        Refusal.NothingToSupply => "key_suppyfailed",
        Refusal.NoMine => "key_orderNoMine",
        Refusal.TakesNoCommand => "key_orderNoCommand",
        Refusal.TakesNoGeneral => "key_orderNoGeneral",
        Refusal.NotMarked => "key_chooseMarked",
        Refusal.NotInLesson => "key_tapMarkedTile",
        _ => throw new ArgumentOutOfRangeException(nameof(why), why, "This reason has no sentence"),
    };
}
