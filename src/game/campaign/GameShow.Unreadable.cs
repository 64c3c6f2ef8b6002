namespace Sandtable.Game;

/// <summary>A battle that cannot be read ends before it begins.</summary>
public partial class GameShow
{
    public override void unreadable(string problem)
    {
        bool goesOn = Global.mIsLoadLevelRecord && SavedBattle.setAside();
        MsgDialog dialog = MsgDialog.showDialog();
        dialog.m_dialogType = DialogType.Check;
        dialog.m_showMessage = Msg.getMsgByKey(goesOn ? "key_turnLost" : "key_battleDamaged");
        dialog.m_ClickOk = goesOn ? () => Stage.Current.LoadScene("LoadingScene") : SavedBattle.toMap;
    }
}
