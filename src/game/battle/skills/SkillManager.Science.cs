/*
 * Answers for technologies the question that isSkillEffectTriggerCmpt answers for a single unit:
 * whether a frame's moment is now. There is no performing unit here, only two piece types, so each
 * case takes the unit involved from the running attack or the event's parameters and compares its
 * type. The result depends on the manager's event state and changes nothing in it.
 */
namespace Sandtable.Game;

public sealed partial class SkillManager
{
    /// <summary>Whether the moment of a technology's frame is now for units of a type against another type.</summary>
    public bool isSkillTrigger(pieces_type type, pieces_type target, SkillFramConfig frame)
    {
        // No unit gives false, so the cases may read the state of mCurAttacker or mCurDefender
        // after this test, but not before it.
        bool isOf(PiecesLogic? unit) => unit?.typeOf(type) == true;
        // "is var" always matches and only names the list; the frame passes if the list is open to
        // any type or contains the tested one.
        bool listed(pieces_type tested, string key) =>
            listOf(frame.m_effectTriggerParam, key) is var types && (SkillFrameRules.isAny(types) || SkillFrameRules.isOneOf(tested, types));
        T? now<T>(PEvent what, string key) => paramOf<T>(what, key);
        // Triggers without a case give false, including effectTrigger_attributeChanged, which
        // passes for single units. A kill also accepts an empty type list. The end of an attack
        // counts here even while another event is on top, and skill attacks are not told apart,
        // unlike in isPlainAttackEnding.
        return frame.m_effectTrigger switch
        {
            effectTrigger.effectTrigger_none => true,
            effectTrigger.effectTrigger_attackTargetType => isOf(mCurAttacker) && mCurAttacker!.mState == (int)pieces_state.attacking
                && mCurAtkEvent == PEvent_readyAttackTaregt && listed(target, "unitType"),
            effectTrigger.effectTrigger_fightbackTargetType => isOf(mCurDefender) && mCurDefender!.mState == (int)pieces_state.attack_locked
                && mCurAtkEvent == PEvent_attackReadyFightBack && listed(target, "unitType"),
            effectTrigger.effectTrigger_attackTargetTypeEnd => mCurAtkEvent == PEvent_AttackTaregtEnd && isOf(mCurAttacker)
                && mCurAttacker!.mState == (int)pieces_state.free && listed(type, "unitType"),
            effectTrigger.effectTrigger_attackedByTargetType => isOf(mCurDefender) && mCurAttacker?.mState == (int)pieces_state.attacking
                && mCurAtkEvent == PEvent_readyAttackTaregt && listed(target, "unitType"),
            effectTrigger.effectTrigger_MissAtk => mCurPiecesEvent == PEvent_PiecesDodge && isOf(mCurMiss),
            effectTrigger.effectTrigger_killTaregtType => isDelivering(PEvent_piecesDie) && (isOf(mCurAttacker) || isOf(mCurDefender))
                && now<PiecesLogic>(PEvent_piecesDie, "die") is { } dead
                && (listOf(frame.m_effectTriggerParam, "unitType").Count == 0 || listed(dead.getPieceType(), "unitType")),
            effectTrigger.effectTrigger_attacked => mCurPiecesEvent == PEvent_hurt && isOf(now<PiecesLogic>(PEvent_hurt, "pieces"))
                && now<float>(PEvent_hurt, "damage") > 0,
            effectTrigger.effectTrigger_occupyTargetType => isDelivering(PEvent_occupy) && isOf(now<PiecesLogic>(PEvent_occupy, "occupier"))
                && listed(target, "buildingType"),
            effectTrigger.effectTrigger_myTurnEnd => mCurPiecesEvent == PEvent_TurnEnd && isOf(now<PiecesLogic>(PEvent_TurnEnd, "pieces")),
            effectTrigger.effectTrigger_fightbackByType => mCurAtkEvent == PEvent_attackReadyFightBack
                && isOf(now<PiecesLogic>(PEvent_attackReadyFightBack, "attacker"))
                && now<PiecesLogic>(PEvent_attackReadyFightBack, "target") is { } answering && listed(answering.getPieceType(), "unitType"),
            effectTrigger.effectTrigger_AttackEventComplete => isDelivering(PEvent_attackEnd) && mCurAtkEvent == PEvent_attackEnd,
            _ => false,
        };
    }
}
