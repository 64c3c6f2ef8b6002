namespace Sandtable.Game;

/// <summary>Currencies and technologies.</summary>
public static partial class PlayerData
{
    private static int m_money, m_medal, m_honor, m_ownEggCount;

    /// <summary>Technologies of each camp, in the order they were unlocked.</summary>
    public static OrderedDictionary<CampType, List<int>> m_playerScienceDic = [];

    public static int Money { get => m_money; set => m_money = value; }

    public static int Medal { get => m_medal; set => m_medal = value; }

    /// <summary>The one currency that tells the resource bars by itself.</summary>
    public static int Honor
    {
        get => m_honor;
        set
        {
            m_honor = value;
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        }
    }

    public static int OwnEggCount { get => m_ownEggCount; set => m_ownEggCount = value; }

    public static bool IsPlayerHasScience(int id, CampType camp) => getPlayerScienceByCamp(camp)?.Contains(id) ?? false;

    public static bool IsPlayerCanUnlockScience(int id, CampType camp) =>
        getTechnologyPointByCamp(camp) >= GameConfigData.mScienceData[id].m_needPoint;

    public static int getTechnologyPointByCamp(CampType camp) => sciencesOf(camp).Sum(one => one.m_techlogyPoint);

    public static void addScienceByCamp(int id, CampType camp)
    {
        if (!m_playerScienceDic.TryGetValue(camp, out List<int>? ids)) m_playerScienceDic[camp] = ids = [];
        ids.Add(id);
    }

    public static List<int>? getPlayerScienceByCamp(CampType camp) => m_playerScienceDic.GetValueOrDefault(camp);

    public static List<int>? getPlayerScienceByCamp(CampType camp, ScienceType type) =>
        m_playerScienceDic.ContainsKey(camp) ? [.. sciencesOf(camp).Where(one => one.m_type == type).Select(one => one.m_id)] : null;

    /// <summary>The units that the camp's technologies unlock.</summary>
    public static List<int> getUnlockPieceIdListByCamp(CampType camp) => [.. firstRelated(camp, ScienceType.type_unlock)];

    /// <summary>The skills that the camp's technologies give.</summary>
    public static int[] getReformSkillIdByCamp(CampType camp) => [.. firstRelated(camp, ScienceType.type_reform)];

    private static IEnumerable<int> firstRelated(CampType camp, ScienceType type) =>
        sciencesOf(camp).Where(one => one.m_type == type && one.m_relatedID.Count > 0).Select(one => one.m_relatedID[0]);

    // A technology that left the table stays in the save and counts for nothing.
    private static IEnumerable<ScienceData> sciencesOf(CampType camp)
    {
        foreach (int id in getPlayerScienceByCamp(camp) ?? [])
            if (GameConfigData.mScienceData.TryGetValue(id, out ScienceData? science)) yield return science;
    }
}
