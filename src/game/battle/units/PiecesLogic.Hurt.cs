namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>The smoke of a badly damaged unit shows.</summary>
    public bool mHurtEffect;

    /// <summary>Applies damage to the unit; returns what landed, 0 when it was evaded.</summary>
    /// <param name="isSkill">Skills and fire; told to the listeners as the reason.</param>
    public float excuteDamage(float damage, PiecesLogic? attacker, bool isSkill)
    {
        if (damage <= 0 || isDead()) return 0; // the dead do not die twice

        if (Dice.Rules.Between(1, 99) <= getMissRate(attacker) && attacker != null)
        {
            PiecesEventManager.onPiecesEvent(PEvent_PiecesDodge, DataBundle.getDefaultBundle()
                .setValue("attacker", attacker).setValue("target", this));
            if (!EffectsSkipped) mBoardLogic.mShow.miss(this);
            damage = 0;
        }
        float before = mPiecesData.m_curHp;
        addHp(-damage);
        DataBundle hurt = DataBundle.getDefaultBundle()
            .setValue("pieces", this).setValue("damage", damage).setValue("realDamage", before - mPiecesData.m_curHp);
        if (isSkill) hurt.setValue("reason", "isskill");
        else if (attacker != null) hurt.setValue("reason", attacker.isDiLei() ? "dilei" : "attack");
        PiecesEventManager.onPiecesEvent(PEvent_hurt, hurt);

        showDamage((int)damage, attacker, attacker?.damgeContinesCritical ?? false);
        if (mPiecesData.m_curHp > 0) return damage;
        if (!staysAsRuin()) piecesDie(attacker);
        else if (before > 0)
        {
            mBoardLogic.mShow.updateTasks();
            mBoardLogic.mShow.tell(new BattleNews.ShotDown(this, attacker));
        }
        return damage;
    }

    /// <summary>The number that floats up from the unit; very large ones are told in a word.</summary>
    public void showDamage(int number, PiecesLogic? attacker, bool critical)
    {
        if (number <= 0 || EffectsSkipped) return;
        if (number > 1998) mBoardLogic.mShow.slay(this);
        else mBoardLogic.mShow.damage(this, number, attacker?.getSuppressData(getPieceType()) ?? 1, critical);
    }

    /// <summary>Smoke rises while three tenths of the hit points or fewer are left; not from a building site.</summary>
    public void checkHurtEffect()
    {
        if (mPiecesData.mBuildData == null) mHurtEffect = mPiecesData.m_allHp > 0 && mPiecesData.m_curHp / mPiecesData.m_allHp <= 0.3f;
    }

    /// <summary>Towns and the like stand at 0 hit points until somebody takes them.</summary>
    internal bool staysAsRuin() =>
        isBuildPiece() && hasFunction(Pfunction.Pfunction_product) && hasFunction(Pfunction.Pfunction_buji);
}
