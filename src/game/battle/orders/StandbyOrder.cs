namespace Sandtable.Game;

/// <summary>
/// The unit stays where it is for this turn. In later turns it can act, but the player is not reminded of it before it has
/// had another order or could strike somebody.
/// </summary>
public sealed class StandbyOrder() : BattleOrder(GameCmd.CMD_TAG_STANDBY, "key_Standby", "standby", 0)
{
    public void carryOut(PiecesLogic unit)
    {
        unit.mRests = true;
        spend(unit);
        unit.mStandsBy = true;
    }

    public override bool begin(PiecesLogic unit)
    {
        unit.mBoardLogic.setCurSelectedTileStandby();
        BattleShow show = unit.mBoardLogic.mShow;
        if (!TeachManager.isActive() && show.mTold.Add("standby")) show.showMessage(Msg.getMsgByKey("key_standsBy"));
        return true;
    }

    protected override bool knows(PiecesLogic unit) => !unit.canOccupied() && (unit.canBattleAble() || unit.getMoveDistance() > 0);

    protected override string? idle(PiecesLogic unit) => unit.IsAttack && unit.IsMoved && !BattleOrders.canStillServe(unit) ? HasActed : null;
}
