namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class GameUI
{
    /// <summary>Makes a special troop of one of the two units that have fought best, for medals.</summary>
    public void KeyConscript(int slot)
    {
        int[] best = mBoardLogic.getMaxKillPieces();
        int type = best[slot == 0 ? 0 : 1];
        int[] emblems = [.. GameConfigData.mMedalData.Values.Where(medal => medal.m_type == 1).Select(medal => medal.m_id)];
        if (type == -1 || emblems.Length == 0) return;
        PiecesConfig config = GameConfigData.mPiecesConfig[type];
        if (!TroopDeals.recruit(config, config.ConscriptionPrice, emblems[Dice.Rules.Index(emblems.Length)], slot is 0 or 1 ? best[slot + 2] : 0).close())
        {
            AudioManager.playAudio("click_off");
            MsgDialog dialog = MsgDialog.showDialog();
            dialog.m_dialogType = DialogType.Choose;
            dialog.m_showMessage = Msg.getMsgByKey("key_trs_moreMedal");
            return;
        }
        AudioManager.playAudio("Click_buy");
    }

    public static string getGeneralBox(GeneralData general) => "UI/common/general/general_k0" + general.getQuality() switch
    {
        GeneralQuality.GeneralQuality_Senior => 3,
        GeneralQuality.GeneralQuality_Intermediate => 2,
        _ => 1,
    };

    public void keyShowMgsPanel()
    {
        mBottom.Active = mSkillPanel.Active = false;
        AudioManager.playAudio("click_button");
        dropIn(mMsgPanel);
        AudioManager.playAudio("ui_msg");
    }

    public void disContralPanel() => AudioManager.playAudio("click_off");
    public void keySkipAI() => AudioManager.playAudio("click_button");
    public PiecesLogic? getCurUnloadUnit() => mCurUnloadUnit;
    public PiecesLogic? getCurExcuteUnloadPL() => mCurExcuteUnloadPl;
}
