namespace Sandtable.Game;

/// <summary>How far the player is in one battle pass.</summary>
public class BPData
{
    /// <summary>Inside the current level.</summary>
    public int mCurExp;
    public int mCurLevel = 1;
    // Rewards taken, one bit for each item of the row
    public long mCommonGiftState, mAdvancedGiftState;
    public OrderedDictionary<int, int> mDailyTaskValues = [], mWeeklyTaskValues = [];
    // Missions paid out, one bit for each
    public int mDailyTaskGotState, mWeeklyTaskGotState;

    public void SaveData(ByteWriter writer)
    {
        writer.Int(mCurExp);
        writer.Int(mCurLevel);
        writer.Long(mCommonGiftState);
        writer.Long(mAdvancedGiftState);
        writer.pairs(mDailyTaskValues);
        writer.pairs(mWeeklyTaskValues);
        writer.Int(mDailyTaskGotState);
        writer.Int(mWeeklyTaskGotState);
    }

    public void ReadData(ByteReader reader)
    {
        mCurExp = reader.Int();
        mCurLevel = reader.Int();
        mCommonGiftState = reader.Long();
        mAdvancedGiftState = reader.Long();
        reader.pairs(mDailyTaskValues);
        reader.pairs(mWeeklyTaskValues);
        mDailyTaskGotState = reader.Int();
        mWeeklyTaskGotState = reader.Int();
    }
}
