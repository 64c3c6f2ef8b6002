namespace Sandtable.Game;

/// <summary>What was shown so far, in a file of its own. Days are counted when the game starts.</summary>
public sealed partial class PopupManager
{
    private const string FileName = "PopupManager.assets";

    private readonly OrderedDictionary<popup_trigger, TriggerCount> mTriggerCount = [];
    private readonly OrderedDictionary<int, int> mPopupCount = [], mPopupDailyCount = [], mPopupWeekCount = [];
    private float mPayAmount;
    private DateTime mLastSave = new(2000, 1, 1);
    private int mSustainDay, mWeekStartDay;
    // The budget that several rules share
    private int mHadRecievedShareCount, mShareCountStartDay;

    public static void saveFileInterface() => mInstance?.saveFile();

    public static void increasePopupCount(PopupConfigData rule)
    {
        if (mInstance is not { } manager) return;
        foreach (OrderedDictionary<int, int> counts in new[] { manager.mPopupCount, manager.mPopupDailyCount, manager.mPopupWeekCount })
            counts[rule.mId] = counts.GetValueOrDefault(rule.mId) + 1;
        if (rule.m_condition.Contains(popup_condition.condition_share_count)) manager.mHadRecievedShareCount++;
    }

    public void saveFile()
    {
        ByteWriter writer = new();
        writer.Int(mTriggerCount.Count);
        foreach ((popup_trigger trigger, TriggerCount count) in mTriggerCount)
        {
            writer.Byte((byte)trigger);
            writer.Int(count.m_dailyNum);
            writer.Int(count.m_allNum);
        }
        writer.Float(mPayAmount);
        writer.pairs(mPopupCount);
        writer.pairs(mPopupDailyCount);
        writer.pairs(mPopupWeekCount);
        writer.Int(mSustainDay);
        writer.Int(mWeekStartDay);
        writer.date(mLastSave = Clock.Now);
        writer.Int(mHadRecievedShareCount);
        writer.Int(mShareCountStartDay);
        Files.SaveSoon(Global.mWritePath + FileName, writer.ToArray());
    }

    private void loadData()
    {
        string path = Global.mWritePath + FileName;
        Files.Finish();
        if (File.Exists(path))
        {
            try
            {
                read(new ByteReader(File.ReadAllBytes(path)));
                countDays();
            }
            catch (Exception problem) when (problem is InvalidDataException or IOException or UnauthorizedAccessException)
            {
                Log.Warn($"{FileName} cannot be read and starts anew: {problem.Message}");
                forget();
            }
        }
        UIManager.addViewStartCallback(onViewStart);
        UIManager.addViewDestroyCallback(onViewDestroy);
        mIsFirstLoad = true;
    }

    private void read(ByteReader reader)
    {
        for (int n = reader.Count(9); n > 0; n--)
        {
            var trigger = (popup_trigger)reader.Byte();
            int today = reader.Int();
            mTriggerCount[trigger] = new TriggerCount(reader.Int(), today);
        }
        mPayAmount = reader.Float();
        reader.pairs(mPopupCount);
        reader.pairs(mPopupDailyCount);
        reader.pairs(mPopupWeekCount);
        mSustainDay = reader.Int();
        mWeekStartDay = reader.Int();
        mLastSave = reader.date();
        if (reader.AtEnd) return; // older files end here
        mHadRecievedShareCount = reader.Int();
        mShareCountStartDay = reader.Int();
    }

    private void forget()
    {
        mTriggerCount.Clear();
        foreach (OrderedDictionary<int, int> counts in new[] { mPopupCount, mPopupDailyCount, mPopupWeekCount }) counts.Clear();
        (mPayAmount, mSustainDay, mWeekStartDay, mHadRecievedShareCount, mShareCountStartDay) = (0, 0, 0, 0, 0);
    }

    private void countDays()
    {
        int days = (Clock.Now.Date - mLastSave.Date).Days;
        if (days == 0) return;
        mSustainDay += Math.Max(1, days);
        bool isNewWeek = mSustainDay - mWeekStartDay > 7;
        if (isNewWeek) mWeekStartDay = mSustainDay - 1;
        if (mSustainDay - mShareCountStartDay > mShareDayLimitConfig) (mHadRecievedShareCount, mShareCountStartDay) = (0, mSustainDay - 1);
        foreach (popup_trigger trigger in mTriggerCount.Keys.ToArray()) mTriggerCount[trigger] = mTriggerCount[trigger] with { m_dailyNum = 0 };
        foreach (PopupConfigData rule in mConfigData.Values)
        {
            if (rule.m_limit.Contains(popup_limit.limit_dailycount)) mPopupDailyCount.Remove(rule.mId);
            if (isNewWeek && rule.m_limit.Contains(popup_limit.limit_weekcount)) mPopupWeekCount.Remove(rule.mId);
        }
        saveFile();
    }
}
