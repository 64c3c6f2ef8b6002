namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public static partial class SevenDayActivityManager
{
    public static void SetLastTimeToNow()
    {
        mLastTime = Clock.Now;
        mIsBan = false;
    }

    public static void setTaskValue(int id, int value) => mTaskValues[id] = value;

    public static void addRewardConfig(SevenDayTaskConfig row)
    {
        if (row.mType == SevenDayTaskType.SevenDayTaskType_none) mRewardConfig.Add(row);
    }

    public static int OpenDay => mOpenDay;
    public static bool IsBane => mIsBan;
    public static DateTime GetFirstTime => mLastTime;
    public static int RewardConfigNum => mRewardConfig.Count;
}
