namespace Sandtable.Game;

/// <summary>The gifts that the campaign map offers a camp, with the weight of each group.</summary>
public class ActivityConfig
{
    public CampType camp;
    /// <summary>Groups of one or two shop items.</summary>
    public List<List<int>> giftItemIDs = [];
    public List<int> giftRate = [];
}

/// <summary>Rewards for recharging within a span of days.</summary>
public class RechargeActivityData
{
    public int groupId;
    public string groupName = "";
    public DateTime startTime;
    public DateTime endTime;
    public string iconPath = "";
    public string prefabPath = "";
    public OrderedDictionary<int, RechargeActivityItem> rechargeActivityItems = [];
}

public class RechargeActivityItem
{
    public int id;
    public int score;
    public List<int> rewardTypes = [];
    public List<int> rewardIds = [];
    public List<int> rewardNums = [];
}
