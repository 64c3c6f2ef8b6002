namespace Sandtable.Game;

/// <summary>Seven days of tasks for a new profile. Days open one after the other, by the machine's clock.</summary>
public static partial class SevenDayActivityManager
{
    private const int Days = 7;

    /// <summary>When the days were last counted.</summary>
    public static DateTime mLastTime = Clock.Now;
    /// <summary>Days since the start; below 0 while the clock is behind it.</summary>
    private static int m_passed;
    /// <summary>The clock was found behind <see cref="mLastTime"/>: no progress for the rest of the run.</summary>
    public static bool mIsBan;
    /// <summary>Tasks paid out, in that order.</summary>
    public static List<int> mReceivedIdxs = [];
    public static OrderedDictionary<int, int> mTaskValues = [];

    /// <summary>Day n is open while n ≤ this + 1.</summary>
    public static int mOpenDay { get => Math.Max(0, m_passed); set => m_passed = value; }
    /// <summary>The clock stands before the first day. It may be right again at the next start.</summary>
    internal static bool isClockBehind => m_passed < 0;
    public static bool enable => !mIsBan && mOpenDay < Days;
    /// <summary>Whether the first week was over on that day: until then its tasks stand where those of the day would.</summary>
    internal static bool isOverOn(DateTime day) => m_passed - (mLastTime.Date - day.Date).Days >= Days;
    public static int ReceivedCount => mReceivedIdxs.Count;

    public static void reset()
    {
        clear();
        mIsBan = false;
    }

    /// <summary>Starts the seven days for a profile that has none.</summary>
    public static void initData()
    {
        mLastTime = Clock.Now;
        mOpenDay = 0;
    }

    /// <summary>Counts the midnights since the last time. The caller saves.</summary>
    public static void flushTime()
    {
        DateTime now = Clock.Now;
        if (PlayerData.isWrong(mLastTime, now))
        {
            // The clock was wrong then, or is wrong now: either way the days count again when it is right.
            m_passed -= (mLastTime.Date - now.Date).Days;
            mLastTime = now;
        }
        else if (now < mLastTime) mIsBan = true;
        else if (now.Date != mLastTime.Date)
        {
            int days = (now.Date - mLastTime.Date).Days;
            int passed = m_passed + days < 0 ? days : m_passed + days; // a clock that goes on behind the start is the right one
            if (passed >= Days) closeWeek();
            m_passed = passed;
            mLastTime = now;
        }
    }

    public static void addTaskValue(int id, int add)
    {
        if (counts(id)) mTaskValues[id] = getTaskValue(id) + add;
    }

    /// <summary>Values only rise.</summary>
    public static void updateTaskValue(int id, int value)
    {
        if (counts(id) && (!mTaskValues.TryGetValue(id, out int old) || value > old)) mTaskValues[id] = value;
    }

    public static int getTaskValue(int id) => mTaskValues.GetValueOrDefault(id);

    public static bool isReceivedReward(int id) => mReceivedIdxs.Contains(id);

    /// <summary>Marks a task as paid out, and counts it for the tasks that ask for tasks of its day.</summary>
    public static void onTaskRewardReceived(int id)
    {
        mReceivedIdxs.Add(id);
        mTaskValues.TryAdd(id, 0); // claims are saved with the values
        if (!GameConfigData.mSevenDayConfig.TryGetValue(id, out SevenDayTaskConfig? claimed)) return;
        raise(SevenDayTaskType.SevenDayTaskType_cmptTargetDateTaskNum, task => param(task, "date") == claimed.mDay);
    }

    /// <summary>Whether a reward waits; also tells the map.</summary>
    public static bool UpdateTaskRedPoint()
    {
        bool isWaiting = isRewardWaiting;
        BroadcastCenter.BoradCast(isWaiting ? ConstantData.SHOWTASKREDPOINT : ConstantData.HIDETASKREDPOINT);
        return isWaiting;
    }

    /// <summary>A task of an open day is done and not paid out, or a chest is reached and not opened.</summary>
    public static bool isRewardWaiting =>
        GameConfigData.mSevenDayConfig.Values.Any(task => task.mDay <= mOpenDay + 1 && isPayable(task))
        || Enum.GetValues<TotalProgress>().Any(chest => isReached(chest) && !isTaken(chest));

    private static bool isPayable(SevenDayTaskConfig task) => getTaskValue(task.mId) >= task.TargetValue && !isReceivedReward(task.mId);

    // Tasks of days to come wait, unless they look back.
    private static bool counts(int id) =>
        enable && GameConfigData.mSevenDayConfig.TryGetValue(id, out SevenDayTaskConfig? task) && (task.mTrace || task.mDay <= mOpenDay + 1);
}
