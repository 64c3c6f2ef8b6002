namespace Sandtable.Game;

/// <summary>The daily sign-in and the three subscriptions: weekly VIP, monthly card and level VIP.</summary>
public static partial class PlayerData
{
    // Sign-in: a cycle of 15 days
    private static int m_dailySignNum, m_curDailySignDay;
    private static bool m_isGetDailySignRew, m_isTheDayClickFaceOrIn;
    private static DateTime m_lastGetDailySignTime = DateTime.MinValue;
    private const string TakenWithoutDate = "signInTakenOn";
    public static int rewardFacebookOrInCount;
    /// <summary>When the shop's offer last changed, by the machine's clock.</summary>
    public static DateTime lastEnterGameLocalTime = new(2000, 1, 1);

    // Weekly VIP
    public static bool m_isVip;
    public static int m_VipDayCount;
    public static DateTime m_preWeekVipGetTime = new(2000, 1, 1);
    public static byte mTroopFreeRecoverNumByWeekly;

    // Monthly card and level VIP. Days: −1 never bought, 0 to 30 active, 31 ended.
    private static int m_curMonthlyCardSignDay = -1, m_curLevelVIPSignDay = -1;
    public static DateTime m_BuyMonthlyCardTime = never, m_LastReceiveMonthlyCardRewardTime = never;
    public static byte mTroopFreeRecoveryNumByMonthly;
    public static DateTime m_BuyLevelVIPTime = never, m_LastReceiveLevelVIPRewardTime = never;
    private static bool m_canGetLevelVIPReward;

    /// <summary>The group of rewards: 0 in the first cycle, 1 ever after.</summary>
    public static int DailySignNum { get => m_dailySignNum; set => m_dailySignNum = value; }
    public static int CurDailySignDay { get => m_curDailySignDay; set => m_curDailySignDay = value; }
    public static bool isGetTheDayClickFaceOrIn { get => m_isTheDayClickFaceOrIn; set => m_isTheDayClickFaceOrIn = value; }
    public static bool isGetDailySignRew { get => m_isGetDailySignRew; set => m_isGetDailySignRew = value; }
    public static DateTime lastGetDailySignTime { get => m_lastGetDailySignTime; set => m_lastGetDailySignTime = value; }

    public static DateTime LastReceiveMonthlyCardRewardTime { get => m_LastReceiveMonthlyCardRewardTime; set => m_LastReceiveMonthlyCardRewardTime = value; }
    public static int CurMonthlyCardSignDay { get => m_curMonthlyCardSignDay; set => m_curMonthlyCardSignDay = value; }

    public static int LevelVIPDays => 30;
    public static DateTime LastReceiveLevelVIPRewardTime { get => m_LastReceiveLevelVIPRewardTime; set => m_LastReceiveLevelVIPRewardTime = value; }
    public static int CurLevelVIPSignDay { get => m_curLevelVIPSignDay; set => m_curLevelVIPSignDay = value; }
    public static bool CanGetLevelVIPReward { get => m_canGetLevelVIPReward; set => m_canGetLevelVIPReward = value; }

    /// <summary>From the second victory on, whichever the camp.</summary>
    public static bool isSignInOpen => getOpenLevel(CampType.campType_Axis) > 1 || getOpenLevel(CampType.campType_Ussr) > 1;

    /// <summary>Starts a cycle of sign-in days.</summary>
    public static void initDailySign(bool newPlayer)
    {
        m_dailySignNum = newPlayer ? 0 : 1;
        m_isGetDailySignRew = false;
        m_curDailySignDay = 0;
        m_isTheDayClickFaceOrIn = rewardFacebookOrInCount > 14;
    }

    /// <summary>
    /// Marks today's reward as taken. While the server's date is unknown the day has not begun: the machine's date is kept, so
    /// that the next answer does not take today for tomorrow.
    /// </summary>
    public static void takeSignIn()
    {
        m_isGetDailySignRew = true;
        if (Global.m_serverTime.Year != 2000) m_lastGetDailySignTime = Global.m_serverTime;
        else Preferences.Set(TakenWithoutDate, GameDate.toText(Clock.Now.Date));
    }

    /// <summary>Whether the reward of a day that begins now is in the purse already.</summary>
    internal static bool isSignInTakenOn(DateTime day) =>
        GameDate.tryParse(Preferences.Text(TakenWithoutDate), out DateTime taken) && taken == day.Date;

    public static bool isBuyMonthlyCard() => m_curMonthlyCardSignDay is >= 0 and <= 30;

    /// <summary>Whether today's reward can be taken. Asked on the day after the last one, the card ends.</summary>
    public static bool monthlyCardReceiveAble()
    {
        if (!isBuyMonthlyCard() || isSameDayOfYear(m_LastReceiveMonthlyCardRewardTime)) return false;
        if (m_curMonthlyCardSignDay != 30) return true;
        m_curMonthlyCardSignDay = 31;
        return false;
    }

    public static bool weekvipReceiveable() => m_isVip && !isSameDayOfYear(m_preWeekVipGetTime);

    public static bool IsBuyLevelVIP()
    {
        if (m_curLevelVIPSignDay is >= 0 and <= 30) return true;
        m_canGetLevelVIPReward = false;
        return false;
    }

    public static bool LevelVIPReceiveAble() => IsBuyLevelVIP() && m_canGetLevelVIPReward;

    /// <summary>Whether battles give double experience. Needs the server's date.</summary>
    public static bool CanDoubleExpTakeEffect() => Global.m_serverTime.Year != 2000 && IsBuyLevelVIP();

    // The year does not count.
    private static bool isSameDayOfYear(DateTime date)
    {
        DateTime now = Clock.Now;
        return now.Day == date.Day && now.Month == date.Month;
    }
}
