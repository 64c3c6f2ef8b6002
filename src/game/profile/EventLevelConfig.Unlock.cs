using System.Globalization;

namespace Sandtable.Game;

public partial class EventLevelConfig
{
    /// <summary>One condition that is met is enough. The only kind so far: the selected camp has come to a level, counted from 1.</summary>
    public bool IsAllowUnlockLevel() =>
        mCanUnlock != 0 && mUnlockConditions.Exists(condition => condition.conditionKey == "level" &&
            int.Parse(condition.conditionValue, CultureInfo.InvariantCulture) - 1 < PlayerData.getOpenLevel(Global.m_curSelectCamp));

    /// <summary>Open, and its page was never chosen from the list.</summary>
    public bool isUnseen => IsAllowUnlockLevel() && Preferences.Int(Global.mEventLevelKey + mId) == 0;

    public void see()
    {
        Preferences.Set(Global.mEventLevelKey + mId, 1);
        Preferences.Save();
    }
}
