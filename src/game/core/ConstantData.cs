namespace Sandtable.Game;

/// <summary>The game's fixed numbers and names.</summary>
public static partial class ConstantData
{
    /// <summary>"None", for ids and positions.</summary>
    public const int invalid = -1;

    // Levels and costs
    /// <summary>The battle's cure costs this much money and heals as many points.</summary>
    public const int Cure_Cost = 50;
    /// <summary>Medal cures of one battle, and the medals for each.</summary>
    public const int mMedalCureCount = 3, mMedalCurePropCost = 10;
    /// <summary>Seconds between two advertisements.</summary>
    public const int Ads_Time = 60;

    // Battle
    /// <summary>Money for a point of ammunition, oil for a point of fuel.</summary>
    public const int mGoldPerBullet = 4;
    public const float mSuppyOilRate = 0.6f;
    /// <summary>Share of its full hit points that a burning unit loses each turn.</summary>
    public const float mLightingHurtPecent = 0.1f;
    /// <summary>A fire goes out when a number from 1 to 99 is below this.</summary>
    public const int mLightingDisappearRate = 30;
    /// <summary>Tiles that an air drop reaches.</summary>
    public const int m_kongTouDistance = 8;
    public const float m_criticalCoe = 1.5f;
    public const int m_maxSkillNum = 5;
    /// <summary>Tiles that a commander's bonus reaches.</summary>
    public const int m_generalAbilityRange = 1;
    /// <summary>World units that a moving unit covers in a second.</summary>
    public const float m_unitAnimaMoveSpd = 6;
    public const int MORALE_MAX = 100, MORALE_MIN = 0, MORALE_INIT = 50;
    /// <summary>Morale that taking a building gives every unit of the country.</summary>
    public const int OCCUPY_MORALE_UP = 3;
    /// <summary>Rounds that a ruin stays.</summary>
    public const int RUINS_HIDE_ROUND = 2;
    /// <summary>Share of its full hit points that a self-supplying unit recovers away from the enemy.</summary>
    public const float mSelfSupplyAutoHpPecent = 0.25f;

    // The battle's camera: tilt and field of view in degrees, height above the board
    public const float Camera_RotateX = 75, Camera_FieldSize = 52, Camera_PosY = 10;

    // The five main unit classes; the lists below follow this order
    public static readonly pieces_type[] PIECES_TYPE =
    [
        pieces_type.pieces_type_infantry, pieces_type.pieces_type_armor, pieces_type.pieces_type_Artillery,
        pieces_type.pieces_type_navy, pieces_type.pieces_type_air,
    ];
    public static readonly string[] GENERAL_ABILITY_MSG = ["key_infantry", "key_armor", "key_actillery", "key_navy", "key_airplane"];
    /// <summary>Emblems below UI/common/pic_badge/.</summary>
    public static readonly string[] GENERAL_MEDAL_PATH = ["badge_infantry", "badge_tank", "badge_gun", "badge_navy", "badge_airforce"];

    /// <summary>Kills of one unit class that give a commander medal level 0, 1, 2, …</summary>
    public static readonly int[] GENERAL_MEDAL_KILL = [0, 30, 100, 200, 500];
    /// <summary>The command bonus of each medal level, in percent.</summary>
    public static readonly int[] GENERAL_MEDAL_ADD = [0, 2, 4, 7, 10];
    /// <summary>Troop levels at which the skill slots open.</summary>
    public static readonly int[] Get_Skill_Lv = [4, 8, 12, 16, 20];

    /// <summary>Skills that a special troop may choose from: two for slot k, at 2k and 2k + 1.</summary>
    public static readonly Dictionary<pieces_type, List<int>> troopSkillDic = new()
    {
        [pieces_type.pieces_type_infantry] = [3001, 3006, 3002, 3007, 3003, 3008, 3004, 3009, 3005, 3010],
        [pieces_type.pieces_type_armor] = [3011, 3016, 3012, 3017, 3013, 3018, 3014, 3019, 3015, 3020],
        [pieces_type.pieces_type_Artillery] = [3021, 3026, 3022, 3027, 3023, 3028, 3024, 3029, 3025, 3030],
        [pieces_type.pieces_type_navy] = [3031, 3036, 3032, 3037, 3033, 3038, 3034, 3039, 3035, 3040],
        [pieces_type.pieces_type_air] = [3041, 3046, 3042, 3047, 3043, 3048, 3044, 3049, 3045, 3050],
    };
}
