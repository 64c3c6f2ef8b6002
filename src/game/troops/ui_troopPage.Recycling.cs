namespace Sandtable.Game;

/// <summary>Disbanding a troop gives most of its price back; the full price calls it back.</summary>
public sealed partial class ui_troopPage
{
    private Node recoverPanel => m_root.Find("recoverPanel")!;

    private void wireRecycling()
    {
        wire(m_midPanel.Find<Button>("btn_recycle"), keyRecycle);
        wire(m_rightPanel.Find<Button>("btn_buyBack"), keyRedeem);
        recoverPanel.Find<Button>("bg/btn_close").OnClick(() => hide(recoverPanel));
        recoverPanel.Find<Button>("bg/btn_cancel").OnClick(() => hide(recoverPanel));
    }

    private void keyRecycle()
    {
        SpecialTroop troop = PlayerData.getTroopData(m_curSelectTroopId)!;
        AwakeningManager awakening = AwakeningManager.Instance;
        if (PlayerData.isTroopUsed(troop.m_idx)) tell("key_TroopInService");
        else if (awakening.GetSupportingTroop(troop.m_idx) != ConstantData.invalid || awakening.IsFollowTroop(troop.m_idx)) tell("key_TroopInAssist");
        else if (PlayerData.getAllTroopCount(false) < 2) tell("key_CantRecycle");
        else
        {
            TroopPrice refund = TroopRules.refund(TroopRules.price(troop));
            openPrice("key_recover", "key_recoverContent_recycle", refund, mustPay: false, () =>
            {
                refund.add(1);
                PlayerData.RecycleTroop(troop);
                PlayerData.saveToFile();
                showRefund(refund);
            });
        }
    }

    private void keyRedeem()
    {
        SpecialTroop troop = shown!;
        TroopPrice price = TroopRules.price(troop);
        openPrice("key_buyBack", "key_recoverContent_buyBack", price, mustPay: true, () =>
        {
            if (!price.isAffordable)
            {
                tell("key_OutOfResources");
                return;
            }
            price.add(-1);
            PlayerData.RedeemTroop(troop);
        });
    }

    private void openPrice(string title, string text, TroopPrice price, bool mustPay, Action confirm)
    {
        pop(recoverPanel);
        Node bg = recoverPanel.Find("bg")!;
        bg.Get<Panel>()!.Key = title;
        bg.Find<Text>("txt_content").Key = text;
        show("Gold", price.medals, PlayerData.Medal);
        show("Coin", price.money, PlayerData.Money);
        show("Merits", price.honour, PlayerData.Honor);
        wire(bg.Find<Button>("btn_confirm"), () =>
        {
            recoverPanel.Active = false;
            confirm();
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
            updateLeftPanel(true);
        });

        void show(string name, int amount, int owned)
        {
            Text label = bg.Find<Text>($"PriceContent/{name}/num");
            label.Content = amount.ToString();
            label.Color = mustPay && owned < amount ? Engine.Kit.Theme.Bad : Engine.Kit.Theme.Text;
        }
    }

    private void showRefund(TroopPrice refund)
    {
        List<RewardItemData> rewards = [];
        if (refund.medals > 0) rewards.Add(new RewardItemData(RewardType.TYPE_MEDAL, "-1", refund.medals));
        if (refund.money > 0) rewards.Add(new RewardItemData(RewardType.TYPE_MONEY, "-1", refund.money));
        if (refund.honour > 0) rewards.Add(new RewardItemData(RewardType.TYPE_Honor, "-1", refund.honour));
        if (rewards.Count > 0) openDialog(View_Id.ui_itemGet, new uiParam().PutObjectValue("rewardItems", rewards));
    }
}
