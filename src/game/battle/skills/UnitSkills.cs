namespace Sandtable.Game;

/// <summary>A frame of a skill with the level at which its holder has the skill.</summary>
public readonly record struct SkillFrame(SkillFramConfig frame, int level)
{
    public SkillConfig skill => frame.m_parent;
}

/// <summary>
/// The frames of a unit's skills, sorted by the question they answer. Formulas ask very often, and nearly always about
/// something that no skill of the unit touches.
/// </summary>
public sealed class UnitSkills
{
    private static readonly SkillFrame[] None = [];

    private readonly SkillFrame[]?[] mValues = new SkillFrame[]?[(int)Effect_Attribut.Attribut_max];
    private readonly SkillFrame[]?[] mAuraValues = new SkillFrame[]?[(int)Effect_Attribut.Attribut_max];

    /// <summary>Frames that do something once when their moment comes, in the order of resolution.</summary>
    public SkillFrame[] acting { get; }

    /// <summary>Frames that grant or take an ability while they hold.</summary>
    public SkillFrame[] functions { get; }
    public SkillFrame[] auraFunctions { get; }

    public bool hasAura { get; }
    public bool hasActingAura { get; }
    public List<effectTrigger> recorded { get; } = [];

    /// <param name="resolved">Skills that act on events.</param>
    /// <param name="held">Skills of the unit and its general, which change its numbers.</param>
    public UnitSkills(List<(SkillConfig skill, int level)> resolved, List<(SkillConfig skill, int level)> held)
    {
        acting = frames(resolved, frame => frame.actsOnce());
        functions = frames(held, frame => !frame.isAura() && frame.m_effectType == EffectType.EffectType_function);
        auraFunctions = frames(held, frame => frame.isAura() && frame.m_effectType == EffectType.EffectType_function);
        hasAura = held.Exists(one => one.skill.hasAuraData());
        hasActingAura = Array.Exists(acting, one => one.frame.isAura());
        foreach (effectTrigger trigger in SkillManager.mNeedRecodeTrigger)
            if (held.Exists(one => one.skill.hasTaregtTriggerSkill(trigger))) recorded.Add(trigger);
        foreach ((SkillConfig skill, int level) in held)
            foreach (SkillFramConfig frame in skill.m_frameList)
                if (frame.changedAttribute() is var attribute and >= 0)
                {
                    ref SkillFrame[]? list = ref (frame.isAura() ? mAuraValues : mValues)[attribute];
                    list = [.. list ?? None, new SkillFrame(frame, level)];
                }
    }

    /// <summary>Frames that change an attribute of the holder or of whom he meets.</summary>
    public SkillFrame[] valuesOf(Effect_Attribut attribute) => mValues[(int)attribute] ?? None;

    /// <summary>The same for everybody in an aura.</summary>
    public SkillFrame[] auraValuesOf(Effect_Attribut attribute) => mAuraValues[(int)attribute] ?? None;

    private static SkillFrame[] frames(List<(SkillConfig skill, int level)> skills, Predicate<SkillFramConfig> wanted) =>
        [.. from one in skills from frame in one.skill.m_frameList where wanted(frame) select new SkillFrame(frame, one.level)];
}
