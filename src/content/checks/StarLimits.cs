/*
 * Works out, for each difficulty of a level, the earliest round that a star for quick victory asks
 * for, and compares it with the turn limit of each side task whose kind is in Deeds. The limit
 * comes from the difficulty if it changes the task, otherwise from the task itself.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>A victory ends the battle: does every deed that earns a star have an earlier limit than the star for a quick victory?</summary>
public static class StarLimits
{
    private const int StarsEach = 3;

    private static readonly string[] Deeds = ["Occupy", "KillTargetInTurn", "KillNumInTurn", "KillTargetTagPieces"];

    public static void Check(Sources sources, Report report)
    {
        Dictionary<string, TableRow> levels = LevelPlan.Rows(sources);
        Dictionary<int, TableRow> stars = sources.Rows("levelTask", "Item").ToDictionary(row => row.integer("id"));
        foreach (LevelPlan plan in LevelPlan.Once(sources))
        {
            if (!levels.TryGetValue(plan.Level.text("object"), out TableRow? level)) continue;
            List<int> ids = level.integers("taskIds");
            foreach (TableRow difficulty in plan.Level.children("difficulty"))
            {
                // The ids stand in groups of three by difficulty: difficulty 2 skips three and
                // takes the fourth to sixth. Without a star for rounds the result is int.MaxValue,
                // which no ordinary limit reaches.
                int quick = ids.Skip(StarsEach * (difficulty.integer("id") - 1)).Take(StarsEach).Select(id => stars.GetValueOrDefault(id))
                    .OfType<TableRow>().Where(star => star.integer("type") == (int)level_task.level_task_round)
                    .Select(star => star.integer("value")).DefaultIfEmpty(int.MaxValue).Min();
                foreach (var (task, i) in plan.Level.children("side-task").Select((task, i) => (task, i)))
                {
                    // The last change for a task wins, as it does in LevelCompiler.AddTasks.
                    TableRow limit = difficulty.children("side-turns").LastOrDefault(one => one.integer("task") == i, task);
                    string key = limit == task ? "turns" : "value";
                    // An equal limit is reported too: with victory by round 8, a limit of 8 fails
                    // and 7 passes.
                    if (Deeds.Contains(task.text("kind")) && limit.integer(key) >= quick)
                        report.Add(limit, $"{key}: the star for victory by round {quick} leaves no time for this one");
                }
            }
        }
    }
}
