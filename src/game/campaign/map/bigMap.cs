namespace Sandtable.Game;

/// <summary>
/// The campaign's home: the map with the levels of a chapter, and the way to everything else between battles. This part
/// holds the order in which the screen comes up.
/// </summary>
public sealed partial class bigMap : BaseUI
{
    /// <summary>Scale of the map at rest. A very wide window needs more, or it would look beyond the paper.</summary>
    public const float mMissionDefaultScale = 0.8f;
    public const float mLevelDefaultScale = 0.77f;

    private CampType mCurCampType;
    private game_DiffcultMode mCurDiffMode;
    private int mCurChapterId = -1;

    private Node m_root = null!, m_country = null!, m_leftPanel = null!, m_bottomPanel = null!, m_rightPanel = null!, m_topBar = null!;
    private ScrollView m_scroll = null!;

    public static BaseUI? showView(int viewId) => UIManager.loadView(viewId);
    public static BaseUI? showDialog(int viewId) => UIManager.LoadDialg(viewId);

    private List<LevelData> campLevels => GameConfigData.mLevelDatas.GetValueOrDefault(mCurCampType) ?? [];

    protected override void OnEnable() => excuteDelayTime(0.5f, OpenLevel);

    protected override void Start()
    {
        base.Start();
        findWidgets();
        mCurCampType = Global.m_curSelectCamp;
        PlayerData.addGeneral(CustomGeneral.TableId); // everybody has an officer of his own
        Global.m_diffMode = mCurDiffMode = PlayerData.SelectDiffModeDic.GetValueOrDefault(mCurCampType); // events have one of their own
        if (GameConfigData.ChapterDatas.GetValueOrDefault(Global.ChapterId)?.CampId != (int)mCurCampType)
            Global.ChapterId = PlayerData.SelectChapterIdDic.GetValueOrDefault(mCurCampType);
        m_topBar.Get<ui_topComp>()!.SetTextTitle(GameConfigData.mCampConfig.GetValueOrDefault((int)mCurCampType)?.mName ?? "");
        m_topBar.Find<Text>("btn_stars/txt_stars").Content = Figures.outOf(PlayerData.getAllStarNum(mCurCampType), PlayerData.getMostStars(mCurCampType));
        wireMenu();
        wireChapters();
        hideControls();
        keyStartGame();
        updateBigMapState(true);
        listen();
        wirePromotion();
        // The second victory may lead to the question for a rating, once the player is back here.
        if (!Global.mIsSecondLevelClickSettlement || Global.mIsClickNowPinlun) return;
        (Global.mIsSecondLevelClickSettlement, Global.mIsSecondLevelVictory) = (false, true);
    }

    protected override void OnDestroy()
    {
        stopListening();
        BroadcastCenter.removeAllListenersByActions(RefreshMoreGamesReward);
        base.OnDestroy();
    }

    private void findWidgets()
    {
        m_root = m_Canvas!.Node.Children[0].Find("bg")!;
        m_scroll = m_root.Find<ScrollView>("missionSelect");
        m_country = m_scroll.Node.Find("country")!;
        m_scroll.Content = m_country;
        m_leftPanel = m_root.Find("leftPanel")!;
        m_bottomPanel = m_root.Find("bottomPanel")!;
        m_rightPanel = m_root.Find("rightPanel")!;
        m_topBar = m_root.Find("ui_topComp")!;
    }

    /// <summary>Shows everything anew, at the start and when a briefing has closed.</summary>
    public void updateBigMapState(bool isMoveMap)
    {
        flushModeSelectPanel(true);
        FlushMissionPanel(isMoveMap ? playMidMissionAnim : null);
        bottomButtonAnime(true);
        leftButtonAnime(true);
    }
}
