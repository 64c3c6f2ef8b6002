namespace Sandtable.Game;

/// <summary>The Easter event: eggs are exchanged for rewards, and purchases bring eggs.</summary>
public sealed class ui_EasterActicity : BaseUI
{
    private Node m_root = null!;

    public static ui_EasterActicity? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_EasterActicity;
    public static ui_EasterActicity? showView(int viewId) => UIManager.loadView(viewId) as ui_EasterActicity;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        wireClose(m_root);
        m_root.onTap("btn_ExchangePage", () => showPage(toTiers: false));
        m_root.onTap("btn_tips", () => TipsManager.showDialog((int)View_Id.ui_EasterActicity, Node));
        m_root.onTap("btn_LeiChongPage", () => showPage(toTiers: true));
        for (int i = 0; i < EasterExchange.offers.Length; i++)
        {
            int offer = i;
            EasterExchangeList what = EasterExchange.offers[i];
            Node cell = m_root.Find("ExChangeItemList")!.Children[i];
            RewardShow.fill(cell.Find("reward")!, what.rewardtype, what.rewardId.ToString(), what.RewardNum);
            cell.Find<Text>("txt_name").Content = RewardShow.words(what.rewardtype, what.rewardId.ToString(), what.RewardNum);
            cell.Find<Panel>("btn_exchange").Caption = RewardShow.words(RewardType.TYPE_Egg, "-1", what.CostEggCount);
            cell.onTap("btn_exchange", () => keyExchange(offer));
        }
        for (int i = 0; i < EasterExchange.eggs.Length; i++)
        {
            int tier = i;
            Node cell = m_root.Find("LeiChongPage")!.Children[i];
            cell.Find<Text>("txt_RewardNum").Content = RewardShow.words(RewardType.TYPE_Egg, "-1", EasterExchange.eggs[i]);
            cell.Find<Text>("txt_name").Content = Msg.getMsgByKey("key_forPurchases", Figures.price(EasterExchange.spending[i]));
            cell.onTap("btn_click", () => keyTier(tier));
        }
        showPage(toTiers: false);
        fadeIn(0.2f);
    }

    private void showPage(bool toTiers)
    {
        m_root.Find("ExChangeItemList")!.Active = m_root.Find("btn_tips")!.Active = !toTiers;
        m_root.Find("LeiChongPage")!.Active = toTiers;
        m_root.Find<Panel>("btn_ExchangePage").State = toTiers ? "" : "selected";
        m_root.Find<Panel>("btn_LeiChongPage").State = toTiers ? "selected" : "";
        refresh();
    }

    private void refresh()
    {
        m_root.Find<Text>("txt_eggCount").Content = RewardShow.words(RewardType.TYPE_Egg, "-1", PlayerData.OwnEggCount);
        m_root.Find<Panel>("btn_LeiChongPage").Marked = PlayerData.IsShowEasterReddot;
        for (int i = 0; i < EasterExchange.offers.Length; i++)
        {
            Node cell = m_root.Find("ExChangeItemList")!.Children[i];
            int stock = EasterExchange.stock(i);
            cell.Find<Text>("txt_Stock").Content = Msg.getMsgByKey("key_stock", stock);
            cell.Find<Button>("btn_exchange").Interactable = stock > 0;
            cell.Find<Panel>("btn_exchange").Style = EasterExchange.canExchange(i) ? "primary" : "steel";
            cell.Find("img_hasbuy")!.Active = stock == 0;
            RewardShow.grey(cell.Find("reward")!, stock == 0);
        }
        for (int i = 0; i < EasterExchange.eggs.Length; i++)
        {
            Node cell = m_root.Find("LeiChongPage")!.Children[i];
            int state = PlayerData.LeiChongRewardState[i];
            Panel face = cell.Find<Panel>("btn_click");
            face.Key = state switch { 0 => "key_getLeichong", 1 => "key_LeichongReceived", _ => "key_LeichongGoIt" };
            face.Style = state == 0 ? "primary" : "quiet";
            cell.Find<Button>("btn_click").Interactable = state != 1;
            cell.Find<Image>("img_icon").Grey = state == 1;
        }
    }

    private void keyExchange(int offer)
    {
        EasterExchangeList what = EasterExchange.offers[offer];
        if (PlayerData.OwnEggCount < what.CostEggCount)
        {
            tell("key_LackEgg");
            return;
        }
        string price = RewardShow.words(RewardType.TYPE_Egg, "-1", what.CostEggCount);
        string goods = RewardShow.words(what.rewardtype, what.rewardId.ToString(), what.RewardNum);
        MsgDialog.ask(Msg.getMsgByKey("key_exchangeAsk", price, goods), "key_exchange", () =>
        {
            if (EasterExchange.exchange(offer) is not { } rewards) return;
            refresh();
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
            RewardShow.popup(rewards);
        });
    }

    private void keyTier(int tier)
    {
        if (EasterExchange.takeTier(tier) is { } rewards)
        {
            refresh();
            RewardShow.popup(rewards);
            return;
        }
        UIManager.DestoryView(this);
        ui_shop.showDialog(null, (int)ShopPage.page_sale, (int)View_Id.ui_shop);
    }
}

/// <summary>Announces the event.</summary>
public sealed class ui_EasterActicityPoster : BaseUI
{
    public static ui_EasterActicityPoster? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_EasterActicityPoster;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        wireClose(root);
        root.onTap("btn_go", () =>
        {
            UIManager.DestoryView(this);
            ui_EasterActicity.showDialog((int)View_Id.ui_EasterActicity);
        });
        fadeIn(0.2f);
    }
}
