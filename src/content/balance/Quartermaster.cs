using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Spends the stock of the user's side in trial battles as a plain player would: new units for what there is.</summary>
internal static class Quartermaster
{
    public static void Provide(BoardLogic board, bool attentive)
    {
        PiecesLogic[] own = [.. PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId())];
        foreach (PiecesLogic unit in own)
            if (unit.mBoardTileLogic != null && !unit.isBuildPiece() && IsScarce(unit)) Supply(unit);
        if (attentive) SetGoals(board, own);
        foreach (PiecesLogic building in own)
            if (building.mBoardTileLogic is { } tile && tile.getTopPieces() == building && building.getCurHp() > 0) Produce(board, building);
    }

    /// <summary>Each general of the invited player leads the unit that gains most by him.</summary>
    public static void Appoint(BoardLogic board)
    {
        foreach (int general in PlayerData.getCampGeneralLsit(Global.m_curSelectCamp, ConstantData.invalid))
        {
            PiecesLogic? unit = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId())
                .Where(TakesGeneral)
                .MaxBy(one => one.shownStrengthUnder(general).attack - one.shownStrength.attack);
            if (unit != null) BattleOrders.appoint.carryOut(unit, general);
        }
    }

    private static bool TakesGeneral(PiecesLogic unit) =>
        unit.mBoardTileLogic != null && BattleOrders.appoint.isKnownTo(unit) && BattleOrders.appoint.refusal(unit) == null && unit.GeneralIdx < 0;

    /// <summary>
    /// Whoever has nobody to fight goes for the nearest thing that the mission asks for. Infantry takes what lies on its way and
    /// hurries only to what has been shot ready. When there is nothing left but to hold on, all keep guard.
    /// </summary>
    private static void SetGoals(BoardLogic board, PiecesLogic[] own)
    {
        GameTaskData[] tasks = board.BoardData.m_GameTask ?? [];
        PiecesLogic[] goals = [.. tasks
            .Where(task => task.m_taskType is (int)GameMianTask.GameMianTask_occupyTargets or (int)GameMianTask.GameMianTask_clearTarget)
            .SelectMany(task => task.m_objList ?? []).OfType<PiecesLogic>()
            .Where(unit => !unit.isDead() && unit.mBoardTileLogic != null && unit.PieceCampId != board.getUserCamp())];
        bool holds = goals.Length == 0 && Array.Exists(tasks, task => !task.m_isFailCondition
            && task.m_taskType is (int)GameMianTask.GameMianTask_protectedTargets or (int)GameMianTask.GameMianTask_protectedTargetsAll);
        PiecesLogic[] fighting = [.. own.Where(unit => unit.mBoardTileLogic != null && unit.getMoveDistance() > 0 && unit.canBattleAble())];
        if (holds)
        {
            Guard(board, fighting, [.. tasks.Where(task => !task.m_isFailCondition).SelectMany(task => task.m_objList ?? []).OfType<PiecesLogic>()
                .Where(unit => unit.mBoardTileLogic != null && unit.PieceCampId == board.getUserCamp())]);
            return;
        }
        foreach (PiecesLogic unit in fighting)
        {
            BoardTileLogic tile = unit.mBoardTileLogic!;
            unit.AIName = unit.ConfigData.mAtkAIName ?? "";
            PiecesLogic? goal = goals.Where(goal => unit.occupyAble() == (goal.isBuildPiece() && goal.getCurHp() <= 0)) // others would only stand in the way
                .MinBy(goal => board.getDistanceByTile(tile.Tile, goal.mBoardTileLogic!.Tile));
            if (goal == null || AIManager.getAiByName(unit.AIName) is not { } graph) continue;
            unit.AIName = WithGoal(graph);
            unit.setMoveToTargetAIDestination(goal.getTileId());
        }
    }

    /// <summary>
    /// Who has a trench, a pillbox or a town holds it, the others strike at whoever comes near. Infantry mans what is to be
    /// held, and whoever has just been built makes room for the next and goes to the place with the fewest guards.
    /// </summary>
    private static void Guard(BoardLogic board, PiecesLogic[] own, PiecesLogic[] places)
    {
        const int Near = 2, Alarm = 6, Way = 8 * ConstantData.mDefaultMoveCost;
        int user = board.getUserPlayerId();
        PiecesLogic[] enemies = [.. PieceManager.mInstance!.getEnemy(user).Where(unit => unit.mBoardTileLogic != null && !unit.isBuildPiece())];
        foreach (PiecesLogic unit in own)
        {
            int post = unit.mPiecesData.mDefendTileId;
            bool sallies = unit.mBoardTileLogic!.PiecesCount == 1 && Array.Exists(enemies, enemy => Away(unit, enemy) <= Alarm);
            unit.changeAiMode(sallies ? ai_mode.ai_mode_atk : ai_mode.ai_mode_def);
            unit.mPiecesData.mDefendTileId = post >= 0 ? post : unit.getTileId();
        }
        foreach (PiecesLogic place in places)
            if (place.mBoardTileLogic!.getTopPieces() == place
                && own.Where(unit => unit.occupyAble() && Away(unit, place) <= Near + 1).MinBy(unit => Away(unit, place)) is { } nearest)
                nearest.setDefendTileId(place.getTileId()); // he alone stays, whatever comes
        foreach (PiecesLogic unit in own)
        {
            if (places.Length == 0 || unit.mPiecesData.mDefendTileId != unit.getTileId()
                || !unit.mBoardTileLogic!.mPiecesLogic.Exists(one => one.isBuildPiece() && BattleOrders.produce.offers(one).Any())) continue;
            PiecesLogic weakest = places.MinBy(place => own.Count(other => board.getDistanceByTile(
                board.getTileDataByIdx(other.mPiecesData.mDefendTileId)!.Tile, place.mBoardTileLogic!.Tile) <= Near))!;
            List<BoardTileLogic> passable = [], free = [];
            board.getMoveAbleTile(passable, free, unit, weakest.mBoardTileLogic!.mTile, Way);
            if (free.Where(tile => tile.PiecesCount == 0 && !Array.Exists(own, other => other.mPiecesData.mDefendTileId == tile.mTile.mIdx))
                .MinBy(tile => board.getDistanceByTile(tile.Tile, weakest.mBoardTileLogic!.Tile)) is { } post) unit.setDefendTileId(post.mTile.mIdx);
        }

        int Away(PiecesLogic unit, PiecesLogic place) => board.getDistanceByTile(unit.mBoardTileLogic!.Tile, place.mBoardTileLogic!.Tile);
    }

    /// <summary>The same decisions, but in the end the unit moves to its goal instead of the nearest enemy or building.</summary>
    private static string WithGoal(AI graph)
    {
        string name = graph.mName + " to the goal";
        if (AIManager.getAiByName(name) != null) return name;
        var bytes = new ByteWriter();
        foreach (AiData node in graph.mAiDatas.Values) node.save(bytes);
        var reader = new ByteReader(bytes.ToArray());
        var same = new AI { mName = name };
        while (!reader.AtEnd)
        {
            AiData node = AiData.loadData(reader);
            if (node.m_curaction is (int)ai_action.ai_action_goattack or (int)ai_action.ai_action_attack_zhanling)
                node.m_curaction = (int)ai_action.ai_action_moveToTaregt;
            same.addData(node);
        }
        AIManager.mAI.Add(name, same);
        return name;
    }

    private static bool IsScarce(PiecesLogic unit) =>
        unit.getAllBullet() > 0 && !unit.cheackAttackByBullet() || unit.getAllOil() > 0 && unit.getCurOil() < (unit.isPlane() ? 2 : 1) * unit.getCostOil();

    /// <summary>A turn lost stands for the way to a depot or the wait for a supply truck.</summary>
    private static void Supply(PiecesLogic unit)
    {
        unit.fullBullet();
        unit.fullOil();
        unit.IsMoved = unit.IsAttack = true;
    }

    /// <summary>One of the three dearest units that can be paid; an airfield drops soldiers beside what is to be taken.</summary>
    private static void Produce(BoardLogic board, PiecesLogic building)
    {
        PiecesConfig[] fitting = [.. BattleOrders.produce.offers(building).Distinct().Select(id => GameConfigData.mPiecesConfig[id])
            .Where(unit => unit.mDamage > 0 && ProduceOrder.shortage(board, unit.mIdx, building.PlayerId) == null)
            .OrderByDescending(unit => unit.mCoastMoney).Take(3)];
        if (fitting.Length == 0) return;
        PiecesConfig choice = fitting[Dice.Rules.Index(fitting.Length)];
        if (ProduceOrder.isDropped(building, choice.mIdx))
        {
            if (DropPlace(board, building) is { } place) board.BuildPiecesByAirDrop(choice.mIdx, building.CountryIdx, building.PlayerId, place);
        }
        else BattleOrders.produce.carryOut(building, choice.mIdx);
    }

    private static BoardTileLogic? DropPlace(BoardLogic board, PiecesLogic airfield)
    {
        BoardTileLogic[] prizes = [.. PieceManager.mInstance!.getPieceDatasWithTypeByMismatchCamp(pieces_type.pieces_type_building, board.getUserCamp())
            .Where(unit => unit.canOccupied()).Select(unit => unit.mBoardTileLogic!)];
        return prizes.Length == 0 ? null : airfield.getAirDropTiles().Where(tile => tile.PiecesCount == 0)
            .MinBy(tile => prizes.Min(prize => board.getDistanceByTile(tile.Tile, prize.Tile)));
    }
}
