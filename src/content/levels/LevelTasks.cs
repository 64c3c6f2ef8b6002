/*
 * Reads the main and side tasks of a level into the game's task data. Both kinds resolve unit
 * names through the units of one difficulty and tiles through LevelText, and both keep a missing
 * list as null. Unknown kinds and groups stop the build with an error at the row. TaskPrinter
 * writes the same data back, so the defaults here and the values that it leaves out must agree.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>The main and side tasks of a level.</summary>
public static class LevelTasks
{
    public static GameTaskData Goal(TableRow row, LevelUnits units)
    {
        GameMianTask kind = LevelText.Name<GameMianTask>(row, "kind", "GameMianTask_");
        // The level has a single "value", but the game keeps a separate field for each of four
        // kinds. The kind picks the field and the others stay 0: a kill goal with value 10 sets
        // only m_killEnemyValue. For any other kind the value is dropped.
        int value = row.optionalInteger("value", 0);
        return new GameTaskData
        {
            m_taskType = (int)kind,
            m_TurnNum = row.optionalInteger("turns", -1),
            mPiecesGuids = Units(row, units),
            m_tileListId = Tiles(row),
            m_operateType = row.optional("group") switch
            {
                null or "0" or "and" => (int)OperateType.type_and,
                "2" or "or" => (int)OperateType.type_or,
                _ => throw row.fail("group", "is neither 0 (all of them) nor 2 (one of them)"),
            },
            m_isFailCondition = row.optional("fail") is "true" or "1",
            mTargetValue = kind == GameMianTask.GameMianTask_KillReachToNum ? value : 0,
            m_alivevalue = kind == GameMianTask.GameMianTask_AlivePiecesReachToNum ? value : 0,
            m_killEnemyValue = kind == GameMianTask.GameMianTask_KillEnemyReachToNum ? value : 0,
            m_productorBuildValue = kind == GameMianTask.GameMianTask_ProductBuildingReachToNum ? value : 0,
            m_alivetype = row.optionalInteger("aliveType", 0),
            mGoldResource = row.optionalInteger("gold", 0),
            mOilResource = row.optionalInteger("oil", 0),
            mIronResource = row.optionalInteger("steel", 0),
        };
    }

    public static BranchTaskData SideGoal(TableRow row, LevelUnits units)
    {
        BranchTask kind = LevelText.Name<BranchTask>(row, "kind", "BranchTask_");
        string[] tags = LevelText.Words(row.optional("tags") ?? "");
        int[] kills = Array.ConvertAll(LevelText.Words(row.optional("kills") ?? ""), word => row.toInteger("kills", word));
        // Tags and kills are matched by position, so "a b" needs two numbers such as "3 5". Other
        // kinds are not held to this and may leave both empty.
        if (kind == BranchTask.BranchTask_KillTargetTagPieces && kills.Length != tags.Length)
            throw row.fail("kills", $"needs a number for each of the {tags.Length} tags");
        return new BranchTaskData
        {
            mIdx = row.integer("idx"),
            m_taskType = (int)kind,
            m_TurnNum = row.optionalInteger("turns", -1),
            mTargetNum = row.optionalInteger("num", 0),
            mPiecesGuids = Units(row, units),
            mTileIds = Tiles(row),
            targetTagNum = tags.Length,
            targetTags = tags,
            targetKillNums = kills,
            parameter1 = row.optional("var") ?? "",
            comparisonSymbol = row.optionalInteger("compare", 0),
            isGlobalVarial = true,
            parameter2 = row.optionalInteger("const", 0),
            parameter3 = "",
        };
    }

    /// <summary>
    /// Null means that the attribute is missing. If it names only units that this difficulty leaves
    /// out, the result is an empty array instead.
    /// </summary>
    private static int[]? Units(TableRow row, LevelUnits units) =>
        row.optional("units") is { } names ? units.Guids(row, "units", names) : null;

    /// <summary>
    /// "3,4 3,5" becomes 3004 and 3005; a missing attribute stays null.
    /// </summary>
    private static int[]? Tiles(TableRow row) => row.optional("tiles") is { } tiles ? LevelText.Tiles(row, "tiles", tiles) : null;
}
