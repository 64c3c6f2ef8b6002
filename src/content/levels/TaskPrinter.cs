/*
 * Turns main and side tasks back into the attributes that LevelTasks reads. Values equal to the
 * reader's defaults are passed as null. Some fields are shown only for the kinds of task that use
 * them, so that a 0 can be told from a field without meaning.
 */
using System.Xml.Linq;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Shows tasks as a level writes them.</summary>
public static class TaskPrinter
{
    public static XElement Goal(GameTaskData task)
    {
        var kind = (GameMianTask)task.m_taskType;
        int value = task.mTargetValue + task.m_alivevalue + task.m_killEnemyValue + task.m_productorBuildValue; // each kind has only one of them
        // For a resource task even an amount of 0 is written; for other kinds the three amounts
        // are left out, whatever they hold.
        bool stocks = kind == GameMianTask.GameMianTask_resourceReachToNum;
        return new XElement("task", LevelPrinter.Attributes(
            ("kind", Short(kind)), ("turns", Limit(task.m_TurnNum)), ("units", Units(task.mPiecesGuids)), ("tiles", Tiles(task.m_tileListId)),
            ("group", task.m_operateType == (int)OperateType.type_or ? "2" : null), ("fail", task.m_isFailCondition ? "true" : null),
            ("value", value == 0 ? null : value), ("aliveType", kind == GameMianTask.GameMianTask_AlivePiecesReachToNum ? task.m_alivetype : null),
            ("gold", stocks ? task.mGoldResource : null), ("oil", stocks ? task.mOilResource : null), ("steel", stocks ? task.mIronResource : null)));
    }

    public static XElement SideGoal(BranchTaskData task)
    {
        // Comparison 0 and constant 0 are real values, so they cannot show whether there is a
        // condition. The name of the variable decides it, and with a name both are written even
        // when 0.
        bool variable = !string.IsNullOrEmpty(task.parameter1);
        return new XElement("side-task", LevelPrinter.Attributes(
            ("idx", task.mIdx), ("kind", Short((BranchTask)task.m_taskType)), ("turns", Limit(task.m_TurnNum)),
            ("num", task.mTargetNum == 0 ? null : task.mTargetNum), ("units", Units(task.mPiecesGuids)), ("tiles", Tiles(task.mTileIds)),
            ("tags", string.Join(' ', task.targetTags ?? [])), ("kills", string.Join(' ', task.targetKillNums ?? [])),
            ("var", task.parameter1), ("compare", variable ? task.comparisonSymbol : null), ("const", variable ? task.parameter2 : null)));
    }

    /// <summary>The name without the words that all names of its enumeration begin with.</summary>
    public static string Short<T>(T value) where T : struct, Enum => value.ToString().Split('_')[^1];

    /// <summary>
    /// -1 is what the reader stores when "turns" is missing; 0 would be written out.
    /// </summary>
    private static object? Limit(int turns) => turns == -1 ? null : turns;

    /// <summary>
    /// Null stays null, but an empty list gives an empty text, which keeps the two apart as the
    /// reader does.
    /// </summary>
    private static string? Units(int[]? guids) => guids == null ? null : string.Join(' ', guids.Select(LevelPrinter.NameOf));

    private static string? Tiles(int[]? ids) => ids == null ? null : string.Join(' ', ids.Select(LevelText.Tile));
}
