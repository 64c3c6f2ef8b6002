namespace Sandtable.Game;

/// <summary>Side tasks never end a battle; once done they stay done.</summary>
public sealed partial class BoardData
{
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
        return newcmptTasks;
    }

    public bool checkCompleteAllBranchTask() => Array.TrueForAll(mBranchTask ?? [], task => task.iscomplete);

    /// <param name="positions">Counted from 1; those that name no side task are passed over.</param>
    public bool checkCompleteTargetBranchTask(int[] positions) =>
        Array.TrueForAll(positions, position => mBranchTask == null || position < 1 || position > mBranchTask.Length || mBranchTask[position - 1].iscomplete);

    private bool isBranchTaskDone(BranchTaskData task, bool won)
    {
        int limit = task.m_TurnNum;
        bool inTime = RoundCount <= limit, open = limit <= 0 || inTime;
        bool survived = RoundCount > limit || won, justSurvived = RoundCount == limit + 1 || inTime && won;
        PiecesLogic?[] units = task.m_objList ?? [];
        PiecesLogic? standing = task.m_tileList is [{ } tile, ..] ? tile.getTopPieces() : null;
        bool ours(PiecesLogic? unit) => unit?.PieceCampId == getPlayerCamp();
        static bool alive(PiecesLogic? unit) => unit?.isDead() == false;
        return (Game.BranchTask)task.m_taskType switch
        {
            Game.BranchTask.BranchTask_StandOn => open && has(task.m_tileList, "BranchTask_StandOn-数据出错了，没有指定位置信息") && ours(standing),
            Game.BranchTask.BranchTask_Occupy => has(units, "BranchTask_Occupy-数据出错了，没有指定对象信息") && open && Array.TrueForAll(units, unit => unit == null || ours(unit)),
            Game.BranchTask.BranchTask_KillTargetInTurn => inTime && has(units, "BranchTask_KillTargetInTurn-数据出错了，没有指定对象信息") && !Array.Exists(units, alive),
            Game.BranchTask.BranchTask_KillNumInTurn => inTime && mCurKillNum >= task.mTargetNum,
            Game.BranchTask.BranchTask_SaveOneInTurn => has(units, "BranchTask_SaveOneInTurn-数据出错了，没有指定对象信息") && survived && Array.Exists(units, alive),
            Game.BranchTask.BranchTask_SaveAllInTurn => has(units, "BranchTask_SaveAllInTurn-数据出错了，没有指定对象信息") && justSurvived && Array.TrueForAll(units, alive),
            Game.BranchTask.BranchTask_SaveAllBuildInTurn => has(units, "BranchTask_SaveAllBuildInTurn-数据出错了，没有指定对象信息") && justSurvived
                && Array.TrueForAll(units, unit => unit == null || ours(unit)),
            Game.BranchTask.BranchTask_SaveOneBuildInTurn => has(units, "BranchTask_SaveOneBuildInTurn-数据出错了，没有指定对象信息") && survived && Array.Exists(units, ours),
            Game.BranchTask.BranchTask_lostLimitInTurn => survived && mAllLost <= task.mTargetNum,
            Game.BranchTask.BranchTask_TargetStandOn => has(task.m_tileList, "BranchTask_StandOn-数据出错了，没有指定位置信息")
                && has(units, "BranchTask_StandOn-数据出错了，没有指定友军单位") && open && standing != null && standing == units[0] && ours(standing),
            Game.BranchTask.BranchTask_GlobalVariableCheck => (limit == -1 || inTime) && CheckTriggerGlobalVariable(task),
            Game.BranchTask.BranchTask_KillTargetTagPieces => has(task.targetTags, "BranchTask_KillTargetTagPieces-数据出错了，没有指定需要击杀的目标TAG")
                && has(task.targetKillNums, "BranchTask_KillTargetTagPieces-数据出错了，没有指定需要击杀的目标数量") && open && killedByTag(task),
            Game.BranchTask.BranchTask_SaveAllTagInTurn => has(task.targetTags, "BranchTask_SaveAllInTurn-数据出错了，没有指定标签") && justSurvived
                && Array.TrueForAll(task.targetTags!, tag => PieceManager.mInstance!.getPiecesDataByTag(tag) is { Count: > 0 } held && held.TrueForAll(alive)),
            _ => false,
        };
    }

    private bool killedByTag(BranchTaskData task)
    {
        for (int i = 0; i < task.targetTags!.Length; i++)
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
