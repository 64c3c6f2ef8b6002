using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Does every reward name a kind that can be given, and a general or unit that exists?</summary>
public static class KnownRewards
{
    private static readonly (string Table, string Path, string Type, string Id)[] Rewards =
    [
        ("shop", "Info", "rewardTypes", "rewardIds"),
        ("dailyReward", "Group/Item", "rewardType", "rewardId"),
        ("starGift", "Info", "freeRewardType", "freeRewardId"),
        ("starGift", "Info", "payRewardType", "payRewardId"),
        ("starGift", "Info", "payRewardType2", "payRewardId2"),
        ("MedalPackChest", "FirstNode", "type", "rewardID"),
        ("GiftCode", "Info", "rewardType", "rewardID"),
        ("newPlayerTask", "Info", "rewardTypes", "rewardIds"),
        ("RechargeActivity", "Group/Item", "rewardType", "rewardId"),
        ("BattleGift", "Group/Gift/Item", "rewardType", "rewardId"),
    ];

    public static void Check(Sources sources, Report report)
    {
        HashSet<int> generals = Ids.Of(sources, "general"), units = Ids.Of(sources, "unit");
        foreach ((string table, string path, string typeName, string idName) in Rewards)
            foreach (TableRow row in sources.Rows(table, path))
                foreach ((string type, string id) in row.texts(typeName).Zip(row.texts(idName)))
                    switch ((RewardType)row.toInteger(typeName, type))
                    {
                        case RewardType.TYPE_GENERAL when !generals.Contains(First(row, idName, id)):
                            report.Add(row, $"{idName}: there is no general {id}");
                            break;
                        case RewardType.TYPE_TROOP when !units.Contains(First(row, idName, id)):
                            report.Add(row, $"{idName}: there is no unit {id}");
                            break;
                        case var kind when !Enum.IsDefined(kind) || kind == RewardType.TYPE_MAX:
                            report.Add(row, $"{typeName}: there is no reward of type {type}");
                            break;
                    }
    }

    /// <summary>The units that the player can be given.</summary>
    public static IEnumerable<int> Units(Sources sources) =>
        from reward in Rewards
        from row in sources.Rows(reward.Table, reward.Path)
        from one in row.texts(reward.Type).Zip(row.texts(reward.Id))
        where (RewardType)row.toInteger(reward.Type, one.First) == RewardType.TYPE_TROOP
        select First(row, reward.Id, one.Second);

    private static int First(TableRow row, string attribute, string id) => row.toInteger(attribute, id.Split('|')[0]);
}
