/*
 * Turns event and tutorial data back into the XML that LevelScript reads. Fields that hold their
 * default are passed as null, and parameters are spelled by their runtime type together with the
 * kind that EventKeys gives for the key. The result carries the same meaning but not always the
 * same text: announcements, for example, come out as the single sign steps into which they were
 * expanded.
 */
using System.Globalization;
using System.Xml.Linq;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Shows scripted events and tutorials as a level writes them.</summary>
public static class ScriptPrinter
{
    public static XElement Event(GameEventEx script) => new("event",
        LevelPrinter.Attributes(("id", script.mIdx),
            ("trigger", ((gameEventTrigger_type)script.m_TriggerType).ToString().Replace("gameEventTrigger_type_", "")),
            ("group", script.m_groupIdx == -1 ? null : script.m_groupIdx), ("fired", script.m_isTrigger ? "true" : null), ("needVar", Need(script))),
        Parameters(script),
        script.m_eventData.Select(action => new XElement("action",
            LevelPrinter.Attributes(("kind", ((GameEventEx.GameEventType)action.m_eventType).ToString().Replace("GameEventType_", "")),
                ("wait", action.m_waitTime == 0 ? null : action.m_waitTime)),
            Parameters(action))));

    /// <summary>
    /// Only the number of a step is stored, not whether it came from a tile, a unit or a plain
    /// number, so it is written as "int": tile "3,4" comes out as 3004.
    /// </summary>
    public static XElement Tutorial(GameTeachData tutorial) => new("tutorial", new XAttribute("turn", tutorial.mTurn),
        tutorial.mTeachDatas.Select(step => new XElement("step", LevelPrinter.Attributes(
            ("kind", step.mStep.ToString().Replace("teach_", "")), ("int", step.mIntVa == 0 ? null : step.mIntVa), ("str", step.mStrVal), ("tips", step.mTips),
            ("next", step.mNextDelta == -1 ? null : step.mNextDelta), ("marker", step.mTileTipsPrefab),
                ("range", step.mTileTipsRange == -1 ? null : step.mTileTipsRange)))));

    /// <summary>
    /// The reverse of LevelScript.AddCondition: symbol 1 with parameter2 at 3 gives "name&gt;=3".
    /// The symbol must be a valid position in Comparisons.
    /// </summary>
    private static string? Need(GameEventEx script) => !script.isNeedFormula ? null
        : script.parameter1 + LevelScript.Comparisons[script.comparisonSymbol] + (script.isGlobalVarial ? script.parameter2 : script.parameter3);

    /// <summary>
    /// Keys and values lie in two lists that are matched by position, so both must keep the same
    /// order.
    /// </summary>
    private static IEnumerable<XAttribute> Parameters(ParamList list) =>
        list.mParamKey.Zip(list.mParams, (key, param) => new XAttribute(key, Value(key, param.getVal())));

    /// <summary>
    /// The order of the cases counts: tiles and guids are plain numbers too and must be caught
    /// before the general number list. Under a tile key 3004 becomes "3,4", under a number key it
    /// stays 3004. The invariant culture keeps a point in fractions whatever the machine's
    /// settings.
    /// </summary>
    private static string Value(string key, object? value) => (value, EventKeys.Of(key)?.Value) switch
    {
        (null, _) => "",
        (byte select, _) when key == "pselect" => ((GameEventPieceSelect)select).ToString(),
        (bool flag, _) => flag ? "true" : "false",
        (int tile, EventValue.Tile) => LevelText.Tile(tile),
        (int[] tiles, EventValue.Tile) => string.Join(' ', tiles.Select(LevelText.Tile)),
        (int[] guids, EventValue.Unit) => string.Join(' ', guids.Select(LevelPrinter.NameOf)),
        (int[] numbers, _) => string.Join(' ', numbers),
        (EventNumParam[] counts, _) => string.Join(' ',
            counts.Select(count => (count.paramCamp == 0 ? "user" : "enemy") + (count.numCondition == 0 ? ">" : "<") + count.num)),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };
}
