namespace Sandtable.Game;

/// <summary>Restoring a troop for medals, and the general who leads it.</summary>
public sealed partial class ui_missionDetail
{
    private static readonly string[] m_generalParts = ["img_general", "img_generalBg", "btn_Addgeneral"];

    public void keyRestore(int troopId)
    {
        if (hasRecovered(troopId)) return;
        Global.OnEventTDU("reset_tap_ace", "param,1");
        BuyDialog dialog = BuyDialog.showDialog();
        BuyDialog.m_rewardType = RewardType.TYPE_MEDAL;
        BuyDialog.mIsMustCheckVip = true;
        BuyDialog.m_showMessage = Msg.getMsgByKey("key_resetTip", PlayerData.getTroopData(troopId)?.m_name);
        BuyDialog.m_costNum = Global.ReCoverMedal;
        BuyDialog.m_buySuccess = () => restored(troopId);
        dialog.mSpendTxt = Msg.getMsgByKey("key_toReset");
        dialog.isNeedless = () => hasRecovered(troopId);
    }

    /// <summary>Its time has run out since the player was shown that it needs some.</summary>
    private bool hasRecovered(int troopId)
    {
        if (PlayerData.getTroopData(troopId) is not { } troop || !TroopRecovery.isWhole(troop)) return false;
        UpdateLeftPanel();
        return true;
    }

    private void restored(int troopId)
    {
        string way = PlayerData.m_isVip && PlayerData.mTroopFreeRecoverNumByWeekly > 0 ? "vip"
            : PlayerData.isBuyMonthlyCard() && PlayerData.mTroopFreeRecoveryNumByMonthly > 0 ? "svip" : "medal";
        Global.OnEventTDU("reset_tap_ace_" + way, "param,1");
        Global.OnEventTDU("reset_tap_tro_" + way, "param,1");
        if (PlayerData.getTroopData(troopId) is { } troop) TroopRecovery.heal(troop);
        UpdateLeftPanel();
        ui_TopComp.FlushMoneyAndMedal("", null);
        PlayerData.saveToFile();
    }

    private void showGeneral(Node cell, SpecialTroop troop)
    {
        (bool isBound, int id) = troop.boundGeneral;
        bool hasGeneral = isBound && GameConfigData.mGeneralDatas.ContainsKey(id);
        Node portrait = cell.Find("img_general")!;
        portrait.Active = hasGeneral;
        cell.Find("btn_Addgeneral")!.Active = !hasGeneral;
        if (hasGeneral) GeneralShow.portrait(portrait.Find<Panel>("picture"), id);
        portrait.onTap(() => TroopShow.openBinding(troop, UpdateLeftPanel));
        cell.onTap("btn_Addgeneral", () => TroopShow.openBinding(troop, UpdateLeftPanel));
    }
}
