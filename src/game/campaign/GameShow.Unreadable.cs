namespace Sandtable.Game;

/// <summary>A battle that cannot be read ends before it begins.</summary>
public partial class GameShow
{
    public override void unreadable(string problem)
    {
        bool goesOn = Global.mIsLoadLevelRecord && SavedBattle.setAside();
        MsgDialog.inform(Msg.getMsgByKey(goesOn ? "key_turnLost" : "key_battleDamaged"),
            goesOn ? () => Stage.Current.LoadScene("LoadingScene") : SavedBattle.toMap);
    }
}
