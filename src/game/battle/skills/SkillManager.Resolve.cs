namespace Sandtable.Game;

/// <summary>
/// Lets the skills of a unit act: for each frame that may act now it finds the performers, and for each of them asks the
/// frame's condition and its moment; if both hold, the effect follows. A unit that is being resolved is not resolved
/// again by what its own effects cause.
/// </summary>
public sealed partial class SkillManager
{
    private static readonly MainSkillActionType[] specialActiveSkill =
    [
        MainSkillActionType.MainSkillActionType_recovery, MainSkillActionType.MainSkillActionType_product,
        MainSkillActionType.MainSkillActionType_addGameRes, MainSkillActionType.MainSkillActionType_none,
    ];

    /// <summary>Resolves all skills of a unit.</summary>
    /// <param name="isHandlingMainSkill">The unit has just used an active skill.</param>
    public static void handlePiecesSkill(PiecesLogic? unit, PiecesLogic? target, bool isHandlingMainSkill) =>
        mInstance?.resolve(unit, target, (skill, frame) => mInstance.mayActNow(skill, frame, unit!, isHandlingMainSkill));

    /// <summary>Resolves what a unit does for or to everybody around it.</summary>
    public void handlePiecesAuraSkill(PiecesLogic holder, PiecesLogic? target) =>
        resolve(holder, target, (_, frame) => frame.isAura(), isAuraPass: true);

    /// <summary>Resolves only what waits for one kind of happening.</summary>
    public void handlePiecesSkillWithTargetEffectTrigger(PiecesLogic unit, effectTrigger trigger, PiecesLogic? target) =>
        resolve(unit, target, (_, frame) => frame.hasTrigger(trigger));

    /// <summary>Those with an aura who have somebody in it.</summary>
    public List<PiecesLogic> getAuraSkill() => mWithRangeSkillPieces.FindAll(holder => ownSkills(holder).Any(skill => takesPart(skill, holder)
        && skill.getAuraList().Exists(frame => (isPassive(skill) || canSkillFramUseAbleInTurn(skill, frame, holder)) && performersInRange(frame, holder).Count > 0)));

    private void resolve(PiecesLogic? unit, PiecesLogic? target, Func<SkillConfig, SkillFramConfig, bool> acts, bool isAuraPass = false)
    {
        if (unit == null || mCurHandleSkillPieces.Contains(unit)) return;
        mCurHandleSkillPieces.Add(unit);
        try
        {
            foreach ((SkillConfig skill, int level) in skillsOf(unit))
            {
                if (!takesPart(skill, unit)) continue;
                PiecesLogic? user = skill == mCurUsedStrategySkill ? mCurStrategyPieces : unit;
                foreach (SkillFramConfig frame in skill.m_frameList)
                {
                    if (!acts(skill, frame) || !isPassive(skill) && !canSkillFramUseAbleInTurn(skill, frame, user)) continue;
                    foreach (PiecesLogic performer in performersOf(skill, frame, unit)) act(frame, level, unit, performer, target, isAuraPass);
                }
            }
        }
        finally { mCurHandleSkillPieces.Remove(unit); }
    }

    private void act(SkillFramConfig frame, int level, PiecesLogic unit, PiecesLogic performer, PiecesLogic? target, bool isAuraPass)
    {
        int count = isSkillTriggerCmpt(frame, performer, target, level);
        if (count < 0 || !isSkillEffectTriggerCmpt(frame, performer, target)) return;
        if (isAuraPass && frame.m_effectId == (int)Effect_Function.E_Function_AddAttributeBuff && target is null or { PieceCampId: 0 })
        {
            mCurHandleSkillPieces.Remove(unit); // nothing was done: it may be resolved again
            return;
        }
        handleSkillDataByEvent(count, frame, level, performer, target);
    }

    /// <summary>Some active skills work in one moment only: when they are used.</summary>
    private bool mayActNow(SkillConfig skill, SkillFramConfig frame, PiecesLogic unit, bool isHandlingMainSkill)
    {
        if (isPassive(skill) || frame.m_turn is not [0, ..]) return true;
        if (skill != mCurUsedStrategySkill) return isHandlingMainSkill || !specialActiveSkill.Contains((MainSkillActionType)skill.mActionType);
        return isHandlingMainSkill && !(mCurUsedMianSkill.TryGetValue(unit, out List<SkillConfig>? used) && !used.Contains(skill));
    }

    private List<PiecesLogic> performersOf(SkillConfig skill, SkillFramConfig frame, PiecesLogic unit)
    {
        if (frame.isAura()) return performersInRange(frame, unit);
        if (skill == mCurUsedStrategySkill && mCurStrategyPieces is { } user && user != unit)
        {
            bool friends = user.PieceCampId == unit.PieceCampId;
            if (frame.m_performerCamp != (friends ? 1 : 2)) return [];
        }
        return isOfType(unit, frame.m_performerType) ? [unit] : [];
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
        return around.FindAll(unit => isOfType(unit, frame.m_performerType));
    }

    private static bool isOfType(PiecesLogic unit, List<int>? types) =>
        types is not { Count: > 0 } || types.Contains(-1) || types.Exists(type => unit.typeOf((pieces_type)type));
}
