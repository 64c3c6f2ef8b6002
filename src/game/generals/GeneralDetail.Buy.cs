using System.Globalization;

namespace Sandtable.Game;

/// <summary>Hiring a general: for medals, through an offer, or in the store.</summary>
public sealed partial class GeneralDetail
{
    private static ShopData? shopItem(GeneralData data) => data.m_Shopid >= 0 ? GameConfigData.mShopData.GetValueOrDefault(data.m_Shopid) : null;

    protected override void OnEnable()
    {
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, CashBuyGeneral);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, hearGift);
    }

    protected override void OnDisable()
    {
        BroadcastCenter.removeListener(ConstantData.BUY_SUCCESS, CashBuyGeneral);
        BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, hearGift);
    }

    /// <summary>He may have come while he was still on offer here.</summary>
    private void hearGift(string name, DataBundle? bundle)
    {
        if (m_general == null && PlayerData.hasGeneral(id)) refresh();
    }

    private void showBuyButtons()
    {
        Button first = m_left.Find<Button>("buyBtnList/img_buyGeneral"), second = m_left.Find<Button>("buyBtnList/img_buyGeneral1");
        ShopData? item = shopItem(m_data);
        string? cash = item == null ? null : ShopDialogs.has(item) ? Msg.getMsgByKey("key_goto_shop") : Figures.price(item.Price);
        first.RemoveListeners();
        first.Interactable = true;
        bool hasSecondButton = m_use == GeneralPanelUse.manage || m_isInBattle; // the choice for a troop has one way only
        second.Node.Active = hasSecondButton && item != null && m_data.multipleUnlock > 0;
        if (second.Node.Active)
        {
            second.Get<Panel>()!.Price = Figures.number(m_data.Price);
            second.RemoveListeners();
            second.OnClick(() => dealMedalBuy(id));
        }
        // Elsewhere events are not on offer: he is sold like any other.
        bool isFromEvent = m_use == GeneralPanelUse.manage && Global.GetFromRechargeGift(id);
        if (isFromEvent || m_use == GeneralPanelUse.manage && item != null && m_data.getFromActivity == 1) cash = Msg.getMsgByKey("key_getFromActivityTip");

        if (BattlePassGiftManager.Instance.IsGeneralBuyFromBPGift(id))
        {
            if (BattlePassGiftManager.Instance.IsGeneralBuyFromCurBPGift(id)) first.OnClick(() => dealOtherBuy(id));
            else first.Interactable = false;
        }
        else if (isFromEvent)
        {
            if (RechargeActivityManager.Instance.CheckGeneralInRecharge(id)) first.OnClick(() => GetFromActivity(id));
            else first.Interactable = false;
        }
        else if (item == null) first.OnClick(() => dealMedalBuy(id));
        else first.OnClick(() => dealOtherBuy(id));

        Panel look = first.Get<Panel>()!;
        look.Caption = cash ?? Msg.getMsgByKey("key_hire");
        look.Price = cash == null ? Figures.number(m_data.Price) : "";
    }

    public void dealMedalBuy(int generalId)
    {
        if (PlayerData.hasGeneral(generalId))
        {
            AudioManager.playAudio("click_off");
            return;
        }
        Deal deal = GeneralDeals.hire(generalId);
        if (!deal.price.isAffordable)
        {
            AudioManager.playAudio("click_off");
            openSmallShop(deal.price);
            return;
        }
        AudioManager.playAudio("click_button");
        BuyDialog.ask(deal, Msg.getMsgByKey("key_hireAsk", GeneralShow.nameOf(generalId), GameConfigData.mGeneralDatas[generalId].minLevel), "key_hire", () =>
        {
            Global.OnEventTDU("gen_buy_medal", "genralId," + generalId);
            if (!this.IsAlive()) return;
            updateDeatailPanel(generalId);
            if (m_isInBattle) celebrateHiring();
            else RewardShow.popup([new RewardItemData(RewardType.TYPE_GENERAL, generalId.ToString(CultureInfo.InvariantCulture), 1)]);
        });
    }

    /// <summary>Leads to where the general is offered.</summary>
    public void dealOtherBuy(int generalId)
    {
        if (PlayerData.hasGeneral(generalId) || shopItem(m_data) is not { } item)
        {
            AudioManager.playAudio("click_off");
            return;
        }
        AudioManager.playAudio("click_button");
        if (ShopDialogs.has(item)) ShopDialogs.open(item, refresh);
        else PurchaseHelper.Pay(item.m_id, item.m_sku);
    }

    public void GetFromActivity(int generalId)
    {
        AudioManager.playAudio("click_button");
        if (Global.GetFromRechargeGift(generalId)) UIManager.LoadDialg(View_Id.UI_RechargeActivityPanel)?.addExitListener(_ => refresh());
    }

    /// <summary>Something was bought anywhere: if it was a general, he is shown.</summary>
    public void CashBuyGeneral(string name, DataBundle? bundle)
    {
        int shopId = bundle?.getValue("shopid", -1) ?? -1;
        if (shopId < 0 || GameConfigData.mShopData.GetValueOrDefault(shopId) is not { } item) return;
        if (item.m_rewardTypes.FirstOrDefault() != RewardType.TYPE_GENERAL || (int)item.m_campType == -2) return;
        if (!int.TryParse(item.m_rewardIds.FirstOrDefault(), out int general) || !GameConfigData.mGeneralDatas.ContainsKey(general)) return;
        updateDeatailPanel(general);
        celebrateHiring();
    }

    private void celebrateHiring()
    {
        if (m_use == GeneralPanelUse.manage) m_screen.createUIEffect("General_unlock", m_left.Find("level/img_EXP_bg")!, 0.5f);
    }
}
