namespace Sandtable.Game;

/// <summary>Missions are drawn for all seasons together; the progress belongs to the season.</summary>
public partial class BattlePassGiftManager
{
    private const int Daily = 0, Weekly = 1;

    public List<int> mDailyTaskList = [], mWeeklyTaskList = [];
    public DateTime mLastRefreshDailyTaskTime = m_start, mLastRefrshWeeklyTaskTime = m_start;

    public void RefreshDailyTask()
    {
        DateTime today = Global.m_serverTime;
        if (today.Year == 2000 || !GameConfigData.mBattlePassMissionConfig.TryGetValue(Daily, out BattlePassMissionData? group)) return;
        if ((today - mLastRefreshDailyTaskTime).Days < group.mRefreshDays) return;
        mLastRefreshDailyTaskTime = today;
        closeMissions(daily: true);
        ResetDailyTaskData();
        draw(group, mDailyTaskList);
    }

    /// <summary>Every Monday.</summary>
    public void RefreshWeeklyTask()
    {
        DateTime today = Global.m_serverTime, last = mLastRefrshWeeklyTaskTime;
        if (today.Year == 2000 || !GameConfigData.mBattlePassMissionConfig.TryGetValue(Weekly, out BattlePassMissionData? group)) return;
        if (today < last.AddDays(last.DayOfWeek == DayOfWeek.Sunday ? 1 : 8 - (int)last.DayOfWeek)) return;
        mLastRefrshWeeklyTaskTime = today;
        closeMissions(daily: false);
        ResetWeeklyTaskData();
        draw(group, mWeeklyTaskList);
    }

    public void AddDailyTaskProgress(int id, int count) => add(current?.mDailyTaskValues, id, count);

    public void AddWeekilyTaskProgress(int id, int count) => add(current?.mWeeklyTaskValues, id, count);

    public int GetDailyTaskProgress(int id) => current?.mDailyTaskValues.GetValueOrDefault(id) ?? 0;

    public int GetWeeklyTaskProgress(int id) => current?.mWeeklyTaskValues.GetValueOrDefault(id) ?? 0;

    public bool CheckTaskCompleted(int id, bool daily)
    {
        if (current is not { } data || mission(daily, id) is not { } task) return false;
        return (daily ? data.mDailyTaskValues : data.mWeeklyTaskValues).TryGetValue(id, out int count) && count >= task.mCompleteCount;
    }

    public void SetDailyTaskGotState(int id)
    {
        if (current is { } data) data.mDailyTaskGotState |= 1 << id;
    }

    public void SetWeeklyTaskGotState(int id)
    {
        if (current is { } data) data.mWeeklyTaskGotState |= 1 << id;
    }

    public bool HasGotDailyTask(int id) => ((current?.mDailyTaskGotState ?? 0) & 1 << id) != 0;

    public bool HasGotWeeklyTask(int id) => ((current?.mWeeklyTaskGotState ?? 0) & 1 << id) != 0;

    /// <summary>Today's or this week's missions that the table still has.</summary>
    internal IEnumerable<(int id, BattlePassMissionItemData mission)> drawnMissions(bool daily)
    {
        foreach (int id in daily ? mDailyTaskList : mWeeklyTaskList)
            if (mission(daily, id) is { } found) yield return (id, found);
    }

    /// <summary>Their time is over: those that are done and not collected bring their points.</summary>
    private void closeMissions(bool daily)
    {
        foreach ((int id, BattlePassMissionItemData mission) in drawnMissions(daily))
        {
            if (CurIsMaxLevel() || !CheckTaskCompleted(id, daily) || (daily ? HasGotDailyTask(id) : HasGotWeeklyTask(id))) continue;
            if (daily) SetDailyTaskGotState(id);
            else SetWeeklyTaskGotState(id);
            AddExp(mission.mReward);
            LateRewards.countPoints(mission.mReward);
        }
    }

    private static BattlePassMissionItemData? mission(bool daily, int id) =>
        GameConfigData.mBattlePassMissionConfig.TryGetValue(daily ? Daily : Weekly, out BattlePassMissionData? group)
            && (uint)id < (uint)group.mMissionList.Count ? group.mMissionList[id] : null;

    private static void add(OrderedDictionary<int, int>? values, int id, int count)
    {
        if (values != null) values[id] = values.GetValueOrDefault(id) + count;
    }

    private void ResetDailyTaskData()
    {
        if ((current ?? mBPDataDic.GetValueOrDefault(mLastOpenBattlePassId)) is { } data)
        {
            data.mDailyTaskValues.Clear();
            data.mDailyTaskGotState = 0;
        }
        mDailyTaskList.Clear();
    }

    private void ResetWeeklyTaskData()
    {
        if ((current ?? mBPDataDic.GetValueOrDefault(mLastOpenBattlePassId)) is { } data)
        {
            data.mWeeklyTaskValues.Clear();
            data.mWeeklyTaskGotState = 0;
        }
        mWeeklyTaskList.Clear();
    }

    private static void draw(BattlePassMissionData group, List<int> into)
    {
        List<int> missions = [.. group.mMissionList.Where(canBeDone).Select(mission => mission.mId)];
        Shuffle(missions);
        into.AddRange(missions.Take(group.mRefreshCount));
    }

    private static bool canBeDone(BattlePassMissionItemData mission) =>
        (TaskType)mission.mTaskType != TaskType.type_troopUp || PlayerData.getAllTroopCount(true) > 0;

    private static void Shuffle<T>(List<T> list)
    {
        for (int i = list.Count - 1; i >= 0; i--)
        {
            int other = Dice.Rules.Index(i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
