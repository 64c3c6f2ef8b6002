namespace Sandtable.Game;

/// <summary>Explains the screen: from the list it leads to the first general, and there to what he can do.</summary>
public sealed partial class ui_general
{
    private GuidView? m_teachPanel;
    private bool m_ownFirst; // no card moves again after the lesson

    private void keyHelp()
    {
        if (closePanel) ShowListHelp();
        else ShowSingleHelp();
    }

    private void ShowSingleHelp() => TipsManager.showDialog((int)View_Id.ui_general, Node);

    private void ShowListHelp()
    {
        if (!closePanel || m_list.mCellItemNum == 0 || m_teachPanel.IsAlive()) return;
        m_teachPanel = GuidView.create(m_Canvas!.Node);
        m_ownFirst = true; // one of them is shown
        rebuild();
        m_list.setOffSet(0);
        m_teachPanel.setTargetObject(m_list.getCellAtIdx(0)!);
        m_teachPanel.insist();
        BackKey.closes(m_teachPanel.Node, m_teachPanel.Node.Destroy);
        m_teachPanel.setTextPanelPos(0, -250);
        m_teachPanel.setDescrib(Msg.getMsgByKey("key_teachGenerals"), 0);
    }
}
