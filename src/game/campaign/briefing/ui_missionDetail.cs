using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The briefing before a battle. This part comes up and closes; others hold the mission, the troops and the launch.
/// </summary>
public sealed partial class ui_missionDetail : BaseUI
{
    private CampType m_curCampType;
    /// <summary>Position in the camp's list of levels.</summary>
    private int curSelecedLevelIndexInCamp;
    private event Action? closeEvent;

    private Node m_root = null!, m_rightPanel = null!, m_leftPanel = null!, m_filterPanel = null!, m_RecommendBg = null!, trs_backgroundInfomation = null!;
    private ui_topComp ui_TopComp = null!;

    internal LevelData level => GameConfigData.mLevelDatas[m_curCampType][curSelecedLevelIndexInCamp];

    public static ui_missionDetail? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_missionDetail;
    public static ui_missionDetail? showView(int viewId) => UIManager.loadView(viewId) as ui_missionDetail;

    /// <summary>Escape closes what lies on top: the filter, the troops, the briefing.</summary>
    public override void keyBack()
    {
        if (m_filterPanel.Active) m_filterPanel.Active = false;
        else if (m_leftPanel.Active) closeanima();
        else keyClose();
    }

    /// <summary>They stay between the papers on both sides.</summary>
    protected override float toastWidth(float width) => width - 900;

    protected override void OnEnable() => JumpCanvas.remove();

    protected override void Start()
    {
        base.Start();
        m_curCampType = Global.m_curSelectCamp;
        int asked = m_paramSession?.GetIntValue("selectLevel", 0) ?? 0;
        curSelecedLevelIndexInCamp = Math.Clamp(asked, 0, GameConfigData.mLevelDatas[m_curCampType].Count - 1);
        closeEvent += m_paramSession?.GetObjectValue<Action>("closeCallback");
        initSlots();
        findWidgets();
        enter();
        ui_TopComp.begin("key_PrepareForBattle", keyClose);
        InitFilterPanel();
        UpdateLeftPanel();
        m_leftPanel.Active = false;
        m_root.Find<Button>("clickArea").OnClick(OnPointerClick);
        wireLaunch();
        SetRecommendIcon();
        updateRightPanel();
        tellStory();
        onRewards(showTroops);
    }

    /// <summary>What was bought or given over the briefing may be a troop.</summary>
    private void showTroops()
    {
        UpdateLeftPanel();
        updateUnitSlot();
    }

    private void findWidgets()
    {
        m_root = Node.Children[0].Children[0];
        m_rightPanel = m_root.Find("panel_rightPart")!;
        m_leftPanel = m_root.Find("panel_leftPart")!;
        m_filterPanel = m_root.Find("panel_filter")!;
        m_RecommendBg = m_root.Find("img_RecommendBg")!;
        trs_backgroundInfomation = m_root.Find("backGroundInfomation")!;
        ui_TopComp = m_root.Find<ui_topComp>("Box_base/ui_topComp");
        m_filterPanel.Active = false;
    }

    private void enter()
    {
        Image scene = m_root.Find<Image>("scene");
        scene.Picture = level.mIcon;
        Group all = m_root.GetOrAdd<Group>();
        all.Alpha = 0;
        m_root.FadeTo(1, 0.4f);
        Vector2 right = m_rightPanel.UseBox().Position, units = m_RecommendBg.UseBox().Position;
        m_storyPlace = trs_backgroundInfomation.UseBox().Position;
        m_rightPanel.UseBox().Position = right + new Vector2(400, 0);
        m_rightPanel.SlideTo(right, 0.5f).With(Ease.BackOut);
        trs_backgroundInfomation.UseBox().Position = m_storyPlace - new Vector2(400, 0);
        trs_backgroundInfomation.SlideTo(m_storyPlace, 0.5f);
        m_RecommendBg.UseBox().Position = units - new Vector2(0, 220);
        m_RecommendBg.SlideTo(units, 0.5f);
    }

    public void updateRightPanel()
    {
        updateWeather();
        updateMission();
        updateUnitSlot();
    }

    private void keyClose()
    {
        if (isLeftPanelSliding) return;
        AudioManager.playAudio("click_off");
        swallowTouches();
        m_root.FadeTo(0, 0.25f);
        closeEvent?.Invoke();
        excuteDelayTime(0.25f, () => UIManager.DestoryView(this));
    }
}
