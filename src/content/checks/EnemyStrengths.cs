using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Is the enemy at least as tough, and does he strike at least as hard, on every higher difficulty? People compare.</summary>
public static class EnemyStrengths
{
    public static void Check(Sources sources, Report report)
    {
        foreach (LevelPlan plan in LevelPlan.Once(sources))
            foreach (string strength in (string[])["enemyHp", "enemyAtk"])
            {
                float before = 0;
                foreach (TableRow difficulty in plan.Level.children("difficulty").OrderBy(one => one.integer("id")))
                {
                    TableRow set = difficulty.children("set").LastOrDefault(one => one.optional(strength) != null, difficulty);
                    float now = set.optional(strength) == null ? 1 : set.number(strength);
                    if (now < before) report.Add(set, $"{strength}: the enemy is weaker than on the difficulty below");
                    before = now;
                }
            }
    }
}
