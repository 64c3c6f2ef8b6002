namespace Sandtable.Game;

/// <summary>What the player should know of a unit beside its values. Each note is none where there is nothing to say.</summary>
public static class UnitNotes
{
    private const float Hurt = 0.6f; // share of the hit points

    /// <summary>A line each, for the card of his own unit and for its information; else empty.</summary>
    public static string of(PiecesLogic unit)
    {
        if (unit.IsAi()) return "";
        string?[] lines = [flight(unit), aboard(unit), idleFactory(unit), OrderWords.fieldwork(unit), unit.isAfloat ? RefusalWords.of(Refusal.OnRaft) : null];
        return string.Join('\n', lines.OfType<string>());
    }

    /// <summary>How long a plane can stay up, or that it must go home.</summary>
    public static string? flight(PiecesLogic plane)
    {
        if (!plane.burnsInAir) return null;
        if (!plane.isFlightInDanger) return Msg.getMsgByKey("key_flyingRounds", plane.roundsInAir, plane.mBoardLogic.RoundCount + plane.roundsToSpare);
        if (plane.mustFlyHome) return Msg.getMsgByKey("key_flyHomeNow");
        if (plane.inItsPlace is { } guest)
        {
            PiecesLogic place = guest.mBoardTileLogic!.mPiecesLogic.Find(static below => below.isBuildPiece())!;
            return Msg.getMsgByKey("key_refuelTaken", PlaceNames.of(place), guest.properName);
        }
        string lost = Msg.getMsgByKey("key_noAirfieldLeft");
        return plane.hasFuelToMove ? lost : Msg.getMsgByKey("key_runsShort", RefusalWords.of(Refusal.NoFuel), lost);
    }

    /// <summary>What to do against a shortage, unless the unit gets what it lacks where it stands.</summary>
    public static string? supply(PiecesLogic unit)
    {
        if (unit.IsAi() || unit.getMoveDistance() == 0 || !unit.isShortOfBullets && !unit.isShortOfOil) return null;
        if (unit.mBoardTileLogic is { } tile && unit.isSuppliedOn(tile)) return null;
        string where = unit.isPlane() ? "key_refillAirfield" : unit.isNavy() ? "key_refillPort" : "key_refillTown";
        return Msg.getMsgByKey("key_runsShort", lack(unit), Msg.getMsgByKey(where));
    }

    /// <summary>Where somebody with heavy losses gets better; not for planes.</summary>
    public static string? recovery(PiecesLogic unit)
    {
        if (unit.IsAi() || unit.isPlane() || unit.getMoveDistance() == 0 || unit.getCurHp() > unit.getMaxHp() * Hurt) return null;
        return unit.isNavy() ? Msg.getMsgByKey("key_recoversPort", (int)Global.GetScatterParamValue(ScatterParamType.healnum_port))
            : Msg.getMsgByKey("key_recoversTown", (int)Global.GetScatterParamValue(ScatterParamType.healnum_city));
    }

    /// <summary>What the user has to do to get a building that is not his.</summary>
    public static string? howToTake(PiecesLogic building) =>
        !building.isToBeTaken ? null : building.isWalled ? RefusalWords.of(Refusal.Walled) : Msg.getMsgByKey("key_takeByInfantry");

    /// <summary>Used and whole room of a carrier.</summary>
    public static string room(PiecesLogic carrier) => Figures.tiedOutOf(carrier.getCurLoadedCapacity(), carrier.getLoadCapacity());

    private static string lack(PiecesLogic unit)
    {
        if (unit.isShortOfBullets) return unit.cheackAttackByBullet() ? Msg.getMsgByKey("key_ammoLow") : RefusalWords.of(Refusal.NoAmmunition);
        return unit.hasFuelToMove ? Msg.getMsgByKey("key_fuelLow") : RefusalWords.of(Refusal.NoFuel);
    }

    private static string? aboard(PiecesLogic carrier)
    {
        if (!carrier.loadAble() || carrier.getLoadCapacity() <= 0) return null;
        string used = Msg.getMsgByKey("key_aboard", room(carrier));
        return carrier.mLoaded.Count == 0 ? used : $"{used}: " + Figures.list(carrier.mLoaded.GroupBy(cargo => cargo.properName)
            .Select(same => same.Count() > 1 ? $"{same.Key} {Figures.times(same.Count())}" : same.Key));
    }

    /// <summary>Some factories have no work in some battles.</summary>
    private static string? idleFactory(PiecesLogic unit)
    {
        if (!unit.isBuildPiece() || !unit.hasFunction(Pfunction.Pfunction_product)) return null;
        return unit.canProductAble() && BattleOrders.produce.offers(unit).Count > 0 ? null : Msg.getMsgByKey("key_producesNothing");
    }
}
