/*
 * Answers two questions about a unit: how much skills change a number, and whether an ability is
 * in force. A formula enters at piecesAttributeValue, which asks getSkillVal for skills and buff
 * for buffs; getSkillVal gathers frames from the unit, the strategy skill, auras and the opponent,
 * and getSkillValByData weighs each one after reaches has tested it. hasSkillFunction takes a
 * similar path through grants, but stops at the first hit and leaves that frame in
 * mCurActiveSkill. Throughout, the target receives the effect, the user performs it, and other is
 * whom the user faces.
 */
namespace Sandtable.Game;

/// <summary>What skills add to a unit's numbers. Nothing is stored on the unit: each question is worked out anew.</summary>
public sealed partial class SkillManager
{
    private const float Certain = 100000; // a critical rate that no limit holds back
    /// <summary>
    /// Returned in place of the whole sum, so no bonus from skills or buffs is added to it.
    /// </summary>
    private const float Impossible = -1000;

    /// <summary>What skills and buffs add to a unit's number; percent kinds as fractions.</summary>
    /// <param name="other">Whom the number is to work against.</param>
    public float piecesAttributeValue(FormulaType kind, PiecesLogic unit, PiecesLogic? other, float sum)
    {
        // Frames that reduce hold positive amounts, which the arms below subtract. Percent sums
        // are in points until divided: 20 added, 5 from buffs and 10 reduced give 15 / 100 = 0.15.
        float num(Effect_Attribut attribute) => getSkillVal(unit, attribute, valueType.valueType_num, other);
        float percent(Effect_Attribut attribute) => getSkillVal(unit, attribute, valueType.valueType_pecent, other);
        float buffNum(EAttribute attribute) => buff(unit, attribute, valueType.valueType_num);
        float buffPercent(EAttribute attribute) => buff(unit, attribute, valueType.valueType_pecent);
        // The opponent is the one whose ability is asked about here; without an opponent the
        // answer is false. It is a function so that only the critical kinds pay for the search,
        // which may also change mCurActiveSkill.
        bool isProof() => hasSkillFunction(other, unit, Effect_Function.E_Function_UnCrite);
        // A kind without an arm gets 0, so skills leave it as it is. The oil cost is negated
        // because its frames hold the saving: 30 becomes -0.3.
        return kind switch
        {
            FormulaType.Formula_atkValue => num(Effect_Attribut.Attribut_addAtk) + buffNum(EAttribute.Atk) - num(Effect_Attribut.Attribut_reduceAtk),
            FormulaType.Formula_atkPecent =>
                (percent(Effect_Attribut.Attribut_addAtk) + buffPercent(EAttribute.Atk) - percent(Effect_Attribut.Attribut_reduceAtk)) / 100,
            FormulaType.Formula_defValue => num(Effect_Attribut.Attribut_addDefend) + buffNum(EAttribute.Def) - num(Effect_Attribut.Attribut_reduceDefend),
            FormulaType.Formula_defPecent =>
                (percent(Effect_Attribut.Attribut_addDefend) + buffPercent(EAttribute.Def) - percent(Effect_Attribut.Attribut_reduceDefend)) / 100,
            FormulaType.Formula_damageValue => num(Effect_Attribut.Attribut_addDamageNum) + buffNum(EAttribute.DamageAdd)
                - num(Effect_Attribut.Attribut_reduceDamageNum) - buffNum(EAttribute.DamageReduce),
            FormulaType.Formula_damageAddPecent => (percent(Effect_Attribut.Attribut_addDamagePecent) + buffPercent(EAttribute.DamageAdd)) / 100,
            FormulaType.Formula_damageReducePecent => percent(Effect_Attribut.Attribut_reduceDamagePecent) / 100,
            FormulaType.Formula_CriticalRate => isProof() ? Impossible
                : num(Effect_Attribut.Attribut_addCriticalRate) + buffNum(EAttribute.CriticalRate) - num(Effect_Attribut.Attribut_reduceCriticalRate),
            FormulaType.Formula_CriticalVal => (percent(Effect_Attribut.Attribut_addCriticalDamage) + buffPercent(EAttribute.CriticalValue)
                - percent(Effect_Attribut.Attribut_reduceCriticalDamage)) / 100,
            FormulaType.Formula_damagemole => percent(Effect_Attribut.Attribut_damageMole) / 100,
            FormulaType.Formula_moveValue => num(Effect_Attribut.Attribut_addMove) + buffNum(EAttribute.Move) - num(Effect_Attribut.Attribut_reduceMove),
            FormulaType.Formula_movePecent =>
                (percent(Effect_Attribut.Attribut_addMove) + buffPercent(EAttribute.Move) - percent(Effect_Attribut.Attribut_reduceMove)) / 100,
            FormulaType.Formula_AtkDistance => num(Effect_Attribut.Attribut_addAtkDistance),
            FormulaType.Formula_MissRate => num(Effect_Attribut.Attribut_addMissRate) - num(Effect_Attribut.Attribut_reduceMissRate),
            FormulaType.Formula_Shiye => num(Effect_Attribut.Attribut_addShiye) - num(Effect_Attribut.Attribut_reduceShiye),
            FormulaType.Formula_maxHpValue => num(Effect_Attribut.Attribut_addMaxHP),
            FormulaType.Formula_maxHpPecent => percent(Effect_Attribut.Attribut_addMaxHP) / 100,
            FormulaType.Formula_maxBulletValue => num(Effect_Attribut.Attribut_addMaxBullet),
            FormulaType.Formula_maxBulletPecent => percent(Effect_Attribut.Attribut_addMaxBullet) / 100,
            FormulaType.Formula_maxOilValue => num(Effect_Attribut.Attribut_addMaxOil),
            FormulaType.Formula_maxOilPecent => percent(Effect_Attribut.Attribut_addMaxOil) / 100,
            FormulaType.Formula_costBulletNum => num(Effect_Attribut.Attribute_addCostingBullet),
            FormulaType.Formula_costBulletPercent => percent(Effect_Attribut.Attribute_addCostingBullet) / 100,
            FormulaType.Formula_costOilPercent => -percent(Effect_Attribut.Attribute_reduceOilCost) / 100,
            FormulaType.Formula_costBulletAddFireEnd => num(Effect_Attribut.Attribut_readMainSkillReduceBullet),
            FormulaType.Formula_addBeHarmedPecent => (percent(Effect_Attribut.Attribute_addBeHarmedPecent) + buffPercent(EAttribute.BeHarmedAdd)) / 100,
            FormulaType.Formula_ExtraCriticalRate => isProof() ? Impossible : num(Effect_Attribut.Attribut_addExtraCriticalRate),
            FormulaType.Formula_ExtraMissRate => num(Effect_Attribut.Attribut_addExtraMissRate),
            FormulaType.Formula_reduceBeHarmedPercent =>
                (percent(Effect_Attribut.Attribute_reduceBeHarmedPercent) + buffPercent(EAttribute.SufferDamageSuffer)) / 100,
            FormulaType.Formula_extraMaxHpValue => num(Effect_Attribut.Attribut_addExtraMaxHP),
            FormulaType.Formula_extraMaxHpPecent => percent(Effect_Attribut.Attribut_addExtraMaxHP) / 100,
            _ => 0,
        };
    }

    /// <summary>The sum of what the unit's own skills, the strategy skill, auras and the other's skills give it.</summary>
    public float getSkillVal(PiecesLogic unit, Effect_Attribut attribute, valueType type, PiecesLogic? other)
    {
        // A unit that stands on no tile gets nothing, not even from its own skills.
        if (unit.mBoardTileLogic == null) return 0;
        float sum = valuesOf(unit, unit, attribute, type, other);
        // The strategy's user is left out because its own frames come through valuesOf above;
        // counting them here too would double them.
        if (mCurUsedStrategySkill is { } strategy && mCurStrategyPieces is { } user && user != unit.real)
            foreach (SkillFramConfig frame in strategy.m_frameList)
            {
                if (frame.changedAttribute() != (int)attribute || !canSkillFramUseAbleInTurn(strategy, frame, user)) continue;
                // Each unit the strategy covers performs the frame itself, with the strategy's
                // level instead of its own. First the unit acts on itself, then the opponent acts
                // on it, with the two roles swapped. A frame aimed at the performer passes only
                // the first way, since reaches then wants user and target to be the same.
                if (checkPerfomerCondition(frame, user, unit)) sum += getSkillValByData(unit, unit, attribute, type, frame, mCurStrategySkillLevel, other);
                if (other != null && checkPerfomerCondition(frame, user, other))
                    sum += getSkillValByData(unit, other, attribute, type, frame, mCurStrategySkillLevel, unit);
            }
        // Auras add up: three performers of a frame worth 5 give the unit 15, and two holders of
        // the same aura both count.
        foreach (PiecesLogic holder in mWithRangeSkillPieces)
            foreach (SkillFrame one in skillsOf(holder).auraValuesOf(attribute))
            {
                if (!isInForce(one.frame, holder)) continue;
                // Spares building the list of performers for the sake of one unit. The result
                // stays the same only while isPerformerInRange and performersInRange agree, so
                // change them together.
                if (one.frame.m_targetCamp == (int)SelectCamp.SelectCamp_self) // only the unit itself can count
                {
                    if (isPerformerInRange(one.frame, holder, unit)) sum += getSkillValByData(unit, unit, attribute, type, one.frame, one.level, other);
                }
                else
                    foreach (PiecesLogic performer in performersInRange(one.frame, holder))
                        sum += getSkillValByData(unit, performer, attribute, type, one.frame, one.level, other);
            }
        // The opponent's frames are asked with the roles swapped. valuesOf reads no aura frames,
        // so those of the opponent, handled in the loop above, are not counted twice.
        return other == null ? sum : sum + valuesOf(unit, other, attribute, type, unit);
    }

    /// <summary>What one frame, performed by a user, gives the target.</summary>
    public float getSkillValByData(PiecesLogic target, PiecesLogic user, Effect_Attribut attribute, valueType type, SkillFramConfig frame, int level,
        PiecesLogic? other)
    {
        // A function frame skips the valueType test, so it answers number and percent questions
        // alike, with a fixed value that neither level nor count changes.
        bool isFunction = frame.m_effectType == EffectType.EffectType_function;
        if (!isFunction && (int)frame.param("valueType") != (int)type) return 0;
        // For the prepared unit the bullet cost is asked before the skill is used, so its triggers
        // need not be met yet.
        bool isPrepared = attribute == Effect_Attribut.Attribut_readMainSkillReduceBullet && user == mCurReadyMianSkillPiece;
        int count = reaches(target, user, frame, level, other, isPrepared);
        if (count < 0) return 0;
        // The level adds to the base: valueNum 10 with a step of 2 gives 16 at level 3, and 10 at
        // level 0.
        float value = isFunction ? Certain : frame.param("valueNum") + level * frame.paramUp("valueNum");
        int most = (int)frame.param("ConditionCount");
        // ConditionCount caps the repeats: a value of 16 with a cap of 3 gives 32 for a count of 2
        // and 48 for a count of 5. With a cap of 0 the value counts once, whatever the count.
        if (!isFunction && frame.param("ConditionCount") > 0) value *= Math.Min(most, count);
        // Reached only by frames that passed every test. The value is still unsigned, as the
        // subtraction happens in piecesAttributeValue.
        mTrace?.Invoke(frame, value);
        return value;
    }

    /// <summary>Names each skill that counts in a number of the unit's strength now, with its points or percent.</summary>
    public void tellValues(FormulaType kind, PiecesLogic unit, Action<string, float> tell)
    {
        // The hook is a single static field, so the present listener is set aside and put back
        // below; it hears nothing of this question.
        Action<SkillFramConfig, float>? before = mTrace;
        // Turns the sign for frames that the formula subtracts, so a reduction of 10 is told as
        // -10.
        mTrace = (frame, value) => tell(frame.m_parent.m_name,
            (Effect_Attribut)frame.changedAttribute() is Effect_Attribut.Attribut_reduceAtk or Effect_Attribut.Attribut_reduceDefend ? -value : value);
        // Run only for the calls it makes to the hook; the result is dropped. With no opponent,
        // nothing that depends on one is told, and percents arrive as points, not fractions.
        piecesAttributeValue(kind, unit, null, 0);
        mTrace = before;
        (EAttribute attribute, valueType type) = kind switch
        {
            FormulaType.Formula_atkValue => (EAttribute.Atk, valueType.valueType_num),
            FormulaType.Formula_atkPecent => (EAttribute.Atk, valueType.valueType_pecent),
            FormulaType.Formula_defValue => (EAttribute.Def, valueType.valueType_num),
            _ => (EAttribute.Def, valueType.valueType_pecent),
        };
        // Buffs never pass through the hook, so they are read from the unit here. The switch above
        // takes any kind but the first three as defence percent, so ask only for attack and
        // defence kinds.
        foreach (AttributeBuffLogic one in unit.mPiecesData.attributeBuffs.Values)
        {
            if (one.GetAttributeBuffData() is not { } data || data.attributeType != attribute || data.valueType != type) continue;
            // A buff whose parent skill is not in the configuration has no name and is passed
            // over. Otherwise a base of 5, a step of 1, level 2 and 3 stacks give (5 + 2) * 3 =
            // 21.
            if (GameConfigData.mSkillConfig.TryGetValue(one.parentSkillId, out SkillConfig? skill))
                tell(skill.m_name, (data.valueNum + data.valueUp * one.ParentSkillLevel) * one.GetStacks());
        }
    }

    /// <summary>Whether the strategy skill of a user reaches a unit.</summary>
    public bool checkPerfomerCondition(SkillFramConfig frame, PiecesLogic user, PiecesLogic unit)
    {
        // A unit exactly at the limit is still reached; other conditions set no limit of distance.
        if (frame.m_performerCondition == (int)PerformerCondition.PerformerCondition_range && distance(user, unit) > frame.m_performerConditionValue)
            return false;
        // Camps are judged from the user's side, with the numbers of SelectCamp. Code 4 holds only
        // while the user is the current attacker and the unit its defender; a code not listed lets
        // any camp through. The type must fit in each case.
        return frame.m_performerCamp switch
        {
            0 => unit == user,
            1 => unit.PieceCampId == user.PieceCampId,
            2 => unit.PieceCampId != user.PieceCampId,
            4 => unit == mCurDefender && user == mCurAttacker,
            _ => true,
        } && SkillFrameRules.passes(unit.getPieceType(), frame.m_performerType);
    }

    /// <summary>Whether an ability is in force on a unit, against another.</summary>
    public bool hasSkillFunction(PiecesLogic? unit, PiecesLogic? other, Effect_Function function)
    {
        if (unit == null) return false;
        // Own skills come first, then auras, then the opponent's. The first frame that fits ends
        // the search, so this order decides which one mCurActiveSkill names; when none fits, the
        // field keeps its former value.
        if (grants(unit, unit, function, other)) return true;
        foreach (PiecesLogic holder in mWithRangeSkillPieces)
            foreach (SkillFrame one in skillsOf(holder).auraFunctions)
            {
                if (one.frame.m_effectId != (int)function || !isInForce(one.frame, holder)) continue;
                foreach (PiecesLogic performer in performersInRange(one.frame, holder))
                {
                    // Abilities do not add up, so one performer that reaches the unit is enough.
                    if (reaches(unit, performer, one.frame, one.level, other, false) < 0) continue;
                    mCurActiveSkill = one.frame;
                    return true;
                }
            }
        return other != null && grants(unit, other, function, unit);
    }

    private bool grants(PiecesLogic target, PiecesLogic user, Effect_Function function, PiecesLogic? other)
    {
        foreach (SkillFrame one in skillsOf(user).functions)
        {
            // The cheap comparison of the id comes first, as the other two tests look into the
            // state of the battle.
            if (one.frame.m_effectId != (int)function || !isInForce(one.frame, user) || reaches(target, user, one.frame, one.level, other, false) < 0) continue;
            mCurActiveSkill = one.frame;
            return true;
        }
        return false;
    }

    /// <summary>What the skills that a user holds give the target.</summary>
    private float valuesOf(PiecesLogic target, PiecesLogic user, Effect_Attribut attribute, valueType type, PiecesLogic? other)
    {
        float sum = 0;
        // A prepared skill has not been recorded as used, so isInForce would refuse it; the flag
        // lets its bullet cost count all the same.
        bool isPrepared = attribute == Effect_Attribut.Attribut_readMainSkillReduceBullet && user == mCurReadyMianSkillPiece;
        foreach (SkillFrame one in skillsOf(user).valuesOf(attribute))
        {
            // getSkillVal has let the opponent perform the strategy's frames in its own loop. That
            // loop is skipped when the target is the strategy's user, hence the exception.
            if (target != user && one.skill == mCurUsedStrategySkill && mCurStrategyPieces != target) continue; // it has been counted already
            if (isPrepared || isInForce(one.frame, user)) sum += getSkillValByData(target, user, attribute, type, one.frame, one.level, other);
        }
        return sum;
    }

    /// <summary>How often a frame counts for the target at this moment; -1 when it does not.</summary>
    private int reaches(PiecesLogic target, PiecesLogic user, SkillFramConfig frame, int level, PiecesLogic? other, bool isPrepared)
    {
        // Compares camps of user and target, not of holder and target: in an aura the user is the
        // performer. Codes not listed pass.
        bool passes = frame.m_targetCamp switch
        {
            0 => user == target,
            1 => user.PieceCampId == target.PieceCampId,
            2 => user.PieceCampId != target.PieceCampId,
            _ => true,
        };
        if (!passes || !SkillFrameRules.passes(target.getPieceType(), frame.m_targetType)) return -1;
        bool isBeyond() => distance(user, target) > frame.m_targetConditionValue;
        // Shiqi must be strictly lower than the user's, so a unit never passes this condition
        // against itself. The range conditions include the limit, and here the ones that except
        // the unit itself are tested no differently.
        passes = (TargetCondition)frame.m_targetCondition switch
        {
            TargetCondition.TargetCondition_range or TargetCondition.TargetCondition_rangeExceptSelf => !isBeyond(),
            TargetCondition.TargetCondition_hurt => target.getCurHp() < target.getMaxHp(),
            TargetCondition.TargetCondition_shiqi => target.getShiqi() < user.getShiqi(),
            TargetCondition.TargetCondition_rangeWithGeneral or TargetCondition.TargetCondition_rangeWithGeneralExceptSelf =>
                target.GeneralIdx >= 0 && !isBeyond(),
            _ => true,
        };
        if (!passes || !isPrepared && !isSkillEffectTriggerCmpt(frame, user, other)) return -1;
        int count = isSkillTriggerCmpt(frame, user, other, level);
        // The trigger test answers from 0 up when met, so one is added: 0 counts once, 2 counts
        // three times. A prepared skill whose test gives -1 ends at 0, not -1: it still counts,
        // but a frame with a ConditionCount is then worth nothing.
        return isPrepared || count >= 0 ? count + 1 : -1;
    }

    /// <summary>Whether the unit is one of those that <see cref="performersInRange"/> lists.</summary>
    private static bool isPerformerInRange(SkillFramConfig frame, PiecesLogic holder, PiecesLogic unit)
    {
        // A frame without performer types has no performers here, so the list must name them.
        if (frame.m_performerCondition != (int)PerformerCondition.PerformerCondition_range || frame.m_performerType is not { Count: > 0 }) return false;
        // Only camps 1 and 2 can match, seen from the holder; the holder itself is of camp 1.
        if (frame.m_performerCamp != (holder.PieceCampId == unit.PieceCampId ? 1 : 2) || unit.isDead() || unit.isDiLei() || !unit.attackedAble()) return false;
        int steps = distance(holder, unit), range = frame.m_performerConditionValue;
        // Range 0 means the holder's own place only. Any other range leaves that place out: 3
        // takes steps 1 to 3, and a negative range is treated as 1.
        return (range == 0 ? steps == 0 : steps > 0 && steps <= Math.Max(range, 1)) && SkillFrameRules.passes(unit.getPieceType(), frame.m_performerType);
    }

    /// <summary>
    /// Formulas ask often, so a unit without buffs is answered without a lookup.
    /// </summary>
    private static float buff(PiecesLogic unit, EAttribute attribute, valueType type) =>
        unit.mPiecesData.attributeBuffs.Count == 0 ? 0 : unit.mPiecesData.GetAttributeValue(attribute, type);
}

/// <summary>Whose side a frame's targets are on.</summary>
public enum SelectCamp
{
    /// <summary>
    /// These numbers are cast from the configuration and also compared as bare 0, 1, 2 and 4 in
    /// reaches and checkPerfomerCondition, so they must not be renumbered.
    /// </summary>
    SelectCamp_self = 0,
    SelectCamp_friend = 1,
    SelectCamp_enemy = 2,
    SelectCamp_BattleEnemy = 4, // whom the performer fights just now
}
