using System.Numerics;

namespace Sandtable.Game;

/// <summary>One season of the battle pass.</summary>
public class BattlePassData
{
    public int mGroupId;
    public string mName = "";
    public DateTime mStarTime;
    public DateTime mEndTime;
    public string mGiftPrefabPath = "";
    /// <summary>Shop items: what opens the advanced row, and ten levels at once.</summary>
    public int mRowOffer = -1, mLevelsOffer = -1;
    /// <summary>Featured rewards: reward type to reward id.</summary>
    public OrderedDictionary<int, int> mDetailInfo = [];
    public List<int> mRewardGeneralIdxList = [];
    /// <summary>Position 0 is the free row, position 1 the advanced one.</summary>
    public List<BattlePassGiftData> mBpGiftList = [];
}

public class BattlePassGiftData
{
    public int mGiftLevel;
    public string mGiftName = "";
    /// <summary>Entry i belongs to pass level i + 1.</summary>
    public List<BattlePassGiftItemData> bpGiftItemList = [];
}

public class BattlePassGiftItemData
{
    public int mId;
    public int mLevel;
    public bool mIsImportatnt;
    /// <summary>Experience from this level to the next; the free row decides.</summary>
    public int mExpNeed;
    public List<int> mRewardType = [];
    public List<int> mRewardId = [];
    public List<int> mRewardNum = [];
    public List<string> mRewardPic = [];
    public List<Vector2> mRewardWH = [];
}

/// <summary>A set of pass missions: 0 the daily, 1 the weekly ones.</summary>
public class BattlePassMissionData
{
    public int mId;
    public int mRefreshDays;
    public int mRefreshCount;
    public List<BattlePassMissionItemData> mMissionList = [];
}

public class BattlePassMissionItemData
{
    /// <summary>Also its position in the set.</summary>
    public int mId;
    public string mDes = "";
    public List<int> mTaskLevel = [];
    public TaskType mTaskType;
    public int mCompleteCount;
    public int mTargetType;
    public int mReward;
}
