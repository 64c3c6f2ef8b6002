namespace Sandtable.Game;

/// <summary>What the technologies of one side do for one kind of unit.</summary>
internal sealed class ScienceSet
{
    public static readonly ScienceSet None = new(pieces_type.pieces_type_none, [], _ => 0);

    private const float Certain = 100000;

    private readonly float[] mBase = new float[(int)Effect_Attribut.Attribut_max];
    private readonly List<SkillFramConfig>?[] mFrames = new List<SkillFramConfig>?[(int)Effect_Attribut.Attribut_max];
    private readonly object?[] mFunctions = new object?[(int)Effect_Function.E_Function_max];

    private readonly pieces_type mType;

    /// <summary>No number changes.</summary>
    public readonly bool isEmpty;

    public ScienceSet(pieces_type type, int[] reforms, Func<Effect_Attribut, float> baseValue)
    {
        mType = type;
        for (int attribute = 0; attribute < mBase.Length; attribute++) mBase[attribute] = baseValue((Effect_Attribut)attribute);
        foreach (int id in reforms)
        {
            if (!GameConfigData.mSkillConfig.TryGetValue(id, out SkillConfig? skill) || skill.m_useCondition != -1 || !skill.canPiecesUseAble((int)type))
                continue;
            foreach (SkillFramConfig frame in skill.m_frameList)
                if (!frame.isAura() && frame.changedAttribute() is var changed and >= 0) (mFrames[changed] ??= []).Add(frame);
            for (int function = 0; function < mFunctions.Length; function++) mFunctions[function] ??= functionOf(skill, type, (Effect_Function)function);
        }
        isEmpty = Array.TrueForAll(mBase, value => value == 0) && Array.TrueForAll(mFrames, frames => frames == null);
    }

    /// <summary>What the user's side has researched in this campaign.</summary>
    public static ScienceSet ofUser(pieces_type type) => new(type, PlayerData.getReformSkillIdByCamp(Global.m_curSelectCamp),
        attribute => ScienceManager.getScienceValByBase(type, attribute, false, ConstantData.invalid));

    /// <summary>Technologies count plain numbers only; the skills that they give count both.</summary>
    public float value(Effect_Attribut attribute, valueType kind, pieces_type target)
    {
        float sum = kind == valueType.valueType_num ? mBase[(int)attribute] : 0;
        if (mFrames[(int)attribute] is not { } frames) return sum;
        foreach (SkillFramConfig frame in frames)
        {
            if (!SkillFrameRules.passes(target, frame.m_targetType)) continue;
            if (frame.m_effectTrigger >= 0 && SkillManager.Instance?.isSkillTrigger(mType, target, frame) != true) continue;
            if (frame.m_effectType == EffectType.EffectType_function) sum += Certain;
            else if ((int)frame.param("valueType") == (int)kind) sum += frame.param("valueNum") + frame.paramUp("valueNum");
        }
        return sum;
    }

    public object? functionOf(Effect_Function function) => mFunctions[(int)function];

    /// <summary>What a passive skill grants a kind of unit: a list of ground, a share, or 1.</summary>
    public static object? functionOf(SkillConfig skill, pieces_type type, Effect_Function function)
    {
        if (skill.m_useCondition != -1 || !skill.canPiecesUseAble((int)type)) return null;
        foreach (SkillFramConfig frame in skill.m_frameList)
        {
            if (frame.isAura() || frame.m_effectType != EffectType.EffectType_function || frame.m_effectId != (int)function) continue;
            if (!SkillFrameRules.passes(type, frame.m_targetType)) continue;
            switch (function)
            {
                case Effect_Function.E_Function_clearMineAfterMove or Effect_Function.E_Function_canAtkAfterMove or Effect_Function.E_Function_moveOverMine
                    or Effect_Function.E_Function_canAttackGroundPiece or Effect_Function.E_Function_getOccupyAbility or Effect_Function.E_Function_ignore_mine:
                    return 1;
                case Effect_Function.E_Function_removeForestMoveCost or Effect_Function.E_Function_canEnterTerrain:
                    return frame.paramList("terrainType");
                case Effect_Function.E_Function_reduceFarPieceDamage:
                    return frame.param("valueNum") / 100;
            }
        }
        return null;
    }
}
