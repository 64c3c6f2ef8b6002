namespace Sandtable.Game;

/// <summary>
/// The bar at the top of the screens between battles: the way back, a title and what the player owns. The screen that
/// carries it begins it.
/// </summary>
public class ui_topComp : Component
{
    private static readonly string[] m_groups = ["bg_moneyRes", "bg_medalRes", "bg_awakeCoinRes"];

    public Node mBgHonorRes = null!, mBgMoneyRes = null!, mBgMedalRes = null!;
    public Button mBtnQuit = null!;
    public Text mTextTitle = null!;

    protected override void Start()
    {
        (mBgMoneyRes, mBgMedalRes, mBgHonorRes) = (group(0), group(1), group(2));
        mBtnQuit = Node.Find<Button>("btn_close");
        mTextTitle = Node.Find<Text>("txt_title");
        InitTopCom();
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, FlushMoneyAndMedal);
    }

    protected override void OnDestroy() => BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, FlushMoneyAndMedal);

    /// <param name="help">A screen without one shows no question mark.</param>
    public void begin(string title, Action back, Action? help = null)
    {
        SetTextTitle(Msg.getMsgByKey(title));
        Node.Find<Button>("btn_close").OnClick(() =>
        {
            if (!Touches.Twice) back(); // a double click goes one step, too
        });
        Node.Find("txt_title/btn_help")!.Active = help != null;
        if (help != null) Node.onTap("txt_title/btn_help", help);
    }

    public void InitTopCom()
    {
        FlushMoneyAndMedal("", null);
        OwnPurse.explain(Node);
        wire(mBgHonorRes);
        wire(mBgMoneyRes, "tap_shop_cash");
        wire(mBgMedalRes, "tap_shop_medal");
    }

    public void FlushMoneyAndMedal(string name, DataBundle? bundle) => OwnPurse.fill(Node);

    /// <summary>Opens the shop over the screen; in the shop, its page.</summary>
    public void KeyShop(int page)
    {
        if (Node.GetAbove<ui_shop>() is { } open)
        {
            open.keyPage(page);
            return;
        }
        if (Global.isShowCoin) return;
        Global.isShowCoin = true;
        if (ui_shop.showDialog(new uiParam(), page, (int)View_Id.ui_shop) is { } shop) shop.fadeIn(0.3f);
        else Global.isShowCoin = false;
    }

    public void SetTextTitle(string title)
    {
        mTextTitle ??= Node.Find<Text>("txt_title");
        mTextTitle.Content = title.InCapitals();
    }

    private Node group(int which) => Node.Find(m_groups[which])!;

    /// <summary>Medals buy money, and honour is sold beside them: one page fills every purse.</summary>
    private void wire(Node group, string? analyticsName = null) => group.Find<Button>("btn_add").setTap(() =>
    {
        if (analyticsName != null) Global.OnEventTDU(analyticsName, "param,1");
        KeyShop((int)ShopPage.page_medal);
    });
}
