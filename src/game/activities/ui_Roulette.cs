namespace Sandtable.Game;

/// <summary>The six digits on their own. Here the digits of days without a visit are made up for.</summary>
public sealed class ui_Roulette : BaseUI
{
    private DecodeBoard m_board = null!;

    public static ui_Roulette? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_Roulette;
    public static ui_Roulette? showView(int viewId) => UIManager.loadView(viewId) as ui_Roulette;

    public override void initView(uiParam? param)
    {
        Button close = Node.Find<Button>("Canvas/Panel/bg/btn_close");
        Node board = Node.Find("Canvas/Panel/bg/Decodegift")!;
        m_board = new DecodeBoard(board, this, DecodeGift.spinsSavedUp) { turning = isTurning => close.Interactable = !isTurning };
        close.onTap(() => UIManager.DestoryView(this), "click_off");
        BroadcastCenter.addListener(ConstantData.REFRESH_ROULETTEREWARD, paid);
        fadeIn(0.2f);
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.REFRESH_ROULETTEREWARD, paid);
        base.OnDestroy();
    }

    private void paid(string name, DataBundle? bundle) => m_board.refresh();
}
