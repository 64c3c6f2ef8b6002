using System.Globalization;

namespace Sandtable.Game;

public partial class PurchaseHelper
{
    /// <summary>Gives what was paid for, saves, and tells everybody.</summary>
    public void pauchesSuccess(int shopId)
    {
        ShopData sd = mShopData[shopId];
        bool isForRoulette = sd.m_kind == OfferKind.fivefold; // sold nowhere else
        PlayerData.IsCangetFirstChargeGift = true;
        List<RewardItemData> rewards = isForRoulette ? [] : Global.addItems(goodsOf(sd));
        if (sd.m_chests > 0) rewards.Add(new RewardItemData(RewardType.TYPE_Chest, "-1", sd.m_chests));
        PlayerData.removeDoubleItem(shopId);
        Subscription.of(sd)?.begin();
        fulfil(sd);
        PlayerData.setBoughtShopItem(shopId);
        BattlePassGiftManager.Instance.closeSeasons(Global.calendarTime); // the season of a pack may have ended meanwhile
        countSpending(sd);
        PlayerData.UpdateTaskProgress([PlayerData.TaskPurchase]);
        PlayerData.saveToFile();
        report(sd);

        BroadcastCenter.BoradCast(ConstantData.BUY_SUCCESS, DataBundle.getDefaultBundle().setValue("shopid", shopId));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_FIRSTCHARGEDOT, DataBundle.getDefaultBundle().setValue("isget", 2));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
        AudioManager.playAudio("Click_buy");
        if (Global.IsCostCashInSettment)
        {
            Global.IsCostCashInSettment = false;
            BroadcastCenter.BoradCast(ConstantData.SHOWTIPS);
        }
        if (isForRoulette)
        {
            DecodeGift.isFivefoldPaid = true;
            BroadcastCenter.BoradCast(ConstantData.REFRESH_ROULETTEREWARD);
            Global.IsPayCashInRoulette = false;
        }
        else RewardShow.popup(rewards);
        DataBundle paid = DataBundle.getDefaultBundle().setValue("amount", sd.Price);
        PopupManager.onTrigger(popup_trigger.popup_trigger_transaction, paid);
        paid.recovery();
    }

    /// <summary>The battle pass gives its rewards itself, level by level.</summary>
    private IEnumerable<(RewardType type, string id, int count)> goodsOf(ShopData sd)
    {
        if (BattlePassGiftManager.Instance.IsBPGiftShopID(sd.m_id)) return [];
        if (sd.mIsDailyGift)
        {
            // The gift shown when the purchase began; after a restart only the purchase itself tells which it was.
            int gift = Global.mDailyGiftRewardId > 2000 ? Global.mDailyGiftRewardId : sd.m_id;
            Global.mDailyGiftRewardId = Global.invalid;
            DailyGiftManager.Instance.BuyGift();
            return RewardShow.of(mShopData[gift]);
        }
        return ShopRules.goods(sd);
    }

    /// <summary>What is no plain reward. It is in the profile before it is saved, whether or not the dialog that sold it is still open.</summary>
    private static void fulfil(ShopData item)
    {
        MedalChests.add(item.m_chests);
        if (item.m_kind == OfferKind.honour) PlayerData.mHonorGiftBoughtCount++;
        if (BattlePassGiftManager.isLevels(item.m_id)) BattlePassGiftManager.Instance.BuyLevel();
    }

    /// <summary>Older versions left such a purchase to the dialog that sold it. What has waited there since is given now.</summary>
    public static void fulfilWaiting()
    {
        const string Waiting = "unappliedPurchases";
        string[] ids = Preferences.Text(Waiting).Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (ids.Length == 0) return;
        foreach (string id in ids)
        {
            if (!int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int shopId)) continue;
            if (GameConfigData.mShopData.TryGetValue(shopId, out ShopData? item)) fulfil(item);
        }
        PlayerData.saveToFile();
        if (!Files.IsSaved(PlayerData.savePath)) return;
        Preferences.Set(Waiting, "");
        Preferences.Save();
    }

    private static void countSpending(ShopData sd)
    {
        if (Global.isChina()) RechargeActivityManager.Instance.AddRMBCost(sd.Price / 100f);
        else RechargeActivityManager.Instance.AddUSDCost(sd.Price / 100f);
        PlayerData.mLastPurchasTime = Clock.Now;
        PlayerData.m_payCount += sd.Price;
        PlayerData.m_EasterActivityPayCount += sd.Price;
        openTier(0, 198, ref PlayerData.IsPayMoneyEnoughtLevel1);
        openTier(1, 998, ref PlayerData.IsPayMoneyEnoughtLevel2);
        openTier(2, 1998, ref PlayerData.IsPayMoneyEnoughtLevel3);
        openTier(3, 4998, ref PlayerData.IsPayMoneyEnoughtLevel4);
        openTier(4, 9998, ref PlayerData.IsPayMoneyEnoughtLevel5);
    }

    /// <summary>Opens one of the Easter rewards, once, when more than so much was spent.</summary>
    private static void openTier(int index, int above, ref bool isOpen)
    {
        if (isOpen || PlayerData.m_EasterActivityPayCount <= above) return;
        isOpen = PlayerData.IsShowEasterReddot = true;
        PlayerData.LeiChongRewardState[index] = 0;
    }

    private void report(ShopData sd)
    {
        if (sd.m_reports.TryGetValue("counted", out string? counted)) Global.onFireBaseEvent(counted);
        GiftReports.tell(sd, "paid");
        if (sd.m_sku == mCurRequestSku) SDKSendEventManager.AjSendPurchaseEvent(sd, mOrderId, "USD");
    }
}
