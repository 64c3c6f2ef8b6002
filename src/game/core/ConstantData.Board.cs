namespace Sandtable.Game;

public static partial class ConstantData
{
    // Markers and effects that the battle takes from the object pool
    public const string m_attackFlag = "attackflag";
    public const string m_buildFlag = "buildFlag";
    public const string m_minewaring = "mine_waring";
    public const string m_moveFlag = "moveflag";
    public const string m_removeFlag = "removeFlag";
    public const string m_flyFlag = "flyflag";
    public const string m_AloneMoveFlag = "alonemoveflag";
    public const string m_loadFlag = "load_flag";
    public const string m_debuskFlag = "debus_flag";
    public const string m_planeRouteFlag = "planeRouteFlag";
    public const string m_bujiFlag = "buji_flag";
    public const string m_takeoffFlag = "takeoffFlag";
    public const string m_landingFlag = "landingFlag";
    public const string m_addHpFalh = "addblood_flag";
    public const string m_shiqiEft = "shiqiFlag";
    public const string m_addHpWithMedalProp = "m_addHpWithMedalProp";
    public const string m_baojiaEft = "baojiaFlag";
    public const string m_xietongEft = "xietongFlag";
    public const string occupyflag = "occupyflag";
    public const string rank_upEft = "sceneEffect/rank_upgrade";
    public const string instantryAirDropAnimation = "Prefabs/eft_airDropIntantry";
    public const string HPState = "ui_status_normal";
    public const string m_eft_wavemov = "sceneEffect/eft_wavemov";
    public const string m_atk_effectPao = "fireEffect/attack_pao";
    public const string m_atk_effectgun = "fireEffect/atkEft_qiang";
    public const string m_attack_flame = "fireEffect/attack_flame";
    public const string m_eft_citysmoke = "fireEffect/eft_citysmoke";
    public const string m_eft_unitblast2 = "fireEffect/eft_unitblast_2";
    public const string m_eft_unitblast = "fireEffect/eft_unitblast";
    public const string m_eft_unitsmoke = "fireEffect/eft_unitsmoke";
    public const string m_hurt_bomb = "fireEffect/hurt_bomb";
    public const string m_hurt_cannon = "fireEffect/hurt_cannon";
    public const string m_hurt_flame = "fireEffect/hurt_flame";
    public const string m_hurt_mortar = "fireEffect/hurt_mortar";
    public const string m_hurt_rocketatk = "fireEffect/hurt_rocketatk";
    public const string m_PaoExplosion = "fireEffect/hurt_pao";
    public const string m_hurt_effectgun = "fireEffect/hurt_gun";
    public const string m_hurt_torpedo = "fireEffect/hurt_torpedo";
    public const string m_hurt_wavehurt = "fireEffect/hurt_wavehurt";
    public const string m_hurt_bigEffect = "fireEffect/Explosion16";
    public const string m_occupyEffect = "occupy_effect";
    public const string m_addBloodEffect = "blood";
    public const string m_shiqiUpEffect = "shiqi_up";
    public const string m_shiqiDownEffect = "shiqi_down";
    /// <summary>Given to the mark over a mission's target, which is found again by it.</summary>
    public const string m_missiontarget = "missiontarget";

    // Animations of units, and moments in them
    public const string attackAnimation = "attack";
    public const string moveAnimation = "move";
    public const string dieAnimation = "died";
    public const string standbyAnimation = "standby";
    public const string captureAnimation = "standby";
    public const string mShowDamageEventName = "damage";
    public const string mShowDamgeEffectName = "under";
}
