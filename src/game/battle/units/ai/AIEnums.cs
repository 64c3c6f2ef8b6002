namespace Sandtable.Game;

/// <summary>How a computer unit behaves.</summary>
public enum ai_mode
{
    ai_mode_none = -1,
    ai_mode_def = 0,
    ai_mode_atk = 1,
    ai_mode_max = 2,
}

/// <summary>Kinds of node in a unit's decision graph.</summary>
public enum dataType
{
    dataType_none = -1,
    dataType_end = 0,
    dataType_state = 1,
    dataType_filter = 2,
    dataType_max = 3,
}

/// <summary>How the tests of a state node are joined.</summary>
public enum ai_stateType
{
    ai_stateType_none = -1,
    ai_stateType_and = 0,
    ai_stateType_or = 1,
    ai_stateType_max = 2,
}

/// <summary>Tests of the acting unit's own state.</summary>
public enum ai_state
{
    ai_state_none = -1,
    ai_state_hph = 0,
    ai_state_hpl = 1,
    ai_state_attackAbleAfterMove = 12,
    ai_state_shiqih = 14,
    ai_state_shiqil = 15,
    ai_state_onCity = 17,
    ai_state_canMoveAfterAtk = 18,
    ai_state_inRecoverMoraleArea = 19,
    ai_state_AtProductBuildArea = 20,
    ai_state_inDefendMode = 21,
}

/// <summary>What gathers or narrows a list of targets.</summary>
public enum ai_filter
{
    ai_filter_none = -1,
    ai_filter_suppressEnemyInMap = 6,
    ai_filter_targetTypeEnemyAround = 7,
    ai_filter_suppressEnemyAround = 8,
    ai_filter_targetTypeEnemyInMap = 9,
    ai_filter_curAttackAbleEnemy = 10,
    ai_filter_attackAbleEnemyAround = 11,
    ai_filter_unFightBackEnemy = 16,
    ai_filter_surroundedEnemyInAttackRange = 19,
    ai_filter_killedEnemyArround = 20,
    ai_filter_killedEnemyInMovePath = 21,
    ai_filter_enemyInMovePath = 22,
    ai_filter_suppressEnemyInMovePath = 23,
    ai_filter_jiajiEnemyInInKillList = 24,
    ai_filter_supportAtkEnemyInKillList = 25,
    ai_filter_AliveOnFightbackInKillList = 26,
    ai_filter_killedEnemyInKillList = 27,
    ai_filter_supressedInKillList = 28,
    ai_filter_targetTypeInKillList = 29,
    ai_filter_targetTypeHasGeneral = 30,
    ai_filter_allEnemy = 31,
    ai_filter_unFightBackInKillList = 32,
    ai_filter_allEnemyInDefendRange = 33,
    ai_filter_allEnemyInDefendTile = 34,
    ai_filter_targetTypeEnemyInMovePath = 35,
    ai_filter_max = 36,
}

/// <summary>Which target of the final list is taken.</summary>
public enum ExtraAction
{
    extraAction_none = -1,
    extraAction_findLowestHp = 0,
    extraAction_findNeareast = 1,
}

/// <summary>What a unit does in the end.</summary>
public enum ai_action
{
    ai_action_none = -1,
    ai_action_attack = 0,
    ai_action_goattack = 1,
    ai_action_attack_dimian = 2,
    ai_action_attack_buji = 3,
    ai_action_attack_zhanling = 4,
    ai_action_attack_daiji = 5,
    ai_action_move = 6,
    ai_action_avoid = 7,
    ai_action_toRecoveryMorale = 8,
    ai_action_moveToTaregt = 9,
    ai_action_toProductBuildAround = 10,
    ai_action_atkThenMoveToTaregt = 11,
    ai_action_moveToDefendTile = 12,
}

/// <summary>Conditions of a production node; the files carry them, nothing tests them.</summary>
public enum pai_condition
{
    pai_none = -1,
    pai_IsEnemyCounyMax = 0,
    pai_SurrodEnemyNumUp = 1,
    pai_SurrodEnemyNumLow = 2,
    pai_hasMyMoveAbleUnite = 3,
    pai_hasEnemyInVision = 4,
    pai_isTargetBuild = 5,
    pai_cityBattleUp = 6,
    pai_hpUp = 7,
    pai_hpLow = 8,
    pai_buildNumPecentUp = 9,
    pai_buildNumPecentLow = 10,
    pai_isInCd = 11,
    pai_hasEnemyUnite = 12,
    pai_hasUniteStand = 13,
}

/// <summary>Which unit a building of the computer makes.</summary>
public enum pai_action
{
    pai_action_none = -1,
    pai_product_random = 0,
    pai_product_maxHp = 1,
    pai_product_maxAtk = 2,
    pai_product_maxDef = 3,
    max = 4,
}
