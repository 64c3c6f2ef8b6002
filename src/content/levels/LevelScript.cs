/*
 * Builds the events and the tutorial that the game plays from the rows of a level. An event's
 * steps are its actions in file order, preceded by the removal of signs if another action
 * announced it. Attributes that have no field of their own become named parameters, whose type is
 * looked up by key in EventKeys. Announcements exist only in the level file: they are expanded
 * here into sign animations, for which the other events of the level are searched. Unit names are
 * resolved for one difficulty, so a script must be built together with the units of that
 * difficulty.
 */
using System.Text.RegularExpressions;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>The scripted events and the tutorial of a level.</summary>
/// <param name="isFriend">Whether a player is of the user's side.</param>
public sealed partial class LevelScript(LevelUnits units, TableRow level, Predicate<int> isFriend)
{
    private const string Announcement = "Announce", Sign = "Prefabs/sceneEffect/arrival";

    /// <summary>
    /// A condition stores the position in this array, so "&gt;=" is 1 and "&lt;=" is 4.
    /// ScriptPrinter reads it back the same way; a new order would change the meaning of stored
    /// conditions.
    /// </summary>
    public static readonly string[] Comparisons = [">", ">=", "==", "<", "<="];

    public GameEventEx Event(TableRow row)
    {
        GameEventEx result = new()
        {
            mIdx = row.integer("id"),
            m_TriggerType = (int)LevelText.Name<gameEventTrigger_type>(row, "trigger", "gameEventTrigger_type_"),
            m_groupIdx = row.optionalInteger("group", -1),
            m_isTrigger = row.optional("fired") == "true",
            m_eventData = [.. TakeSigns(row), .. row.children("action").SelectMany(StepsOf)],
        };
        // The names listed here are those that the code reads by itself. An attribute that gets
        // its own field must be added, or it is also taken for a parameter and fails if EventKeys
        // does not know it.
        AddParameters(result, row, "id", "trigger", "group", "fired", "needVar");
        if (row.optional("needVar") is { } need) AddCondition(result, row, need);
        return result;
    }

    public GameTeachData Tutorial(TableRow row)
    {
        GameTeachData result = new() { mTriggerType = 0, mTurn = row.integer("turn") };
        result.mTeachDatas.AddRange(row.children("step").Select(Step));
        return result;
    }

    /// <summary>
    /// One action may become several steps, as an announcement needs one for each tile; any other
    /// kind stays a single step.
    /// </summary>
    private IEnumerable<GameEventData> StepsOf(TableRow action) => action.text("kind") == Announcement ? Announce(action) : [Action(action)];

    /// <summary>A sign on each tile where the event that is announced brings enemies; the last one gives time to look.</summary>
    private IEnumerable<GameEventData> Announce(TableRow row)
    {
        TableRow? coming = level.children("event").FirstOrDefault(one => one.integer("id") == row.integer("event"));
        if (coming == null) throw row.fail("event", "there is no such event");
        int[] tiles = ArrivalsOf(coming);
        // Without this check an announcement with nothing to show would vanish silently, together
        // with its wait.
        if (tiles.Length == 0) throw row.fail("event", "brings no enemies");
        // The tiles are distinct, so exactly one equals the last and carries the wait. With tiles
        // 3004 and 3005 and a wait of 2, the steps wait 0 and 2. The signs are kept with
        // "notDestroy" until TakeSigns removes them by the same tiles.
        return tiles.Select(tile => Shown(GameEventEx.GameEventType.GameEventType_Animation, tile, tile == tiles[^1] ? row.number("wait") : 0,
            ("notDestroy", true), ("animaPrefab", Sign)));
    }

    /// <summary>Whoever was announced comes, so the signs go.</summary>
    private IEnumerable<GameEventData> TakeSigns(TableRow coming) =>
        IsAnnounced(coming) ? ArrivalsOf(coming).Select(tile => Shown(GameEventEx.GameEventType.GameEventType_remove_effect, tile, 0)) : [];

    /// <summary>
    /// Searches the actions of the whole level, since the announcement usually stands in a
    /// different event from the one that it names.
    /// </summary>
    private bool IsAnnounced(TableRow coming) => level.children("event").SelectMany(one => one.children("action"))
        .Any(action => action.text("kind") == Announcement && action.integer("event") == coming.integer("id"));

    /// <summary>
    /// Two enemies that arrive on one tile share a sign. Announce and TakeSigns both use this list,
    /// so signs are removed from just the tiles where they were put.
    /// </summary>
    private int[] ArrivalsOf(TableRow coming) =>
        [.. coming.children("action").Where(BringsEnemy).Select(action => LevelText.Tile(action, "targetTileId", action.text("targetTileId"))).Distinct()];

    /// <summary>
    /// The kind is tested first, because other actions need not have a "playerId" to read.
    /// </summary>
    private bool BringsEnemy(TableRow action) => action.text("kind") == "AddTroop" && !isFriend(action.integer("playerId"));

    private static GameEventData Shown(GameEventEx.GameEventType kind, int tile, float wait, params (string key, object value)[] more)
    {
        GameEventData result = new() { m_eventType = (int)kind, m_waitTime = wait };
        result.addValue("targetTileId", tile);
        foreach ((string key, object value) in more) result.addValue(key, value);
        return result;
    }

    private GameEventData Action(TableRow row)
    {
        GameEventData result = new()
        {
            m_eventType = (int)(Enum.TryParse("GameEventType_" + row.text("kind"), out GameEventEx.GameEventType kind)
                ? kind : throw row.fail("kind", $"\"{row.text("kind")}\" is unknown")),
            m_waitTime = row.optional("wait") == null ? 0 : row.number("wait"),
        };
        // "kind" and "wait" already have fields; the rest of the attributes go along as
        // parameters.
        AddParameters(result, row, "kind", "wait");
        return result;
    }

    /// <summary>
    /// One number serves three spellings, tried in the order "tile", "unit", "int". A tile "3,4" is
    /// stored as 3004 and a unit as its guid. Single insists on exactly one unit, so the name must
    /// belong to a unit that this difficulty keeps. A missing "next" or "range" is stored as -1.
    /// </summary>
    private TeachData Step(TableRow row) => new()
    {
        mStep = LevelText.Name<teach_step>(row, "kind", "teach_"),
        mIntVa = row.optional("tile") is { } tile ? LevelText.Tile(row, "tile", tile)
            : row.optional("unit") is { } unit ? units.Guids(row, "unit", unit).Single() : row.optionalInteger("int", 0),
        mStrVal = row.optional("str") ?? "",
        mTips = row.optional("tips") ?? "",
        mNextDelta = row.optional("next") == null ? -1 : row.number("next"),
        mTileTipsPrefab = row.optional("marker") ?? "",
        mTileTipsRange = row.optionalInteger("range", -1),
    };

    private void AddParameters(ParamList list, TableRow row, params string[] known)
    {
        foreach (string key in row.names())
            if (!known.Contains(key)) list.addValue(key, Value(row, key));
    }

    private object Value(TableRow row, string key)
    {
        string text = row.text(key);
        // The pair is the kind of value and whether the key takes a list. The runtime type chosen
        // here matters, as ScriptPrinter later picks its spelling by that type. Units are an array
        // even for one name, "pselect" may be a name or a number, and a flag is false for any text
        // but "true" or "1". A key unknown to EventKeys ends in the last case.
        return EventKeys.Of(key) switch
        {
            (EventValue.Number, false) => row.integer(key),
            (EventValue.Number, true) => Array.ConvertAll(LevelText.Words(text), word => row.toInteger(key, word)),
            (EventValue.Tile, false) => LevelText.Tile(row, key, text),
            (EventValue.Tile, true) => LevelText.Tiles(row, key, text),
            (EventValue.Unit, _) => units.Guids(row, key, text),
            (EventValue.Fraction, _) => row.number(key),
            (EventValue.Byte, _) => key == "pselect" && Enum.TryParse(text, out GameEventPieceSelect select) ? (byte)select : (byte)row.integer(key),
            (EventValue.Flag, _) => text is "true" or "1",
            (EventValue.Text, _) => text,
            (EventValue.Counts, _) => Array.ConvertAll(LevelText.Words(text), word => Count(row, key, word)),
            _ => throw row.fail(key, "is no parameter of an event"),
        };
    }

    /// <summary>A number of units left, such as "enemy&lt;4".</summary>
    private static EventNumParam Count(TableRow row, string key, string word)
    {
        // The word "enemy<4" gives camp 1, condition 1 and number 4; "user>5" gives 0, 0 and 5.
        if (CountText().Match(word) is not { Success: true } match) throw row.fail(key, $"\"{word}\" is not like user>5 or enemy<4");
        return new EventNumParam
        {
            paramCamp = (byte)(match.Groups[1].Value == "user" ? 0 : 1),
            numCondition = (byte)(match.Groups[2].Value == ">" ? 0 : 1),
            num = row.toInteger(key, match.Groups[3].Value),
        };
    }

    /// <summary>A condition on a battle variable, such as "name>=3" or "name==other".</summary>
    private static void AddCondition(GameEventEx to, TableRow row, string need)
    {
        if (NeedText().Match(need) is not { Success: true } match) throw row.fail("needVar", $"\"{need}\" is not like name>=3");
        to.isNeedFormula = true;
        to.parameter1 = match.Groups[1].Value;
        to.comparisonSymbol = Array.IndexOf(Comparisons, match.Groups[2].Value);
        // The right side decides the form. "name>=3" stores symbol 1 and the number 3 in
        // parameter2; "name==other" stores symbol 2, leaves parameter2 at 0 and puts "other" in
        // parameter3.
        to.isGlobalVarial = int.TryParse(match.Groups[3].Value, out to.parameter2);
        if (!to.isGlobalVarial) to.parameter3 = match.Groups[3].Value;
    }

    [GeneratedRegex(@"^(user|enemy)([<>])(\d+)$")]
    private static partial Regex CountText();

    /// <summary>
    /// The anchors make the whole text count, so blanks around the sign are refused. The minus lets
    /// the right side be a negative number.
    /// </summary>
    [GeneratedRegex(@"^(\w+)(>=|<=|==|>|<)(-?\w+)$")]
    private static partial Regex NeedText();
}
