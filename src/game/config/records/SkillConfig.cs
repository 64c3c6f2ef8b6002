namespace Sandtable.Game;

/// <summary>One skill of generals, units or special troops.</summary>
public partial class SkillConfig
{
    public int m_id;
    public string m_name = "";
    /// <summary>A format: "{0}", "{1}" stand for the lists of <see cref="m_desVal"/>.</summary>
    public string m_des = "";
    /// <summary>For each placeholder, its values by level.</summary>
    public List<List<string>> m_desVal = [];
    public string m_icon = "";
    public int m_maxLv;
    public List<int>? m_upgradePrice;
    public List<int>? m_customSkillSlot;
    public List<int>? m_customSkillType;
    public CustomSkillUnlockType m_customSkillUnlockType = CustomSkillUnlockType.type_none;
    public List<int> m_customSkillUnlockValue = [];
    /// <summary>A <see cref="MainSkillActionType"/>.</summary>
    public int mActionType = -1;
    public int m_useCondition;
    /// <summary>Rounds before the skill can be used again.</summary>
    public int m_coolDown;
    public List<int>? m_selfType;
    public List<SkillFramConfig> m_frameList = [];

    /// <summary>Whether units of a kind, or of a kind above it in the tree, may use the skill.</summary>
    public bool canPiecesUseAble(int piecesType)
    {
        if (m_selfType is null or { Count: 0 } || m_selfType.Contains(-1)) return true;
        foreach (int type in m_selfType)
            if (GameConfigData.isPieceTypeOf((pieces_type)piecesType, (pieces_type)type)) return true;
        return false;
    }

    public bool hasAuraData() => m_frameList.Exists(frame => frame.isAura());

    public List<SkillFramConfig> getAuraList() => m_frameList.FindAll(frame => frame.isAura());

    public bool hasTaregtTriggerSkill(SkillTrigger st) => m_frameList.Exists(frame => frame.hasTrigger(st));

    public bool hasTaregtTriggerSkill(effectTrigger et) => m_frameList.Exists(frame => frame.hasTrigger(et));

    /// <summary>The price of the upgrade from a level to the next.</summary>
    public float getUpgradePrice(int level) => m_upgradePrice![level];
}

/// <summary>One effect of a skill.</summary>
public class SkillFramConfig
{
    public SkillConfig m_parent = null!;
    public List<int>? m_performerType;
    public int m_performerCamp;
    /// <summary>A <see cref="PerformerCondition"/>.</summary>
    public int m_performerCondition;
    public int m_performerConditionValue;
    public List<int>? m_turn;
    public List<int>? m_targetType;
    public int m_targetCamp = -1;
    /// <summary>A <see cref="TargetCondition"/>.</summary>
    public int m_targetCondition = -1000;
    public float m_targetConditionValue;
    public SkillTrigger m_effectCondition = SkillTrigger.skillTrigger_none;
    public Dictionary<string, SkillValue>? m_conditionValue;
    public Dictionary<string, int>? m_conditionValueUp;
    public effectTrigger m_effectTrigger = effectTrigger.effectTrigger_none;
    public Dictionary<string, SkillValue>? m_effectTriggerParam;
    public EffectType m_effectType;
    public int m_effectId;
    public Dictionary<string, SkillValue>? m_effectParam;
    public Dictionary<string, float>? m_effectParamUp;

    /// <summary>An aura works on everyone around its owner for as long as he stands there.</summary>
    public bool isAura() => m_effectParam != null && m_effectParam.TryGetValue("Aura", out SkillValue aura) && aura.asFloat > 0;

    public bool hasTrigger(SkillTrigger st) => m_effectCondition == st;

    public bool hasTrigger(effectTrigger et) => m_effectTrigger == et;
}

/// <summary>A parameter of a skill: a number or a list of numbers.</summary>
public readonly struct SkillValue
{
    private readonly double m_number;

    public SkillValue(int number) => m_number = number;
    public SkillValue(float number) => m_number = number;
    public SkillValue(List<int> list) => asList = list;

    public int asInt => (int)m_number;
    public float asFloat => (float)m_number;
    public List<int>? asList { get; }
}
