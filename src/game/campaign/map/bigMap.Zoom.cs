using System.Numerics;

namespace Sandtable.Game;

/// <summary>Moving the map: towards a level while its briefing is open, back to rest, and the controls around it.</summary>
public sealed partial class bigMap
{
    /// <summary>Where the chosen level lies while its briefing covers both sides.</summary>
    private static readonly Vector2 m_briefingPlace = new(0, 40);
    /// <summary>What the panels cover of the map at its left and lower edge, and at its right and upper one.</summary>
    private static readonly Vector2 m_panelsBelow = new(300, 0), m_panelsAbove = new(416, 0);
    /// <summary>Those at the left reach so far down; the small buttons below them so far up.</summary>
    private const float LeftPanelsHeight = 212, SmallButtonsHeight = 60;
    /// <summary>Above this button an arrow may point down; as a share of half the width.</summary>
    private const float EventsPlace = 0.222f;
    /// <summary>How far a sign reaches around its place, with its name and stars.</summary>
    private static readonly Vector2 m_signBelow = new(64, 84), m_signAbove = new(64, 48);
    /// <summary>The middle of what the panels leave free.</summary>
    private static readonly Vector2 m_restPlace = new(-60, 0);

    /// <summary>The left panel stands still: levels may be tapped.</summary>
    private bool m_isAnimaEnd;
    private Vector2 m_missionPanelPosRecord;
    private float m_restScale = mMissionDefaultScale;

    /// <summary>Opens the briefing of a level; through its sign if that is on the map.</summary>
    public void KeyShowMissionDetail(Node? node, LevelData level)
    {
        endPointer();
        isTeachHandler = true;
        m_topBar.Active = false;
        if (mCurCampType == CampType.campType_Axis && node != null) node.Find("atkLine")!.Active = true;
        foldModes();
        ModeSelectPanelAnime(false);
        bottomButtonAnime(false);
        leftButtonAnime(false);
        if (node != null) zoomTo(node);
        Global.m_diffMode = mCurDiffMode;
        ui_missionDetail? briefing = ui_missionDetail.showDialog(new uiParam()
            .PutIntValue("selectLevel", campLevels.IndexOf(level))
            .PutObjectValue<Action>("closeCallback", () =>
            {
                m_topBar.Active = true;
                keyExitMissionDetail(node?.Parent);
            }), (int)View_Id.ui_MissionDetail);
        if (briefing != null) tellGift(briefing, level);
    }

    private void zoomTo(Node chosen)
    {
        m_scroll.Enabled = false;
        m_country.StopTweens();
        (m_missionPanelPosRecord, m_restScale) = (m_country.UseBox().Position, m_country.Scale.X);
        float scale = 2 * mMissionDefaultScale;
        m_country.ScaleTo(scale, 1);
        m_country.SlideTo(m_briefingPlace - chosen.UseBox().Position * scale, 1);
        foreach (Node node in signs()) node.ScaleTo(node == chosen ? 1 : 0, 0.4f);
    }

    /// <summary>Puts the map back as it was before the briefing.</summary>
    public void keyExitMissionDetail(Node? content)
    {
        if (content != null)
        {
            AudioManager.playAudio("click_off");
            m_country.SlideTo(m_missionPanelPosRecord, 1);
            m_country.ScaleTo(m_restScale, 1).OnComplete(() => m_scroll.Enabled = true);
        }
        keyStartGame();
        updateBigMapState(false);
    }

    private IEnumerable<Node> signs() => m_country.Children.Where(node => node.Active && node.Name.StartsWith("level", StringComparison.Ordinal)).ToArray();

    /// <summary>
    /// Brings the recommended level near the middle, once, and moves so far that the one after it is seen, too. Both keep
    /// clear of bars, strips and orders, and the others as far as there is room.
    /// </summary>
    private void playMidMissionAnim()
    {
        if (targetMission is not { } target) return;
        targetMission = null;
        float scale = m_country.Scale.X;
        Vector2 place = m_restPlace - placeOf(target) * scale;
        if (chapterLevels.ElementAtOrDefault(target.IndexInChapter) is { isEvent: false } next) place = showing(next, place, scale);
        place = Get<FingerControlBigMap>()!.clamp(showing(target, place, scale), scale);
        m_country.SlideTo(clearest(target, place, scale), 0.5f);
    }

    /// <summary>The place around this one at which the panels hide the fewest signs, and the edges cut the fewest.</summary>
    private Vector2 clearest(LevelData target, Vector2 start, float scale)
    {
        const int Step = 10, Reach = 40;
        FingerControlBigMap map = Get<FingerControlBigMap>()!;
        LevelData? next = chapterLevels.ElementAtOrDefault(target.IndexInChapter);
        Vector2 half = m_scroll.Node.UseBox().Actual / 2, best = start;
        float least = float.MaxValue;
        for (int x = -Reach; x <= Reach; x++)
            for (int y = -Reach; y <= Reach; y++)
            {
                Vector2 place = map.clamp(start + new Vector2(x, y) * Step, scale);
                float cost = Vector2.Distance(place, start) / 1000; // below one sign, however far
                foreach (LevelData level in chapterLevels) cost += weightOf(level) * hidden(placeOf(level) * scale + place, half);
                if (cost < least) (least, best) = (cost, place);
            }
        return best;

        int weightOf(LevelData level) => level == target ? 100 : level == next ? 20 : 1;
    }

    /// <summary>0 for a sign in full sight, 1 for one outside of the view, 2 for one cut by its edge, 4 for one below a panel.</summary>
    private static int hidden(Vector2 at, Vector2 half)
    {
        Vector2 from = at - m_signBelow, to = at + m_signAbove;
        if (to.X < -half.X || from.X > half.X || to.Y < -half.Y || from.Y > half.Y) return 1;
        float pointer = half.X * EventsPlace;
        bool isUnderPanels = to.X > half.X - m_panelsAbove.X || from.X < pointer + 24 && to.X > pointer - 24 && from.Y < SmallButtonsHeight - half.Y
            || from.X < m_panelsBelow.X - half.X && (to.Y > half.Y - LeftPanelsHeight || from.Y < SmallButtonsHeight - half.Y);
        return isUnderPanels ? 4 : from.X < -half.X || from.Y < -half.Y || to.Y > half.Y ? 2 : 0;
    }

    /// <summary>The place nearest to this one at which the whole sign lies in what the panels leave free.</summary>
    private Vector2 showing(LevelData level, Vector2 place, float scale)
    {
        Vector2 half = m_scroll.Node.UseBox().Actual / 2, at = placeOf(level) * scale;
        return Vector2.Clamp(place, m_panelsBelow + m_signBelow - half - at, half - m_panelsAbove - m_signAbove - at);
    }

    /// <summary>Places at rest are kept: a slide that is asked for twice still ends in the right place.</summary>
    private readonly Dictionary<Node, Vector2> m_rest = [];

    private Tween slide(Node node, Vector2 away, bool isEnter, float delay)
    {
        Vector2 rest = m_rest.TryGetValue(node, out Vector2 known) ? known : m_rest[node] = node.UseBox().Position;
        return node.SlideTo(isEnter ? rest : rest + away, 0.3f).After(delay);
    }

    /// <summary>Everything begins outside and slides in.</summary>
    private void hideControls()
    {
        foreach (Node button in m_bottomPanel.Children) hide(button, new Vector2(0, -100));
        foreach (string name in new[] { "ChapterField", "newPlayerTask", "dif_Field" })
            if (m_leftPanel.Find(name) is { } part) hide(part, new Vector2(-300, 0));

        void hide(Node node, Vector2 away) => node.UseBox().Position = (m_rest[node] = node.UseBox().Position) + away;
    }

    public void bottomButtonAnime(bool isEnter)
    {
        Tween? last = null;
        for (int i = 0; i < m_bottomPanel.Children.Count; i++) last = slide(m_bottomPanel.Children[i], new Vector2(0, -100), isEnter, i * 0.02f);
        if (isEnter) last?.OnComplete(() => excuteDelayTime(0.1f, handleTeach));
    }

    public void leftButtonAnime(bool isEnter)
    {
        foreach (string name in new[] { "btn_EventLevel", "btn_StartGame" })
        {
            Node button = m_root.Find(name)!;
            button.GetOrAdd<Group>().Interactable = isEnter;
            button.FadeTo(isEnter ? 1 : 0, 0.25f);
        }
    }

    public void ModeSelectPanelAnime(bool isEnter)
    {
        m_isAnimaEnd = false;
        foreach (string name in new[] { "ChapterField", "newPlayerTask" })
            if (m_leftPanel.Find(name) is { } part) slide(part, new Vector2(-300, 0), isEnter, 0);
        slide(m_leftPanel.Find("dif_Field")!, new Vector2(-300, 0), isEnter, 0.05f).OnComplete(() => m_isAnimaEnd = true);
    }
}
