namespace Sandtable.Game;

/// <summary>The list of troops, with its manual order and the generals who lead them.</summary>
public sealed partial class ui_troopPage
{
    private const string selectedColor = "#FFBB5B", unselectedColor = "#F5CA92";
    private const int LeastRows = 6;

    private List<SpecialTroop> m_shownTroops = [];

    private bool isManualOrder => !m_filter.useAutoSort && m_filter.screenCondition == -1;

    /// <param name="isFirst">Also chooses the first one, and begins there.</param>
    public void updateLeftPanel(bool isFirst)
    {
        m_shownTroops = m_filter.apply(withoutWithdrawn(PlayerData.getAllTroopList(m_filter.isShowRecycledTroop)));
        if (isManualOrder) m_shownTroops = [.. m_shownTroops.OrderBy(one => one.SortIdx)];
        if (isFirst && m_shownTroops.Count > 0) m_curSelectTroopId = m_shownTroops[0].m_idx;
        if (isFirst) m_leftPanel.Find("ScrollView/Content")!.UseBox().Position = default;
        m_leftPanel.Find<ScrollList>("ScrollView").show(Math.Max(LeastRows, m_shownTroops.Count + 1), (cell, i) =>
        {
            if (i < m_shownTroops.Count) fillCell(cell, m_shownTroops[i], i);
            else fillEmptyCell(cell, isFirst: i == m_shownTroops.Count && !m_filter.isShowRecycledTroop);
        });
        m_leftPanel.Find<Text>("note").Content = m_shownTroops.Count > 0 ? TroopShow.whereTheyServe
            : m_filter.isShowRecycledTroop ? Msg.getMsgByKey("key_noneDisbanded") : "";
        m_leftPanel.Find<Panel>("plate").Caption = Msg.getMsgByKey(m_filter.isShowRecycledTroop ? "key_disbandedTroops" : "key_youTroop");
        if (isFirst) showTroop();
    }

    /// <summary>The first one says where new troops come from, and a tap on any says it again. An offer comes up if the table has one for that.</summary>
    private void fillEmptyCell(Node cell, bool isFirst)
    {
        foreach (Node part in cell.Children) part.Active = part.Name is "vacant" or "bg" || isFirst && part.Name == "sources";
        if (isFirst) cell.Find<Text>("sources").Content = MapDoors.nextTroop;
        cell.Find("vacant")!.UseBox().Position = new System.Numerics.Vector2(isFirst ? -138 : 0, 0);
        cell.setTap(() =>
        {
            PopupManager.onTrigger(popup_trigger.popup_trigger_clickEnptyTroopSlot);
            if (UIManager.getCurActiveDialog() == null) ShowToast(MapDoors.whereTroops, showInTop: true);
        });
    }

    private void fillCell(Node cell, SpecialTroop troop, int place)
    {
        PiecesConfig piece = GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId);
        bool isHeld = PlayerData.isTroopUsed(troop.m_idx), isChosen = troop.m_idx == shown?.m_idx;
        bool isOut = !isHeld && (troop.m_IsReCoverState || troop.getHpPercent() <= 0);
        foreach (Node part in cell.Children) part.Active = true;
        cell.Find("vacant")!.Active = cell.Find("sources")!.Active = false;
        cell.Find("select")!.Active = isChosen;
        cell.Find<Image>("img_level").Picture = "UI/common/battle/level_" + (troop.getLevel() + 1);
        TroopShow.unit(cell.Find<Image>("img_unit"), piece);
        TroopShow.felt(cell.Find<Panel>("felt"), piece);
        cell.Find<Image>("img_medal").Picture = TroopShow.emblemOf(troop);
        cell.Find<Text>("txt_unitName").Content = $"<color={(isChosen ? selectedColor : unselectedColor)}>{troop.m_name}</color>";

        bool isAssist = AwakeningManager.Instance.IsFollowTroop(troop.m_idx), isBusy = isHeld || isAssist || isOut;
        cell.Find("img_redpoint")!.Active = troop.isSkillWaiting && !isHeld && !m_filter.isShowRecycledTroop;
        cell.Find("img_using")!.Active = isHeld;
        Text outOfAction = cell.Find<Text>("img_needRestore");
        outOfAction.Node.Active = !isAssist && isOut;
        outOfAction.Key = troop.m_IsReCoverState ? "key_recovering" : "key_needsRepair";
        cell.Find("Text_Supporting")!.Active = !isHeld && isAssist;
        cell.Find("hp_bar")!.Active = !isBusy;
        TroopShow.health(cell.Find("hp_bar")!, troop);
        showGeneral(cell, troop, isHeld);
        showOrder(cell, place);
        cell.setTap(() => keySelect(troop));
    }

    private void keySelect(SpecialTroop troop)
    {
        m_curSelectTroopId = troop.m_idx;
        if (AwakeningManager.Instance.IsFollowTroop(troop.m_idx)) tell("key_assistancedeployedtip");
        updateLeftPanel(false);
        showTroop();
    }

    private void showOrder(Node cell, int place)
    {
        Node order = cell.Find("order")!;
        order.Active = isManualOrder && m_shownTroops.Count > 1;
        if (!order.Active) return;
        order.Find<Text>("sortidx").Content = (place + 1).ToString();
        Button up = order.Find<Button>("btn_up"), down = order.Find<Button>("btn_down");
        (up.Interactable, down.Interactable) = (place > 0, place < m_shownTroops.Count - 1);
        up.setTap(() => exChangeIdx(place, place - 1));
        down.setTap(() => exChangeIdx(place, place + 1));
    }

    private void exChangeIdx(int one, int other)
    {
        (SpecialTroop a, SpecialTroop b) = (m_shownTroops[one], m_shownTroops[other]);
        (a.SortIdx, b.SortIdx) = (b.SortIdx, a.SortIdx);
        PlayerData.getAllTroopList(m_filter.isShowRecycledTroop).Sort((x, y) => x.SortIdx.CompareTo(y.SortIdx));
        PlayerData.saveToFile();
        updateLeftPanel(false);
    }

    private void showGeneral(Node cell, SpecialTroop troop, bool isHeld)
    {
        (bool isBound, int id) = troop.boundGeneral;
        bool hasGeneral = isBound && GameConfigData.mGeneralDatas.ContainsKey(id);
        Node portrait = cell.Find("img_general")!, add = cell.Find("btn_Addgeneral")!;
        portrait.Active = hasGeneral;
        add.Active = !hasGeneral && Global.m_curSelectCamp is CampType.campType_Axis or CampType.campType_Ussr;
        add.Get<Button>()!.Interactable = portrait.Get<Button>()!.Interactable = !isHeld;
        if (hasGeneral) GeneralShow.portrait(portrait.Find<Panel>("picture"), id);
        portrait.setTap(() => bind(troop));
        add.setTap(() =>
        {
            if (!isRecycled(troop)) bind(troop);
        });
    }

    /// <summary>Whoever got another general is shown, with what that brings him.</summary>
    private void bind(SpecialTroop troop) => TroopShow.openBinding(troop, () => updateInfoData(troop.m_idx, false));
}
