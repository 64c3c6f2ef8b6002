namespace Sandtable.Game;

/// <summary>The skill of one slot of the player's own general: chosen, bought, improved or taken out.</summary>
public sealed class ui_selectSkill : BaseUI
{
    public CustomGeneral cg = null!;
    /// <summary>Counted from 1.</summary>
    private int m_slotIdx;
    private SortedDictionary<int, List<SkillConfig>> m_skillDic = [];
    private int m_curselectPage;
    private SkillConfig? m_curselectSkill;
    private Node m_root = null!;

    private event Action? closeEvent;

    private int current => cg.getSkillIdxBySortIdx(m_slotIdx - 1);
    private Node content => m_root.Find("leftPanel/selectSkillPanel/Content")!;

    public static ui_selectSkill? showDialog(CustomGeneral general, uiParam param, int viewId = (int)View_Id.ui_selectSkill)
    {
        if (UIManager.LoadDialg(viewId, param) is not ui_selectSkill dialog) return null;
        dialog.cg = general;
        return dialog;
    }

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/Panel/bg")!;
        closeEvent += m_paramSession!.GetObjectValue<Action>("closeEvent");
        m_slotIdx = m_paramSession.GetIntValue("slot", -1);
        m_root.onTap("btn_close", () =>
        {
            closeEvent?.Invoke();
            UIManager.DestoryView(this);
        });
        m_skillDic = CustomSkillRules.pages(m_slotIdx);
        Node tabs = m_root.Find("topPanel")!;
        for (int i = 0; i < tabs.Children.Count; i++)
        {
            int page = i;
            tabs.Children[i].Get<Button>()!.OnClick(() => keyPage(page));
        }
        openPage(m_skillDic.FirstOrDefault(one => one.Value.Exists(skill => skill.m_id == current)).Key);
    }

    public void keyPage(int page)
    {
        AudioManager.playAudio("click_button");
        if (page == m_curselectPage) return;
        if (m_skillDic.ContainsKey(page)) openPage(page);
        else tell("key_noSkill");
    }

    private void openPage(int page)
    {
        m_curselectPage = page;
        IReadOnlyList<Node> tabs = m_root.Find("topPanel")!.Children;
        for (int i = 0; i < tabs.Count; i++) tabs[i].Get<Panel>()!.State = i == page ? "selected" : "";
        List<SkillConfig> skills = m_skillDic.GetValueOrDefault(page) ?? [];
        m_curselectSkill = skills.Find(one => one.m_id == current) ?? skills.FirstOrDefault();
        refresh();
    }

    private void refresh()
    {
        content.DestroyChildren();
        // Those that can be used come first.
        foreach (SkillConfig skill in (m_skillDic.GetValueOrDefault(m_curselectPage) ?? []).OrderBy(one => !CustomSkillRules.canUse(one)))
        {
            Node cell = Templates.Make("Prefabs/Item/skillItem", content)!;
            bool canUse = CustomSkillRules.canUse(skill);
            GeneralShow.skill(cell.Find<Panel>("img_icon"), skill, isLocked: !canUse);
            cell.Find<Text>("name").Content = skill.m_name;
            cell.Find("sp_select")!.Active = skill == m_curselectSkill;
            cell.Find("img_using")!.Active = skill.m_id == current;
            cell.Find("otherPlace")!.Active = skill.m_id != current && cg.hasSkill(skill.m_id);
            cell.Find<Text>("txt_lv").Content = canUse ? Figures.level(cg.getSkillLevelAtSkillPool(skill.m_id) + 1) : "";
            cell.onTap(() =>
            {
                m_curselectSkill = skill;
                refresh();
            });
        }
        showSkill();
    }

    private void showSkill()
    {
        Node panel = m_root.Find("rightPanel")!;
        panel.Active = m_curselectSkill != null;
        if (m_curselectSkill is not { } skill) return;
        int level = cg.getSkillLevelAtSkillPool(skill.m_id), slotLevel = cg.getSkillLevelBySkillId(skill.m_id);
        GeneralShow.skill(panel.Find<Panel>("img_icon"), skill);
        panel.Find<Text>("txt_name").Content = skill.m_name;
        panel.Find<Text>("txt_des").Content = GeneralShow.describe(skill, level);
        panel.Find<Text>("txt_lv").Content = Figures.level(level + 1);

        bool isWorn = cg.hasSkill(skill.m_id), canUse = CustomSkillRules.canUse(skill), isHighest = slotLevel >= skill.m_maxLv - 1;
        bool isForSale = !isWorn && !canUse && skill.m_customSkillUnlockType == CustomSkillUnlockType.type_costMedal;
        show("btn_unuse", isWorn, keyTakeOut);
        show("btn_upgrade", isWorn && !isHighest, keyUpgrade);
        show("btn_use", !isWorn && canUse, keyUse);
        show("btn_unlock", isForSale, keyBuy);
        panel.Find("txt_maxLevel")!.Active = isWorn && isHighest;
        panel.Find<Text>("txt_reason").Content = isWorn || canUse ? "" : CustomSkillRules.reason(skill);
        if (isWorn && !isHighest) panel.Find<Panel>("btn_upgrade").Price = GeneralDeals.skill(cg, skill.m_id).price.label;
        Price price = GeneralDeals.ownSkill(skill).price;
        Panel buy = panel.Find<Panel>("btn_unlock");
        (buy.Price, buy.PriceIcon) = (price.label, price.money > 0 ? "coins" : "medal");

        void show(string name, bool isShown, Action action)
        {
            Button button = panel.Find<Button>(name);
            button.Node.Active = isShown;
            button.RemoveListeners();
            button.OnClick(action);
        }
    }

    private void keyUse()
    {
        AudioManager.playAudio("click_button");
        int id = m_curselectSkill!.m_id;
        cg.changeSkill(m_slotIdx - 1, id);
        cg.setSkillLevel(id, cg.getSkillLevelAtSkillPool(id));
        SevenDayActivityManager.onCustomGeneralChangeSkill();
        PlayerData.saveToFile();
        refresh();
    }

    private void keyTakeOut()
    {
        AudioManager.playAudio("click_button");
        cg.resetSkill(m_curselectSkill!.m_id);
        PlayerData.saveToFile();
        refresh();
    }

    private void keyUpgrade()
    {
        Deal deal = GeneralDeals.skill(cg, m_curselectSkill!.m_id);
        if (deal.close()) celebrate("skill_levelup", "ui_Skill_upgrading");
        else ShopDialogs.offer(deal.price);
    }

    private void keyBuy()
    {
        Deal deal = GeneralDeals.ownSkill(m_curselectSkill!);
        if (!deal.price.isAffordable)
        {
            AudioManager.playAudio("click_off");
            ShowToast(deal.price.shortfall, showInTop: true);
        }
        else if (deal.price.medals > 0) BuyDialog.ask(deal, Msg.getMsgByKey("key_buyAsk", m_curselectSkill!.m_name), "key_buy", celebrateSkill);
        else if (deal.close()) celebrateSkill();

        void celebrateSkill() => celebrate("skill_get", "ui_skill_unlocker");
    }

    private void celebrate(string sound, string effect)
    {
        AudioManager.playAudio(sound);
        refresh();
        createUIEffect(effect, m_root.Find("rightPanel/img_icon")!, 0.5f);
    }
}
