using System.Globalization;

namespace Sandtable.Game;

/// <summary>
/// There is no store behind the game: this dialog takes its place, says so, and lets a purchase succeed, fail or be
/// cancelled.
/// </summary>
public class ui_testStore : BaseUI
{
    private ShopData m_item = null!;
    private Node m_root = null!;
    private bool m_isPaid;

    public static void open(int shopId) => UIManager.LoadDialg(View_Id.ui_testStore, new uiParam().PutIntValue("shopIdx", shopId));

    public override void initView(uiParam? param)
    {
        m_item = GameConfigData.mShopData[param!.GetIntValue("shopIdx", Global.invalid)];
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.Find<Text>("txt_name").Content = m_item.m_name;
        m_root.Find<Text>("txt_price").Content = ShopRules.price(m_item.Price);
        m_root.Find<Button>("btn_buy").OnClick(() =>
        {
            m_isPaid = true;
            close();
        });
        m_root.Find<Button>("btn_fail").OnClick(fail);
        m_root.Find<Button>("btn_close").OnClick(close);
        (m_Canvas!.Layer, m_Canvas.Order) = ("Effect", 98); // over a battle, too
        fadeIn(0.2f);
    }

    /// <summary>However it ends, the store answers.</summary>
    protected override void OnDestroy()
    {
        string order = "TEST" + Clock.Now.Ticks.ToString(CultureInfo.InvariantCulture);
        PurchaseHelper.mInstance?.PauchesCompleteIOS($"{order},{(m_isPaid ? 1 : 0)},{m_item.m_sku}");
        base.OnDestroy();
    }

    private void fail()
    {
        AudioManager.playAudio("Click_negative");
        m_root.Find<Text>("txt_des").Key = "key_testStoreFailed";
        m_root.Find("btn_buy")!.Active = m_root.Find("btn_fail")!.Active = false;
        m_root.Find<Panel>("btn_close").Key = "key_Close";
    }

    private void close()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }
}
