namespace Sandtable.Game;

/// <summary>Kinds of the unit-type tree; the tree table gives the parent of each.</summary>
public enum pieces_type
{
    pieces_type_none = -1,
    pieces_type_land = 0,
    pieces_type_air = 1,
    pieces_type_building = 2,
    pieces_type_navy = 3,
    pieces_type_infantry = 4,
    pieces_type_cavalry = 5,
    pieces_type_Artillery = 6,
    pieces_type_armor = 7,
    pieces_type_productBuilding = 8,
    pieces_type_resourceBuilding = 9,
    pieces_type_Map = 10,
    pieces_type_BattleBuilding = 11,
    pieces_type_shandi = 12, // mountain
    pieces_type_gonglu = 13, // road
    pieces_type_senlin = 14, // forest
    pieces_type_huangmo = 15, // desert
    pieces_type_heliu = 16, // river
    pieces_type_haiyang = 17, // sea
    piece_type_ice = 18,
    piece_type_xuedi = 19, // snow
    piece_type_zaoze = 20, // swamp
    piece_type_gaodi = 21, // highland
    piece_type_qiaoliang = 22, // bridge
    piece_type_pingddi = 23, // plain
    piece_type_sky = 24,
    piece_type_haianbian = 25, // coast
    piece_type_MapBuild = 50,
    pieces_type_ArtilleryBuilding = 51,
    pieces_type_troop = 99,
    pieces_type_Submarine = 500,
    pieces_type_city = 600,
    pieces_type_airport = 601,
    pieces_type_seaport = 602,
    pieces_type_village = 603,
    pieces_max = 10000,
}

/// <summary>Index of a resource.</summary>
public enum materials
{
    materials_qian = 0, // money
    materials_oil = 1,
    materials_steel = 2,
    materials_honor = 3,
}

/// <summary>How a unit attacks.</summary>
public enum PAttackType
{
    PAttackType_none = 0,
    PAttackType_Self = 0,
    PAttackType_byStationing = 1,
    PAttackType_SelfExplosion = 2,
    PAttackType_max = 3,
}

/// <summary>How many tiles a unit stands on.</summary>
public enum PCoverAreaType
{
    PCoverAreaType_None = 0,
    PCoverAreaType_7 = 7,
}

/// <summary>Bit numbers of a unit's abilities.</summary>
public enum Pfunction
{
    Pfunction_none = -1,
    Pfunction_attack = 0,
    Pfunction_move = 1,
    Pfunction_product = 2,
    Pfunction_productRes = 3,
    Pfunction_atkAir = 4,
    Pfunction_atkNavy = 5,
    Pfunction_atkLand = 6,
    Pfunction_carry = 7,
    Pfunction_occupy = 8,
    Pfunction_buji = 9, // supply
    Pfunction_build = 10,
    Pfunction_clearMine = 11,
    Pfunction_cure = 12,
    Pfunction_stationing = 13,
    Pfunction_supplyAuto = 14,
    Pfunction_attackAbleAfterMove = 15,
    Pfunction_passiveCure = 16,
    Pfunction_max = 17,
}
