namespace Sandtable.Game;

/// <summary>
/// Hidden enemies strike the user's unit that comes beside them, and a mine whoever steps on it. Those about to strike
/// wait on a stack; the end of each exchange starts the next.
/// </summary>
public sealed partial class BoardLogic
{
    public bool canAmbush(PiecesLogic? mover, PiecesLogic? hidden)
    {
        if (mover?.mBoardTileLogic == null || hidden?.mBoardTileLogic == null) return false;
        if (hidden.isDiLei() || mover.IsAi() || hidden.PieceCampId == mover.PieceCampId) return false;
        if (!hidden.mBoardTileLogic.isInFog() && (!hidden.mPiecesData.mInStealth || hidden.isShow())) return false;
        return hidden.hasFunction(mover.isPlane() ? Pfunction.Pfunction_atkAir : mover.isNavy() ? Pfunction.Pfunction_atkNavy : Pfunction.Pfunction_atkLand);
    }

    /// <summary>Queues whoever will strike the unit where it stands now; the mine under it comes first.</summary>
    public void cheackZaoYuZhan(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic is not { } tile) return;
        foreach (BoardTileLogic? next in tile.mAround)
            if (next != null && canAmbush(unit, next.getTopPieces())) m_zaoYuZhanAttacker.Push(next);
        if (!unit.isPlane() && tile.hasEnemyDeiLei(unit.PieceCampId)) m_zaoYuZhanAttacker.Push(tile);
        if (InZaoyuzhan && !IsFast) mShow.sound("unit_ambushed", unit.Node.Position);
    }

    public BoardTileLogic? getTopZaoyuzhanAttacker() => m_zaoYuZhanAttacker.TryPeek(out BoardTileLogic? top) ? top : null;

    /// <summary>Lets the top entry strike, when the unit has quite arrived, and then the others.</summary>
    public void excuteZaoYuZhanAtk(BoardTileLogic attackerTile, BoardTileLogic hurtTile, bool endsTurn)
    {
        if (hurtTile.getTopPieces() is { } hurt) hurt.whenSettled(() => strikeFromHiding(attackerTile, hurtTile, endsTurn));
        else endEncounter();
    }

    /// <summary>The tile, once, if a mine or a hidden enemy beside it awaits the unit there.</summary>
    public List<BoardTileLogic> CheckCurTileAmbushList(PiecesLogic unit, BoardTileLogic tile)
    {
        bool mined = !unit.isPlane() && tile.getTopPieces() is { } top && top.isDiLei() && top.PieceCampId != unit.PieceCampId;
        return mined || Array.Exists(tile.mAround, next => next != null && next.PiecesCount > 0 && next.mPiecesLogic.Exists(
            other => other.PieceCampId != unit.PieceCampId && other.attackedAble() && canAmbush(unit, other))) ? [tile] : [];
    }

    public void showMineWaring(PiecesLogic mine)
    {
        if (!IsFast) mShow.mineWarning(mine);
    }

    /// <summary>The board does not count them: every tile is as quiet as the next.</summary>
    public int getSurroundPiecesNumAtTileWithoutCamp(BoardTileLogic tile, int camp) => 0;

    private void strikeFromHiding(BoardTileLogic attackerTile, BoardTileLogic hurtTile, bool endsTurn)
    {
        if (!InZaoyuzhan)
        {
            endEncounter();
            return;
        }
        if (attackerTile.getTopPieces() is not { } attacker || hurtTile.getTopPieces() is not { } hurt)
        {
            nextAmbusher(hurtTile, false);
            return;
        }
        if (attacker == hurt)
        {
            bool explodes = hurt.CheckStateWhenEncounterMine() == EncounterMineState.Default && hurtTile.hasEnemyDeiLei(hurt.PieceCampId);
            if (!explodes)
            {
                nextAmbusher(hurtTile, true);
                return;
            }
            attacker = attackerTile.getDiLeiPieceLogic()!;
            if (!IsFast) mShow.sound("build_des", attacker.Node.Position);
            showMineWaring(attacker);
        }
        if (endsTurn)
        {
            hurt.IsMoved = hurt.IsAttack = true;
            hurt.setMoveFlagVisible(false);
            hurt.disAttackAblePath();
            disCrossAndAssistPath();
            mShow.tell(new BattleNews.Ambushed(hurt, attacker));
        }
        if (!attacker.isDiLei() && (!attacker.canBattleAble() || attacker.ConfigData.m_minAtkDis > 1 || hurtTile.getAttackAblePieces(attacker) == null))
        {
            nextAmbusher(hurtTile, false);
            return;
        }
        attacker.triggerAttack(hurt, () => attacker.afterExchange(() => nextAmbusher(hurtTile, false)), false, AttackMode.Attack_Normal);
    }

    private void nextAmbusher(BoardTileLogic hurtTile, bool endsTurn)
    {
        m_zaoYuZhanAttacker.TryPop(out _);
        if (getTopZaoyuzhanAttacker() is { } next && hurtTile.getTopPieces() is { } hurt && hurt.getCurHp() > 0) strikeFromHiding(next, hurtTile, endsTurn);
        else
        {
            endEncounter();
            if (!isPlayedByComputer && !isOver && hurtTile.getTopPieces() is { } struck && !struck.IsAi() && !struck.isDead()) setCurSelectTile(hurtTile);
        }
    }

    private void endEncounter()
    {
        m_zaoYuZhanAttacker.Clear();
        if (isPlayedByComputer) AILogic.Instance?.toNextAi();
    }
}
