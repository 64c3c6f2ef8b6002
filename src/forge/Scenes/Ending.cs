namespace Sandtable.Forge;

/// <summary>How a battle leaves its field.</summary>
public enum Ending
{
    Fire,
    /// <summary>It burns, and ships lie sunk before it.</summary>
    BurntHarbour,
    Peace, Rain, Snow, Fog,
}

/// <summary>What the closing texts of the levels say; where they tell of nothing else, it burns.</summary>
public static class Endings
{
    private static readonly Dictionary<int, Ending> ByLevel = new()
    {
        [0] = Ending.Peace, [102] = Ending.BurntHarbour, [103] = Ending.Peace, [111] = Ending.BurntHarbour, [112] = Ending.Snow,
        [306] = Ending.Peace, [307] = Ending.Peace, [309] = Ending.Peace, [312] = Ending.Peace,
        [903] = Ending.Fog, [904] = Ending.Fog, [905] = Ending.Rain, [906] = Ending.Rain, [907] = Ending.Peace, [908] = Ending.Peace,
    };

    public static Ending Of(int level) => ByLevel.GetValueOrDefault(level);
}
