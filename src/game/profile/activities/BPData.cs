namespace Sandtable.Game;

/// <summary>How far the player is in one battle pass.</summary>
public partial class BPData
{
    /// <summary>Inside the current level.</summary>
    public int mCurExp;
    public int mCurLevel = 1;
    // Rewards taken, one bit for each item of the row
    public long mCommonGiftState, mAdvancedGiftState;
    public OrderedDictionary<int, int> mDailyTaskValues = [], mWeeklyTaskValues = [];
    // Missions paid out, one bit for each
    public int mDailyTaskGotState, mWeeklyTaskGotState;

    internal void pass(ProfileStream s)
    {
        s.item(ref mCurExp);
        s.item(ref mCurLevel);
        s.item(ref mCommonGiftState);
        s.item(ref mAdvancedGiftState);
        s.map(mDailyTaskValues);
        s.map(mWeeklyTaskValues);
        s.item(ref mDailyTaskGotState);
        s.item(ref mWeeklyTaskGotState);
    }
}
