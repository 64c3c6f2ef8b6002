namespace Sandtable.Game;

/// <summary>Presents one general or troop that the player obtained.</summary>
public class ui_generalTroopGet : BaseUI
{
    private const float FadeTime = 1;

    public Node m_root = null!;
    private bool m_isLeaving;

    public static ui_generalTroopGet? showView(int viewId = (int)View_Id.ui_generalTroopGet) => UIManager.loadView(viewId) as ui_generalTroopGet;

    public static ui_generalTroopGet? showDialog(uiParam? param, int viewId = (int)View_Id.ui_generalTroopGet) =>
        UIManager.LoadDialg(viewId, param) as ui_generalTroopGet;

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/Panel/bg/none")!;
        var type = (RewardType)(m_paramSession?.GetIntValue("rewardType", -1) ?? -1);
        updatePanel(type, m_paramSession?.GetIntValue("rewardId", -1) ?? -1);
        openPanel();
        m_root.Find<Button>("btn_get").OnClick(closePanel);
    }

    public void updatePanel(RewardType type, int id)
    {
        var card = new ObtainedCard(m_root);
        if (type == RewardType.TYPE_TROOP) card.showTroop(id);
        if (type == RewardType.TYPE_GENERAL) card.showGeneral(id);
    }

    public void openPanel() => fadeIn(FadeTime, m_root);

    public void closePanel()
    {
        if (m_isLeaving) return;
        m_isLeaving = true;
        fadeOut(FadeTime, m_root);
        excuteDelayTime(FadeTime, () => UIManager.DestoryView(this));
    }
}
