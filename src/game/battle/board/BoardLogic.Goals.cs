namespace Sandtable.Game;

/// <summary>How the places and enemies stand of which the orders speak.</summary>
public sealed partial class BoardLogic
{
    /// <summary>A unit in the list of a main task, and what the level's file says of it: a save forgets whoever is gone.</summary>
    private readonly record struct Goal(int task, int index, int tile, PiecesData unit);

    private Goal[]? mGoals;

    /// <summary>The orders and, below them, a line for each state with the names of all that are in it.</summary>
    public string orders() =>
        levelData() is { } level ? string.Join('\n', [MissionGoal.of(level, lastRound), .. goalStates(level)]) : "";

    private IEnumerable<string> goalStates(LevelData level)
    {
        if (!Array.Exists(mBoardData.m_GameTask ?? [], task => task.m_objList is { Length: > 0 })) return [];
        mGoals ??= goalsOf(BoardData.tilesFromFile(levelFile(Path.GetFileName(level.mPrefab), Global.m_diffMode)));
        return mGoals.GroupBy(goal => stateOf(mBoardData.m_GameTask!.ElementAtOrDefault(goal.task).m_objList?.ElementAtOrDefault(goal.index)), nameOf)
            .Select(state => Msg.getMsgByKey(state.Key, UnitNames.list(state)));
    }

    /// <summary>Where the places are that the user must take and does not have yet.</summary>
    internal IEnumerable<BoardTileLogic> placesToTake() => (mBoardData.m_GameTask ?? [])
        .Where(task => task.m_taskType == (int)GameMianTask.GameMianTask_occupyTargets).SelectMany(task => task.m_objList ?? []).OfType<PiecesLogic>()
        .Where(place => exists(place) && place.PieceCampId != getUserCamp()).Select(place => place.mBoardTileLogic!).Distinct();

    /// <summary>Empty places of the user of which the orders or an open star goal speak.</summary>
    private IEnumerable<PiecesLogic> emptyPlaces => (mBoardData.m_GameTask ?? []).SelectMany(task => task.m_objList ?? []).Concat(mBoardData.placesToHold())
        .OfType<PiecesLogic>().Distinct().Where(place => exists(place) && place.canOccupied() && isOurs(place) && place.isEmpty);

    /// <summary>Those of them that have no walls, or none any more: whoever comes walks in.</summary>
    public PiecesLogic[] placesLeftOpen() => [.. emptyPlaces.Where(place => !place.attackedAble())];

    /// <summary>
    /// Those of them that visible enemies could take in their next turn: one is near enough to walk in, and the others could
    /// shoot down the walls before.
    /// </summary>
    public PiecesLogic[] placesInDanger()
    {
        PiecesLogic[] foes = [.. PieceManager.mInstance!.getEnemy(getUserPlayerId())
            .Where(foe => foe.mBoardTileLogic != null && !foe.isBuildPiece() && foe.isShow() && !foe.isInMiwu())];
        return [.. emptyPlaces.Where(place => Array.Exists(foes, foe => couldTake(foe, place)))];

        bool couldTake(PiecesLogic taker, PiecesLogic place) => taker.occupyAble()
            && isInReachWithoutEnemies(taker, place.mBoardTileLogic!, taker.getMoveDistance())
            && (!place.attackedAble() || foes.Where(foe => foe != taker && foe.couldStrike(place)).Sum(foe => foe.foreseeDamage(place)) >= place.mPiecesData.m_curHp);
    }

    /// <summary>Each once, though several tasks may list it.</summary>
    private static Goal[] goalsOf(BoardData level)
    {
        var units = level.mTiles.Values.SelectMany(tile => tile.mPieces, (tile, unit) => (tile: tile.mIdx, unit)).ToLookup(one => one.unit.m_guid);
        return [.. (level.m_GameTask ?? []).SelectMany((task, i) => (task.mPiecesGuids ?? [])
            .SelectMany((guid, j) => units[guid].Take(1).Select(one => new Goal(i, j, one.tile, one.unit)))).DistinctBy(goal => goal.unit)];
    }

    private string nameOf(Goal goal) =>
        GameConfigData.isPieceTypeOf(goal.unit.config.mType, pieces_type.pieces_type_building) && PlaceNames.of(getTileDataByIdx(goal.tile)) is { } place
            ? place : UnitNames.of(goal.unit.countryIdx, goal.unit.config);

    private string stateOf(PiecesLogic? unit) => !exists(unit) || unit!.isDead() ? "key_goalDestroyed"
        : !unit.canOccupied() ? "key_goalStands"
        : isOurs(unit) ? !unit.isEmpty ? "key_goalHeld" : unit.attackedAble() ? "key_goalGuarded" : "key_goalOpen"
        : unit.isWalled ? "key_goalWalled" : "key_goalToTake";
}
