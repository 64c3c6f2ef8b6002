namespace Sandtable.Game;

public static partial class SevenDayActivityManager
{
    /// <summary>The rewards for a share of all tasks, shown by position.</summary>
    public static readonly List<SevenDayTaskConfig> mRewardConfig = [];

    public static void addRewardConfig(SevenDayTaskConfig row)
    {
        if (row.mType == SevenDayTaskType.SevenDayTaskType_none) mRewardConfig.Add(row);
    }
}
