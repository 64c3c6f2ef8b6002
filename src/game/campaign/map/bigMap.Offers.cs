using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The strip of small signs beside the orders: passes, gifts and offers.</summary>
public sealed partial class bigMap
{
    private const string NewYearSeenKey = "NewYearGift2024";
    private const int FilmsPerDay = 15;
    private static readonly SKColor m_cooling = new(120, 220, 120);

    private bool isAxis => mCurCampType == CampType.campType_Axis;

    private static bool hasPass => PlayerData.m_isVip || PlayerData.isBuyMonthlyCard();

    /// <summary>The pack that welcomes a newcomer of the camp.</summary>
    private int newComerGift => Offers.the(OfferKind.newcomer, mCurCampType).m_id;

    public bool CanShowNewComerGift() => !PlayerData.hasBoughtShopItem(newComerGift);

    private void wireOffers()
    {
        track("btn_stars", View_Id.ui_starGift);
        track("btn_season", View_Id.ui_BattlePassGift);
        offer("levelVip", View_Id.ui_LevelVipDialog);
        offer("vip", View_Id.ui_vipsvipDialog);
        offer("rechargeActivity", View_Id.UI_RechargeActivityPanel);
        offer("Invite", View_Id.ui_Invite);
        offer("EasterExchange", View_Id.ui_EasterActicity);
        offer("Adnbg", View_Id.UI_WatchAdsPanel);
        m_root.onTap("rightPanel/FirstCharge", keyFirstCharge);
        m_root.onTap("rightPanel/NewYear", keyNewYear);
        m_root.onTap("rightPanel/activity", CheckActivityBtn);
        CheckSperVor();
        StartRoutine(wiggle(m_rightPanel.Find("vip/icon")!));
    }

    private void offer(string name, View_Id view) => m_root.onTap("rightPanel/" + name, () => openOffer(view));

    /// <summary>The star track and the season have free rows: they stand apart from the offers, in the top bar.</summary>
    private void track(string name, View_Id view) => m_topBar.onTap(name, () =>
    {
        Global.OnEventTDU("click_pass", "param,1");
        openOffer(view);
    });

    private void openOffer(View_Id view, uiParam? param = null) => UIManager.LoadDialg(view, param)?.addExitListener(_ =>
    {
        if (this.IsAlive()) refreshSigns();
    });

    private void showGift(string sign, int shopId) => openOffer(View_Id.ui_giftDialog,
        new uiParam().PutIntValue("shopIdx", shopId).setValue("targetPos", m_rightPanel.Find(sign)!.WorldPosition));

    /// <summary>Shows which entries there are, and what waits behind them.</summary>
    private void refreshSigns()
    {
        BattlePassGiftManager season = BattlePassGiftManager.Instance;
        RechargeActivityManager recharge = RechargeActivityManager.Instance;
        bool hasRecharge = recharge.curRechargeActivityID != -1 && !recharge.CheckReceiveAllReward();
        bool isFirstChargeOpen = !PlayerData.IsGetFirstChargeReward, hasThanks = isFirstChargeOpen && PlayerData.IsCangetFirstChargeGift;
        m_rightPanel.Active = m_topBar.Find("btn_stars")!.Active = PlayerData.hasExtras;
        dot("ui_topComp/btn_stars", StarTrack.isAnyWaiting(mCurCampType));
        m_topBar.Find("btn_season")!.Active = PlayerData.hasExtras && season.mCurOpenBattlePassID != -1;
        dot("ui_topComp/btn_season", season.CheckRedPoint());
        sign("vip", true, PlayerData.monthlyCardReceiveAble() || PlayerData.weekvipReceiveable());
        sign("levelVip", true, PlayerData.LevelVIPReceiveAble());
        sign("rechargeActivity", hasRecharge, hasRecharge && recharge.IsAnyRewardCanGet());
        if (hasRecharge) showTime("rechargeActivity", rechargeLeft);
        sign("Invite", !hasRecharge, Invitations.isAnyWaiting);
        sign("Adnbg", Global.m_currentChannel != channel.channel_amazon);
        sign("FirstCharge", hasThanks || !hasRecharge && (isFirstChargeOpen || CanShowNewComerGift()), hasThanks);
        bool hasNewYear = !CanShowNewComerGift() && !isFirstChargeOpen && !PlayerData.hasBought(OfferKind.reserve);
        sign("NewYear", hasNewYear, Preferences.Int(NewYearSeenKey) == 0);
        sign("EasterExchange", !Global.IsEasterActivityOver, PlayerData.IsShowEasterReddot);
        showSpecialOffer();
        dot("bottomPanel/btn4", ShopDialogs.isAnyWaiting);
        dot("SmallBtnPanel/bg2/btn_ContactUs", PlayerData.hasExtras && SocialReward.isNews);
    }

    /// <param name="hasDot">Something can be claimed there or is unseen.</param>
    private void sign(string name, bool isOffered, bool hasDot = false)
    {
        m_rightPanel.Find(name)!.Active = isOffered;
        dot("rightPanel/" + name, hasDot);
    }

    private void keyNewYear()
    {
        Preferences.Set(NewYearSeenKey, 1);
        Preferences.Save();
        dot("rightPanel/NewYear", false);
        showGift("NewYear", Offers.the(OfferKind.reserve).m_id);
    }

    /// <summary>A thank-you waits after the first purchase. Until then, and after it, newcomers find their pack here.</summary>
    private void keyFirstCharge()
    {
        bool isClaimable = PlayerData.IsCangetFirstChargeGift && !PlayerData.IsGetFirstChargeReward;
        if (!isClaimable && CanShowNewComerGift())
        {
            showGift("FirstCharge", newComerGift);
            return;
        }
        Global.OnEventTDU("tap_sclb", "param,1");
        openOffer(View_Id.ui_Specialgiftdialog, new uiParam().PutStringValue("key", isClaimable ? "key_Get" : "key_buy"));
    }

    private void refreshfirstcharagereddot(string name, DataBundle? bundle)
    {
        PlayerData.Idtype = bundle?.getValue("isget", -1) ?? -1;
        PlayerData.saveToFile();
        refreshSigns();
    }

    private void hearOffers(string name, DataBundle? bundle) => refreshSigns();

    protected override void Update()
    {
        if (m_rightPanel.Active && !Global.mIsAdsPlaying) flushAdsTime();
    }

    /// <summary>The time takes the place of the sign's picture: its name stays.</summary>
    private Text showTime(string sign, string time)
    {
        Text text = m_rightPanel.Find<Text>(sign + "/time");
        text.Content = time;
        text.Node.Active = time != "";
        m_rightPanel.Find(sign + "/icon")!.Active = time == "";
        return text;
    }

    /// <summary>How long purchases still count; "" while nobody needs to hurry.</summary>
    private static string rechargeLeft => RechargeActivityManager.Instance.timeLeft is var left && left.Days < Global.DaysWorthCounting
        ? Figures.countdown(left) : "";

    private void flushAdsTime()
    {
        double since = (Clock.Now - PlayerData.m_preWatchAdTime).TotalSeconds;
        bool isOver = PlayerData.mAdsCount >= FilmsPerDay, isCooling = !hasPass && !isOver && since is >= 0 and <= ConstantData.Ads_Time;
        showTime("Adnbg", isCooling ? Global.TimeFormat(ConstantData.Ads_Time - (int)since) : "").Color = m_cooling;
        if (isCooling) Global.mCanWatchAds = false;
        else if (Global.mCanSendMessage && !Global.mCanWatchAds && !isOver)
        {
            (Global.mCanSendMessage, Global.mCanWatchAds) = (false, true);
            BroadcastCenter.BoradCast(ConstantData.CANWATCHADS);
        }
    }

    /// <summary>The sign of the passes asks for a look while there is no weekly pass.</summary>
    private static IEnumerator<Wait> wiggle(Node icon)
    {
        while (true)
        {
            yield return Wait.Seconds(2);
            if (PlayerData.m_isVip) continue;
            foreach (float angle in Wobble.Angles) yield return Wait.For(icon.TurnTo(new(0, 0, angle), 0.1f).With(Ease.QuadInOut));
        }
    }
}
