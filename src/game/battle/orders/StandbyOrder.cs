namespace Sandtable.Game;

/// <summary>The unit stays where it is and does no more this turn.</summary>
public sealed class StandbyOrder() : BattleOrder(GameCmd.CMD_TAG_STANDBY, "key_Standby", "standby", 0)
{
    public void carryOut(PiecesLogic unit) => spend(unit);

    public override bool begin(PiecesLogic unit)
    {
        unit.mBoardLogic.setCurSelectedTileStandby();
        return true;
    }

    protected override bool knows(PiecesLogic unit) => !unit.canOccupied() && (unit.canBattleAble() || unit.getMoveDistance() > 0);

    protected override Refusal? idle(PiecesLogic unit) => unit.IsAttack && unit.IsMoved ? Refusal.HasActed : null;
}
