namespace Sandtable.Game;

/// <summary>The special troops between battles: their list, the chosen one, and what can be done with it.</summary>
public sealed partial class ui_troopPage : BaseUI
{
    private const int FewTroops = 3;
    private const string FilterShown = "OpenFilterPanel";

    private int m_curSelectTroopId = ConstantData.invalid;
    private Node m_root = null!, m_leftPanel = null!, m_midPanel = null!, m_rightPanel = null!;
    private TroopFilter m_filter = null!;

    /// <summary>The chosen troop. Who assists another one stands for that one.</summary>
    private SpecialTroop? shown
    {
        get
        {
            AwakeningManager awakening = AwakeningManager.Instance;
            return PlayerData.getTroopData(awakening.IsFollowTroop(m_curSelectTroopId) ? awakening.GetAwakeningTroop(m_curSelectTroopId) : m_curSelectTroopId);
        }
    }

    public static ui_troopPage? showView(int viewId = (int)View_Id.ui_troop) => UIManager.loadView(viewId) as ui_troopPage;

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/root")!;
        m_leftPanel = m_root.Find("panel_leftPart")!;
        m_midPanel = m_root.Find("panel_midPart")!;
        m_rightPanel = m_root.Find("panel_rightPart")!;
        wireTopBar();
        wireDetail();
        wireHealing();
        wireTroopInfo();
        wireRecycling();
        InitFilterPanel();
        updateLeftPanel(true);
        if (PlayerData.mIsTeachTroopView) slideIn(m_leftPanel, -300);
        else beginGuide(); // it points at the list
        slideIn(m_rightPanel, 300);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, onBought);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, hearRewards);
        EverySecond.run(Node, checkRecovery);
        RepairMig9();
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.BUY_SUCCESS, onBought);
        BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, hearRewards);
        base.OnDestroy();
    }

    private void onBought(string name, DataBundle? bundle)
    {
        updateLeftPanel(m_curSelectTroopId == ConstantData.invalid);
        showTroop();
    }

    /// <summary>What was given over the page may be a troop.</summary>
    private void hearRewards(string name, DataBundle? bundle)
    {
        showHonour();
        if (!IsFocusView) onBought(name, bundle);
    }

    public override void keyBack()
    {
        if (closePopup()) return;
        keyReturn();
    }

    private void keyReturn()
    {
        AudioManager.playAudio("click_off");
        Global.backToMap(this);
    }

    private void wireTopBar()
    {
        ui_topComp bar = m_root.Find<ui_topComp>("Box_base/ui_topComp");
        bar.begin("key_info_troop", keyReturn, () => TipsManager.showDialog((int)View_Id.ui_troop, Node));
    }

    /// <summary>Of the last visit only the choice between automatic and manual order is kept.</summary>
    private void InitFilterPanel()
    {
        (PlayerData.screenCondition, PlayerData.sortCondition, PlayerData.isAsc) = (pieces_type.pieces_type_none, 0, false);
        m_filter = m_root.Find<TroopFilter>("panel_filter");
        m_filter.begin(PlayerData.useAutoSort, PlayerData.sortCondition, PlayerData.isAsc, hasRecycled: true);
        m_filter.m_onChange = isOtherList =>
        {
            (PlayerData.screenCondition, PlayerData.sortCondition) = ((pieces_type)m_filter.screenCondition, m_filter.sortCondition);
            (PlayerData.isAsc, PlayerData.useAutoSort) = (m_filter.isAsc, m_filter.useAutoSort);
            PlayerData.saveToFile();
            updateLeftPanel(isOtherList);
        };
        m_leftPanel.setTap("btn_filter", () => m_filter.Node.Active = !m_filter.Node.Active);
        introduceFilter();
    }

    /// <summary>When there is something to filter, the filter opens by itself, once; not in the lesson, whose targets it would cover.</summary>
    private void introduceFilter()
    {
        m_filter.Node.Active = PlayerData.mIsTeachTroopView && Preferences.Int(FilterShown) == 0 && PlayerData.getAllTroopCount(false) > FewTroops;
        if (!m_filter.Node.Active) return;
        Preferences.Set(FilterShown, 1);
        Preferences.Save();
    }

    private static void slideIn(Node panel, float from)
    {
        System.Numerics.Vector2 place = panel.UseBox().Position;
        panel.UseBox().Position = place with { X = place.X + from };
        panel.SlideTo(place, 0.5f);
    }

    /// <summary>A troop that was disbanded can only be looked at and called back.</summary>
    private bool isRecycled(SpecialTroop troop)
    {
        if (!PlayerData.CheckIsRecycled(troop)) return false;
        tell("key_TroopIsRecycled");
        return true;
    }
}
