namespace Sandtable.Game;

/// <summary>
/// A unit on the board. Its record outlives the battle's file; what stands here lasts for a turn or only shows. The
/// picture is drawn from this state: tile, facing, clip, tint, order.
/// </summary>
public sealed partial class PiecesLogic : Component
{
    /// <summary>The next free unit id.</summary>
    public static int m_maxpGuid;

    /// <summary>Constructions begun during play.</summary>
    public static readonly List<BuildData> mBuildList = [];

    public PiecesData mPiecesData = new();
    public BoardLogic mBoardLogic = null!;
    public BoardTileLogic? mBoardTileLogic; // none while carried
    public int m_guid = -1;
    public int mState = (int)pieces_state.pieces_state_none;
    public List<PiecesLogic> mLoaded = []; // carried units in loading order
    internal List<BoardTileLogic> mSightTiles = []; // tiles whose fog counter holds this unit

    // Where it can go and whom it can hit, worked out when it is selected
    public List<BoardTileLogic> moveAblePath = [], canmoveTile = [], attackAbleTile = [], attackRangeTile = [], buildTile = [];
    public List<BoardTileLogic> m_aloneMovePath = []; // the planned way, destination first
    public List<BoardTileLogic> canBuild = [];
    public List<BoardTileLogic> mFlagList = []; // tiles offered for a choice
    public Action<PiecesLogic, BoardTileLogic>? mFlagTileSelectCallback;
    public BoardTileLogic? mDecisionMoveTarget;
    public int mReadyBuildPiecesId = -1;

    // For the current turn
    public int m_movedDistance;
    public int mSkillMoveDistance; // replaces the computed distance while above 0
    public bool mCanMoveBack;
    public int mDynamicFunction; // functions granted by skills, a bit each
    public float mExtraDamageScale = 1;
    public List<int> mDynamicStealthAbleType = [];
    public List<int> mDynamicAntiStealth = [];
    private bool m_cannotAnswer;
    public bool mUnCostBullet, mGainOccupy;
    public int mMainSkillCostBullet;
    public int attackMode;
    public bool damgeContinesCritical;
    public int mAddedGeneralExp;
    public bool mIsPrepareMedalCure;
    public int teachmove = -1;
    private int lastShiye;

    // A unit on several tiles: one main unit with one slave for each further tile
    public PiecesLogic? mCoverAreaMainPl;
    public List<PiecesLogic>? mCoverAreaSlavePl;

    // How it is drawn
    public string mCurrentAnima = ConstantData.standbyAnimation;
    public bool mSpineLoop = true;
    public int mRenderOrder;
    public float mAlpha = 1; // 0 while hidden, 0.8 while seen in stealth
    public bool mMoveFlagVisible; // the mark of a unit that can still act
    public bool mLowOilFlag, mLowBulletFlag;
    internal LossCause mHarm; // what it dies of when nobody has killed it, and it doesn't burn
    internal bool mIsCountedAsLost;

    private readonly Dictionary<string, object?> mCustomData = [];

    // Sorted skills, kept by the skill engine with what they were sorted for
    internal UnitSkills? mSkills;
    internal (int piecesIdx, int playerId, int generalId, int generalLevel) mSkillsKey;

    public ref readonly PiecesConfig ConfigData => ref mPiecesData.config;
    public PiecesData PiecesData => mPiecesData;
    public int PieceCampId { get => mPiecesData.mCampId; set => mPiecesData.mCampId = value; }
    public int PlayerId { get => mPiecesData.mPlayerId; set => mPiecesData.mPlayerId = value; }
    public int CountryIdx { get => mPiecesData.countryIdx; set => mPiecesData.countryIdx = value; }
    public int TroopId { get => mPiecesData.m_troopId; set => mPiecesData.m_troopId = value; }
    public string AIName { get => mPiecesData.m_AIName; set => mPiecesData.m_AIName = value; }
    public int PreTileId { get => mPiecesData.mPreTileId; set => mPiecesData.mPreTileId = value; }
    public bool IsPrepareMedalCure { get => mIsPrepareMedalCure; set => mIsPrepareMedalCure = value; }
    public int Rank { get => mPiecesData.m_rank; set => mPiecesData.m_rank = value; }
    public int PiecesIdx { get => mPiecesData.mPiecesIdx; set => mPiecesData.mPiecesIdx = value; }
    public int AttackNum { get => mPiecesData.m_attackNum; set => mPiecesData.m_attackNum = value; }
    public bool[] CrossState { get => mPiecesData.m_crossState; set => mPiecesData.m_crossState = value; }
    public bool IsMoved { get => mPiecesData.m_isMoved; set => mPiecesData.m_isMoved = value; }
    public bool IsAttack { get => mPiecesData.m_isAttack; set => mPiecesData.m_isAttack = value; }
    public bool CanLoaded { get => mPiecesData.m_canLoaded; set => mPiecesData.m_canLoaded = value; }
    public int GeneralIdx { get => mPiecesData.m_GeneralId; set => mPiecesData.m_GeneralId = value; }
    public int GeneralLevel { get => mPiecesData.m_GeneralLevl; set => mPiecesData.m_GeneralLevl = value; }
    public string PiecesTag { get => mPiecesData.mTag; set => mPiecesData.mTag = value; }
    public int Exp { get => mPiecesData.m_exp; set => mPiecesData.m_exp = value; }
    public int CreateTurn { get => mPiecesData.m_CreateTurn; set => mPiecesData.m_CreateTurn = value; }
    public bool IsNeedBeSave { get => mPiecesData.mIsNeedBeSave; set => mPiecesData.mIsNeedBeSave = value; }
    public int CurDirection { get => mPiecesData.mCurDirection; set => mPiecesData.mCurDirection = value; }

    public int GUID
    {
        get => m_guid;
        set => m_guid = mPiecesData.m_guid = value;
    }

    public BoardTileLogic? CurBoardTileLogic
    {
        get => mBoardTileLogic;
        set
        {
            mBoardTileLogic = value;
            mPiecesData.mTileId = value?.mTile.mIdx ?? -1;
        }
    }

    public int getTileId() => mPiecesData.mTileId;

    public pieces_type getPieceType() => ConfigData.mType;

    public static void clearBuildList() => mBuildList.Clear();

    /// <summary>Shows or hides the mark of a unit that can still act; only the user's own units bear one.</summary>
    public void setMoveFlagVisible(bool visible) => mMoveFlagVisible = visible && canBearMoveFlag();

    /// <summary>Counts the unit among those that the user need not forget, or no longer.</summary>
    public void countAsAble(bool canAct)
    {
        setMoveFlagVisible(canAct);
        if (canAct) mBoardLogic.addUnUsedPieces(this);
        else mBoardLogic.removeUnUsedPieces(this);
    }

    public bool addCustomData(string key, object? value) => mCustomData.TryAdd(key, value);

    public T getCustomDataByKey<T>(string key, T defaultValue) =>
        mCustomData.TryGetValue(key, out object? value) && value is T found ? found : defaultValue;

    public bool removeCustomData(string key) => mCustomData.Remove(key);
}

/// <summary>What a tap on the board means to a selected unit, and whether the unit is busy or dead.</summary>
public enum pieces_state
{
    pieces_state_none = -1,
    free = 0,
    selected = 1,
    decisionMove = 2,
    move = 3,
    attacking = 4,
    attackback = 5,
    driping = 8,
    readyBuild = 9,
    attack_locked = 10,
    help_build = 11,
    landing = 12,
    suppy = 13,
    flag_choose = 14,
    die = 15,
    pieces_state_max = 16,
}

/// <summary>Facings of a unit.</summary>
public enum direction
{
    direction_none = -1,
    direction_upleft = 0,
    direction_upright = 1,
    direction_right = 2,
    direction_downright = 3,
    direction_downleft = 4,
    direction_left = 5,
}
