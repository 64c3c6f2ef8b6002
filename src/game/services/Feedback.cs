namespace Sandtable.Game;

/// <summary>Where players can say what they think: the maker's page if the settings name one, else a note how to write.</summary>
internal static class Feedback
{
    public static void open(BaseUI from)
    {
        UIManager.DestoryView(from);
        if (ServerHosts.has("page"))
        {
            mobileMethd.openWeb(ServerHosts.of("page"));
            return;
        }
        MsgDialog dialog = MsgDialog.showDialog();
        (dialog.m_dialogType, dialog.m_showMessage) = (DialogType.Check, Msg.getMsgByKey("key_feedbackHow"));
    }
}
