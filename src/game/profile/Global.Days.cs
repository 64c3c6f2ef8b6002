using System.Globalization;

namespace Sandtable.Game;

/// <summary>
/// Days pass by the server's date, not by the machine's clock. It is asked for in every scene, and again at midnight.
/// </summary>
public static partial class Global
{
    private const int SignInCycle = 14, LastYear = 2200;

    /// <summary>The server's date, or the machine's time while there is none.</summary>
    public static DateTime calendarTime => m_serverTime.Year == 2000 ? Clock.Now : m_serverTime;

    /// <summary>Takes the server's reply: year, month counted from 0, day.</summary>
    public static void timeCallBack(bool success, string data)
    {
        if (!success)
        {
            m_serverTime = new DateTime(2000, 1, 1);
            PlayerData.mendDates();
        }
        else if (dayOf(data) is { } day)
        {
            m_serverTime = day;
            PlayerData.mendDates();
            DailyRewardInit();
        }
        RefreshData();
    }

    /// <summary>"2026,0,31" is the last of January; none if no days can be counted by it.</summary>
    private static DateTime? dayOf(string data)
    {
        string[] parts = data.Split(',');
        if (parts.Length >= 3 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out int year) && year is > 2000 and < LastYear
            && int.TryParse(parts[1], CultureInfo.InvariantCulture, out int month) && month is >= 0 and < 12
            && int.TryParse(parts[2], CultureInfo.InvariantCulture, out int day) && day >= 1 && day <= DateTime.DaysInMonth(year, month + 1))
            return new DateTime(year, month + 1, day);
        Log.Warn($"The server's date is none to count days by: {data[..Math.Min(data.Length, 40)]}");
        return null;
    }

    /// <summary>The caller saves.</summary>
    public static void DailyRewardInit()
    {
        if (m_serverTime.Year == 2000) return;
        bool isNewDay = m_serverTime > PlayerData.lastGetDailySignTime && !isSameDayOfYear(m_serverTime, PlayerData.lastGetDailySignTime);
        if (isNewDay) beginDay();
        BattlePassGiftManager.Instance.InitCurOpenBattlePass();
        RechargeActivityManager.Instance.InitRechargeActivityData();
        PlayerData.ResetHonorGift();
        BattlePassGiftManager.Instance.RefreshDailyTask();
        BattlePassGiftManager.Instance.RefreshWeeklyTask();
        DailyGiftManager.Instance.RefreshDailyGift();
        if (!isNewDay) return;
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY); // yesterday may have been paid
        BroadcastCenter.BoradCast(ConstantData.NEW_DAY);
    }

    /// <summary>Changes the shop's offer once a day, by the machine's clock.</summary>
    public static void RefreshData()
    {
        DateTime now = Clock.Now;
        if (now - PlayerData.lastEnterGameLocalTime >= TimeSpan.FromDays(1) && !isSameDayOfYear(now, PlayerData.lastEnterGameLocalTime))
        {
            PlayerData.curShowShopIndex++;
            Preferences.Set("RefreshGiftIdx", 0);
            Preferences.Set("RefreshGiftIdxUssr", 0);
            Preferences.Save();
            PlayerData.lastEnterGameLocalTime = now;
        }
        PlayerData.saveToFile();
    }

    private static void beginDay()
    {
        // A reward that was not taken waits, and the cycle waits with it.
        if (PlayerData.isGetDailySignRew && !PlayerData.isSignInTakenOn(m_serverTime)) nextSignInDay();
        if (SevenDayActivityManager.isOverOn(PlayerData.lastGetDailySignTime)) PlayerData.closeDailyTasks();
        PlayerData.lastGetDailySignTime = m_serverTime;
        SevenDayActivityManager.flushTime();
        PlayerData.ResetDailyTask();
        PlayerData.WatchAdsCanGetEggCount = PlayerData.WinCanGetEggCount = PlayerData.mAdsCount = 0;
        if (!IsEasterActivityOver) PlayerData.IsShowEasterActivityGift = true;
    }

    private static void nextSignInDay()
    {
        PlayerData.m_hasRateToday = PlayerData.m_rateLater = PlayerData.m_hasOpenFBToday = false;
        PlayerData.m_winNum = 0;
        foreach (string name in new[] { "rateToday", "winNum", "rateLater" }) Preferences.Set(name, 0);
        Preferences.Save();

        if (++PlayerData.CurDailySignDay > SignInCycle)
        {
            PlayerData.initDailySign(newPlayer: false);
            return;
        }
        PlayerData.isGetTheDayClickFaceOrIn = PlayerData.rewardFacebookOrInCount > 14;
        PlayerData.isGetDailySignRew = false;
        if (PlayerData.monthlyCardReceiveAble()) PlayerData.mTroopFreeRecoveryNumByMonthly = 3;
        if (PlayerData.m_isVip) PlayerData.mTroopFreeRecoverNumByWeekly = 1;
        if (!PlayerData.IsBuyLevelVIP()) return;
        PlayerData.CurLevelVIPSignDay++;
        PlayerData.CanGetLevelVIPReward = true;
    }

    private static bool isSameDayOfYear(DateTime one, DateTime other) => one.Day == other.Day && one.Month == other.Month;
}
