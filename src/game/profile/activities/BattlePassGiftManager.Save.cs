namespace Sandtable.Game;

public partial class BattlePassGiftManager
{
    public void SaveData(ByteWriter writer)
    {
        writer.Int(mLastOpenBattlePassId);
        writer.date(mLastRefreshDailyTaskTime);
        writer.date(mLastRefrshWeeklyTaskTime);
        writer.ints(mDailyTaskList);
        writer.ints(mWeeklyTaskList);
        writer.Int(mBPDataDic.Count);
        foreach ((int id, BPData data) in mBPDataDic)
        {
            writer.Int(id);
            data.SaveData(writer);
        }
    }

    public void ReadData(ByteReader reader)
    {
        mLastOpenBattlePassId = reader.Int();
        mLastRefreshDailyTaskTime = reader.date();
        mLastRefrshWeeklyTaskTime = reader.date();
        mDailyTaskList.AddRange(reader.ints());
        mWeeklyTaskList.AddRange(reader.ints());
        for (int n = reader.Count(44); n > 0; n--)
        {
            int id = reader.Int();
            mBPDataDic[id] = new BPData();
            mBPDataDic[id].ReadData(reader);
        }
    }

    /// <summary>The season that runs stays the one it is.</summary>
    public void ResetData()
    {
        mLastOpenBattlePassId = -1;
        mLastRefreshDailyTaskTime = mLastRefrshWeeklyTaskTime = m_start;
        mDailyTaskList.Clear();
        mWeeklyTaskList.Clear();
        mBPDataDic.Clear();
    }
}
