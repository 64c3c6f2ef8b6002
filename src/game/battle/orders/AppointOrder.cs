namespace Sandtable.Game;

/// <summary>Puts one of the player's generals at the head of a unit. Where there is one, the button shows him, on either side.</summary>
public sealed class AppointOrder() : BattleOrder(GameCmd.CMD_TAG_GENERAL, "key_Ganeral", "general", 2)
{
    public void carryOut(PiecesLogic unit, int general)
    {
        unit.mBoardLogic.mBoardData.addUsedGeneral(general);
        if (unit.IsAlive() && !unit.isDead()) unit.addGeneral(general);
    }

    protected override bool obeys(PiecesLogic unit) => true;

    protected override bool knows(PiecesLogic unit)
    {
        if (!unit.mBoardLogic.isSameCampWithPlayer(unit)) return unit.ConfigData.mCanAddGeneral && unit.GeneralIdx >= 1;
        if (unit.isBuildPiece() || Global.mCurGameMode != GameMode.GAME_MODE_MISSION) return false;
        if (unit.IsPlayerAi()) return unit.GeneralIdx != -1;
        bool fightsOrMarches = unit.hasFunction(Pfunction.Pfunction_attack) || unit.hasFunction(Pfunction.Pfunction_move) && !unit.supplyAble();
        return unit.ConfigData.mCanAddGeneral || fightsOrMarches;
    }

    protected override Refusal? hindrance(PiecesLogic unit) => unit.GeneralIdx >= 0 ? null
        : unit.IsAi() || unit.getMoveDistance() <= 0 ? Refusal.TakesNoCommand
        : unit.ConfigData.mCanAddGeneral ? null : Refusal.TakesNoGeneral;
}
