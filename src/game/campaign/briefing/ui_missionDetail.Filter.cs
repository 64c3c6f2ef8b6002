namespace Sandtable.Game;

/// <summary>Which troops are listed, and in which order. It begins as the troop page left it, and changes nothing there.</summary>
public sealed partial class ui_missionDetail
{
    private TroopFilter m_filter = null!;

    /// <summary>Whoever may join comes first.</summary>
    public List<SpecialTroop> ScreenAndAutoSorting() => [.. m_filter.apply(PlayerData.getAllTroopList(false))
        .OrderByDescending(troop => isCanAddTroop(level, GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId)))];

    public void InitFilterPanel()
    {
        m_filter = m_filterPanel.Get<TroopFilter>()!;
        m_filter.begin(PlayerData.useAutoSort, PlayerData.sortCondition, PlayerData.isAsc);
        m_filter.m_onChange = _ => UpdateLeftPanel();
        m_root.onTap("btn_filter", () => m_filterPanel.Active = !m_filterPanel.Active);
    }
}
