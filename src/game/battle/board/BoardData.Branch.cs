namespace Sandtable.Game;

/// <summary>Side tasks never end a battle; once done they stay done.</summary>
public sealed partial class BoardData
{
    /// <summary>So many rounds have ended, and it was judged which places were held then. A resumed battle judges the last one again.</summary>
    private int mRoundsJudged;

    /// <summary>Tests what is still open; gives the side tasks that were completed by it.</summary>
    /// <param name="won">At a victory whatever had to be kept up to the end counts as kept.</param>
    public List<int> updateBranchTask(bool won)
    {
        newcmptTasks.Clear();
        for (int i = 0; i < (mBranchTask?.Length ?? 0); i++)
        {
            ref BranchTaskData task = ref mBranchTask![i];
            if (task.iscomplete || !(task.iscomplete = isBranchTaskDone(task, won))) continue;
            newcmptTasks.Add(i);
        }
        mRoundsJudged = RoundCount - 1;
        return newcmptTasks;
    }

    public bool checkCompleteAllBranchTask() => Array.TrueForAll(mBranchTask ?? [], task => task.iscomplete);

    /// <param name="positions">Counted from 1; those that name no side task are passed over.</param>
    public bool checkCompleteTargetBranchTask(int[] positions) =>
        Array.TrueForAll(positions, position => mBranchTask == null || position < 1 || position > mBranchTask.Length || mBranchTask[position - 1].iscomplete);

    /// <summary>Whether an open side task can't be done any more. What can be taken back in time is not lost yet.</summary>
    public bool isBranchTaskLost(BranchTaskData task)
    {
        if (task.iscomplete) return false;
        int limit = task.m_TurnNum;
        bool late = RoundCount > limit, closed = limit > 0 && late, settled = RoundCount > limit + 1;
        PiecesLogic?[] units = task.m_objList ?? [];
        return (Game.BranchTask)task.m_taskType switch
        {
            Game.BranchTask.BranchTask_StandOn or Game.BranchTask.BranchTask_Occupy or Game.BranchTask.BranchTask_KillTargetTagPieces => closed,
            Game.BranchTask.BranchTask_TargetStandOn => closed || units is [var guest, ..] && !alive(guest),
            Game.BranchTask.BranchTask_KillTargetInTurn or Game.BranchTask.BranchTask_KillNumInTurn => late,
            Game.BranchTask.BranchTask_GlobalVariableCheck => late && limit != -1,
            Game.BranchTask.BranchTask_SaveOneInTurn => units.Length > 0 && !Array.Exists(units, alive),
            Game.BranchTask.BranchTask_SaveAllInTurn => settled || !Array.TrueForAll(units, alive),
            Game.BranchTask.BranchTask_SaveAllBuildInTurn => settled || mRoundsJudged >= limit,
            Game.BranchTask.BranchTask_SaveAllTagInTurn => settled,
            Game.BranchTask.BranchTask_lostLimitInTurn => mAllLost > task.mTargetNum,
            _ => false,
        };
    }

    /// <summary>Of an open side task, how many of the wanted enemies are destroyed or of its places are held; none if it counts neither.</summary>
    public (int reached, int wanted)? counted(BranchTaskData task) => task.iscomplete ? null : (Game.BranchTask)task.m_taskType switch
    {
        Game.BranchTask.BranchTask_KillNumInTurn => (mCurKillNum, task.mTargetNum),
        Game.BranchTask.BranchTask_KillTargetInTurn when task.m_objList is { Length: > 1 } units => (units.Count(unit => !alive(unit)), units.Length),
        Game.BranchTask.BranchTask_Occupy when task.m_objList is { Length: > 1 } places => (places.Count(isHeld), places.Length),
        Game.BranchTask.BranchTask_KillTargetTagPieces when task is { targetTags: [var tag], targetKillNums: [> 1 and var wanted] } =>
            (curKillTagPieces.GetValueOrDefault(tag), wanted),
        _ => null,
    };

    /// <summary>The places of an open side task that the user must take back: before the round ends up to which they have to be held.</summary>
    public PiecesLogic[] toRetake(BranchTaskData task) => isToHold(task) ? [.. (task.m_objList ?? []).Where(place => !isHeld(place))!] : [];

    /// <summary>What open side tasks want to be held.</summary>
    public IEnumerable<PiecesLogic?> placesToHold() => (mBranchTask ?? []).Where(isToHold).SelectMany(task => task.m_objList ?? []);

    private bool isToHold(BranchTaskData task) =>
        !task.iscomplete && task.m_taskType == (int)Game.BranchTask.BranchTask_SaveAllBuildInTurn && !isBranchTaskLost(task);

    private bool isHeld(PiecesLogic? place) => !alive(place) || place!.PieceCampId == getPlayerCamp();

    private static bool alive(PiecesLogic? unit) => unit?.isDead() == false;

    private bool isBranchTaskDone(BranchTaskData task, bool won)
    {
        int limit = task.m_TurnNum;
        bool inTime = RoundCount <= limit, open = limit <= 0 || inTime;
        bool survived = RoundCount > limit || won, justSurvived = RoundCount == limit + 1 || inTime && won;
        bool justHeld = justSurvived && (inTime || mRoundsJudged < limit); // whatever is retaken later was not held
        PiecesLogic?[] units = Array.ConvertAll(task.m_objList ?? [], unit => alive(unit) ? unit : null); // a save knows no dead ones
        PiecesLogic? standing = task.m_tileList is [{ } tile, ..] ? tile.getTopPieces() : null;
        bool ours(PiecesLogic? unit) => unit?.PieceCampId == getPlayerCamp();
        return (Game.BranchTask)task.m_taskType switch
        {
            Game.BranchTask.BranchTask_StandOn => open && has(task.m_tileList, "BranchTask_StandOn names no tile") && ours(standing),
            Game.BranchTask.BranchTask_Occupy =>
                has(units, "BranchTask_Occupy names no unit") && open && Array.TrueForAll(units, isHeld),
            Game.BranchTask.BranchTask_KillTargetInTurn => inTime && has(units, "BranchTask_KillTargetInTurn names no unit") && !Array.Exists(units, alive),
            Game.BranchTask.BranchTask_KillNumInTurn => inTime && mCurKillNum >= task.mTargetNum,
            Game.BranchTask.BranchTask_SaveOneInTurn => has(units, "BranchTask_SaveOneInTurn names no unit") && survived && Array.Exists(units, alive),
            Game.BranchTask.BranchTask_SaveAllInTurn => has(units, "BranchTask_SaveAllInTurn names no unit") && justSurvived && Array.TrueForAll(units, alive),
            Game.BranchTask.BranchTask_SaveAllBuildInTurn => has(units, "BranchTask_SaveAllBuildInTurn names no unit") && justHeld
                && Array.TrueForAll(units, isHeld),
            Game.BranchTask.BranchTask_SaveOneBuildInTurn => has(units, "BranchTask_SaveOneBuildInTurn names no unit") && survived && Array.Exists(units, ours),
            Game.BranchTask.BranchTask_lostLimitInTurn => survived && mAllLost <= task.mTargetNum,
            Game.BranchTask.BranchTask_TargetStandOn => has(task.m_tileList, "BranchTask_StandOn names no tile")
                && has(units, "BranchTask_StandOn names no friendly unit") && open && standing != null && standing == units[0] && ours(standing),
            Game.BranchTask.BranchTask_GlobalVariableCheck => (limit == -1 || inTime) && CheckTriggerGlobalVariable(task),
            Game.BranchTask.BranchTask_KillTargetTagPieces => has(task.targetTags, "BranchTask_KillTargetTagPieces names no tag")
                && has(task.targetKillNums, "BranchTask_KillTargetTagPieces names no number") && open && killedByTag(task),
            Game.BranchTask.BranchTask_SaveAllTagInTurn => has(task.targetTags, "BranchTask_SaveAllInTurn names no tag") && justSurvived
                && Array.TrueForAll(task.targetTags!, tag => PieceManager.mInstance!.getPiecesDataByTag(tag) is { Count: > 0 } held && held.TrueForAll(alive)),
            _ => false,
        };
    }

    private bool killedByTag(BranchTaskData task)
    {
        for (int i = 0; i < Math.Min(task.targetTagNum, task.targetTags!.Length); i++)
            if (curKillTagPieces.GetValueOrDefault(task.targetTags[i]) < task.targetKillNums![i]) return false;
        return true;
    }

    private static bool has<T>(T[]? list, string problem)
    {
        if (list is { Length: > 0 }) return true;
        Log.Warn(problem);
        return false;
    }
}
