namespace Sandtable.Game;

/// <summary>What a general or a troop on offer can become: everything at the highest level.</summary>
public sealed class ui_troopgeneralDetail : BaseUI
{
    private const string None = "-1";

    private Node m_root = null!;

    public static ui_troopgeneralDetail? showDialog(uiParam? param, int viewId = (int)View_Id.ui_troopgeneralDetail) =>
        UIManager.LoadDialg(viewId, param) as ui_troopgeneralDetail;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.onTap("btn_close", () => UIManager.DestoryView(this), "Click_negative");
        string id = param?.GetStringValue("rewardId", None) ?? None;
        RewardType type = param?.getValue("rewardType", RewardType.TYPE_NONE) ?? RewardType.TYPE_NONE;
        Node troop = m_root.Find("troopPanel")!, general = m_root.Find("generalPanel")!;
        (troop.Active, general.Active) = (type == RewardType.TYPE_TROOP, type == RewardType.TYPE_GENERAL);
        if (type == RewardType.TYPE_NONE || !int.TryParse(id.Split('|')[0], out int number) || number < 0) UIManager.DestoryView(this);
        else if (type == RewardType.TYPE_TROOP && GameConfigData.mPiecesConfig.TryGetValue(number, out PiecesConfig piece)) TroopCard.fill(troop, piece);
        else if (type == RewardType.TYPE_GENERAL && GameConfigData.mGeneralDatas.TryGetValue(number, out GeneralData? data)) showGeneral(general, data);
    }

    private void showGeneral(Node panel, GeneralData data)
    {
        const int Level = ConstantData.m_generalMaxLv;
        GeneralShow.portrait(panel.Find<Panel>("img_icon"), data.m_idx, greyIfNotOwned: false, isLarge: true);
        panel.Find<Text>("txt_name").Content = data.m_name;
        panel.Find<Image>("img_flag").Picture = Global.getCountryFlag(data.m_countryId) ?? "";
        Node rows = panel.Find("part_abilityWords")!;
        for (int i = 0; i < rows.Children.Count; i++)
        {
            float value = data.getAbilityVal(i, Level);
            GeneralShow.stars(rows.Children[i].Find<Panel>("star_bg"), value);
            rows.Children[i].Find<Text>("txt_bonus/txt_num").Content = Figures.change((int)value);
        }
        GeneralShow.explainStars(panel.Find<Text>("txt_stars"), rows);
        Node slots = panel.Find("img_skillPart")!;
        for (int k = 0; k < slots.Children.Count; k++)
        {
            Node slot = slots.Children[k];
            slot.Active = k < data.getSkillMax() && GameConfigData.mSkillConfig.ContainsKey(data.m_skillIds![k]);
            if (!slot.Active) continue;
            SkillConfig skill = GameConfigData.mSkillConfig[data.m_skillIds![k]];
            GeneralShow.skill(slot.Find<Panel>("img_icon"), skill);
            slot.Find<Text>("name").Content = skill.m_name;
            slot.Get<Button>()!.OnClick(() => panel.Find<Text>("skillPanel/txt").Content = $"<color=#e7cd92>{skill.m_name}</color>\n"
                + skill.getDescrib(skill.m_maxLv, true, true));
        }
        if (slots.Children[0].Active) slots.Children[0].Get<Button>()!.Click();
    }
}
