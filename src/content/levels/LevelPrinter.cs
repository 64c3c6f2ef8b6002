/*
 * Writes a BoardData as the XML that LevelCompiler reads, in the order head, sides, stock, ground,
 * units, tasks, events, tutorial and difficulty. Print drives this and gathers everything in one
 * element. AddGround turns pieces into letters, and AddUnits sorts the units and leaves to Add the
 * order on shared tiles. Add also remembers what was printed and the last guid, so an instance
 * serves for one Print.
 */
using System.Globalization;
using System.Xml.Linq;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// Shows a level file or a battle save as a readable level. A level compiles to the same file again; what a battle has
/// done to its units stands in the attribute "now", for reading only.
/// </summary>
public sealed class LevelPrinter(BoardData data, Sources sources)
{
    private readonly UnitKinds _kinds = new(sources);
    /// <summary>
    /// Units already written, since Add may reach a unit through the one above it before its own
    /// turn comes.
    /// </summary>
    private readonly HashSet<PiecesData> _printed = [];
    /// <summary>
    /// The guid of the last unit written, from which Add sees whether the next one follows on.
    /// </summary>
    private int _guid;
    private readonly XElement _level = new("level");

    public XElement Print(string name)
    {
        // The board supplies no id or theme here, so every printed level gets id 0 and the theme
        // "summer".
        _level.Add(Attributes(("object", name), ("id", 0), ("camp", data.getUserCampId()), ("user", data.m_UserPlayerId),
            ("width", data.m_tileNum_W), ("height", data.m_tileNum_H), ("theme", "summer")));
        foreach (CampData camp in data.mCampData)
            _level.Add(new XElement("side", new XAttribute("camp", camp.mId), camp.mControllers.Select(player =>
                new XElement("player", Attributes(("id", player.mId), ("country", player.mCountryId), ("product", player.mProductId))))));
        // The materials are taken by position: gold, oil, steel, the order in which LevelCompiler
        // hands them to createTurnData.
        int[] stock = data.CurTurnData.m_userData.m_materials;
        _level.Add(new XElement("stock", Attributes(("gold", stock[0]), ("oil", stock[1]), ("steel", stock[2]))));
        AddGround();
        AddUnits();
        _level.Add((data.m_GameTask ?? []).Select(TaskPrinter.Goal), (data.mBranchTask ?? []).Select(TaskPrinter.SideGoal));
        _level.Add((data.mGameEvents ?? []).Select(ScriptPrinter.Event));
        if (data.mGameTeachData is { } tutorial) _level.Add(ScriptPrinter.Tutorial(tutorial));
        // The enemy's factors can only be read back from a "set" below a difficulty, so they are
        // written under difficulty 1 and take effect when the level is compiled at that one.
        _level.Add(new XElement("difficulty", new XAttribute("id", 1),
            new XElement("set", Attributes(("enemyHp", data.mEnemyHpPecent), ("enemyAtk", data.mEnemyAtkPecent)))));
        return _level;
    }

    /// <summary>Attributes for the values that say something.</summary>
    public static IEnumerable<XAttribute> Attributes(params (string Name, object? Value)[] values) => values
        .Where(value => value.Value is not (null or ""))
        .Select(value => new XAttribute(value.Name, Convert.ToString(value.Value, CultureInfo.InvariantCulture)!));

    /// <summary>
    /// Ground that the common legend does not know gets a letter made of # and its number, such as
    /// #37, and a "legend" element of its own, so that the level can be read back.
    /// </summary>
    private void AddGround()
    {
        Dictionary<int, string> letters = sources.Legend.ToDictionary(row => row.integer("terrain"), row => row.text("c"));
        foreach (BoardTile tile in data.mTiles.Values)
        {
            int ground = tile.mPieces[^1].mPiecesIdx;
            if (letters.ContainsKey(ground)) continue;
            letters.Add(ground, "#" + ground);
            _level.Add(new XElement("legend", Attributes(("c", letters[ground]), ("terrain", ground))));
        }
        // Odd rows have one tile less, as in LevelCompiler.AddGround, and start with a blank so
        // that the text shows their offset.
        _level.Add(new XElement("rows", Enumerable.Range(0, data.m_tileNum_H).Select(row => new XElement("row", (row % 2 == 1 ? " " : "")
            + string.Join(' ', Enumerable.Range(0, data.m_tileNum_W - row % 2).Select(column =>
                letters[data.getTileData(row * 1000 + column)!.mPieces[^1].mPiecesIdx]))))));
    }

    private void AddUnits()
    {
        List<PiecesData> deploy = [];
        // SkipLast leaves out the ground, the last piece of each tile. Carried units stand on no
        // tile and are added from their own list. Sorting by guid lets most guids go unwritten
        // where they run on without gaps.
        foreach (PiecesData unit in data.mTiles.Values.SelectMany(tile => tile.mPieces.SkipLast(1)).Concat(data.mCarried).OrderBy(unit => unit.m_guid))
            if (_kinds.Is(unit.mPiecesIdx, pieces_type.pieces_type_troop)) deploy.Add(unit);
            else Add(unit);
        if (deploy.Count > 0) _level.Add(new XElement("deploy", new XAttribute("at", string.Join(' ', deploy.Select(unit => LevelText.Tile(unit.mTileId))))));
    }

    /// <summary>On a shared tile the later element stands on top, so whoever lies below goes first.</summary>
    private void Add(PiecesData unit)
    {
        // Marks the unit before the recursion, so none is written twice.
        if (!_printed.Add(unit)) return;
        if (data.getTileData(unit.mTileId) is { } tile)
            foreach (PiecesData below in tile.mPieces.SkipLast(1).Skip(tile.getPiecesDataIdx(unit) + 1).Reverse())
                if (!_kinds.Is(below.mPiecesIdx, pieces_type.pieces_type_troop)) Add(below);
        // The guid is written only where the count breaks: after u1 and u2, a unit with guid 3
        // needs none, but one with guid 5 does. This must come after the recursion, which moves
        // _guid on.
        bool follows = unit.m_guid == _guid + 1;
        _guid = unit.m_guid;
        bool defends = unit.mCurAiMode == (int)ai_mode.ai_mode_def;
        // Values that are usual or empty become null or "" and are dropped by Attributes. A number
        // 0 is not dropped by itself, hence the calls of Unless.
        _level.Add(new XElement("unit", Attributes(
            ("type", unit.mPiecesIdx), ("at", unit.mTileId < 0 ? null : LevelText.Tile(unit.mTileId)), ("player", unit.mPlayerId),
            ("name", NameOf(unit.m_guid)), ("guid", follows ? null : unit.m_guid), ("rank", Unless(unit.m_rank, 0)), ("ai", unit.m_AIName),
            ("mode", defends ? "def" : null), ("defend", defends && unit.mDefendTileId >= 0 ? LevelText.Tile(unit.mDefendTileId) : null),
            ("moveTarget", unit.m_MoveTargetTileId < 0 ? null : LevelText.Tile(unit.m_MoveTargetTileId)),
            ("tag", unit.mTag == "default" ? null : unit.mTag), ("general", Unless(unit.m_GeneralId, -1)), ("generalLevel", Unless(unit.m_GeneralLevl, 0)),
            ("dir", unit.mCurDirection), ("cargo", string.Join(' ', unit.m_zhuangzaiGuid.Select(NameOf))),
            ("product", Pairs(unit.mProducts, set => $"{set.mPlayerId}:{set.mProductId}")),
            ("productTag", Pairs(unit.mTagSet, set => $"{set.mPlayerId}:{set.mProductTag}")), ("now", StateOf(unit)))));
    }

    /// <summary>
    /// Used for the name of a unit and for the cargo of its carrier, so that both agree when the
    /// level is read back.
    /// </summary>
    public static string NameOf(int guid) => "u" + guid;

    private static object? Unless(int value, int usual) => value == usual ? null : value;

    private static string? Pairs<T>(T[]? sets, Func<T, string> print) => sets == null ? null : string.Join(' ', sets.Select(print));

    private static string? StateOf(PiecesData unit)
    {
        // Full hit points of 0 mean that the record holds no battle state, so "now" is left out.
        if (unit.m_allHp == 0) return null;
        string life = OutOf(unit.m_curHp, unit.m_allHp), fuel = OutOf(unit.m_curOil, unit.m_allOil), shots = OutOf(unit.m_curBullet, unit.m_allBullet);
        return FormattableString.Invariant($"hit points {life}, fuel {fuel}, ammunition {shots}, morale {unit.m_shiqi}, kills {unit.m_killNum}");
    }

    /// <summary>
    /// Uses the invariant culture, so that fractions have a point on every machine.
    /// </summary>
    private static string OutOf<T>(T left, T all) => string.Create(CultureInfo.InvariantCulture, $"{left}/{all}");
}
