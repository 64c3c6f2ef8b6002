namespace Sandtable.Game;

/// <summary>
/// Controls one battle. It stands on the level object and lives exactly as long: when the object wakes it reads the
/// level or the saved battle and builds the board, when the battle scene shows it begins the first turn, and when the
/// object is destroyed nothing of the battle is left.
/// </summary>
public sealed partial class BoardLogic : Component
{
    public BoardData mBoardData = new([]);
    public OrderedDictionary<int, BoardTileLogic> mDicBoard = [];
    public BoardTileLogic? mCurSelectedTile;
    public gameState mCurrentState = gameState.gameState_none;
    public gameState mPreState = gameState.gameState_none;
    public bool mtouchStateRecode; // whether touch was on when the running scripted event began
    public double mLastSelectPieceTime;
    public bool mGameFirstSaved;
    public bool isfirstTrunLoadFromFile;
    public List<int> mPlayerDeployTile = [];
    public OrderedDictionary<int, SpecialTroopTempData> troopTmpDic = [];
    public List<PiecesLogic> mPlayerUnUsedPieces = [];
    public List<PiecesLogic> mNeedBornCoverAreaPieces = [];
    public List<PiecesLogic> mDropPlane = []; // out of fuel, about to crash
    public List<RuinData> mRuinsList = [];

    /// <summary>Where units have died before the user's eyes since the last turn banner.</summary>
    public List<BoardTileLogic> m_turnDieObjList = [];
    public int mPlayerPopulaceNum;
    public int mPlayerPopulaceNumMax;
    public Dictionary<int, List<int>> mPlayerFreeBuildType = [];
    public int mKillNumInTurn;
    public Dictionary<int, int> mLostPiecesNum = [];
    public readonly List<Loss> mLosses = []; // the user's, since the last report of a round
    public List<int> mLostPlaces = []; // tiles of the buildings that the enemy has taken since the user's last turn began
    public int mCurOccpuyTownNum, mCurKillBubingNum, mCurKillZhanCheNum, mCurKillHuoPaoNum, mCurKillAirNum;
    public int m_curPlayerAiNum;
    public Stack<BoardTileLogic> m_zaoYuZhanAttacker = [];
    public List<PiecesLogic> targetTagPieces = [];
    public OrderedDictionary<int, PiecesLogic> mTroopInBoard = [];
    public List<PiecesLogic> mLossHpTroop = [];
    public bool mIsPrepareMedalCure;
    public int m_AirDropPiecesId = -1;
    public BoardTileLogic? mStartMoveTile;
    public readonly Dictionary<int, int[]> aiPlayerReformSckillId = []; // by player
    public readonly Dictionary<int, int[]> aiPlayerBaseScienceId = [];

    /// <summary>Set before the level object wakes; without one the battle runs unseen.</summary>
    public BattleShow mShow = new();

    /// <summary>The waits of the rules. They belong to the board, so that no dying unit can take one with it.</summary>
    public readonly BoardClock mClock = new();

    /// <summary>Nobody watches: waits pass at once and effects are skipped, in the same order.</summary>
    public bool IsFast;

    /// <summary>The computer plays the user's turns as well, to try levels out.</summary>
    public bool IsSelfPlaying;

    /// <summary>It is a computer player's turn, or the computer stands in for the user.</summary>
    public bool isPlayedByComputer => isAiContral() || IsSelfPlaying;

    public BoardData BoardData => mBoardData;
    public gameState CurrentGameState => mCurrentState;
    public BoardTileLogic? CurSelectedTile { get => mCurSelectedTile; set => mCurSelectedTile = value; }
    public int CurKillNum { get => mBoardData.mCurKillNum; set => mBoardData.mCurKillNum = value; }
    public int AllLost { get => mBoardData.mAllLost; set => mBoardData.mAllLost = value; }

    /// <summary>Hidden enemies or a mine are striking a unit that has just arrived.</summary>
    public bool InZaoyuzhan => m_zaoYuZhanAttacker.Count > 0;

    public int CurEnemyNum
    {
        get => mBoardData.m_curEnemyNum;
        set
        {
            mBoardData.m_curEnemyNum = value;
            onUnitNumChanged();
        }
    }

    public int CurPlayerUnitNum
    {
        get => mBoardData.curPlayerUnitNum;
        set
        {
            mBoardData.curPlayerUnitNum = value;
            onUnitNumChanged();
        }
    }

    public bool isAiContral() => mBoardData.isAiContral();
    public int getUserCamp() => mBoardData.m_trunData!.m_userData.m_myCamp;
    public int userCountry => mBoardData.m_trunData!.m_userData.m_myCountry;
    public int getUserPlayerId() => mBoardData.m_UserPlayerId;
    public int CurRoundPlayerId => mBoardData.m_trunData!.m_curRoundPlayerId;
    public int RoundCount => mBoardData.RoundCount;
    public int getCampIdByPlayerId(int playerId) => mBoardData.getCampIdByPlayerId(playerId);
    public int[] getUserMaterials() => mBoardData.m_trunData!.m_userData.m_materials;
    public int getMaterialNum(materials type) => mBoardData.getMaterialNum(type);
    public void addMaterial(materials type, int num) => mBoardData.addMaterial(type, num);

    public void addMaterial(int gold, int oil, int steel)
    {
        addMaterial(materials.materials_qian, gold);
        addMaterial(materials.materials_oil, oil);
        addMaterial(materials.materials_steel, steel);
        mShow.showAddResAnima([gold, oil, steel]);
    }

    public BoardTileLogic? getTileDataByIdx(int tileId) => mDicBoard.GetValueOrDefault(tileId);

    public void setGameState(gameState state)
    {
        mPreState = mCurrentState;
        mCurrentState = state;
    }

    public bool isTouchEnable() => mShow.touchEnabled;

    public void setTouchFuntion(bool enable) => mShow.touchEnabled = enable;

    public void resetSelectTipTime()
    {
        mLastSelectPieceTime = Stage.Time;
        mShow.hideSelectTips();
    }

    /// <summary>Does something after scaled seconds; in an unseen battle as soon as everything before it is done.</summary>
    public void after(float seconds, Action action) => mClock.after(seconds, action);

    private void onUnitNumChanged()
    {
        if (mCurrentState == gameState.gameState_runing)
            GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_PiecesNum, RoundCount, null, null);
    }
}

/// <summary>State of a battle.</summary>
public enum gameState
{
    gameState_none = -1,
    gameState_init = 0,
    gameState_loadPieces = 1,
    gameState_initFog = 2,
    gameState_runing = 3,
    gameState_pause = 4,
    gameState_over = 5,
    gameState_exited = 6,
    gameState_handleEvent = 7,
    gameState_deploy = 8,
    gameState_max = 9,
}
