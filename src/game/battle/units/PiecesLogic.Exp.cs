namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <param name="holder">The unit on which a rise in rank is shown.</param>
    /// <param name="initial">Fills in experience without any celebration or healing.</param>
    public void addExp(PiecesLogic holder, int amount, bool initial)
    {
        if (ConfigData.mMoveDistance <= 0) return;
        int old = mPiecesData.m_rank;
        if (mPiecesData.m_troopId >= 0) addTroopExp(amount);
        else
        {
            mPiecesData.m_exp += amount;
            if (old < ConstantData.m_troopMaxLv) mPiecesData.m_rank = getJunJieLevelByExp(mPiecesData.m_exp);
        }
        if (!IsAi() && mPiecesData.m_GeneralId >= 0 && PlayerData.hasGeneral(mPiecesData.m_GeneralId)) mAddedGeneralExp += amount;

        if (mPiecesData.m_rank <= old || initial) return;
        addHp(mPiecesData.m_allHp * Global.GetScatterParamValue(ScatterParamType.level_up_recover_hp) / 100);
        if (mPiecesData.m_troopId >= 0) flushTroopMaxHp();
        if (!EffectsSkipped) mBoardLogic.mShow.rankUp(holder, mPiecesData.m_rank);
    }

    public static int getJunJieLevelByExp(int exp)
    {
        foreach (TroopExpInfo rank in GameConfigData.mTroopExpData.Values)
            if (rank.m_totalExp <= exp && exp < (long)rank.m_totalExp + rank.m_nextExp) return rank.m_id;
        return 0;
    }

    /// <summary>Total experience at which a rank begins.</summary>
    public static int expByJunJieLevel(int rank) => GameConfigData.mTroopExpData.TryGetValue(rank, out TroopExpInfo? info) ? info.m_totalExp : 0;

    public void setRank(int steps)
    {
        int rank = mPiecesData.m_rank + steps;
        if (ConfigData.mMoveDistance <= 0 || rank > ConstantData.m_troopMaxLv) return;
        mPiecesData.m_rank = rank;
        mPiecesData.m_exp = expByJunJieLevel(rank);
    }

    /// <summary>Extra hit points that skills grant; the percent part is healed at once, the flat part is not.</summary>
    public void setHPIncrease()
    {
        float percent = chain(FormulaType.Formula_extraMaxHpPecent);
        float most = mPiecesData.m_allHp + chain(FormulaType.Formula_extraMaxHpValue);
        mPiecesData.m_allHp = (1 + percent) * most;
        addHp(percent * most);
    }

    public void setShiqi(int value) => mPiecesData.m_shiqi = Math.Max(value, ConstantData.MORALE_MIN);

    public void addShiqi(int change, bool fromAttack = false)
    {
        int old = mPiecesData.m_shiqi;
        mPiecesData.m_shiqi = Math.Clamp(old + change, ConstantData.MORALE_MIN, ConstantData.MORALE_MAX);
        if (mPiecesData.m_shiqi != old)
            PiecesEventManager.onPiecesEvent(PEvent_AttributeChanged, DataBundle.getDefaultBundle()
                .setValue("pieces", this).setValue("attribute", FormulaType.Formula_MorleValue));
        if (change != 0 && !EffectsSkipped && isShow() && !isInMiwu()) mBoardLogic.mShow.morale(this, change > 0);
    }

    /// <summary>A troop at level 20 learns nothing more until it is awakened.</summary>
    private void addTroopExp(int amount)
    {
        if (troopNote() is not { } troop) return;
        if (troop.m_level == AwakenLevel && !AwakeningManager.Instance.IsTroopAwakening(TroopId)) return;

        troop.m_exp += PlayerData.CanDoubleExpTakeEffect() ? 2 * amount : amount;
        int level = troop.m_level <= ConstantData.m_troopMaxLv ? getJunJieLevelByExp(troop.m_exp) : troop.m_level;
        if (mPiecesData.m_rank >= level) return;
        troop.m_level = mPiecesData.m_rank = level;
        mBoardLogic.bring(() =>
        {
            SevenDayActivityManager.onTroopUpGrade(level);
            PlayerData.UpdateTaskProgress([TroopRises]);
        });
    }

    /// <summary>A special troop's rank raises its maximum; the share of hit points it has left stays.</summary>
    private void flushTroopMaxHp()
    {
        float share = mPiecesData.m_allHp > 0 ? mPiecesData.m_curHp / mPiecesData.m_allHp : 0;
        mPiecesData.m_allHp = fullLife();
        if (GeneralIdx >= 0) setHPIncrease();
        setHp(share * mPiecesData.m_allHp);
    }

    private const int AwakenLevel = 20;
    private const int TroopRises = 7, GeneralRises = 6; // conditions of the player's tasks
}
