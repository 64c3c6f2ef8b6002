namespace Sandtable.Game;

/// <summary>
/// Decides after events of the game whether something is to be shown by itself: a reward, a reminder or an offer. A table
/// holds the rules. What passes waits in a queue, and one is shown at a time.
/// </summary>
public sealed partial class PopupManager
{
    public static PopupManager? mInstance;
    public static PopupManager? Instance => mInstance;

    /// <summary>Since the game was started: whoever has just come, or lost, has no answer ready.</summary>
    private static bool m_hasWon;
    private static bool mayAskForRating => m_hasWon && mobileMethd.hasPage("rate") && RatingQuestion.mayAsk;

    /// <summary>The first is being shown, or is next.</summary>
    public static readonly List<PopupConfigData> mDataWithTriggers = [];
    /// <summary>The view opened for the first of the queue; its end brings up the next.</summary>
    public static int mLastPopViewId = -1;
    /// <summary>The map has not told yet that the game is ready.</summary>
    public static bool mIsFirstLoad;

    /// <summary>The player has rated the game in this run. Rules ask <see cref="HadRate"/>, which outlives it.</summary>
    public static bool isRate { get; private set; }

    public readonly OrderedDictionary<int, PopupConfigData> mConfigData = [];
    private int mShareCountConfig, mShareDayLimitConfig;

    // What the rules ask of the game
    public static Action<PopupConfigData>? OnPopupTrigged;
    public static Func<bool>? HadRate;
    public static Action? ClearAfterTrigger;
    public Func<int, int, int>? mOnGetItemNumDelegate;
    public Func<int, int>? mMissionOpenDelegate;
    public Func<bool>? mHadSign, mIsCanOpenSevenDayActivity;
    public Func<int, bool>? mCompareFirstFlushLevel, mIsSameCamp;
    public Func<int, int, bool>? mCompareLastFinishLevelState;

    public static void init()
    {
        if (mInstance != null) return;
        mInstance = new PopupManager();
        (mInstance.mShareCountConfig, mInstance.mShareDayLimitConfig) = GameXmlLoader.PaserXmlConfig(mInstance.mConfigData);
        mInstance.loadData();
    }

    public static void reset()
    {
        (mInstance, mLastPopViewId, mIsFirstLoad, m_hasWon, isRate) = (null, -1, false, false, false);
        (OnPopupTrigged, HadRate, ClearAfterTrigger) = (null, null, null);
        mDataWithTriggers.Clear();
    }

    public static void onTrigger(popup_trigger trigger, DataBundle? bundle = null)
    {
        if (mInstance == null) return;
        mInstance.raise(trigger, bundle);
        ClearAfterTrigger?.Invoke();
    }

    public static void onGameRate() => isRate = true;

    public static void removeFirstDataWithTrigger()
    {
        if (mDataWithTriggers.Count > 0) mDataWithTriggers.RemoveAt(0);
    }

    /// <summary>Shows the first of the queue, if any is left.</summary>
    public static void triggerNextDataConfig()
    {
        List<PopupConfigData> left = PopupRules.exclusive(mDataWithTriggers);
        mDataWithTriggers.Clear();
        mDataWithTriggers.AddRange(left);
        if (left.Count > 0) OnPopupTrigged?.Invoke(left[0]);
    }

    private void raise(popup_trigger trigger, DataBundle? bundle)
    {
        List<PopupConfigData> candidates = [.. mConfigData.Values.Where(rule => rule.m_trigger == trigger && fits(rule, bundle))];
        TriggerCount count = mTriggerCount.GetValueOrDefault(trigger);
        mTriggerCount[trigger] = new TriggerCount(count.m_allNum + 1, count.m_dailyNum + 1);
        candidates.RemoveAll(rule => leadsNowhere(rule) || !checkConditions(rule) || !checkLimit(rule));
        candidates = PopupRules.exclusive(candidates);
        candidates.RemoveAll(rule => Dice.Rules.Between(1, 99) >= rule.mRate);
        bool wasIdle = mDataWithTriggers.Count == 0;
        foreach (PopupConfigData rule in candidates)
            if (!mDataWithTriggers.Exists(one => one.mId == rule.mId)) mDataWithTriggers.Add(rule);
        if (wasIdle && mDataWithTriggers.Count > 0) OnPopupTrigged?.Invoke(mDataWithTriggers[0]);
        else if (mDataWithTriggers.Count == 0 && bundle?.getValue<BaseUI?>("view", null) is { m_uiId: (int)View_Id.bigMap }) askForRating();
    }

    private static bool leadsNowhere(PopupConfigData rule) => rule.m_content switch
    {
        popup_content.content_rate => !mayAskForRating,
        popup_content.content_pushLevel => !mobileMethd.hasPage("store"),
        popup_content.content_taregtView when number(rule.m_contentParam, "viewid") == (int)View_Id.ui_fansPage =>
            !mobileMethd.hasPage(Global.isChina() ? "group" : "page"),
        popup_content.content_sign => !PlayerData.isSignInOpen,
        _ => false,
    };

    /// <summary>On the map, when nothing else comes up: once after a victory, or once more a day after it was put off.</summary>
    private static void askForRating()
    {
        if (!mayAskForRating || UIManager.getCurActiveDialog() != null) return;
        if (Global.mIsStarQuestionDue)
        {
            Global.mIsStarQuestionDue = false;
            PlayerData.hasShowEvaluationEx = true;
            PlayerData.saveToFile();
            UIManager.LoadDialg(View_Id.UI_EvaluationEx);
        }
        else if (wasPutOff())
        {
            Preferences.Set("isMayBeLaterShow", "false"); // saved by the question itself
            UIManager.LoadDialg(View_Id.UI_Evaluation);
        }
    }

    private static bool wasPutOff() => Preferences.Text("IsMayBeLater", "false") == "true" && Preferences.Text("isMayBeLaterShow", "true") == "true"
        && GameDate.tryParse(Preferences.Text("LastTime"), out DateTime last) && (Clock.Now - last).TotalDays >= 1;

    private void onViewStart(BaseUI view)
    {
        if (view.m_uiId != (int)View_Id.bigMap)
        {
            tellView(view);
            return;
        }
        if (view.m_paramSession?.haskey("jumplevel") == true) return; // on the way to a briefing
        m_hasWon |= Global.LastFinishLevelId != Global.invalid && Global.mLastFinishLevelWinState;
        if (mIsFirstLoad)
        {
            mIsFirstLoad = false;
            raise(popup_trigger.popup_trigger_onGameLoaded, null);
        }
        tellView(view);
        // The result of a battle and what opens above it are no place for offers: the mission is remembered until the map.
        ClearAfterTrigger?.Invoke();
        UIManager.getCurActiveDialog()?.settle(1); // the hand may still be on its way to the map
    }

    private void tellView(BaseUI view)
    {
        DataBundle bundle = DataBundle.getDefaultBundle().setValue("view", view);
        raise(popup_trigger.popup_trigger_onShowTaregtView, bundle);
        bundle.recovery();
    }

    private static void onViewDestroy(BaseUI view)
    {
        if (view.m_uiId != mLastPopViewId) return;
        removeFirstDataWithTrigger();
        triggerNextDataConfig();
    }
}
