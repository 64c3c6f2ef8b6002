namespace Sandtable.Game;

public partial class BattlePassGiftManager
{
    /// <summary>Takes both rows of the season; the claims go by these.</summary>
    public void InitBPGift()
    {
        mCommonBPGiftItemDataList = InitAllGiftData(1);
        mAdvancedBPGiftItemDataList = InitAllGiftData(2);
    }

    /// <summary>Row 1 is free, row 2 needs the pack.</summary>
    public List<BattlePassGiftItemData> InitAllGiftData(int giftLevel) =>
        currentPass is { } pass && pass.mBpGiftList.Count >= giftLevel ? pass.mBpGiftList[giftLevel - 1].bpGiftItemList : [];

    public OrderedDictionary<int, BattlePassGiftItemData> GetAllImportantReward(int giftLevel)
    {
        OrderedDictionary<int, BattlePassGiftItemData> rewards = [];
        foreach (BattlePassGiftItemData item in InitAllGiftData(giftLevel))
            if (item.mIsImportatnt) rewards[item.mLevel] = item;
        return rewards;
    }

    public void GetCommonReward(int itemId)
    {
        if (current is { } data) claim(mCommonBPGiftItemDataList, itemId, ref data.mCommonGiftState);
    }

    public void GetAdvanceReward(int itemId)
    {
        if (current is { } data) claim(mAdvancedBPGiftItemDataList, itemId, ref data.mAdvancedGiftState);
    }

    public bool HasGetCommonGift(int itemId)
    {
        if (current == null) InitCurOpenBattlePass();
        return isSet(current?.mCommonGiftState ?? 0, itemId);
    }

    public bool HasGetAdvanceGift(int itemId) => isSet(current?.mAdvancedGiftState ?? 0, itemId);

    /// <summary>Whether a reward or a mission waits to be claimed.</summary>
    public bool CheckRedPoint() => isGiftWaiting || isMissionWaiting;

    public bool isGiftWaiting => current is { } data
        && (waiting(InitAllGiftData(1), data.mCurLevel, data.mCommonGiftState).Any()
            || hasAdvancedRow && waiting(InitAllGiftData(2), data.mCurLevel, data.mAdvancedGiftState).Any());

    private bool hasAdvancedRow => PlayerData.hasBoughtShopItem(GetCurBPGiftShopID());

    public bool isMissionWaiting => current != null && !CurIsMaxLevel()
        && (mDailyTaskList.Exists(id => CheckTaskCompleted(id, true) && !HasGotDailyTask(id))
            || mWeeklyTaskList.Exists(id => CheckTaskCompleted(id, false) && !HasGotWeeklyTask(id)));

    public void ClearAllRedPointData()
    {
        Preferences.Set(ConstantData.BattlePassGiftRed, 0);
        ClearMissionRedData();
    }

    public void ClearMissionRedData()
    {
        Preferences.Set(ConstantData.BattlePassMissionRed, 0);
        Preferences.Save();
    }

    /// <summary>Pays what was reached in seasons that are over. A pack whose payment arrives late still counts.</summary>
    public void closeSeasons(DateTime now)
    {
        int running = mCurOpenBattlePassID;
        foreach ((int id, BPData data) in mBPDataDic)
        {
            if (!GameConfigData.mBattlePassConfig.TryGetValue(id, out BattlePassData? pass) || now < pass.mEndTime) continue;
            mCurOpenBattlePassID = id;
            if (id == mLastOpenBattlePassId)
            {
                closeMissions(daily: true);
                closeMissions(daily: false);
            }
            LateRewards.pay(LateSource.season, takeRow(InitAllGiftData(1), data.mCurLevel, ref data.mCommonGiftState));
            if (!PlayerData.hasBoughtShopItem(pass.mRowOffer)) continue;
            LateRewards.pay(LateSource.season, takeRow(InitAllGiftData(2), data.mCurLevel, ref data.mAdvancedGiftState));
        }
        mCurOpenBattlePassID = running;
    }

    private static List<(RewardType type, string id, int count)> takeRow(List<BattlePassGiftItemData> row, int level, ref long taken)
    {
        int[] places = [.. waiting(row, level, taken)];
        foreach (int i in places) taken |= 1L << i;
        return [.. places.SelectMany(i => partsOf(row[i]))];
    }

    /// <summary>The places in a row that are reached, and hold what was not taken yet.</summary>
    private static IEnumerable<int> waiting(List<BattlePassGiftItemData> row, int level, long taken) =>
        Enumerable.Range(0, Math.Clamp(level, 0, row.Count)).Where(i => row[i].mRewardType.Count > 0 && !isSet(taken, i));

    private static IEnumerable<(RewardType, string, int)> partsOf(BattlePassGiftItemData item) =>
        item.mRewardType.Select((type, i) => ((RewardType)type, item.mRewardId[i].ToString(), item.mRewardNum[i]));

    private static void claim(List<BattlePassGiftItemData> row, int itemId, ref long taken)
    {
        if (itemId is < 0 or > 63 || itemId >= row.Count)
        {
            Log.Error("There is no reward with this index");
            return;
        }
        BattlePassGiftItemData item = row[itemId];
        if (item.mRewardType.Count == 0 || isSet(taken, itemId)) return;
        taken |= 1L << itemId;
        Gift.give(partsOf(item));
    }

    private static bool isSet(long bits, int position) => (bits & 1L << position % 64) != 0;
}
