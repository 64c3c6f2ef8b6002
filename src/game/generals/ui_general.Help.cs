namespace Sandtable.Game;

/// <summary>Explains the screen: from the list it leads to the first general, and there to what he can do.</summary>
public sealed partial class ui_general
{
    private GuidView? m_teachPanel;

    private void keyHelp()
    {
        AudioManager.playAudio("click_button");
        if (closePanel) ShowListHelp();
        else ShowSingleHelp();
    }

    private void ShowSingleHelp() => TipsManager.showDialog((int)View_Id.ui_general, Node);

    private void ShowListHelp()
    {
        Node content = m_listPanel.Find("ScrollView/Content")!;
        if (!closePanel || content.Children.Count == 0 || m_teachPanel.IsAlive()) return;
        content.UseBox().Position = System.Numerics.Vector2.Zero;
        m_teachPanel = GuidView.create(m_Canvas!.Node);
        m_teachPanel.setTargetObject(content.Children[0]);
        m_teachPanel.mTxtPanel.Active = false;
    }
}
