namespace Sandtable.Game;

/// <summary>The shop: pages of offers, and the way to the generals that can be hired.</summary>
public partial class ui_shop : BaseUI
{
    private const float FadeTime = 0.3f;
    /// <summary>Goes with the player to the generals and back.</summary>
    private const string PageLeft = "shopPage";

    public Node m_root = null!, m_leftPanel = null!, m_rightPanel = null!;
    public ui_topComp ui_TopComp = null!;
    /// <summary>Hears that the shop closes as a dialog.</summary>
    public event Action? closeEvent;
    public int curSelectPageIdx = -1;
    /// <summary>The page it opens with.</summary>
    public int mDefaultPage;

    public static ui_shop? showView(int page, int viewId) => opened(UIManager.loadView(viewId), page);

    public static ui_shop? showDialog(uiParam? param, int page, int viewId) => opened(UIManager.LoadDialg(viewId, param), page);

    private static ui_shop? opened(BaseUI? screen, int page)
    {
        if (screen is not ui_shop shop) return null;
        shop.mDefaultPage = page;
        return shop;
    }

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_leftPanel = m_root.Find("leftPanel/selectPanel")!;
        m_rightPanel = m_root.Find("rightPanel")!;
        wireTop();
        closeEvent += m_paramSession?.GetObjectValue<Action>("closeCallback");
        initPages();
        m_gifts.UnionWith(GameConfigData.mShopData.Values.Where(ShopDialogs.isWaiting).Select(item => item.m_id));
        EverySecond.run(Node, showTimeLeft);
        for (int page = 0; page < pageButtons.Count; page++)
        {
            int which = page;
            pageButtons[page].onTap(() => keyPage(which));
        }
        m_root.onTap("leftPanel/btn_invite", () => UIManager.LoadDialg(View_Id.ui_Invite));
        refreshMarks();
        keyPage(m_paramSession?.GetIntValue(PageLeft, mDefaultPage) ?? mDefaultPage);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, buySuccess);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, hearRewards);
        BroadcastCenter.addListener(ConstantData.REFRESH_REDDOT, hearRewards);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, hearNewDay);
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeAllListenersByActions(buySuccess);
        BroadcastCenter.removeAllListenersByActions(hearRewards);
        BroadcastCenter.removeAllListenersByActions(hearNewDay);
        Global.isShowCoin = false;
        base.OnDestroy();
    }

    private IReadOnlyList<Node> pageButtons => m_leftPanel.Find("Content")!.Children;

    private void wireTop()
    {
        ui_TopComp = m_root.Find<ui_topComp>("ui_topComp");
        ui_TopComp.begin("key_shop", keyReturn);
    }

    public void keyPage(int page)
    {
        if (page == curSelectPageIdx) return;
        if (page == (int)ShopPage.page_general)
        {
            Global.uiGeneralFromViewId = (int)View_Id.ui_shop;
            uiParam wayBack = new uiParam().PutIntValue(PageLeft, curSelectPageIdx);
            UIManager.loadViewWithFade((int)View_Id.ui_general, (int)View_Id.ui_shop, this, FadeTime, wayBack);
            return;
        }
        curSelectPageIdx = page;
        for (int i = 0; i < pageButtons.Count; i++) pageButtons[i].Get<Panel>()!.State = i == page ? "selected" : "";
        m_rightPanel.Find("Content")!.UseBox().Position = default;
        updateRightPanel();
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        if (mViewType == viewType.viewType_view)
        {
            Global.backToMap(this);
            return;
        }
        swallowTouches();
        fadeOut(FadeTime, () =>
        {
            closeEvent?.Invoke();
            UIManager.DestoryView(this);
        });
    }

    private void buySuccess(string name, DataBundle? bundle)
    {
        restock();
        ShowToast(Msg.getMsgByKey(Msg_Key.key_buySuccess));
    }

    /// <summary>The daily gift is another, and perhaps the season.</summary>
    private void hearNewDay(string name, DataBundle? bundle) => restock();

    private void restock()
    {
        initPages();
        updateRightPanel();
        refreshMarks();
    }

    /// <summary>What was taken or spent in a dialog is no longer offered behind it.</summary>
    private void hearRewards(string name, DataBundle? bundle)
    {
        updateRightPanel();
        refreshDots();
    }

    private void refreshMarks()
    {
        refreshDots();
        m_root.Find("leftPanel/adsTip")!.Active = ShopRules.hasAdsTip;
        pageButtons[(int)ShopPage.page_medal].Find("img_double")!.Active = PlayerData.getDoubleShopItemCount() > 0;
    }

    /// <summary>A page has a dot while one of its cards has.</summary>
    private void refreshDots()
    {
        m_root.Find<Panel>("leftPanel/btn_invite").Marked = Invitations.isAnyWaiting;
        foreach ((ShopPage page, List<int> ids) in m_pageDataDic)
            pageButtons[(int)page].Get<Panel>()!.Marked = ids.Exists(id => isOffered(id) && hasDot(GameConfigData.mShopData[id]));
    }
}
