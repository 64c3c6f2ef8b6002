using System.Globalization;

namespace Sandtable.Game;

/// <summary>The dated event in which purchases raise a score: its tiers, and what each of them gives.</summary>
public sealed class UI_RechargeActivityPanel : OfferDialog
{
    private RechargeActivityData rechargeActivityData = null!;
    private Node m_activity = null!;

    private static RechargeActivityManager model => RechargeActivityManager.Instance;
    private IReadOnlyList<Node> slots => m_activity.Find("RewardList")!.Children;

    public static UI_RechargeActivityPanel? showDialog(int viewId) => UIManager.LoadDialg(viewId) as UI_RechargeActivityPanel;

    public override void initView(uiParam? param)
    {
        wireClose("btn_close", () => BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT));
        if (!GameConfigData.rechargeActivityDatas.TryGetValue(model.curRechargeActivityID, out rechargeActivityData!))
        {
            UIManager.DestoryView(this);
            return;
        }
        m_root.onTap("btn_go", () => ui_shop.showView((int)ShopPage.page_sale, (int)View_Id.ui_shop));
        m_root.Find("btn_go")!.Active = Stage.Current.Find<ui_shop>() == null;
        m_activity = Templates.Make(rechargeActivityData.prefabPath, m_root)!;
        m_activity.Index = 0;
        for (int i = 0; i < slots.Count; i++)
        {
            int tier = i;
            RechargeActivityItem item = rechargeActivityData.rechargeActivityItems[i];
            Node slot = slots[i];
            RewardShow.fill(slot.Find("reward")!, (RewardType)item.rewardTypes[0], idOf(item, 0), item.rewardNums[0]);
            slot.Find<Text>("txt_num").Content = string.Join(" + ", Enumerable.Range(0, item.rewardTypes.Count)
                .Select(part => RewardShow.words((RewardType)item.rewardTypes[part], idOf(item, part), item.rewardNums[part])));
            slot.Find<Text>("txt_score").Content = Figures.number(item.score);
            slot.Get<Button>()!.OnClick(() => keySlot(tier));
        }
        refresh();
        EverySecond.run(m_activity, showTimeLeft);
    }

    protected override void onBuySuccess(int shopId) => refresh();

    private static string idOf(RechargeActivityItem item, int part) => item.rewardIds[part].ToString(CultureInfo.InvariantCulture);

    private void refresh()
    {
        int top = rechargeActivityData.rechargeActivityItems[slots.Count - 1].score, score = Math.Min(model.GetCurScore(), top);
        m_activity.Find<Text>("txt_curScore").Content = Msg.getMsgByKey("key_currentscore", score, top);
        m_activity.Find<Panel>("progressbar").Share = (float)score / top;
        for (int i = 0; i < slots.Count; i++)
        {
            bool isReached = score >= rechargeActivityData.rechargeActivityItems[i].score, isTaken = model.HasGotReward(i);
            slots[i].Get<Button>()!.Interactable = !isTaken;
            slots[i].Find<Panel>("card").State = isTaken ? "disabled" : isReached ? "selected" : "";
            slots[i].Find("img_receivedMask")!.Active = isTaken;
            slots[i].Find("sg_canReceive")!.Active = isReached && !isTaken;
            RewardShow.grey(slots[i].Find("reward")!, isTaken);
        }
    }

    /// <summary>In days; on the last one in hours and minutes.</summary>
    private void showTimeLeft()
    {
        TimeSpan left = model.timeLeft;
        m_activity.Find<Text>("txt_countdown").Content = left.Days >= Global.DaysWorthCounting || left.TotalMinutes < 1 ? ""
            : left.Days > 0 ? Msg.getMsgByKey("key_monthly_left", left.Days) : Msg.getMsgByKey("key_timeLeft", Figures.span(left));
    }

    private void keySlot(int tier)
    {
        RechargeActivityItem item = rechargeActivityData.rechargeActivityItems[tier];
        if (model.HasGotReward(tier)) return;
        if (model.GetCurScore() < item.score)
        {
            if ((RewardType)item.rewardTypes[0] == RewardType.TYPE_Honor) RewardShow.explainHonour();
            else RewardShow.showDetail((RewardType)item.rewardTypes[0], idOf(item, 0));
            return;
        }
        AudioManager.playAudio("click_button");
        model.GetReward(tier);
        refresh();
        Gift.give(Enumerable.Range(0, item.rewardTypes.Count).Select(part => ((RewardType)item.rewardTypes[part], idOf(item, part), item.rewardNums[part])));
    }
}
