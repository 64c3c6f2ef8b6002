/*
 * Decides whether a skill frame may act at this point of the battle, by comparing its trigger with
 * what the manager records about the running attack and the events being delivered.
 * isSkillEffectTriggerCmpt picks the test by trigger, and the small predicates after it tell which
 * event is under way and who stands near. Nothing is changed here, so an answer holds only as long
 * as that recorded state does. A true result is half the decision: act and timesNow then ask
 * isSkillTriggerCmpt for the frame's own condition.
 */
namespace Sandtable.Game;

/// <summary>Whether the moment at which a frame acts is now.</summary>
public sealed partial class SkillManager
{
    private const int StrikesFirst = 1112; // acts already when the attack is declared

    public bool isSkillEffectTriggerCmpt(SkillFramConfig frame, PiecesLogic user, PiecesLogic? target)
    {
        List<int> types(string key) => listOf(frame.m_effectTriggerParam, key);
        // A frame open to any type passes even when unit is null. With a list of types, both unit
        // and the method's target must be present, although only unit is matched; a call with
        // target null therefore passes only open frames.
        bool isOneOf(PiecesLogic? unit, string key) => SkillFrameRules.isAny(types(key)) || unit != null && target != null && matches(unit, types(key));
        bool isAttacking() => mCurAttacker?.mState == (int)pieces_state.attacking;
        switch (frame.m_effectTrigger)
        {
            // These triggers name no moment to wait for, so the decision is left to the frame's
            // other condition.
            case effectTrigger.effectTrigger_none or effectTrigger.effectTrigger_attributeChanged:
                return true;
            case effectTrigger.effectTrigger_attackTargetType:
                // Frames act at PEvent_readyAttackTaregt; only those whose parent skill has the id
                // StrikesFirst also act at the earlier PEvent_readyAttack. While a death is being
                // delivered the attack fields may still match, hence the extra exclusion.
                return user == mCurAttacker && isAttacking()
                    && (mCurAtkEvent == PEvent_readyAttackTaregt || mCurAtkEvent == PEvent_readyAttack && frame.m_parent.m_id == StrikesFirst)
                    && !isDelivering(PEvent_piecesDie) && isOneOf(target, "unitType");
            case effectTrigger.effectTrigger_fightbackTargetType:
                return user == mCurDefender && user.mState == (int)pieces_state.attack_locked && mCurAtkEvent == PEvent_attackReadyFightBack
                    && isOneOf(target, "unitType");
            case effectTrigger.effectTrigger_attackTargetTypeEnd:
                // The attacker must be back in the free state, where the trigger for the attack's
                // start wants it attacking.
                return mCurAtkEvent == PEvent_AttackTaregtEnd && user == mCurAttacker && user.mState == (int)pieces_state.free
                    && !isDelivering(PEvent_piecesDie) && isOneOf(target, "unitType");
            case effectTrigger.effectTrigger_attackedByTargetType:
                return user == mCurDefender && isAttacking() && mCurAtkEvent == PEvent_readyAttackTaregt && isOneOf(target, "unitType");
            case effectTrigger.effectTrigger_SelfAttackCrit:
                return user.damgeContinesCritical;
            case effectTrigger.effectTrigger_MissAtk:
                return mCurPiecesEvent == PEvent_PiecesDodge && user == mCurMiss;
            case effectTrigger.effectTrigger_killTaregtType:
                // The victim comes from the event's parameters, not from target, and its type is
                // the one tested. The user must have survived and be one of the two sides of the
                // fight.
                return isDelivering(PEvent_piecesDie) && !user.isDead() && (user == mCurAttacker || user == mCurDefender)
                    && paramOf<PiecesLogic>(PEvent_piecesDie, "die") is { } dead && isOneOf(dead, "unitType");
            case effectTrigger.effectTrigger_attacked:
                return mCurPiecesEvent == PEvent_hurt && paramOf<float>(PEvent_hurt, "damage") > 0
                    && paramOf<PiecesLogic>(PEvent_hurt, "pieces") == user;
            case effectTrigger.effectTrigger_surroundFriendAttacked:
                // isBeside has already refused a null defender, so the camp comparison after it
                // depends on this order of operands.
                return isEnding() && isBeside(user, mCurDefender) && mCurDefender!.PieceCampId == user.PieceCampId && isOneOf(mCurDefender, "friendType");
            case effectTrigger.effectTrigger_surroundFriendTriggerAtk:
                return isEnding() && isBeside(user, mCurAttacker) && mCurAttacker!.PieceCampId == user.PieceCampId && isOneOf(mCurAttacker, "friendType");
            case effectTrigger.effectTrigger_occupyTargetType:
                return isDelivering(PEvent_occupy) && paramOf<PiecesLogic>(PEvent_occupy, "occupier") == user
                    && isOneOf(paramOf<PiecesLogic>(PEvent_occupy, "occupied"), "buildingType");
            case effectTrigger.effectTrigger_newSurroundFriendProduct:
                return isMadeNearby(frame, user);
            case effectTrigger.effectTrigger_useMainSkill:
                return mCurPiecesEvent == PEvent_PiecesMainSkill;
            case effectTrigger.effectTrigger_myTurnEnd:
                // The "or" joins only the two events. An attribute change counts as well, provided
                // the turn-end parameters name this user.
                return mCurPiecesEvent is PEvent_TurnEnd or PEvent_AttributeChanged && paramOf<PiecesLogic>(PEvent_TurnEnd, "pieces") == user;
            case effectTrigger.effectTrigger_fightbackByType:
                // Takes both sides from the event's parameters, while
                // effectTrigger_fightbackTargetType goes by mCurDefender and its state.
                return mCurAtkEvent == PEvent_attackReadyFightBack && paramOf<PiecesLogic>(PEvent_attackReadyFightBack, "attacker") == user
                    && isOneOf(paramOf<PiecesLogic>(PEvent_attackReadyFightBack, "target"), "unitType");
            case effectTrigger.effectTrigger_AttackEventComplete:
                // Holds for whichever unit is asked; effectTrigger_AttackerEventComplete adds that
                // it must be the attacker.
                return isPlainAttackEnding();
            case effectTrigger.effectTrigger_selfProducting:
                return user == mCurProductedPieces;
            case effectTrigger.effectTrigger_surroundFriendDied:
                return isDeath(target) && target!.PieceCampId == user.PieceCampId && isBeside(user, target) && isOneOf(target, "friendType");
            case effectTrigger.effectTrigger_surroundPieceDied:
                return isDeath(target) && isNear(frame, user, target);
            case effectTrigger.effectTrigger_surroundPieceAttacked:
                return isEnding() && isNear(frame, user, mCurDefender);
            case effectTrigger.effectTrigger_surroundPieceAttack:
                // The attacker itself is ruled out explicitly, because isNear sets no lower limit
                // on distance.
                return isEnding() && mCurAttacker != user && isNear(frame, user, mCurAttacker);
            case effectTrigger.effectTrigger_AttackerEventComplete:
                return user == mCurAttacker && isPlainAttackEnding();
            default:
                return false;
        }
    }

    /// <summary>
    /// True at any depth: an event still counts while another one, raised during its delivery, is
    /// on top.
    /// </summary>
    private bool isDelivering(PEvent what) => mCurPiecesEvents.Contains(what);

    /// <summary>
    /// Looks at the top entry only, so an event nested in this one makes the answer false until it
    /// is done. With nothing under way TryPeek fails and the result is false.
    /// </summary>
    private bool isInnermost(PEvent what) => mCurPiecesEvents.TryPeek(out PEvent top) && top == what;

    private bool isEnding() => isInnermost(PEvent_attackEnd) && mCurAtkEvent == PEvent_attackEnd;

    private bool isPlainAttackEnding() => isInnermost(PEvent_attackEnd) && !paramOf<bool>(PEvent_attackEnd, "isskill");

    private bool isDeath(PiecesLogic? target) => isInnermost(PEvent_piecesDie) && target?.isDead() == true;

    private static bool isBeside(PiecesLogic user, PiecesLogic? other) => other != null && distance(user, other) == 1;

    /// <summary>Somebody of the asked side (-1 any, 0 own, 1 others) within the asked range.</summary>
    private static bool isNear(SkillFramConfig frame, PiecesLogic user, PiecesLogic? other)
    {
        // Without a "camp" entry the frame never matches, whereas a missing "range" means 1.
        if (other == null || frame.m_effectTriggerParam is not { } values || !values.TryGetValue("camp", out SkillValue camp)) return false;
        int range = values.TryGetValue("range", out SkillValue asked) ? asked.asInt : 1;
        // The switch belongs to camp.asInt alone and supplies the second operand of &&. With range
        // 2 and camp 1, a unit of another camp passes at distance 2 and fails at 3, and one of the
        // user's own camp fails at both.
        return distance(user, other) <= range && camp.asInt switch
        {
            -1 => true,
            0 => other.PieceCampId == user.PieceCampId,
            1 => other.PieceCampId != user.PieceCampId,
            _ => false,
        };
    }

    private bool isMadeNearby(SkillFramConfig frame, PiecesLogic user)
    {
        if (GameEventManager.isEventActive() || mBoardLogic.mCurrentState != gameState.gameState_runing || !isDelivering(PEvent_PiecesStart)) return false;
        if (paramOf<PiecesLogic>(PEvent_PiecesStart, "pieces") is not { } made || made.PieceCampId != user.PieceCampId) return false;
        Dictionary<string, SkillValue>? values = frame.m_effectTriggerParam;
        // The type is tested only if "unitType" is present and does not stand for any type; "is
        // var" always matches and merely names the list.
        if (values?.ContainsKey("unitType") == true && listOf(values, "unitType") is var types && !SkillFrameRules.isAny(types) && !matches(made, types))
            return false;
        int steps = distance(user, made);
        // Zero steps is refused, so a unit does not answer to its own appearance. Without a
        // "range" entry only distance 1 passes.
        return steps > 0 && steps <= (values != null && values.TryGetValue("range", out SkillValue range) ? range.asInt : 1);
    }
}
