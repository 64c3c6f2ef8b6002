namespace Sandtable.Game;

/// <summary>The red dots. Something can be collected or chosen there, or has not been seen yet.</summary>
public sealed partial class bigMap
{
    private const int MostSavedSpins = 5;

    private void listen()
    {
        BroadcastCenter.addListener(ConstantData.REFRESH_REDDOT, refreshDots);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, hearRewards);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, refreshDots);
        BroadcastCenter.addListener(ConstantData.SHOWTASKREDPOINT, refreshDots);
        BroadcastCenter.addListener(ConstantData.HIDETASKREDPOINT, refreshDots);
        BroadcastCenter.addListener(ConstantData.DELETELEVELSAVE, QuickStartGame);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, hearOffers);
        BroadcastCenter.addListener(ConstantData.REFRESH_GFITICON, hearOffers);
        BroadcastCenter.addListener(ConstantData.REFRESH_FIRSTCHARGEDOT, refreshfirstcharagereddot);
        MyEvent.AddListener(MyEventId.NotifyFlushCampSelectFromChangeLanguage, changeLanguage);
        MyEvent.AddListener(MyEventId.NotifyRefreshNewPlayerTask, FrushNewPlayerTask);
        countSpins();
        refreshDots("", null);
        FrushNewPlayerTask();
    }

    private void stopListening()
    {
        BroadcastAction[] all = [refreshDots, hearRewards, QuickStartGame, hearOffers, refreshfirstcharagereddot];
        foreach (BroadcastAction action in all)
            BroadcastCenter.removeAllListenersByActions(action);
        MyEvent.RemoveListener(MyEventId.NotifyFlushCampSelectFromChangeLanguage, changeLanguage);
        MyEvent.RemoveListener(MyEventId.NotifyRefreshNewPlayerTask, FrushNewPlayerTask);
    }

    /// <summary>A reward may be the first troop, or what the beginners' task asks for.</summary>
    private void hearRewards(string name, DataBundle? bundle)
    {
        showLocks();
        refreshDots(name, bundle);
        FrushNewPlayerTask();
    }

    private void QuickStartGame(string name, DataBundle? bundle) => keyStartGame();

    /// <summary>Names of levels and chapters come from the tables: the map is made anew.</summary>
    private void changeLanguage() => UIManager.loadViewWithFade((int)View_Id.bigMap, (int)View_Id.bigMap, this, 0.3f);

    private void refreshDots(string name, DataBundle? bundle)
    {
        RefreshELReddot();
        refreshSigns();
        dot("bottomPanel/btn6", TaskPanelRewards.any);
        dot("bottomPanel/btn2", MapDoors.lockOf(View_Id.ui_troop) == null
            && PlayerData.getAllTroopList(false).Exists(troop => troop.isSkillWaiting && !PlayerData.isTroopUsed(troop.m_idx)));
    }

    private void dot(string entry, bool isShown) => m_root.Find(entry + "/img_redpoint")!.Active = isShown;

    public void RefreshELReddot()
    {
        bool isAnyUnseen = GameConfigData.mEventLevel.Values.Any(row => row.mCamp == (int)mCurCampType && row.isUnseen);
        dot("btn_EventLevel", isAnyUnseen || CheckEventLevelRewardState());
    }

    public bool CheckEventLevelRewardState() => EventBattle.all.Any(battle => battle.isRewardWaiting(mCurCampType));

    /// <summary>Every day without a spin saves one, up to a limit.</summary>
    private void countSpins()
    {
        if (PlayerData.FirstSpinRouletteTime.Year == 1970) Global.CanSpinCount = PlayerData.CanSpinRoulettleCount = 1;
        else
        {
            Global.CanSpinCount = Math.Clamp((Clock.Now - PlayerData.LastSpinRouletteTime).Days, 0, MostSavedSpins);
            if (Global.FirstEnterGame) PlayerData.CanSpinRoulettleCount = Global.CanSpinCount;
        }
        Global.FirstEnterGame = false;
    }
}
