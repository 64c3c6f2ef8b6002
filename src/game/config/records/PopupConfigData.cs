namespace Sandtable.Game;

/// <summary>What can bring an offer up.</summary>
public enum popup_trigger
{
    popup_trigger_none = -1,
    popup_trigger_onGameLoaded = 0,
    popup_trigger_onShowTaregtView = 1,
    popup_trigger_onMissionWin = 2,
    popup_trigger_omMissionFailed = 3,
    popup_trigger_gameEvent = 4,
    popup_trigger_transaction = 5,
    popup_trigger_finishMission = 6,
    popup_trigger_clickEnptyTroopSlot = 7,
    popup_trigger_max = 8,
}

public enum popup_condition
{
    popup_condition_none = -1,
    popup_condition_openMission = 0,
    condition_PaymentAmount = 1,
    condition_hasItem = 2,
    condition_notHaveItem = 3,
    condition_triggerNum = 4,
    condition_triggerDelta = 5,
    condition_rate = 6,
    condition_Language = 7,
    condition_platom = 8,
    condition_checkin = 9,
    condition_level_pass = 10,
    condition_share_count = 11,
    condition_camp = 12,
    condition_checkSevenDay = 13,
    popup_condition_max = 14,
}

public enum popup_conditionUseType
{
    conditionUseType_none = -1,
    conditionUseType_or = 0,
    conditionUseType_and = 1,
    conditionUseType_max = 2,
}

public enum popup_limit
{
    limit_none = -1,
    limit_random = 0,
    limit_count = 1,
    limit_dailycount = 2,
    limit_weekcount = 3,
    limit_afterday_count = 4,
    limit_max = 5,
}

/// <summary>What is shown.</summary>
public enum popup_content
{
    content_none = -1,
    content_gift = 0,
    content_taregtView = 1,
    content_ads = 2,
    content_rate = 3,
    content_sign = 4,
    content_sevenday = 5,
    content_pushLevel = 6,
    content_max = 7,
}

public enum popup_exclusive
{
    exclusive_none = -1,
    exclusive_all = 0,
    exclusive_content = 1,
    content_max = 2,
}

/// <summary>A rule: after which event, under which conditions and how often something is shown by itself.</summary>
public sealed class PopupConfigData
{
    public int mId;
    public popup_trigger m_trigger;
    public Dictionary<string, string> m_triggerParam = [];
    public List<popup_condition> m_condition = [];
    public popup_conditionUseType m_conditionUseType = popup_conditionUseType.conditionUseType_and;
    /// <summary>One for each condition.</summary>
    public List<Dictionary<string, string>> m_conditionParams = [];
    public List<popup_limit> m_limit = [];
    /// <summary>One for each limit.</summary>
    public List<Dictionary<string, string>> m_limitParam = [];
    public popup_content m_content;
    public Dictionary<string, string> m_contentParam = [];
    public popup_exclusive m_exclusive;
    public Dictionary<string, string> m_exclusiveParam = [];
    /// <summary>Percent.</summary>
    public int mRate;
}

/// <summary>How often a trigger was raised.</summary>
public readonly record struct TriggerCount(int m_allNum, int m_dailyNum);
