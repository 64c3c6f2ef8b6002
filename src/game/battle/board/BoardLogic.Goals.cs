namespace Sandtable.Game;

public enum GoalState
{
    Stands, // nobody can take it
    Destroyed,
    Walled, // the enemy's, and to be shot down first
    ToTake,
    Held, // the user's, with a unit in it
    Guarded, // only by its walls
    Open,
}

/// <summary>How the places and enemies stand of which the orders speak.</summary>
public sealed partial class BoardLogic
{
    /// <summary>A unit in the list of a main task, and what the level's file says of it: a save forgets whoever is gone.</summary>
    private readonly record struct Goal(int task, int index, int tile, PiecesData unit);

    private Goal[]? mGoals;

    /// <summary>Each goal as the level's file has it, and what has become of it.</summary>
    public IEnumerable<(int tile, PiecesData unit, GoalState state)> goalStates(LevelData level)
    {
        GameTaskData[] tasks = mBoardData.m_GameTask ?? [];
        if (!Array.Exists(tasks, task => task.m_objList is { Length: > 0 })) return [];
        mGoals ??= goalsOf(BoardData.tilesFromFile(levelFile(Path.GetFileName(level.mPrefab), Global.m_diffMode)));
        return mGoals.Select(goal => (goal.tile, goal.unit, stateOf(tasks.ElementAtOrDefault(goal.task).m_objList?.ElementAtOrDefault(goal.index))));
    }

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
            && (!place.attackedAble() || fireOfOthers(taker, place) >= place.mPiecesData.m_curHp);

        float fireOfOthers(PiecesLogic taker, PiecesLogic place) =>
            foes.Where(foe => foe != taker && foe.couldStrike(place)).Sum(foe => foe.foreseeDamage(place));
    }

    /// <summary>Each once, though several tasks may list it.</summary>
    private static Goal[] goalsOf(BoardData level)
    {
        var units = level.mTiles.Values.SelectMany(tile => tile.mPieces, (tile, unit) => (tile: tile.mIdx, unit)).ToLookup(one => one.unit.m_guid);
        return [.. (level.m_GameTask ?? []).SelectMany((task, i) => (task.mPiecesGuids ?? [])
            .SelectMany((guid, j) => units[guid].Take(1).Select(one => new Goal(i, j, one.tile, one.unit)))).DistinctBy(goal => goal.unit)];
    }

    private GoalState stateOf(PiecesLogic? unit)
    {
        if (!exists(unit) || unit!.isDead()) return GoalState.Destroyed;
        if (!unit.canOccupied()) return GoalState.Stands;
        if (!isOurs(unit)) return unit.isWalled ? GoalState.Walled : GoalState.ToTake;
        return !unit.isEmpty ? GoalState.Held : unit.attackedAble() ? GoalState.Guarded : GoalState.Open;
    }
}
