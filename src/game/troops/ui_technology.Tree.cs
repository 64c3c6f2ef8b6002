using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>One group's tree, and the technology chosen in it.</summary>
public sealed partial class ui_technology
{
    private static readonly SKColor m_enough = new(66, 224, 149), m_tooFew = new(221, 122, 122);
    private static readonly SKColor m_litLine = Engine.Kit.Theme.Amber, m_dullLine = new(0x5a, 0x60, 0x5a);
    private static readonly Vector2 m_item = new(164, 126), m_step = new(204, 142);

    private ScienceData? m_curSelectedScience;

    private Node treeContent => m_tree.Find("ScrollView/Content")!;
    private Node? itemOf(int id) => treeContent.Find(id.ToString());

    private void buildTree(ScienceGroup group)
    {
        m_curSelectGroup = group;
        treeContent.DestroyChildren();
        m_tree.Get<Panel>()!.Caption = group.m_name;
        Dictionary<int, (int column, int row)> places = TechnologyRules.places(group.m_sicienceDatas);
        foreach (ScienceData one in group.m_sicienceDatas) drawLine(one, places.GetValueOrDefault(one.m_preId, (0, 0)), places[one.m_id]);

        Node head = Templates.Make("Prefabs/Item/techHead", treeContent)!;
        head.Name = "group";
        put(head, (0, 0));
        head.Find<Panel>("Image").Icon = "UI/common/science/" + group.m_icon;
        head.Find<Text>("Text").Content = group.m_name;
        foreach (ScienceData one in group.m_sicienceDatas)
        {
            Node item = Templates.Make("Prefabs/Item/TechItem", treeContent)!;
            item.Name = one.m_id.ToString();
            put(item, places[one.m_id]);
            item.onTap(() => select(one));
        }
        treeContent.UseBox().Size = new Vector2(places.Values.Max(one => one.column), places.Values.Max(one => one.row)) * m_step + m_item + new Vector2(8);
        refreshTree();
    }

    private static void put(Node item, (int column, int row) place) =>
        item.UseBox().Position = new Vector2(place.column, -place.row) * m_step + new Vector2(4, -4);

    /// <summary>Lies below the items, from one's middle to the other's; a bend comes first along the row.</summary>
    private void drawLine(ScienceData science, (int column, int row) from, (int column, int row) to)
    {
        Node line = new("preLine" + science.m_id, treeContent);
        line.UseBox();
        part(new Vector2(from.column, -from.row), new Vector2(to.column, -from.row));
        part(new Vector2(to.column, -from.row), new Vector2(to.column, -to.row));

        void part(Vector2 a, Vector2 b)
        {
            if (a == b) return;
            Node node = new("part", line);
            Box box = node.UseBox();
            (line.UseBox().AnchorMin, line.UseBox().AnchorMax, line.UseBox().Size) = (new Vector2(0, 1), new Vector2(0, 1), Vector2.Zero);
            box.Size = Vector2.Abs(b - a) * m_step + new Vector2(4);
            box.Position = (a + b) / 2 * m_step + new Vector2(m_item.X, -m_item.Y) / 2;
            node.Add(new Image { TakesTouches = false });
        }
    }

    /// <summary>Scrolls until the technology stands in the tree's window.</summary>
    private void showInTree(ScienceData science)
    {
        Vector2 window = m_tree.Find("ScrollView")!.UseBox().Actual, room = Vector2.Max(treeContent.UseBox().Size - window, Vector2.Zero);
        Vector2 place = itemOf(science.m_id)!.UseBox().Position;
        treeContent.UseBox().Position = new Vector2(-Math.Clamp(place.X + m_item.X + m_step.X - window.X, 0, room.X),
            Math.Clamp(-place.Y + m_item.Y + 8 - window.Y, 0, room.Y));
    }

    private void refreshTree()
    {
        foreach (ScienceData one in m_curSelectGroup!.m_sicienceDatas) fillItem(itemOf(one.m_id)!, one);
    }

    private void fillItem(Node item, ScienceData science)
    {
        bool isOwned = PlayerData.IsPlayerHasScience(science.m_id, camp), isNext = !isOwned && TechnologyRules.isReachable(science, camp);
        showPicture(item, science, science.m_icon, isOwned || isNext);
        item.Find("res_tip")!.Active = isNext && TechnologyRules.canUnlock(science, camp);
        item.Find("LockState")!.Active = !isOwned && !isNext; // what only lacks money is not locked
        item.Find<Text>("name").Content = science.m_name;
        item.Find<Text>("name").Color = isOwned || isNext ? Engine.Kit.Theme.Text : Engine.Kit.Theme.Mute;
        item.Find("pointbg/done")!.Active = isOwned;
        item.Find("pointbg/sign")!.Active = !isOwned && science.m_needPoint > 0;
        Text points = item.Find<Text>("pointbg/Text");
        points.Content = isOwned || science.m_needPoint == 0 ? "" : science.m_needPoint.ToString();
        points.Color = PlayerData.IsPlayerCanUnlockScience(science.m_id, camp) ? m_enough : m_tooFew;
        foreach (Node part in treeContent.Find("preLine" + science.m_id)!.Children) part.Get<Image>()!.Color = isOwned ? m_litLine : m_dullLine;
    }

    private void select(ScienceData science)
    {
        if (m_curSelectedScience != null && itemOf(m_curSelectedScience.m_id) is { } old) old.Find("CheckState")!.Active = false;
        m_curSelectedScience = science;
        itemOf(science.m_id)!.Find("CheckState")!.Active = m_techContent.Active = true;
        showDetail();
        guideToUnlock();
    }

    private void showDetail()
    {
        ScienceData science = m_curSelectedScience!;
        bool isOwned = PlayerData.IsPlayerHasScience(science.m_id, camp), isGift = isGuided;
        Price price = TechnologyRules.priceOf(science);
        showPicture(m_techContent.Find("TechItem")!, science, science.m_icon, isLit: true);
        m_techContent.Find<Text>("txt_name").Content = science.m_name.InCapitals();
        showUnit(science);

        Node tips = m_techContent.Find("Panel_tip")!;
        bool hasPoints = PlayerData.IsPlayerCanUnlockScience(science.m_id, camp);
        tip("txt_tip1", !isOwned && science.m_needPoint > 0, Msg.getMsgByKey("key_pointsNeeded", science.m_needPoint), hasPoints);
        bool hasPrevious = TechnologyRules.hasPrevious(science, camp);
        string shortfall = hasPoints && hasPrevious && !isGift ? price.shortfall : "";
        tip("txt_tip2", !isOwned && (!hasPrevious || shortfall != ""), hasPrevious ? shortfall
            : Msg.getMsgByKey("key_researchFirst", GameConfigData.mScienceData.GetValueOrDefault(science.m_preId)?.m_name), false);
        bool givesWantedPoints = science.m_techlogyPoint > 0 && TechnologyRules.isWaitingForPoints(camp);
        tip("txt_tip3", !isOwned && givesWantedPoints, Msg.getMsgByKey("key_givesPoints", science.m_techlogyPoint), true);

        m_techContent.Find("txt_unlock")!.Active = isOwned;
        Button unlock = m_techContent.Find<Button>("btn_unlock");
        unlock.Node.Active = m_techContent.Find("cost")!.Active = !isOwned;
        m_root.Find("focusPos4")!.Active = m_root.Find("focusPos5")!.Active = !isOwned; // the help points at them
        unlock.Interactable = isGift || TechnologyRules.canUnlock(science, camp);
        bool isMoney = science.m_costCash > 0;
        Panel coin = m_techContent.Find<Panel>("cost/money");
        coin.Node.Active = !isGift; // the first one is a present
        RewardShow.showSign(coin, isMoney ? RewardType.TYPE_MONEY : RewardType.TYPE_MEDAL);
        Text cost = m_techContent.Find<Text>("cost/txt_cost");
        cost.Content = isGift ? Msg.getMsgByKey("key_free") : Figures.number(isMoney ? price.money : price.medals);
        cost.Color = isGift ? m_enough : price.isAffordable ? Engine.Kit.Theme.Text : m_tooFew;

        void tip(string name, bool isShown, string text, bool isGood)
        {
            Panel tag = tips.Find<Panel>(name);
            tag.Node.Active = isShown;
            tag.Caption = text;
            tag.Tint = new SKColor(isGood ? 0xff4f6a2b : 0xffa23a28);
            tag.Node.UseBox().Size = tag.Node.UseBox().Size with { X = 24 + 9 * text.Length };
        }
    }

    /// <summary>A technology that gives a skill needs no words of its own: the skill says what it does.</summary>
    private static string effectOf(ScienceData science) => science is { m_type: ScienceType.type_reform, m_describ: "", m_relatedID: [var skill, ..] }
        ? GameConfigData.mSkillConfig.GetValueOrDefault(skill)?.getDescrib(0) ?? "" : science.m_describ;

    /// <summary>Of a new unit, what it can do and where it serves.</summary>
    private void showUnit(ScienceData science)
    {
        Node values = m_techContent.Find("unitValues")!;
        PiecesConfig unit = science is { m_type: ScienceType.type_unlock, m_relatedID: [var id, ..] }
            ? GameConfigData.mPiecesConfig.GetValueOrDefault(id) : default;
        values.Active = unit.mIdx > 0;
        m_techContent.Find<Text>("txt_des").Content = !values.Active ? effectOf(science)
            : $"{science.m_describ}. {Msg.getMsgByKey(unit.m_canShowInTroop ? "key_newUnitServes" : "key_newUnitBuilt")}";
        m_techContent.Find("txt_name")!.UseBox().Size = new Vector2(values.Active ? 290 : 600, 40);
        if (!values.Active) return;
        show("attack", (int)unit.mDamage);
        show("defence", (int)unit.mDefense);
        show("life", (int)unit.mHp);
        show("move", unit.movesTiles);
        show("range", unit.mAttackDistance);

        void show(string name, int value) => values.Find<Text>(name + "/value").Content = Figures.number(value);
    }

    private void keyUnlock()
    {
        ScienceData science = m_curSelectedScience!;
        PlayerData.mIsteachScienceView |= isGuided; // saved with the present
        if (!isGuided && !TechnologyRules.canUnlock(science, camp) || !TechnologyDeals.research(science, camp, isFree: isGuided).close()) return;
        AudioManager.playAudio("science_get");
        showPoints();
        celebrate(science);
        guideToPoints();
        Global.OnEventTDU("unlock_technology_" + science.m_id, "param,1");
        Global.OnEventTDU("tech_unlock", "id," + science.m_id);
    }

    private void celebrate(ScienceData science)
    {
        const float Swell = 0.35f;
        Node item = itemOf(science.m_id)!, picture = m_techContent.Find("TechItem")!;
        createUIEffect("Tech_Unlock", item, 1);
        createUIEffect("Tech_Unlock", picture, 1);
        foreach (Node part in new[] { item, picture })
        {
            part.FinishTweens();
            part.ScaleTo(1.15f, Swell).With(Ease.BackOut);
            part.ScaleTo(1, Swell).After(Swell);
        }
        int points = PlayerData.getTechnologyPointByCamp(camp);
        if (science.m_techlogyPoint > 0)
            Rise.play(m_tree.Find<Text>("txt_curCmpt"), points - science.m_techlogyPoint, points, value => Figures.number((int)value));
    }
}
