using System.Numerics;

namespace Sandtable.Game;

/// <summary>Asks before money or medals are spent, and spends them. Whoever opens it sets the price and what it is for.</summary>
public class BuyDialog : BaseUI
{
    private const float Motion = 0.3f;

    public static string? m_showMessage;
    public static RewardType m_rewardType = RewardType.TYPE_NONE;
    public static int m_costNum;
    /// <summary>A free restore of the weekly VIP or the monthly card may pay.</summary>
    public static bool mIsMustCheckVip;
    /// <summary>Gives what was bought, and saves.</summary>
    public static Action? m_buySuccess;

    /// <summary>Stands over the price.</summary>
    public string mSpendTxt = "";

    /// <summary>Tells whether it came about by itself while the player made up his mind: then nothing is spent.</summary>
    public Func<bool>? isNeedless;

    private Node m_root = null!;
    private bool m_hasChosen;
    private Deal? m_deal;
    private Action? m_closed;

    public static BuyDialog showDialog(int viewid = (int)View_Id.BuyDialog) => (BuyDialog)UIManager.LoadDialg(viewid)!;
    public static BuyDialog showView(int viewid = (int)View_Id.BuyDialog) => (BuyDialog)UIManager.loadView(viewid)!;

    /// <summary>
    /// Asks before medals go for something that stays. Whoever opens it knows that the player can pay.
    /// </summary>
    /// <param name="question">Names what is bought.</param>
    /// <param name="doIt">The words of the gold button.</param>
    /// <param name="closed">Shows what came of it.</param>
    public static void ask(Deal deal, string question, string doIt, Action closed)
    {
        BuyDialog dialog = showDialog();
        (m_rewardType, m_costNum, m_showMessage) = (RewardType.TYPE_MEDAL, deal.price.medals, question);
        (dialog.m_deal, dialog.m_closed, dialog.mSpendTxt) = (deal, closed, Msg.getMsgByKey("key_price"));
        dialog.Node.Find<Panel>("Canvas/Panel/Bg/btn_buy").Key = doIt;
    }

    public static void reset()
    {
        (m_showMessage, m_buySuccess) = (null, null);
        (m_rewardType, m_costNum, mIsMustCheckVip) = (RewardType.TYPE_NONE, 0, false);
    }

    protected override void Awake()
    {
        base.Awake();
        (m_rewardType, m_costNum, mIsMustCheckVip) = (RewardType.TYPE_NONE, 0, false);
    }

    protected override void Start()
    {
        base.Start();
        if (string.IsNullOrEmpty(m_showMessage) || m_costNum <= 0 || m_rewardType == RewardType.TYPE_NONE)
        {
            UIManager.DestoryView(this);
            return;
        }
        m_root = Node.Find("Canvas/Panel/Bg")!;
        m_root.Scale = Vector3.Zero;
        m_root.ScaleTo(1, Motion);
        m_root.Find<Text>("spendtxt").Content = mSpendTxt;
        m_root.Find<Text>("Text").Content = m_showMessage;
        m_root.Find<Text>("txt_num").Content = Figures.number(m_costNum);
        m_root.Find<Image>("img_icon").Picture = m_rewardType == RewardType.TYPE_MEDAL ? "rewards/medal1" : Global.getItemIconPath(m_rewardType, -1);
        m_root.Find<Button>("btn_buy").OnClick(keyBuy);
        m_root.Find<Button>("btn_cancel").OnClick(keyCancel);
        if (mIsMustCheckVip && TroopDeals.hasFreeRestore) showFree();
    }

    public void keyBuy()
    {
        if (!choose()) return;
        if (isNeedless?.Invoke() == true)
        {
            close();
            return;
        }
        AudioManager.playAudio("click_button");
        Action give = m_buySuccess ?? (() => { });
        Price price = Price.of(m_rewardType, m_costNum);
        Deal deal = m_deal ?? (mIsMustCheckVip ? TroopDeals.restore(price.medals, give) : new Deal(price, give));
        if (!deal.price.isAffordable)
        {
            tellBelow(deal.price.shortfall);
            close();
            return;
        }
        m_buySuccess = null;
        if (m_deal == null) tellBelow(Msg.getMsgByKey(Msg_Key.key_buySuccess));
        bool isClosed = false;
        try { isClosed = deal.close(); }
        finally { UIManager.DestoryView(this); }
        if (isClosed) m_closed?.Invoke();
    }

    public void keyCancel()
    {
        if (choose()) close();
    }

    /// <summary>Only the first choice counts: the dialog stays visible for a moment, and must not take the price twice.</summary>
    private bool choose()
    {
        if (m_hasChosen) return false;
        swallowTouches();
        return m_hasChosen = true;
    }

    private void close()
    {
        AudioManager.playAudio("click_off");
        m_root.ScaleTo(0, Motion).OnComplete(() => UIManager.DestoryView(this));
    }

    /// <summary>On the view below, where it can still be read when this dialog is gone.</summary>
    private void tellBelow(string text) => (UIManager.GetCurrView() ?? this).ShowToast(text, showInTop: true);

    private void showFree()
    {
        m_root.Find<Text>("txt_num").Content = Figures.number(0);
        Button buy = m_root.Find<Button>("btn_buy");
        buy.Get<Panel>()!.Key = nameof(Msg_Key.key_free);
        Image icon = buy.Node.Find<Image>("img_icon");
        icon.Node.Active = true;
        icon.Picture = "UI/common/battle/battle_op_vip";
    }
}
