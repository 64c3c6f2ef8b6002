namespace Sandtable.Game;

/// <summary>
/// The battle pass: a season with a track of levels, each with a free reward and one that needs the season's pack.
/// </summary>
public partial class BattlePassGiftManager
{
    private static readonly DateTime m_start = new(2023, 1, 1);

    /// <summary>Every pass that was ever current, in the order first seen.</summary>
    public OrderedDictionary<int, BPData> mBPDataDic = [];
    public int mLastOpenBattlePassId = -1;
    /// <summary>−1 while no season runs.</summary>
    public int mCurOpenBattlePassID = -1;
    public List<BattlePassGiftItemData> mCommonBPGiftItemDataList = [], mAdvancedBPGiftItemDataList = [];

    public static BattlePassGiftManager Instance { get; private set; } = new();

    public static void reset() => Instance = new BattlePassGiftManager();

    private BPData? current => mBPDataDic.GetValueOrDefault(mCurOpenBattlePassID);

    internal BattlePassData? currentPass => GameConfigData.mBattlePassConfig.GetValueOrDefault(mCurOpenBattlePassID);

    /// <summary>Chooses the season of today, after paying what was reached in those that are over.</summary>
    public void InitCurOpenBattlePass()
    {
        Log.Info("start init BattlePass");
        DateTime now = Global.calendarTime;
        closeSeasons(now);
        mCurOpenBattlePassID = -1;
        foreach ((int id, BattlePassData pass) in GameConfigData.mBattlePassConfig)
        {
            if (now < pass.mStarTime || now >= pass.mEndTime) continue;
            mCurOpenBattlePassID = id;
            bool isNew = mBPDataDic.TryAdd(id, new BPData());
            if (id != mLastOpenBattlePassId)
            {
                mLastOpenBattlePassId = id;
                RefreshDailyTask();
                RefreshWeeklyTask();
                isNew = true;
            }
            if (isNew) PlayerData.saveToFile();
            return;
        }
    }

    public int GetCurLeve() => current?.mCurLevel ?? 1;

    public int GetCurExp() => current?.mCurExp ?? 0;

    public int GetBattlePassMaxLeve() => InitAllGiftData(1).Count;

    /// <summary>What a level needs to reach the next; 0 for a level that is not on the track.</summary>
    public int GetLastLevelNeedEXP(int level)
    {
        List<BattlePassGiftItemData> row = InitAllGiftData(1);
        return level >= 1 && level <= row.Count ? row[level - 1].mExpNeed : 0;
    }

    public bool CurIsMaxLevel() => GetCurLeve() >= GetBattlePassMaxLeve();

    /// <summary>Gains one level at most; what is left over counts towards the next.</summary>
    public void AddExp(int exp)
    {
        if (current is not { } data || CurIsMaxLevel()) return;
        int need = GetLastLevelNeedEXP(data.mCurLevel);
        if (need == -1)
        {
            if (data.mCurLevel > 1) data.mCurExp = GetLastLevelNeedEXP(data.mCurLevel - 1);
            return;
        }
        data.mCurExp += exp;
        if (data.mCurExp < need) return;
        data.mCurExp -= need;
        data.mCurLevel++;
        BroadcastCenter.BoradCast(ConstantData.BPLEVELUP);
    }

    /// <summary>Ten levels at once. The last level shows a full bar.</summary>
    public void BuyLevel()
    {
        if (current is not { } data) return;
        int last = GetBattlePassMaxLeve();
        data.mCurLevel = Math.Min(data.mCurLevel + 10, last);
        if (data.mCurLevel == last) data.mCurExp = GetLastLevelNeedEXP(last - 1);
    }

    public bool IsGeneralBuyFromBPGift(int generalId) =>
        GameConfigData.mBattlePassConfig.Values.Any(pass => pass.mRewardGeneralIdxList.Contains(generalId));

    public bool IsGeneralBuyFromCurBPGift(int generalId) => currentPass?.mRewardGeneralIdxList.Contains(generalId) ?? false;

    /// <summary>The shop item that opens the advanced rewards; between seasons that of the first.</summary>
    public int GetCurBPGiftShopID() => offered?.mRowOffer ?? Global.invalid;

    public int GetCurBPGiftLeveUpShopID() => offered?.mLevelsOffer ?? Global.invalid;

    public bool IsBPGiftShopID(int shopId) => GameConfigData.mBattlePassConfig.Values.Any(pass => pass.mRowOffer == shopId);

    internal static bool isLevels(int shopId) => GameConfigData.mBattlePassConfig.Values.Any(pass => pass.mLevelsOffer == shopId);

    /// <summary>False only for the pack of the season that runs.</summary>
    public bool IsBPOverTime(int shopId) => currentPass?.mRowOffer != shopId;

    private BattlePassData? offered => currentPass ?? GameConfigData.mBattlePassConfig.Values.FirstOrDefault();
}
