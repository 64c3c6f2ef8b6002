/*
 * Answers what a unit can do now: its kind, functions, load, movement, range and targets. Most
 * answers start from the unit type in ConfigData, add what chain reports for skills and
 * technologies, and are barred by state such as a construction in progress or a turn limit. Kinds
 * and technology lists are kept after the first question, the kinds until the unit type changes.
 * The AI methods at the end write mode, graph and defended tile into the unit's record.
 */
namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>
    /// The position is the bit number that isKind is asked for, so a new order needs new numbers in
    /// the four methods below.
    /// </summary>
    private static readonly pieces_type[] AskedOften =
        [pieces_type.pieces_type_building, pieces_type.pieces_type_air, pieces_type.pieces_type_navy, pieces_type.pieces_type_Artillery];

    private int mKinds, mKindsOf = -1; // answers to the kinds asked often, a bit each, and the unit type they hold for
    private List<int>? mMoveLimits;
    private List<int>? mRemoveMoveCostTypes;

    /// <summary>
    /// Looks the kind up on each call, unlike the four that follow.
    /// </summary>
    public bool typeOf(pieces_type type) => GameConfigData.isPieceTypeOf(ConfigData.mType, type);

    public bool isBuildPiece() => isKind(0);
    public bool isPlane() => isKind(1);
    public bool isNavy() => isKind(2);
    public bool isPao() => isKind(3);
    public bool isMapData() => typeOf(pieces_type.pieces_type_Map);
    public bool isDiLei() => ConfigData.isDiLei();

    /// <summary>Not the user's own.</summary>
    public bool IsAi() => PlayerId != mBoardLogic.getUserPlayerId();

    /// <summary>Of a computer player on the user's side.</summary>
    public bool IsPlayerAi() => IsAi() && PieceCampId == mBoardLogic.getUserCamp();

    public bool hasFunction(Pfunction function)
    {
        // Stands before the mask, so no function granted later lets such a unit attack.
        if (function == Pfunction.Pfunction_attack && isCoverAreaSlave()) return false;
        // The function's number is its bit: a mask of binary 1010 has functions 1 and 3. Dynamic
        // functions can only add to those of the type.
        return ((ConfigData.mFunction | mDynamicFunction) >> (int)function & 1) == 1;
    }

    public bool supplyAble() => hasFunction(Pfunction.Pfunction_buji);

    public bool loadAble() => hasFunction(Pfunction.Pfunction_carry);

    public bool loadAble(PiecesLogic cargo) => loadAble() && loadAbleType(cargo) && checkLoadCapacity(cargo);

    public bool loadAbleType(PiecesLogic cargo) => ConfigData.mLoadAbleType?.Contains((int)cargo.getPieceType()) == true;

    /// <summary>
    /// With a capacity of 4 and 3 in use, a cargo of 2 is refused, since 4 &lt; 5; an exact fit is
    /// allowed.
    /// </summary>
    public bool checkLoadCapacity(PiecesLogic cargo) => getLoadCapacity() >= cargo.getCostLoadCap() + getCurLoadedCapacity();

    public int getCurLoadedCapacity() => mLoaded.Sum(cargo => cargo.getCostLoadCap());

    public int getLoadCapacity() => ConfigData.m_loadingCap + (int)chain(FormulaType.Formula_loadingCap);

    public int getCostLoadCap() => ConfigData.mCostLoadCap;

    public List<PiecesLogic> getLoadedList() => mLoaded;

    public bool canBattleAble()
    {
        // Neither a builder nor its building fights while the construction record is attached.
        if (mPiecesData.mBuildData != null || mPiecesData.mLimitAtkTurn > 0 || !hasFunction(Pfunction.Pfunction_attack)) return false;
        // A building also needs a country, a camp and hit points left.
        if (isBuildPiece() && (CountryIdx < 0 || PieceCampId < 0 || mPiecesData.m_curHp <= 0)) return false;
        // For the user's stationing type the garrison alone decides and the range is not asked;
        // all others need a range above zero.
        return ConfigData.mAtkType == PAttackType.PAttackType_byStationing && !IsAi() ? !isUnmanned : ConfigData.mAttackDistance > 0;
    }

    /// <summary>Some of the user's fortifications fight only through their garrison.</summary>
    public bool isUnmanned => ConfigData.mAtkType == PAttackType.PAttackType_byStationing && !IsAi()
        && !mLoaded.Exists(cargo => cargo.hasFunction(Pfunction.Pfunction_stationing));

    public int getMoveDistance()
    {
        if (mPiecesData.mBuildData != null || mPiecesData.mLimitMoveTurn > 0 || !hasFunction(Pfunction.Pfunction_move)) return 0;
        if (!hasFuelToMove) return 0;
        // A distance given by a skill replaces the whole sum, so neither base nor percentages
        // count, but the bars above still hold.
        if (mSkillMoveDistance > 0) return mSkillMoveDistance;
        // The flat change is added before the factor: base 3, plus 1, at 0.5 gives 1.5 * 4 = 6.
        // Fractions are cut off.
        return (int)((1 + chain(FormulaType.Formula_movePecent)) * (getBaseMoveDistance() + chain(FormulaType.Formula_moveValue)));
    }

    public int getBaseMoveDistance()
    {
        // Writes the corrected value back, so a negative teachmove is gone after the first call.
        teachmove = Math.Max(teachmove, 0);
        return ConfigData.mMoveDistance + teachmove;
    }

    /// <summary>How far it shoots, and from where on if not at its neighbours.</summary>
    public string shownRange => ConfigData.m_minAtkDis > 1 ? $"{ConfigData.m_minAtkDis}–{getAttackDistance()}" : getAttackDistance().ToString();

    public int getAttackDistance()
    {
        if (!canBattleAble()) return 0;
        // A unit without damage has no range of its own, yet still gets what the chain adds.
        return (ConfigData.mDamage > 0 ? ConfigData.mAttackDistance : 0) + (int)chain(FormulaType.Formula_AtkDistance);
    }

    /// <summary>
    /// A building that lacks a player, country or camp is no target, nor is anything without hit
    /// points.
    /// </summary>
    public bool attackedAble() =>
        !(isBuildPiece() && (PlayerId < 0 || CountryIdx < 0 || PieceCampId < 0)) && mPiecesData.m_curHp > 0;

    /// <summary>Sight in tiles.</summary>
    public int getShiyeVal() => lastShiye = Math.Max(0, ConfigData.mShiye + (int)chain(FormulaType.Formula_Shiye));

    /// <summary>Kinds of ground closed to the unit; what technology opens is worked out once a battle.</summary>
    public List<int> getMoveLimit(bool withTechnology)
    {
        // This is the type's own list, not a copy, so callers may only read it.
        if (!withTechnology) return ConfigData.m_moveLimit;
        // FindAll builds a new list and leaves the type's list whole. If ground 2 and 5 are closed
        // and technology opens 5, only 2 remains.
        return mMoveLimits ??= technology(Effect_Function.E_Function_canEnterTerrain) is { } opened
            ? ConfigData.m_moveLimit.FindAll(type => !opened.Contains(type)) : ConfigData.m_moveLimit;
    }

    /// <summary>Kinds of ground whose move cost technology takes away.</summary>
    public List<int> getCanRemovedCoatType() =>
        mRemoveMoveCostTypes ??= technology(Effect_Function.E_Function_removeForestMoveCost) ?? [];

    public bool moveAcrossAble(BoardTileLogic tile) => tile.targetMoveAcrossAble(this);

    /// <summary>Whether it has weapons against a unit of that kind.</summary>
    public bool canHit(PiecesLogic target)
    {
        // Plane and ship are settled first and need their own weapon; only other targets reach the
        // land rule, where technology can stand in for the missing function.
        if (target.isPlane()) return hasFunction(Pfunction.Pfunction_atkAir);
        if (target.isNavy()) return hasFunction(Pfunction.Pfunction_atkNavy);
        return hasFunction(Pfunction.Pfunction_atkLand)
            || ScienceManager.hasSkillFunctionForScience(this, target.getPieceType(), Effect_Function.E_Function_canAttackGroundPiece) != null;
    }

    /// <summary>
    /// Empty while the unit stands on no tile.
    /// </summary>
    public List<PiecesLogic> getSurroundFriend(int range, bool withMines) =>
        mBoardTileLogic?.getSurroundAttackAblePiecesWithCamp(PieceCampId, range, withMines) ?? [];

    public List<PiecesLogic> getSurroundEnemy(int range, bool withMines) =>
        mBoardTileLogic?.getSurroundAttackAblePiecesMismatchCamp(PieceCampId, range, withMines) ?? [];

    public void changeAiMode(ai_mode mode)
    {
        string? graph = mode switch
        {
            ai_mode.ai_mode_def => ConfigData.mDefAiName,
            ai_mode.ai_mode_atk => ConfigData.mAtkAIName,
            _ => null,
        };
        // The graph changes only if the type names one that AIManager knows; otherwise the old one
        // stays, though the mode below changes all the same.
        if (graph != null && AIManager.getAiByName(graph) != null) AIName = graph;
        mPiecesData.mCurAiMode = (int)mode;
        // Defence begins at the present tile, or at -1 when off the board.
        if (mode == ai_mode.ai_mode_def) mPiecesData.mDefendTileId = mBoardTileLogic?.mTile.mIdx ?? -1;
    }

    public void setDefendTileId(int tileId)
    {
        // Must precede the assignment, because changeAiMode sets the defended tile to the present
        // one.
        if (mPiecesData.mCurAiMode != (int)ai_mode.ai_mode_def) changeAiMode(ai_mode.ai_mode_def);
        mPiecesData.mDefendTileId = tileId;
    }

    private bool isKind(int index)
    {
        // A changed unit type makes the kept bits stale, so they are worked out anew.
        if (mKindsOf != PiecesIdx)
        {
            mKindsOf = PiecesIdx;
            mKinds = 0;
            for (int i = 0; i < AskedOften.Length; i++)
                if (typeOf(AskedOften[i])) mKinds |= 1 << i;
        }
        return (mKinds >> index & 1) == 1;
    }

    /// <summary>
    /// Null when the unit may not profit from technology or the answer is no list of numbers;
    /// callers take that as no change.
    /// </summary>
    private List<int>? technology(Effect_Function function) => canGetScenceBuf()
        ? ScienceManager.hasSkillFunctionForScience(this, pieces_type.pieces_type_none, function) as List<int> : null;
}
