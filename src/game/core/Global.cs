namespace Sandtable.Game;

/// <summary>The state of the running game that belongs to no screen and is not saved.</summary>
public static partial class Global
{
    private static readonly Defaults m_defaults;

    // Runs after every field has its start value.
    static Global() => m_defaults = new Defaults(typeof(Global));

    public static void reset() => m_defaults.restore();

    public const int invalid = -1;

    // What is played
    public static CampType m_curSelectCamp = CampType.campType_Axis;
    public static game_DiffcultMode m_diffMode = game_DiffcultMode.game_DiffcultMode_easy;
    public static int ChapterId = -1;
    public static int curFightLevelId = 101;
    /// <summary>The next battle goes on from its save.</summary>
    public static bool mIsLoadLevelRecord;
    /// <summary>The battle was started with the briefing's continue button.</summary>
    public static bool mIsRemuseGame;
    /// <summary>Special troops chosen for the next battle.</summary>
    public static int[]? m_troopIdxInGame;
    public static GameMode mCurGameMode = GameMode.GAME_MODE_MISSION;
    public static bool mIsTeaching;
    /// <summary>Levels of each camp, at camp − 1.</summary>
    public static ref int[] m_levelCount => ref GameConfigData.mLevelCount;
    /// <summary>Main-line levels of each camp, at camp − 1.</summary>
    public static ref int[] m_maxLevel => ref GameConfigData.mMaxLevel;
    public static int uiGeneralFromViewId;

    // Start-up
    public static bool m_initRes;
    public static channel m_currentChannel = channel.channel_googleplay;
    public static int CountryOfUserGeoId;
    public static bool mIsFireBaseInitSuccess;
    public static bool mResetLanguage;
    public static bool hasRequestedATTOrGDPR;
    /// <summary>The server's date at midnight. The year 2000 stands for "not known".</summary>
    public static DateTime m_serverTime = new(2000, 1, 1);

    /// <summary>The player's own folder, with a slash at its end.</summary>
    public static string mWritePath => Files.Own + "/";

    // Told from one screen to another
    public static bool FirstEnterGame;
    public static bool IsReturnFromBigmap, IsReturnFromTech;
    public static bool IsClickRecommend;
    public static bool mIsSecondLevelClickSettlement, mIsSecondLevelVictory, mIsClickNowPinlun, mIsStarQuestionDue;
    public static bool IsCostCashInFight, IsCostCashInSettment, IsBuyFromMiniShop, IsPayCashInRoulette;
    public static int mDailyGiftRewardId = -1;
    /// <summary>A shop opened from a resource bar is showing.</summary>
    public static bool isShowCoin;
    public static bool mIsOpenInLevelTextLog;
    public static bool mIsAdsPlaying;
    public static bool mCanSendMessage = true, mCanWatchAds = true;
    public static int CanSpinCount;
    public static int IsShowRoulettRedDot = -1;
    public static bool IsEasterActivityOver, IsEasterActivityStart = true;
    public static bool mIsOpenMedalGiftDialog = true;
    public static int mBeforeLevelFlushHighLevelId = invalid, LastFinishLevelId = invalid;
    public static bool mIsFirstFlushLevel, mLastFinishLevelWinState;

    // Fixed values
    public const int m_TotalVipDay = 7;
    public const int FB_MEDAL_NUM = 10;
    /// <summary>Seconds.</summary>
    public const int MaxReCoverTime = 14400;
    public const int ReCoverMedal = 5;
    public const int troopCompensation = 4000;
    public const int CanRouletteCount = 6;
    public const string mEventLevelKey = "EventLevel";
    public const int de_annLevelID = 901, su_annLevelID = 902;
    public const int de_chriLevelID = 903, su_chriLevelID = 904;
    public const int de_kurskLevelID = 905, su_kurskLevelID = 906;
    public const int de_kollaaLevelID = 907, su_kollaaLevelID = 908;
    /// <summary>Emblems that a new troop may draw.</summary>
    public static List<int> m_medalIdList => GameConfigData.mMedalIds;
}

public enum GameMode
{
    GAME_MODE_MISSION = 0,
    GAME_MODE_CONQUER = 1,
}

public enum channel
{
    channel_googleplay = 0,
    channel_amazon = 1,
}
