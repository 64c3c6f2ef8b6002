namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public static partial class PlayerData
{
    /// <summary>Keeps a downloaded copy beside the save, to be uploaded for another account.</summary>
    public static void loadFromBackup_New(byte[] buf) => Files.Save(Global.mWritePath + "gamedata_new.assets", buf, keepLast: false);

    public static List<DailyTaskData> GetPlayerTaskdata() => dailytaskdata;
    public static bool IsPlayerHasScience() => m_playerScienceDic.Count > 0;

    /// <summary>Opens the next level of the selected camp.</summary>
    public static void openOneLevel()
    {
        openScreensAndModes();
        CampType camp = Global.m_curSelectCamp;
        if (camp is CampType.campType_Axis or CampType.campType_Ussr && getOpenLevel(camp) < Global.m_maxLevel[(int)camp - 1])
        {
            giveAllStars(camp, getOpenLevel(camp));
            addOpenLevel(camp);
        }
        m_curOpenedCountry[1] = m_curOpenedCountry[2] = true;
    }

    public static int getGeneralNumWithMainSkill(int countryId) => mGeneralDatas.Count(one =>
        GameConfigData.mGeneralDatas[one.Key].m_countryId == countryId && one.Value.getSkillIdxBySortIdx(0) >= 0);

    public static bool CheckGeneralCanAwakening() => mGeneralDatas.Values.Any(one => one.Level > 24);

    public static List<int> GetTroopListByOtherData(CampType camp, int levelId, game_DiffcultMode mode) =>
        troopsIn(camp, levelIndexInCamp(camp, levelId), mode);

    public static CampType getGeneralUsedCountry(int generalId) => getUsedGeneral(generalId)?.m_campType ?? CampType.campType_none;
    public static void checkScience(int id, CampType camp) { }
    public static bool CheckIsRecycled(int troopId) => mRecycledTroopList.Exists(one => one.m_idx == troopId);
    public static bool hasTroopPieces(int piecesId) => mTroopDatas.Exists(one => one.m_piecesId == piecesId);

    public static List<SpecialTroop> getCountryTroopLsit(CampType camp, int exceptTroopId) =>
        mTroopDatas.FindAll(one => one.m_campType == camp && one.m_idx != exceptTroopId);

    public static int getTroopSlot(CampType camp) => mTroopSlotCount.GetValueOrDefault(camp, 1);
    public static int getAllTroopSlotCount() => mTroopSlotCount.Values.Sum();
    public static void addTroopSlot(CampType camp) => mTroopSlotCount[camp] = mTroopSlotCount.GetValueOrDefault(camp) + 1;
    public static DateTime GetBuyMonthlyCardTime { get => m_BuyMonthlyCardTime; set => m_BuyMonthlyCardTime = value; }
    public static DateTime GetBuyLevelVIPTime { get => m_BuyLevelVIPTime; set => m_BuyLevelVIPTime = value; }
}
