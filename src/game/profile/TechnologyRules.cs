namespace Sandtable.Game;

/// <summary>Which technologies can be researched, and where they stand in their tree.</summary>
public static class TechnologyRules
{
    /// <summary>Whether the camp has the points and what it builds on. Owned ones pass, too.</summary>
    public static bool isReachable(ScienceData science, CampType camp) =>
        PlayerData.IsPlayerCanUnlockScience(science.m_id, camp) && hasPrevious(science, camp);

    /// <summary>Whether the camp has the price besides.</summary>
    public static bool canUnlock(ScienceData science, CampType camp) => isReachable(science, camp) && priceOf(science).isAffordable;

    public static Price priceOf(ScienceData science) => new(medals: science.m_costMedal, money: science.m_costCash);

    public static bool hasPrevious(ScienceData science, CampType camp) =>
        science.m_preId < 0 || PlayerData.IsPlayerHasScience(science.m_preId, camp);

    /// <summary>Something is left that points open.</summary>
    public static bool isWaitingForPoints(CampType camp) => GameConfigData.mScienceGroup.Values.Where(group => group.m_camp == (int)camp)
        .SelectMany(group => group.m_sicienceDatas).Any(one => one.m_needPoint > 0 && !PlayerData.IsPlayerHasScience(one.m_id, camp));

    /// <summary>How many of a group could be researched now.</summary>
    public static int ready(ScienceGroup group, CampType camp) =>
        group.m_sicienceDatas.Count(one => !PlayerData.IsPlayerHasScience(one.m_id, camp) && canUnlock(one, camp));

    /// <summary>Where the player goes on: what he can research now, else what comes next; the last one if he has all.</summary>
    public static ScienceData next(ScienceGroup group, CampType camp)
    {
        List<ScienceData> missing = group.m_sicienceDatas.FindAll(one => !PlayerData.IsPlayerHasScience(one.m_id, camp));
        return missing.Find(one => canUnlock(one, camp)) ?? missing.Find(one => hasPrevious(one, camp)) ?? missing.FirstOrDefault()
            ?? group.m_sicienceDatas[^1];
    }

    /// <summary>The technology that brings a unit, and its group; none for what everybody has from the start.</summary>
    public static (ScienceGroup group, ScienceData science)? bringing(int unit, CampType camp)
    {
        foreach (ScienceGroup group in GameConfigData.mScienceGroup.Values.Where(one => one.m_camp == (int)camp))
            if (group.m_sicienceDatas.Find(one => one.m_type == ScienceType.type_unlock && one.m_relatedID.Contains(unit)) is { } science)
                return (group, science);
        return null;
    }

    public static bool isOpen(ScienceGroup group) => PlayerData.getOpenLevel((CampType)group.m_camp) >= group.m_unLockMission;

    /// <summary>
    /// Column and row of each technology. The main line runs to the right from the group's sign in column 0; what else
    /// becomes possible hangs below. One whose predecessor is missing, or waits for it in a circle, joins the main line.
    /// </summary>
    public static Dictionary<int, (int column, int row)> places(IReadOnlyList<ScienceData> sciences)
    {
        Dictionary<int, (int column, int row)> places = [];
        HashSet<(int, int)> taken = [(0, 0)];
        List<ScienceData> waiting = [.. sciences];
        while (waiting.Count > 0)
        {
            int before = waiting.Count;
            for (int i = 0; i < waiting.Count; i++)
            {
                ScienceData one = waiting[i];
                if (one.m_preId >= 0 && !places.ContainsKey(one.m_preId)) continue;
                put(one, one.m_preId >= 0 ? places[one.m_preId] : (0, 0));
                waiting.RemoveAt(i--);
            }
            if (waiting.Count < before) continue;
            Log.Error($"Technology {waiting[0].m_id} builds on {waiting[0].m_preId}, which its group does not lead to");
            put(waiting[0], (0, 0));
            waiting.RemoveAt(0);
        }
        return places;

        void put(ScienceData one, (int column, int row) place)
        {
            bool isMain = one.m_type == ScienceType.type_base || one.m_preId < 0;
            do place = isMain ? (place.column + 1, place.row) : (place.column, place.row + 1);
            while (!taken.Add(place));
            places[one.m_id] = place;
        }
    }
}
