namespace Sandtable.Game;

/// <summary>Changes of the player's own people in the middle of a battle.</summary>
public sealed partial class GameUI
{
    /// <summary>Lets the player choose who leads a unit.</summary>
    public void keyAddGeneral(PiecesLogic? unit)
    {
        if (unit == null || selectedUnit is not { GeneralIdx: < 0 } selected || !BattleOrders.appoint.isKnownTo(selected)) return;
        if (BattleOrders.appoint.refusal(selected) is { } reason)
        {
            showMessage(Msg.getMsgByKey(reason));
            return;
        }
        uiParam param = new uiParam().PutObjectValue<Action<int>>("generalUpCallback", general => appoint(unit, general)).PutObjectValue("board", mBoardLogic);
        mBoardLogic.resetSelectTipTime();
        if (UIManager.hasView((int)View_Id.ui_generalSelect)) UIManager.LoadDialg(View_Id.ui_generalSelect, param);
    }

    /// <summary>Makes a special troop of one of the two units that have fought best, for medals.</summary>
    public void KeyConscript(int slot)
    {
        int[] best = mBoardLogic.getMaxKillPieces();
        int type = best[slot == 0 ? 0 : 1];
        int[] emblems = [.. GameConfigData.mMedalData.Values.Where(medal => medal.m_type == 1).Select(medal => medal.m_id)];
        if (type == -1 || emblems.Length == 0) return;
        PiecesConfig config = GameConfigData.mPiecesConfig[type];
        if (PlayerData.Medal < config.ConscriptionPrice)
        {
            AudioManager.playAudio("click_off");
            MsgDialog dialog = MsgDialog.showDialog();
            dialog.m_dialogType = DialogType.Choose;
            dialog.m_showMessage = Msg.getMsgByKey("key_trs_moreMedal");
            return;
        }
        PlayerData.Medal -= config.ConscriptionPrice;
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        SpecialTroop troop = PlayerData.addSpecialTroop((CampType)config.m_campCfgId, config.mName, type, emblems[Dice.Rules.Index(emblems.Length)]);
        if (slot is 0 or 1) troop.setExp(best[slot + 2]);
        AudioManager.playAudio("Click_buy");
        SevenDayActivityManager.onAddTroop();
        NewPlalyerTaskManager.onAddTroop();
        PlayerData.saveToFile();
    }

    private void appoint(PiecesLogic unit, int general)
    {
        BattleOrders.appoint.carryOut(unit, general);
        if (!unit.IsAlive() || unit.isDead()) return;
        mBoardLogic.reselectCurrentTile();
        TeachManager.onGeneralAdd();
        AudioManager.playAudio("general_use");
    }
}
