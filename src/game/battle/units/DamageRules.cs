namespace Sandtable.Game;

/// <summary>The arithmetic of a strike, on plain numbers. Chances are percent points, factors are fractions.</summary>
public static class DamageRules
{
    /// <summary>Low morale costs up to a fifth of the defence, high morale adds as much.</summary>
    public static float moraleDefence(int morale) => Math.Clamp(0.8f + 0.4f * morale / (200f - morale), 0.8f, 1.2f);

    public static float moraleCritical(int morale) => 100 * Math.Max(0, 0.5f * morale / (200f - morale) * 0.5f);

    public static float rankFactor(float bonusPerRank, int rank) => 1 + bonusPerRank * rank;

    /// <summary>A wounded unit strikes weaker, but never below four fifths.</summary>
    public static float woundFactor(float hp, float maxHp) => maxHp > 0 ? Math.Max(hp / maxHp, 0.8f) : 1;

    /// <summary>What armour lets through; no armour keeps more than seven tenths out.</summary>
    public static float throughDefence(float attack, float defence) => attack * (1 - 0.7f * defence / (defence + 50));

    /// <summary>A certain critical hit (100 and more) is not held back by the limit.</summary>
    public static float criticalRate(float rate, int limit, float extra) => (rate < 100 && rate > limit ? limit : rate) + extra;

    public static int missRate(int rate, int limit, int extra) => Math.Min(rate, limit) + extra;

    /// <param name="attack">Attack that came through the defence, a critical hit included.</param>
    /// <param name="flat">Added at the end, whatever the factors.</param>
    /// <param name="reduce">Share that the striker loses; its sign does not matter.</param>
    /// <param name="guard">Share that the target keeps out; its sign does not matter.</param>
    public static float dealt(float attack, float flat, float add, float reduce, float harmed, float guard, float mole, float scale)
    {
        reduce = Math.Max(-Math.Abs(reduce), -1);
        guard = Math.Max(-Math.Abs(guard), -1);
        if (add < 0)
        {
            Log.Warn("A table is wrong: what adds to damage must not be negative");
            add = 0;
        }
        return flat + (1 + reduce) * (1 + add + Math.Max(harmed, 0) + guard) * scale * attack * (mole > 0 ? mole : 1);
    }

    /// <summary>From the <paramref name="start"/>-th answer of a turn on, each is weaker than the one before, down to a limit.</summary>
    public static float dampedAnswer(float damage, int answers, int start, float step, float limit)
    {
        int steps = answers - start + 1;
        return steps <= 0 ? damage : damage * (1 - Math.Min(step * steps, limit));
    }

    /// <summary>Experience for a kill: up to a fifth more for a victim of higher rank.</summary>
    public static int killExp(int victimRank, int killerRank, int dropped)
    {
        int above = victimRank - killerRank;
        return (int)MathF.Ceiling((above < 0 ? 1 : 1 + 0.05f * Math.Min(above, 4)) * dropped);
    }
}
