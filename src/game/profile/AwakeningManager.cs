namespace Sandtable.Game;

/// <summary>What a general is doing.</summary>
public enum EGeneralState
{
    Free = 0,
    /// <summary>Supports an awakened general.</summary>
    HasDeployed = 1,
    /// <summary>Bound to a troop.</summary>
    Using = 2,
    InCombat = 3,
}

/// <summary>The support that an awakened general has.</summary>
public partial class GeneralAwakeningData
{
    public int supportGeneralId = -1;
    public int awakeningSkillId = -1;
    /// <summary>0 to 2.</summary>
    public int awakeningSkillLevel;

    public void AddSupportGeneral(int generalId, int skillId) =>
        (supportGeneralId, awakeningSkillId, awakeningSkillLevel) = (generalId, skillId, 0);

    public void RemoveSupportGeneral() => AddSupportGeneral(-1, -1);

    internal void pass(ProfileStream s)
    {
        s.item(ref supportGeneralId);
        s.item(ref awakeningSkillId);
        s.item(ref awakeningSkillLevel);
    }
}

/// <summary>
/// Awakened generals and troops pass the level at which others stop, and may be supported by another one.
/// </summary>
public partial class AwakeningManager
{
    private const int MaxSkillLevel = 2;

    private OrderedDictionary<int, GeneralAwakeningData> generalAwakeningDic = [];

    public static AwakeningManager Instance { get; } = new();

    /// <summary>The first awakening costs nothing.</summary>
    public bool IsGeneralFirstPromote { get; set; } = true;
    public bool IsTroopFirstPromote { get; set; } = true;

    public void ResetData()
    {
        generalAwakeningDic.Clear();
        troopAwakeningDic.Clear();
        IsGeneralFirstPromote = IsTroopFirstPromote = true;
    }

    public void AddAwakeningGeneral(int generalId)
    {
        if (!PlayerData.hasGeneral(generalId)) Log.Error($"General {generalId} is not owned");
        generalAwakeningDic[generalId] = new GeneralAwakeningData();
    }

    public void AddSupportingGeneral(int generalId, int supportId)
    {
        if (awakened(generalId) is { } one)
            one.AddSupportGeneral(supportId, GameConfigData.mGeneralDatas.GetValueOrDefault(supportId)?.mDeputySkillId ?? -1);
    }

    public void AddAwakeningSkillLevel(int generalId)
    {
        if (awakened(generalId) is not { } one) return;
        if (one.awakeningSkillId == -1) Log.Error("No awakening skill has been learnt");
        else one.awakeningSkillLevel = Math.Min(one.awakeningSkillLevel + 1, MaxSkillLevel);
    }

    public void RemoveSupportGeneral(int generalId) => awakened(generalId)?.RemoveSupportGeneral();

    public bool IsGeneralAwakening(int generalId) => ownedAwakened(generalId) != null;

    public int GetSupportingGeneralId(int generalId) => ownedAwakened(generalId)?.supportGeneralId ?? -1;

    public int GetAwakeningSkillId(int generalId) =>
        ownedAwakened(generalId) is { supportGeneralId: not -1 } one ? one.awakeningSkillId : -1;

    public int GetAwakeningSkillLevel(int generalId) => ownedAwakened(generalId)?.awakeningSkillLevel ?? 0;

    public bool HasDeploy(int generalId) => generalAwakeningDic.Values.Any(one => one.supportGeneralId == generalId);

    /// <summary>The general whom this one supports.</summary>
    public int GetBeSupportGeneralId(int supportId)
    {
        foreach ((int id, GeneralAwakeningData one) in generalAwakeningDic)
            if (one.supportGeneralId == supportId) return id;
        return -1;
    }

    public EGeneralState GetGeneralState(int generalId)
    {
        if (PlayerData.isGeneralInFighting(generalId)) return EGeneralState.InCombat;
        if (PlayerData.isGeneralBoundTroop(generalId)) return EGeneralState.Using;
        return HasDeploy(generalId) ? EGeneralState.HasDeployed : EGeneralState.Free;
    }

    private GeneralAwakeningData? ownedAwakened(int generalId) =>
        PlayerData.hasGeneral(generalId) ? generalAwakeningDic.GetValueOrDefault(generalId) : null;

    private GeneralAwakeningData? awakened(int generalId)
    {
        if (generalAwakeningDic.TryGetValue(generalId, out GeneralAwakeningData? one)) return one;
        Log.Error($"General {generalId} is not awakened");
        return null;
    }
}
