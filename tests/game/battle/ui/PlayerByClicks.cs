using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>
/// A simple player who has nothing but the screen: he taps each of his units, shoots whom he can, and else walks towards
/// the nearest enemy.
/// </summary>
internal sealed class PlayerByClicks(TestGame game, BattleClicks battle)
{
    private BoardLogic board => battle.board;

    public void play(int mostRounds)
    {
        while (!board.isOver && board.RoundCount <= mostRounds)
        {
            foreach (PiecesLogic unit in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).ToArray())
            {
                if (board.isOver) return;
                if (unit.mBoardTileLogic != null && !unit.isDead() && !unit.isBuildPiece()) command(unit);
            }
            if (!board.isOver) battle.endTurn();
        }
    }

    private void command(PiecesLogic unit)
    {
        battle.tap(unit.mBoardTileLogic!);
        if (board.mCurSelectedTile != unit.mBoardTileLogic) return;
        if (!strike(unit) && advance(unit)) strike(unit);
        if (!board.isOver && battle.screen.mBtnBack.Node.ActiveInTree) game.click(BattleClicks.Screen + "btn_back");
    }

    private bool strike(PiecesLogic unit)
    {
        if (board.isOver || unit.isDead() || unit.IsAttack) return false;
        BoardTileLogic? target = unit.attackAbleTile.Find(tile => unit.attackAble(tile, true));
        if (target == null) return false;
        battle.tap(target);
        settle(unit);
        return true;
    }

    private bool advance(PiecesLogic unit)
    {
        PiecesLogic? enemy = PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).Where(one => one.mBoardTileLogic != null && !one.isDead())
            .MinBy(one => HexRules.distance(one.getTileId(), unit.getTileId()));
        if (enemy == null || unit.moveAblePath.Count == 0) return false;
        BoardTileLogic next = unit.moveAblePath.MinBy(tile => HexRules.distance(tile.mTile.mIdx, enemy.getTileId()))!;
        if (HexRules.distance(next.mTile.mIdx, enemy.getTileId()) >= HexRules.distance(unit.getTileId(), enemy.getTileId())) return false;
        battle.tap(next);
        battle.tap(next);
        settle(unit);
        return !unit.isDead();
    }

    /// <summary>Until the board listens again.</summary>
    private void settle(PiecesLogic unit)
    {
        game.run(0.3f);
        game.runUntil(() => board.isOver || unit.isDead() || board.isTouchEnable() && (pieces_state)unit.mState is pieces_state.selected or pieces_state.free
            || GameEventManager.isEventActive(), longest: 60);
        battle.listen();
    }
}
