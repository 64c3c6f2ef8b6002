namespace Sandtable.Game;

/// <summary>Levels for money, and forgetting what was chosen for medals.</summary>
public sealed partial class ui_troopPage
{
    private void keyUpgrade()
    {
        if (shown is not { } troop || TroopDeals.level(troop) is not { isOffered: true } deal) return;
        m_curSelectTroopId = troop.m_idx;
        int level = troop.getLevel();
        TroopValues before = TroopValues.of(troop);
        if (!deal.close())
        {
            AudioManager.playAudio("click_button");
            ShopDialogs.openLittle(deal.price);
            return;
        }
        updateInfoData(troop.m_idx, true);
        celebrateValues(before, TroopValues.of(troop));
        AudioManager.playAudio("unit_levelup1");
        createUIEffect("General_upgrade", m_midPanel.Find("exp_bar/img_EXP_bg")!, 0.45f);
        createUIEffect("troop_upgrade", m_midPanel.Find("img_unit")!, 1);
        Global.OnEventTDU("upgrade_" + troop.m_piecesId, "param,1");

        int slot = Array.IndexOf(ConstantData.Get_Skill_Lv, level + 1);
        if (slot < 0) return;
        AudioManager.playAudio("skill_get");
        chooseSkill(troop, slot);
    }

    private void resetSkills()
    {
        SpecialTroop troop = shown!;
        if (isRecycled(troop)) return;
        Deal deal = TroopDeals.forgetSkills(troop);
        if (!deal.price.isAffordable) ShopDialogs.offer(deal.price);
        else MsgDialog.askToLose(Msg.getMsgByKey("key_resetSkillsAsk", troop.m_name, deal.price.words), Msg.getMsgByKey("key_reset"), () =>
        {
            if (deal.close()) updateInfoData(troop.m_idx, false);
        });
    }
}
