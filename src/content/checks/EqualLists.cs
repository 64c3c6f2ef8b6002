using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Are lists that belong together equally long?</summary>
public static class EqualLists
{
    private static readonly (string Table, string Path, string Attributes)[] Lists =
    [
        ("shop", "Info", "rewardTypes rewardIds rewardNums"),
        ("general", "Info", "skill skillUnlock"),
        ("newPlayerTask", "Info", "rewardTypes rewardIds rewardNums"),
        ("GiftCode", "Info", "rewardType rewardID rewardNum"),
        ("RechargeActivity", "Group/Item", "rewardType rewardId rewardNum"),
        ("BattleGift", "Group/Gift/Item", "rewardType rewardId rewardNum rewardPic"),
        ("level", "Item", "gold population"),
        ("activity", "Info", "key rate"),
    ];

    public static void Check(Sources sources, Report report)
    {
        foreach ((string table, string path, string attributes) in Lists)
            foreach (TableRow row in sources.Rows(table, path))
                if (attributes.Split(' ').Select(attribute => row.texts(attribute).Count).Distinct().Count() > 1)
                    report.Add(row, $"the lists {attributes.Replace(" ", ", ")} differ in length");
    }
}
