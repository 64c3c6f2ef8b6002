using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Do the levels of each camp stand in the order by which progress is saved, event levels last?</summary>
public static class LevelOrder
{
    public static void Check(Sources sources, Report report)
    {
        foreach (var camp in sources.Rows("level", "Item").GroupBy(row => row.integer("camp")))
        {
            bool events = false;
            foreach ((int position, TableRow row) in camp.Index())
            {
                bool isEvent = row.integer("isEvent") == 1;
                if (row.integer("realLevel") != position) report.Add(row, $"realLevel: must be {position}, its position in the camp");
                if (events && !isEvent) report.Add(row, "stands behind an event level");
                events |= isEvent;
                if (camp.Key == (int)CampType.campType_teach) continue;
                if (row.texts("taskIds").Count != 9) report.Add(row, "taskIds: needs three for each difficulty");
                if (row.texts("diamond").Count != (isEvent ? 3 : 9)) report.Add(row, $"diamond: needs {(isEvent ? 3 : 9)} values");
                string name = row.text("prefab").Split('/')[^1];
                if (!name.Contains("Level") || !name.Contains("Ger") && !name.Contains("SU"))
                    report.Add(row, "prefab: the last name must hold \"Level\" and \"Ger\" or \"SU\": saves are found by it");
            }
        }
    }
}
