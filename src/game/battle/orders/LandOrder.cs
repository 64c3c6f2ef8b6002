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
        if (refuses(unit)) return true;
        unit.showLandingTiles();
        BattleShow show = unit.mBoardLogic.mShow;
        show.bringIntoSight(airfields(unit).MinBy(field => HexRules.distance(field.mTile.mIdx, unit.getTileId()))!.Node.Position);
        show.tell(new BattleNews.LandingOffered());
        return true;
    }

    protected override bool knows(PiecesLogic unit) => unit.isPlane();

    /// <summary>Without fuel for a flight a plane counts as moved from the start.</summary>
    protected override Refusal? idle(PiecesLogic unit) => unit.IsAttack || unit.IsMoved && unit.hasFuelToMove ? Refusal.HasActed : null;

    protected override Refusal? hindrance(PiecesLogic unit) =>
        airfields(unit).Count > 0 ? null : unit.hasFuelToMove ? Refusal.NoAirfield : Refusal.NoFuel;
}
