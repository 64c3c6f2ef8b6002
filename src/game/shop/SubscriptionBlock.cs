namespace Sandtable.Game;

/// <summary>One pass on its dialog: what it pays, and the button to buy it or to take today's reward.</summary>
internal sealed class SubscriptionBlock
{
    private readonly Node m_node;
    private readonly Subscription m_pass;
    private readonly Button m_receive;

    public SubscriptionBlock(Node node, Subscription pass, Action buy, Action<List<RewardItemData>>? claimed = null)
    {
        (m_node, m_pass) = (node, pass);
        m_receive = node.Find<Button>("btn_receive");
        node.Find<Text>("txt_name").Content = pass.item.m_name;
        node.Find<Text>("txt_des").Content = pass.item.m_des;
        node.Find<Panel>("btn_buy").Caption = Figures.price(pass.item.Price);
        node.Find<Button>("btn_buy").OnClick(buy);
        m_receive.OnClick(() =>
        {
            if (!pass.isClaimable) return;
            AudioManager.playAudio("Click_normal");
            List<RewardItemData> rewards = pass.claim();
            refresh();
            if (claimed != null) claimed(rewards);
            else RewardShow.popup(rewards);
        });
        for (int i = 0; node.Find("rewards/line " + i) is { } line; i++)
        {
            line.Active = i < pass.item.m_rewardTypes.Count;
            if (!line.Active) continue;
            (RewardType type, string id, int count) = RewardShow.of(pass.item).ElementAt(i);
            line.Find<Image>("img").Picture = RewardShow.picture(type, id, count);
            line.Find<Text>("text").Content = RewardShow.words(type, id, count);
        }
        EverySecond.run(node, refresh); // at midnight another reward waits, or the pass is over
    }

    public void refresh()
    {
        bool isClaimable = m_pass.isClaimable, isActive = m_pass.isActive;
        m_node.Find("btn_buy")!.Active = !isActive;
        Text former = m_node.Find<Text>("txt_pseudo");
        former.Content = isActive ? "" : ShopRules.formerPrice(m_pass.item);
        former.Node.Active = former.Content != "";
        m_receive.Node.Active = isActive;
        m_receive.Interactable = isClaimable;
        m_receive.Get<Panel>()!.Key = isClaimable ? "key_receive" : "key_already_receive";
        Text days = m_node.Find<Text>("dayleft");
        days.Node.Active = isActive;
        days.Content = Msg.getMsgByKey("key_monthly_left", m_pass.daysLeft);
    }
}
