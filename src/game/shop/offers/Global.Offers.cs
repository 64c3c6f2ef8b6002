using System.Globalization;

namespace Sandtable.Game;

/// <summary>What the rules for popups ask of the game, and what they let it open.</summary>
public static partial class Global
{
    public static void bindPopups()
    {
        PopupManager.init();
        PopupManager manager = PopupManager.Instance!;
        manager.mMissionOpenDelegate = compareHighestOpenLevel;
        manager.mOnGetItemNumDelegate = getItemNum;
        manager.mHadSign = hadSignRew;
        manager.mCompareFirstFlushLevel = compareFirstFlushLevel;
        manager.mCompareLastFinishLevelState = CompareLastFinishLevelState;
        manager.mIsSameCamp = isSameCamp;
        manager.mIsCanOpenSevenDayActivity = isCanOpenSevenDayActivity;
        PopupManager.OnPopupTrigged = showConfigPopup;
        PopupManager.HadRate = hadRate;
        PopupManager.ClearAfterTrigger = ClearAfterPopupTrigger;
    }

    public static int getItemNum(int itemType, int itemId) => itemType switch
    {
        0 => PlayerData.Money,
        1 => PlayerData.Medal,
        2 => PlayerData.hasGeneral(itemId) ? 1 : 0,
        6 when itemId > 64 => 0,
        6 => (Offers.kindOf(itemId) switch
        {
            OfferKind.weeklyPass => PlayerData.m_isVip,
            OfferKind.monthlyCard => PlayerData.isBuyMonthlyCard(),
            _ => PlayerData.hasBoughtShopItem(itemId),
        }) ? 1 : 0,
        _ => 0,
    };

    /// <summary>0 the highest open level, 1 not open yet, 2 passed; right after a battle as it was before.</summary>
    public static int compareHighestOpenLevel(int levelIndex)
    {
        int highest = mBeforeLevelFlushHighLevelId != invalid ? mBeforeLevelFlushHighLevelId : PlayerData.getOpenLevel(m_curSelectCamp);
        return levelIndex == highest ? 0 : levelIndex > highest ? 1 : 2;
    }

    public static bool hadRate() => PlayerData.m_hasClickCommentNow;

    public static bool hadSignRew() => PlayerData.isGetDailySignRew;

    public static bool compareFirstFlushLevel(int first) => first == 2 || first == (mIsFirstFlushLevel ? 1 : 0);

    /// <param name="win">1 won, 0 lost, 2 either.</param>
    public static bool CompareLastFinishLevelState(int levelIndex, int win)
    {
        if (LastFinishLevelId == invalid) return false;
        if (levelIndex != invalid && levelsOf(m_curSelectCamp).ElementAtOrDefault(levelIndex) is { } level && level.mId != LastFinishLevelId) return false;
        return win == 2 || win == (mLastFinishLevelWinState ? 1 : 0);
    }

    public static bool isSameCamp(int camp) => camp == (int)m_curSelectCamp;

    public static bool isCanOpenSevenDayActivity()
    {
        SevenDayActivityManager.flushTime();
        return !SevenDayActivityManager.mIsBan && SevenDayActivityManager.mOpenDay < 7;
    }

    public static void ClearAfterPopupTrigger() => (mBeforeLevelFlushHighLevelId, LastFinishLevelId, mLastFinishLevelWinState) = (invalid, invalid, false);

    /// <summary>Opens what a rule is about. The next rule follows when that view is gone.</summary>
    public static void showConfigPopup(PopupConfigData rule)
    {
        PopupManager.increasePopupCount(rule);
        View_Id? view = rule.m_content switch
        {
            popup_content.content_gift => openGift(rule),
            popup_content.content_taregtView => openNamed((View_Id)int.Parse(rule.m_contentParam["viewid"], CultureInfo.InvariantCulture)),
            popup_content.content_ads => showInterstitial(),
            popup_content.content_rate when !isChina() => open(View_Id.ui_preEvalution,
                new uiParam().PutObjectValue<Action>("CloseAction", () => UIManager.LoadDialg(View_Id.UI_Evaluation)), "show_comment"),
            popup_content.content_sign => open(View_Id.ui_dailyReward, new uiParam().PutBoolValue("showMask", true)),
            popup_content.content_sevenday => open(View_Id.ui_sevendays, new uiParam().PutBoolValue("showMask", true)),
            popup_content.content_pushLevel => open(View_Id.ui_PushLevel),
            _ => null,
        };
        if (view != null) PopupManager.mLastPopViewId = (int)view;
        PopupManager.saveFileInterface();
        if (view != null) return;
        // Nothing was opened whose end could bring up the next.
        PopupManager.removeFirstDataWithTrigger();
        PopupManager.triggerNextDataConfig();
    }

    private static View_Id? openNamed(View_Id view) => open(view, report: view == View_Id.ui_fansPage ? "shequn_auto_show" : null);

    private static View_Id? open(View_Id view, uiParam? param = null, string? report = null)
    {
        if (report != null) OnEventTDU(report, "param,1");
        return UIManager.LoadDialg(view, param) != null ? view : null;
    }

    private static View_Id? showInterstitial()
    {
        if (!(PlayerData.isBuyMonthlyCard() && PlayerData.m_isVip)) AdsScript.RequestInterstitial();
        return null;
    }

    private static View_Id? openGift(PopupConfigData rule)
    {
        List<int> ids = [.. rule.m_contentParam["ids"].Split(',').Select(number)], weights = [.. rule.m_contentParam["random"].Split(',').Select(number)];
        for (int i = ids.Count - 1; i >= 0; i--)
        {
            ShopData item = GameConfigData.mShopData[ids[i]];
            bool isOver = item.m_limitBuy ? PlayerData.hasBoughtShopItem(item.m_id)
                : item.m_kind == OfferKind.weeklyPass && (PlayerData.m_isVip || PlayerData.isBuyMonthlyCard());
            if (!isOver) continue;
            ids.RemoveAt(i);
            weights.RemoveAt(i);
        }
        int picked = AverageRandom(weights);
        return picked < 0 ? null : openOffer(GameConfigData.mShopData[ids[picked]]);
    }

    private static View_Id? openOffer(ShopData item)
    {
        if (item.m_kind == OfferKind.firstPurchase)
        {
            if (PlayerData.IsGetFirstChargeReward || PlayerData.ExecuteOnce) return null;
            return open(View_Id.ui_Specialgiftdialog, new uiParam().PutStringValue("key", PlayerData.IsCangetFirstChargeGift ? "key_Get" : "key_buy"));
        }
        if (item.m_kind == OfferKind.monthlyCard) return open(View_Id.ui_vipsvipDialog);
        // The second pack of a pair shows both, like the first.
        ShopData shown = GameConfigData.mShopData.Values.FirstOrDefault(one => one.m_slaveID == item.m_id) ?? item;
        if (!ShopDialogs.hasOwn(shown) || shown.m_kind == OfferKind.reserve)
            return open(View_Id.ui_giftDialog, new uiParam().PutIntValue("shopIdx", shown.m_id).PutBoolValue("isPopMangerPop", true));
        ShopDialogs.open(shown);
        return (View_Id?)UIManager.getCurActiveDialog()?.m_uiId;
    }
}
