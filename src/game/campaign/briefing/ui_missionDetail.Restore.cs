namespace Sandtable.Game;

/// <summary>Restoring a troop for medals, and the general who leads it.</summary>
public sealed partial class ui_missionDetail
{
    private static readonly string[] m_generalParts = ["img_general", "img_generalBg", "btn_Addgeneral"];

    public void showRestoreDialog(int troopId) => keyRestore(troopId);

    public void keyRestore(int troopId)
    {
        Global.OnEventTDU("reset_tap_ace", "param,1");
        BuyDialog dialog = BuyDialog.showDialog();
        BuyDialog.m_rewardType = RewardType.TYPE_MEDAL;
        BuyDialog.mIsMustCheckVip = true;
        BuyDialog.m_showMessage = Msg.getMsgByKey("key_resetTip");
        BuyDialog.m_costNum = Global.ReCoverMedal;
        BuyDialog.m_buySuccess = () => restored(troopId);
        dialog.mSpendTxt = Msg.getMsgByKey("key_toReset");
    }

    private void restored(int troopId)
    {
        string way = PlayerData.m_isVip && PlayerData.mTroopFreeRecoverNumByWeekly > 0 ? "vip"
            : PlayerData.isBuyMonthlyCard() && PlayerData.mTroopFreeRecoveryNumByMonthly > 0 ? "svip" : "medal";
        Global.OnEventTDU("reset_tap_ace_" + way, "param,1");
        Global.OnEventTDU("reset_tap_tro_" + way, "param,1");
        if (PlayerData.getTroopData(troopId) is { } troop)
        {
            troop.setHpPercent(1);
            (troop.m_RecoverTime, troop.m_IsReCoverState, troop.m_OnPressReCoverTime) = (0, false, "1");
        }
        UpdateLeftPanel();
        ui_TopComp.FlushMoneyAndMedal("", null);
        PlayerData.saveToFile();
    }

    /// <summary>Each campaign has its own general for a troop; the training has none.</summary>
    private static (bool isBound, int general) boundGeneral(SpecialTroop troop) => Global.m_curSelectCamp == CampType.campType_Ussr
        ? (troop.m_IsBindingInUssrUi, troop.m_BindingUssrId) : (troop.m_IsBindingInGerUi, troop.m_BindingGerId);

    private void showGeneral(Node cell, SpecialTroop troop)
    {
        (bool isBound, int id) = boundGeneral(troop);
        Node portrait = cell.Find("img_general")!;
        portrait.Active = isBound;
        cell.Find("btn_Addgeneral")!.Active = !isBound;
        if (isBound && GameConfigData.mGeneralDatas.GetValueOrDefault(id) is { } general)
        {
            Panel picture = portrait.Find<Panel>("picture");
            picture.Icon = general.m_icon.Replace("pic_general", "general_tiny");
            picture.Total = (int)general.getQuality() + 1;
        }
        wire(portrait.Get<Button>()!, () => keyShowGeneralByGeneralBtn(troop.m_idx));
        wire(cell.Find<Button>("btn_Addgeneral"), () => KeyShowGeneralSelect(troop.m_idx));

        static void wire(Button button, Action action) => button.OnClick(() =>
        {
            AudioManager.playAudio("click_button");
            action();
        });
    }

    public void KeyShowGeneralSelect(int troopId) => bindGeneral(troopId, new uiParam());

    public void keyShowGeneralByGeneralBtn(int troopId) =>
        bindGeneral(troopId, new uiParam().PutObjectValue<Action>("generalCloseCallback2", UpdateLeftPanel).PutIntValue("troopindex", troopId));

    private void bindGeneral(int troopId, uiParam param)
    {
        if (PlayerData.getTroopData(troopId) is not { } troop) return;
        if (!UIManager.hasView((int)View_Id.ui_troopBindgeneral))
        {
            ShowToast(Msg.getMsgByKey(Msg_Key.key_noDev), showInTop: true);
            return;
        }
        (bool isBound, int general) = boundGeneral(troop);
        UIManager.LoadDialg(View_Id.ui_troopBindgeneral, param.PutIntValue("CurSelectTroopGeneralId", isBound ? general : ConstantData.invalid)
            .PutObjectValue<Action<int>>("generalUpCallback", chosen => bind(troop, chosen)));
    }

    private void bind(SpecialTroop troop, int general)
    {
        if (Global.m_curSelectCamp == CampType.campType_Ussr) (troop.m_IsBindingInUssrUi, troop.m_BindingUssrId) = (true, general);
        else if (Global.m_curSelectCamp == CampType.campType_Axis) (troop.m_IsBindingInGerUi, troop.m_BindingGerId) = (true, general);
        PlayerData.saveToFile();
        UpdateLeftPanel();
    }
}
