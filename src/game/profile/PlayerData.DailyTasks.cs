namespace Sandtable.Game;

/// <summary>
/// The tasks of the day: fixed ones, and one hard, two medium and two easy ones drawn for each day. While a difficulty is
/// locked, easier tasks take the places of its own.
/// </summary>
public static partial class PlayerData
{
    private const int DrawnTasks = 5, BigRewardId = 1, NeededForBig = 5;

    public static List<DailyTaskData> dailytaskdata = [];
    /// <summary>The big reward for the day's tasks was taken.</summary>
    public static bool m_getDailyTask;
    /// <summary>Medium tasks wait here for their day. Each draw of the run puts its shuffle behind the last one.</summary>
    private static Queue<DailyTaskData> tempqueue = [];

    /// <summary>What all tasks of the day bring together; not in every table.</summary>
    public static DailyTaskConfig? bigDailyReward => GameConfigData.mDailyTaskConfig.GetValueOrDefault(BigRewardId);

    public static int doneDailyTasks => dailytaskdata.Count(task => task.m_isCanget);

    /// <summary>A task of the day is done and not paid out, or the big reward is reached and not taken.</summary>
    public static bool isDailyTaskRewardWaiting =>
        dailytaskdata.Exists(task => task.m_isCanget && !task.m_hasget) || isBigDailyRewardReached && !m_getDailyTask;

    public static bool isBigDailyRewardReached => doneDailyTasks >= Math.Max(NeededForBig, bigDailyReward?.m_needValue ?? 0);

    /// <summary>A task pays money or medals; only the big reward has honour besides.</summary>
    public static (RewardType type, string id, int count) rewardOf(DailyTaskConfig task) =>
        task.m_rewardMoney != 0 ? (RewardType.TYPE_MONEY, "-1", task.m_rewardMoney) : (RewardType.TYPE_MEDAL, "-1", task.m_rewardMedal);

    /// <summary>Marks the big reward as taken and returns what it is.</summary>
    public static IEnumerable<(RewardType type, string id, int count)> takeBigDailyReward()
    {
        m_getDailyTask = true;
        if (bigDailyReward is not { } big) return [];
        var main = big.m_rewardMedal != 0 ? (RewardType.TYPE_MEDAL, "-1", big.m_rewardMedal) : (RewardType.TYPE_MONEY, "-1", big.m_rewardMoney);
        return big.m_rewardHonor != 0 ? [main, (RewardType.TYPE_Honor, "-1", big.m_rewardHonor)] : [main];
    }

    /// <summary>The day is over: what was reached and not collected is paid.</summary>
    public static void closeDailyTasks()
    {
        foreach (DailyTaskData task in dailytaskdata)
        {
            if (!task.m_isCanget || task.m_hasget || !GameConfigData.mDailyTaskConfig.TryGetValue(task.m_id, out DailyTaskConfig? config)) continue;
            task.m_hasget = true;
            LateRewards.pay(LateSource.dailyTasks, rewardOf(config));
        }
        if (!m_getDailyTask && isBigDailyRewardReached) LateRewards.pay(LateSource.dailyTasks, takeBigDailyReward());
    }

    public static void ResetDailyTask()
    {
        dailytaskdata.Clear();
        List<DailyTaskData> easy = [], medium = [], hard = [];
        foreach (DailyTaskConfig task in GameConfigData.mDailyTaskConfig.Values)
        {
            List<DailyTaskData>? pool = task.m_tasktype switch
            {
                TaskType.type_Ads or TaskType.type_Chongzhi => dailytaskdata,
                TaskType.type_turnToFacebook when !Global.isChina() => dailytaskdata,
                _ when task.m_level.Contains(1) => easy,
                _ when task.m_level.Contains(2) => medium,
                _ when task.m_level.Contains(3) => hard,
                _ => null,
            };
            pool?.Add(new DailyTaskData(task.m_id));
        }
        int hardOnes = isOpen(game_DiffcultMode.game_DiffcultMode_hard) ? 1 : 0;
        int mediumOnes = isOpen(game_DiffcultMode.game_DiffcultMode_normal) ? 3 - hardOnes : 0;
        if (hardOnes > 0 && hard.Count > 0) dailytaskdata.Add(hard[Dice.Rules.Index(hard.Count)]);
        drawMedium(medium, mediumOnes);
        for (int i = hardOnes + mediumOnes; i < DrawnTasks && easy.Count > 0; i++)
        {
            int drawn = Dice.Rules.Index(easy.Count);
            dailytaskdata.Add(easy[drawn]);
            easy.RemoveAt(drawn);
        }
        m_getDailyTask = false;
    }

    /// <summary>Shuffles the list itself.</summary>
    public static List<DailyTaskData>? RandomMisson(List<DailyTaskData>? tasks)
    {
        if (tasks == null)
        {
            Log.Error("Error");
            return null;
        }
        for (int i = 0; i < tasks.Count; i++)
        {
            int other = i + Dice.Rules.Index(tasks.Count - i);
            (tasks[i], tasks[other]) = (tasks[other], tasks[i]);
        }
        return tasks;
    }

    /// <summary>The next medium task, as new; it goes to the end of the queue.</summary>
    public static DailyTaskData? GetRandomMisson()
    {
        if (!tempqueue.TryDequeue(out DailyTaskData? next)) return null;
        var fresh = new DailyTaskData(next.m_id);
        tempqueue.Enqueue(fresh);
        return fresh;
    }

    public static bool isHadGetDailyTaskdataReward() => dailytaskdata.Exists(one => one.m_hasget);

    private static bool isOpen(game_DiffcultMode mode) =>
        Global.isModeOpen(CampType.campType_Axis, mode) || Global.isModeOpen(CampType.campType_Ussr, mode);

    private static void drawMedium(List<DailyTaskData> pool, int count)
    {
        foreach (DailyTaskData one in RandomMisson(pool)!) tempqueue.Enqueue(one);
        // The queue may hold tasks that left the table, or one task twice in a row from two shuffles.
        for (int tries = tempqueue.Count, drawn = 0; tries > 0 && drawn < count; tries--)
        {
            DailyTaskData next = GetRandomMisson()!;
            if (!GameConfigData.mDailyTaskConfig.ContainsKey(next.m_id) || dailytaskdata.Exists(one => one.m_id == next.m_id)) continue;
            dailytaskdata.Add(next);
            drawn++;
        }
    }
}
