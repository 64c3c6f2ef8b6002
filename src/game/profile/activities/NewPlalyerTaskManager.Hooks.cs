namespace Sandtable.Game;

/// <summary>What the rest of the game reports. Whoever reports saves the profile.</summary>
public static partial class NewPlalyerTaskManager
{
    public static void onTroopUpgrade()
    {
        add(NewPlayerTaskType.upGradeTroop);
        recount(NewPlayerTaskType.ownTroopToTheLevel);
    }

    /// <summary>Levels gained in battle count only towards "a general of that level".</summary>
    public static void onGeneralUpgrade(bool byClick)
    {
        if (byClick) add(NewPlayerTaskType.upGradeGeneral);
        recount(NewPlayerTaskType.ownGeneralToTheLevel);
    }

    public static void onGeneralSkillUpgrade() => add(NewPlayerTaskType.upGradeGeneralScience);

    public static void onScienceUpgrade() => add(NewPlayerTaskType.upGradeScience);

    public static void onSevenOrDailyTaskFinish() => add(NewPlayerTaskType.finishSevenOrDailyTask);

    public static void onUseGeneralSkill() => add(NewPlayerTaskType.useGeneralSkill);

    public static void onAddTroop()
    {
        add(NewPlayerTaskType.ownTroopCount);
        recount(NewPlayerTaskType.ownTroopToTheLevel);
    }

    public static void onAddGeneral()
    {
        add(NewPlayerTaskType.ownGeneralCount);
        recount(NewPlayerTaskType.ownGeneralToTheLevel);
    }

    public static void onUpdateGeneralCount(int count)
    {
        foreach (NewPlayerTask task in tasksOf(NewPlayerTaskType.ownGeneralCount)) updateTaskValue(task.mId, count);
    }

    private static void add(NewPlayerTaskType type)
    {
        foreach (NewPlayerTask task in tasksOf(type)) addTaskValue(task.mId, 1);
    }

    private static void recount(NewPlayerTaskType type)
    {
        foreach (NewPlayerTask task in tasksOf(type)) updateTaskValue(task.mId, profileHas(task));
    }

    private static IEnumerable<NewPlayerTask> tasksOf(NewPlayerTaskType type) => GameConfigData.mNewPlayerTask.Values.Where(task => task.mType == type);
}
