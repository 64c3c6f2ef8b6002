namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class MsgDialog
{
    public static MsgDialog showView(int viewid = (int)View_Id.MsgDialog) => (MsgDialog)UIManager.loadView(viewid)!;
    public Node txt_easterac => m_bg.Find("txt_easterac")!;
    public Button getOkBtn() => m_btnOk;
    public Button getCancelBtn() => m_btnCancle;

    public void exchangeBtnPos() =>
        (m_btnOk.Node.Position, m_btnCancle.Node.Position) = (m_btnCancle.Node.Position, m_btnOk.Node.Position);
}
