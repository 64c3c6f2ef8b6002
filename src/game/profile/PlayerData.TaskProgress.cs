namespace Sandtable.Game;

/// <summary>What the game reports about play, and how far it brings the tasks of the day and the battle pass's missions.</summary>
public static partial class PlayerData
{
    // What is reported
    public const int TaskPurchase = 0, TaskThreeStars = 1, TaskKills = 2, TaskOccupied = 3;
    public const int TaskAdvertisement = 4, TaskFollowed = 5, TaskGeneralLevel = 6, TaskTroopLevel = 7;

    private const int Towns = (int)pieces_type.pieces_type_city;

    /// <summary>
    /// Kills are listed by unit class, with 0 for all together; occupied towns by the number of the town kind.
    /// </summary>
    public static void UpdateTaskProgress(List<int> conditions, IReadOnlyDictionary<int, int>? kills = null, IReadOnlyDictionary<int, int>? occupied = null)
    {
        if (kills is { Count: > 0 }) conditions.Add(TaskKills);
        if (occupied is { Count: > 0 }) conditions.Add(TaskOccupied);
        foreach (DailyTaskData task in dailytaskdata)
            if (GameConfigData.mDailyTaskConfig.TryGetValue(task.m_id, out DailyTaskConfig? config))
                advance(task, config, dailyProgress(config, conditions, kills, occupied));
        BattlePassGiftManager pass = BattlePassGiftManager.Instance;
        foreach ((int id, BattlePassMissionItemData mission) in pass.drawnMissions(daily: true))
            pass.AddDailyTaskProgress(id, missionProgress(mission, conditions, kills, occupied));
        foreach ((int id, BattlePassMissionItemData mission) in pass.drawnMissions(daily: false))
            pass.AddWeekilyTaskProgress(id, missionProgress(mission, conditions, kills, occupied));
    }

    private static void advance(DailyTaskData task, DailyTaskConfig config, int steps)
    {
        if (steps <= 0) return;
        task.m_Curval = (int)Math.Min((long)task.m_Curval + steps, config.m_needValue);
        if (task.m_Curval == config.m_needValue) task.m_isCanget = true;
    }

    /// <summary>
    /// A drawn task counts once for each of its levels that fits the battle's difficulty; an easy one fits any. A win with
    /// three stars counts for every one of them, whatever else it asks for.
    /// </summary>
    private static int dailyProgress(DailyTaskConfig task, List<int> conditions, IReadOnlyDictionary<int, int>? kills, IReadOnlyDictionary<int, int>? occupied)
    {
        int steps = 0;
        if (task.m_tasktype == TaskType.type_Ads && conditions.Contains(TaskAdvertisement)) steps++;
        if (task.m_tasktype == TaskType.type_Chongzhi && conditions.Contains(TaskPurchase)) steps++;
        if (task.m_tasktype == TaskType.type_turnToFacebook && conditions.Contains(TaskFollowed)) steps++;
        for (int level = 1; level <= 3; level++)
        {
            if (!task.m_level.Contains(level) || !(level == 1 ? Global.m_diffMode >= 0 : (int)Global.m_diffMode == level - 1)) continue;
            if (conditions.Contains(TaskKills) && task.m_needUnitType is 0 or 4 or 6 or 7) steps += kills?.GetValueOrDefault(task.m_needUnitType) ?? 0;
            if (conditions.Contains(TaskOccupied) && task.m_needUnitType == Towns) steps += occupied?.GetValueOrDefault(Towns) ?? 0;
            if (conditions.Contains(TaskThreeStars)) steps++;
        }
        return steps;
    }

    private static int missionProgress(BattlePassMissionItemData mission,
        List<int> conditions, IReadOnlyDictionary<int, int>? kills, IReadOnlyDictionary<int, int>? occupied)
    {
        bool fits = mission.mTaskLevel.Contains((int)Global.m_diffMode + 1) && Global.m_diffMode >= 0;
        return mission.mTaskType switch
        {
            TaskType.type_Ads when conditions.Contains(TaskAdvertisement) => 1,
            TaskType.type_Chongzhi when conditions.Contains(TaskPurchase) => 1,
            TaskType.type_generalUp when conditions.Contains(TaskGeneralLevel) => 1,
            TaskType.type_troopUp when conditions.Contains(TaskTroopLevel) => 1,
            TaskType.type_BestClearLevel when fits && conditions.Contains(TaskThreeStars) => 1,
            TaskType.type_KillPieces when fits && mission.mTargetType is 0 or 1 or 4 or 6 or 7 => kills?.GetValueOrDefault(mission.mTargetType) ?? 0,
            TaskType.type_OccupyBulding when fits && mission.mTargetType == Towns => occupied?.GetValueOrDefault(Towns) ?? 0,
            _ => 0,
        };
    }
}
