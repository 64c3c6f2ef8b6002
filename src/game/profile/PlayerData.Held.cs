namespace Sandtable.Game;

/// <summary>Troops and generals that fight in a saved battle: they are held for it and cannot be used elsewhere.</summary>
public static partial class PlayerData
{
    public static List<UseTroop> mUseTroopDatas = [];
    public static OrderedDictionary<int, UseGeneral> mUseGeneralDatas = [];

    /// <summary>Holds a troop for the battle being fought.</summary>
    public static void addUsedTroop(int troopId) =>
        mUseTroopDatas.Add(new UseTroop(troopId, Global.m_curSelectCamp, Global.curFightLevelId, Global.m_diffMode));

    public static bool isTroopUsed(int troopId) => mUseTroopDatas.Exists(one => one.m_idx == troopId);

    public static UseTroop? getUseTroopData(int troopId) => troopId < 0 ? null : mUseTroopDatas.Find(one => one.m_idx == troopId);

    /// <summary>All troops in the battle that holds this one.</summary>
    public static List<int> GetUseTroopDataList(int troopId) =>
        getUseTroopData(troopId) is { } held ? troopsIn(held.m_campType, held.levelIndexInCamp, held.m_levelMode) : [];

    public static void RemoveUsedTroopInLevel(int levelId, game_DiffcultMode mode, CampType camp)
    {
        int index = levelIndexInCamp(camp, levelId);
        foreach (UseTroop held in mUseTroopDatas.FindAll(one => one.isIn(camp, index, mode)))
        {
            startRecovery(held);
            mUseTroopDatas.Remove(held);
        }
    }

    public static void removeAllUsedToopInLevel()
    {
        mUseTroopDatas.ForEach(startRecovery);
        mUseTroopDatas.Clear();
    }

    public static void AddUsedGeneral(int generalId, CampType camp, int levelId, game_DiffcultMode mode) =>
        mUseGeneralDatas.TryAdd(generalId, new UseGeneral(generalId, camp, levelId, mode));

    public static UseGeneral? getUsedGeneral(int generalId) => mUseGeneralDatas.GetValueOrDefault(generalId);

    /// <summary>Whether the battle that holds the general still has its save. If not, its generals are free again.</summary>
    public static bool isGeneralInFighting(int generalId)
    {
        if (getUsedGeneral(generalId) is not { } held) return false;
        if (Global.HasMissionFile(held.levelIndexInCamp, held.m_levelMode, held.m_campType)) return true;
        releaseGenerals(held.m_campType, held.levelIndexInCamp, held.m_levelMode);
        return false;
    }

    /// <summary>Frees all generals of one battle.</summary>
    public static void RemoveUsedGeneral(int levelId, game_DiffcultMode mode, CampType camp) =>
        releaseGenerals(camp, levelIndexInCamp(camp, levelId), mode);

    public static void removeAllUsedGeneral()
    {
        Log.Info("removeall");
        mUseGeneralDatas.Clear();
    }

    private static List<int> troopsIn(CampType camp, int levelIndex, game_DiffcultMode mode) =>
        [.. mUseTroopDatas.Where(one => one.isIn(camp, levelIndex, mode)).Select(one => one.m_idx)];

    private static void startRecovery(UseTroop held)
    {
        if (getTroopData(held.m_idx) is { } troop) SpecialTroopRecover.UpdateReCoverTime(troop);
    }

    private static void releaseGenerals(CampType camp, int levelIndex, game_DiffcultMode mode)
    {
        foreach (UseGeneral held in mUseGeneralDatas.Values.Where(one => one.isIn(camp, levelIndex, mode)).ToList())
            mUseGeneralDatas.Remove(held.m_id);
    }
}
