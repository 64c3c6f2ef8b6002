namespace Sandtable.Game;

/// <summary>Which troops are listed, and in which order.</summary>
public sealed partial class ui_missionDetail
{
    private const int m_all = -1;

    private int tmpScreenCondition = m_all, tmpSortCondition;
    private bool tmpUseAutoSort, tmpIsAsc;
    private Node lastCheck = null!;

    public static void SortByTroopLevel(List<SpecialTroop> troops) => TroopOrderRules.sort(troops, 0);
    public static void SortByTroopAtkDis(List<SpecialTroop> troops) => TroopOrderRules.sort(troops, 1);
    public static void SortByTroopAtk(List<SpecialTroop> troops) => TroopOrderRules.sort(troops, 2);
    public static void SortByTroopDef(List<SpecialTroop> troops) => TroopOrderRules.sort(troops, 3);
    public static void SortByTroopHP(List<SpecialTroop> troops) => TroopOrderRules.sort(troops, 4);
    public static void SortByTroopMove(List<SpecialTroop> troops) => TroopOrderRules.sort(troops, 5);
    public static void SortByTroopKill(List<SpecialTroop> troops) => TroopOrderRules.sort(troops, 6);

    public List<SpecialTroop> ScreenAndAutoSorting()
    {
        List<SpecialTroop> troops = PlayerData.getAllTroopList(false).FindAll(passesFilter);
        if (!tmpUseAutoSort) return troops;
        TroopOrderRules.sort(troops, tmpSortCondition);
        if (!tmpIsAsc) troops.Reverse();
        return troops;
    }

    private bool passesFilter(SpecialTroop troop) => tmpScreenCondition == m_all
        || GameConfigData.mPiecesConfig.TryGetValue(troop.m_piecesId, out PiecesConfig piece)
        && GameConfigData.mTypechian.TryGetValue(piece.mType, out PTypechian? type) && (int)type.previous == tmpScreenCondition;

    public void InitFilterPanel()
    {
        (tmpUseAutoSort, tmpSortCondition, tmpIsAsc) = (PlayerData.useAutoSort, PlayerData.sortCondition, PlayerData.isAsc);
        m_filterPanel.Find<Button>("btn_close_filter").OnClick(() => showFilter(false));
        m_root.Find<Button>("btn_filter").OnClick(() => showFilter(!m_filterPanel.Active));

        Node classes = m_filterPanel.Find("rank_content")!;
        lastCheck = classes.Find("0/check")!;
        foreach (Node one in classes.Children)
        {
            one.Find("check")!.Active = one.Name == "0";
            one.Get<Button>()!.OnClick(() => SetFilterType(one));
        }

        Button order = m_filterPanel.Find<Button>("rank_title_ability/btn_autoSort");
        Node mark = order.Node.Find("Checkmark")!;
        mark.Active = tmpUseAutoSort;
        order.OnClick(() =>
        {
            AudioManager.playAudio("click_button");
            mark.Active = tmpUseAutoSort = !tmpUseAutoSort;
            UpdateLeftPanel();
        });
        wireSortKeys(m_filterPanel.Find("rank_content_ability")!);
        wireDirection(m_filterPanel.Find("sortGroup")!);
    }

    private void showFilter(bool isShown)
    {
        AudioManager.playAudio(isShown ? "click_button" : "click_off");
        m_filterPanel.Active = isShown;
    }

    private void wireSortKeys(Node keys)
    {
        for (int i = 0; i < keys.Children.Count; i++)
        {
            int key = i;
            Toggle toggle = keys.Children[i].Get<Toggle>()!;
            toggle.On = i == tmpSortCondition;
            toggle.Changed += isOn =>
            {
                if (isOn && !tmpUseAutoSort) ShowToast(Msg.getMsgByKey("请先选择属性排序"), showInTop: true);
                if (isOn) tmpSortCondition = key;
                UpdateLeftPanel();
            };
        }
    }

    private void wireDirection(Node group)
    {
        Toggle up = group.Find<Toggle>("Asc"), down = group.Find<Toggle>("Desc");
        (tmpIsAsc ? up : down).On = true;
        up.Changed += isOn =>
        {
            tmpIsAsc = isOn;
            UpdateLeftPanel();
        };
    }

    public void SetFilterType(Node button)
    {
        AudioManager.playAudio("click_button");
        lastCheck.Active = false;
        lastCheck = button.Find("check")!;
        lastCheck.Active = true;
        tmpScreenCondition = button.Name switch
        {
            "1" => (int)pieces_type.pieces_type_infantry,
            "2" => (int)pieces_type.pieces_type_armor,
            "3" => (int)pieces_type.pieces_type_Artillery,
            "4" => (int)pieces_type.pieces_type_air,
            "5" => (int)pieces_type.pieces_type_navy,
            _ => m_all,
        };
        UpdateLeftPanel();
    }
}
