using System.Globalization;

namespace Sandtable.Game;

public sealed partial class PopupManager
{
    /// <summary>The number that rules know this platform by.</summary>
    private const int Platform = 8;

    private static int number(Dictionary<string, string> param, string name) =>
        int.TryParse(param.GetValueOrDefault(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : Global.invalid;

    private bool fits(PopupConfigData rule, DataBundle? bundle)
    {
        Dictionary<string, string> param = rule.m_triggerParam;
        switch (rule.m_trigger)
        {
            case popup_trigger.popup_trigger_onShowTaregtView:
                return bundle?.getValue<BaseUI?>("view", null) is { } view && view.m_uiId == number(param, "viewId");
            case popup_trigger.popup_trigger_onMissionWin or popup_trigger.popup_trigger_omMissionFailed or popup_trigger.popup_trigger_finishMission:
                if (number(param, "targetLevel") is not -1 and int level && level != bundle?.getValue("missionId", -1)) return false;
                return rule.m_trigger != popup_trigger.popup_trigger_finishMission || number(param, "win") == 2
                    || number(param, "win") == bundle?.getValue("win", -1);
            case popup_trigger.popup_trigger_gameEvent:
                return number(param, "eventType") == bundle?.getValue("eventType", -1);
            case popup_trigger.popup_trigger_transaction:
                mPayAmount += bundle?.getValue("amount", 0) ?? 0; // once for each such rule
                return true;
            default:
                return true;
        }
    }

    private bool checkConditions(PopupConfigData rule)
    {
        if (rule.m_condition.Count != rule.m_conditionParams.Count)
        {
            Log.Error("checkConditions error case conditions.Count != conditionParams.Count");
            return false;
        }
        IEnumerable<bool> results = rule.m_condition.Zip(rule.m_conditionParams, holds);
        return rule.m_conditionUseType == popup_conditionUseType.conditionUseType_and ? results.All(one => one) : results.Any(one => one);
    }

    private bool holds(popup_condition condition, Dictionary<string, string> param)
    {
        int n(string name) => number(param, name);
        bool yes(Func<bool>? ask, string name) => (ask?.Invoke() ?? false) == (n(name) == 1);
        int raised() => mTriggerCount.GetValueOrDefault((popup_trigger)n("triggerId")) is var count && n("isDaily") == 1 ? count.m_dailyNum : count.m_allNum;
        return condition switch
        {
            popup_condition.popup_condition_openMission => mMissionOpenDelegate?.Invoke(n("missionid")) == n("compareStyle"),
            popup_condition.condition_PaymentAmount =>
                float.TryParse(param.GetValueOrDefault("amount"), CultureInfo.InvariantCulture, out float amount)
                    && PopupRules.compare(mPayAmount, amount, n("compareStyle")),
            popup_condition.condition_hasItem =>
                mOnGetItemNumDelegate != null && PopupRules.compare(mOnGetItemNumDelegate(n("itemType"), n("itemId")), n("count"), n("countStyle")),
            popup_condition.condition_notHaveItem => mOnGetItemNumDelegate?.Invoke(n("itemType"), n("itemId")) == 0,
            popup_condition.condition_triggerNum => PopupRules.compare(raised(), n("count"), n("compareStyle")),
            popup_condition.condition_triggerDelta => n("delta") == 0 ? raised() == 0 : raised() % n("delta") == 0,
            popup_condition.condition_rate => yes(HadRate, "ifRate"),
            popup_condition.condition_Language => param.GetValueOrDefault("lan") == CultureInfo.CurrentUICulture.EnglishName.Split(' ')[0],
            popup_condition.condition_platom => n("platomId") == Platform,
            popup_condition.condition_checkin => yes(mHadSign, "ifCheckin"),
            popup_condition.condition_level_pass =>
                (mCompareFirstFlushLevel?.Invoke(n("first")) ?? false) && (mCompareLastFinishLevelState?.Invoke(n("missionid"), n("win")) ?? false),
            popup_condition.condition_share_count => n("isShareCount") == 1 && mHadRecievedShareCount < mShareCountConfig,
            popup_condition.condition_camp => mIsSameCamp?.Invoke(n("camp")) ?? false,
            popup_condition.condition_checkSevenDay => yes(mIsCanOpenSevenDayActivity, "checkSevenDay"),
            _ => false,
        };
    }

    private bool checkLimit(PopupConfigData rule)
    {
        if (rule.m_limit.Count != rule.m_limitParam.Count)
        {
            Log.Error("checkLimit error case limits.Count != limitParams.Count");
            return false;
        }
        return rule.m_limit.Zip(rule.m_limitParam).All(one => one.First switch
        {
            popup_limit.limit_random => Dice.Rules.Between(1, 100) <= number(one.Second, "random"),
            popup_limit.limit_count => mPopupCount.GetValueOrDefault(rule.mId) < number(one.Second, "count"),
            popup_limit.limit_dailycount => mPopupDailyCount.GetValueOrDefault(rule.mId) < number(one.Second, "count"),
            popup_limit.limit_weekcount => mPopupWeekCount.GetValueOrDefault(rule.mId) < number(one.Second, "count"),
            popup_limit.limit_afterday_count => mSustainDay >= number(one.Second, "day"),
            _ => true,
        });
    }
}
