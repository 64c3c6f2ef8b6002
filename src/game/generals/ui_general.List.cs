namespace Sandtable.Game;

/// <summary>The list with its filters.</summary>
public sealed partial class ui_general
{
    private const int All = -1, ForHire = -2;

    /// <summary>−1 all, else a <see cref="GeneralQuality"/>.</summary>
    private int curFilterRankId = All;
    /// <summary>−1 all, −2 whoever can be hired, else a camp.</summary>
    private int curFilterCampId = All;
    /// <summary>1 level, else 2 to the power of the ability's place among the sort buttons.</summary>
    private int sortIndex = 1;
    private bool isShowAll = true, isAsc, m_isFilterOpen = true;

    /// <summary>The whole sorted list. Browsing leads through all of it, also past the filters.</summary>
    private List<int> mGenaralIdxs = [];

    private ScrollList m_list => m_listPanel.Find<ScrollList>("ScrollView");

    private void wireFilter()
    {
        foreach (Node cell in m_filterPanel.Find("rank_content")!.Children)
            cell.onTap(() => keyGeneralRankCheck(int.Parse(cell.Name["filter_item_".Length..])));
        foreach (Node cell in m_filterPanel.Find("country_content")!.Children) cell.onTap(() => keyGeneralCampCheck(int.Parse(cell.Name)));
        foreach (Node sort in m_filterPanel.Find("rank_content_ability")!.Children)
            onChange(sort, isOn =>
            {
                if (isOn) sortIndex = 1 << int.Parse(sort.Name);
                return isOn;
            });
        onChange(m_filterPanel.Find("rank_content_owned/showAll")!, isOn => (isShowAll = isOn) || true);
        onChange(m_filterPanel.Find("sortGroup/Asc")!, isOn => (isAsc = isOn) || true);
        m_filterPanel.onTap("btn_close_filter", keyFilter);
        m_root.onTap("bg_left_coner/filterBtn", keyFilter);
    }

    /// <summary>The list is built anew if the handler says that something has changed.</summary>
    private void onChange(Node part, Func<bool, bool> handler) => part.Get<Toggle>()!.Changed += isOn =>
    {
        if (!handler(isOn)) return;
        AudioManager.playAudio("click_button");
        rebuild();
    };

    public void keyGeneralRankCheck(int quality)
    {
        curFilterRankId = quality;
        showFilters();
        rebuild();
    }

    public void keyGeneralCampCheck(int camp)
    {
        curFilterCampId = camp;
        showFilters();
        rebuild();
    }

    /// <summary>Folds the filters away, which leaves more room for the list.</summary>
    public void keyFilter()
    {
        m_isFilterOpen = m_filterPanel.Active = !m_isFilterOpen;
        Box list = m_listPanel.UseBox();
        float left = m_isFilterOpen ? 304 : 24;
        list.Size = list.Size with { X = -left - 24 };
        list.Position = list.Position with { X = (left - 24) / 2 };
    }

    private void showFilters()
    {
        foreach (Node cell in m_filterPanel.Find("rank_content")!.Children) mark(cell, cell.Name == "filter_item_" + curFilterRankId);
        foreach (Node cell in m_filterPanel.Find("country_content")!.Children) mark(cell, cell.Name == curFilterCampId.ToString());

        static void mark(Node cell, bool isChosen) => cell.Get<Panel>()!.State = isChosen ? "selected" : "";
    }

    private void rebuild() => showGeneralByFilter(curFilterRankId, curFilterCampId);

    public void showGeneralByFilter(int quality, int camp)
    {
        IEnumerable<int> owned = PlayerData.getGeneralLsit().Where(id => camp != ForHire && (camp == All || isOf(id, camp)));
        IEnumerable<int> others = GameConfigData.mGeneralDatas.Values.Where(one => one.m_canBuy && !PlayerData.hasGeneral(one.m_idx)
            && (one.m_campCfgId == All || camp is All or ForHire || one.m_campCfgId == camp)).Select(one => one.m_idx);
        mGenaralIdxs = GeneralRules.sorted(owned.Concat(others), (a, b) => GeneralRules.compare(a, b, sortIndex, isAsc));
        if (isFromShop && !m_ownFirst) mGenaralIdxs = [.. mGenaralIdxs.OrderBy(PlayerData.hasGeneral)]; // whoever comes from there wants to hire
        List<int> shown = [];
        int mine = 0, forHire = 0;
        foreach (int id in mGenaralIdxs)
        {
            if (quality != All && (int)GameConfigData.mGeneralDatas[id].getQuality() != quality) continue;
            if (camp is not (All or ForHire) && !isOf(id, camp)) continue;
            if (PlayerData.hasGeneral(id)) mine++;
            else if (isShowAll) forHire++;
            else continue;
            shown.Add(id);
        }
        m_list.show(shown.Count, (cell, i) => setGeneralItemData(cell, shown[i]));
        m_filterPanel.Find<Text>("txt_count").Content = Msg.getMsgByKey("key_generalCount", mine, forHire);
        m_listPanel.Find("txt_none")!.Active = mine + forHire == 0;
    }

    private static bool isOf(int id, int camp) => PlayerData.isOfCamp(id, (CampType)camp);

    public void setGeneralItemData(Node cell, int id)
    {
        (string key, uint color)? mark = PlayerData.isGeneralInFighting(id) ? GeneralShow.inBattle
            : AwakeningManager.Instance.HasDeploy(id) ? GeneralShow.deputy
            : PlayerData.isGeneralBoundTroop(id) ? GeneralShow.withTroop : null;
        GeneralShow.cell(cell, id, mark, leadsToEvent: Global.GetFromRechargeGift(id));
        GeneralShow.strengths(cell, id, sortIndex);
        cell.onTap(() => openDetail(id));
    }
}
