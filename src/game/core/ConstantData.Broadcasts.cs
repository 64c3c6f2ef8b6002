/*
 * Holds the string keys under which BroadcastCenter files its listeners, along with names of
 * preferences. A broadcast key works only once registerBroadcast has added it: before that
 * addListener returns false and BoradCast drops the message. Keys are compared exactly, case
 * included, and two constants of equal value would share their listeners.
 */
namespace Sandtable.Game;

public static partial class ConstantData
{
    // Names of the broadcasts
    public const string REFRESH_BIGMAP = "refresh_bigmap";
    public const string SHOW_TOAST = "show_toast";
    public const string LOGIN_SUCCESS = "login_success";
    public const string ADD_SPECIAL_TROOP = "add_specialTroop";
    /// <summary>
    /// BaseUI.onRewards listens to this and to BUY_SUCCESS with one delegate, so sending both runs
    /// a screen's callback twice.
    /// </summary>
    public const string REFRESH_REFRESH_MONEY = "refresh_money";
    public const string BUY_SUCCESS = "buy_success";
    public const string REFRESH_REDDOT = "refresh_reddot";
    public const string MOREGAMES_REFRESHREDPOINT = "moreGames_RefreshRedPoint";
    public const string REFRESH_GFITICON = "refresh_gifticon";
    public const string TECH_HELP = "tech_help";
    public const string Troop_Guide = "troop_guide";
    public const string TroopBack_Guide = "troopback_guide";
    public const string REFRESH_ROULETTEREWARD = "refresh_roulettereward";
    public const string SHOWTIPS = "showtips";
    public const string CLOSE_ROULETTE = "close_roulette";
    public const string REFRESH_FIRSTCHARGEDOT = "refresh_firstchargedot";
    public const string SHOWTASKREDPOINT = "showtaskredpoint";
    /// <summary>
    /// Spelled with an underscore, unlike SHOWTASKREDPOINT, so neither value can be derived from
    /// the other.
    /// </summary>
    public const string HIDETASKREDPOINT = "hide_taskredpoint";
    public const string CANWATCHADS = "canWatchAds";
    public const string REFRESH_SHOPID_TEST = "refresh_shopId_test";
    public const string GETADJUSTPLAYERPERMISSION = "getAdjustPlayerPermission";
    public const string TRIGGERUPDATEMIWU = "triggerUpdateMiWu";
    public const string DELETELEVELSAVE = "deleteLevelSave";
    public const string BPLEVELUP = "bpLevelUp";
    public const string NEW_DAY = "newDay";
    public const string GETBPREWARD = "getBPReward";
    public const string CHANGELANGUAGE = "changeLanguage";

    // Names of preferences
    /// <summary>Path of the last battle save.</summary>
    public const string recentRecodeFileSaveKey = "recent_save";
    public const string mPiecesAbName = "pieces";
    /// <summary>
    /// Changing the value of a preference's name leaves whatever was stored under the old one
    /// unfound.
    /// </summary>
    public const string BattlePassGiftRed = "BPGiftRedPoint";
    public const string BattlePassMissionRed = "BPMissionRedPoint";
    public const string HasClickDailyGift = "hasClickDailyGift";
}
