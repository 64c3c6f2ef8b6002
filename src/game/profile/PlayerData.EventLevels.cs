namespace Sandtable.Game;

/// <summary>
/// Stars and rewards of the event levels. Each exists twice, for the Axis and for the USSR side, with an id for each.
/// </summary>
public static partial class PlayerData
{
    /// <summary>Per event level: bit i is set when star task i was done.</summary>
    public static OrderedDictionary<int, int> de_levelStar = [], su_levelStar = [];
    /// <summary>Per event level: three rewards taken.</summary>
    public static OrderedDictionary<int, bool[]> de_rewardState = [], su_rewardState = [];
    /// <summary>Whether the star counts of old profiles were turned into masks.</summary>
    public static bool hasAnnReset;
    /// <summary>Per activity level: bit i is set when the reward for star i + 1 was taken.</summary>
    public static OrderedDictionary<int, int> activityRewardsDic = [];

    public static int GetStarCount(CampType camp, int deId, int suId)
    {
        de_levelStar.TryAdd(deId, 0);
        su_levelStar.TryAdd(suId, 0);
        return camp == CampType.campType_Axis ? de_levelStar[deId] : su_levelStar[suId];
    }

    public static int GetStarCountByLevelId(int levelId) =>
        EventBattle.ofLevel(levelId) is { } battle ? GetStarCount(Global.m_curSelectCamp, battle.axis, battle.ussr) : 0;

    /// <summary>Whether a star task of any level was done; event battles have one difficulty.</summary>
    public static bool hasStar(LevelData level, int task, game_DiffcultMode mode) => !level.isEvent ? IsGetStar(level.mCampType, level.mId, task, mode)
        : EventBattle.ofLevel(level.mId) is { } battle && (GetStarCount(level.mCampType, battle.axis, battle.ussr) & 1 << task) != 0;

    public static int GetStarsNum(CampType camp, int deId, int suId) => int.PopCount(GetStarCount(camp, deId, suId) & 7);

    /// <summary>Only for a level that <see cref="GetStarCount"/> was asked about before.</summary>
    public static void SetStarCount(CampType camp, int starIdx, int deId, int suId)
    {
        if (camp == CampType.campType_Ussr && su_levelStar.ContainsKey(suId)) su_levelStar[suId] |= 1 << starIdx;
        if (camp == CampType.campType_Axis && de_levelStar.ContainsKey(deId)) de_levelStar[deId] |= 1 << starIdx;
    }

    public static bool[] GetRewardState(CampType camp)
    {
        de_rewardState.TryAdd(Global.de_annLevelID, new bool[3]);
        su_rewardState.TryAdd(Global.su_annLevelID, new bool[3]);
        return camp == CampType.campType_Axis ? de_rewardState[Global.de_annLevelID] : su_rewardState[Global.su_annLevelID];
    }

    public static void SetRewardState(CampType camp, int idx)
    {
        if (camp is CampType.campType_Axis or CampType.campType_Ussr) GetRewardState(camp)[idx] = true;
    }

    public static bool IsGetActivityRewards(int activityLevelId, int starIdx) =>
        (activityRewardsDic.GetValueOrDefault(activityLevelId) & 1 << starIdx) != 0;

    public static void UpdateRewardsByStars(int activityLevelId, int stars)
    {
        if (stars is < 0 or > 3) return;
        activityRewardsDic[activityLevelId] = activityRewardsDic.GetValueOrDefault(activityLevelId) | (1 << stars) - 1;
    }

    /// <summary>The first event keeps its rewards in a place of their own.</summary>
    public static bool isEventRewardTaken(CampType camp, int levelId, int star) =>
        isFirstEvent(levelId) ? GetRewardState(camp)[star] : IsGetActivityRewards(levelId, star);

    public static void takeEventRewards(CampType camp, int levelId, int stars)
    {
        if (!isFirstEvent(levelId)) UpdateRewardsByStars(levelId, stars);
        else for (int star = 0; star < stars; star++) SetRewardState(camp, star);
    }

    private static bool isFirstEvent(int levelId) => levelId is Global.de_annLevelID or Global.su_annLevelID;

    /// <summary>Opened levels of the main line alone.</summary>
    public static int GetOpenLevelWithoutEventLevel(CampType camp) => openLevelWithoutEvents(m_curOpenLevelIdx, camp);

    /// <param name="opened">The opened levels of each camp, at camp − 1.</param>
    private static int openLevelWithoutEvents(IList<int> opened, CampType camp) =>
        camp is CampType.campType_Axis or CampType.campType_Ussr ? Math.Min(opened.ElementAtOrDefault((int)camp - 1), Global.m_maxLevel[(int)camp - 1]) : 0;
}
