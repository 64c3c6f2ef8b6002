namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    private Action? mAfterExchange;

    /// <summary>Runs an action when the exchange that this unit opened is over to the last event.</summary>
    public void afterExchange(Action action) => mAfterExchange += action;

    /// <summary>
    /// Attacks whoever can be attacked on the tile. The completion always runs, also when the target is gone or
    /// ammunition is missing.
    /// </summary>
    public void triggerAttack(BoardTileLogic target, Action? completed, bool isSkill) => whenSettled(() =>
    {
        if (mBoardTileLogic != null && target.getAttackAblePieces(this) is { } enemy)
        {
            if (IsAi() || cheackAttackByBullet())
            {
                triggerAttack(enemy, completed, isSkill, AttackMode.Attack_Normal);
                return;
            }
            mBoardLogic.mShow.tell(new BattleNews.Refused(Refusal.NoAmmunition));
        }
        completed?.Invoke();
    });

    public void triggerAttack(PiecesLogic target, Action? completed, bool isSkill, AttackMode mode)
    {
        attackMode = (int)mode;
        if (mBoardTileLogic == null || mPiecesData.mLimitAtkTurn > 0 || isDead() || target.isDead())
        {
            completed?.Invoke();
            runAfterExchange();
            return;
        }
        bool hidden = mPiecesData.mInStealth;
        mState = (int)pieces_state.attacking;
        target.mState = (int)pieces_state.attack_locked;
        atkInfo info = atkInfo.getDefault();
        (info.attacker, info.defender, info.isSkill, info.turnNum) = (this, target, isSkill, mBoardLogic.RoundCount);
        disMoveAblePath();
        disAttackAblePath();
        raiseAttack(PEvent_readyAttack, this, target, isSkill);

        float before = target.mPiecesData.m_curHp;
        excuteAttack(target, damage =>
        {
            if (!EffectsSkipped) mBoardLogic.mShow.hit(target, this);
            PiecesEventManager.onPiecesEvent(PEvent_AttackTaregtEnd, DataBundle.getDefaultBundle()
                .setValue("attacker", this).setValue("target", target).setValue("damage", damage)
                .setValue("realDamage", before - target.mPiecesData.m_curHp).setValue("isskill", isSkill));
            info.atksuccess = damage > 0;
            info.atkDamage = damage;
            if (target.isDead())
            {
                info.mDieState = 1;
                endExchange(info, hidden, completed);
                return;
            }
            if (target.isCoverAreaSlave()) target.mState = (int)pieces_state.free; // the whole answers for its part
            target.wholeUnit.excuteFightBack(this, (answered, answer) =>
            {
                if (answered)
                {
                    info.fightbackSuccess = true;
                    if (!EffectsSkipped) mBoardLogic.mShow.hit(this, target.wholeUnit);
                    if (isDead()) info.mDieState = 0;
                    raiseAttack(PEvent_attackFightBackEnd, this, target, isSkill);
                }
                info.fightbackDamage = answer;
                endExchange(info, hidden, completed);
            });
        }, isSkill);
    }

    /// <param name="ended">Hears the damage worked out, also when the strike was evaded.</param>
    public void excuteAttack(PiecesLogic target, Action<float> ended, bool isSkill)
    {
        if (mPiecesData.mInStealth) existStealth();
        aimAndFire(target, () =>
        {
            ClearAtkListAndEffect();
            if (isDead() || target.isDead()) // something else got there first
            {
                if (!isDead()) mState = (int)pieces_state.free;
                ended(0);
                return;
            }
            PiecesEventManager.onPiecesEvent(PEvent_readyAttackTaregt, DataBundle.getDefaultBundle()
                .setValue("attacker", this).setValue("target", target).setValue("hasMove", IsMoved).setValue("isskill", isSkill));
            float damage = getDamage(target);
            PieceManager.mInstance!.excuteDamage(target, damage, this, false);
            if (attackMode == (int)AttackMode.Attack_Normal) IsMoved = IsAttack = true;
            useButtle();
            if (!isDead()) mState = (int)pieces_state.free;
            ended(damage);
        });
    }

    /// <param name="ended">Hears whether the unit answered, and with how much damage.</param>
    public void excuteFightBack(PiecesLogic enemy, Action<bool, float> ended)
    {
        if (isDead() || enemy.isDead() || !fightBackAble(enemy, enemy.mBoardTileLogic, mBoardTileLogic, false))
        {
            if (!isDead()) mState = (int)(mAttackFlag.Count > 0 ? pieces_state.selected : pieces_state.free);
            ended(false, 0);
            return;
        }
        if (mPiecesData.mInStealth) existStealth();
        aimAndFire(enemy, () =>
        {
            if (isDead() || enemy.isDead() || enemy.mBoardTileLogic == null) // he may have been taken aboard
            {
                ended(false, 0);
                return;
            }
            PiecesEventManager.onPiecesEvent(PEvent_attackReadyFightBack, DataBundle.getDefaultBundle()
                .setValue("attacker", enemy).setValue("target", this));
            float damage = getFightBackDamage(enemy);
            PieceManager.mInstance!.excuteDamage(enemy, damage, this, false);
            useButtle();
            if (!isDead()) mState = (int)pieces_state.free;
            ended(true, damage);
        });
    }

    /// <summary>May the unit strike back at an enemy on some tile, standing on some tile itself?</summary>
    public bool fightBackAble(PiecesLogic? enemy, BoardTileLogic? enemyTile, BoardTileLogic? ownTile, bool ignoreDistance)
    {
        if (mPiecesData.mBuildData != null || mFightBackLimit || !canBattleAble() || !cheackAttackByBullet()) return false;
        if (enemy == null || enemyTile == null || ownTile == null || !enemy.attackedAble() || mBoardLogic.InZaoyuzhan) return false;
        if (enemy.isDiLei() || isPao()) return false;
        int distance = HexRules.distance(ownTile.mTile.mIdx, enemyTile.mTile.mIdx);
        if (distance < ConfigData.m_minAtkDis || !ignoreDistance && distance > getAttackDistance()) return false;
        return hasFunction(enemy.isPlane() ? Pfunction.Pfunction_atkAir : enemy.isNavy() ? Pfunction.Pfunction_atkNavy : Pfunction.Pfunction_atkLand);
    }

    public bool attackAble(BoardTileLogic tile, bool recompute) => !IsAttack && canBattleAble() && getAttackAbleList(recompute).Contains(tile);

    /// <summary>Whether an enemy whom the player sees is so near that the unit could strike him this turn.</summary>
    public bool canReachSomebody()
    {
        int reach = IsMoved ? ConfigData.mAttackDistance : reachInTiles;
        return canBattleAble() && PieceManager.mInstance!.getEnemy(PlayerId).Exists(enemy => isInSight(enemy) && isTarget(enemy));

        static bool isInSight(PiecesLogic enemy) => enemy.mBoardTileLogic is { } tile && !enemy.isDead() && !tile.isInFog() && enemy.isShow();
        bool isTarget(PiecesLogic enemy) => enemy.attackedAble() && HexRules.distance(getTileId(), enemy.getTileId()) <= reach && canHit(enemy);
    }

    /// <summary>Whether the unit is so near that it could strike the other in its next turn.</summary>
    public bool couldStrike(PiecesLogic other) => canBattleAble() && canHit(other) && HexRules.distance(getTileId(), other.getTileId()) <= reachInTiles;

    /// <summary>How far away somebody can be whom the unit strikes in a turn.</summary>
    private int reachInTiles => ConfigData.mAttackDistance + (canAttackAfterMove() ? marchInTiles : 0);

    /// <summary>On easy ground.</summary>
    private int marchInTiles => getMoveDistance() / ConstantData.mDefaultMoveCost;

    public List<BoardTileLogic> getAttackAbleList(bool recompute)
    {
        if (recompute) attackAbleTile.Clear();
        if (attackAbleTile.Count == 0 && mBoardTileLogic != null) getAttackAbleList(mBoardTileLogic);
        return attackAbleTile;
    }

    /// <summary>Whom the unit could hit from another tile; shows them if it may still fire after going there.</summary>
    public void getAttackAbleListAtOtherTile(BoardTileLogic tile, bool showMarkers)
    {
        getAttackAbleList(tile);
        if (!showMarkers) return;
        if (canAttackAfterMove()) showAttackAblePath();
        else ClearAtkListAndEffect();
    }

    public void clearAttackAbleList() => ClearAtkListAndEffect();

    /// <summary>Faces the target, shows the shot and lets it land when the picture says so, at once without one.</summary>
    private void aimAndFire(PiecesLogic target, Action landed)
    {
        int before = CurDirection;
        // From tile to tile: a figure may still be on its way
        bool areOnTiles = mBoardTileLogic != null && target.mBoardTileLogic != null;
        LookAt(areOnTiles ? Node.Position + target.mBoardTileLogic!.Node.Position - mBoardTileLogic!.Node.Position : target.Node.Position);
        if (EffectsSkipped)
        {
            landed();
            return;
        }
        float turning = typeOf(pieces_type.pieces_type_ArtilleryBuilding) ? roll(before, CurDirection) : 0;
        mBoardLogic.mShow.lookAt([Node.Position, target.Node.Position], () => mBoardLogic.after(turning, () =>
        {
            float length = playClip(ConstantData.attackAnimation, false);
            float shot = secondsToShot();
            shot += mBoardLogic.mShow.fire(this, target, shot);
            mBoardLogic.after(shot, landed);
            mBoardLogic.after(length, () =>
            {
                if (!isDead() && mCurrentAnima == ConstantData.attackAnimation) playClip(ConstantData.standbyAnimation, true);
            });
        }));
    }

    private void endExchange(atkInfo info, bool wasHidden, Action? completed)
    {
        // Whoever was about to answer when the attacker fell takes orders again
        if (info.defender is { mState: (int)pieces_state.attack_locked } defender) defender.mState = (int)pieces_state.free;
        completed?.Invoke();
        if (!EffectsSkipped && info.defender!.PlayerId == mBoardLogic.getUserPlayerId()) AILogic.Instance?.linger(info.defender.isDead());
        PiecesEventManager.onPiecesEvent(PEvent_attackEnd, DataBundle.getDefaultBundle()
            .setValue("attacker", this).setValue("target", info.defender).setValue("info", info).setValue("isskill", info.isSkill));
        if (ConfigData.mAtkType == PAttackType.PAttackType_SelfExplosion) removeWithoutDie("");
        else if (wasHidden && !isDead() && getAttackDistance() > 3) toStealth();
        runAfterExchange();
    }

    private void runAfterExchange()
    {
        Action? next = mAfterExchange;
        mAfterExchange = null;
        SkillManager.afterExchange(next);
    }

    private static void raiseAttack(PEvent what, PiecesLogic attacker, PiecesLogic target, bool isSkill) =>
        PiecesEventManager.onPiecesEvent(what, DataBundle.getDefaultBundle()
            .setValue("attacker", attacker).setValue("target", target).setValue("isskill", isSkill));
}
