namespace Sandtable.Game;

/// <summary>Parameters without which a frame could not be worked out.</summary>
public static class SkillFrameNeeds
{
    /// <summary>The first parameter that the frame lacks: where it belongs, and its name.</summary>
    public static (string place, string key)? missing(SkillFramConfig frame)
    {
        string? find(string[] keys, Predicate<string> has) => Array.Find(keys, key => !has(key));
        if (find(ofCondition(frame.m_effectCondition), key => frame.m_conditionValue?.ContainsKey(key) == true) is { } value) return ("ConditionValue", value);
        if (find(ofTrigger(frame.m_effectTrigger), key => frame.m_effectTriggerParam?.ContainsKey(key) == true) is { } trigger)
            return ("TriggerValue", trigger);
        return find(ofEffect(frame), key => frame.m_effectParam?.ContainsKey(key) == true) is { } param ? ("param", param) : null;
    }

    private static string[] ofCondition(SkillTrigger condition) => (int)condition switch
    {
        1 or 30 => ["terrain"],
        2 or 21 or 39 => ["moraleThreshold"],
        3 or 12 or 18 or 27 or 38 => ["friendType"],
        4 => ["range", "moraleThreshold"],
        5 => ["range"],
        16 or 24 or 34 or 36 => ["hpThreshold"],
        22 or 35 => ["ammoThreshold"],
        28 => ["buildingType"],
        29 => ["weatherType"],
        _ => [],
    };

    private static string[] ofTrigger(effectTrigger trigger) => (int)trigger switch
    {
        1 or 2 or 3 or 4 or 7 or 15 => ["unitType"],
        9 or 10 or 18 => ["friendType"],
        11 => ["buildingType"],
        20 or 21 or 22 => ["camp"],
        _ => [],
    };

    private static string[] ofEffect(SkillFramConfig frame) => (frame.m_effectType, frame.m_effectId) switch
    {
        (EffectType.EffectType_triggerAction, 19) => ["unitID"],
        (EffectType.EffectType_function, 5) => ["damageRate"],
        (EffectType.EffectType_function, 8 or 9) => ["turn"],
        (EffectType.EffectType_function, 10) => ["stealthTerrain"],
        (EffectType.EffectType_function, 11) => ["scoutType"],
        (EffectType.EffectType_function, 13 or 36) => ["range"],
        (EffectType.EffectType_function, 16) => ["moraleThreshold"],
        (EffectType.EffectType_function, 22 or 31) => ["terrainType"],
        (EffectType.EffectType_function, 27) => ["valueNum"],
        (EffectType.EffectType_function, 30) => ["valueType", "valueNum"],
        (EffectType.EffectType_function, 35) => ["unitType"],
        (EffectType.EffectType_function, 37) => ["buffId", "turn", "stack"],
        (EffectType.EffectType_function, 39) => ["HPThreshold"],
        (EffectType.EffectType_attribute, > 0) => ["valueNum"],
        _ => [],
    };
}
