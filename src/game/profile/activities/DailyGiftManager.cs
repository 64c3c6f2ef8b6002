namespace Sandtable.Game;

/// <summary>Picks one small gift out of the shop for each day, to be bought once.</summary>
public class DailyGiftManager
{
    private static readonly DateTime m_start = new(2023, 1, 1);

    /// <summary>Purchases still allowed today.</summary>
    public int giftLeftCount = 1;
    /// <summary>The day of the last pick, not of a purchase.</summary>
    public DateTime giftLastBoughtTime = m_start;
    /// <summary>0 until the first pick.</summary>
    public int todayGiftId;

    public static DailyGiftManager Instance { get; private set; } = new();

    public static void reset() => Instance = new DailyGiftManager();

    public List<int> GetAllDailyGift() => [.. GameConfigData.mShopData.Values.Where(one => one.mIsDailyGift).Select(one => one.m_id)];

    /// <summary>−1, and no change, when the shop has none.</summary>
    public int RandomDailyGift()
    {
        List<int> gifts = GetAllDailyGift();
        if (gifts.Count == 0) return -1;
        todayGiftId = gifts[Dice.Rules.Index(gifts.Count)];
        Log.Info($"The daily pack is now {todayGiftId}");
        return todayGiftId;
    }

    public void RefreshDailyGift()
    {
        DateTime now = Global.calendarTime;
        if (now <= giftLastBoughtTime || now.Date == giftLastBoughtTime.Date) return;
        RandomDailyGift();
        giftLeftCount = 1;
        giftLastBoughtTime = now;
        Preferences.Set(ConstantData.HasClickDailyGift, 0);
        Preferences.Save();
    }

    /// <summary>Today's gift can be bought, and nobody has looked at it yet.</summary>
    public bool isGiftNew => CanBuyGift() && Preferences.Int(ConstantData.HasClickDailyGift) == 0;

    public bool CanBuyGift() => giftLeftCount > 0;

    public void BuyGift() => giftLeftCount--;

    public int GetLeftCount() => giftLeftCount;

    public void SaveData(ByteWriter writer) => pass(new ProfileStream(writer));

    public void ReadData(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));

    private void pass(ProfileStream s)
    {
        s.item(ref giftLeftCount);
        s.item(ref giftLastBoughtTime);
        s.item(ref todayGiftId);
    }

    public void ClearData()
    {
        giftLeftCount = 1;
        giftLastBoughtTime = m_start;
        todayGiftId = 0;
    }
}
