namespace Sandtable.Game;

/// <summary>Which levels and chapters are open.</summary>
public static partial class Global
{
    private const int FirstAxisLevel = 101, FirstUssrLevel = 301;

    public static bool IsLevelPass(CampType campType, int levelId, game_DiffcultMode diff) =>
        PlayerData.GetCurLevelStarNum(campType, levelId, diff) > 0;

    /// <summary>Every mission of it, at this difficulty.</summary>
    public static bool isCampaignWon(CampType camp, game_DiffcultMode diff) =>
        levelsOf(camp).TrueForAll(level => level.isEvent || IsLevelPass(camp, level.mId, diff));

    /// <summary>A level opens when the one before it is passed, and for a harder battle when it is passed itself one step easier.</summary>
    public static bool IsLevelOpen(CampType campType, int levelId, game_DiffcultMode diff)
    {
        if (levelsOf(campType).Find(one => one.mId == levelId) is not { } level) return false;
        bool hasCondition = levelsOf(campType).Exists(one => one.mId == level.UnlockCondition);
        if (hasCondition && !IsLevelPass(campType, level.UnlockCondition, diff)) return false;
        return diff <= game_DiffcultMode.game_DiffcultMode_easy || IsLevelPass(campType, levelId, diff - 1);
    }

    /// <summary>Each difficulty opens when the camp's first level is won on the one before.</summary>
    public static bool isModeOpen(CampType camp, game_DiffcultMode mode) => mode <= game_DiffcultMode.game_DiffcultMode_easy
        || IsLevelPass(camp, camp == CampType.campType_Axis ? FirstAxisLevel : FirstUssrLevel, mode - 1);

    public static bool IsChapterOpen(ChapterData chapterData) => IsChapterOpenByDiff(chapterData, game_DiffcultMode.game_DiffcultMode_easy);

    public static bool IsChapterOpenByDiff(ChapterData chapterData, game_DiffcultMode diff) =>
        chapterData.UnlockCondition == -1 || IsLevelPass((CampType)chapterData.CampId, chapterData.UnlockCondition, diff);

    /// <summary>The last chapter that can be reached from the first without a gap; 0 if there is none.</summary>
    public static int GetLastChapterIdx(game_DiffcultMode diff) => GameConfigData.ChapterDatas.Values
        .Where(chapter => chapter.CampId == (int)m_curSelectCamp && chapter.Available == 1)
        .OrderBy(chapter => chapter.Weight)
        .TakeWhile(chapter => IsChapterOpenByDiff(chapter, diff))
        .LastOrDefault()?.ChapterId ?? 0;

    public static List<LevelData> GetLevelListByChapter(CampType campType, int chapterId) =>
        [.. levelsOf(campType).Where(level => level.ChapterId == chapterId).OrderBy(level => level.m_realLevel)];

    /// <summary>Where the last open level stands among those of its chapter, in the order of the table.</summary>
    public static int FindNewestLevel(CampType campType, int chapterId, game_DiffcultMode diff) =>
        Math.Max(0, levelsOf(campType).FindAll(level => level.ChapterId == chapterId).FindLastIndex(level => IsLevelOpen(campType, level.mId, diff)));

    /// <summary>Whether the level being fought belongs to the campaign itself.</summary>
    public static bool isInRealLevel() =>
        levelsOf(m_curSelectCamp).Find(level => level.mId == curFightLevelId) is { } level && level.m_realLevel < m_maxLevel[(int)m_curSelectCamp - 1];

    public static int getOpenedMissionId() => PlayerData.getOpenLevel(m_curSelectCamp);

    /// <summary>Whether a level has a battle to go on with.</summary>
    public static bool HasMissionFile(int levelIndex, game_DiffcultMode mode, CampType camp) =>
        (uint)levelIndex < (uint)levelsOf(camp).Count && LevelSaveManager.exists(LevelSaveManager.savePath(levelsOf(camp)[levelIndex], mode));

    /// <summary>Goes over to the other side and opens the same screen there.</summary>
    public static void SwitchCamp(BaseUI baseUI)
    {
        bool toAxis = m_curSelectCamp != CampType.campType_Axis;
        CampType camp = toAxis ? CampType.campType_Axis : CampType.campType_Ussr;
        chooseCamp(camp);
        OnEventTDU(toAxis ? "tap_start_dj" : "tap_start_sl", "param,1");
        m_diffMode = PlayerData.SelectDiffModeDic[camp];
        ChapterId = PlayerData.SelectChapterIdDic[camp];
        PlayerData.isPlayedCampAnim[toAxis ? 1 : 0] = true;
        OnEventTDU(toAxis ? "tap_in_dj" : "tap_in_sl", "param,1");
        UIManager.loadViewWithFade(baseUI.m_uiId, baseUI.m_uiId, baseUI, 0.3f);
    }

    /// <summary>The side whose screens open from now on; the button for the other one shows its flag.</summary>
    public static void chooseCamp(CampType camp)
    {
        m_curSelectCamp = camp;
        Preferences.Set("preSelectCamp", (int)camp);
        Preferences.Save();
    }

    /// <summary>To the map of the side that is chosen now.</summary>
    public static void backToMap(BaseUI screen) => UIManager.loadViewWithFade((int)View_Id.bigMap, ConstantData.invalid, screen, 0.3f);

    internal static List<LevelData> levelsOf(CampType campType) => GameConfigData.mLevelDatas.GetValueOrDefault(campType) ?? [];
}
