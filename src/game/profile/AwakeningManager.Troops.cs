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

    public OrderedDictionary<int, int> GetTroopAwakeningDic() => troopAwakeningDic;

    public void SaveData(ByteWriter writer)
    {
        writer.Int(generalAwakeningDic.Count);
        foreach ((int id, GeneralAwakeningData one) in generalAwakeningDic)
        {
            writer.Int(id);
            one.SaveData(writer);
        }
        writer.pairs(troopAwakeningDic);
        writer.Bool(IsGeneralFirstPromote);
        writer.Bool(IsTroopFirstPromote);
    }

    public void ReadData(ByteReader reader)
    {
        for (int n = reader.Count(16); n > 0; n--)
        {
            int id = reader.Int();
            generalAwakeningDic[id] = new GeneralAwakeningData();
            generalAwakeningDic[id].ReadData(reader);
        }
        OrderedDictionary<int, int> links = [];
        reader.pairs(links);
        foreach (int troop in links.Keys) AddAwakengingTroop(troop);
        foreach ((int troop, int follower) in links)
            if (follower != -1) AddFollowToAwakening(troop, follower);
        IsGeneralFirstPromote = reader.Bool();
        IsTroopFirstPromote = reader.Bool();
    }

    // Whether following the links from one troop leads to the other.
    private bool leadsTo(int troopId, int from)
    {
        for (int at = from; at != -1; at = GetSupportingTroop(at))
            if (at == troopId) return true;
        return false;
    }
}
