namespace Sandtable.Game;

/// <summary>Takes the mines next to the sweeper away, one after another.</summary>
public sealed class ClearMineOrder() : BattleOrder(GameCmd.CMD_TAG_CHAILEI)
{
    public List<PiecesLogic> mines(PiecesLogic sweeper) => sweeper.getSurroundEnemy(1, true).FindAll(enemy => enemy.isDiLei());

    public void carryOut(PiecesLogic sweeper, PiecesLogic mine)
    {
        mine.removeWithoutDie("standby_out");
        spend(sweeper);
    }

    protected override bool knows(PiecesLogic unit) => unit.hasFunction(Pfunction.Pfunction_clearMine);

    protected override string? idle(PiecesLogic unit) => unit.IsAttack ? HasActed : mines(unit).Count == 0 ? "key_orderNoMine" : null;
}
