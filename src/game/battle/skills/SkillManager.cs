namespace Sandtable.Game;

/// <summary>The skill engine of the running battle.</summary>
public sealed partial class SkillManager
{
    private static SkillManager? mInstance;

    /// <summary>A strategy skill has been used; there is one a battle.</summary>
    public static bool IsStrategySkillUsed;

    /// <summary>Active skills that still work, by the unit that used them.</summary>
    public static readonly OrderedDictionary<PiecesLogic, List<SkillConfig>> mCurUsedMianSkill = [];

    /// <summary>The same from a save, until the units stand.</summary>
    private static OrderedDictionary<int, List<int>>? mCurUsedMianSkillId;

    public BoardLogic mBoardLogic;
    public SkillConfig? mCurUsedStrategySkill;
    public int mCurStrategySkillLevel;
    public PiecesLogic? mCurStrategyPieces;
    private int mCurStrategyPiecesGuid = -1;

    private SkillManager(BoardLogic board) => mBoardLogic = board;

    public static SkillManager? Instance => mInstance;

    public static void init(BoardLogic board) => mInstance = new SkillManager(board);

    /// <summary>Applies what the unit's skills do to the target when the unit is selected.</summary>
    public static void handlePiecesSkill(PiecesLogic unit, PiecesLogic target, bool isMainSkill) { }

    public static void OnDestroy()
    {
        IsStrategySkillUsed = false;
        mCurUsedMianSkill.Clear();
        mCurUsedMianSkillId = null;
        mInstance = null;
    }
}
