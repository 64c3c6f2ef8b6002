namespace Sandtable.Game;

/// <summary>What a code for the promoted game is worth.</summary>
public enum rewardLevel { nono = -1, firstLevel, secondLevel, thirdLevel, fourthLevel, max }

/// <summary>How far a player has come on the way to the best code, by what was spent in the store and by open levels.</summary>
public static class RewardLevels
{
    private const int SomeSpending = 999, MuchSpending = 5000, SomeLevels = 10, ManyLevels = 16;
    /// <summary>More open levels than these bring no better code.</summary>
    public const int AllLevels = 22;

    public static rewardLevel of(int spent, int levels) => spent switch
    {
        >= MuchSpending => levels >= ManyLevels ? rewardLevel.fourthLevel : rewardLevel.thirdLevel,
        >= SomeSpending => levels >= ManyLevels ? rewardLevel.thirdLevel : rewardLevel.secondLevel,
        _ => levels >= AllLevels ? rewardLevel.secondLevel : levels >= SomeLevels ? rewardLevel.firstLevel : rewardLevel.nono,
    };

    /// <summary>A quarter for each level reached, and a part of one for the way to the next.</summary>
    public static float progress(int spent, int levels)
    {
        rewardLevel level = of(spent, levels);
        float p = spent, u = levels, some = SomeSpending, much = MuchSpending - 1;
        float next = level switch
        {
            rewardLevel.nono => Math.Min(p / some, u / SomeLevels),
            rewardLevel.firstLevel => Math.Min(p / some, u / AllLevels),
            rewardLevel.secondLevel => p <= some ? p / some : Math.Min(p / much, u / ManyLevels),
            rewardLevel.thirdLevel => p <= much ? p / much : u / ManyLevels,
            _ => 1,
        };
        return Math.Min(((int)level + 1) * 0.25f + next * 0.25f, 1);
    }
}
