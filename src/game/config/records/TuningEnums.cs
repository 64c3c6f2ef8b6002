namespace Sandtable.Game;

/// <summary>What a technology gives: a value, a unit or a passive skill.</summary>
public enum ScienceType
{
    type_none = -1,
    type_base = 1,
    type_unlock = 2,
    type_reform = 3,
    type_max = 4,
}

/// <summary>The page of a technology that raises a value.</summary>
public enum ScienceBasePage
{
    page_none = -1,
    page_infantry = 0,
    page_armor_air = 1,
    page_gun_navy = 2,
    page_def = 3,
    page_hp = 4,
    page_max = 5,
}

/// <summary>The game-wide tuning numbers.</summary>
public enum ScatterParamType
{
    troop_level_factor = 0,
    level_up_recover_hp = 1,
    start_general_axis = 2,
    start_general_soviet = 3,
    free_unit_axis = 4,
    free_unit_soviet = 5,
    healrange_city = 6,
    healrange_village = 7,
    healrange_port = 8,
    healnum_city = 9,
    healnum_village = 10,
    healnum_port = 11,
    cattack_reducestart = 12,
    cattack_reducenum = 13,
    cattack_reducelimit = 14,
    critical_percent_limit = 15,
    dodge_percent_limit = 16,
    awaken_honor_cost_general = 17,
    awaken_honor_cost_troop = 18,
    awaken_maxlevel_general = 19,
    awaken_maxlevel_troop = 20,
    awaken_attribute_add_general = 21,
    awaken_attribute_add_troop = 22,
}

/// <summary>Attributes that a buff changes.</summary>
public enum EAttribute
{
    Atk = 0,
    Def = 1,
    Move = 2,
    DamageAdd = 3,
    DamageReduce = 4,
    SufferDamageSuffer = 5,
    CriticalRate = 6,
    CriticalValue = 7,
    BeHarmedAdd = 8,
}

/// <summary>An absolute amount or a percentage.</summary>
public enum valueType
{
    valueType_none = -1,
    valueType_num = 0,
    valueType_pecent = 1,
    valueType_max = 2,
}
