namespace Sandtable.Game;

/// <summary>Which level of a chapter the map recommends.</summary>
public static class CampaignRules
{
    /// <summary>The first level with a battle to go on with, or open and not yet won. If there is none, the last open one.</summary>
    public static int recommended(IReadOnlyList<LevelData> levels, Func<LevelData, bool> hasSave, Func<LevelData, bool> isOpen, Func<LevelData, bool> isPassed)
    {
        int lastOpen = 0;
        for (int i = 0; i < levels.Count; i++)
        {
            bool open = isOpen(levels[i]);
            if (hasSave(levels[i]) || open && !isPassed(levels[i])) return i;
            if (open) lastOpen = i;
        }
        return lastOpen;
    }
}
