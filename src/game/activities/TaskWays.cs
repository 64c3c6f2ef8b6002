namespace Sandtable.Game;

/// <summary>Where a task is done.</summary>
internal static class TaskWays
{
    /// <summary>While the way leads to a battle: the task that sends the player there, its campaign if only one counts, and the way back to its list.</summary>
    public static (string task, CampType? camp, Action back)? errand { get; private set; }

    public static View_Id of(TaskType type) => type switch
    {
        TaskType.type_Ads => View_Id.UI_WatchAdsPanel,
        TaskType.type_Chongzhi => View_Id.ui_shop,
        TaskType.type_turnToFacebook => View_Id.ui_socialentrance,
        TaskType.type_generalUp => View_Id.ui_general,
        TaskType.type_troopUp => View_Id.ui_troop,
        _ => View_Id.bigMap,
    };

    /// <summary>None for a task that other tasks of the same list fulfil.</summary>
    public static View_Id? of(SevenDayTaskType type) => type switch
    {
        SevenDayTaskType.SevenDayTaskType_passTutorial => View_Id.ui_campSelect,
        SevenDayTaskType.SevenDayTaskType_generalLevl or SevenDayTaskType.SevenDayTaskType_generalNum
            or SevenDayTaskType.SevenDayTaskType_changeCustomGeneralName or SevenDayTaskType.SevenDayTaskType_changeCustomGeneralSkill => View_Id.ui_general,
        SevenDayTaskType.SevenDayTaskType_getTroopNum or SevenDayTaskType.SevenDayTaskType_TroopResumNum
            or SevenDayTaskType.SevenDayTaskType_troopLevel => View_Id.ui_troop,
        SevenDayTaskType.SevenDayTaskType_techpointNum or SevenDayTaskType.SevenDayTaskType_techunLockUnit => View_Id.ui_technology,
        SevenDayTaskType.SevenDayTaskType_cmptTargetDateTaskNum => null,
        _ => View_Id.bigMap,
    };

    /// <summary>Easy tasks can be done anywhere, others only where they belong.</summary>
    public static game_DiffcultMode[] modesOf(DailyTaskConfig task) =>
        task.m_level.Contains(1) ? [] : [.. task.m_level.Where(level => level > 1).Select(level => (game_DiffcultMode)(level - 1))];

    /// <summary>What must happen before the task can be done, or nothing.</summary>
    public static string? lockOf(View_Id? where, params game_DiffcultMode[] modes) =>
        where is not { } screen ? null : screen == View_Id.bigMap ? MapDoors.lockOf(modes) : MapDoors.lockOf(screen);

    /// <summary>Closes the list and goes to where the task is done. While that is shut, the list stays and says what opens it.</summary>
    /// <param name="task">Its text.</param>
    /// <param name="modes">The difficulties of battles that count; none if all do.</param>
    public static void lead(BaseUI list, Action? close, View_Id where, string task, game_DiffcultMode[] modes, CampType? camp = null)
    {
        if (lockOf(where, modes) is { } reason)
        {
            list.ShowToast(reason, showInTop: true);
            return;
        }
        (int view, uiParam? param) = (list.m_uiId, list.m_paramSession);
        close?.Invoke();
        errand = (task, camp, () => UIManager.LoadDialg(view, param));
        go(where, modes);
        errand = null;
    }

    /// <summary>Above another screen than the map the way begins with the map.</summary>
    private static void go(View_Id where, game_DiffcultMode[] modes)
    {
        if (UIManager.GetCurrView() is { } screen && screen.m_uiId != (int)View_Id.bigMap)
            UIManager.loadViewWithFade((int)View_Id.bigMap, screen.m_uiId, screen, 0.3f);
        else MyEvent.Broadcast(MyEventId.NotifyGoTo, where, modes);
    }
}
