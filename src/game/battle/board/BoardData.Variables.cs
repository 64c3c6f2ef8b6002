namespace Sandtable.Game;

/// <summary>Named numbers that scripted events set and that side tasks and triggers test.</summary>
public sealed partial class BoardData
{
    public static int GetGlobalVariablle(string? name) => name == null ? 0 : globalVariableDic.GetValueOrDefault(name);

    public static void SetGlobalVariable(string name, int value) => globalVariableDic[name] = value;

    /// <summary>Only a variable that exists can grow.</summary>
    public static void AddGlobalVariable(string name, int value)
    {
        if (globalVariableDic.ContainsKey(name)) globalVariableDic[name] += value;
    }

    public static bool CheckTriggerGlobalVariable(BranchTaskData task) =>
        compare(GetGlobalVariablle(task.parameter1), task.comparisonSymbol, task.isGlobalVarial ? task.parameter2 : GetGlobalVariablle(task.parameter3));

    /// <summary>Symbols from 0: greater, at least, equal, less, at most; any other always holds.</summary>
    public static bool compare(int left, int symbol, int right) => symbol switch
    {
        0 => left > right,
        1 => left >= right,
        2 => left == right,
        3 => left < right,
        4 => left <= right,
        _ => true,
    };
}
