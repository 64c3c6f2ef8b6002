namespace Sandtable.Game;

/// <summary>The red dots. One rule for all: something can be collected there.</summary>
public sealed partial class bigMap
{
    private const int m_mostSavedSpins = 5;

    private void listen()
    {
        BroadcastCenter.addListener(ConstantData.REFRESH_REDDOT, refreshDots);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, refreshDots);
        BroadcastCenter.addListener(ConstantData.SHOWTASKREDPOINT, refreshDots);
        BroadcastCenter.addListener(ConstantData.HIDETASKREDPOINT, refreshDots);
        BroadcastCenter.addListener(ConstantData.DELETELEVELSAVE, QuickStartGame);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, hearOffers);
        BroadcastCenter.addListener(ConstantData.REFRESH_GFITICON, hearOffers);
        BroadcastCenter.addListener(ConstantData.REFRESH_FIRSTCHARGEDOT, refreshfirstcharagereddot);
        MyEvent.AddListener(MyEventId.NotifyFlushCampSelectFromChangeLanguage, changeLanguage);
        MyEvent.AddListener<View_Id, game_DiffcultMode[]>(MyEventId.NotifyGoTo, goTo);
        MyEvent.AddListener(MyEventId.NotifyRefreshNewPlayerTask, FrushNewPlayerTask);
        countSpins();
        refreshDots("", null);
        FrushNewPlayerTask();
    }

    private void stopListening()
    {
        BroadcastAction[] all = [refreshDots, QuickStartGame, hearOffers, refreshfirstcharagereddot];
        foreach (BroadcastAction action in all)
            BroadcastCenter.removeAllListenersByActions(action);
        MyEvent.RemoveListener(MyEventId.NotifyFlushCampSelectFromChangeLanguage, changeLanguage);
        MyEvent.RemoveListener<View_Id, game_DiffcultMode[]>(MyEventId.NotifyGoTo, goTo);
        MyEvent.RemoveListener(MyEventId.NotifyRefreshNewPlayerTask, FrushNewPlayerTask);
    }

    private void QuickStartGame(string name, DataBundle? bundle) => keyStartGame();

    /// <summary>Names of levels and chapters come from the tables: the map is made anew.</summary>
    private void changeLanguage() => UIManager.loadViewWithFade((int)View_Id.bigMap, (int)View_Id.bigMap, this, 0.3f);

    private void refreshDots(string name, DataBundle? bundle)
    {
        RefreshELReddot();
        refreshSigns();
        dot("bottomPanel/btn6", TaskPanelRewards.any);
    }

    private void dot(string entry, bool isShown) => m_root.Find(entry + "/img_redpoint")!.Active = isShown;

    /// <summary>A row of the star track that the player's stars reach, and that was not claimed.</summary>
    private bool hasStarGift()
    {
        bool isAxis = mCurCampType == CampType.campType_Axis, isBought = PlayerData.hasBought(OfferKind.silverTrack, mCurCampType);
        int free = isAxis ? PlayerData.m_starFreeGermen : PlayerData.m_starFreeAllies, paid = isAxis ? PlayerData.m_starPayGermen : PlayerData.m_starPayAllies;
        int stars = PlayerData.getAllStarNum(mCurCampType), row = 0;
        foreach (StarGiftConfig gift in GameConfigData.mStarGiftConfig.Values)
        {
            if ((int)gift.m_camp != (int)mCurCampType) continue;
            int bit = 1 << row++;
            if (stars >= gift.m_needStarNum && ((free & bit) == 0 || isBought && (paid & bit) == 0)) return true;
        }
        return false;
    }

    public void RefreshELReddot()
    {
        dot("btn_EventLevel", CheckEventLevelRewardState());
    }

    public bool CheckEventLevelRewardState() => EventBattle.all.Any(battle => battle.isRewardWaiting(mCurCampType));

    /// <summary>Every day without a spin saves one, up to a limit.</summary>
    private void countSpins()
    {
        if (PlayerData.FirstSpinRouletteTime.Year == 1970) Global.CanSpinCount = PlayerData.CanSpinRoulettleCount = 1;
        else
        {
            Global.CanSpinCount = Math.Clamp((Clock.Now - PlayerData.LastSpinRouletteTime).Days, 0, m_mostSavedSpins);
            if (Global.FirstEnterGame) PlayerData.CanSpinRoulettleCount = Math.Max(PlayerData.CanSpinRoulettleCount, Global.CanSpinCount);
        }
        Global.FirstEnterGame = false;
    }
}
