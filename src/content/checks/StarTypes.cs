using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Is every star goal of a type that a battle can earn? Only a lesson of the training, which is no star, needs none.</summary>
public static class StarTypes
{
    private static readonly level_task[] NeverEarned = [level_task.level_task_none, level_task.level_task_product, level_task.level_task_max];

    public static void Check(Sources sources, Report report)
    {
        HashSet<int> stars = [.. sources.Rows("level", "Item").SelectMany(level => level.integers("taskIds"))];
        foreach (TableRow row in sources.Rows("levelTask", "Item"))
        {
            var type = (level_task)row.integer("type");
            if (type == level_task.level_task_none && !stars.Contains(row.integer("id"))) continue;
            if (!Enum.IsDefined(type) || NeverEarned.Contains(type)) report.Add(row, $"type: no battle earns a star of type {(int)type}");
        }
    }
}
