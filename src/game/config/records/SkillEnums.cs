namespace Sandtable.Game;

/// <summary>What makes a skill frame fire.</summary>
public enum effectTrigger
{
    effectTrigger_none = -1,
    effectTrigger_attackTargetType = 1,
    effectTrigger_fightbackTargetType = 2,
    effectTrigger_attackTargetTypeEnd = 3,
    effectTrigger_attackedByTargetType = 4,
    effectTrigger_SelfAttackCrit = 5,
    effectTrigger_MissAtk = 6,
    effectTrigger_killTaregtType = 7,
    effectTrigger_attacked = 8,
    effectTrigger_surroundFriendAttacked = 9,
    effectTrigger_surroundFriendTriggerAtk = 10,
    effectTrigger_occupyTargetType = 11,
    effectTrigger_newSurroundFriendProduct = 12,
    effectTrigger_useMainSkill = 13,
    effectTrigger_myTurnEnd = 14,
    effectTrigger_fightbackByType = 15,
    effectTrigger_AttackEventComplete = 16,
    effectTrigger_selfProducting = 17,
    effectTrigger_surroundFriendDied = 18,
    effectTrigger_attributeChanged = 19,
    effectTrigger_surroundPieceDied = 20,
    effectTrigger_surroundPieceAttacked = 21,
    effectTrigger_surroundPieceAttack = 22,
    effectTrigger_AttackerEventComplete = 23,
    effectTrigger_max = 24,
}

/// <summary>The condition under which a skill frame applies.</summary>
public enum SkillTrigger
{
    skillTrigger_none = -1,
    skillTrigger_targetTerrainType = 1,
    skillTrigger_moraleHighThan = 2,
    skillTrigger_frientType = 3,
    skillTrigger_surroundMorale = 4,
    skillTrigger_surroundLight = 5,
    skillTrigger_hurtInTurn = 6,
    skillTrigger_moveInTurn = 7,
    skillTrigger_unMoveInTurn = 8,
    skillTrigger_hurtInEnemyTurn = 9,
    skillTrigger_targetLighting = 10,
    skillTrigger_moraleThanMe = 11,
    skillTrigger_surrounMoreThanTwoPiece = 12,
    skillTrigger_targetOverBuilding = 13,
    skillTrigger_HPMoreThenTaregt = 14,
    skillTrigger_HPLessThenTaregt = 15,
    skillTrigger_HPLessThenVal = 16,
    skillTrigger_targetHasGeneral = 17,
    skillTrigger_surroundTargetPiece = 18,
    skillTrigger_surrounEnemyPiece = 19,
    skillTrigger_calcuWithDis = 20,
    skillTrigger_targetMoreLessThenVal = 21,
    skillTrigger_bulletPecentLessThenVal = 22,
    skillTrigger_stealth = 23,
    skillTrigger_enemyHpPecentLessThenVal = 24,
    skillTrigger_missDamageInTurn = 25,
    skillTrigger_targetHaveNoNearByEnemy = 26,
    skillTrigger_targerNearByWithMyFriend = 27,
    skillTrigger_onMyFriendBuilding = 28,
    skillTrigger_weather = 29,
    skillTrigger_enemyInTerrain = 30,
    skillTrigger_calcWithMyNearByGeneral = 31,
    skillTrigger_reachMaxPieces = 32,
    skillTrigger_maxBullet = 33,
    skillTrigger_HPHigherThenVal = 34,
    skillTrigger_bulletPecentMoreThenVal = 35,
    skillTrigger_enemyHpPecentMoreThenVal = 36,
    skillTrigger_moraleMax = 37,
    skillTrigger_targerNearByFriend = 38,
    skillTrigger_moraleLessThan = 39,
    skillTrigger_HPPercentLessThenTarget = 40,
    skillTrigger_max = 41,
}

/// <summary>What a frame's effect id means: an <c>Effect_Attribut</c>, <c>Effect_Function</c> or <c>Effect_AtionTrigger</c>.</summary>
public enum EffectType
{
    EffectType_none = -1,
    EffectType_attribute = 0,
    EffectType_function = 1,
    EffectType_triggerAction = 2,
    EffectType_max = 3,
}

/// <summary>Actions that a skill sets off.</summary>
public enum Effect_AtionTrigger
{
    Effect_AtionTrigger_none = -1,
    Effect_AtionTrigger_AttackRound = 17,
    Effect_AtionTrigger_comboAtk = 18,
    Effect_AtionTrigger_product = 19,
    Effect_AtionTrigger_supportFightback = 20,
    Effect_AtionTrigger_helpAtk = 21,
    Effect_AtionTrigger_max = 22,
}

/// <summary>What unlocks a skill of a self-made general.</summary>
public enum CustomSkillUnlockType
{
    type_none = -1,
    type_init = 0,
    type_costMedal = 1,
    type_customeLevel = 2,
    type_getGeneral = 3,
    type_generalLevel = 4,
    type_passLevel = 5,
    type_getSpecialTroop = 6,
    type_generalNum = 7,
    type_campGeneralNum = 8,
    type_specialTroopNum = 9,
    type_campSpecialTroopNum = 10,
    type_max = 11,
}

/// <summary>Kinds of an active skill.</summary>
public enum MainSkillActionType
{
    MainSkillActionType_none = -1,
    MainSkillActionType_attack = 0,
    MainSkillActionType_recovery = 1,
    MainSkillActionType_extraMove = 2,
    MainSkillActionType_changeAttribute = 3,
    MainSkillActionType_product = 4,
    MainSkillActionType_addGameRes = 5,
    MainSkillActionType_max = 6,
}

/// <summary>Who around the owner performs a skill frame.</summary>
public enum PerformerCondition
{
    PerformerCondition_none = -1,
    PerformerCondition_range = 1,
    PerformerCondition_max = 2,
}

/// <summary>Whom a skill frame reaches.</summary>
public enum TargetCondition
{
    TargetCondition_none = -1,
    TargetCondition_playerChoose = 0,
    TargetCondition_range = 1,
    TargetCondition_hurt = 2,
    TargetCondition_shiqi = 3,
    TargetCondition_rangeWithGeneral = 4,
    TargetCondition_rangeExceptSelf = 5,
    TargetCondition_rangeWithGeneralExceptSelf = 6,
    TargetCondition_max = 7,
}
