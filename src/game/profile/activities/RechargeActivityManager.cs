namespace Sandtable.Game;

/// <summary>A dated event in which every purchase in the store adds to a score, and tiers of the score give rewards.</summary>
public class RechargeActivityManager
{
    // Per activity ever met: what was spent, and the tiers taken as bits
    public OrderedDictionary<int, float> costRMB = [], costUSD = [];
    public OrderedDictionary<int, int> rewardStateDic = [];
    /// <summary>−1 while none runs; 0 until the first choice.</summary>
    public int curRechargeActivityID;

    public static RechargeActivityManager Instance { get; private set; } = new();

    public static void reset() => Instance = new RechargeActivityManager();

    private RechargeActivityData? current => GameConfigData.rechargeActivityDatas.GetValueOrDefault(curRechargeActivityID);

    /// <summary>How long purchases still count. The server tells only the date, so the hours are the machine's.</summary>
    public TimeSpan timeLeft => current is { } activity ? activity.endTime - Clock.Now : TimeSpan.Zero;

    /// <summary>Chooses the activity of today, after paying the tiers that were reached in those that are over.</summary>
    public void InitRechargeActivityData()
    {
        DateTime now = Global.calendarTime;
        foreach ((int id, RechargeActivityData activity) in GameConfigData.rechargeActivityDatas)
            if (now > activity.endTime) close(id, activity);
        curRechargeActivityID = -1;
        foreach ((int id, RechargeActivityData activity) in GameConfigData.rechargeActivityDatas)
        {
            if (now < activity.startTime || now > activity.endTime) continue;
            curRechargeActivityID = id;
            return;
        }
    }

    public void AddRMBCost(float amount) => add(costRMB, amount);

    public void AddUSDCost(float amount) => add(costUSD, amount);

    /// <summary>A dollar gives ten points, and so do six yuan.</summary>
    public int GetCurScore()
    {
        if (current == null) return 0;
        costUSD.TryAdd(curRechargeActivityID, 0);
        costRMB.TryAdd(curRechargeActivityID, 0);
        return (int)MathF.Ceiling(costUSD[curRechargeActivityID] * 10 + costRMB[curRechargeActivityID] * 1.6666666f);
    }

    public bool HasGotReward(int tierId)
    {
        if (current == null) return false;
        rewardStateDic.TryAdd(curRechargeActivityID, 0);
        return (rewardStateDic[curRechargeActivityID] & 1 << tierId) != 0;
    }

    public void GetReward(int tierId)
    {
        if (current != null) rewardStateDic[curRechargeActivityID] = rewardStateDic.GetValueOrDefault(curRechargeActivityID) | 1 << tierId;
    }

    public bool IsAnyRewardCanGet() =>
        current?.rechargeActivityItems.Values.Any(tier => GetCurScore() >= tier.score && !HasGotReward(tier.id)) ?? false;

    public bool CheckReceiveAllReward() => current?.rechargeActivityItems.Values.All(tier => HasGotReward(tier.id)) ?? false;

    public bool CheckGeneralInRecharge(int generalId) => current?.rechargeActivityItems.Values.Any(tier =>
        tier.rewardTypes.FirstOrDefault(-1) == (int)RewardType.TYPE_GENERAL && tier.rewardIds.FirstOrDefault(-1) == generalId) ?? false;

    public void SaveData(ByteWriter writer) => pass(new ProfileStream(writer));

    public void LoadData(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));

    private void pass(ProfileStream s)
    {
        s.map(costRMB, leastSize: 8, s.item);
        s.map(costUSD, leastSize: 8, s.item);
        s.map(rewardStateDic);
    }

    public void ClearData()
    {
        costRMB.Clear();
        costUSD.Clear();
        rewardStateDic.Clear();
    }

    private void close(int id, RechargeActivityData activity)
    {
        curRechargeActivityID = id;
        foreach (RechargeActivityItem tier in activity.rechargeActivityItems.Values)
        {
            if (GetCurScore() < tier.score || HasGotReward(tier.id)) continue;
            GetReward(tier.id);
            LateRewards.pay(LateSource.supporters, tier.rewardTypes.Select((type, i) => ((RewardType)type, tier.rewardIds[i].ToString(), tier.rewardNums[i])));
        }
    }

    private void add(OrderedDictionary<int, float> costs, float amount)
    {
        if (current != null) costs[curRechargeActivityID] = costs.GetValueOrDefault(curRechargeActivityID) + amount;
    }
}
