namespace Sandtable.Game;

/// <summary>Levels for money, and forgetting what was chosen for medals.</summary>
public sealed partial class ui_troopPage
{
    private const int m_lacksMoney = 0;
    /// <summary>The kind of daily task that counts promoted troops.</summary>
    private const int m_troopRises = 7;

    private void keyUpgrade()
    {
        if (shown is not { } troop || troop.getLevel() >= ConstantData.m_troopMaxLv) return;
        m_curSelectTroopId = troop.m_idx;
        int price = troop.nextLevelPrice(), level = troop.getLevel();
        if (PlayerData.Money < price)
        {
            AudioManager.playAudio("click_button");
            openDialog(View_Id.ui_LittleShop, new uiParam().PutIntValue("Lacktype", m_lacksMoney));
            return;
        }
        PlayerData.Money -= price;
        Global.markTroopUpgrade(level, level + 1, troop.m_piecesId);
        TroopExpInfo row = GameConfigData.mTroopExpData[level];
        troop.setExp(row.m_totalExp + row.m_nextExp);
        troop.setLevel(level + 1);
        SevenDayActivityManager.onTroopUpGrade(level + 1);
        NewPlalyerTaskManager.onTroopUpgrade();
        PlayerData.UpdateTaskProgress([m_troopRises]);
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        updateInfoData(troop.m_idx, true);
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
        if (PlayerData.Medal < m_resetPrice)
        {
            offerShop("key_trs_moreMedal");
            return;
        }
        troop.resetExtraSkill();
        PlayerData.Medal -= m_resetPrice;
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        updateInfoData(m_curSelectTroopId, false);
    }

    private void offerShop(string reason)
    {
        AudioManager.playAudio("click_off");
        MsgDialog ask = MsgDialog.showDialog();
        ask.m_dialogType = DialogType.Choose;
        ask.m_showMessage = Msg.getMsgByKey("key_askToShop", Msg.getMsgByKey(reason));
        ask.m_ClickOk = () =>
        {
            if (openDialog(View_Id.ui_shop, new uiParam()) is not ui_shop shop) return;
            shop.mDefaultPage = m_medalPage;
            shop.fadeIn(0.3f);
        };
    }
}
