namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public void setMoveToTargetAIDestination(int tileId) => mPiecesData.m_MoveTargetTileId = tileId;

    /// <summary>Moves to the tile, or as near as it gets.</summary>
    public void moveToTargetByAi(BoardTileLogic target)
    {
        findReach(mBoardTileLogic!, getMoveDistance());
        goOn(getMoveEndTileForTarget(target));
    }

    /// <summary>Moves towards the target.</summary>
    public void moveToTargetByAi(BoardTileLogic start, BoardTileLogic target)
    {
        findReach(start, getMoveDistance());
        goOn(towards(target));
    }

    /// <summary>Moves beside the tile, never onto it.</summary>
    public void moveToTargetSurroundByAi(BoardTileLogic start, BoardTileLogic target)
    {
        findReach(start, getMoveDistance());
        goOn(getMoveEndTileForTargetSurround(target));
    }

    public BoardTileLogic? getMoveEndTileForTarget(BoardTileLogic target) =>
        target == mBoardTileLogic || moveAblePath.Contains(target) ? target : towards(target);

    /// <summary>
    /// The tile in reach that lies nearest to the target, if going there brings the unit on. Where water or rock lie between
    /// it takes the way round instead, and stays if there is none.
    /// </summary>
    private BoardTileLogic? towards(BoardTileLogic target)
    {
        if (nearest(moveAblePath, target.Node.Position) is not { } end) return null;
        if (end == target) return end;
        float[] way = mBoardLogic.wayTo(target, this);
        float now = way[mBoardTileLogic!.mPlace];
        if (way[end.mPlace] < now) return end;
        end = least(moveAblePath, tile => way[tile.mPlace]);
        return end != null && way[end.mPlace] < now ? end : mBoardTileLogic;
    }

    public BoardTileLogic? getMoveEndTileForTargetSurround(BoardTileLogic target) =>
        nearest(moveAblePath.Where(tile => tile != target), target.Node.Position);

    /// <summary>
    /// Shows the unit, moves it and lets it attack from where it arrives, if it may. What begins and ends in the fog
    /// nobody sees: it takes no time.
    /// </summary>
    public void aiMove(BoardTileLogic end)
    {
        AILogic driver = AILogic.Instance!;
        if (end.isInFog() && mBoardTileLogic!.isInFog())
        {
            driver.recodeSkipAiState();
            driver.SkipAIEft = true;
        }
        else if (!isShow() && !mPiecesData.mInStealth) show();
        pan(end, () =>
        {
            IsMoved = true;
            mDecisionMoveTarget = end;
            void arrived(PiecesLogic unit)
            {
                removeMoveEndCallback(arrived);
                whenSettled(() =>
                {
                    driver.resumeSkipAiState();
                    attackOrHandOn();
                });
            }
            addMoveEndCallback(arrived);
            moveToTarget();
        });
    }

    private void goOn(BoardTileLogic? end)
    {
        if (end == null) toNextAi();
        else if (end == mBoardTileLogic) attackOrHandOn();
        else aiMove(end);
    }

    private void attackOrHandOn()
    {
        if (IsAttack) toNextAi();
        else excuteAiAttack();
    }

    /// <summary>From where to attack an enemy: fewest others around, then the best ground, then the greatest distance.</summary>
    public BoardTileLogic? findBestTilePosToAttack(BoardTileLogic enemy)
    {
        int range = getAttackDistance();
        if (range < 1 || range > 1 && !canAttackAfterMove()) return null;
        List<BoardTileLogic> ring = [];
        mBoardLogic.getSurroundTileIdxs(ring, enemy.mTile, range);
        findReach(mBoardTileLogic!, getMoveDistance());
        HashSet<BoardTileLogic> reached = [.. moveAblePath];
        List<BoardTileLogic> stands = foeAt(enemy) == null ? [] : [.. ring
            .Where(tile => reached.Contains(tile) && HexRules.distance(tile.mTile.mIdx, enemy.mTile.mIdx) >= ConfigData.m_minAtkDis)
            .OrderByDescending(tile => HexRules.distance(tile.mTile.mIdx, enemy.mTile.mIdx))];
        keepLowest(stands, tile => tile.getSurroundAttackAblePiecesMismatchCamp(PieceCampId, 1, false).Count);
        keepLowest(stands, tile => -tile.getPecentTerrain(this, false));
        keepLowest(stands, tile => -tile.getPecentTerrain(this, true));
        return m_aiMoveTarget = stands.Count > 0 ? stands[0] : null;
    }

    /// <summary>The tile in range whose unit has the fewest hit points left, of those worth an attack.</summary>
    public BoardTileLogic? getHPLowestAtkTarget() => least(attackAbleTile.Where(tile => tile.getAttackAblePieces(this) is { } foe && isWorthAttacking(foe)),
        tile => tile.getAttackAblePieces(this)!.mPiecesData.m_curHp);

    /// <summary>Where to head when nobody is in range: towards the nearest enemy, or building to take, or anywhere.</summary>
    public BoardTileLogic? getEnemyTileNearestToMoveList()
    {
        if (moveAblePath.Count == 0) return null;
        bool captures = occupyAble();
        PiecesLogic? goal = null;
        float closest = float.MaxValue;
        foreach ((int player, List<PiecesLogic> units) in PieceManager.mInstance!.mPieces)
        {
            if (player < 0 || mBoardLogic.getCampIdByPlayerId(player) == PieceCampId) continue;
            foreach (PiecesLogic unit in units)
            {
                float distance = farness(unit);
                if (distance >= closest || !(captures && unit.canOccupied()) && foeAt(unit.mBoardTileLogic) != unit) continue;
                (goal, closest) = (unit, distance);
            }
        }
        return goal == null ? moveAblePath[Dice.Rules.Index(moveAblePath.Count)] : towards(goal.mBoardTileLogic!);
    }

    /// <summary>An own building that supplies and has nobody else on it: who has reached one stays there.</summary>
    private BoardTileLogic? nearestSupply() => nearestOf(PieceManager.mInstance!.getPieceDatasWithType(pieces_type.pieces_type_productBuilding, PieceCampId)
        .Where(unit => unit.canOccupied() && unit.hasFunction(Pfunction.Pfunction_buji)
            && (unit.mBoardTileLogic == mBoardTileLogic || unit.mBoardTileLogic!.getTopPieces() == unit)));

    /// <summary>The nearest building of another side that the unit can take, whether somebody stands on it or not.</summary>
    private BoardTileLogic? nearestCapture()
    {
        PiecesLogic[] all = PieceManager.mInstance!.getPieceDatasWithTypeByMismatchCamp(pieces_type.pieces_type_building, PieceCampId);
        return nearestOf(all.Where(unit => unit.canOccupied()));
    }

    private BoardTileLogic? nearestFactory() => nearestOf(PieceManager.mInstance!.getPieceDatasWithType(pieces_type.pieces_type_productBuilding, PieceCampId)
        .Where(unit => unit.canProductAble() && hasRoomAround(unit.mBoardTileLogic!)));

    private bool hasRoomAround(BoardTileLogic building)
    {
        List<BoardTileLogic> tiles = [];
        mBoardLogic.getSurroundTileIdxs(tiles, building.mTile, 2);
        return tiles.Exists(tile => tile.PiecesCount == 0 || tile.PiecesCount == 1 && tile.mPiecesLogic[0].isMapData());
    }

    private BoardTileLogic? nearestOf(IEnumerable<PiecesLogic> units) => nearest(units.Select(unit => unit.mBoardTileLogic!), mBoardTileLogic!.Node.Position);

    private static void keepLowest(List<BoardTileLogic> tiles, Func<BoardTileLogic, float> value)
    {
        if (tiles.Count < 2) return;
        float[] values = [.. tiles.Select(value)];
        float lowest = values.Min();
        for (int i = tiles.Count - 1; i >= 0; i--)
            if (values[i] > lowest) tiles.RemoveAt(i);
    }
}
