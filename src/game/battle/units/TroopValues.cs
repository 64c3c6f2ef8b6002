namespace Sandtable.Game;

/// <summary>
/// What a special troop is worth on open ground, as a battle counts it: its unit and level, and all that its skills, its
/// general and the technologies of its side always give. What depends on the moment, such as the enemy or the weather, is left out.
/// </summary>
/// <param name="movement">In points, see <see cref="Figures.tiles"/>.</param>
public readonly record struct TroopValues(float attack, float defence, float life, int movement, int range, int ammunition, int fuel)
{
    /// <summary>As it is now, with the general who is bound to it.</summary>
    public static TroopValues of(SpecialTroop troop) => of(troop, unitOf(troop), troop.getLevel(), generalOf(troop));

    /// <summary>The same troop with another unit, level or general; a negative id stands for none, and one for hire comes as he is.</summary>
    /// <param name="moreLevels">By which its general is to rise.</param>
    public static TroopValues of(SpecialTroop troop, PiecesConfig unit, int level, int generalId, int moreLevels = 0)
    {
        General? general = PlayerData.getGeneralById(generalId) ?? (GameConfigData.mGeneralDatas.ContainsKey(generalId) ? new General(generalId) : null);
        List<SkillFrame> frames = [.. framesOf(troop, unit), .. general != null ? framesOf(general, unit) : []];
        ScienceSet science = ScienceSet.ofUser(unit.mType);
        float rank = DamageRules.rankFactor(Global.GetScatterParamValue(ScatterParamType.troop_level_factor), level);
        float attack = (unit.mDamage + number(Effect_Attribut.Attribut_addAtk)) * rank + troop.supportAtk;
        float morale = DamageRules.moraleDefence(PiecesLogic.ShownMorale);
        float defence = ((unit.mDefense + number(Effect_Attribut.Attribut_addDefend)) * rank + troop.supportDef) * morale;
        float command = (general?.commandOf(unit.mType, moreLevels) ?? 0) / 100;
        return new(
            attack * (1 + Math.Min(command + share(Effect_Attribut.Attribut_addAtk), 1)),
            defence * (1 + Math.Min(command + share(Effect_Attribut.Attribut_addDefend), 1)),
            (troop.lifeOf((unit.mHp + number(Effect_Attribut.Attribut_addMaxHP)) * (1 + share(Effect_Attribut.Attribut_addMaxHP)), level)
                + number(Effect_Attribut.Attribut_addExtraMaxHP)) * (1 + share(Effect_Attribut.Attribut_addExtraMaxHP)),
            room(unit.mMoveDistance, Effect_Attribut.Attribut_addMove),
            unit.mAttackDistance + (int)number(Effect_Attribut.Attribut_addAtkDistance),
            room(unit.m_bulletCap, Effect_Attribut.Attribut_addMaxBullet),
            room(unit.m_oilCap, Effect_Attribut.Attribut_addMaxOil));

        float all(Effect_Attribut attribute, valueType kind) =>
            sum(frames, attribute, kind) + science.value(attribute, kind, pieces_type.pieces_type_none);
        float number(Effect_Attribut attribute) => all(attribute, valueType.valueType_num);
        float share(Effect_Attribut attribute) => all(attribute, valueType.valueType_pecent) / 100;
        int room(int capacity, Effect_Attribut attribute) =>
            capacity == 0 ? 0 : (int)((1 + share(attribute)) * (capacity + (int)number(attribute)));
    }

    /// <summary>The whole numbers that a page shows.</summary>
    public (int attack, int defence) shownStrength => ((int)attack, (int)defence);

    public static PiecesConfig unitOf(SpecialTroop troop) => GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId);

    public static int generalOf(SpecialTroop troop) => troop.boundGeneral is (true, var general) ? general : ConstantData.invalid;

    private static IEnumerable<SkillFrame> framesOf(SpecialTroop troop, PiecesConfig unit)
    {
        SpecialTroop? follower = PlayerData.getTroopData(AwakeningManager.Instance.GetSupportingTroop(troop.m_idx));
        int assistance = follower != null && int.TryParse(unitOf(follower).assistanceSkill, out int skill) ? skill : ConstantData.invalid;
        return new[] { unit.extraSpecialSkill, assistance }.Concat(troop.getExtraSkillId()).SelectMany(id => lasting(id, 0, unit.mType));
    }

    private static IEnumerable<SkillFrame> framesOf(General general, PiecesConfig unit)
    {
        int extra = AwakeningManager.Instance.GetAwakeningSkillId(general.m_idx);
        return general.getSkillIndex().SelectMany(id => lasting(id, general.getSkillLevelBySkillId(id), unit.mType))
            .Concat(general.hasSkill(extra) ? [] : lasting(extra, AwakeningManager.Instance.GetAwakeningSkillLevel(general.m_idx), unit.mType));
    }

    /// <summary>The effects of a skill that its holder has at any time.</summary>
    private static IEnumerable<SkillFrame> lasting(int skillId, int level, pieces_type type)
    {
        const int Passive = -1;
        if (!GameConfigData.mSkillConfig.TryGetValue(skillId, out SkillConfig? skill) || skill.m_useCondition != Passive
            || !skill.canPiecesUseAble((int)type)) return [];
        return skill.m_frameList.Where(frame => frame.m_effectType == EffectType.EffectType_attribute && !frame.isAura()
            && frame.m_effectCondition == SkillTrigger.skillTrigger_none && frame.m_effectTrigger == effectTrigger.effectTrigger_none
            && frame.m_targetCamp is 0 or 1 && SkillFrameRules.passes(type, frame.m_targetType)).Select(frame => new SkillFrame(frame, level));
    }

    private static float sum(List<SkillFrame> frames, Effect_Attribut attribute, valueType type) =>
        frames.Where(one => one.frame.m_effectId == (int)attribute && (int)one.frame.param("valueType") == (int)type)
            .Sum(one => one.frame.param("valueNum") + one.level * one.frame.paramUp("valueNum"));
}
