using System.Numerics;

namespace Sandtable.Game;

/// <summary>What a skill or a command medal does.</summary>
public sealed partial class GeneralDetail
{
    private const float PopupTime = 0.5f;

    private Node m_skillInfo = null!, m_medalDes = null!, m_deputyInfo = null!;

    private void wirePopups()
    {
        m_skillInfo = Node.Find("panel_skillInfo")!;
        m_medalDes = Node.Find("medalPanel")!;
        m_deputyInfo = Node.Find("deputyInfo")!;
        foreach (Node popup in new[] { m_skillInfo, m_medalDes, m_deputyInfo })
        {
            popup.Active = false;
            popup.Find<Button>("outside").OnClick(() => hidePopup(popup));
            popup.Find<Button>("bg/btn_close").OnClick(() => hidePopup(popup));
        }
    }

    /// <summary>Closes what lies over the panel; false if nothing does.</summary>
    public bool closePopup()
    {
        if (m_skillInfo.Active) hidePopup(m_skillInfo);
        else if (m_medalDes.Active) hidePopup(m_medalDes);
        else if (m_deputyInfo.Active) hidePopup(m_deputyInfo);
        else if (awakeningTip.Active) awakeningTip.Find<Button>("Bg/btncancle").Click();
        else if (deputyPanel.Active) deputyPanel.Find<Button>("bg/btn_exit").Click();
        else return false;
        return true;
    }

    private static void showPopup(Node popup)
    {
        if (popup.Active) return;
        popup.Active = true;
        Node frame = popup.Find("bg")!;
        setOpen(frame, true);
        frame.Scale = Vector3.Zero;
        frame.ScaleTo(1, PopupTime).With(Ease.BackOut);
    }

    private static void hidePopup(Node popup)
    {
        Node frame = popup.Find("bg")!;
        if (frame.IsTweening()) return;
        AudioManager.playAudio("click_off");
        setOpen(frame, false);
        frame.ScaleTo(0, PopupTime).With(Ease.BackIn).OnComplete(() => popup.Active = false);
    }

    /// <summary>A skill that he has, or the one that his deputy lends him.</summary>
    public void updateSkillInfoPanel(int generalId, int skillId, bool isAwakeningSkill)
    {
        SkillConfig skill = GameConfigData.mSkillConfig[skillId];
        int level = isAwakeningSkill ? AwakeningManager.Instance.GetAwakeningSkillLevel(generalId) : levelOf(skillId);
        bool canChange = m_general != null && m_use == GeneralPanelUse.manage && !PlayerData.isGeneralInFighting(generalId);
        fillSkillInfo(skill, level, "");
        if (!canChange) return;

        bool isHighest = level >= skill.m_maxLv - 1;
        Button upgrade = m_skillInfo.Find<Button>(isAwakeningSkill ? "bg/btn_awakeningUp" : "bg/btn_upgrade");
        upgrade.Node.Active = true;
        upgrade.Interactable = !isHighest;
        Panel look = upgrade.Get<Panel>()!;
        look.Key = isHighest ? "key_levelMax" : "key_Upgrade";
        look.Price = isHighest ? "" : Figures.number((int)skill.getUpgradePrice(level));
        upgrade.RemoveListeners();
        upgrade.OnClick(() =>
        {
            if (isAwakeningSkill) UpgradeAwakeningSkill(generalId, skillId);
            else keySkillUpGrade(generalId, skillId);
        });
        if (!isAwakeningSkill) return;
        Button remove = m_skillInfo.Find<Button>("bg/btn_removeSkill");
        remove.Node.Active = true;
        remove.setTap(() => RemoveAwakeningSkill(generalId));
    }

    public void showSkillInfByUnLock(int skillId, int unlockLevel, int generalId) =>
        fillSkillInfo(GameConfigData.mSkillConfig[skillId], 0, Msg.getMsgByKey("key_skillUnlock_tip", unlockLevel));

    private void fillSkillInfo(SkillConfig skill, int level, string lockedBecause)
    {
        showPopup(m_skillInfo);
        Node bg = m_skillInfo.Find("bg")!;
        bg.Get<Panel>()!.Key = "key_general_skill";
        GeneralShow.skill(bg.Find<Panel>("skill_icon"), skill);
        bg.Find<Text>("skill_name").Content = skill.m_name;
        bg.Find<Text>("skill_level").Content = Figures.level(level + 1);
        bg.Find<Text>("skill_des").Content = GeneralShow.describe(skill, level);
        bg.Find<Text>("txt_onlockLevel").Content = lockedBecause;
        bg.Find("txt_assistSkill")!.Active = skill.m_id == m_data.mDeputySkillId;
        foreach (string button in new[] { "btn_upgrade", "btn_awakeningUp", "btn_removeSkill" }) bg.Find(button)!.Active = false;
    }

    /// <summary>The command medal for one arm, and what the next one takes.</summary>
    public void showMedalDes(int ability, int generalId)
    {
        showPopup(m_medalDes);
        Node bg = m_medalDes.Find("bg")!;
        pieces_type type = ConstantData.PIECES_TYPE[ability];
        string arm = Msg.getMsgByKey(ConstantData.GENERAL_ABILITY_MSG[ability]);
        int level = m_general?.getCommandAddLevel(type) ?? 0, kills = m_general?.getCommandKillNum(type) ?? 0;
        bool isHighest = level >= ConstantData.GENERAL_MEDAL_KILL.Length - 1;
        showMedalPicture(bg.Find("img_icon")!, ability, level);
        bg.Find<Text>("txt_name").Content = arm;
        bg.Find<Text>("txt_lv").Content = level > 0 ? Figures.level(level) : "";
        bg.Find<Text>("txt_des").Content = level > 0
            ? Msg.getMsgByKey("key_generalMedalTip", arm, m_general!.getCommandAddPer(type)) : Msg.getMsgByKey("key_lock");
        bg.Find("img_progressbg")!.Active = bg.Find("txt_nextlv")!.Active = !isHighest;
        if (isHighest)
        {
            bg.Find<Text>("txt_killNumTip").Content = Msg.getMsgByKey("key_levelMax");
            return;
        }
        int goal = ConstantData.GENERAL_MEDAL_KILL[level + 1];
        bg.Find<Panel>("img_progressbg").Share = (float)kills / goal;
        bg.Find<Text>("img_progressbg/txt_EXP_bar").Content = Figures.outOf(kills, goal);
        bg.Find<Text>("txt_killNumTip").Content = Msg.getMsgByKey("key_medalKillTip", arm, goal);
        bg.Find<Text>("txt_nextlv").Content = Msg.getMsgByKey("key_nextLv") + Figures.change(ConstantData.GENERAL_MEDAL_ADD[level + 1]);
    }
}
