namespace Sandtable.Game;

/// <summary>Today's small offer, sold once a day.</summary>
public sealed class UI_DailyGift : OfferDialog
{
    private ShopData? m_item;
    private Action<bool>? mCloseCallback;

    public static UI_DailyGift? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as UI_DailyGift;

    public override void initView(uiParam? param)
    {
        int shopId = param?.GetIntValue("shopIdx", 0) ?? 0;
        mCloseCallback = param?.GetObjectValue<Action<bool>>("closeCallback");
        Preferences.Set(ConstantData.HasClickDailyGift, 1);
        Preferences.Save();
        wireClose("btn_close", () => mCloseCallback?.Invoke(DailyGiftManager.Instance.CanBuyGift()));
        if (shopId != DailyGiftManager.Instance.todayGiftId || !GameConfigData.mShopData.TryGetValue(shopId, out m_item))
        {
            Log.Error(shopId == Global.invalid ? "There is no daily pack" : "This is not today's pack");
            m_root.Find<Button>("btn_close").Click();
            return;
        }
        m_root.Get<Panel>()!.Caption = m_item.m_name;
        m_root.Find<Button>("btn_buy").OnClick(keyBuy);
        refresh();
        if (m_item.m_giftIcon != "") fillPlaces(makePack(m_item.m_giftIcon), m_item, (type, id) => RewardShow.showDetail(type, id));
    }

    protected override void onBuySuccess(int shopId) => refresh();

    private void keyBuy()
    {
        if (!DailyGiftManager.Instance.CanBuyGift())
        {
            refresh();
            return;
        }
        Global.mDailyGiftRewardId = m_item!.m_id;
        buy(m_item);
    }

    private void refresh()
    {
        bool canBuy = DailyGiftManager.Instance.CanBuyGift();
        showPrice(m_item!);
        if (!canBuy)
        {
            m_root.Find("txt_pseudo")!.Active = false;
            m_root.Find<Panel>("btn_buy").Key = "key_purchased";
        }
        m_root.Find<Button>("btn_buy").Interactable = canBuy;
        m_root.Find<Text>("txt_count").Content = Msg.getMsgByKey("key_dailyspecial", DailyGiftManager.Instance.GetLeftCount());
    }
}
