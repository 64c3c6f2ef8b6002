namespace Sandtable.Game;

/// <summary>Sides of the war. The tutorial is a camp of its own.</summary>
public enum CampType
{
    campType_none = -2,
    campType_neutrality = -1,
    campType_Axis = 1,
    campType_Allies = 2,
    campType_Ussr = 3,
    campType_teach = 999,
    campType_max = 1000,
}

/// <summary>Difficulty of a battle.</summary>
public enum game_DiffcultMode
{
    game_DiffcultMode_none = -1,
    game_DiffcultMode_easy = 0,
    game_DiffcultMode_normal = 1,
    game_DiffcultMode_hard = 2,
}
