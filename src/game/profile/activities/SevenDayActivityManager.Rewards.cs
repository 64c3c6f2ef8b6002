namespace Sandtable.Game;

public static partial class SevenDayActivityManager
{
    public static List<SevenDayTaskConfig> mRewardConfig => GameConfigData.mSevenDayRewards;

    public static int RewardConfigNum => mRewardConfig.Count;

    public static void addRewardConfig(SevenDayTaskConfig row)
    {
        if (row.mType == SevenDayTaskType.SevenDayTaskType_none) mRewardConfig.Add(row);
    }

    public static SevenDayTaskConfig? getCompleteRewardByIndex(int index)
    {
        if (index >= 0 && index < mRewardConfig.Count) return mRewardConfig[index];
        Log.Error("SevenDayTaskConfig failed as index < 0 || index >= mRewardConfig.Count indx=" + index);
        return null;
    }
}
