namespace Sandtable.Game;

/// <summary>What the result screen wants to know.</summary>
public sealed partial class BoardLogic
{
    /// <param name="isSettle">At the end of the battle: only then is a limit of rounds kept.</param>
    public bool checkTaskCompt(int starTaskId, bool isSettle)
    {
        if (!GameConfigData.mLevelTasks.TryGetValue(starTaskId, out levelStarTast task)) return false;
        int value = task.mValue is [var first, ..] ? first : 0;
        return (level_task)task.mType switch
        {
            level_task.level_task_round => isSettle && RoundCount <= value,
            level_task.level_task_lost => AllLost >= 0 && AllLost <= value,
            level_task.level_task_killed => CurKillNum >= value,
            level_task.level_task_OccupyAll => !PieceManager.mInstance!.getEnemy(getUserPlayerId()).Exists(unit => unit.canOccupied()),
            level_task.level_task_killedAll => CurEnemyNum == 0,
            level_task.level_completeAllBranchTask => mBoardData.checkCompleteAllBranchTask(),
            level_task.level_completeTargetBranchTask => mBoardData.checkCompleteTargetBranchTask(task.mValue ?? []),
            _ => false,
        };
    }

    /// <summary>Whether this star can't be earned any more, whatever the user does.</summary>
    public bool isTaskLost(int starTaskId)
    {
        if (!GameConfigData.mLevelTasks.TryGetValue(starTaskId, out levelStarTast task)) return false;
        int value = task.mValue is [var first, ..] ? first : 0;
        BranchTaskData[] sideTasks = mBoardData.mBranchTask ?? [];
        return (level_task)task.mType switch
        {
            level_task.level_task_round => RoundCount > value,
            level_task.level_task_lost => AllLost > value,
            level_task.level_completeAllBranchTask => Array.Exists(sideTasks, mBoardData.isBranchTaskLost),
            level_task.level_completeTargetBranchTask =>
                sideTasks.Where((_, i) => task.mValue?.Contains(i + 1) == true).Any(mBoardData.isBranchTaskLost),
            _ => false,
        };
    }

    /// <summary>How much there is so far of what a star task counts; none where it counts nothing.</summary>
    public (int reached, int wanted)? counted(int starTaskId)
    {
        levelStarTast task = GameConfigData.mLevelTasks.GetValueOrDefault(starTaskId);
        if (task.mValue is not [var value, ..]) return null;
        if ((level_task)task.mType == level_task.level_task_killed) return (CurKillNum, value);
        return sideTaskOf(starTaskId) is { } sideTask ? mBoardData.counted(sideTask) : null;
    }

    /// <summary>The side task that earns the star; none for other kinds.</summary>
    public BranchTaskData? sideTaskOf(int starTaskId)
    {
        levelStarTast task = GameConfigData.mLevelTasks.GetValueOrDefault(starTaskId);
        return (level_task)task.mType == level_task.level_completeTargetBranchTask && task.mValue is [var value, ..]
            && value >= 1 && value <= mBoardData.getBranchTaskNum() ? mBoardData.getBranchTaskData(value - 1) : null;
    }

    /// <summary>Special troops that were destroyed in this battle and recover now, and generals who have lost their unit.</summary>
    public (SpecialTroop[] troops, General[] generals) whoReturns()
    {
        HashSet<int> leading = [.. unitsOf(getUserPlayerId()).Where(unit => !unit.isDead()).Select(unit => unit.GeneralIdx)];
        return ([.. Enumerable.Range(0, mBoardData.SpecialTroopNum).Select(slot => PlayerData.getTroopData(mBoardData.getSpecialTroopId(slot)))
                .OfType<SpecialTroop>().Where(troop => troop.getHpPercent() == 0)],
            [.. Enumerable.Range(0, mBoardData.UsedGeneralCount).Select(mBoardData.getUserGeneral).Where(general => !leading.Contains(general))
                .Select(PlayerData.getGeneralById).OfType<General>()]);
    }

    /// <summary>The two ordinary units of the user with the most kills: their types, then their experience; -1 for none.</summary>
    public int[] getMaxKillPieces()
    {
        PiecesLogic[] best = [.. PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId())
            .Where(unit => unit.TroopId == -1 && !unit.canOccupied() && unit.getMoveDistance() >= 1 && unit.canBattleAble() && unit.ConfigData.m_canShowInTroop)
            .OrderByDescending(unit => unit.getKillNum()).Take(2)];
        int type(int place) => place < best.Length ? best[place].PiecesIdx : -1;
        int exp(int place) => place < best.Length ? best[place].Exp : 0;
        return [type(0), type(1), exp(0), exp(1)];
    }
}

/// <summary>Kinds of star task.</summary>
public enum level_task
{
    level_task_none = -1,
    level_task_round = 0,
    level_task_lost = 1,
    level_task_product = 2, // nobody earns this one
    level_task_killed = 3,
    level_task_OccupyAll = 4,
    level_task_killedAll = 5,
    level_completeAllBranchTask = 6,
    level_completeTargetBranchTask = 7,
    level_task_max = 8,
}
