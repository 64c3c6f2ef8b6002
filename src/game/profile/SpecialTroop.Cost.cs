namespace Sandtable.Game;

/// <summary>What the player has paid for a troop: disbanding it never gives more.</summary>
public partial class SpecialTroop
{
    /// <summary>Money paid for levels, whatever unit the troop used then.</summary>
    public int m_levelsPaid;
    /// <summary>The first promotion costs nothing.</summary>
    public bool m_isPromotedFree;

    /// <summary>
    /// The price of its levels, as far as they were paid for. Those that it has fought for, or had when it came, have cost
    /// nothing.
    /// </summary>
    public int levelsWorth()
    {
        int unearned = Math.Max(0, experienceOf(getLevel()) - getExp());
        return (int)Math.Min(GetLevelPrice(), m_levelsPaid + (long)unearned * config.m_upgradeMoneyBase);
    }

    /// <summary>
    /// What the levels have cost if nothing else is known: as if all had been bought, with the cheapest unit that the troop may
    /// use, but for those that a unit brings with it.
    /// </summary>
    internal int supposedPaid()
    {
        (int given, int cheapest) = (0, int.MaxValue);
        foreach ((int id, _) in m_useablePiecesData)
            if (GameConfigData.mPiecesConfig.TryGetValue(id, out PiecesConfig unit))
                (given, cheapest) = (Math.Max(given, unit.troopMinLevel), Math.Min(cheapest, unit.m_upgradeMoneyBase));
        int bought = experienceOf(getLevel()) - experienceOf(given);
        return bought > 0 ? bought * cheapest : 0;
    }

    private static int experienceOf(int level) => GameConfigData.mTroopExpData.GetValueOrDefault(level)?.m_totalExp ?? 0;
}
