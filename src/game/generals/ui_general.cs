namespace Sandtable.Game;

/// <summary>All generals of a side: a list to filter and sort, and one of them in detail.</summary>
public sealed partial class ui_general : BaseUI
{
    /// <summary>Hears which general was chosen last, when the screen is gone.</summary>
    public event Action<int>? generalUpEvent;
    public event Action? closeEvent;

    private GeneralDetail m_detail = null!;
    private ui_topComp m_topBar = null!;
    private Node m_root = null!, m_filterPanel = null!, m_listPanel = null!;
    /// <summary>The list is open, not one general.</summary>
    private bool closePanel = true;
    private int m_curSelectGeneralId = ConstantData.invalid;

    public static ui_general? showView(int viewId = (int)View_Id.ui_general) => UIManager.loadView(viewId) as ui_general;
    public static ui_general? showDialog(uiParam? param, int viewId = (int)View_Id.ui_general) => UIManager.LoadDialg(viewId, param) as ui_general;

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/root")!;
        m_filterPanel = m_root.Find("panel_filter")!;
        m_listPanel = m_root.Find("panel_generalList")!;
        m_detail = m_root.Find<GeneralDetail>("panel_generalDetail");
        m_detail.Node.Active = false;
        closeEvent += m_paramSession?.GetObjectValue<Action>("closeCallback");
        generalUpEvent += m_paramSession?.GetObjectValue<Action<int>>("generalUpCallback");
        addExitListener(_ =>
        {
            closeEvent?.Invoke();
            if (m_curSelectGeneralId >= 0) generalUpEvent?.Invoke(m_curSelectGeneralId);
        });
        wireTopBar();
        wireFilter();
        curFilterCampId = (int)Global.m_curSelectCamp;
        showFilters();
        rebuild();
        if (!PlayerData.mIsTeachGeneralView) excuteDelayTime(0.01f, ShowListHelp);
        onRewards(() =>
        {
            if (closePanel) rebuild(); // there may be a new general
        });
    }

    private void wireTopBar()
    {
        m_topBar = m_root.Find<ui_topComp>("Box_base/ui_topComp");
        m_topBar.begin("key_GeneralList", keyReturn, keyHelp);
    }

    public override void keyBack()
    {
        if (!m_detail.Node.Active || !m_detail.closePopup()) keyReturn();
    }

    /// <summary>From a general back to the list, from there to where the player came from.</summary>
    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        if (closePanel)
        {
            leave();
            return;
        }
        closePanel = true;
        m_detail.Node.Active = false;
        m_listPanel.Active = m_root.Find("bg_left_coner")!.Active = true;
        m_filterPanel.Active = m_isFilterOpen;
        rebuild();
    }

    private bool isFromShop => mViewType != viewType.viewType_dialog && Global.uiGeneralFromViewId == (int)View_Id.ui_shop;

    private void leave()
    {
        if (mViewType == viewType.viewType_dialog)
        {
            UIManager.DestoryView(this);
            return;
        }
        int back = Global.uiGeneralFromViewId;
        bool isFromOtherView = back > 0 && back != (int)View_Id.bigMap;
        if (isFromOtherView) UIManager.loadViewWithFade(back, ConstantData.invalid, this, 0.3f, m_paramSession);
        else Global.backToMap(this);
    }

    private void openDetail(int generalId)
    {
        closePanel = m_listPanel.Active = m_filterPanel.Active = m_root.Find("bg_left_coner")!.Active = false;
        m_detail.Node.Active = true;
        m_detail.mGenaralIdxs = mGenaralIdxs;
        if (m_teachPanel.IsAlive())
        {
            m_teachPanel.Node.Destroy();
            TipsManager.showDialog(PlayerData.mIsTeachGeneralView ? (int)View_Id.ui_general : TipsManager.FirstGeneral, Node);
        }
        int head = AwakeningManager.Instance.GetBeSupportGeneralId(generalId);
        if (head != ConstantData.invalid)
        {
            m_curSelectGeneralId = head;
            excuteDelayTime(0.3f, () => tell("key_deputydeployedtip"));
        }
        m_detail.updateDeatailPanel(head != ConstantData.invalid ? head : generalId);
        PlayerData.mIsTeachGeneralView = true;
    }
}
