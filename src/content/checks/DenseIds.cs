using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Do the ids that are also positions run 0, 1, 2 ...?</summary>
public static class DenseIds
{
    private static readonly (string Table, string Lists, string Element, string Key)[] Lists =
    [
        ("tips", "", "Info", "ID"),
        ("exp", "", "Item", "id"),
        ("dailyReward", "Group", "Item", "id"),
        ("BattleGiftMission", "Info", "Item", "id"),
        ("BattleGift", "Group/Gift", "Item", "id"),
    ];

    public static void Check(Sources sources, Report report)
    {
        foreach ((string table, string lists, string element, string key) in Lists)
            foreach (TableRow list in lists == "" ? [sources.Table(table)] : sources.Rows(table, lists))
                foreach ((int position, TableRow row) in list.children(element).Index())
                    if (row.integer(key) != position) report.Add(row, $"{key}: must be {position}, its position");
    }
}
