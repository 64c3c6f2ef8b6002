using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// Plays the turns of the computer's players: each unit gets its go, until the list is done. Buildings come first, then
/// always the unit nearest to the last one, so that who watches sees one place after another. A go may take many frames;
/// it ends with <see cref="toNextAi()"/>. One that has fallen silent is ended by force.
/// </summary>
public sealed partial class AILogic : Component
{
    private const float AfterStrike = 0.2f, AfterLoss = 0.8f; // seconds in which the player sees what became of his unit
    private const float Patience = 8; // seconds without any wait of the board until a go counts as lost

    private static AILogic? s_instance;

    public float m_waiteTime = 0.15f;
    public float m_excuteDelta = 0.15f; // seconds between two goes that are seen
    public PiecesLogic? m_curPl;
    public BoardLogic mBoardLogic = null!;
    /// <summary>No camera, no waits, no pauses.</summary>
    public bool m_skipAIEft;
    public bool m_skipAIEftRecode;
    public bool m_curPiecesAiIsEnding;
    /// <summary>A skill's effect is playing.</summary>
    public bool pause;
    public int m_curPiecesAiIdx = -1;
    public List<PiecesLogic> mAiPieces = [];

    private readonly HashSet<PiecesLogic> mServed = [];
    private Vector3 mPlace; // of the last go that could be a fight
    private float mSilence;

    public static AILogic? Instance => s_instance;
    public bool SkipAIEft { get => m_skipAIEft; set => m_skipAIEft = value; }
    public bool CurPiecesAiIsEnding { get => m_curPiecesAiIsEnding; set => m_curPiecesAiIsEnding = value; }

    public static PiecesLogic? getCurrentActivePieces() => s_instance?.m_curPl;

    protected override void Awake()
    {
        s_instance = this;
        mBoardLogic = Node.Get<BoardLogic>()!;
    }

    protected override void OnDestroy()
    {
        if (s_instance == this) s_instance = null;
    }

    public void startControl(int playerId, float delay)
    {
        m_curPiecesAiIsEnding = false;
        mSilence = 0;
        if (delay > 0 && !mBoardLogic.IsFast) mBoardLogic.after(delay, () => aiStart(playerId));
        else aiStart(playerId);
    }

    /// <summary>A round begins: the computer's players will start from the middle of the board.</summary>
    internal void beginRound()
    {
        m_skipAIEft = false;
        mPlace = Vector3.Zero;
    }

    public void aiStart(int playerId)
    {
        mAiPieces = PieceManager.mInstance!.getPiecesByPlayerId(playerId);
        m_curPl = null;
        mServed.Clear();
        m_curPiecesAiIdx = -1;
        m_curPiecesAiIsEnding = true;
        m_skipAIEftRecode = m_skipAIEft;
    }

    /// <summary>Ends the current go; more calls change nothing.</summary>
    public void toNextAi()
    {
        m_curPiecesAiIsEnding = true;
        m_skipAIEft = m_skipAIEftRecode;
        m_curPl?.unSelected();
    }

    /// <summary>A unit of the user was struck: the next go waits a little.</summary>
    public void linger(bool isLost)
    {
        if (mBoardLogic.isPlayedByComputer) m_waiteTime = Math.Min(m_waiteTime, m_excuteDelta - (isLost ? AfterLoss : AfterStrike));
    }

    public void recodeSkipAiState() => m_skipAIEftRecode = m_skipAIEft;

    public void resumeSkipAiState() => m_skipAIEft = m_skipAIEftRecode;

    public void currentAIListComplete()
    {
        m_skipAIEft = m_skipAIEftRecode;
        m_curPl = null;
        mBoardLogic.setNextPlayerTurn();
    }

    protected override void Update() => step(Stage.Delta);

    /// <summary>One frame of the computer's turn.</summary>
    public void step(float seconds)
    {
        if (mBoardLogic.mCurrentState != gameState.gameState_runing || pause || !mBoardLogic.isPlayedByComputer) return;
        if (!m_curPiecesAiIsEnding)
        {
            watch(seconds);
            return;
        }
        mSilence = 0;
        m_waiteTime += seconds;
        if (m_skipAIEft || mBoardLogic.IsFast || m_curPl is { mAlpha: 0 }) m_waiteTime = m_excuteDelta;
        if (m_waiteTime < m_excuteDelta) return;
        while (true)
        {
            if (takeNext() is not { } unit)
            {
                currentAIListComplete();
                return;
            }
            if (act(unit)) return;
        }
    }

    private PiecesLogic? takeNext()
    {
        if (m_curPl != null) m_curPl.IsMoved = m_curPl.IsAttack = true;
        if (m_curPl is { mBoardTileLogic: { } last } && (!m_curPl.isBuildPiece() || m_curPl.canBattleAble())) mPlace = last.Node.Position;
        m_curPl = mAiPieces.Find(unit => (unit.isBuildPiece() || unit.mBoardTileLogic == null) && !mServed.Contains(unit))
            ?? mAiPieces.Where(unit => !mServed.Contains(unit)).MinBy(unit => Vector3.DistanceSquared(unit.mBoardTileLogic!.Node.Position, mPlace));
        if (m_curPl != null) mServed.Add(m_curPl);
        m_curPiecesAiIdx = m_curPl == null ? mAiPieces.Count : mAiPieces.IndexOf(m_curPl);
        return m_curPl;
    }

    /// <summary>Gives the unit its go; false when there is none to give.</summary>
    private bool act(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic == null) return false;
        bool fights = unit.canBattleAble();
        if (!fights && (unit.canProductAble() || unit.isBuildPiece() && unit.mLoaded.Exists(cargo => cargo.isPlane())))
        {
            produce(unit);
            return true;
        }
        if (!fights && (!unit.attackedAble() || unit.getMoveDistance() < 1) || unit.IsMoved || unit.IsAttack || unit.isDiLei()) return false;
        m_curPiecesAiIsEnding = false;
        m_waiteTime = 0;
        unit.excuteAi();
        if (m_curPiecesAiIsEnding) m_waiteTime = m_excuteDelta;
        return true;
    }

    private void produce(PiecesLogic building)
    {
        bool grounded = building.typeOf(pieces_type.pieces_type_airport) && WeatherManager.isInPlaneProtectWeather();
        if (!grounded && building.IsAi()) building.Node.Get<ProductAI>()?.excuteProduct(); // the user pays for what he makes
        if (building.mLoaded is [var first, ..] && first.isPlane()) building.excuteAi();
        m_curPiecesAiIsEnding = true;
    }

    private void watch(float seconds)
    {
        if (mBoardLogic.mClock.Count > 0 && !mBoardLogic.IsFast) mSilence = 0;
        else mSilence += mBoardLogic.IsFast ? 1 : seconds;
        if (mSilence < Patience) return;
        Log.Warn($"The go of unit {m_curPl?.m_guid} ({m_curPl?.AIName}) did not end by itself");
        mSilence = 0;
        mBoardLogic.m_zaoYuZhanAttacker.Clear();
        toNextAi();
    }
}
