using System.Numerics;

namespace Sandtable.Game;

/// <summary>The list of troops slides in where the story lay, and back.</summary>
public sealed partial class ui_missionDetail
{
    private const float SlideTime = 0.3f, RowTime = 0.1f;

    private bool isLeftPanelSliding;
    /// <summary>Where the story lies once it has come in.</summary>
    private Vector2 m_storyPlace;

    public void closeanima() => troopPanelAnime(false);

    private void OnPointerClick()
    {
        if (m_leftPanel.Active && !m_filterPanel.Active) closeanima();
        else m_filterPanel.Active = false;
    }

    public void troopPanelAnime(bool enter)
    {
        if (isLeftPanelSliding || enter == m_leftPanel.Active) return;
        isLeftPanelSliding = true;
        trs_backgroundInfomation.StopTweens();
        trs_backgroundInfomation.SlideTo(enter ? m_storyPlace - new Vector2(420, 0) : m_storyPlace, SlideTime);
        m_leftPanel.Active = true;
        m_leftPanel.FadeTo(enter ? 1 : 0, SlideTime);
        if (enter) moveRows();
        else m_root.Find("btn_filter")!.Active = m_filterPanel.Active = false;
        excuteDelayTime(SlideTime + (enter ? 0.1f : 0), () =>
        {
            isLeftPanelSliding = false;
            if (enter) m_root.Find("btn_filter")!.Active = true;
            else m_leftPanel.Active = false;
            updateUnitSlot();
        });
    }

    /// <summary>The rows in sight come in one after another. They are moved inside their cells: the list keeps the cells in place.</summary>
    private void moveRows()
    {
        int come = 0;
        foreach (Node row in m_troopList.shown)
        {
            row.GetOrAdd<Group>().Alpha = 0;
            row.FadeTo(1, RowTime).After(come++ * 0.05f);
        }
    }
}
