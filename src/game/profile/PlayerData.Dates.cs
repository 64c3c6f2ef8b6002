namespace Sandtable.Game;

/// <summary>
/// One start with a clock that runs years ahead leaves dates in the profile that everything daily would wait for. A date
/// that lies more than a day and a half ahead was wrong and becomes today: what was taken stays taken, and tomorrow is a
/// new day.
/// </summary>
public static partial class PlayerData
{
    private static readonly TimeSpan m_mostAhead = TimeSpan.FromDays(1.5);

    internal static bool isWrong(DateTime date, DateTime now) => date - now > m_mostAhead;

    public static void mendDates()
    {
        mendLocalDates(Clock.Now);
        if (Global.m_serverTime.Year != 2000) mendServerDates(Global.m_serverTime);
    }

    private static void mendServerDates(DateTime now)
    {
        mend(ref m_lastGetDailySignTime, now);
        mend(ref mLastResetHonorGiftTime, now);
        mend(ref BattlePassGiftManager.Instance.mLastRefreshDailyTaskTime, now);
        mend(ref BattlePassGiftManager.Instance.mLastRefrshWeeklyTaskTime, now);
        mend(ref DailyGiftManager.Instance.giftLastBoughtTime, now);
    }

    private static void mendLocalDates(DateTime now)
    {
        mend(ref lastEnterGameLocalTime, now);
        mend(ref m_preWeekVipGetTime, now);
        mend(ref m_BuyMonthlyCardTime, now);
        mend(ref m_LastReceiveMonthlyCardRewardTime, now);
        mend(ref mLastPurchasTime, now);
        mend(ref FirstSpinRouletteTime, now);
        mend(ref LastSpinRouletteTime, now);
        mend(ref lastFirstFigthTime, now);
        mend(ref mRecivedInviteStartTime, now);
        mend(ref m_preWatchAdTime, now);
        mend(ref FirstInGameTime, now);
        if (!SevenDayActivityManager.isClockBehind && GameDate.tryParse(SevenDaystime, out DateTime end) && isWrong(end, now.AddDays(7)))
            SevenDaystime = GameDate.toText(now.AddDays(7));
        foreach (SpecialTroop troop in mTroopDatas) mend(ref troop.m_OnPressReCoverTime, now);
        string rated = Preferences.Text("LastTime"), mended = rated;
        mend(ref mended, now);
        if (mended != rated) Preferences.Set("LastTime", mended);
    }

    private static void mend(ref DateTime date, DateTime now)
    {
        if (isWrong(date, now)) date = now;
    }

    private static void mend(ref string text, DateTime now)
    {
        if (GameDate.tryParse(text, out DateTime date) && isWrong(date, now)) text = GameDate.toText(now);
    }
}
