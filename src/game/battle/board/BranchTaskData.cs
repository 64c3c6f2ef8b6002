namespace Sandtable.Game;

/// <summary>Kinds of side task.</summary>
public enum BranchTask
{
    BranchTask_none = -1,
    BranchTask_StandOn = 0,
    BranchTask_Occupy = 1,
    BranchTask_KillTargetInTurn = 2,
    BranchTask_KillNumInTurn = 3,
    BranchTask_SaveOneInTurn = 4,
    BranchTask_SaveAllInTurn = 5,
    BranchTask_SaveAllBuildInTurn = 6,
    BranchTask_SaveOneBuildInTurn = 7,
    BranchTask_lostLimitInTurn = 8,
    BranchTask_TargetStandOn = 9,
    BranchTask_GlobalVariableCheck = 10,
    BranchTask_KillTargetTagPieces = 11,
    BranchTask_SaveAllTagInTurn = 12,
    BranchTask_max = 13,
}

/// <summary>A side task, known everywhere by its position in the level. A value like <see cref="GameTaskData"/>.</summary>
public partial struct BranchTaskData
{
    public int mIdx;
    public List<int>? mPreviousIds;
    public int m_taskType;
    public int m_TurnNum;
    public int mTargetNum;
    public PiecesLogic?[]? m_objList;
    public int[]? mPiecesGuids;
    public int targetTagNum;
    public string[]? targetTags;
    public int[]? targetKillNums; // beside targetTags
    public BoardTileLogic?[]? m_tileList;
    public int[]? mTileIds;
    public bool iscomplete;
    public string? parameter1; // name of the battle variable that is tested
    public int comparisonSymbol;
    public bool isGlobalVarial; // compares with parameter2, else with the variable named parameter3
    public int parameter2;
    public string? parameter3;

    public void pass(ProfileStream s)
    {
        s.item(ref mIdx);
        List<int> before = mPreviousIds ?? [];
        s.list(before);
        if (s.isReading && before.Count > 0) mPreviousIds = before;
        s.item(ref m_taskType);
        s.item(ref m_TurnNum);
        s.item(ref mTargetNum);
        TaskTargets.pass(s, m_objList, ref mPiecesGuids);
        TaskTargets.pass(s, m_tileList, ref mTileIds);
        s.item(ref iscomplete);
        s.optional(ref parameter1);
        s.item(ref parameter2);
        s.optional(ref parameter3);
        s.small(ref comparisonSymbol);
        s.item(ref isGlobalVarial);
    }

    /// <summary>The tags, which stand in a block of their own at the end of the file.</summary>
    public void passTags(ProfileStream s)
    {
        s.item(ref targetTagNum);
        s.array(ref targetTags, leastSize: 1, s.item);
        s.array(ref targetKillNums, leastSize: 4, s.item);
    }
}
