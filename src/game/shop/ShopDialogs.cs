namespace Sandtable.Game;

/// <summary>Which dialog tells more about an offer.</summary>
internal static class ShopDialogs
{
    private const int MedalPage = 2, MoneyPage = 3;

    /// <summary>Offers that are bought in their dialog and never on the card.</summary>
    public static bool hasOwn(ShopData item) => item.m_kind == OfferKind.reserve || viewOf(item) != View_Id.ui_giftDialog;

    /// <summary>Behind the offer lies something that the player may take for nothing. The tracks have their own entries, with their own dots.</summary>
    public static bool isWaiting(ShopData item) => viewOf(item) switch
    {
        _ when item.m_kind == OfferKind.freeChest => PlayerData.mIsHadBuyFreeMedalGift == 0,
        View_Id.ui_LevelVipDialog => PlayerData.LevelVIPReceiveAble(),
        View_Id.ui_vipsvipDialog => PlayerData.monthlyCardReceiveAble() || PlayerData.weekvipReceiveable(),
        _ => false,
    };

    /// <summary>A gift waits somewhere in the shop.</summary>
    public static bool isAnyWaiting => Invitations.isAnyWaiting || GameConfigData.mShopData.Values.Any(item => item.m_pageIdx >= 0 && isWaiting(item));

    /// <summary>Plain amounts of money and medals have nothing more to tell.</summary>
    public static bool has(ShopData item) => hasOwn(item) || item.m_giftIcon != "";

    /// <param name="closed">Runs when a track's, a season's or today's small offer closes.</param>
    public static void open(ShopData item, Action? closed = null) => UIManager.LoadDialg(viewOf(item), new uiParam()
        .PutIntValue("shopIdx", item.m_id).PutIntValue("mainGiftId", item.m_id).PutIntValue("slaveGiftId", item.m_slaveID)
        .PutObjectValue<Action>("CloseAction", () => closed?.Invoke()).PutObjectValue<Action<bool>>("closeCallback", _ => closed?.Invoke()));

    private static View_Id viewOf(ShopData item) => item.m_kind switch
    {
        OfferKind.silverTrack => View_Id.ui_starGift,
        OfferKind.levelPass => View_Id.ui_LevelVipDialog,
        OfferKind.weeklyPass => View_Id.ui_vipsvipDialog,
        OfferKind.honour => View_Id.ui_honorGift,
        _ when item.m_slaveID != Global.invalid => View_Id.ui_doubleGift,
        _ when BattlePassGiftManager.Instance.IsBPGiftShopID(item.m_id) => View_Id.ui_BattlePassGift,
        _ when item.m_chests > 0 => View_Id.ui_MedalGiftDialog,
        _ when item.mIsDailyGift => View_Id.UI_DailyGift,
        _ => View_Id.ui_giftDialog,
    };

    /// <summary>The entries of the map behind which rewards wait for nothing.</summary>
    public static string waitingFree => Figures.list(new (bool isWaiting, string name)[]
    {
        (TaskPanelRewards.any, "key_TaskTitle"),
        (PlayerData.hasExtras && StarTrack.isAnyWaiting(Global.m_curSelectCamp), "key_starTrack"),
        (PlayerData.hasExtras && BattlePassGiftManager.Instance.CheckRedPoint(), "key_signSeason"),
        (isAnyWaiting, "key_shop"),
    }.Where(one => one.isWaiting).Select(one => Msg.getMsgByKey(one.name)));

    /// <summary>Says how much is missing, and offers just that.</summary>
    public static void openLittle(Price price, bool isInBattle = false)
    {
        if (Touches.Twice) return; // the first tap has spent it: the second one asks for nothing
        uiParam param = new uiParam().PutIntValue("Lacktype", price.missing.medals > 0 ? 1 : 0).setValue("price", price);
        if (isInBattle) param.PutBoolValue("IsFromGameScene", true);
        UIManager.LoadDialg(isInBattle ? View_Id.ui_GameMinishop : View_Id.ui_LittleShop, param);
    }

    /// <summary>Tells a player what he lacks, and asks whether to go to where it is sold.</summary>
    public static void offer(Price price)
    {
        if (Touches.Twice) return;
        AudioManager.playAudio("click_off");
        string free = waitingFree;
        string question = free == "" ? Msg.getMsgByKey("key_askToShop", price.shortfall) : Msg.getMsgByKey("key_askToShopFree", price.shortfall, free);
        MsgDialog.ask(question, "key_shop", () =>
        {
            if (UIManager.LoadDialg(View_Id.ui_shop, new uiParam()) is not ui_shop shop) return;
            shop.mDefaultPage = price.missing.medals > 0 ? MedalPage : MoneyPage;
            shop.fadeIn(0.3f);
        });
    }
}
