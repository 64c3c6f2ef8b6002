namespace Sandtable.Game;

/// <summary>An event battle, as each of the two camps fights it: a level with its own stars and rewards for either side.</summary>
public sealed record EventBattle(int viewId, int axis, int ussr)
{
    public static IEnumerable<EventBattle> all => GameConfigData.mEventLevel.Values.GroupBy(row => row.mViewId)
        .Select(rows => new EventBattle(rows.Key, levelOf(rows, CampType.campType_Axis), levelOf(rows, CampType.campType_Ussr)));

    public static EventBattle? ofLevel(int levelId) => all.FirstOrDefault(one => one.axis == levelId || one.ussr == levelId);

    public int starsOf(CampType camp) => PlayerData.GetStarsNum(camp, axis, ussr);

    /// <summary>A star was earned whose reward the event's page has not given yet.</summary>
    public bool isRewardWaiting(CampType camp)
    {
        int level = camp == CampType.campType_Axis ? axis : ussr;
        return Enumerable.Range(0, starsOf(camp)).Any(star => !PlayerData.isEventRewardTaken(camp, level, star));
    }

    /// <summary>"Axis", and the side that the other campaign fights for.</summary>
    public static (string own, string other) sidesOf(CampType camp) => camp == CampType.campType_Axis
        ? (nameOf(CampType.campType_Axis), nameOf(CampType.campType_Ussr)) : (nameOf(CampType.campType_Ussr), nameOf(CampType.campType_Axis));

    private static string nameOf(CampType camp) => GameConfigData.mCampConfig[(int)camp].mName;

    private static int levelOf(IEnumerable<EventLevelConfig> rows, CampType camp) => rows.First(row => row.mCamp == (int)camp).mLevelId;
}
