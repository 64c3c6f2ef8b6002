namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>End of the owner's turn. The country is not used.</summary>
    public void onTurnEnd(int country)
    {
        if (mBoardTileLogic == null) return;
        setMoveFlagVisible(false);
        mExtraDamageScale = 1;
        if (mPiecesData.mLimitMoveTurn > 0) mPiecesData.mLimitMoveTurn--;
        if (mPiecesData.mLimitAtkTurn > 0) mPiecesData.mLimitAtkTurn--;
        mPiecesData.OverTurn();
        if (mPiecesData.mInLighting && !mPiecesData.mInPermanentBurn && Dice.Rules.Between(1, 99) < ConstantData.mLightingDisappearRate)
            disappearLighting();
        PiecesEventManager.onPiecesEvent(PEvent_TurnEnd, DataBundle.getDefaultBundle().setValue("pieces", this));
    }

    /// <param name="resources">False on the first turn after a saved battle was loaded: nothing is paid out twice.</param>
    public void newTurnStart(int playerId, bool resources)
    {
        if (mBoardTileLogic == null) return;
        if (playerId != PlayerId)
        {
            IsMoved = IsAttack = false;
            setMoveFlagVisible(false);
            return;
        }
        if (isPlane() && !IsAi()) costOil();
        if (resources && !IsAi()) deliver();
        if (resources) addBuildRoundHp();
        if (mPiecesData.mBuildData != null) return;

        mPiecesData.mPreTileId = -1;
        mExtraDamageScale = 1;
        m_movedDistance = 0;
        mFightBackLimit = false;
        mGainOccupy = false;
        readyToAct();
        mPiecesData.m_canLoaded = true;
        if (resources) checkRecover();
        if (IsMoved && getMoveDistance() > 0) readyToAct(); // had no fuel until now
        mPiecesData.fightBackCount = 0;
        if (resources && (mPiecesData.mInLighting || mPiecesData.mInPermanentBurn))
        {
            PieceManager.mInstance!.excuteDamage(this, mPiecesData.m_allHp * ConstantData.mLightingHurtPecent, null, true);
            if (isDead()) return;
        }
        dealCureOnNewTurnStart(this, resources);
        checkSelfStealth();
        PiecesEventManager.onPiecesEvent(PEvent_TurnStart, DataBundle.getDefaultBundle().setValue("pieces", this));
    }

    /// <summary>The turn had begun already when the battle was saved.</summary>
    internal void resumeTurn()
    {
        if (mBoardTileLogic != null && !(IsMoved && IsAttack)) readyToAct();
    }

    public void disappearLighting() => mPiecesData.mInLighting = mPiecesData.mInPermanentBurn = false;

    public int getProductedMaterial(materials kind)
    {
        if (!hasFunction(Pfunction.Pfunction_productRes)) return 0;
        ref readonly PiecesConfig config = ref ConfigData;
        int place = config.m_materials.IndexOf((int)kind);
        return place < 0 ? 0 : config.m_materialsNum[place];
    }

    /// <summary>One turn of work on a building site.</summary>
    public void addBuildRoundHp()
    {
        if (mPiecesData.mBuildData is not { } build || build.mBuildId != m_guid) return;
        addHp(mPiecesData.m_allHp / ConfigData.mBuildRound);
        if (mPiecesData.m_curHp < mPiecesData.m_allHp) return;
        PiecesLogic? builder = mBoardLogic.getTileDataByIdx(build.mBuilderTileId)?.getTopPieces();
        clearBuildState();
        IsAttack = false;
        builder?.clearBuildState();
    }

    /// <summary>Towns and villages tend the troops around them, ports the ships.</summary>
    public static void dealCureOnNewTurnStart(PiecesLogic healer, bool resources)
    {
        if (!resources || !healer.hasFunction(Pfunction.Pfunction_passiveCure)) return;
        (ScatterParamType range, ScatterParamType amount, pieces_type kind) = healer.getPieceType() switch
        {
            pieces_type.pieces_type_city => (ScatterParamType.healrange_city, ScatterParamType.healnum_city, pieces_type.pieces_type_land),
            pieces_type.pieces_type_village => (ScatterParamType.healrange_village, ScatterParamType.healnum_village, pieces_type.pieces_type_land),
            pieces_type.pieces_type_seaport => (ScatterParamType.healrange_port, ScatterParamType.healnum_port, pieces_type.pieces_type_navy),
            _ => (default, default, pieces_type.pieces_type_none),
        };
        if (kind == pieces_type.pieces_type_none) return;
        List<PiecesLogic> friends = healer.getSurroundFriend((int)Global.GetScatterParamValue(range), false);
        for (int i = friends.Count - 1; i >= 0; i--)
            if (friends[i].typeOf(kind) && friends[i].getMoveDistance() > 0) friends[i].addHp((int)Global.GetScatterParamValue(amount));
    }

    private void deliver()
    {
        foreach (materials kind in (ReadOnlySpan<materials>)[materials.materials_honor, materials.materials_oil, materials.materials_qian,
            materials.materials_steel])
            if (getProductedMaterial(kind) is > 0 and var amount) mBoardLogic.addMaterial(kind, amount);
    }

    private void readyToAct()
    {
        IsMoved = IsAttack = false;
        if (!canBearMoveFlag() || IsPlayerAi()) return;
        setMoveFlagVisible(true);
        if (getMoveDistance() > 0) return;
        IsMoved = true;
        getAttackAbleList(mBoardTileLogic!);
        setMoveFlagVisible(attackAbleTile.Count > 0);
    }

    /// <summary>What the unit has learnt since the last time is not for its general.</summary>
    internal void forgetLessons()
    {
        mAddedGeneralExp = 0;
        getPlayerGeneralKilNum();
    }

    /// <summary>What its general gets at the next payment.</summary>
    public int lessonsForGeneral => PlayerData.CanDoubleExpTakeEffect() ? 2 * mAddedGeneralExp : mAddedGeneralExp;

    /// <summary>Gives the unit's general what the unit has learnt since the last time.</summary>
    internal void payGeneral()
    {
        int earned = lessonsForGeneral;
        mAddedGeneralExp = 0;
        if (IsAi() || mPiecesData.m_GeneralId < 0 || PlayerData.getGeneralById(mPiecesData.m_GeneralId) is not { } general) return;
        if (earned > 0)
        {
            (int level, int exp) = (general.Level, general.Exp);
            general.addExp(earned);
            bool hasLearnt = (general.Level, general.Exp) != (level, exp);
            if (hasLearnt) mBoardLogic.mTaught[general.m_idx] = mBoardLogic.mTaught.GetValueOrDefault(general.m_idx) + earned;
            if (general.Level > level)
            {
                mBoardLogic.mRisen[general.m_idx] = general.Level; // he leads this unit at his old level to the end of the battle
                mSkills = null; // but what he has learnt he can do at once
                SkillManager.Instance?.noteSkillsOf(this);
                if (general.newestSkill() is >= 0 and var skill) mBoardLogic.mLearnt.Add((general.m_idx, skill));
                SevenDayActivityManager.onGeneralUpgrade(general.m_idx);
                NewPlalyerTaskManager.onGeneralUpgrade(false);
                PlayerData.UpdateTaskProgress([GeneralRises]);
            }
        }
        foreach (pieces_type kind in ConstantData.PIECES_TYPE)
            general.addCommandKillNum(kind, getCommandKillNum(kind) - general.getCommandKillNum(kind));
    }
}
