namespace Sandtable.Game;

/// <summary>What the buttons on the offers' cards do: open a dialog, go to the store, or take money or medals.</summary>
internal sealed class ShopPurchase(BaseUI shop)
{
    private static readonly Dictionary<int, string> m_coinPacks = new() { [100] = "4000", [101] = "25000", [102] = "85000", [103] = "200000", [119] = "550000" };

    /// <summary>Leads to where medals are sold.</summary>
    public required Action lackOfMedals;
    /// <summary>Over a battle: a line of text instead of the popup.</summary>
    public bool isQuiet;

    /// <param name="giftClosed">Runs when the dialog of today's small offer closes.</param>
    public void keyBuy(ShopData item, Action giftClosed)
    {
        if (ShopDialogs.hasOwn(item))
        {
            AudioManager.playAudio("click_button");
            ShopDialogs.open(item, giftClosed);
        }
        else if (item.m_payType == PayType.TYPE_DOLLAR) mobileMethd.Pauches(item.m_id, item.m_sku, item.m_name, item.Price / 100f, 0);
        else if (pay(item)) grant(item);
    }

    private bool pay(ShopData item)
    {
        if (item.m_payType == PayType.TYPE_MONEY)
        {
            if (PlayerData.Money < item.Price) return refuse(Msg_Key.key_trs_moreMoney);
            PlayerData.Money -= item.Price;
        }
        if (item.m_payType is PayType.TYPE_MEDAL or PayType.TYPE_MIX)
        {
            if (PlayerData.Medal < item.Price)
            {
                refuse(Msg_Key.key_trs_moreMedal);
                lackOfMedals();
                return false;
            }
            PlayerData.Medal -= item.Price;
        }
        return true;
    }

    private bool refuse(Msg_Key reason)
    {
        AudioManager.playAudio("Click_negative");
        shop.ShowToast(Msg.getMsgByKey(reason), showInTop: true);
        return false;
    }

    /// <summary>Everything is in the profile and on the disk before the popup tells of it.</summary>
    private void grant(ShopData item)
    {
        List<RewardItemData> rewards = RewardShow.grant(RewardShow.of(item));
        if (item.m_limitBuy) PlayerData.setBoughtShopItem(item.m_id);
        if (m_coinPacks.TryGetValue(item.m_id, out string? amount))
        {
            Global.OnEventTDU($"exchange_{amount}cashs", "param,1");
            Global.OnEventTDU("buy_cash_" + amount, "param,1");
            Preferences.Set("fb_coin", Preferences.Int("fb_coin") + 1);
            Preferences.Save();
        }
        PlayerData.UpdateTaskProgress([PlayerData.task_purchase]); // "buy anything": no task asks for real money
        PlayerData.saveToFile();
        AudioManager.playAudio("Click_buy");
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        if (isQuiet) shop.ShowToast(Msg.getMsgByKey(Msg_Key.key_buySuccess), showInTop: true);
        else RewardShow.popup(rewards);
    }
}
