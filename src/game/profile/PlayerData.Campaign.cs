namespace Sandtable.Game;

/// <summary>Opened levels and difficulties, and the stars won. Camps 1 to 3 stand at positions 0 to 2.</summary>
public static partial class PlayerData
{
    /// <summary>Position of the furthest opened level of each camp.</summary>
    public static int[] m_curOpenLevelIdx = new int[3];
    /// <summary>Per camp and level: 0 only easy is open, 1 normal, 2 hard, 3 every difficulty is won.</summary>
    public static int[][] m_curOpenedMode = [[], [], []];
    /// <summary>Per camp and level, for each of three star tasks: bit d is set when it was done at difficulty d.</summary>
    public static OrderedDictionary<CampType, int[][]> m_starNum = [];
    public static bool[] m_curOpenedCountry = [true, false, false];
    /// <summary>Whether the change of camp was shown today: 0 to the Axis, 1 to the USSR.</summary>
    public static bool[] isPlayedCampAnim = new bool[3];

    public static OrderedDictionary<CampType, game_DiffcultMode> SelectDiffModeDic = new()
    {
        { CampType.campType_Axis, game_DiffcultMode.game_DiffcultMode_easy },
        { CampType.campType_Allies, game_DiffcultMode.game_DiffcultMode_easy },
        { CampType.campType_Ussr, game_DiffcultMode.game_DiffcultMode_easy },
        { CampType.campType_teach, game_DiffcultMode.game_DiffcultMode_easy },
    };
    public static OrderedDictionary<CampType, int> SelectChapterIdDic = [];
    /// <summary>An open chapter that is not listed here shows a red dot.</summary>
    public static List<int> HasEnterChapterIdList = [];

    // Rewards taken from the star gift: one bit for each, for the free line and the two paid ones.
    public static int m_starFreeGermen, m_starPayGermen, m_starPay2Germen;
    public static int m_starFreeAllies, m_starPayAllies, m_starPay2Ussr;

    public static int getOpenLevel(CampType type) => m_curOpenLevelIdx[(int)type - 1];

    /// <summary>The map shows its strip of offers, the parcels, the star track and the season.</summary>
    public static bool hasExtras => getOpenLevel(CampType.campType_Axis) > 1;

    public static void setOpenLevel(CampType type, int level) => m_curOpenLevelIdx[(int)type - 1] = level;

    public static void addOpenLevel(CampType type) => m_curOpenLevelIdx[(int)type - 1]++;

    public static void finishLevel(CampType type, int fightLevel)
    {
        if (fightLevel > getOpenLevel(type)) setOpenLevel(type, fightLevel);
    }

    public static int[] getOpenMode(CampType type) => m_curOpenedMode[(int)type - 1];

    public static void addOpenMode(CampType type, int level) => getOpenMode(type)[level]++;

    public static int[][]? getStarNum(CampType type) => m_starNum.GetValueOrDefault(type);

    /// <summary>Gives a star; false when the player has it already.</summary>
    public static bool UpdateStarNum(CampType type, int levelInCamp, int taskStarIdx, game_DiffcultMode curDiffMode)
    {
        ref int mask = ref m_starNum[type][levelInCamp][taskStarIdx];
        int star = 1 << (int)curDiffMode;
        if ((mask & star) != 0) return false;
        mask |= star;
        return true;
    }

    public static bool IsGetStar(CampType type, int curLevelId, int taskStarIdx, game_DiffcultMode curDiffMode) =>
        Global.m_curSelectCamp == CampType.campType_teach
        || (starsOfLevel(type, curLevelId)?[taskStarIdx] & 1 << (int)curDiffMode) > 0;

    public static int GetCurLevelStarNum(CampType type, int curLevelId, game_DiffcultMode diffMode) =>
        starsOfLevel(type, curLevelId)?.Count(mask => (mask & 1 << (int)diffMode) != 0) ?? 0;

    public static int getAllStarNum(CampType type) => countStars(getStarNum(type) ?? []);

    private static int countStars(int[][] levels) => levels.Sum(level => level.Sum(mask => int.PopCount(mask & 7)));

    /// <summary>All stars that the missions of a campaign have; events keep theirs apart.</summary>
    public static int getMostStars(CampType type)
    {
        const int PerLevel = 9;
        return PerLevel * GameConfigData.mLevelDatas.GetValueOrDefault(type)?.Count(level => !level.isEvent) ?? 0;
    }

    public static int getEventLevelViewid(string name)
    {
        foreach (EventLevelConfig one in GameConfigData.mEventLevel.Values)
            if (one.mTitleName == name) return one.mViewId;
        return Global.invalid;
    }

    /// <summary>Position of a level in its camp's list, by which the save knows it; -1 when it is not there.</summary>
    internal static int levelIndexInCamp(CampType type, int levelId) =>
        GameConfigData.mLevelDatas.TryGetValue(type, out List<LevelData>? levels) ? levels.FindIndex(one => one.mId == levelId) : -1;

    private static int[]? starsOfLevel(CampType type, int levelId)
    {
        int index = levelIndexInCamp(type, levelId);
        int[][]? stars = getStarNum(type);
        return stars != null && (uint)index < (uint)stars.Length ? stars[index] : null;
    }

    private static int[][] emptyStars(int levels)
    {
        var stars = new int[levels][];
        for (int i = 0; i < levels; i++) stars[i] = new int[3];
        return stars;
    }
}
