namespace Sandtable.Game;

/// <summary>What was bought, redeemed and paid out of gifts.</summary>
public static partial class PlayerData
{
    public static int m_payCount, m_EasterActivityPayCount;
    /// <summary>One set of 256 bits: shop item n is bit n % 64 of word n / 64.</summary>
    public static long m_boughtShopItem, m_boughtShopItem_1, m_boughtShopItem_2, m_boughtShopItem_3;
    /// <summary>Items whose next purchase still pays double.</summary>
    public static List<int> mPurchaseDoubleItem = [104, 105, 106, 107, 108, 109];
    public static DateTime mLastPurchasTime = Clock.Now;
    public static bool IsCangetFirstChargeGift, IsGetFirstChargeReward, ExecuteOnce;
    public static int Idtype;

    public static int mHonorGiftBoughtCount;
    public static DateTime mLastResetHonorGiftTime = new(2023, 1, 1);
    public static int curShowShopIndex = -1;
    public static List<int> curShowAxisGiftIds = [], curShowUssrGiftIds = [];
    public static int mIsHadBuyFreeMedalGift, mOpenMedalGiftChestCount;
    public static Queue<int> mMedalGifts = [];

    public static OrderedDictionary<int, int> mGiftCodeReceivedCountDic = [];
    public static OrderedDictionary<int, int> giftEggDic = [];
    public static Dictionary<int, HonorConfig> mhonorConfigDic = [];

    public static bool hasBoughtShopItem(int shopId) => shopId is >= 0 and <= 255 && (boughtWord(shopId) & 1L << shopId % 64) != 0;

    public static bool hasBought(OfferKind kind, CampType? camp = null) => Offers.of(kind, camp).Any(one => hasBoughtShopItem(one.m_id));

    /// <summary>Marks an item as bought, or takes the mark away.</summary>
    public static void setBoughtShopItem(int shopId, bool bought = true)
    {
        if (shopId is < 0 or > 255) return;
        ref long word = ref boughtWord(shopId);
        if (bought) word |= 1L << shopId % 64;
        else word &= ~(1L << shopId % 64);
    }

    public static bool isDoubleShopItem(int shopId) => mPurchaseDoubleItem.Contains(shopId);

    public static int getDoubleShopItemCount() => mPurchaseDoubleItem.Count;

    public static void removeDoubleItem(int shopId) => mPurchaseDoubleItem.Remove(shopId);

    /// <summary>The honour gift can be bought again in every month of the server's calendar.</summary>
    public static void ResetHonorGift()
    {
        DateTime now = Global.m_serverTime, last = mLastResetHonorGiftTime;
        if (now.Year == 2000 || (now.Month == last.Month && now.Year == last.Year)) return;
        foreach (ShopData pack in Offers.of(OfferKind.honour)) setBoughtShopItem(pack.m_id, false);
        mHonorGiftBoughtCount = 0;
        mLastResetHonorGiftTime = now;
    }

    public static void AddReceivedGiftEgg(int giftId, int count) => giftEggDic[giftId] = GetGiftEggReceivedCount(giftId) + count;

    public static int GetGiftEggReceivedCount(int giftId) => giftEggDic.GetValueOrDefault(giftId);

    /// <summary>Counts one more redemption.</summary>
    public static void GetGiftCode(int codeId) => mGiftCodeReceivedCountDic[codeId] = GetGiftCodeCount(codeId) + 1;

    public static int GetGiftCodeCount(int codeId) => mGiftCodeReceivedCountDic.GetValueOrDefault(codeId);

    private static ref long boughtWord(int shopId)
    {
        switch (shopId / 64)
        {
            case 0: return ref m_boughtShopItem;
            case 1: return ref m_boughtShopItem_1;
            case 2: return ref m_boughtShopItem_2;
            default: return ref m_boughtShopItem_3;
        }
    }
}
