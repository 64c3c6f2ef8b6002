namespace Sandtable.Game;

/// <summary>Shows the six digits and their prize, on a tab and on a dialog of its own.</summary>
internal sealed class DecodeBoard
{
    private const float Turn = 0.07f;
    private const int Turns = 14;

    private readonly Node m_root;
    private readonly BaseUI m_screen;
    private int m_spinsLeft;

    /// <summary>Hears a digit begin to turn, and that it has come to rest.</summary>
    public Action<bool>? turning;

    /// <param name="spins">How many digits may be drawn while it is open.</param>
    public DecodeBoard(Node root, BaseUI screen, int spins)
    {
        (m_root, m_screen, m_spinsLeft) = (root, screen, spins);
        root.Find<Button>("btn_spin").OnClick(keySpin);
        root.Find<Button>("btn_getreward").OnClick(keyTake);
        root.Find<Button>("btn_getx5Reward").OnClick(keyTake);
        root.onTap("btn_paycash", keyPay);
        root.Find<Panel>("btn_paycash").Caption = Msg.getMsgByKey("key_fivefold", Figures.price(Offers.the(OfferKind.fivefold).Price));
        root.Find<Button>("btn_wenhao").opensNote(root.Find("img_bubble")!);
        refresh();
    }

    public void refresh()
    {
        for (int spin = 1; spin <= Global.CanRouletteCount; spin++)
            show(spin, PlayerData.RouletteNumList.Count >= spin ? PlayerData.RouletteNumList[spin - 1] : null);
        m_root.Find<Text>("img_rightPic/txt_num").Content = Figures.number(DecodeGift.money);
        m_root.Find<Text>("img_leftPic/txt_num").Content = DecodeGift.medals.ToString();
        bool isComplete = DecodeGift.isComplete, isPaid = DecodeGift.isFivefoldPaid;
        m_root.Find<Image>("sp_box").Picture = DecodeGift.isTaken ? "rewards/chest-open" : "rewards/chest";
        m_root.Find("glow")!.Active = isComplete;
        m_root.Find("btn_spin")!.Active = !isComplete && !DecodeGift.isTaken;
        m_root.Find<Button>("btn_spin").Interactable = m_spinsLeft > 0;
        m_root.Find<Panel>("btn_spin").Caption = Msg.getMsgByKey("key_drawDigit") + (m_spinsLeft > 1 ? " " + Figures.times(m_spinsLeft) : "");
        m_root.Find("btn_getreward")!.Active = m_root.Find("btn_paycash")!.Active = isComplete && !isPaid;
        m_root.Find("btn_getx5Reward")!.Active = isComplete && isPaid;
        m_root.Find<Text>("txt_restdays").Content = DecodeGift.isTaken ? Msg.getMsgByKey("key_allTaken")
            : isComplete ? "" : Msg.getMsgByKey(m_spinsLeft > 0 ? "key_spintip" : "key_nextDigit", Global.CanRouletteCount - DecodeGift.spins);
    }

    private void show(int spin, int? digit)
    {
        m_root.Find<Text>($"sp_day{spin}/txt").Content = digit?.ToString() ?? "";
        m_root.Find<Text>($"sp_day{spin}/img_day").Content = digit == null ? Msg.getMsgByKey("key_dayNumber", spin) : "";
    }

    private void keySpin()
    {
        if (m_spinsLeft == 0) return;
        m_spinsLeft--;
        AudioManager.playAudio("click_button");
        AudioManager.playAudio("spinact_roll");
        int digit = DecodeGift.spin();
        Global.OnEventTDU("tap_zhuanpan" + DecodeGift.spins, "param,1");
        Global.OnEventTDU("tap_spin1and6", "param,1");
        m_root.Find<Button>("btn_spin").Interactable = false;
        turning?.Invoke(true);
        m_screen.StartRoutine(turn(DecodeGift.spins, digit));
    }

    private IEnumerator<Wait> turn(int spin, int digit)
    {
        for (int i = Turns; i >= 0; i--)
        {
            show(spin, (digit + 10 * Turns - i) % 10);
            yield return Wait.Seconds(i > 4 ? Turn : 2 * Turn);
        }
        AudioManager.playAudio("spinact_getnum");
        turning?.Invoke(false);
        refresh();
    }

    private void keyTake()
    {
        if (!DecodeGift.isComplete) return;
        AudioManager.playAudio(DecodeGift.isFivefoldPaid ? "openbox2" : "openbox");
        AudioManager.playAudio("spinact_reward");
        Global.OnEventTDU("tap_zhuanpan_get", "param,1");
        Global.OnEventTDU("tap_spin_get", "param,1");
        List<RewardItemData> prize = DecodeGift.take();
        refresh();
        RewardShow.popup(prize);
    }

    private static void keyPay()
    {
        Global.OnEventTDU("tap_zhuanpan_5bei", "param,1");
        Global.OnEventTDU("tap_spin_5bei", "param,1");
        Global.IsPayCashInRoulette = true;
        ShopData item = Offers.the(OfferKind.fivefold);
        PurchaseHelper.Pay(item.m_id, item.m_sku);
    }
}
