namespace Sandtable.Game;

/// <summary>Training him: levels for medals, skills for money.</summary>
public sealed partial class GeneralDetail
{
    /// <summary>A level for as many medals is asked about; cheaper ones follow each other tap by tap.</summary>
    private const int DearLevel = 100;

    /// <summary>Buys what is missing to the next level.</summary>
    public void keyGeneralUpGrade(int generalId)
    {
        if (m_general == null || GeneralDeals.level(m_general) is not { isOffered: true } deal) return;
        if (!deal.price.isAffordable)
        {
            AudioManager.playAudio("click_off");
            openSmallShop(deal.price);
        }
        else if (deal.price.medals >= DearLevel)
        {
            string question = Msg.getMsgByKey("key_levelAsk", GeneralShow.nameOf(generalId), m_general.Level + 1);
            BuyDialog.ask(deal, question, "key_levelUp", () => showLevelUp(generalId));
        }
        else if (deal.close()) showLevelUp(generalId);
    }

    private void showLevelUp(int generalId)
    {
        if (!this.IsAlive()) return;
        updateDeatailPanel(generalId);
        celebrateLevel();
        if (m_general!.newestSkill() is >= 0 and var learnt)
        {
            updateSkillInfoPanel(generalId, learnt, false);
            m_skillInfo.Find<Panel>("bg").Key = "key_newSkill";
            if (isOwn) m_skillInfo.Find<Text>("bg/skill_des").Content += "\n" + Msg.getMsgByKey("key_ownSkillChange");
        }
        AudioManager.playAudio("general_levelup");
        m_screen.createUIEffect("General_upgrade", m_left.Find("level/img_EXP_bg")!, 0.5f);
        m_screen.createUIEffect("upgrade_general", m_photo.Find("view")!, 1, offsetY: -150);
        Global.OnEventTDU("upgrade_" + m_data.m_name, "param,1");
        if (m_general.Level % 5 == 0 && m_general.Level <= 25) Global.OnEventTDU("gen_level_" + m_general.Level, "genralId," + generalId);
    }

    public void keySkillUpGrade(int generalId, int skillId)
    {
        if (!closeOrOfferMoney(GeneralDeals.skill(m_general!, skillId))) return;
        celebrateSkill();
        Global.OnEventTDU("gen_skill_levelup", "param,1");
        updateSkillInfoPanel(generalId, skillId, false);
        showSkills(isSame: false);
    }

    private bool closeOrOfferMoney(Deal deal)
    {
        if (!deal.isOffered || deal.close()) return deal.isOffered;
        Log.Info("MoneyNotEnough");
        ShopDialogs.offer(deal.price);
        return false;
    }

    private void celebrateSkill()
    {
        AudioManager.playAudio("skill_levelup");
        m_screen.createUIEffect("ui_Skill_upgrading", m_skillInfo.Find("bg/skill_icon")!, 0.53f);
    }

    private void openSmallShop(Price price) => ShopDialogs.openLittle(price, m_isInBattle);
}
