/*
 * Joins three sources for each level plan: its row in the level table, found by the plan's object
 * name, the player that the level names as its user, and the product configuration of that player.
 * Each recommended unit that no list of that configuration contains is reported.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Can the user's factories make what the briefing recommends?</summary>
public static class RecommendedUnits
{
    /// <summary>
    /// The product configuration is static game data and must be loaded before this runs.
    /// </summary>
    public static void Check(Sources sources, Report report)
    {
        Dictionary<string, TableRow> levels = LevelPlan.Rows(sources);
        foreach (LevelPlan plan in LevelPlan.Once(sources))
        {
            IEnumerable<TableRow> players = plan.Level.children("side").SelectMany(side => side.children("player"));
            TableRow user = players.First(player => player.text("id") == plan.Level.text("user"));
            // A plan without a table row, or a user without a product configuration, has nothing
            // to compare and is passed over.
            if (!levels.TryGetValue(plan.Level.text("object"), out TableRow? level)) continue;
            if (!GameConfigData.mProductConfig.TryGetValue(user.integer("product"), out ProductConfig? made)) continue;
            foreach (int unit in level.integers("recommendUnit"))
                if (!made.productList.Values.Any(list => list.Contains(unit))) report.Add(level, $"recommendUnit: no factory of this battle makes {unit}");
        }
    }
}
