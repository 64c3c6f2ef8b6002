namespace Sandtable.Game;

/// <summary>What the activities, invitations and links to other places keep in the profile.</summary>
public static partial class PlayerData
{
    private static DateTime never => new(1970, 1, 1);

    // The first days
    public static string FirstInGameTime = "";
    /// <summary>Seven days after <see cref="FirstInGameTime"/>: the offer for new players ends.</summary>
    public static string SevenDaystime = "";
    public static bool IsShowStarGiftIcon;
    public static bool IsGetTotalBigReward, IsGet25Reward, IsGet50Reward, IsGet75Reward, IsGet100Reward;

    // Roulette
    /// <summary>0 not begun, 1 first cycle, 2 second.</summary>
    public static int getSevenDayTimes;
    public static DateTime FirstSpinRouletteTime = never, LastSpinRouletteTime = never;
    public static int SpinRouletteCount, CanSpinRoulettleCount;
    public static List<int> RouletteNumList = [];
    public static bool IsGetRouletteReward;

    // Easter
    public static bool IsShowEasterActivityGift;
    public static List<int> ExchangeCount = [0, 0, 0, 0, 0, 0, 0];
    public static int WatchAdsCanGetEggCount, WinCanGetEggCount;
    /// <summary>−1 until the sum is reached.</summary>
    public static List<int> LeiChongRewardState = [-1, -1, -1, -1, -1];
    public static bool IsPayMoneyEnoughtLevel1, IsPayMoneyEnoughtLevel2, IsPayMoneyEnoughtLevel3, IsPayMoneyEnoughtLevel4, IsPayMoneyEnoughtLevel5;
    public static bool IsShowEasterReddot, hasShowEasterRed;
    public static DateTime lastFirstFigthTime = never;

    // Invitations. The text "null" means that there is no code yet.
    public static string mMyInviteCode = "null";
    public static bool mInviteAccepted;
    public static DateTime mRecivedInviteStartTime = Clock.Now;
    public static List<int> mReceivedInviteReward = [];

    // Links
    public static bool m_hasOpenQQ, m_hasOpenFB, m_hasOpenFBToday;
    public static bool[] moreGamesReward = new bool[4];
    public static bool hasClickDownIA;

    public static int mAdsCount;
    public static DateTime m_preWatchAdTime = DateTime.MinValue;

    public static bool isGetInviteReward(int rewardId) => mReceivedInviteReward.Contains(rewardId);

    public static void addReceivedInviteReward(int rewardId) => mReceivedInviteReward.Add(rewardId);
}
