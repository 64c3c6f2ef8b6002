namespace Sandtable.Game;

/// <summary>Flies a plane to an own airfield or carrier, where it is refuelled and rearmed.</summary>
public sealed class LandOrder() : BattleOrder(GameCmd.CMD_TAG_LAND, "key_land", "land", 3)
{
    public override string marker => ConstantData.m_landingFlag;

    /// <summary>Own airfields in reach that have room, the one below the plane among them.</summary>
    public List<BoardTileLogic> airfields(PiecesLogic plane)
    {
        List<BoardTileLogic> fields = plane.getLandingTiles(1, true);
        if (plane.mBoardTileLogic is { } here && plane.canLandOn(here)) fields.Add(here);
        return fields;
    }

    /// <summary>Puts the plane into the hangar of the tile it has reached.</summary>
    public bool carryOut(PiecesLogic plane)
    {
        if (plane.mBoardTileLogic is not { } tile || tile.mPiecesLogic.Find(unit => unit != plane && unit.loadAble(plane)) is not { } hangar
            || !BattleOrders.load.carryOut(hangar, tile, plane)) return false;
        plane.fullOil();
        plane.fullBullet();
        return true;
    }

    public override bool begin(PiecesLogic unit)
    {
        string? reason = refusal(unit);
        if (reason == null)
        {
            unit.showLandingTiles();
            unit.mBoardLogic.mShow.bringIntoSight(airfields(unit).MinBy(field => HexRules.distance(field.mTile.mIdx, unit.getTileId()))!.Node.Position);
        }
        unit.mBoardLogic.mShow.showMessage(Msg.getMsgByKey(reason ?? "key_landedNextRound"));
        return true;
    }

    protected override bool knows(PiecesLogic unit) => unit.isPlane();

    /// <summary>Without fuel for a flight a plane counts as moved from the start.</summary>
    protected override string? idle(PiecesLogic unit) => unit.IsAttack || unit.IsMoved && unit.hasFuelToMove ? HasActed : null;

    protected override string? hindrance(PiecesLogic unit) =>
        airfields(unit).Count > 0 ? null : unit.hasFuelToMove ? "key_orderNoAirfield" : "key_mianskill_err_oilLimit";
}
