namespace Sandtable.Game;

/// <summary>An event battle, as each of the two camps fights it: a level with its own stars and rewards for either side.</summary>
public sealed record EventBattle(int viewId, int axis, int ussr)
{
    /// <summary>The pages, each with the levels that it leads to unless its entrance names others.</summary>
    private static readonly EventBattle[] m_pages =
    [
        new((int)View_Id.ui_Anniversary, Global.de_annLevelID, Global.su_annLevelID),
        new((int)View_Id.ui_ChristmasActivity2022, Global.de_chriLevelID, Global.su_chriLevelID),
        new((int)View_Id.ui_KurskayaActivity2023, Global.de_kurskLevelID, Global.su_kurskLevelID),
        new((int)View_Id.ui_KollaaActivity2024, Global.de_kollaaLevelID, Global.su_kollaaLevelID),
    ];

    public static IEnumerable<EventBattle> all => m_pages.Select(static page =>
        page with { axis = page.namedLevel(CampType.campType_Axis), ussr = page.namedLevel(CampType.campType_Ussr) });

    public static EventBattle? ofPage(int viewId) => all.FirstOrDefault(one => one.viewId == viewId);

    public static EventBattle? ofLevel(int levelId) => all.FirstOrDefault(one => one.axis == levelId || one.ussr == levelId);

    public int levelOf(CampType camp) => camp == CampType.campType_Axis ? axis : ussr;

    /// <summary>The row that leads a camp to this battle; an empty one where the table has none.</summary>
    public EventLevelConfig entranceOf(CampType camp) =>
        GameConfigData.mEventLevel.Values.FirstOrDefault(row => row.mViewId == viewId && (row.mCamp == (int)camp || row.mCamp == Global.invalid)) ?? new();

    public int starsOf(CampType camp) => PlayerData.GetStarsNum(camp, axis, ussr);

    /// <summary>A star was earned whose reward the event's page has not given yet.</summary>
    public bool isRewardWaiting(CampType camp) => Enumerable.Range(0, starsOf(camp)).Any(star => !PlayerData.isEventRewardTaken(camp, levelOf(camp), star));

    /// <summary>"Axis", and the side that the other campaign fights for.</summary>
    public static (string own, string other) sidesOf(CampType camp) => camp == CampType.campType_Axis
        ? (nameOf(CampType.campType_Axis), nameOf(CampType.campType_Ussr)) : (nameOf(CampType.campType_Ussr), nameOf(CampType.campType_Axis));

    private static string nameOf(CampType camp) => GameConfigData.mCampConfig[(int)camp].mName;

    private int namedLevel(CampType camp) => entranceOf(camp).mLevelId is var named and not Global.invalid ? named : levelOf(camp);
}
