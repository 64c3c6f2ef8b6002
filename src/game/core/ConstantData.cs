namespace Sandtable.Game;

/// <summary>The game's fixed numbers and names.</summary>
public static partial class ConstantData
{
    /// <summary>"None", for ids and positions.</summary>
    public const int invalid = -1;

    public const int m_troopMaxLv = 50;
    public const int m_generalMaxLv = 50;

    /// <summary>Kills of one unit class that give a commander medal level 0, 1, 2, …</summary>
    public static readonly int[] GENERAL_MEDAL_KILL = [0, 30, 100, 200, 500];
    /// <summary>The command bonus of each medal level, in percent.</summary>
    public static readonly int[] GENERAL_MEDAL_ADD = [0, 2, 4, 7, 10];
    /// <summary>Troop levels at which the skill slots open.</summary>
    public static readonly int[] Get_Skill_Lv = [4, 8, 12, 16, 20];
}
