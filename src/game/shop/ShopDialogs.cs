namespace Sandtable.Game;

/// <summary>Which dialog tells more about an offer.</summary>
internal static class ShopDialogs
{
    private const int m_medalPage = 2, m_moneyPage = 3;

    /// <summary>Offers that are bought in their dialog and never on the card.</summary>
    public static bool hasOwn(ShopData item) => item.mIsDailyGift || item.m_slaveID != Global.invalid
        || BattlePassGiftManager.Instance.IsBPGiftShopID(item.m_id)
        || item.m_id is ShopRules.WeeklyVip or ShopRules.LevelVip or ShopRules.StarPassAxis or ShopRules.StarPassUssr
            or ShopRules.MedalReserve or ShopRules.HonorPack or ShopRules.MedalChest;

    /// <summary>Plain amounts of money and medals have nothing more to tell.</summary>
    public static bool has(ShopData item) => hasOwn(item) || item.m_giftIcon != "";

    /// <param name="giftClosed">Runs when the dialog of today's small offer closes.</param>
    public static void open(ShopData item, Action? giftClosed = null)
    {
        if (item.m_id is ShopRules.StarPassAxis or ShopRules.StarPassUssr) UIManager.LoadDialg(View_Id.ui_starGift);
        else if (item.m_id == ShopRules.LevelVip) UIManager.LoadDialg(View_Id.ui_LevelVipDialog);
        else if (item.m_id == ShopRules.WeeklyVip) UIManager.LoadDialg(View_Id.ui_vipsvipDialog);
        else if (item.m_slaveID != Global.invalid)
            UIManager.LoadDialg(View_Id.ui_doubleGift, new uiParam().PutIntValue("mainGiftId", item.m_id).PutIntValue("slaveGiftId", item.m_slaveID));
        else if (BattlePassGiftManager.Instance.IsBPGiftShopID(item.m_id)) UIManager.LoadDialg(View_Id.ui_BattlePassGift);
        else if (item.m_id == ShopRules.MedalChest) UIManager.LoadDialg(View_Id.ui_MedalGiftDialog);
        else if (item.m_id == ShopRules.HonorPack) UIManager.LoadDialg(View_Id.ui_honorGift);
        else if (item.mIsDailyGift)
            UIManager.LoadDialg(View_Id.UI_DailyGift,
                new uiParam().PutIntValue("shopIdx", item.m_id).PutObjectValue<Action<bool>>("closeCallback", _ => giftClosed?.Invoke()));
        else UIManager.LoadDialg(View_Id.ui_giftDialog, new uiParam().PutIntValue("shopIdx", item.m_id));
    }

    /// <summary>Says how much is missing, and offers just that.</summary>
    public static void openLittle(BaseUI screen, Price price, bool isInBattle = false)
    {
        uiParam param = new uiParam().PutIntValue("Lacktype", price.missing.medals > 0 ? 1 : 0).PutStringValue("missing", price.shortfall);
        if (isInBattle) param.PutBoolValue("IsFromGameScene", true);
        screen.openDialog(isInBattle ? View_Id.ui_GameMinishop : View_Id.ui_LittleShop, param);
    }

    /// <summary>Tells a player what he lacks, and asks whether to go to where it is sold.</summary>
    public static void offer(BaseUI screen, Price price)
    {
        AudioManager.playAudio("click_off");
        MsgDialog.ask(Msg.getMsgByKey("key_askToShop", price.shortfall), "key_shop", () =>
        {
            if (screen.openDialog(View_Id.ui_shop, new uiParam()) is not ui_shop shop) return;
            shop.mDefaultPage = price.missing.medals > 0 ? m_medalPage : m_moneyPage;
            shop.fadeIn(0.3f);
        });
    }
}
