namespace Sandtable.Game;

/// <summary>One daily quest.</summary>
public class DailyTaskConfig
{
    public int m_id;
    public string m_des = "";
    /// <summary>Tiers from 1 to 3.</summary>
    public List<int> m_level = [];
    public TaskType m_tasktype;
    public int m_needValue;
    /// <summary>The unit kind that kills or captures must concern; 0 any.</summary>
    public int m_needUnitType;
    public int m_rewardMoney;
    public int m_rewardMedal;
    public int m_rewardHonor;
}

/// <summary>The player's progress on a daily quest.</summary>
public class DailyTaskData(int id)
{
    public int m_id = id;
    public int m_Curval;
    public bool m_hasget;
    public bool m_isCanget;
    public int m_Sort;
}

/// <summary>One task of the first seven days. Type -1 marks a milestone reward.</summary>
public class SevenDayTaskConfig
{
    public int mId;
    public string mName = "";
    public string mDescrib = "";
    public SevenDayTaskType mType;
    public int TargetValue { get; set; }
    public Dictionary<string, string> mCustomParam = [];
    public RewardType mRewardType;
    public int RewardNum { get; set; }
    public int mRewardId = -1;
    /// <summary>Collects progress even before its day has come.</summary>
    public bool mTrace;
    public int mDay;
}

/// <summary>One task for new players. Reward lists are parallel.</summary>
public class NewPlayerTask
{
    public int mId;
    public NewPlayerTaskType mType;
    public string mDescrib = "";
    public int TargetValue { get; set; }
    public Dictionary<string, int>? mParam;
    public List<RewardType> mRewardTypes = [];
    public List<string> mRewardIds = [];
    public List<int> mRewardNums = [];
    /// <summary>What the player did before the task came up counts too.</summary>
    public bool mIsCanReview;
}
