namespace Sandtable.Game;

/// <summary>What a factory can produce or an engineer can build: a tab for each class, a card for each type.</summary>
public sealed partial class BuildView : Component
{
    public enum page
    {
        page_bubing = 0,
        page_armor = 1,
        page_paobing = 2,
        page_air = 3,
        page_navy = 4,
        page_build = 5,
        max = 6,
    }

    private static readonly (page page, pieces_type type)[] m_classes =
    [
        (page.page_bubing, pieces_type.pieces_type_infantry), (page.page_armor, pieces_type.pieces_type_armor),
        (page.page_paobing, pieces_type.pieces_type_Artillery), (page.page_navy, pieces_type.pieces_type_navy),
        (page.page_air, pieces_type.pieces_type_air), (page.page_build, pieces_type.pieces_type_building),
    ];

    private const string Shut = "disabled"; // looks so, but says why when it is tapped

    public Layout m_layoutGroup = null!;
    public Text m_textDescrib = null!, m_txtAtk = null!, m_txtshiqi = null!, m_txtbulletSize = null!, m_txtoil = null!, m_txthp = null!, m_txtdef = null!,
        m_txtmovedis = null!, m_txtatkdis = null!;
    public List<Button> m_tabs = [];
    public List<int> m_buildPiecesIdxs = [];
    public List<page> mEnablePage = [];
    public Node? m_curSelectedCell;
    public int m_tabIndex;
    public PiecesLogic? mProducter;

    private GameUI m_screen = null!;
    private readonly Dictionary<Node, int> m_offers = []; // the unit type of each card; fillers have none

    public BoardLogic MBoardLogic => m_screen.mBoardLogic;
    private Node body => Node.Find("bg")!;
    private int userId => MBoardLogic.getUserPlayerId();
    private int userCountry => MBoardLogic.userCountry;

    public void wire(GameUI screen)
    {
        m_screen = screen;
        m_tabs = [.. body.Find("tabs")!.Children.Select(tab => tab.Get<Button>()!)];
        foreach (Button tab in m_tabs) tab.OnClick(() => keySelectedTab(tab));
        body.Find<Button>("btn_recuit").OnClick(keyBuild);
        body.Find<Button>("btn_close").OnClick(keyExit);
    }

    public void setEnableIdxs(List<int> offers, PiecesLogic? producer)
    {
        m_buildPiecesIdxs = offers;
        mProducter = producer;
    }

    public static bool typeOf(in PiecesConfig config, pieces_type type) => config.mType != type && GameConfigData.isPieceTypeOf(config.mType, type);

    public void activate()
    {
        mEnablePage.Clear();
        foreach (int id in m_buildPiecesIdxs)
            foreach (page one in pagesOf(id))
                if (!mEnablePage.Contains(one))
                {
                    mEnablePage.Add(one);
                    break;
                }
        bool builds = mEnablePage.Contains(page.page_build);
        for (int i = 0; i < m_tabs.Count; i++)
        {
            bool offered = mEnablePage.Contains((page)i);
            m_tabs[i].Node.Active = builds ? offered : i != (int)page.page_build;
            m_tabs[i].Get<Panel>()!.State = offered ? "" : Shut;
        }
        showPurse();
        if (mEnablePage.Count > 0) keySelectedTab(m_tabs[(int)mEnablePage[0]]);
        AudioManager.playAudio("ui_msg");
    }

    /// <summary>A unit is chosen already: the tutorial leads to the button that makes it.</summary>
    public void showTeach() => m_screen.teachNext(body.Find("btn_recuit")!);

    public void keySelectedTab(Button tab)
    {
        if (m_screen.mTeachPanel.IsAlive()) Global.OnEventTDU("Teach_Turn1_produce_tap", "param,1");
        AudioManager.playAudio("click_button");
        if (tab.Get<Panel>()!.State == Shut)
        {
            m_screen.showMessage(Msg.getMsgByKey("key_notMadeHere"));
            return;
        }
        if (mEnablePage.Contains((page)m_tabIndex)) m_tabs[m_tabIndex].Get<Panel>()!.State = "";
        m_tabIndex = m_tabs.IndexOf(tab);
        tab.Get<Panel>()!.State = "selected";
        createCells();
    }

    public void keyExit()
    {
        if (m_isClosing) return;
        m_isClosing = true;
        AudioManager.playAudio("click_off");
        Node.GetOrAdd<Group>().Interactable = false;
        body.StopTweens();
        body.MoveYTo(500, 0.3f).OnComplete(() => Node.Active = false);
        if (m_screen.closeTeachPanel()) TeachManager.toNextTeach();
    }

    private bool m_isClosing;

    protected override void OnEnable()
    {
        m_isClosing = false;
        if (Node.Get<Group>() is { } all) all.Interactable = true;
    }

    private void keyBuild()
    {
        if (m_curSelectedCell == null || !m_offers.TryGetValue(m_curSelectedCell, out int type)) return;
        AudioManager.playAudio("click_button");
        if (m_screen.mTeachPanel.IsAlive()) Global.OnEventTDU("Teach_Turn1_produce_tap", "param,1");
        if (refusalOf(type) is { } refusal)
        {
            m_screen.showMessage(RefusalWords.of(refusal));
            if (m_screen.mTeachPanel.IsAlive()) keyExit(); // a lesson must not wait for money
            return;
        }
        if (builds) MBoardLogic.showBuildTileByMovePieces(type);
        else produce(type);
        AudioManager.playAudio("product_unit");
        keyExit();
    }

    private bool builds => mEnablePage[0] == page.page_build || mProducter?.isBuildPiece() == false;

    private Refusal? refusalOf(int type) => mProducter == null ? ProduceOrder.shortage(MBoardLogic, type, userId)
        : builds ? BattleOrders.build.refusal(mProducter, type) : BattleOrders.produce.refusal(mProducter, type);

    private void produce(int type)
    {
        if (MBoardLogic.isAirDropBuild(type)) MBoardLogic.BuildPlayerPieces(type); // asks for a place first
        else if (mProducter != null && BattleOrders.produce.carryOut(mProducter, type) != null)
        {
            MBoardLogic.after(0, MBoardLogic.reselectCurrentTile);
            sayReady(GameConfigData.mPiecesConfig[type]);
        }
    }

    private static void sayReady(in PiecesConfig config)
    {
        string? voice = typeOf(config, pieces_type.pieces_type_infantry) ? "infantry" : typeOf(config, pieces_type.pieces_type_armor) ? "armoredforces"
            : typeOf(config, pieces_type.pieces_type_Artillery) ? "artillery" : typeOf(config, pieces_type.pieces_type_air) ? "airforce"
            : typeOf(config, pieces_type.pieces_type_navy) ? "navy" : null;
        if (voice != null) AudioManager.playAudio($"voice_{voice}_select1");
    }

    private static IEnumerable<page> pagesOf(int id)
    {
        PiecesConfig config = GameConfigData.mPiecesConfig[id];
        foreach ((page one, pieces_type type) in m_classes)
            if (typeOf(config, type) || one == page.page_build && config.isDiLei()) yield return one;
    }

    private int stock(int material) => MBoardLogic.getMaterialNum((materials)material);
}
