namespace Sandtable.Game;

/// <summary>
/// Attacks and units that a skill sets off. Such attacks wait until the exchange that caused them is over, and then
/// follow one another: what one of them forces upon a unit is taken back before the next begins.
/// </summary>
public sealed partial class SkillManager
{
    private const int CallsOthers = 2074; // its help is a plain attack, in which friends may join again

    private readonly Queue<Action<Action>> mExtraAttacks = [];
    private bool mInExchange;

    /// <summary>An exchange is over: the attacks it has set off follow, and then whatever waits for its end.</summary>
    public static void afterExchange(Action? next)
    {
        if (mInstance is { } engine) engine.runExtraAttacks(next);
        else next?.Invoke();
    }

    private void runExtraAttacks(Action? next)
    {
        mInExchange = false;
        if (mExtraAttacks.TryDequeue(out Action<Action>? attack) && !mBoardLogic.isOver)
        {
            attack(() => runExtraAttacks(next));
            return;
        }
        mExtraAttacks.Clear();
        next?.Invoke();
    }

    private static readonly Dictionary<Effect_AtionTrigger, Action<SkillManager, Firing>> Actions = new()
    {
        [Effect_AtionTrigger.Effect_AtionTrigger_comboAtk] = (engine, fire) => engine.combo(fire),
        [Effect_AtionTrigger.Effect_AtionTrigger_product] = (engine, fire) =>
        {
            SkillFramConfig frame = fire.frame;
            fire.isOver = !isPassive(frame.m_parent) && frame.m_targetCondition == (int)TargetCondition.TargetCondition_playerChoose; // waits for a tile
            if (!fire.isOver && succeeds(frame)) engine.productBeside(fire.target, frame.wholeParam("unitID", fire.level));
        },
        [Effect_AtionTrigger.Effect_AtionTrigger_supportFightback] = (engine, fire) =>
            engine.strikeAlong(fire.performer, fire.target, 1, true, AttackMode.Attack_Normal),
        [Effect_AtionTrigger.Effect_AtionTrigger_helpAtk] = (engine, fire) =>
        {
            bool calls = fire.frame.m_parent.m_id == CallsOthers;
            engine.strikeAlong(fire.performer, fire.target, getEffectParamValue(fire.frame, fire.level, "damageRate", 100) / 100, !calls,
                calls ? AttackMode.Attack_Normal : AttackMode.Attack_HelpAtk);
        },
    };

    private void combo(Firing fire)
    {
        if (!mCurEventParams.ContainsKey(PEvent_attackEnd) || fire.performer != mCurAttacker || paramOf<bool>(PEvent_attackEnd, "isskill"))
        {
            fire.isOver = true;
            return;
        }
        bool isLucky = getEffectParamValue(fire.frame, fire.level, "rate", 1000) > Dice.Rules.Between(1, 99);
        if (isLucky && paramOf<PiecesLogic>(PEvent_attackEnd, "target") is { } again)
            comboAtk(fire.performer, again, getEffectParamValue(fire.frame, fire.level, "damageRate", 100) / 100);
    }

    /// <summary>Strikes the same enemy once more; it does not answer.</summary>
    private void comboAtk(PiecesLogic performer, PiecesLogic target, float scale)
    {
        if (target.isDead()) return;
        performer.addCustomData("ComboAtk", true);
        extraAttack(performer, target, scale, true, AttackMode.Attack_Normal, () =>
        {
            performer.addCustomData("ComboAtk", true); // the combo before has taken it away
            return true;
        }, () => performer.removeCustomData("ComboAtk"));
    }

    /// <summary>Strikes an enemy in reach, whether the unit has attacked this turn or not; that stays as it was.</summary>
    private void strikeAlong(PiecesLogic performer, PiecesLogic target, float scale, bool isSkill, AttackMode mode)
    {
        bool attacked = performer.IsAttack;
        extraAttack(performer, target, scale, isSkill, mode, () =>
        {
            attacked = performer.IsAttack;
            performer.IsAttack = false;
            bool reaches = target.mBoardTileLogic is { } tile && performer.getCurBullet() > 0 && performer.getAttackAbleList(true).Contains(tile);
            if (!reaches) performer.IsAttack = attacked;
            performer.clearAttackAbleList();
            return reaches;
        }, () =>
        {
            performer.IsAttack = attacked;
            if (!attacked) performer.setMoveFlagVisible(true);
        });
    }

    private void extraAttack(PiecesLogic performer, PiecesLogic target, float scale, bool isSkill, AttackMode mode, Func<bool> mayBegin, Action ended)
    {
        holdComputer(true);
        mExtraAttacks.Enqueue(next =>
        {
            if (performer.isDead() || target.isDead() || performer.mBoardTileLogic == null || !mayBegin())
            {
                performer.removeCustomData("ComboAtk");
                holdComputer(false);
                next();
                return;
            }
            (bool answers, float before) = (target.mFightBackLimit, performer.mExtraDamageScale);
            bool moved = performer.IsMoved;
            target.mFightBackLimit = true;
            performer.mExtraDamageScale = scale;
            performer.triggerAttack(target, () =>
            {
                target.mFightBackLimit = answers;
                performer.mExtraDamageScale = before;
                if (mode == AttackMode.Attack_Normal) performer.IsMoved = moved;
                ended();
                performer.afterExchange(() =>
                {
                    holdComputer(false);
                    next();
                });
            }, isSkill, mode);
        });
        if (!mInExchange) runExtraAttacks(null);
    }

    private int mHolders;

    /// <summary>The computer's next unit waits until all of them have let it go.</summary>
    private void holdComputer(bool holds)
    {
        mHolders = Math.Max(mHolders + (holds ? 1 : -1), 0);
        if (AILogic.Instance is { } driver) driver.pause = mHolders > 0;
    }

    private void productBeside(PiecesLogic unit, int piecesIdx)
    {
        if (!GameConfigData.mPiecesConfig.TryGetValue(piecesIdx, out PiecesConfig config) || unit.mBoardTileLogic is not { } tile) return;
        if (Array.FindLast(tile.mAround, next => next?.canBulidByEvent(config) == true) is { } free)
            mBoardLogic.BuildPieces(piecesIdx, unit.CountryIdx, unit.PlayerId, free, false);
    }
}
