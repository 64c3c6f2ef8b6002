namespace Sandtable.Game;

/// <summary>Disbanding a troop gives most of its price back; the full price calls it back.</summary>
public sealed partial class ui_troopPage
{
    private const float ButtonPlace = 142;
    /// <summary>From this Axis level on troops can be disbanded.</summary>
    private const int RecyclingLevel = 4;

    private Node recoverPanel => m_root.Find("recoverPanel")!;

    private void wireRecycling()
    {
        m_midPanel.setTap("btn_recycle", keyRecycle);
        m_rightPanel.setTap("btn_buyBack", keyRedeem);
        recoverPanel.Find<Button>("bg/btn_close").OnClick(() => hide(recoverPanel));
        recoverPanel.Find<Button>("bg/btn_cancel").OnClick(() => hide(recoverPanel));
    }

    /// <summary>What keeps a troop in service: a word for its button, and what a tap on it says.</summary>
    private static (string word, string reason)? whyKept(SpecialTroop troop)
    {
        AwakeningManager awakening = AwakeningManager.Instance;
        return PlayerData.isTroopUsed(troop.m_idx) ? ("key_isFighting", "key_TroopInService")
            : awakening.GetSupportingTroop(troop.m_idx) != ConstantData.invalid ? ("key_hasSupport", "key_TroopInAssist")
            : awakening.IsFollowTroop(troop.m_idx) ? ("key_inSupport", "key_TroopInAssist")
            : PlayerData.getAllTroopCount(false) < 2 ? ("key_onlyTroop", "key_CantRecycle") : null;
    }

    private void showRecycling(SpecialTroop troop)
    {
        Panel button = m_midPanel.Find<Panel>("btn_recycle");
        button.Node.Active = PlayerData.getOpenLevel(CampType.campType_Axis) > RecyclingLevel && !PlayerData.CheckIsRecycled(troop);
        (string word, string reason)? kept = whyKept(troop);
        (button.Key, button.State) = (kept?.word ?? "key_recover", kept == null ? "" : "disabled");
    }

    private void keyRecycle()
    {
        SpecialTroop troop = shown!;
        if (whyKept(troop) is { } kept) tell(kept.reason);
        else
        {
            Price refund = TroopDeals.refund(troop);
            openPrice("key_recover", "key_recoverContent_recycle", refund, mustPay: false, () =>
            {
                if (TroopDeals.disband(troop).close()) RewardShow.popup(refund.items);
                updateLeftPanel(true);
            });
        }
    }

    private void keyRedeem()
    {
        SpecialTroop troop = shown!;
        Deal deal = TroopDeals.redeem(troop);
        openPrice("key_buyBack", "key_recoverContent_buyBack", deal.price, mustPay: true, () =>
        {
            if (!deal.close())
            {
                ShowToast(deal.price.shortfall, showInTop: true);
                return;
            }
            m_filter.showOwn();
            updateInfoData(troop.m_idx, false);
        });
    }

    private void openPrice(string title, string text, Price price, bool mustPay, Action confirm)
    {
        pop(recoverPanel);
        Node bg = recoverPanel.Find("bg")!;
        bg.Get<Panel>()!.Key = title;
        bg.Find<Text>("txt_content").Content = Msg.getMsgByKey(text, shown!.m_name);
        // Gold, on the right, never gives anything up.
        dress("btn_confirm", title, isGold: mustPay);
        dress("btn_cancel", mustPay ? "key_cancel" : "key_keepTroop", isGold: !mustPay);
        show("Gold", price.medals, PlayerData.Medal);
        show("Coin", price.money, PlayerData.Money);
        show("Merits", price.honour, PlayerData.Honor);
        bg.setTap("btn_confirm", () =>
        {
            recoverPanel.Active = false;
            confirm();
        });

        void dress(string name, string key, bool isGold)
        {
            Panel button = bg.Find<Panel>(name);
            (button.Key, button.Style) = (key, isGold ? "primary" : "button");
            Box box = button.Node.UseBox();
            box.Position = box.Position with { X = isGold ? ButtonPlace : -ButtonPlace };
        }

        void show(string name, int amount, int owned)
        {
            Text label = bg.Find<Text>($"PriceContent/{name}/num");
            label.Content = Figures.number(amount);
            label.Color = mustPay && owned < amount ? Engine.Kit.Theme.Bad : Engine.Kit.Theme.Text;
        }
    }
}
