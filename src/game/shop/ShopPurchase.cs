namespace Sandtable.Game;

/// <summary>What the buttons on the offers' cards do: open a dialog, go to the store, or take money or medals.</summary>
internal sealed class ShopPurchase(BaseUI shop)
{
    /// <summary>Leads to where medals are sold.</summary>
    public required Action<Price> lackOfMedals;
    /// <summary>Over a battle: a line of text instead of the popup.</summary>
    public bool isQuiet;
    /// <summary>Hears of what was paid with money or medals.</summary>
    public Action<ShopData>? sold;

    /// <param name="giftClosed">Runs when the dialog of today's small offer closes.</param>
    public void keyBuy(ShopData item, Action giftClosed)
    {
        if (ShopDialogs.hasOwn(item))
        {
            AudioManager.playAudio("click_button");
            ShopDialogs.open(item, giftClosed);
        }
        else if (item.m_kind == OfferKind.freeChest) takeFree(item);
        else if (item.m_payType == PayType.TYPE_DOLLAR)
        {
            AudioManager.playAudio("click_button");
            PurchaseHelper.Pay(item.m_id, item.m_sku);
        }
        else pay(item);
    }

    /// <summary>The gift that every player finds in the shop once.</summary>
    public static void takeFree(ShopData gift)
    {
        if (!ShopDialogs.isWaiting(gift)) return;
        PlayerData.mIsHadBuyFreeMedalGift = 1;
        Gift.give(RewardShow.of(gift));
    }

    /// <summary>Everything is in the profile and on the disk before the popup tells of it.</summary>
    private void pay(ShopData item)
    {
        bool isForMoney = item.m_payType == PayType.TYPE_MONEY;
        List<RewardItemData> rewards = [];
        Deal deal = new(isForMoney ? new Price(money: item.Price) : new Price(medals: item.Price), () =>
        {
            rewards = Global.addItems(RewardShow.of(item));
            if (item.m_limitBuy) PlayerData.setBoughtShopItem(item.m_id);
        }) { isOffered = !ShopRules.isSoldOut(item) };
        if (!deal.price.isAffordable)
        {
            AudioManager.playAudio("Click_negative");
            shop.ShowToast(deal.price.shortfall, showInTop: true);
            if (!isForMoney) lackOfMedals(deal.price);
        }
        else if (!isForMoney) BuyDialog.ask(deal, Msg.getMsgByKey("key_buyAsk", item.m_name), "key_buy", () => paid(item, rewards));
        else if (deal.close()) paid(item, rewards);
    }

    private void paid(ShopData item, List<RewardItemData> rewards)
    {
        if (item.m_rewardTypes is [RewardType.TYPE_MONEY])
        {
            int amount = item.m_rewardNums[0];
            Global.OnEventTDU($"exchange_{amount}cashs", "param,1");
            Global.OnEventTDU("buy_cash_" + amount, "param,1");
            Preferences.Set("fb_coin", Preferences.Int("fb_coin") + 1);
            Preferences.Save();
        }
        sold?.Invoke(item);
        AudioManager.playAudio("Click_buy");
        if (isQuiet) shop.tell(nameof(Msg_Key.key_buySuccess));
        else RewardShow.popup(rewards);
    }
}
