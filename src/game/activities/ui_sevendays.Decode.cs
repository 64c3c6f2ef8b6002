namespace Sandtable.Game;

public partial class ui_sevendays
{
    private DecodeBoard m_decode = null!;

    private void initDecode()
    {
        m_decode = new DecodeBoard(m_root.Find("Decodegift")!, this, spins: DecodeGift.canSpin ? 1 : 0) { turning = lockTabs };
        BroadcastCenter.addListener(ConstantData.REFRESH_ROULETTEREWARD, fivefoldPaid);
        markDecode();
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.REFRESH_ROULETTEREWARD, fivefoldPaid);
        base.OnDestroy();
    }

    private void fivefoldPaid(string name, DataBundle? bundle)
    {
        m_decode.refresh();
        m_daily?.build(); // a purchase is one of the tasks of the day
    }

    private void markDecode() => m_root.Find<Panel>("img_title/btn_decodegift").Marked = TaskPanelRewards.code;

    /// <summary>A turning digit is seen to its end.</summary>
    private void lockTabs(bool isTurning)
    {
        foreach (Node button in m_root.Find("img_title")!.Children) button.Get<Button>()!.Interactable = !isTurning;
        markDecode();
    }
}
