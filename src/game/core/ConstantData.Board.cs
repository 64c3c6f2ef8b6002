namespace Sandtable.Game;

public static partial class ConstantData
{
    // What marks a tile that can be chosen; the view gives each its sign
    public const string m_attackFlag = "attackflag";
    public const string m_buildFlag = "buildFlag";
    public const string m_moveFlag = "moveflag";
    public const string m_removeFlag = "removeFlag";
    public const string m_flyFlag = "flyflag";
    public const string m_loadFlag = "load_flag";
    public const string m_debuskFlag = "debus_flag";
    public const string m_bujiFlag = "buji_flag";
    public const string m_takeoffFlag = "takeoffFlag";
    public const string m_landingFlag = "landingFlag";
    public const string m_addHpFalh = "addblood_flag";
    public const string m_addHpWithMedalProp = "m_addHpWithMedalProp";
    public const string occupyflag = "occupyflag";
    /// <summary>Given to the mark over a mission's target, which is found again by it.</summary>
    public const string m_missiontarget = "missiontarget";

    // Animations of units, and moments in them
    public const string attackAnimation = "attack";
    public const string moveAnimation = "move";
    public const string dieAnimation = "died";
    public const string standbyAnimation = "standby";
    public const string captureAnimation = "standby";
    public const string mShowDamageEventName = "damage";
}
