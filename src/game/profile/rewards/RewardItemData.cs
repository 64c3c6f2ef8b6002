using System.Globalization;

namespace Sandtable.Game;

/// <summary>One line of the reward popup.</summary>
public class RewardItemData(RewardType type, string id, int num)
{
    public RewardType m_rewardType = type;
    public int m_rewardId = number(type, id);
    public int m_rewardNum = num;

    /// <summary>Neither a person nor a troop: amounts can be added up.</summary>
    public bool isCurrency => m_rewardType is not (RewardType.TYPE_TROOP or RewardType.TYPE_GENERAL);

    // Only generals and troops are known by an id. What follows the first stroke concerns whoever grants them.
    private static int number(RewardType type, string id)
    {
        if (type is RewardType.TYPE_GENERAL or RewardType.TYPE_TROOP) id = id.Split('|')[0];
        return int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : -1;
    }
}
