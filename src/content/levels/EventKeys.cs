/*
 * Maps the name of each event parameter to the way its value is written and to whether it holds a
 * list. The table is filled once, before its first use, and only read afterwards through Of. A new
 * parameter needs a word in one of the Add lines, or Of does not know it.
 */
namespace Sandtable.Content;

/// <summary>What a parameter of a scripted event holds, beyond its type in the file.</summary>
public enum EventValue { Number, Tile, Unit, Fraction, Byte, Flag, Text, Counts }

/// <summary>The parameters that events and actions may have, and how each is written.</summary>
public static class EventKeys
{
    private static readonly Dictionary<string, (EventValue Value, bool IsList)> Kinds = [];

    /// <summary>
    /// Each name may stand in one line only: Kinds.Add throws on a repeated key, and an exception
    /// here makes the whole class unusable.
    /// </summary>
    static EventKeys()
    {
        Add(EventValue.Number, false, "turn triggerType num previouId");
        Add(EventValue.Number, false, "PiecesId playerId piecesLv generalIdx generalLevel cinemaIdx range target_configId GlobalVariableValue");
        Add(EventValue.Number, true, "players productId");
        Add(EventValue.Tile, false, "targetTileId startShowTileId defendTile");
        Add(EventValue.Tile, true, "tileId tileIdxs target_tiles");
        Add(EventValue.Unit, true, "pieces target_pieces");
        Add(EventValue.Fraction, false, "tileChangeTime");
        Add(EventValue.Byte, false, "pselect aimode pattern");
        Add(EventValue.Flag, false, "actionAble notDestroy iswin isGlobal GlobalVariableIsSet unlessWon");
        Add(EventValue.Text, false, "aiName tag ptag animaPrefab tip_prefab audioName openLayerName closeLayerName");
        Add(EventValue.Text, false, "hitText hitTitle contentText btnText GlobalVariableString");
        Add(EventValue.Counts, true, "params");
    }

    /// <summary>
    /// Null means that the name is unknown, so callers can tell it from a known parameter of the
    /// kind Number, which is the enum's default.
    /// </summary>
    public static (EventValue Value, bool IsList)? Of(string key) => Kinds.TryGetValue(key, out var kind) ? kind : null;

    /// <summary>
    /// Takes several names in one string, parted by blanks, and gives them all the same kind.
    /// </summary>
    private static void Add(EventValue value, bool isList, string keys)
    {
        foreach (string key in LevelText.Words(keys)) Kinds.Add(key, (value, isList));
    }
}
