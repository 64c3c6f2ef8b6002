namespace Sandtable.Game;

/// <summary>One of two skills for a troop. Before the level that opens the place both can be looked at.</summary>
public sealed class ui_troopSkillSwitch : BaseUI
{
    private readonly int[] m_skills = [ConstantData.invalid, ConstantData.invalid];
    private SpecialTroop m_troop = null!;
    private int m_slot, m_curselectIdx = ConstantData.invalid;
    private Node m_root = null!;

    private event Action? closeEvent;

    public static ui_troopSkillSwitch? showDialog(uiParam? param, int viewId = (int)View_Id.ui_troopSkillSwitch) =>
        UIManager.LoadDialg(viewId, param) as ui_troopSkillSwitch;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_troop = PlayerData.getTroopData(param?.GetIntValue("troopId", -1) ?? -1)!;
        (m_skills[0], m_skills[1]) = (param!.GetIntValue("skillId1", -1), param.GetIntValue("skillId2", -1));
        m_slot = param.GetIntValue("slotIdx", -1);
        closeEvent += param.GetObjectValue<Action>("closeEvent");
        for (int i = 0; i < m_skills.Length; i++) fillBox(m_root.Find("box_list")!.Children[i], i);
        m_root.Find<Text>("hint").Content = Msg.getMsgByKey("key_chooseSkillHint", TroopDeals.forgetSkills(m_troop).price.words);
        wireClose(m_root, "btn_exit");

        int least = ConstantData.Get_Skill_Lv[m_slot];
        Button save = m_root.Find<Button>("btn_save");
        save.Interactable = m_troop.getLevel() >= least;
        save.Get<Panel>()!.Caption = save.Interactable ? Msg.getMsgByKey("key_save") : Msg.getMsgByKey("key_unlockLv", least + 1);
        save.OnClick(keySave);
    }

    public override void keyBack() => m_root.Find<Button>("btn_exit").Click();

    private void fillBox(Node box, int which)
    {
        box.Active = GameConfigData.mSkillConfig.TryGetValue(m_skills[which], out SkillConfig? skill);
        if (skill == null) return;
        GeneralShow.skill(box.Find<Panel>("tb01"), skill);
        box.Find<Text>("Text_title").Content = skill.m_name;
        box.Find<Text>("Text").Content = GeneralShow.describe(skill, 0);
        box.onTap(() =>
        {
            m_curselectIdx = which;
            foreach (Node one in m_root.Find("box_list")!.Children) one.Find("k01")!.Active = one == box;
        });
    }

    private void keySave()
    {
        if (m_curselectIdx < 0)
        {
            AudioManager.playAudio("click_off");
            tell("key_selectSkillTip");
            return;
        }
        m_troop.addExtraSkillId(m_slot, m_skills[m_curselectIdx]);
        PlayerData.saveToFile();
        closeEvent?.Invoke();
        AudioManager.playAudio("click_button");
        Global.OnEventTDU("tro_levelup", "param,1");
        UIManager.DestoryView(this);
    }
}
