namespace Sandtable.Game;

/// <summary>A thank-you for the first purchase: it leads to the shop before, and waits after until it is claimed.</summary>
public sealed class ui_Specialgiftdialog : BaseUI
{
    private Node m_root = null!;
    private event Action? closeEvent;

    private static ShopData gift => Offers.the(OfferKind.firstPurchase);

    public static ui_Specialgiftdialog? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_Specialgiftdialog;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        string key = param?.GetStringValue("key", "key_buy") ?? "key_buy";
        closeEvent += param?.GetObjectValue<Action>("closeEvent");
        m_root.Get<Panel>()!.Caption = gift.m_name;
        m_root.Find<Text>("txt_des").Content = gift.m_des;
        m_root.Find<Panel>("btn_buy").Key = key == "key_Get" ? "key_Get" : "key_goto_shop";
        if (key == "key_Get") m_root.Find<Button>("btn_buy").OnClick(claim);
        else m_root.onTap("btn_buy", () => ui_shop.showView((int)ShopPage.page_sale, (int)View_Id.ui_shop));
        m_root.onTap("btn_close", leave, "click_off");
        for (int i = 0; i < 3; i++) RewardShow.fill(m_root.Find("rewards")!.Children[i], gift, i);
        fadeIn(0.2f);
    }

    private void claim()
    {
        if (PlayerData.IsGetFirstChargeReward) return;
        AudioManager.playAudio("click_button");
        Global.OnEventTDU("tap_succes_sclb", "param,1");
        (PlayerData.ExecuteOnce, PlayerData.IsCangetFirstChargeGift, PlayerData.IsGetFirstChargeReward) = (true, false, true);
        leave();
        Gift.give(RewardShow.of(gift).Select(one => one with { id = one.id.Split('|')[0] }));
        BroadcastCenter.BoradCast(ConstantData.BUY_SUCCESS);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_FIRSTCHARGEDOT, DataBundle.getDefaultBundle().setValue("isget", 1));
    }

    private void leave()
    {
        closeEvent?.Invoke();
        UIManager.DestoryView(this);
    }
}
