namespace Sandtable.Game;

/// <summary>The groups, one block for each arm.</summary>
public sealed partial class ui_technology
{
    private readonly List<(ScienceGroup group, Node cell)> m_groupCells = [];

    private Node groupContent => m_groupList.Find("Content")!;

    private void showGroups()
    {
        for (int page = 0; page < m_types.Length; page++)
        {
            Node block = Templates.Make("Prefabs/Item/techGroupItem", groupContent)!;
            block.Name = "groupItem" + page;
            Panel tab = m_pages.Find<Panel>("Toggle" + page);
            block.Find<Panel>("head/icon").Icon = tab.Icon;
            block.Find<Text>("head/name").Content = tab.Caption;
            Node grid = block.Find("cells")!;
            int number = 0;
            foreach (ScienceGroup group in GameConfigData.mScienceGroup.Values.Where(one => one.m_camp == (int)camp && one.m_type == m_types[page]))
            {
                Node cell = Templates.Make("Prefabs/Item/techGroupItem2", grid)!;
                cell.Name = "groupItem2-" + number++;
                fillGroup(cell, group);
                m_groupCells.Add((group, cell));
            }
        }
    }

    private void fillGroup(Node cell, ScienceGroup group)
    {
        bool isOpen = TechnologyRules.isOpen(group);
        showFace(cell, group, isOpen);
        cell.Find("lock")!.Active = !isOpen;
        cell.Find("red_tip")!.Active = false;
        Text name = cell.Find<Text>("Text");
        name.Content = isOpen ? group.m_name
            : Msg.getMsgByKey("key_unlockWithOpenLevel", GameConfigData.mLevelDatas[camp].ElementAtOrDefault(group.m_unLockMission)?.ShowNum);
        name.Color = isOpen ? Engine.Kit.Theme.Text : Engine.Kit.Theme.Mute;
        cell.Get<Panel>()!.State = isOpen ? "" : "disabled";
        cell.Find("progress")!.Active = isOpen;
        cell.Get<Button>()!.OnClick(() => openGroup(group));
    }

    private static void showProgress(Node progress, ScienceGroup group)
    {
        int owned = group.m_sicienceDatas.Count(one => PlayerData.IsPlayerHasScience(one.m_id, camp)), all = group.m_sicienceDatas.Count;
        progress.Find<Text>("count").Content = Msg.getMsgByKey("key_researchedCount", owned, all);
        progress.Find<Panel>("bar").Share = (float)owned / all;
        IReadOnlyList<Node> icons = progress.Find("icons")!.Children;
        for (int i = 0; i < icons.Count; i++)
        {
            icons[i].Active = i < all;
            if (!icons[i].Active) continue;
            Panel icon = icons[i].Get<Panel>()!;
            icon.Icon = "UI/common/science/" + group.m_sicienceDatas[i].m_icon;
            icon.Tint = PlayerData.IsPlayerHasScience(group.m_sicienceDatas[i].m_id, camp) ? Engine.Kit.Theme.Amber : m_dullLine;
        }
    }

    /// <summary>The first unit that the group leads to stands for it.</summary>
    private static void showFace(Node cell, ScienceGroup group, bool isOpen)
    {
        ScienceData? unit = group.m_sicienceDatas.Find(one => one.m_type == ScienceType.type_unlock);
        showPicture(cell, unit, group.m_icon, isOpen);
    }

    private static void showPicture(Node cell, ScienceData? science, string icon, bool isLit)
    {
        PiecesConfig piece = science is { m_type: ScienceType.type_unlock, m_relatedID.Count: > 0 }
            ? GameConfigData.mPiecesConfig.GetValueOrDefault(science.m_relatedID[0]) : default;
        bool isUnit = !string.IsNullOrEmpty(piece.mIcon);
        Image unit = cell.Find<Image>("BigIconUnlock");
        Panel sign = cell.Find<Panel>("BigIcon"), felt = cell.Find<Panel>("felt");
        (unit.Node.Active, sign.Node.Active) = (isUnit, !isUnit);
        felt.Tint = !isLit || !isUnit ? new SkiaSharp.SKColor(0x4a, 0x50, 0x4a) : default;
        if (isUnit)
        {
            if (isLit) TroopShow.felt(felt, piece);
            TroopShow.unit(unit, piece);
            unit.Grey = !isLit;
        }
        sign.Icon = "UI/common/science/" + icon;
        sign.Tint = isLit ? Engine.Kit.Theme.BrassLight : Engine.Kit.Theme.Mute;
    }

    private void refreshDots()
    {
        foreach ((ScienceGroup group, Node cell) in m_groupCells)
        {
            if (!TechnologyRules.isOpen(group)) continue;
            showProgress(cell.Find("progress")!, group);
            Panel dot = cell.Find<Panel>("red_tip");
            dot.Count = TechnologyRules.ready(group, camp);
            dot.Node.Active = dot.Count > 0;
        }
    }

    private void wirePages()
    {
        for (int i = 0; i < m_types.Length; i++)
        {
            int page = i;
            Toggle toggle = m_pages.Find<Toggle>("Toggle" + i);
            toggle.On = i == 0;
            toggle.onTap(() => scrollTo(page));
        }
        m_groupList.Get<ScrollView>()!.Moved += markPage;
    }

    /// <summary>The branch that is marked is one that can be seen. Whoever asked for one on his way there passes others.</summary>
    private void markPage()
    {
        if (groupContent.IsTweening()) return;
        int[] seen = [.. Enumerable.Range(0, m_types.Length).Where(isSeen)];
        if (seen.Length > 0 && !seen.Any(page => m_pages.Find<Toggle>("Toggle" + page).On)) m_pages.Find<Toggle>("Toggle" + seen[0]).On = true;
    }

    private bool isSeen(int page)
    {
        const float Least = 100;
        Box block = groupContent.Find("groupItem" + page)!.UseBox();
        float top = -block.Position.Y - (1 - block.Pivot.Y) * block.Actual.Y, view = groupContent.UseBox().Position.Y;
        return top + block.Actual.Y - view >= Least && view + m_groupList.UseBox().Actual.Y - top >= Least;
    }

    /// <summary>Brings a block to the top, as far as the list reaches.</summary>
    private void scrollTo(int page)
    {
        Node block = groupContent.Find("groupItem" + page)!;
        float top = -block.UseBox().Position.Y - (1 - block.UseBox().Pivot.Y) * block.UseBox().Actual.Y;
        float most = Math.Max(0, groupContent.UseBox().Actual.Y - m_groupList.UseBox().Actual.Y);
        groupContent.SlideTo(groupContent.UseBox().Position with { Y = Math.Clamp(top, 0, most) }, 0.2f);
    }
}
