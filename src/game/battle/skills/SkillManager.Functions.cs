namespace Sandtable.Game;

public sealed partial class SkillManager
{
    /// <summary>What changes the state of a unit once.</summary>
    private static readonly Dictionary<Effect_Function, Action<SkillManager, Firing>> Functions = new()
    {
        [Effect_Function.E_Function_unFightBack] = (_, fire) => fire.target.mFightBackLimit |= succeeds(fire.frame),
        [Effect_Function.E_Function_extraAtk] = (engine, fire) => engine.attackAgain(fire),
        [Effect_Function.E_Function_resumeInitiativeSkill] = (engine, fire) => engine.resumeInitiativeSkill(fire.frame, fire.target),
        [Effect_Function.E_Function_moveAgain] = (engine, fire) =>
        {
            if (engine.isInTurn(fire.target) && !fire.target.IsAi()) engine.mBoardLogic.ProcessWork(engine.setTargetPiecesMoveAgain(fire.target));
        },
        [Effect_Function.E_Function_unAttackAble] = (_, fire) =>
        {
            if (succeeds(fire.frame)) fire.record.mLimitAtkTurn = (int)fire.frame.param("turn");
        },
        [Effect_Function.E_Function_canotMove] = (_, fire) =>
        {
            if (Dice.Rules.Between(1, 99) <= (int)fire.frame.param("rate", 1000)) fire.record.mLimitMoveTurn = (int)fire.frame.param("turn");
        },
        [Effect_Function.E_Function_stealthAble] = (_, fire) => fire.frame.paramList("stealthTerrain").ForEach(fire.target.addDynamicStealType),
        [Effect_Function.E_Function_antiStealth] = (_, fire) => fire.frame.paramList("scoutType").ForEach(fire.target.addDynamicAntiStealth),
        [Effect_Function.E_Function_rangeAtk] = (engine, fire) => engine.splash(fire),
        [Effect_Function.E_Function_burning] = (_, fire) =>
        {
            SkillFramConfig frame = fire.frame;
            if (!frame.hasParam("rate") || frame.param("rate") + frame.paramUp("rate") * fire.level >= Dice.Rules.Between(1, 99))
                fire.target.setLighting((int)frame.param("range"), false);
        },
        [Effect_Function.E_Function_PermanentBurn] = (_, fire) =>
        {
            if (!fire.frame.hasParam("rate") || fire.frame.param("rate") >= Dice.Rules.Between(1, 99))
                fire.target.setLighting((int)fire.frame.param("range"), true);
        },
        [Effect_Function.E_Function_kill] = (engine, fire) =>
        {
            if (fire.performer == engine.mCurAttacker) PieceManager.mInstance!.excuteDamage(fire.target, Deadly, fire.performer, true);
        },
        [Effect_Function.E_Function_productActionUnit] = (_, fire) => fire.target.IsMoved = fire.target.IsAttack = false,
        [Effect_Function.E_Function_keepMorle] = (_, fire) =>
        {
            int morale = fire.frame.wholeParam("moraleThreshold", fire.level);
            if (fire.target.getShiqi() < morale) fire.target.setShiqi(morale);
        },
        [Effect_Function.E_Function_keepHp] = (_, fire) =>
        {
            int hp = fire.frame.wholeParam("HPThreshold", fire.level);
            if (fire.target.getCurHp() < hp) fire.target.setHp(hp);
        },
        [Effect_Function.E_Function_immuneBurning] = (_, fire) => fire.record.mInLighting = fire.record.mInPermanentBurn = false,
        [Effect_Function.E_Function_recoverLoadingPieces] = (_, fire) =>
        {
            float amount = fire.frame.param("valueNum");
            foreach (PiecesLogic unit in (PiecesLogic[])[fire.target, .. fire.target.mLoaded])
                unit.addHp((int)fire.frame.param("valueType") == 0 ? amount : amount / 100 * unit.getMaxHp());
        },
        [Effect_Function.E_Function_unCostBullet] = (_, fire) => fire.target.mUnCostBullet |= succeeds(fire.frame),
        [Effect_Function.E_Function_getOccupyAbilityWithSkill] = (_, fire) => fire.target.mGainOccupy = true,
        [Effect_Function.E_Function_delOccupyAbilityWithSkill] = (_, fire) => fire.target.mGainOccupy = false,
        [Effect_Function.E_Function_freeProduceAnotherOne] = (engine, fire) =>
        {
            if (Dice.Rules.Between(1, 99) < (fire.frame.hasParam("rate") ? fire.frame.wholeParam("rate", fire.level) : 1000))
                engine.mBoardLogic.mPlayerFreeBuildType[fire.performer.PlayerId] = fire.frame.paramList("unitType");
        },
        [Effect_Function.E_Function_AddAttributeBuff] = (_, fire) =>
        {
            SkillFramConfig frame = fire.frame;
            if (succeeds(frame))
                fire.record.AddAttributeBuff(frame.m_parent.m_id, (int)frame.param("buffId"), (int)frame.param("turn"), (int)frame.param("stack"), fire.level);
        },
    };

    private const float Deadly = 2000;

    private bool isInTurn(PiecesLogic unit) => unit.PlayerId == mBoardLogic.CurRoundPlayerId;

    private void attackAgain(Firing fire)
    {
        if (!isInTurn(fire.target)) return;
        if (plsusedExtraAtk.Contains(fire.target))
        {
            fire.isOver = true;
            return;
        }
        fire.target.mExtraDamageScale = fire.frame.steppedParam("damageRate", fire.level) / 100;
        plsusedExtraAtk.Add(fire.target);
        mBoardLogic.ProcessWork(setTargetPiecesCanAtkAgain(fire.target));
    }

    /// <summary>Lets a unit use its active skills again; the battle's strategy skill stays used.</summary>
    private void resumeInitiativeSkill(SkillFramConfig frame, PiecesLogic target)
    {
        if (!frame.hasParam("isAll")) return;
        PiecesData record = target.mPiecesData;
        SkillConfig? strategy = target == mCurStrategyPieces ? mCurUsedStrategySkill : null;
        int used = strategy == null ? 0 : record.getMianSkillUsedTurn(strategy.m_id);
        if (frame.param("isAll") != 0) record.clearUsedMianSkill();
        else
        {
            record.RemoveLastUsedMainSkill();
            if (frame.m_parent.m_id == StrikesFirst) skillTargetDic.Clear();
        }
        if (strategy != null) record.addUsedMainSkill(strategy.m_id, used);
    }

    /// <summary>Those of the defender's kind around it are hurt too, by a share of what it lost or by a number.</summary>
    private void splash(Firing fire)
    {
        (SkillFramConfig frame, int level, PiecesLogic target) = (fire.frame, fire.level, fire.target);
        if (!mCurEventParams.ContainsKey(mCurAtkEvent) && !mCurEventParams.ContainsKey(PEvent_piecesDie))
        {
            fire.isOver = true;
            return;
        }
        if (mCurDefender == null || Global.getMainPieceTypeThree(target.getPieceType()) != Global.getMainPieceTypeThree(mCurDefender.getPieceType())) return;
        float damage = 0;
        if (frame.hasParam("damagePercent"))
        {
            float share = frame.param("damagePercent") / 100 + (int)frame.paramUp("valueNum") * level / 100f;
            if (hasParam(mCurAtkEvent, "realDamage")) damage = share * paramOf<float>(mCurAtkEvent, "realDamage");
            else Log.Warn("E_Function_rangeAtk can not get damage please check trigger");
        }
        else if (frame.hasParam("damageNum")) damage = frame.steppedParam("damageNum", level) * fire.times;
        target.mHarm = LossCause.by(fire.performer);
        if (damage > 0) PieceManager.mInstance!.excuteDamage(target, damage, null, true);
        if (!target.isDead()) target.mHarm = default;
        if (!fire.isFirst && target.isDead() && paramOf<PiecesLogic>(mCurAtkEvent, "attacker") is { } attacker) mBoardLogic.handlePiecesKill(target, attacker);
    }

    /// <summary>The unit may move once more this turn.</summary>
    public IEnumerator<Wait> setTargetPiecesMoveAgain(PiecesLogic target)
    {
        yield return Wait.FrameEnd;
        while (isInCombo(target)) yield return Wait.Frame;
        if (!mayGoOn(target)) yield break;
        target.IsMoved = false;
        target.setMoveFlagVisible(true);
        if (mBoardLogic.mCurrentState == gameState.gameState_handleEvent) yield break;
        mBoardLogic.unSelectedCurrentTile();
        mBoardLogic.setCurSelectTile(target.mBoardTileLogic);
        mBoardLogic.addUnUsedPieces(target);
    }

    /// <summary>The unit may attack once more this turn.</summary>
    public IEnumerator<Wait> setTargetPiecesCanAtkAgain(PiecesLogic target)
    {
        yield return Wait.FrameEnd;
        while (isInCombo(target)) yield return Wait.Frame;
        if (!mayGoOn(target)) yield break;
        BoardTileLogic tile = target.mBoardTileLogic!;
        target.IsAttack = false;
        target.selected(tile);
        if (mBoardLogic.mCurSelectedTile == tile) mBoardLogic.refreshCommands();
        else target.unSelected(tile);
    }

    private bool mayGoOn(PiecesLogic target) => !mBoardLogic.isOver && !mBoardLogic.isPlayedByComputer && target.IsAlive() && !target.isDead() && !target.IsAi()
        && target.mBoardTileLogic != null && target.PlayerId == mBoardLogic.CurRoundPlayerId;

    private static bool isInCombo(PiecesLogic target) => target.IsAlive() && target.getCustomDataByKey("ComboAtk", false);
}
