namespace Sandtable.Game;

/// <summary>Which level of a chapter the map recommends.</summary>
public static class CampaignRules
{
    /// <summary>
    /// The level with a battle to go on with; else the one that the player looked at or fought last, until he has won it.
    /// Then the first open one not yet won, and if there is none, the last one again, or else the last open one.
    /// </summary>
    /// <param name="last">Its place in the list, -1 if it is of another chapter.</param>
    public static int recommended(IReadOnlyList<LevelData> levels, Func<LevelData, bool> hasSave, Func<LevelData, bool> isOpen,
        Func<LevelData, bool> isPassed, int last = -1, bool isLastWon = false)
    {
        bool canStay = last >= 0 && isOpen(levels[last]);
        int next = -1, lastOpen = 0;
        for (int i = 0; i < levels.Count; i++)
        {
            if (hasSave(levels[i])) return i;
            if (!isOpen(levels[i])) continue;
            lastOpen = i;
            if (next < 0 && !isPassed(levels[i])) next = i;
        }
        if (canStay && (!isLastWon || next < 0)) return last;
        return next >= 0 ? next : lastOpen;
    }
}
