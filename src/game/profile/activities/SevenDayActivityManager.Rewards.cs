namespace Sandtable.Game;

public static partial class SevenDayActivityManager
{
    public static List<SevenDayTaskConfig> mRewardConfig => GameConfigData.mSevenDayRewards;

    public static SevenDayTaskConfig? getCompleteRewardByIndex(int index)
    {
        if (index >= 0 && index < mRewardConfig.Count) return mRewardConfig[index];
        Log.Error("SevenDayTaskConfig failed as index < 0 || index >= mRewardConfig.Count indx=" + index);
        return null;
    }
}
