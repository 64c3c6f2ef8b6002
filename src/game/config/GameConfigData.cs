namespace Sandtable.Game;

/// <summary>
/// The game's design: every table by record id. The loader fills them; everybody else only reads.
/// Walking through a table gives its records in the order of the file, and many searches lean on it.
/// </summary>
public static class GameConfigData
{
    public static readonly OrderedDictionary<pieces_type, PTypechian> mTypechian = [];
    public static readonly OrderedDictionary<int, PiecesConfig> mPiecesConfig = [];
    public static readonly OrderedDictionary<CampType, List<LevelData>> mLevelDatas = [];
    /// <summary>Levels of each camp, and those of its main line, at camp − 1.</summary>
    public static int[] mLevelCount = new int[3], mMaxLevel = new int[3];
    public static readonly OrderedDictionary<int, levelStarTast> mLevelTasks = [];
    public static readonly OrderedDictionary<int, GeneralData> mGeneralDatas = [];
    public static readonly OrderedDictionary<int, Cinema> mCiname = [];
    public static readonly OrderedDictionary<int, CampConfig> mCampConfig = [];
    public static readonly OrderedDictionary<int, ProductConfig> mProductConfig = [];
    public static readonly OrderedDictionary<int, MedalData> mMedalData = [];
    /// <summary>Emblems that a new troop may draw.</summary>
    public static readonly List<int> mMedalIds = [];
    public static readonly OrderedDictionary<int, ScienceData> mScienceData = [];
    public static readonly OrderedDictionary<int, ScienceGroup> mScienceGroup = [];
    /// <summary>Units that some technology unlocks; all others are always to be had.</summary>
    public static readonly List<int> mLockPiecesList = [];
    public static readonly OrderedDictionary<int, HelpData> mHelpData = [];
    public static readonly OrderedDictionary<int, ShopData> mShopData = [];
    public static readonly OrderedDictionary<int, DailyRewardGroupData> mDailyReward = [];
    public static readonly OrderedDictionary<int, MonthlyCardRewardItemData> mMonthlyCardConfig = [];
    public static readonly OrderedDictionary<int, GeneralExpInfo> mGeneralExpData = [];
    public static readonly OrderedDictionary<int, TroopExpInfo> mTroopExpData = [];
    /// <summary>Kind of ground to main unit kind to percentages: 0 for attack, 1 for defence.</summary>
    public static readonly OrderedDictionary<int, Dictionary<pieces_type, int[]>> mTerrainAffect = [];
    public static readonly OrderedDictionary<int, SkillConfig> mSkillConfig = [];
    public static readonly OrderedDictionary<int, StarGiftConfig> mStarGiftConfig = [];
    public static readonly OrderedDictionary<int, DailyTaskConfig> mDailyTaskConfig = [];
    public static readonly OrderedDictionary<int, SevenDayTaskConfig> mSevenDayConfig = [];
    /// <summary>The rewards for a share of the seven days' tasks, shown by position.</summary>
    public static readonly List<SevenDayTaskConfig> mSevenDayRewards = [];
    public static readonly OrderedDictionary<int, AiScienceConfig> mAiScienceConfig = [];
    public static readonly OrderedDictionary<int, ScatterParamData> mScatterParamConfig = [];
    public static readonly OrderedDictionary<WeatherType, Weather> mWeatherConfig = [];
    public static readonly OrderedDictionary<int, VictoryeventConfig> mVictoryeventConfig = [];
    public static readonly OrderedDictionary<int, LevelBackgroundInformation> levelBackgroundInformation = [];
    public static readonly OrderedDictionary<int, NewPlayerTask> mNewPlayerTask = [];
    public static readonly OrderedDictionary<CampType, ActivityConfig> mActivityConfig = [];
    /// <summary>Stays empty until there is a table of honour medals.</summary>
    public static readonly OrderedDictionary<int, HonorConfig> mHonorConfig = [];
    public static readonly OrderedDictionary<int, MedalPackChestItem> mMedalPackChest = [];
    public static readonly OrderedDictionary<int, EventLevelConfig> mEventLevel = [];
    public static readonly OrderedDictionary<int, GiftCodeInfo> mGiftCodeData = [];
    public static readonly OrderedDictionary<int, RechargeActivityData> rechargeActivityDatas = [];
    public static readonly OrderedDictionary<int, AttributeBuffData> attributeBuffDatas = [];
    public static readonly OrderedDictionary<int, BattlePassData> mBattlePassConfig = [];
    public static readonly OrderedDictionary<int, BattlePassMissionData> mBattlePassMissionConfig = [];
    public static readonly OrderedDictionary<int, TipsData> TipsDatas = [];
    public static readonly OrderedDictionary<int, ChapterData> ChapterDatas = [];

    public static bool isPieceTypeOf(pieces_type type, PiecesConfig piece)
    {
        if (piece.mType == type) return true;
        if (!mTypechian.ContainsKey(piece.mType))
        {
            Log.Warn("typeOf-error:" + piece.mName);
            return false;
        }
        return hasAbove(piece.mType, type);
    }

    /// <summary>Whether the child is the parent's kind or stands anywhere below it in the tree.</summary>
    public static bool isPieceTypeOf(pieces_type child, pieces_type parent)
    {
        if (child == parent) return true;
        if (!mTypechian.ContainsKey(child)) return false;
        if (!mTypechian.ContainsKey(parent))
        {
            Log.Warn("typeOf-parentType-error:" + parent);
            return false;
        }
        return hasAbove(child, parent);
    }

    private static bool hasAbove(pieces_type child, pieces_type type)
    {
        pieces_type above = mTypechian[child].previous;
        while (above >= 0)
        {
            if (above == type) return true;
            above = mTypechian[above].previous;
        }
        return false;
    }
}
