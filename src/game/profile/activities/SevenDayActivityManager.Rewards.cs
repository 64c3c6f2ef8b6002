namespace Sandtable.Game;

/// <summary>A chest for each quarter of the week's tasks, and the troop for all of them.</summary>
public enum TotalProgress { Progress_25 = 1, Progress_50, Progress_75, Progress_100, Progress_101 }

public static partial class SevenDayActivityManager
{
    private const int PrizeEmblem = 18;

    public static List<SevenDayTaskConfig> mRewardConfig => GameConfigData.mSevenDayRewards;

    public static float claimedShare => Math.Min(1, (float)ReceivedCount / Math.Max(1, GameConfigData.mSevenDayConfig.Count));

    public static SevenDayTaskConfig? getCompleteRewardByIndex(int index)
    {
        if (index >= 0 && index < mRewardConfig.Count) return mRewardConfig[index];
        Log.Error("SevenDayTaskConfig failed as index < 0 || index >= mRewardConfig.Count indx=" + index);
        return null;
    }

    public static bool isReached(TotalProgress chest) => claimedShare >= Math.Min(1, 0.25f * (int)chest);

    public static ref bool isTaken(TotalProgress chest)
    {
        switch (chest)
        {
            case TotalProgress.Progress_25: return ref PlayerData.IsGet25Reward;
            case TotalProgress.Progress_50: return ref PlayerData.IsGet50Reward;
            case TotalProgress.Progress_75: return ref PlayerData.IsGet75Reward;
            case TotalProgress.Progress_100: return ref PlayerData.IsGet100Reward;
            default: return ref PlayerData.IsGetTotalBigReward;
        }
    }

    /// <summary>Marks what a chest holds as taken and returns it; nothing if it is not reached, or taken already.</summary>
    public static IEnumerable<(RewardType type, string id, int count)> take(TotalProgress chest)
    {
        if (!isReached(chest) || isTaken(chest) || (int)chest > mRewardConfig.Count) return [];
        isTaken(chest) = true;
        SevenDayTaskConfig row = mRewardConfig[(int)chest - 1];
        return chest == TotalProgress.Progress_101 ? [(RewardType.TYPE_TROOP, $"{row.mRewardId}||{PrizeEmblem}", 1)] : [rewardOf(row)];
    }

    public static (RewardType type, string id, int count) rewardOf(SevenDayTaskConfig task) => (task.mRewardType, task.mRewardId.ToString(), task.RewardNum);

    /// <summary>The week is over: what was reached and not collected is paid.</summary>
    private static void closeWeek()
    {
        // A claim may finish another task, so they are gone through until none is left.
        while (GameConfigData.mSevenDayConfig.Values.FirstOrDefault(isPayable) is { } done)
        {
            onTaskRewardReceived(done.mId);
            LateRewards.pay(LateSource.firstWeek, rewardOf(done));
        }
        foreach (TotalProgress chest in Enum.GetValues<TotalProgress>()) LateRewards.pay(LateSource.firstWeek, take(chest));
    }
}
