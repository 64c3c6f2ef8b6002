namespace Sandtable.Game;

/// <summary>An emblem that troops carry. Players choose only among those of type 1.</summary>
public class MedalData
{
    public int m_id;
    public string m_des = "";
    public int m_type;
    public string m_icon = "";
}

/// <summary>One cycle of daily sign-in rewards; entry i belongs to day i.</summary>
public class DailyRewardGroupData
{
    public int m_groupId;
    public string m_groupName = "";
    public List<DailyRewardItemData> m_itemList = [];
}

public class DailyRewardItemData
{
    public int m_id;
    public string m_name = "";
    public RewardType m_rewardType;
    public string m_rewardId = "";
    public int m_rewardNum;
    public string m_icon = "";
    /// <summary>2 or more shows a highlighted cell.</summary>
    public int m_quality;
}

public class MonthlyCardRewardItemData
{
    public int m_id;
    public string m_name = "";
    public string m_rewardType = "";
    public string m_rewardid = "";
    public string m_rewardnum = "";
    public string m_IconPath = "";
    public int m_quality;
}

/// <summary>One row of the star pass: a free reward and two paid ones.</summary>
public struct StarGiftConfig
{
    public int m_id;
    public int m_camp;
    public int m_needStarNum;
    public RewardType m_freeType;
    public string m_freeId;
    public int m_freeNum;
    public string m_freeIcon;
    public RewardType m_payType;
    public string m_payId;
    public int m_payNum;
    public RewardType m_pay2Type;
    public string m_pay2Id;
    public int m_pay2Num;
}

/// <summary>One prize of the medal chest.</summary>
public class MedalPackChestItem
{
    public int mId;
    public int mRank;
    public string mName = "";
    public RewardType mType;
    public int mRewardId = -1;
    public int mRewardNum;
    public int mRewardWeight;
    public string mIcon = "";
}

/// <summary>A redemption code that the game knows without asking the server.</summary>
public class GiftCodeInfo
{
    public int mId;
    public string mCode = "";
    public List<int> mRewardTypes = [];
    public List<int> mRewardIds = [];
    public List<int> mRewardNums = [];
    /// <summary>How many times one profile may redeem it.</summary>
    public int mTimeLimit;
    public bool mIsOpen;
}

/// <summary>An honour medal.</summary>
public class HonorConfig
{
    public int m_id;
    public string m_name = "";
    public CampType m_campType;
    public E_HonorQuality m_quality;
    public List<int> m_attribute = [];
    public List<int> m_attributeValue = [];
    public int m_skillId;
    public string m_iconPath = "";
}
