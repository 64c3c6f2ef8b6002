namespace Sandtable.Game;

/// <summary>One chapter of a camp's campaign.</summary>
public class ChapterData
{
    public int Id;
    public int CampId;
    public int ChapterId;
    public int Weight;
    public string ShowNum = "";
    public string Name = "";
    /// <summary>The level that opens the chapter.</summary>
    public int UnlockCondition;
    public int Available;
    public string PicLabel = "";
    public string PicMap = "";
    public string Bgm = "";
}

/// <summary>The entrance of a special mission.</summary>
public partial class EventLevelConfig
{
    public int mId;
    public string mTitleName = "";
    public string mCoverPath = "";
    public string mLockCoverPath = "";
    public int mViewId = -1;
    public int mCamp = -1;
    /// <summary>-1: the level that the page has for the camp.</summary>
    public int mLevelId = -1;
    /// <summary>The unit type that the third star brings; -1 none.</summary>
    public int mTroopId = -1;
    /// <summary>The event's number in reports; two events may share one.</summary>
    public int mReportedAs;
    /// <summary>0 keeps the entrance locked, whatever the conditions say.</summary>
    public int mCanUnlock;
    public List<EventLevelCondition> mUnlockConditions = [];
}

public class EventLevelCondition
{
    public string conditionKey = "";
    public string conditionValue = "";
}
