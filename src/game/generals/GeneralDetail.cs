namespace Sandtable.Game;

/// <summary>
/// One general with all that he can do. The general screen changes him here; dialogs that only choose or show one have the
/// same panel with less to touch.
/// </summary>
public sealed partial class GeneralDetail : Component
{
    // Set by the template
    public GeneralPanelUse m_use { get; set; }
    /// <summary>In a battle the small shop of the battle opens instead of that of the map.</summary>
    public bool m_isInBattle { get; set; }

    /// <summary>The level at which somebody else's general is shown.</summary>
    public int mDefaultGeneralLevel;
    /// <summary>The arm that he is to lead, by its place among the abilities; −1 while that is open.</summary>
    public int m_wantedArm = -1;
    public int mCurSelectGeneralId2 = ConstantData.invalid;
    /// <summary>Whom the arrows lead to, in this order.</summary>
    public List<int> mGenaralIdxs = [];
    /// <summary>Called whenever the panel is filled: the screen around it may have more to show.</summary>
    public Action<int>? m_onFill;

    private const int ShareOfGeneral = 1;

    private BaseUI m_screen = null!;
    private Node m_body = null!, m_left = null!, m_photo = null!;
    private GeneralData m_data = null!;
    private General? m_general;

    private int id => mCurSelectGeneralId2;
    private bool isAwakened => AwakeningManager.Instance.IsGeneralAwakening(id);
    /// <summary>Of one for hire, the level with which he joins.</summary>
    private int shownLevel => m_general?.Level ?? (m_use == GeneralPanelUse.look ? mDefaultGeneralLevel : m_data.minLevel);

    protected override void Awake()
    {
        m_screen = Node.GetAbove<BaseUI>()!;
        m_body = Node.Find("body")!;
        m_left = m_body.Find("left_part")!;
        m_photo = m_body.Find("ui_generalPhoto")!;
        wirePopups();
        m_body.setTap("btn_arrow_l", () => keyBtnArrow(true));
        m_body.setTap("btn_arrow_r", () => keyBtnArrow(false));
        m_photo.setTap("btn_generalLiftDetail", () => UIManager.LoadDialg(View_Id.ui_generalLift, new uiParam().PutIntValue("generalId", id)));
        m_body.setTap("ui_generalMedal/btn_honor", () => UIManager.LoadDialg(View_Id.ui_honor));
        m_body.Find("ui_generalMedal/btn_honor")!.Active = m_use == GeneralPanelUse.manage;
        m_photo.setTap("btnShare", () => UIManager.LoadDialg(View_Id.ui_share,
            new uiParam().PutIntValue("ShareType", ShareOfGeneral).PutStringValue("sharegdName", GeneralShow.nameOf(id))));
        if (m_use == GeneralPanelUse.manage) return;
        m_left.Find("ui_generalAbility/medals")!.Active = false;
        m_photo.Find("btn_generalLiftDetail")!.Active = false;
        m_body.Find("btn_arrow_l")!.Active = m_body.Find("btn_arrow_r")!.Active = m_use == GeneralPanelUse.choose;
    }

    /// <summary>Fills everything anew. The same general again means that something has happened to him, which is celebrated.</summary>
    public void updateDeatailPanel(int generalId)
    {
        bool isSame = generalId == mCurSelectGeneralId2;
        mCurSelectGeneralId2 = generalId;
        m_data = GameConfigData.mGeneralDatas[generalId];
        m_general = PlayerData.getGeneralById(generalId);
        showHeader();
        showAbilities(isSame);
        showSkills(isSame);
        showMedals();
        updateGeneralExp(generalId);
        RefreshAwakeningUI(generalId);
        showOwn();
        showActions();
        m_onFill?.Invoke(generalId);
    }

    private void showHeader()
    {
        GeneralShow.portrait(m_photo.Find<Panel>("view/img_general"), id, greyIfNotOwned: m_use != GeneralPanelUse.look, isLarge: true);
        m_photo.Find("view/img_generalTmp")!.Active = false;
        m_photo.Find("btnShare")!.Active = m_use == GeneralPanelUse.manage && m_general != null;
        m_photo.Find<Text>("txt_name").Content = GeneralShow.nameOf(id).InCapitals();
        string? flag = GeneralShow.flagOf(id);
        m_photo.Find("img_flag")!.Active = flag != null;
        if (flag != null) m_photo.Find<Image>("img_flag").Picture = flag;
        m_photo.Find("promoted")!.Active = m_general != null && isAwakened;
        (string key, string color) = m_data.getQuality() switch
        {
            GeneralQuality.GeneralQuality_Senior => ("key_Senior", "#c9952f"),
            GeneralQuality.GeneralQuality_Intermediate => ("key_Intermediate", "#71808a"),
            _ => ("key_Junior", "#8a5c38"),
        };
        Panel rank = m_photo.Find<Panel>("tag_quality");
        (rank.Caption, rank.Tint) = (Msg.getMsgByKey(key), SkiaSharp.SKColor.Parse(color));
    }

    /// <summary>The portraits change places; the rest follows when they have. Meanwhile only the arrows hear a tap.</summary>
    public void keyBtnArrow(bool isLeft)
    {
        const float Way = 430, Time = 0.3f;
        Node shown = m_photo.Find("view/img_general")!, next = m_photo.Find("view/img_generalTmp")!;
        shown.FinishTweens();
        next.FinishTweens();
        int to = GeneralRules.neighbour(mGenaralIdxs, id, isLeft, AwakeningManager.Instance.HasDeploy);
        if (to == id) return;
        float from = isLeft ? -Way : Way;
        GeneralShow.portrait(next.Get<Panel>()!, to, isLarge: true);
        next.Active = true;
        next.Position = next.Position with { X = from };
        next.MoveXTo(0, Time);
        setPageOpen(false);
        shown.MoveXTo(-from, Time).OnComplete(() =>
        {
            shown.Position = shown.Position with { X = 0 };
            setPageOpen(true);
            updateDeatailPanel(to);
        });
    }

    private void setPageOpen(bool isOpen)
    {
        foreach (Node part in new[] { m_left, m_photo, m_body.Find("ui_generalMedal")! }) setOpen(part, isOpen);
    }

    /// <summary>What is on its way out takes no tap: the page behind it has moved on.</summary>
    private static void setOpen(Node part, bool isOpen) => part.GetOrAdd<Group>().Interactable = isOpen;
}
