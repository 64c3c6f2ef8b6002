namespace Sandtable.Game;

/// <summary>What technologies cost.</summary>
public static class TechnologyDeals
{
    /// <param name="isFree">The first one is a present.</param>
    public static Deal research(ScienceData science, CampType camp, bool isFree) =>
        new(isFree ? default : TechnologyRules.priceOf(science), () =>
        {
            PlayerData.addScienceByCamp(science.m_id, camp);
            SevenDayActivityManager.onGetTechPoint(science.m_id);
            NewPlalyerTaskManager.onScienceUpgrade();
        }) { isOffered = !PlayerData.IsPlayerHasScience(science.m_id, camp) };
}
