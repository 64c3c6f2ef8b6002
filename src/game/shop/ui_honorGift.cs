namespace Sandtable.Game;

/// <summary>The pack of honour, sold twice in each month.</summary>
public sealed class ui_honorGift : OfferDialog
{
    private const int PerMonth = 2;

    private static ShopData item => Offers.the(OfferKind.honour);

    public static ui_honorGift? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_honorGift;

    public override void initView(uiParam? param)
    {
        m_root.Get<Panel>()!.Caption = item.m_name;
        fillPlaces(m_root, item, (type, _) =>
        {
            if (type == RewardType.TYPE_Honor) RewardShow.explainHonour();
        });
        m_root.Find<Button>("btn_buy").OnClick(() => buy(item));
        wireClose();
        refresh();
    }

    protected override void onBuySuccess(int shopId)
    {
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        refresh();
    }

    private void refresh()
    {
        showPrice(item);
        bool isSoldOut = Global.HasBoughtHonorGift();
        if (isSoldOut) m_root.Find<Panel>("btn_buy").Key = "key_purchased";
        m_root.Find<Button>("btn_buy").Interactable = !isSoldOut;
        int left = Math.Clamp(PerMonth - PlayerData.mHonorGiftBoughtCount, 0, PerMonth);
        m_root.Find<Text>("txt_count").Content = Msg.getMsgByKey("key_lefttimesthismonth", left);
        DateTime last = PlayerData.mLastResetHonorGiftTime, next = new DateTime(last.Year, last.Month, 1).AddMonths(1);
        m_root.Find<Text>("txt_reset").Content = Msg.getMsgByKey("key_resetafter", Math.Max(0, (next - Clock.Now).Days));
    }
}
