namespace Sandtable.Game;

public sealed partial class SkillManager
{
    /// <summary>Changes the state of a unit once; false ends the frame before its next target.</summary>
    private bool applyFunction(SkillFramConfig frame, int level, int times, PiecesLogic performer, PiecesLogic target, bool isFirst)
    {
        PiecesData record = target.mPiecesData;
        switch ((Effect_Function)frame.m_effectId)
        {
            case Effect_Function.E_Function_unFightBack:
                if (succeeds(frame)) target.mFightBackLimit = true;
                break;
            case Effect_Function.E_Function_extraAtk when target.PlayerId == mBoardLogic.CurRoundPlayerId:
                if (plsusedExtraAtk.Contains(target)) return false;
                target.mExtraDamageScale = frame.steppedParam("damageRate", level) / 100;
                plsusedExtraAtk.Add(target);
                mBoardLogic.ProcessWork(setTargetPiecesCanAtkAgain(target));
                break;
            case Effect_Function.E_Function_resumeInitiativeSkill:
                resumeInitiativeSkill(frame, target);
                break;
            case Effect_Function.E_Function_moveAgain when target.PlayerId == mBoardLogic.CurRoundPlayerId && !target.IsAi():
                mBoardLogic.ProcessWork(setTargetPiecesMoveAgain(target));
                break;
            case Effect_Function.E_Function_unAttackAble:
                if (succeeds(frame)) record.mLimitAtkTurn = (int)frame.param("turn");
                break;
            case Effect_Function.E_Function_canotMove:
                if (Dice.Rules.Between(1, 99) <= (int)frame.param("rate", 1000)) record.mLimitMoveTurn = (int)frame.param("turn");
                break;
            case Effect_Function.E_Function_stealthAble:
                foreach (int ground in frame.paramList("stealthTerrain")) target.addDynamicStealType(ground);
                break;
            case Effect_Function.E_Function_antiStealth:
                foreach (int type in frame.paramList("scoutType")) target.addDynamicAntiStealth(type);
                break;
            case Effect_Function.E_Function_rangeAtk:
                return splash(frame, level, times, target, isFirst);
            case Effect_Function.E_Function_burning:
                if (!frame.hasParam("rate") || frame.param("rate") + frame.paramUp("rate") * level >= Dice.Rules.Between(1, 99))
                    target.setLighting((int)frame.param("range"), false);
                break;
            case Effect_Function.E_Function_PermanentBurn:
                if (!frame.hasParam("rate") || frame.param("rate") >= Dice.Rules.Between(1, 99)) target.setLighting((int)frame.param("range"), true);
                break;
            case Effect_Function.E_Function_kill when performer == mCurAttacker:
                PieceManager.mInstance!.excuteDamage(target, Deadly, performer, true);
                break;
            case Effect_Function.E_Function_productActionUnit:
                target.IsMoved = target.IsAttack = false;
                break;
            case Effect_Function.E_Function_keepMorle:
                int morale = frame.wholeParam("moraleThreshold", level);
                if (target.getShiqi() < morale) target.setShiqi(morale);
                break;
            case Effect_Function.E_Function_keepHp:
                int hp = frame.wholeParam("HPThreshold", level);
                if (target.getCurHp() < hp) target.setHp(hp);
                break;
            case Effect_Function.E_Function_immuneBurning:
                record.mInLighting = record.mInPermanentBurn = false;
                break;
            case Effect_Function.E_Function_recoverLoadingPieces:
                float amount = frame.param("valueNum");
                foreach (PiecesLogic unit in (PiecesLogic[])[target, .. target.mLoaded])
                    unit.addHp((int)frame.param("valueType") == 0 ? amount : amount / 100 * unit.getMaxHp());
                break;
            case Effect_Function.E_Function_unCostBullet:
                if (succeeds(frame)) target.mUnCostBullet = true;
                break;
            case Effect_Function.E_Function_getOccupyAbilityWithSkill:
                target.mGainOccupy = true;
                break;
            case Effect_Function.E_Function_delOccupyAbilityWithSkill:
                target.mGainOccupy = false;
                break;
            case Effect_Function.E_Function_freeProduceAnotherOne:
                if (Dice.Rules.Between(1, 99) < (frame.hasParam("rate") ? frame.wholeParam("rate", level) : 1000))
                    mBoardLogic.mPlayerFreeBuildType[performer.PlayerId] = frame.paramList("unitType");
                break;
            case Effect_Function.E_Function_AddAttributeBuff:
                if (succeeds(frame))
                    record.AddAttributeBuff(frame.m_parent.m_id, (int)frame.param("buffId"), (int)frame.param("turn"), (int)frame.param("stack"), level);
                break;
        }
        return true;
    }

    private const float Deadly = 2000;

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
    private bool splash(SkillFramConfig frame, int level, int times, PiecesLogic target, bool isFirst)
    {
        if (!mCurEventParams.ContainsKey(mCurAtkEvent) && !mCurEventParams.ContainsKey(PEvent_piecesDie)) return false;
        if (mCurDefender == null || Global.getMainPieceTypeThree(target.getPieceType()) != Global.getMainPieceTypeThree(mCurDefender.getPieceType()))
            return true;
        float damage = 0;
        if (frame.hasParam("damagePercent"))
        {
            float share = frame.param("damagePercent") / 100 + (int)frame.paramUp("valueNum") * level / 100f;
            if (hasParam(mCurAtkEvent, "realDamage")) damage = share * paramOf<float>(mCurAtkEvent, "realDamage");
            else Log.Warn("E_Function_rangeAtk can not get damage please check trigger");
        }
        else if (frame.hasParam("damageNum")) damage = frame.steppedParam("damageNum", level) * times;
        if (damage > 0) PieceManager.mInstance!.excuteDamage(target, damage, null, true);
        if (!isFirst && target.isDead() && paramOf<PiecesLogic>(mCurAtkEvent, "attacker") is { } attacker) mBoardLogic.handlePiecesKill(target, attacker);
        return true;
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
        target.IsAttack = false;
        target.selected(target.mBoardTileLogic!);
    }

    private bool mayGoOn(PiecesLogic target) => !mBoardLogic.isOver && !mBoardLogic.isPlayedByComputer && target.IsAlive() && !target.isDead() && !target.IsAi()
        && target.mBoardTileLogic != null && target.PlayerId == mBoardLogic.CurRoundPlayerId;

    private static bool isInCombo(PiecesLogic target) => target.IsAlive() && target.getCustomDataByKey("ComboAtk", false);
}
