namespace Sandtable.Game;

/// <summary>Training him: levels for medals, skills for money.</summary>
public sealed partial class GeneralDetail
{
    private const int m_moneyPage = 3, m_lacksMedals = 1;
    /// <summary>The kind of daily task that counts promoted generals.</summary>
    private const int m_generalRises = 6;

    /// <summary>Buys what is missing to the next level.</summary>
    public void keyGeneralUpGrade(int generalId, int price)
    {
        if (m_general == null || m_general.Level >= ConstantData.m_generalMaxLv) return;
        if (PlayerData.Medal < price)
        {
            AudioManager.playAudio("click_off");
            openSmallShop();
            return;
        }
        PlayerData.Medal -= price;
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        m_general.addExp(GeneralRules.nextExp(m_general.Level) - m_general.Exp);
        SevenDayActivityManager.onGeneralUpgrade(generalId);
        NewPlalyerTaskManager.onGeneralUpgrade(true);
        PlayerData.UpdateTaskProgress([m_generalRises]);
        PlayerData.saveToFile();
        updateDeatailPanel(generalId);
        AudioManager.playAudio("general_levelup");
        m_screen.createUIEffect("General_upgrade", m_left.Find("level/img_EXP_bg")!, 0.5f);
        m_screen.createUIEffect("upgrade_general", m_photo.Find("view")!, 1, offsetY: -150);
        Global.OnEventTDU("upgrade_" + m_data.m_name, "param,1");
        if (m_general.Level % 5 == 0 && m_general.Level <= 25) Global.OnEventTDU("gen_level_" + m_general.Level, "genralId," + generalId);
    }

    public void keySkillUpGrade(int generalId, int skillId)
    {
        SkillConfig skill = GameConfigData.mSkillConfig[skillId];
        int level = levelOf(skillId);
        if (level >= skill.m_maxLv - 1 || !payMoney((int)skill.getUpgradePrice(level))) return;
        m_general!.setSkillLevel(skillId, level + 1);
        NewPlalyerTaskManager.onGeneralSkillUpgrade();
        celebrateSkill();
        Global.OnEventTDU("gen_skill_levelup", "param,1");
        updateSkillInfoPanel(generalId, skillId, false);
        showSkills(isSame: false);
    }

    /// <summary>Without enough money it asks whether to go to the shop.</summary>
    private bool payMoney(int price)
    {
        if (PlayerData.Money >= price)
        {
            PlayerData.Money -= price;
            return true;
        }
        Log.Info("MoneyNotEnough");
        AudioManager.playAudio("click_off");
        MsgDialog ask = MsgDialog.showDialog();
        ask.m_dialogType = DialogType.Choose;
        ask.m_showMessage = Msg.getMsgByKey("key_askToShop", Msg.getMsgByKey("key_trs_moreMoney"));
        ask.m_ClickOk = () => toShop(m_moneyPage);
        return false;
    }

    private void celebrateSkill()
    {
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        AudioManager.playAudio("skill_levelup");
        m_screen.createUIEffect("ui_Skill_upgrading", m_skillInfo.Find("bg/skill_icon")!, 0.53f);
    }

    private void toShop(int page)
    {
        if (m_screen.openDialog(View_Id.ui_shop, new uiParam()) is not ui_shop shop) return;
        shop.mDefaultPage = page;
        shop.fadeIn(0.3f);
    }

    private void openSmallShop()
    {
        uiParam param = new uiParam().PutIntValue("Lacktype", m_lacksMedals);
        if (!m_isInBattle) m_screen.openDialog(View_Id.ui_LittleShop, param);
        else m_screen.openDialog(View_Id.ui_GameMinishop, param.PutBoolValue("IsFromGameScene", true));
    }
}
