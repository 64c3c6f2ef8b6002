namespace Sandtable.Game;

/// <summary>
/// Lets the skills of a unit act: for each frame that may act now it finds the performers, and for each of them asks the
/// frame's condition and its moment; if both hold, the effect follows. A unit that is being resolved is not resolved
/// again by what its own effects cause.
/// </summary>
public sealed partial class SkillManager
{
    /// <summary>Active skills of these kinds work in one moment only: when they are used.</summary>
    private static readonly MainSkillActionType[] specialActiveSkill =
    [
        MainSkillActionType.MainSkillActionType_recovery, MainSkillActionType.MainSkillActionType_product,
        MainSkillActionType.MainSkillActionType_addGameRes, MainSkillActionType.MainSkillActionType_none,
    ];

    private enum Pass { Plain, MainSkill, Aura, Recorded }

    /// <summary>Resolves all skills of a unit.</summary>
    /// <param name="isHandlingMainSkill">The unit has just used an active skill.</param>
    public static void handlePiecesSkill(PiecesLogic? unit, PiecesLogic? target, bool isHandlingMainSkill) =>
        mInstance?.resolve(unit, target, isHandlingMainSkill ? Pass.MainSkill : Pass.Plain);

    /// <summary>Resolves what a unit does for or to everybody around it.</summary>
    public void handlePiecesAuraSkill(PiecesLogic holder, PiecesLogic? target) => resolve(holder, target, Pass.Aura);

    /// <summary>Resolves only what waits for one kind of happening.</summary>
    public void handlePiecesSkillWithTargetEffectTrigger(PiecesLogic unit, effectTrigger trigger, PiecesLogic? target) =>
        resolve(unit, target, Pass.Recorded, trigger);

    /// <summary>Those with an aura who have somebody in it.</summary>
    public List<PiecesLogic> getAuraSkill() => mWithRangeSkillPieces.FindAll(holder => Array.Exists(skillsOf(holder).acting,
        one => one.frame.isAura() && isInForce(one.frame, holder) && performersInRange(one.frame, holder).Count > 0));

    private void resolve(PiecesLogic? unit, PiecesLogic? target, Pass pass, effectTrigger trigger = default)
    {
        if (unit == null || mCurHandleSkillPieces.Contains(unit)) return;
        SkillFrame[] frames = skillsOf(unit).acting;
        SkillConfig? strategy = mCurStrategyPieces != unit ? mCurUsedStrategySkill : null;
        if (frames.Length == 0 && strategy == null) return;

        mCurHandleSkillPieces.Add(unit);
        try
        {
            foreach (SkillFrame one in frames)
                if (!isOthersStrategy(one.skill, unit)) resolve(one, unit, target, pass, trigger);
            if (strategy == null || !strategy.canPiecesUseAble((int)unit.getPieceType())) return;
            foreach (SkillFramConfig frame in strategy.m_frameList)
                if (frame.actsOnce()) resolve(new SkillFrame(frame, mCurStrategySkillLevel), unit, target, pass, trigger);
        }
        finally { mCurHandleSkillPieces.Remove(unit); }
    }

    private void resolve(SkillFrame one, PiecesLogic unit, PiecesLogic? target, Pass pass, effectTrigger trigger)
    {
        (SkillFramConfig frame, SkillConfig skill) = (one.frame, one.skill);
        if (pass == Pass.Aura && !frame.isAura() || pass == Pass.Recorded && !frame.hasTrigger(trigger)) return;
        if (!isPassive(skill))
        {
            PiecesLogic? user = skill == mCurUsedStrategySkill ? mCurStrategyPieces : unit;
            if (!existUsedMianSkill(unit, skill) || !canSkillFramUseAbleInTurn(skill, frame, user)) return;
            if (pass is Pass.Plain or Pass.MainSkill && !mayActNow(skill, frame, unit, pass == Pass.MainSkill)) return;
        }
        foreach (PiecesLogic performer in performersOf(skill, frame, unit))
            if (!performer.isDead() || performer == unit) act(one, unit, performer, target, pass);
    }

    private void act(SkillFrame one, PiecesLogic unit, PiecesLogic performer, PiecesLogic? target, Pass pass)
    {
        if (!isSkillEffectTriggerCmpt(one.frame, performer, target)) return;
        int count = isSkillTriggerCmpt(one.frame, performer, target, one.level);
        if (count < 0) return;
        if (pass == Pass.Aura && one.frame.m_effectId == (int)Effect_Function.E_Function_AddAttributeBuff && target is null or { PieceCampId: 0 })
        {
            mCurHandleSkillPieces.Remove(unit); // nothing was done: it may be resolved again
            return;
        }
        handleSkillDataByEvent(count, one.frame, one.level, performer, target);
    }

    private bool mayActNow(SkillConfig skill, SkillFramConfig frame, PiecesLogic unit, bool isHandlingMainSkill)
    {
        if (frame.m_turn is not [0, ..]) return true;
        if (skill != mCurUsedStrategySkill) return isHandlingMainSkill || !specialActiveSkill.Contains((MainSkillActionType)skill.mActionType);
        return isHandlingMainSkill && !(mCurUsedMianSkill.TryGetValue(unit, out List<SkillConfig>? used) && !used.Contains(skill));
    }

    private List<PiecesLogic> performersOf(SkillConfig skill, SkillFramConfig frame, PiecesLogic unit)
    {
        if (frame.isAura()) return performersInRange(frame, unit);
        if (skill == mCurUsedStrategySkill && mCurStrategyPieces is { } user && user != unit
            && frame.m_performerCamp != (user.PieceCampId == unit.PieceCampId ? 1 : 2)) return [];
        return SkillFrameRules.passes(unit.getPieceType(), frame.m_performerType) ? [unit] : [];
    }

    private static List<PiecesLogic> performersInRange(SkillFramConfig frame, PiecesLogic holder)
    {
        if (frame.m_performerType is not { Count: > 0 } || frame.m_performerCondition != (int)PerformerCondition.PerformerCondition_range) return [];
        List<PiecesLogic> around = frame.m_performerCamp switch
        {
            1 => holder.getSurroundFriend(frame.m_performerConditionValue, false),
            2 => holder.getSurroundEnemy(frame.m_performerConditionValue, false),
            _ => [],
        };
        return around.FindAll(unit => SkillFrameRules.passes(unit.getPieceType(), frame.m_performerType));
    }
}
