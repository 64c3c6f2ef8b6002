using System.Globalization;

namespace Sandtable.Game;

/// <summary>What the rest of the game reports. The caller saves the profile.</summary>
public static partial class SevenDayActivityManager
{
    public static void onPassTutorial()
    {
        foreach (SevenDayTaskConfig task in GameConfigData.mSevenDayConfig.Values)
        {
            if (task.mType != SevenDayTaskType.SevenDayTaskType_passTutorial) continue;
            updateTaskValue(task.mId, 1);
            return;
        }
    }

    public static void OnGetLevelStar(int levelId, game_DiffcultMode mode, CampType camp) =>
        raise(SevenDayTaskType.SevenDayTaskType_getStarNum, task => isBattle(task, mode, camp));

    public static void onAddGeneral() => raise(SevenDayTaskType.SevenDayTaskType_generalNum);

    public static void onGeneralUpgrade(int generalId)
    {
        if (PlayerData.getGeneralById(generalId) is { } general)
            raiseTo(SevenDayTaskType.SevenDayTaskType_generalLevl, general.Level, task => isGeneral(task, generalId));
    }

    public static void onAddTroop() => raise(SevenDayTaskType.SevenDayTaskType_getTroopNum);

    public static void onTroopResum() => raise(SevenDayTaskType.SevenDayTaskType_TroopResumNum);

    public static void onTroopUpGrade(int level) => raiseTo(SevenDayTaskType.SevenDayTaskType_troopLevel, level);

    public static void onGeneralUseSkill(int generalId)
    {
        if (generalId >= 0) raise(SevenDayTaskType.SevenDayTaskType_useSkillNum, task => isGeneral(task, generalId));
    }

    public static void onCustomGeneralChangeName() => raise(SevenDayTaskType.SevenDayTaskType_changeCustomGeneralName);

    public static void onCustomGeneralChangeSkill() => raise(SevenDayTaskType.SevenDayTaskType_changeCustomGeneralSkill);

    public static void onGetTechPoint(int scienceId)
    {
        raise(SevenDayTaskType.SevenDayTaskType_techpointNum,
            task => param(task, "camp") is not { } camp || camp < 0 || camp == (int)Global.m_curSelectCamp);
        if (GameConfigData.mScienceData.TryGetValue(scienceId, out ScienceData? science) && science.m_type == ScienceType.type_unlock)
            raise(SevenDayTaskType.SevenDayTaskType_techunLockUnit);
    }

    private static void raise(SevenDayTaskType type, Func<SevenDayTaskConfig, bool>? fits = null)
    {
        foreach (SevenDayTaskConfig task in GameConfigData.mSevenDayConfig.Values)
            if (task.mType == type && (fits == null || fits(task))) addTaskValue(task.mId, 1);
    }

    private static void raiseTo(SevenDayTaskType type, int value, Func<SevenDayTaskConfig, bool>? fits = null)
    {
        foreach (SevenDayTaskConfig task in GameConfigData.mSevenDayConfig.Values)
            if (task.mType == type && (fits == null || fits(task))) updateTaskValue(task.mId, value);
    }

    private static bool isBattle(SevenDayTaskConfig task, game_DiffcultMode mode, CampType camp) =>
        (param(task, "camp") ?? (int)camp) == (int)camp && (param(task, "diffcultMode") ?? (int)mode) == (int)mode;

    private static bool isGeneral(SevenDayTaskConfig task, int generalId) =>
        param(task, "generalId") is not { } id || id < 0 || id == generalId;

    /// <summary>Progress in the task's words.</summary>
    /// <remarks>The counter holds a new player's generals as one, levels of troops from 0, and no level that was never raised.</remarks>
    public static (int value, int target) shownProgress(SevenDayTaskConfig task)
    {
        int value = getTaskValue(task.mId), target = task.TargetValue;
        return task.mType switch
        {
            SevenDayTaskType.SevenDayTaskType_generalNum => (Math.Max(0, value - 1), target - 1),
            SevenDayTaskType.SevenDayTaskType_troopLevel => (value + 1, target + 1),
            SevenDayTaskType.SevenDayTaskType_generalLevl => (Math.Max(1, value), target),
            _ => (value, target),
        };
    }

    private static int? param(SevenDayTaskConfig task, string name) =>
        task.mCustomParam.TryGetValue(name, out string? text) && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value : null;
}
