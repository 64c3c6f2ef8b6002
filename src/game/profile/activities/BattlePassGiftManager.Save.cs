namespace Sandtable.Game;

public partial class BattlePassGiftManager
{
    public void SaveData(ByteWriter writer) => pass(new ProfileStream(writer));

    public void ReadData(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));

    private void pass(ProfileStream s)
    {
        s.item(ref mLastOpenBattlePassId);
        s.item(ref mLastRefreshDailyTaskTime);
        s.item(ref mLastRefrshWeeklyTaskTime);
        s.list(mDailyTaskList);
        s.list(mWeeklyTaskList);
        s.map(mBPDataDic, leastSize: 44, (ref data) => (data ??= new BPData()).pass(s));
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
