namespace Sandtable.Game;

/// <summary>
/// The player's profile: one for the process, read and changed from everywhere. Changes stay in memory until somebody
/// calls <see cref="saveToFile"/>.
/// </summary>
public static partial class PlayerData
{
    private static readonly Defaults m_defaults;

    // Runs after every field has its start value.
    static PlayerData()
    {
        m_defaults = new Defaults(typeof(PlayerData));
        Files.SaveFailed += (_, _) => m_saveNotice = SaveNotice.saveFailed;
    }

    /// <summary>Every field back to what it is at the start of a run.</summary>
    public static void reset()
    {
        m_defaults.restore();
        mLastPurchasTime = mRecivedInviteStartTime = Clock.Now;
    }

    /// <summary>Sets up a new player. The first loading screen saves it.</summary>
    public static void initData()
    {
        mIsNewPlayer = true;
        for (int i = 0; i < m_curOpenedMode.Length; i++)
        {
            m_curOpenedMode[i] = new int[Global.m_levelCount[i]];
            m_starNum[(CampType)(i + 1)] = emptyStars(Global.m_levelCount[i]);
        }
        addGeneral((int)Global.GetScatterParamValue(ScatterParamType.start_general_axis));
        addGeneral((int)Global.GetScatterParamValue(ScatterParamType.start_general_soviet));
        ResetDailyTask();
        SevenDayActivityManager.initData();
        SevenDayActivityManager.onAddGeneral();
        NewPlalyerTaskManager.onUpdateGeneralCount(2);
        chooseFirstChapters();
        HasEnterChapterIdList.AddRange([SelectChapterIdDic[CampType.campType_Axis], SelectChapterIdDic[CampType.campType_Ussr]]);
        // Star values of a new profile are masks from the start: there is nothing to convert.
        hasAnnReset = true;
    }

    /// <summary>Chapter and difficulty to show in each camp for which the player has not chosen any yet.</summary>
    private static void chooseFirstChapters()
    {
        bool isNew = SelectChapterIdDic.Count == 0;
        choose(CampType.campType_Axis, chapterOfOpenLevel(CampType.campType_Axis, 101));
        choose(CampType.campType_Allies, 201);
        choose(CampType.campType_Ussr, chapterOfOpenLevel(CampType.campType_Ussr, 301));
        choose(CampType.campType_teach, 0);
        if (isNew) Global.ChapterId = SelectChapterIdDic.GetValueOrDefault(Global.m_curSelectCamp, Global.invalid);

        static void choose(CampType camp, int chapterId)
        {
            SelectChapterIdDic.TryAdd(camp, chapterId);
            SelectDiffModeDic.TryAdd(camp, game_DiffcultMode.game_DiffcultMode_easy);
        }
    }

    private static int chapterOfOpenLevel(CampType camp, int otherwise)
    {
        if (!GameConfigData.mLevelDatas.TryGetValue(camp, out List<LevelData>? levels) || levels.Count == 0) return otherwise;
        int index = getOpenLevel(camp);
        if (index == levels.Count) index--; // every level is done
        if (index < 0 || index >= levels.Count || levels[index].ChapterId == -1) return otherwise;
        return levels[index].ChapterId;
    }
}
