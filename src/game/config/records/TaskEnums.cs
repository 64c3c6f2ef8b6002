namespace Sandtable.Game;

/// <summary>What a daily or pass task counts.</summary>
public enum TaskType
{
    type_none = -1,
    type_GreatReward = 0,
    type_Ads = 1,
    type_Chongzhi = 2,
    type_BestClearLevel = 3,
    type_KillPieces = 4,
    type_OccupyBulding = 5,
    type_turnToFacebook = 6,
    type_generalUp = 7,
    type_troopUp = 8,
    type_passTargetLevel = 9,
    type_finishTargetMission = 10,
    type_passLevelWithBuff = 11,
    type_passLevelWithTargetBuff = 12,
    type_passLevelWithTargetGeneral = 13,
    type_passLevelWithTargetStar = 14,
    type_passLevelWithTargetTroop = 15,
}

/// <summary>What a task of the first seven days counts.</summary>
public enum SevenDayTaskType
{
    SevenDayTaskType_none = -1,
    SevenDayTaskType_passTutorial = 0,
    SevenDayTaskType_passTargetLevel = 1,
    SevenDayTaskType_generalLevl = 2,
    SevenDayTaskType_generalNum = 3,
    SevenDayTaskType_getStarNum = 4,
    SevenDayTaskType_passLevelNumWithGeneral = 5,
    SevenDayTaskType_useSkillNum = 6,
    SevenDayTaskType_getTroopNum = 7,
    SevenDayTaskType_changeCustomGeneralName = 8,
    SevenDayTaskType_changeCustomGeneralSkill = 9,
    SevenDayTaskType_techpointNum = 10,
    SevenDayTaskType_techunLockUnit = 11,
    SevenDayTaskType_cmptTargetDateTaskNum = 12,
    SevenDayTaskType_TroopResumNum = 13,
    SevenDayTaskType_passLevelWithTroopNum = 14,
    SevenDayTaskType_troopLevel = 15,
    SevenDayTaskType_max = 16,
}

/// <summary>What a task for new players counts.</summary>
public enum NewPlayerTaskType
{
    upGradeTroop = 0,
    upGradeGeneral = 1,
    upGradeScience = 2,
    finishSevenOrDailyTask = 3,
    useGeneralPassLevel = 4,
    useTroopPassLevel = 5,
    useGeneralSkill = 6,
    ownTroopCount = 7,
    ownGeneralCount = 8,
    ownTroopToTheLevel = 9,
    ownGeneralToTheLevel = 10,
    upGradeGeneralScience = 11,
}
