namespace Sandtable.Game;

/// <summary>What a code for the promoted game is worth.</summary>
public enum rewardLevel { nono = -1, firstLevel, secondLevel, thirdLevel, fourthLevel, max }

/// <summary>How far a player has come on the way to the best code, by what was spent in the store and by open levels.</summary>
public static class RewardLevels
{
    private const int m_someSpending = 999, m_muchSpending = 5000, m_someLevels = 10, m_manyLevels = 16;
    /// <summary>More open levels than these bring no better code.</summary>
    public const int AllLevels = 22;

    public static rewardLevel of(int spent, int levels) => spent switch
    {
        >= m_muchSpending => levels >= m_manyLevels ? rewardLevel.fourthLevel : rewardLevel.thirdLevel,
        >= m_someSpending => levels >= m_manyLevels ? rewardLevel.thirdLevel : rewardLevel.secondLevel,
        _ => levels >= AllLevels ? rewardLevel.secondLevel : levels >= m_someLevels ? rewardLevel.firstLevel : rewardLevel.nono,
    };

    /// <summary>A quarter for each level reached, and a part of one for the way to the next.</summary>
    public static float progress(int spent, int levels)
    {
        rewardLevel level = of(spent, levels);
        float p = spent, u = levels, some = m_someSpending, much = m_muchSpending - 1;
        float next = level switch
        {
            rewardLevel.nono => Math.Min(p / some, u / m_someLevels),
            rewardLevel.firstLevel => Math.Min(p / some, u / AllLevels),
            rewardLevel.secondLevel => p <= some ? p / some : Math.Min(p / much, u / m_manyLevels),
            rewardLevel.thirdLevel => p <= much ? p / much : u / m_manyLevels,
            _ => 1,
        };
        return Math.Min(((int)level + 1) * 0.25f + next * 0.25f, 1);
    }
}
