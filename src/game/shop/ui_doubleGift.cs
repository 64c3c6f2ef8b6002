namespace Sandtable.Game;

/// <summary>Two packs that belong together, each sold on its own.</summary>
public sealed class ui_doubleGift : OfferDialog
{
    private readonly ShopData[] m_gifts = new ShopData[2];
    private Action? m_closeEvent;
    /// <summary>Where the dialog flies to when it closes.</summary>
    public Node? closePoint;

    public static ui_doubleGift? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_doubleGift;

    public override void initView(uiParam? param)
    {
        int main = param?.GetIntValue("mainGiftId", Global.invalid) ?? Global.invalid, slave = param?.GetIntValue("slaveGiftId", Global.invalid)
            ?? Global.invalid;
        if (!GameConfigData.mShopData.TryGetValue(main, out m_gifts[0]!) || !GameConfigData.mShopData.TryGetValue(slave, out m_gifts[1]!))
        {
            UIManager.DestoryView(this);
            return;
        }
        m_closeEvent = param?.GetObjectValue<Action>("closeEvent");
        m_root.onTap("btn_close", keyExit, "click_off");
        Node pack = makePack(m_gifts[0].m_giftIcon);
        for (int gift = 0; gift < 2; gift++)
        {
            ShopData item = m_gifts[gift];
            m_root.Find<Text>("txt_name" + gift).Content = item.m_name;
            showPrice(item, "btn_buy" + gift, "txt_pseudo" + gift);
            m_root.Find<Button>("btn_buy" + gift).OnClick(() => buy(item));
            fillPlaces(pack, item, (type, id) => RewardShow.showDetail(type, id), $"btn{gift}_");
        }
        refreshBuyBtnShow();
    }

    protected override void onBuySuccess(int shopId) => refreshBuyBtnShow();

    private void refreshBuyBtnShow()
    {
        // Whoever has the general of the first pack needs it no more.
        ShopData main = m_gifts[0];
        if (RewardShow.of(main).Any(one => one.type == RewardType.TYPE_GENERAL && PlayerData.hasGeneral(RewardShow.idOf(one.id))))
            PlayerData.setBoughtShopItem(main.m_id);
        for (int gift = 0; gift < 2; gift++)
        {
            if (!PlayerData.hasBoughtShopItem(m_gifts[gift].m_id)) continue;
            m_root.Find<Button>("btn_buy" + gift).Interactable = false;
            m_root.Find<Panel>("btn_buy" + gift).Key = "key_purchased";
        }
    }

    private void keyExit()
    {
        swallowTouches();
        if (closePoint.IsAlive()) m_root.MoveInWorldTo(closePoint.WorldPosition, 0.3f);
        m_root.ScaleTo(0, closePoint.IsAlive() ? 0.4f : 0.3f).OnComplete(() =>
        {
            m_closeEvent?.Invoke();
            UIManager.DestoryView(this);
        });
    }
}
