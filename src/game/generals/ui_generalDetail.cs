namespace Sandtable.Game;

/// <summary>Shows a general, the player's or another's. Nothing can be changed.</summary>
public sealed class ui_generalDetail : BaseUI
{
    private GeneralDetail m_detailPanel = null!;

    public static ui_generalDetail? showView(int viewId = (int)View_Id.ui_generalDetail) => UIManager.loadView(viewId) as ui_generalDetail;
    public static ui_generalDetail? showDialog(uiParam? param, int viewId = (int)View_Id.ui_generalDetail) =>
        UIManager.LoadDialg(viewId, param) as ui_generalDetail;

    protected override void Start()
    {
        base.Start();
        m_detailPanel = Node.Find<GeneralDetail>("Canvas/root/panel_generalDetail");
        Node.Find<Button>("Canvas/root/ui_title/btn_close").OnClick(keyReturn);
        int id = m_paramSession?.GetIntValue("generalId", -1) ?? -1;
        if (m_paramSession?.haskey("generalLevel") == true) m_detailPanel.mDefaultGeneralLevel = m_paramSession.GetIntValue("generalLevel", 0);
        m_detailPanel.Node.Active = id >= 0;
        if (id >= 0) m_detailPanel.updateDeatailPanel(id);
    }

    public override void keyBack()
    {
        if (!m_detailPanel.closePopup()) keyReturn();
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }
}
