namespace Sandtable.Game;

/// <summary>One line of the reward popup.</summary>
public class RewardItemData(RewardType type, string id, int num)
{
    public RewardType m_rewardType = type;
    public int m_rewardId = RewardShow.idOf(id);
    public int m_rewardNum = num;

    /// <summary>Neither a person nor a troop: amounts can be added up.</summary>
    public bool isCurrency => m_rewardType is not (RewardType.TYPE_TROOP or RewardType.TYPE_GENERAL);
}
