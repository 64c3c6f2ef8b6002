namespace Sandtable.Game;

/// <summary>A fixed road of beginners' tasks. One is current at a time, but all of them count from the start.</summary>
public static partial class NewPlalyerTaskManager
{
    public static OrderedDictionary<int, int> mTaskValues = [];
    /// <summary>Tasks paid out, in that order.</summary>
    public static List<int> mReceivedIdxs = [];
    private static int mSavedVersion = 1;

    public static void reset()
    {
        clear();
        mSavedVersion = 1;
    }

    public static bool isTaskFinish(int id) =>
        mTaskValues.TryGetValue(id, out int value) && GameConfigData.mNewPlayerTask.TryGetValue(id, out NewPlayerTask? task) && value >= task.TargetValue;

    public static int getTaskShowValue(int id) =>
        GameConfigData.mNewPlayerTask.TryGetValue(id, out NewPlayerTask? task) ? Math.Min(mTaskValues.GetValueOrDefault(id), task.TargetValue) : 0;

    public static bool isReceivedReward(int id) => mReceivedIdxs.Contains(id);

    public static bool isHadReceivedReward() => mReceivedIdxs.Count > 0;

    public static bool isHadTaskValue() => mTaskValues.Count > 0;

    /// <summary>The first task that is not paid out yet.</summary>
    public static NewPlayerTask? findCurrentTask() => GameConfigData.mNewPlayerTask.Values.FirstOrDefault(task => !isReceivedReward(task.mId));

    public static bool isPayable(NewPlayerTask task) => isTaskFinish(task.mId) || CheckCurTaskFinished(task);

    /// <summary>Whether the profile meets the task already, whatever was counted.</summary>
    public static bool CheckCurTaskFinished(NewPlayerTask task) => profileHas(task) is > 0 and int count && count >= task.TargetValue;

    public static void addTaskValue(int id, int add) => setTaskValue(id, mTaskValues.GetValueOrDefault(id) + add);

    /// <summary>Values only rise.</summary>
    public static void updateTaskValue(int id, int value)
    {
        if (!mTaskValues.TryGetValue(id, out int old) || value > old) setTaskValue(id, value);
    }

    public static void onTaskRewardReceived(int id)
    {
        mReceivedIdxs.Add(id);
        // Claims are saved with the values: without one the same reward could be taken again after a restart.
        mTaskValues.TryAdd(id, GameConfigData.mNewPlayerTask.GetValueOrDefault(id)?.TargetValue ?? 0);
        Global.OnEventTDU("NewTask_award_" + id, "param,1");
    }

    /// <summary>For a profile that knows no tasks yet: counts what it has already done.</summary>
    public static void retraceTask()
    {
        if (isHadTaskValue()) return;
        foreach (NewPlayerTask task in GameConfigData.mNewPlayerTask.Values)
            if (task.mIsCanReview && profileHas(task) is > 0 and int count) updateTaskValue(task.mId, count);
    }

    internal static void clear()
    {
        mTaskValues.Clear();
        mReceivedIdxs.Clear();
    }

    private static void setTaskValue(int id, int value)
    {
        bool finished = isTaskFinish(id);
        mTaskValues[id] = value;
        if (!finished && isTaskFinish(id)) Global.OnEventTDU("NewTask_finish_" + id, "param,1");
    }

    /// <summary>0 for what the profile doesn't remember.</summary>
    private static int profileHas(NewPlayerTask task)
    {
        int level = task.mParam?.GetValueOrDefault("level") ?? 0;
        return task.mType switch
        {
            NewPlayerTaskType.upGradeScience => PlayerData.m_playerScienceDic.Values.Sum(ids => ids.Count),
            NewPlayerTaskType.finishSevenOrDailyTask =>
                PlayerData.isHadGetDailyTaskdataReward() && SevenDayActivityManager.ReceivedCount > 0 ? 1 : 0,
            NewPlayerTaskType.ownTroopCount => PlayerData.getAllTroopCount(false),
            NewPlayerTaskType.ownGeneralCount => PlayerData.mGeneralDatas.Keys.Count(id => id != CustomGeneral.TableId), // whom everybody has
            // Troops count their levels from 0, players from 1.
            NewPlayerTaskType.ownTroopToTheLevel => PlayerData.getAllTroopList(false).Count(troop => troop.getLevel() + 1 >= level),
            NewPlayerTaskType.ownGeneralToTheLevel => PlayerData.mGeneralDatas.Values.Count(general => general.Level >= level),
            _ => 0,
        };
    }
}
