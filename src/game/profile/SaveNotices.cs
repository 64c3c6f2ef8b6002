namespace Sandtable.Game;

/// <summary>Tells the player, on the next quiet screen, when something happened to the save.</summary>
public static class SaveNotices
{
    /// <summary>The entry motion of the screen comes first.</summary>
    private const float Delay = 0.6f;

    public static void listen() => UIManager.addViewStartCallback(onViewStart);

    private static void onViewStart(BaseUI view)
    {
        if (view.m_uiId is (int)View_Id.ui_campSelect or (int)View_Id.bigMap) view.excuteDelayTime(Delay, show);
    }

    /// <summary>Also at the beginning of a turn.</summary>
    public static void show()
    {
        SaveNotice notice = PlayerData.takeSaveNotice();
        if (notice != SaveNotice.none) MsgDialog.inform(Msg.getMsgByKey("key_" + notice));
    }
}
