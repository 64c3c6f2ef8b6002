namespace Sandtable.Game;

public sealed partial class SkillManager
{
    /// <summary>
    /// Delivers one event to the skills. Its values are copied, since the bundle goes back to the pool; the copies of the
    /// outermost event stay until the next one, for the formulas that are worked out in between.
    /// </summary>
    public void onPiecesEvent(PEvent what, DataBundle? bundle)
    {
        mCurPiecesEvent = what;
        mCurPiecesEvents.Push(what);
        if (curEventCount == 0) mCurEventParams.Clear();
        Dictionary<string, object?> values = [];
        if (!mCurEventParams.TryGetValue(what, out var copies)) mCurEventParams.Add(what, copies = []);
        copies.Push(values);
        bundle?.copyData(values);
        curEventCount++;
        try { handle(what, values); }
        finally
        {
            if (--curEventCount > 0)
            {
                values.Clear();
                if (copies.Count > 1) copies.Pop();
                else mCurEventParams.Remove(what);
            }
            mCurPiecesEvents.Pop();
        }
    }

    public void onNewTurnStart()
    {
        int round = mBoardLogic.RoundCount;
        for (int i = mAtkInfos.Count - 1; i > 0; i--)
            if (round - mAtkInfos[i].turnNum > 1) mAtkInfos.RemoveAt(i);
        foreach ((PiecesLogic unit, List<SkillConfig> skills) in mCurUsedMianSkill.ToArray())
        {
            skills.RemoveAll(skill => !skill.m_frameList.Exists(frame => isWithinTurns(skill, frame, unit, round)));
            if (skills.Count == 0) mCurUsedMianSkill.Remove(unit);
        }
        plsusedExtraAtk.Clear();
    }

    /// <summary>The user's turn has begun, or goes on after a resume: nothing that happened before is the latest event any more.</summary>
    internal void beginRound()
    {
        mCurRoundPlayer = mBoardLogic.getUserPlayerId();
        (mCurAttacker, mCurDefender, mCurMiss, mCurActiveSkill) = (null, null, null, null);
        mCurPiecesEvent = mCurAtkEvent = PEvent_none;
        mCurEventParams.Clear();
    }

    /// <summary>The unit has arrived or got new skills: those that reach others or wait for their deeds count from now on.</summary>
    internal void noteSkillsOf(PiecesLogic unit)
    {
        checkAddRangeSkillPieces(unit);
        checkAddRecodeEffectTriggerPieces(unit);
    }

    public void checkAddRangeSkillPieces(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic != null && skillsOf(unit).hasAura && !mWithRangeSkillPieces.Contains(unit)) insert(mWithRangeSkillPieces, unit);
    }

    public void checkRemoveRangeSkillPieces(PiecesLogic unit) => mWithRangeSkillPieces.Remove(unit);

    public void checkAddRecodeEffectTriggerPieces(PiecesLogic unit)
    {
        foreach (effectTrigger trigger in skillsOf(unit).recorded)
        {
            if (!mRecodeEffectTriggerPieces.TryGetValue(trigger, out List<PiecesLogic>? waiting)) mRecodeEffectTriggerPieces.Add(trigger, waiting = []);
            if (!waiting.Contains(unit)) insert(waiting, unit);
        }
    }

    public void checkRemoveRecodeEffectTriggerPieces(PiecesLogic unit)
    {
        foreach (List<PiecesLogic> waiting in mRecodeEffectTriggerPieces.Values) waiting.Remove(unit);
    }

    public List<PiecesLogic>? getSkillUserWitTargetTrigger(effectTrigger trigger) => mRecodeEffectTriggerPieces.GetValueOrDefault(trigger);

    /// <summary>By number, so that they act in the same order after a resume.</summary>
    private static void insert(List<PiecesLogic> units, PiecesLogic unit)
    {
        int place = units.FindIndex(other => other.m_guid > unit.m_guid);
        units.Insert(place < 0 ? units.Count : place, unit);
    }

    private void handle(PEvent what, Dictionary<string, object?> values)
    {
        PiecesLogic? unitAt(string key) => values.GetValueOrDefault(key) as PiecesLogic;
        PiecesLogic? unit = unitAt("pieces"), attacker = unitAt("attacker"), target = unitAt("target");
        if (what is >= PEvent_readyAttack and <= PEvent_attackEnd) mCurAtkEvent = what;
        switch (what)
        {
            case PEvent_moveEnd when unit != null && unit == mCurReadyMianSkillPiece
                && mCurReadyMainSkill?.mActionType == (int)MainSkillActionType.MainSkillActionType_extraMove:
                spend(unit, mCurReadyMainSkill);
                (mCurReadyMainSkill, mCurReadyMianSkillPiece) = (null, null);
                break;
            case PEvent_piecesDie when unitAt("die") is { } dead:
                onDeath(dead, unitAt("killer"));
                break;
            case PEvent_readyAttack:
                mInExchange = true;
                (mCurAttacker, mCurDefender) = (attacker, target);
                useReadySkill(attacker);
                resolve(attacker, target);
                resolve(target, attacker);
                auraPass(null);
                break;
            case PEvent_readyAttackTaregt:
                resolve(attacker, target);
                resolve(target, attacker);
                auraPass(target);
                break;
            case PEvent_AttackTaregtEnd:
                resolve(target, attacker);
                resolve(attacker, target);
                auraPass(target);
                break;
            case PEvent_attackReadyFightBack:
                resolve(target, attacker);
                resolve(attacker, target);
                auraPass(target);
                auraPass(attacker);
                break;
            case PEvent_attackFightBackEnd:
                resolve(target, attacker);
                resolve(attacker, target);
                break;
            case PEvent_attackEnd:
                onAttackEnd(attacker, target, values.GetValueOrDefault("info") is atkInfo info ? info : default);
                break;
            case PEvent_occupy:
                resolve(unitAt("occupier"), unitAt("occupied"));
                break;
            case PEvent_hurt or PEvent_TurnEnd or PEvent_AttributeChanged:
                resolve(unit, null);
                break;
            case PEvent_PiecesRemove when unit != null:
                forget(unit);
                mCurUsedMianSkill.Remove(unit);
                break;
            case PEvent_PiecesLoad when unit != null:
                checkRemoveRangeSkillPieces(unit);
                break;
            case PEvent_PiecesUnload when unit != null:
                checkAddRangeSkillPieces(unit);
                break;
            case PEvent_PiecesDodge:
                mCurMiss = target;
                resolve(attacker, target);
                resolve(target, attacker);
                break;
            case PEvent_PiecesStart when unit != null:
                noteSkillsOf(unit);
                if (mBoardLogic.isfirstTrunLoadFromFile) break; // it has arrived long ago
                mCurProductedPieces = unit;
                resolve(unit, null);
                auraPass(null);
                recordedPass(effectTrigger.effectTrigger_newSurroundFriendProduct, null);
                mCurProductedPieces = null;
                break;
            case PEvent_TurnStart:
                if (unit is { GeneralIdx: >= 0 }) unit.mSkills = null; // its general may have learnt something
                resolve(unit, null);
                int player = mBoardLogic.CurRoundPlayerId;
                if (player == mCurRoundPlayer) break;
                mCurRoundPlayer = player;
                if (player == mBoardLogic.getUserPlayerId()) onNewTurnStart();
                break;
            case PEvent_AddGeneral when unit != null:
                resolve(unit, null);
                noteSkillsOf(unit);
                unit.setHPIncrease();
                if (unit.PieceCampId == mBoardLogic.getUserCamp() && unit.mBoardTileLogic is { } post) mBoardLogic.updateXieXiaMiwu(post, unit);
                break;
        }
    }

    private void onDeath(PiecesLogic dead, PiecesLogic? killer)
    {
        if (mCurStrategyPieces?.IsAlive() != true) (mCurStrategyPieces, mCurUsedStrategySkill) = (null, null);
        forget(dead);
        resolve(killer, dead);
        auraPass(dead);
        recordedPass(effectTrigger.effectTrigger_surroundFriendDied, dead);
        recordedPass(effectTrigger.effectTrigger_surroundPieceDied, dead, except: killer);
        mCurUsedMianSkill.Remove(dead);
    }

    private void onAttackEnd(PiecesLogic? attacker, PiecesLogic? target, atkInfo info)
    {
        mAtkInfos.Add(info);
        if (target != null) target.mFightBackLimit = false;
        resolve(target, attacker);
        resolve(attacker, target);
        auraPass(target);
        recordedPass(effectTrigger.effectTrigger_surroundFriendAttacked, attacker);
        bool helps() => attacker?.attackMode == (int)AttackMode.Attack_HelpAtk; // those who help call nobody else
        recordedPass(effectTrigger.effectTrigger_surroundFriendTriggerAtk, target, unless: helps);
        recordedPass(effectTrigger.effectTrigger_surroundPieceAttacked, attacker, unless: helps);
        recordedPass(effectTrigger.effectTrigger_surroundPieceAttack, target, unless: helps);
    }

    private void useReadySkill(PiecesLogic? attacker)
    {
        if (attacker == null || preparedBy(attacker) is not { } skill || !strengthensAttack(skill))
        {
            MainSkillUnSelect(); // it waited for something else, which has not come
            return;
        }
        attacker.mPiecesData.addUsedMainSkill(skill.m_id, mBoardLogic.RoundCount);
        addUsedMainSkill(attacker, skill);
        (mCurReadyMainSkill, mCurReadyMianSkillPiece) = (null, null);
    }

    private void forget(PiecesLogic unit)
    {
        checkRemoveRangeSkillPieces(unit);
        checkRemoveRecodeEffectTriggerPieces(unit);
    }

    private static void resolve(PiecesLogic? unit, PiecesLogic? target) => handlePiecesSkill(unit, target, false);

    private void auraPass(PiecesLogic? target)
    {
        if (!mWithRangeSkillPieces.Exists(holder => skillsOf(holder).hasActingAura)) return;
        foreach (PiecesLogic holder in getAuraSkill())
            if (!holder.isDead()) handlePiecesAuraSkill(holder, target);
    }

    /// <summary>An effect may kill or load some of those who wait: they are passed over.</summary>
    private void recordedPass(effectTrigger trigger, PiecesLogic? target, PiecesLogic? except = null, Func<bool>? unless = null)
    {
        if (getSkillUserWitTargetTrigger(trigger) is not { Count: > 0 } waiting) return;
        foreach (PiecesLogic unit in waiting.ToArray())
            if (unit != except && !unit.isDead() && unless?.Invoke() != true) handlePiecesSkillWithTargetEffectTrigger(unit, trigger, target);
    }
}
