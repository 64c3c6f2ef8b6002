namespace Sandtable.Game;

/// <summary>
/// The bar at the top of the screens between battles: a title and what the player owns. The screen that carries it sets
/// the title and wires the close and help buttons.
/// </summary>
public class ui_topComp : Component
{
    private const int m_currencyPage = 2;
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

    public void InitTopCom()
    {
        FlushMoneyAndMedal("", null);
        wire(mBgHonorRes, null);
        wire(mBgMoneyRes, "tap_shop_cash");
        wire(mBgMedalRes, "tap_shop_medal");
    }

    public void FlushMoneyAndMedal(string name, DataBundle? bundle) => OwnPurse.fill(Node);

    /// <summary>Opens the shop over the screen, unless a bar has opened it already.</summary>
    public void KeyShop(int page)
    {
        AudioManager.playAudio("click_button");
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

    private void wire(Node group, string? analyticsName)
    {
        Button add = group.Find<Button>("btn_add");
        add.RemoveListeners();
        add.OnClick(() =>
        {
            if (analyticsName != null) Global.OnEventTDU(analyticsName, "param,1");
            KeyShop(m_currencyPage);
        });
    }
}
