namespace Sandtable.Game;

/// <summary>Takes the mines next to the sweeper away, one after another.</summary>
public sealed class ClearMineOrder() : TargetOrder(GameCmd.CMD_TAG_CHAILEI, "key_Defusemine", "sweep", 4, ConstantData.m_removeFlag)
{
    public override List<PiecesLogic> targets(PiecesLogic sweeper) => sweeper.getSurroundEnemy(1, true).FindAll(enemy => enemy.isDiLei());

    public void carryOut(PiecesLogic sweeper, PiecesLogic mine)
    {
        mine.removeWithoutDie("standby_out");
        spend(sweeper);
    }

    protected override void use(PiecesLogic sweeper, PiecesLogic mine)
    {
        carryOut(sweeper, mine);
        sweeper.mBoardLogic.mShow.mineCleared(mine);
    }

    protected override bool knows(PiecesLogic unit) => unit.hasFunction(Pfunction.Pfunction_clearMine);

    protected override Refusal? idle(PiecesLogic unit) => unit.IsAttack ? Refusal.HasActed : targets(unit).Count == 0 ? Refusal.NoMine : null;
}
