namespace Sandtable.Game;

public partial class AwakeningManager
{
    /// <summary>Awakened troop to the troop that follows it, −1 for none.</summary>
    private OrderedDictionary<int, int> troopAwakeningDic = [];

    public void AddAwakengingTroop(int troopId) => troopAwakeningDic.TryAdd(troopId, -1);

    public bool IsTroopAwakening(int troopId) => troopAwakeningDic.ContainsKey(troopId);

    /// <summary>Refuses a follower that the troop itself follows, near or far: their strength is counted along the chain.</summary>
    public void AddFollowToAwakening(int troopId, int followId)
    {
        if (!IsTroopAwakening(troopId)) return;
        if (leadsTo(troopId, followId)) Log.Error($"Troop {troopId} already follows troop {followId}");
        else troopAwakeningDic[troopId] = followId;
    }

    public int GetSupportingTroop(int troopId) => troopAwakeningDic.GetValueOrDefault(troopId, -1);

    public bool IsFollowTroop(int troopId) => troopId != -1 && troopAwakeningDic.ContainsValue(troopId);

    /// <summary>The troop that this one follows.</summary>
    public int GetAwakeningTroop(int followId)
    {
        foreach ((int id, int follower) in troopAwakeningDic)
            if (follower == followId) return id;
        return -1;
    }

    /// <summary>Sends the follower away; the troop stays awakened.</summary>
    public void RemoveAwakeningTroop(int troopId)
    {
        if (IsTroopAwakening(troopId)) troopAwakeningDic[troopId] = -1;
    }

    public void RemoveAwakeningTroopInfollowTroopId(int followId) => RemoveAwakeningTroop(GetAwakeningTroop(followId));

    public void SaveData(ByteWriter writer) => pass(new ProfileStream(writer));

    public void ReadData(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));

    private void pass(ProfileStream s)
    {
        s.map(generalAwakeningDic, leastSize: 16, (ref support) => (support ??= new GeneralAwakeningData()).pass(s));
        OrderedDictionary<int, int> links = s.isReading ? [] : troopAwakeningDic;
        s.map(links);
        if (s.isReading) follow(links);
        (bool isFirstGeneral, bool isFirstTroop) = (IsGeneralFirstPromote, IsTroopFirstPromote);
        s.item(ref isFirstGeneral);
        s.item(ref isFirstTroop);
        (IsGeneralFirstPromote, IsTroopFirstPromote) = (isFirstGeneral, isFirstTroop);
    }

    private void follow(OrderedDictionary<int, int> links)
    {
        foreach (int troop in links.Keys) AddAwakengingTroop(troop);
        foreach ((int troop, int follower) in links)
            if (follower != -1) AddFollowToAwakening(troop, follower);
    }

    // Whether following the links from one troop leads to the other.
    private bool leadsTo(int troopId, int from)
    {
        for (int at = from; at != -1; at = GetSupportingTroop(at))
            if (at == troopId) return true;
        return false;
    }
}
