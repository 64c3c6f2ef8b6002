/*
 * Reads the goals set for the player and the rewards of timed activities: daily, seven-day and
 * new-player tasks, gifts by camp and recharge tiers. Each reader packs the rows of one file into
 * records, and several attributes hold small lists whose separators differ from file to file.
 * ParserSevenDayTask fills two places, its own table and the shared list
 * GameConfigData.mSevenDayRewards, and empties both at the start. The recharge reader nests a
 * table of tiers in each activity.
 */
namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    public static void ParserDailyTask(OrderedDictionary<int, DailyTaskConfig> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("dailyQuest", "Quest", "Info"))
        {
            // The order is money, medals, honour: "100,5,2" gives 100, 5 and 2. Fewer than three
            // parts fail, and parts after the third are ignored.
            string[] reward = row.parts("reward", row.text("reward"), ',', 3);
            // An empty needUnitType counts as 0, while level needs at least one number.
            row.add(table, row.integer("id"), new DailyTaskConfig
            {
                m_id = row.integer("id"),
                m_des = row.text("describe"),
                m_level = row.integers("level"),
                m_tasktype = (TaskType)row.integer("type"),
                m_needValue = row.integer("needValue"),
                m_needUnitType = row.integer("needUnitType", whenEmpty: 0),
                m_rewardMoney = row.toInteger("reward", reward[0]),
                m_rewardMedal = row.toInteger("reward", reward[1]),
                m_rewardHonor = row.toInteger("reward", reward[2]),
            });
        }
    }

    /// <summary>Milestones are no tasks: they go to a list of their own, shown by position.</summary>
    public static void ParserSevenDayTask(OrderedDictionary<int, SevenDayTaskConfig> table)
    {
        table.Clear();
        // The milestones have no key that would reveal a repeat, so a second reading would double
        // them if the list were not emptied here.
        GameConfigData.mSevenDayRewards.Clear();
        foreach (TableRow row in translatedRows("7DayQuest", "Quest", "Info"))
        {
            // An empty reward amount becomes 0, but its attribute must be there; rewardID may be
            // empty or missing and is then -1.
            SevenDayTaskConfig task = new()
            {
                mId = row.integer("id"),
                mName = row.text("name"),
                mDescrib = row.text("describe"),
                mDay = row.integer("date"),
                mType = (SevenDayTaskType)row.integer("type"),
                TargetValue = row.integer("value"),
                mTrace = row.integer("canReview") == 1,
                mRewardType = (RewardType)row.integer("rewardType"),
                RewardNum = row.integer("reward", whenEmpty: 0),
                mRewardId = row.optionalInteger("rewardID", otherwise: -1),
            };
            // The attribute is compulsory but may be empty, in which case the parameters stay as
            // the record was created. Values are kept as text.
            if (row.text("param") is { Length: > 0 } param) task.mCustomParam = row.pairs("param", param, value => value);
            // Type none marks a milestone. It skips the test for repeated ids, so its id may equal
            // that of a task.
            if (task.mType == SevenDayTaskType.SevenDayTaskType_none) GameConfigData.mSevenDayRewards.Add(task);
            else row.add(table, task.mId, task);
        }
    }

    public static void ParserNewPlayerTask(OrderedDictionary<int, NewPlayerTask> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("newPlayerTask", "Task", "Info"))
        {
            // All three reward attributes must be there, and an empty one gives an empty list, so
            // a task can do without a reward.
            NewPlayerTask task = new()
            {
                mId = row.integer("id"),
                mDescrib = row.text("describe"),
                mType = (NewPlayerTaskType)row.integer("tasktype"),
                TargetValue = row.integer("targetnum"),
                mRewardTypes = [.. (row.integersOrNone("rewardTypes") ?? []).Cast<RewardType>()],
                mRewardIds = row.texts("rewardIds"),
                mRewardNums = row.integersOrNone("rewardNums") ?? [],
                mIsCanReview = row.integer("canReview") == 1,
            };
            // Here the values must be whole numbers, unlike the text parameters of the seven-day
            // tasks: "a=3" is read and "a=x" fails.
            if (row.text("param") is { Length: > 0 } param) task.mParam = row.pairs("param", param, value => row.toInteger("param", value));
            row.add(table, task.mId, task);
        }
    }

    public static void ParserActivityConfig(OrderedDictionary<CampType, ActivityConfig> table)
    {
        table.Clear();
        foreach (TableRow row in rows("activity", "Activity", "Info"))
        {
            ActivityConfig activity = new() { camp = (CampType)row.integer("camp"), giftRate = row.integersOrNone("rate") ?? [] };
            // Commas part the groups and bars the ids within one: "1|2,3" gives the lists 1, 2 and
            // 3. An empty key gives no groups.
            foreach (string group in row.texts("key"))
                activity.giftItemIDs.Add([.. group.Split('|').Select(id => row.toInteger("key", id))]);
            // The camp is the key, so a second row for the same camp fails.
            row.add(table, activity.camp, activity);
        }
    }

    public static void ParserRechargeActivityData(OrderedDictionary<int, RechargeActivityData> table)
    {
        table.Clear();
        foreach (TableRow row in rows("RechargeActivity", "Gift", "Group"))
        {
            // Both times are parsed by the invariant culture, so the same file gives the same
            // dates whatever the regional settings of the machine.
            RechargeActivityData activity = new()
            {
                groupId = row.integer("groupId"),
                groupName = row.text("groupName"),
                startTime = row.date("startTime"),
                endTime = row.date("endTime"),
                iconPath = row.text("iconPath"),
                prefabPath = row.text("prefabPath"),
            };
            // Each activity has its own table of tiers, so a tier id must be new within its group
            // but may return in another.
            foreach (TableRow tier in row.children("Item"))
                tier.add(activity.rechargeActivityItems, tier.integer("id"), new RechargeActivityItem
                {
                    id = tier.integer("id"),
                    score = tier.integer("score"),
                    rewardTypes = tier.integers("rewardType"),
                    rewardIds = tier.integers("rewardId"),
                    rewardNums = tier.integers("rewardNum"),
                });
            row.add(table, activity.groupId, activity);
        }
    }
}
