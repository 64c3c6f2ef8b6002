namespace Sandtable.Game;

/// <summary>The technologies of the selected camp: groups by arm, and each group's tree.</summary>
public sealed partial class ui_technology : BaseUI
{
    private const float SlideTime = 0.5f;

    private static readonly int[] m_types = [4, 7, 6, 1, 3];

    private Node m_root = null!, m_groupList = null!, m_pages = null!, m_tree = null!, m_techContent = null!;
    private ScienceGroup? m_curSelectGroup;

    /// <summary>Whoever was led straight to a tree goes back from it to where he came from.</summary>
    private bool m_beginsInTree;

    private bool isDialog => mViewType == viewType.viewType_dialog;

    private static CampType camp => Global.m_curSelectCamp;

    public static ui_technology? showView(int viewId = (int)View_Id.ui_technology) => UIManager.loadView(viewId) as ui_technology;
    public static ui_technology? showDialog(int viewId = (int)View_Id.ui_technology) => UIManager.LoadDialg(viewId) as ui_technology;

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_groupList = m_root.Find("groups")!;
        m_pages = m_root.Find("select_page")!;
        m_tree = m_root.Find("techs")!;
        m_techContent = m_root.Find("techContent")!;
        m_tree.Active = m_techContent.Active = false;
        m_techContent.Find<Button>("btn_unlock").OnClick(keyUnlock);
        wireTopBar();
        showGroups();
        wirePages();
        showPoints();
        refreshDots();
        if (m_paramSession?.haskey("unit") != true) beginGuide(); // who looks for a unit is shown it: the lesson waits
        else excuteDelayTime(0.01f, () => goTo(m_paramSession.GetIntValue("unit", 0)));
        BroadcastCenter.addListener(ConstantData.TECH_HELP, onTechHelp);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, hearMoney);
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.TECH_HELP, onTechHelp);
        BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, hearMoney);
        base.OnDestroy();
    }

    private void keyHelp()
    {
        groupContent.UseBox().Position = System.Numerics.Vector2.Zero;
        TipsManager.showDialog(m_tree.Active ? TipsManager.TechnologyTree : (int)View_Id.ui_technology, Node);
    }

    /// <summary>The help is about to speak of a tree: there has to be one.</summary>
    private void onTechHelp(string name, DataBundle? bundle)
    {
        if (!m_tree.Active) openGroup(firstGroup.group);
    }

    /// <summary>Research empties the purse, and a purchase over the tree fills it: both change what stands open.</summary>
    private void hearMoney(string name, DataBundle? bundle)
    {
        if (!m_techContent.Active) return;
        refreshTree();
        showDetail();
    }

    private void wireTopBar()
    {
        ui_topComp bar = Node.Find<ui_topComp>("Canvas/Box_base/ui_topComp");
        bar.begin("key_title_science", keyReturn, keyHelp);
        if (isDialog || PlayerData.getOpenLevel(CampType.campType_Ussr) <= 1) Node.Find("Canvas/btn_camp")!.Active = false;
    }

    public override void keyBack() => keyReturn();

    /// <summary>From a tree to the groups if they were seen, from there or from the lesson to where the player came from.</summary>
    private void keyReturn()
    {
        if (m_groupList.IsTweening()) return;
        AudioManager.playAudio("click_button");
        if (m_tree.Active && !m_beginsInTree && !isGuided) closeGroup();
        else if (isDialog)
        {
            Global.IsClickRecommend = false;
            UIManager.DestoryView(this);
        }
        else Global.backToMap(this);
    }

    private void showPoints()
    {
        string points = Figures.number(PlayerData.getTechnologyPointByCamp(camp));
        m_pages.Find<Text>("txt_curCmpt").Content = points;
        m_tree.Find<Text>("txt_curCmpt").Content = points;
        bool isOfUse = TechnologyRules.isWaitingForPoints(camp) || isGuided;
        foreach (string part in new[] { "line", "txt_curCmpt", "name" }) m_pages.Find(part)!.Active = isOfUse;
        foreach (string part in new[] { "pointsName", "txt_curCmpt" }) m_tree.Find(part)!.Active = isOfUse;
    }

    /// <summary>To what brings a unit, or at least to its arm.</summary>
    private void goTo(int unit)
    {
        pieces_type arm = Global.getMainPieceType(GameConfigData.mPiecesConfig.GetValueOrDefault(unit).mType);
        if (Array.IndexOf(m_types, (int)arm) is >= 0 and int page)
        {
            m_pages.Find<Toggle>("Toggle" + page).On = true;
            scrollTo(page);
        }
        if (TechnologyRules.bringing(unit, camp) is not var (group, science)) return;
        m_beginsInTree = TechnologyRules.isOpen(group);
        openGroup(group, science);
    }

    /// <param name="wanted">Chosen at once; else what comes next.</param>
    private void openGroup(ScienceGroup group, ScienceData? wanted = null)
    {
        if (!TechnologyRules.isOpen(group) || m_groupList.IsTweening()) return;
        if (wanted == null) AudioManager.playAudio("click_button"); // else the tap that led here was heard
        guideHides();
        slide(m_groupList, 1280, isLeaving: true);
        slide(m_pages, -480, isLeaving: true, () =>
        {
            m_tree.Active = true;
            if (m_curSelectGroup != group) buildTree(group);
            else refreshTree();
            ScienceData next = wanted ?? TechnologyRules.next(group, camp);
            showInTree(next);
            if (isGuided) guideToScience();
            else select(next);
        });
    }

    private void closeGroup()
    {
        m_tree.Active = m_techContent.Active = false;
        slide(m_groupList, 1280, isLeaving: false);
        slide(m_pages, -480, isLeaving: false);
        refreshDots();
    }

    private static void slide(Node part, float way, bool isLeaving, Action? then = null)
    {
        System.Numerics.Vector2 place = part.UseBox().Position, aside = place with { X = place.X + way };
        part.Active = true;
        if (!isLeaving) part.UseBox().Position = aside;
        part.SlideTo(isLeaving ? aside : place, SlideTime).OnComplete(() =>
        {
            part.UseBox().Position = place;
            part.Active = !isLeaving;
            then?.Invoke();
        });
    }
}
