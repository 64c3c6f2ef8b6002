namespace Sandtable.Game;

/// <summary>
/// The skill engine of the running battle. It hears of everything that happens to units, before anybody else, keeps
/// what the tests of skills ask about, and lets the skills of those concerned act. An effect may cause the next event:
/// that one is delivered whole inside the first.
/// </summary>
public sealed partial class SkillManager
{
    private static SkillManager? mInstance;

    /// <summary>A strategy skill has been used; there is one a battle.</summary>
    public static bool IsStrategySkillUsed;

    /// <summary>Active skills that still work, by the unit that used them.</summary>
    public static readonly OrderedDictionary<PiecesLogic, List<SkillConfig>> mCurUsedMianSkill = [];

    /// <summary>The same from a save, until the units stand.</summary>
    private static OrderedDictionary<int, List<int>>? mCurUsedMianSkillId;

    /// <summary>The active skill that the player has prepared, and the unit that will use it.</summary>
    public static SkillConfig? mCurReadyMainSkill;
    public static PiecesLogic? mCurReadyMianSkillPiece;

    /// <summary>Happenings around a unit that has no part in them: whoever waits for one is listed.</summary>
    public static readonly effectTrigger[] mNeedRecodeTrigger =
    [
        effectTrigger.effectTrigger_surroundFriendAttacked, effectTrigger.effectTrigger_newSurroundFriendProduct,
        effectTrigger.effectTrigger_surroundFriendTriggerAtk, effectTrigger.effectTrigger_surroundFriendDied,
        effectTrigger.effectTrigger_surroundPieceDied, effectTrigger.effectTrigger_surroundPieceAttacked,
        effectTrigger.effectTrigger_surroundPieceAttack,
    ];

    /// <summary>Hears of every frame that acts, or counts with a value, for whoever tunes or tests skills.</summary>
    public static Action<SkillFramConfig, float>? mTrace;

    public BoardLogic mBoardLogic;
    public PiecesLogic? mCurAttacker, mCurDefender, mCurMiss; // of the latest attack; who dodged last
    public List<atkInfo> mAtkInfos = []; // exchanges of this round and the last
    public SkillFramConfig? mCurActiveSkill;
    public PEvent mCurPiecesEvent = PEvent_none; // the latest to begin, also after it has ended
    public PEvent mCurAtkEvent = PEvent_none; // the latest phase of an attack
    public Stack<PEvent> mCurPiecesEvents = [];
    public Dictionary<PEvent, Stack<Dictionary<string, object?>>> mCurEventParams = [];
    public PiecesLogic? mCurProductedPieces;
    public List<PiecesLogic> plsusedExtraAtk = [];
    public Dictionary<int, int> skillTargetDic = []; // the round in which a skill last hit, for those that do so once a round

    public SkillConfig? mCurUsedStrategySkill;
    public int mCurStrategySkillLevel;
    public PiecesLogic? mCurStrategyPieces;
    private int mCurStrategyPiecesGuid = -1;

    private readonly List<PiecesLogic> mCurHandleSkillPieces = [];
    private readonly Dictionary<effectTrigger, List<PiecesLogic>> mRecodeEffectTriggerPieces = [];
    private readonly List<PiecesLogic> mWithRangeSkillPieces = [];
    private int mCurRoundPlayer = -1;
    private int curEventCount;

    private SkillManager(BoardLogic board)
    {
        mBoardLogic = board;
        mInstance = this;
        for (FormulaType kind = 0; kind < FormulaType.Formula_max; kind++) PiecesLogic.addFormulaInterface(kind, piecesAttributeValue);
        PiecesEventManager.addListener(onPiecesEvent);
    }

    public static SkillManager? Instance => mInstance;

    public static void init(BoardLogic board) => _ = new SkillManager(board);

    public static void OnDestroy()
    {
        IsStrategySkillUsed = false;
        mCurUsedMianSkill.Clear();
        mCurUsedMianSkillId = null;
        mCurReadyMainSkill = null;
        mCurReadyMianSkillPiece = null;
        if (mInstance != null) PiecesEventManager.removeListener(mInstance.onPiecesEvent);
        mInstance = null;
    }

    /// <summary>A value of the event of that kind that is being delivered, or was last.</summary>
    public T? paramOf<T>(PEvent kind, string key) =>
        mCurEventParams.TryGetValue(kind, out var stack) && stack.TryPeek(out var values) && values.TryGetValue(key, out object? value) && value is T found
            ? found : default;

    private bool hasParam(PEvent kind, string key) =>
        mCurEventParams.TryGetValue(kind, out var stack) && stack.TryPeek(out var values) && values.ContainsKey(key);
}
