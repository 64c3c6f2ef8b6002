namespace Sandtable.Game;

/// <summary>The player's special troops. A troop is active or recycled, and never gone.</summary>
public static partial class PlayerData
{
    public static List<SpecialTroop> mTroopDatas = [], mRecycledTroopList = [];
    public static OrderedDictionary<CampType, int> mTroopSlotCount = [];

    // How the troop list is shown
    public static bool useAutoSort;
    public static pieces_type screenCondition = pieces_type.pieces_type_none;
    public static int sortCondition;
    public static bool isAsc;

    /// <summary>Cures bought with medals in this battle, and those not yet applied.</summary>
    private static int mUsedMedalToCureTroopTimes, mMedalToCureTroopPropCount;

    public static int UsedMedalToCureTroopTimes { get => mUsedMedalToCureTroopTimes; set => mUsedMedalToCureTroopTimes = value; }
    public static int MedalToCureTroopPropCount { get => mMedalToCureTroopPropCount; set => mMedalToCureTroopPropCount = value; }

    public static void clearTroopMedalCureData() => mUsedMedalToCureTroopTimes = 0;

    public static SpecialTroop addSpecialTroop(CampType camp, string name, int piecesId, int iconId)
    {
        Global.OnEventTDU("tro_buy", "id," + piecesId);
        var troop = new SpecialTroop(camp, name, piecesId, iconId, newGain: true);
        mTroopDatas.Add(troop);
        return troop;
    }

    /// <summary>An active or a recycled troop.</summary>
    public static SpecialTroop? getTroopData(int troopId)
    {
        if (troopId < 0) return null;
        return mTroopDatas.Find(one => one.m_idx == troopId) ?? mRecycledTroopList.Find(one => one.m_idx == troopId);
    }

    public static void RecycleTroop(SpecialTroop troop)
    {
        if (!mTroopDatas.Remove(troop)) return;
        troop.m_IsBindingGeneral = troop.m_IsBindingInGerUi = troop.m_IsBindingInUssrUi = false;
        troop.m_BindingUssrId = troop.m_BindingGerId = ConstantData.invalid;
        AwakeningManager.Instance.RemoveAwakeningTroop(troop.m_idx);
        mRecycledTroopList.Add(troop);
    }

    public static void RedeemTroop(SpecialTroop troop)
    {
        if (mRecycledTroopList.Remove(troop)) mTroopDatas.Add(troop);
        saveToFile();
    }

    public static bool CheckIsRecycled(SpecialTroop troop) => mRecycledTroopList.Contains(troop);

    public static List<SpecialTroop> getAllTroopList(bool recycled) => recycled ? mRecycledTroopList : mTroopDatas;

    public static int getAllTroopCount(bool withRecycled) => mTroopDatas.Count + (withRecycled ? mRecycledTroopList.Count : 0);

    public static int getTroopCountByCamp(CampType camp) => mTroopDatas.Count(one => one.m_campType == camp);

    /// <summary>Ids count up. They stay unique even when a troop had to be left out of a damaged save.</summary>
    internal static int nextTroopId()
    {
        int next = getAllTroopCount(true);
        foreach (SpecialTroop one in mTroopDatas) next = Math.Max(next, one.m_idx + 1);
        foreach (SpecialTroop one in mRecycledTroopList) next = Math.Max(next, one.m_idx + 1);
        return next;
    }
}
