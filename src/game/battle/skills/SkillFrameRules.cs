namespace Sandtable.Game;

/// <summary>What a frame's numbers mean, by itself.</summary>
public static class SkillFrameRules
{
    /// <summary>Whether the frame does something when it fires; all others are looked up while they hold.</summary>
    public static bool actsOnce(this SkillFramConfig frame) => SkillManager.effectOf(frame) != null;

    /// <summary>The attribute in whose formulas the frame counts; -1 none.</summary>
    public static int changedAttribute(this SkillFramConfig frame) => frame.m_effectType switch
    {
        EffectType.EffectType_attribute when frame.m_effectParam != null && frame.m_effectId is >= 0 and < (int)Effect_Attribut.Attribut_max =>
            frame.m_effectId,
        EffectType.EffectType_function when frame.m_effectId == (int)Effect_Function.E_Function_absolutelyCrite =>
            (int)Effect_Attribut.Attribut_addCriticalRate,
        _ => -1,
    };

    public static bool hasParam(this SkillFramConfig frame, string key) => frame.m_effectParam?.ContainsKey(key) == true;

    /// <summary>A number of the effect without the skill's level.</summary>
    public static float param(this SkillFramConfig frame, string key, float otherwise = 0) =>
        frame.m_effectParam != null && frame.m_effectParam.TryGetValue(key, out SkillValue value) ? value.asFloat : otherwise;

    public static List<int> paramList(this SkillFramConfig frame, string key) =>
        frame.m_effectParam != null && frame.m_effectParam.TryGetValue(key, out SkillValue value) ? value.asList ?? [value.asInt] : [];

    /// <summary>What each level of the skill adds.</summary>
    public static float paramUp(this SkillFramConfig frame, string key) => frame.m_effectParamUp?.GetValueOrDefault(key) ?? 0;

    /// <summary>A whole number of the effect: both parts are cut before they are added.</summary>
    public static int wholeParam(this SkillFramConfig frame, string key, int level) => (int)frame.param(key) + (int)frame.paramUp(key) * level;

    /// <summary>A number of the effect that rises in whole steps.</summary>
    public static float steppedParam(this SkillFramConfig frame, string key, int level) => frame.param(key) + (int)frame.paramUp(key) * level;

    /// <summary>A threshold of the frame's condition at a level.</summary>
    public static int threshold(this SkillFramConfig frame, string key, int level) =>
        (frame.m_conditionValue?.GetValueOrDefault(key).asInt ?? 0) + level * (frame.m_conditionValueUp?.GetValueOrDefault(key) ?? 0);

    /// <summary>Whether a kind is one of those listed or stands below one; -1 in the list is no kind.</summary>
    public static bool isOneOf(pieces_type type, List<int>? types)
    {
        if (types != null)
            foreach (int listed in types)
                if (listed == (int)type || listed >= 0 && GameConfigData.isPieceTypeOf(type, (pieces_type)listed)) return true;
        return false;
    }

    /// <summary>Whether a filter lets a kind pass: none, an empty one and one with -1 pass everybody.</summary>
    public static bool passes(pieces_type type, List<int>? filter) => filter is not { Count: > 0 } || filter.Contains(-1) || isOneOf(type, filter);

    public static bool isAny(List<int>? types) => types is [-1];
}
