using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The screen of a battle. It keeps nothing of the battle itself: the board tells it what to show, and its buttons call
/// the board. Each file of it holds one part of the screen.
/// </summary>
public sealed partial class GameUI : BaseUI
{
    private const float DropHeight = 500;

    public BoardLogic mBoardLogic = null!;
    public Node mTrunPanel = null!, mBottom = null!, mMsgPanel = null!, mTipSelectHand = null!, mSkipTipTrans = null!;
    public Node mBuildPanel = null!, mInfoPanel = null!, mBuildingInfoPanel = null!, mPausePanel = null!, mUnloadPanel = null!, mTeachTaskPanel = null!;
    public Node mViewRoot = null!, mSkillPanel = null!;
    public Node m_topBanner = null!, m_bottomBanner = null!;
    /// <summary>Holds the bubbles over the board.</summary>
    public Node mTipsRoot => Node.Find("Canvas/tips")!;
    public Button mExitTurnBtn = null!, mFindLeftUnitBtn = null!, mBtnBack = null!, mSkipBtn = null!, mBtnMedalCure = null!;
    public Button mGridBtn = null!, mAutoSkipBtn = null!, m_missionBtn = null!, mWeatherBtn = null!, mMainTaskCheckBtn = null!;

    /// <summary>Opens the screen over a battle whose board stands already.</summary>
    public static GameUI? showView(BoardLogic board)
    {
        if (UIManager.loadView(View_Id.GameUI) is not GameUI screen) return null;
        screen.mBoardLogic = board;
        return screen;
    }

    /// <summary>The board may speak to the screen before it starts.</summary>
    protected override void Awake()
    {
        base.Awake();
        findParts();
    }

    protected override void Start()
    {
        base.Start();
        Global.mIsFirstFlushLevel = false;
        Global.IsCostCashInFight = true;
        FlushTask();
        m_Canvas!.Order = -1; // below every dialog
        findResourceTask();
        mBoardLogic.flushMaterial();
    }

    public override void initView(uiParam? param)
    {
        wireTurn();
        wireCommands();
        wireMission();
        wirePause();
        wireWeather();
        wireTopBar();
        wireLog();
        mViewRoot.Find("UI_TopPart/testBtns")!.Active = false;
    }

    protected override void Update()
    {
        watchTour();
        showAwaited();
        lookAfterBoard();
        tellNames();
        tellNews();
        if (Touches.Next && IsFocusView) keyNext();
        if (Touches.Aside && !isCovered) lookAside();
    }

    /// <summary>Hides what only matters once the battle runs.</summary>
    public void setMask(bool hidden)
    {
        if (!mViewRoot.IsAlive()) return;
        foreach (string part in new[] { "UI_TopPart", "UI_LiftTop", "UI_leftPart", "UI_weather" }) mViewRoot.Find(part)!.Active = !hidden;
    }

    /// <summary>
    /// The battle takes no orders while a unit moves, a story is told or the computer plays. What must be answered then
    /// stays open: the banner of the round, the way out of the pause, and the buttons that skip, which lie beside all this.
    /// </summary>
    public void takeOrders(bool takes)
    {
        foreach (Node part in mViewRoot.Children)
            if (part != mTrunPanel && part != mPausePanel) part.GetOrAdd<Group>().TakesTouches = takes;
    }

    /// <summary>While people speak, nobody gives orders.</summary>
    public void makeRoomForStory(bool speaks)
    {
        if (!mIsBlackEdgeOpened) showHud(!speaks); // else the bars see to it
    }

    private void findParts()
    {
        mViewRoot = Node.Find("Canvas/Panel")!;
        Node part(string name) => mViewRoot.Find(name)!;
        (mTrunPanel, mBottom, mTipSelectHand, mSkipTipTrans) = (part("turnpanel"), part("UI_UnderPart"), part("tiphand"), part("UI_SkipTip"));
        (mBuildPanel, mInfoPanel, mBuildingInfoPanel) = (part("builePanel"), part("infoturnpanel"), part("buildinfopanel"));
        (mPausePanel, mUnloadPanel, mTeachTaskPanel, mSkillPanel) = (part("pausePanel"), part("unloadPanel"), part("teach_taskPanel"), part("skillPanel"));
        (m_topBanner, m_bottomBanner) = (Node.Find("Canvas/topBanner")!, Node.Find("Canvas/bottomBanner")!);
        m_topBanner.Active = m_bottomBanner.Active = false;
        mExitTurnBtn = mViewRoot.Find<Button>("btn_next");
        mFindLeftUnitBtn = mViewRoot.Find<Button>("btn_selectUncontrol");
        mBtnBack = mViewRoot.Find<Button>("btn_back");
        mBtnMedalCure = mViewRoot.Find<Button>("btn_medalCure");
        mSkipBtn = Node.Find<Button>("Canvas/btnskip");
    }

    /// <summary>Lets a panel drop in over the board.</summary>
    private Tween dropIn(Node panel)
    {
        dropToast(null); // no older words lie over its title
        Node body = panel.Find("bg")!;
        body.StopTweens();
        body.Scale = Vector3.One;
        body.Position = body.Position with { Y = DropHeight };
        panel.Active = true;
        return body.MoveYTo(0, 0.5f).With(Ease.BackOut);
    }
}
