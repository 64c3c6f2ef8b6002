namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>All panels show the defence at the same good morale.</summary>
    public const int ShownMorale = ConstantData.MORALE_MAX / 3 * 2 + 1;

    public float getAttack(bool ratio, PiecesLogic? target) => attackWith(ratio, target, mPiecesData.m_curHp);

    /// <param name="info">For the panels.</param>
    public float getDefense(bool ratio, PiecesLogic? attacker, bool info)
    {
        float value = defenceOnOpenGround(ratio, attacker, info);
        return Math.Max(ratio ? value * getDefPecentTerrain() : value, 0);
    }

    /// <summary>Attack and defence as every panel shows them.</summary>
    public (int attack, int defence) shownStrength => ((int)getAttack(true, null), (int)getDefense(true, null, true));

    public float getCriticalRate(PiecesLogic? target) => DamageRules.criticalRate(
        chain(FormulaType.Formula_CriticalRate, target) + DamageRules.moraleCritical(mPiecesData.m_shiqi),
        Global.GetCriticalChanceUpperLimit(), chain(FormulaType.Formula_ExtraCriticalRate, target));

    public float getCriticalValue(PiecesLogic? target) => ConstantData.m_criticalCoe + chain(FormulaType.Formula_CriticalVal, target);

    /// <summary>Chance in percent to evade a strike of the attacker.</summary>
    public int getMissRate(PiecesLogic? attacker) => DamageRules.missRate(
        mPiecesData.m_dodgeRate + (int)getFormulaChainValue(FormulaType.Formula_MissRate, attacker, attacker),
        Global.GetDodgeUpperLimit(), (int)getFormulaChainValue(FormulaType.Formula_ExtraMissRate, attacker, attacker));

    /// <summary>What a real strike on the target deals; draws for a critical hit and announces one.</summary>
    public float getDamage(PiecesLogic target)
    {
        damgeContinesCritical = false;
        float attack = attackThrough(target, mPiecesData.m_curHp);
        int rate = (int)getCriticalRate(target);
        if (rate >= 1 && Dice.Rules.Between(1, 99) <= rate)
        {
            damgeContinesCritical = true;
            attack *= getCriticalValue(target);
            PiecesEventManager.onPiecesEvent(PEvent_PiecesCritical, DataBundle.getDefaultBundle()
                .setValue("attacker", this).setValue("target", target));
        }
        return damageOf(attack, target);
    }

    /// <summary>What a plain strike would deal. Thinking ahead draws nothing, announces nothing and changes nobody.</summary>
    public float foreseeDamage(PiecesLogic target) => foreseeDamage(target, mPiecesData.m_curHp);

    private float foreseeDamage(PiecesLogic target, float ownHp) => damageOf(attackThrough(target, ownHp), target);

    /// <summary>The answer to an attack, weaker with each one given since the unit's own turn began.</summary>
    public float getFightBackDamage(PiecesLogic attacker)
    {
        if (mPiecesData.mBuildData != null || mPiecesData.m_curHp <= 0) return 0;
        float damage = getDamage(attacker);
        mPiecesData.fightBackCount++;
        return CalculateFightBackDamping(damage);
    }

    public float CalculateFightBackDamping(float damage) => dampedAnswer(damage, mPiecesData.fightBackCount);

    private static float dampedAnswer(float damage, int answers) => DamageRules.dampedAnswer(damage, answers,
        Global.GetFightBackStartDampingCount(), Global.GetFightBackDampingRate(), Global.GetFightBackDampingUpperLimit());

    public bool canBeKilledImmediately(PiecesLogic killer) => killer.foreseeDamage(this) > mPiecesData.m_curHp;

    /// <summary>Would the target, hit by this unit, kill it in answering?</summary>
    public bool canBeKilledAtFigtbackImmediately(PiecesLogic target) =>
        target.foreseeDamage(this, target.mPiecesData.m_curHp - foreseeDamage(target)) > mPiecesData.m_curHp;

    public float getSuppressData(pieces_type type) => SupressData.factor(getPieceType(), type);
    public bool isSuppress(pieces_type type) => getSuppressData(type) > 1;
    public bool isSuppress(PiecesLogic unit) => isSuppress(unit.getPieceType());

    public float getAtkPecentTerrain() => mBoardTileLogic?.getPecentTerrain(this, true) ?? 1;
    public float getDefPecentTerrain() => mBoardTileLogic?.getPecentTerrain(this, false) ?? 1;
    public int getShiqi() => mPiecesData.m_shiqi;

    /// <summary>The weather of the turn heals or harms by a share of the full hit points.</summary>
    public void setWeatherEffectHp()
    {
        addHp(mPiecesData.m_allHp * chain(FormulaType.Formula_addHpByMaxHp, this) / 100);
        if (mPiecesData.m_curHp > 0) return;
        setHp(0);
        mHarm = LossCause.Weather;
        piecesDie(null);
    }

    private float defenceOnOpenGround(bool ratio, PiecesLogic? attacker, bool info)
    {
        float value = (ConfigData.mDefense + chain(FormulaType.Formula_defValue, attacker)) * rankFactor();
        if (followTroop() is { } follow) value += awakenShare(follow.getBaseDef());
        value *= DamageRules.moraleDefence(info ? ShownMorale : mPiecesData.m_shiqi);
        return ratio ? value * (1 + Math.Min(chain(FormulaType.Formula_defPecent, attacker), 1)) : value;
    }

    private float attackWith(bool ratio, PiecesLogic? target, float hp)
    {
        float value = attackOnOpenGround(ratio, target, hp);
        return ratio && ConfigData.mAtkType != PAttackType.PAttackType_byStationing ? value * getAtkPecentTerrain() : value;
    }

    private float attackOnOpenGround(bool ratio, PiecesLogic? target, float hp)
    {
        ref readonly PiecesConfig config = ref ConfigData;
        if (config.mAtkType == PAttackType.PAttackType_byStationing)
            return mLoaded.Find(unit => unit.hasFunction(Pfunction.Pfunction_stationing))?.getAttack(true, target) ?? 0;

        float value = (config.mDamage + chain(FormulaType.Formula_atkValue, target)) * rankFactor();
        if (followTroop() is { } follow) value += awakenShare(follow.getBaseAtk());
        if (PieceCampId != mBoardLogic.getUserCamp()) value *= mBoardLogic.mBoardData.mEnemyAtkPecent;
        if (!ratio) return value;

        value *= 1 + Math.Min(chain(FormulaType.Formula_atkPecent, target), 1);
        if (target != null)
        {
            float factor = getSuppressData(target.getPieceType());
            if (factor > 0) value *= factor;
            value *= DamageRules.woundFactor(hp, mPiecesData.m_allHp);
        }
        return value;
    }

    private float attackThrough(PiecesLogic target, float ownHp) =>
        DamageRules.throughDefence(attackWith(true, target, ownHp), target.getDefense(true, this, false));

    private float damageOf(float attack, PiecesLogic target)
    {
        float damage = DamageRules.dealt(attack,
            flat: chain(FormulaType.Formula_damageValue, target),
            add: chain(FormulaType.Formula_damageAddPecent, target),
            reduce: chain(FormulaType.Formula_damageReducePecent, target),
            harmed: target.chain(FormulaType.Formula_addBeHarmedPecent, this),
            guard: target.chain(FormulaType.Formula_reduceBeHarmedPercent, this),
            mole: chain(FormulaType.Formula_damagemole, target),
            scale: mExtraDamageScale);
        if (canGetScenceBuf() && mBoardTileLogic != null && target.mBoardTileLogic != null
            && ScienceManager.hasSkillFunctionForScience(target, getPieceType(), Effect_Function.E_Function_reduceFarPieceDamage) is { } share
            && mBoardLogic.getDistanceByTile(mBoardTileLogic.mTile, target.mBoardTileLogic.mTile) > 1)
            damage *= 1 - Convert.ToSingle(share);
        return damage;
    }

    private float chain(FormulaType kind, PiecesLogic? other) => getFormulaChainValue(kind, other, null);

    private float rankFactor() => DamageRules.rankFactor(Global.GetScatterParamValue(ScatterParamType.troop_level_factor), mPiecesData.m_rank);
}
