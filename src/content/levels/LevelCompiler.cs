/*
 * Builds a BoardData from the XML row of a level, with the changes of one difficulty laid over it.
 * Compile runs the steps in a fixed order on shared fields: sides come first because units look up
 * their players, ground comes before units because they need tiles, and units come before deploy
 * tiles. LevelUnits resolves units and their names for the cargo, the tasks and the script.
 * Mistakes in the level are thrown as errors that point to the row and attribute.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Makes the battle that a level describes, at one difficulty.</summary>
public sealed class LevelCompiler(Sources sources, UnitKinds kinds, TableRow level, int difficulty)
{
    /// <summary>
    /// Null when the level does not describe this difficulty; Changes is then empty and the level's
    /// own values hold.
    /// </summary>
    private readonly TableRow? _difficulty = level.children("difficulty").FirstOrDefault(row => row.integer("id") == difficulty);
    private readonly BoardData _data = new([]) { m_tileW = 1.40f, m_tileH = 1.68f };
    /// <summary>
    /// The record of each unit by its guid, kept so that AddUnits can look for carriers once all
    /// units are known.
    /// </summary>
    private readonly Dictionary<int, PiecesData> _records = [];
    private LevelUnits _units = null!;

    private IEnumerable<TableRow> Changes(string name) => _difficulty?.children(name) ?? [];

    /// <summary>
    /// Fills the fields of this instance and returns the board itself, so each battle needs a
    /// compiler of its own.
    /// </summary>
    public BoardData Compile()
    {
        _units = new LevelUnits(level, _difficulty);
        _data.m_tileNum_W = level.integer("width");
        _data.m_tileNum_H = level.integer("height");
        _data.m_UserPlayerId = level.integer("user");
        AddSides();
        AddStock();
        AddGround();
        AddUnits();
        AddDeployTiles();
        AddTasks();
        // The script is given a test for whether a player belongs to the user's camp; an unknown
        // player gives null, which equals no camp.
        LevelScript script = new(_units, level, player => _data.getPlayerById(player)?.mCampId == _data.getUserCampId());
        _data.mGameEvents = [.. level.children("event").Select(script.Event)];
        _data.mGameTeachData = level.children("tutorial").Select(script.Tutorial).FirstOrDefault();
        return _data;
    }

    private void AddSides()
    {
        foreach (TableRow side in level.children("side"))
        {
            CampData camp = new() { mId = side.integer("camp") };
            foreach (TableRow player in side.children("player"))
                camp.mControllers.Add(new Player
                {
                    mId = player.integer("id"),
                    mCampId = camp.mId,
                    mCountryId = player.integer("country"),
                    mProductId = player.optionalInteger("product", -1),
                });
            _data.addCampData(camp);
        }
        // Must follow the loop, since the user may belong to any side. Later steps compare camps
        // with the user's.
        if (_data.getPlayerById(_data.m_UserPlayerId) == null) throw level.fail("user", "is no player of any side");
    }

    private void AddStock()
    {
        TableRow stock = level.children("stock").First();
        _data.createTurnData(Of("gold"), Of("oil"), Of("steel"));
        foreach (TableRow set in Changes("set"))
        {
            if (set.optional("enemyHp") != null) _data.mEnemyHpPecent = set.number("enemyHp");
            if (set.optional("enemyAtk") != null) _data.mEnemyAtkPecent = set.number("enemyAtk");
        }

        // Takes the first row that has the material, with the changes of the difficulty before the
        // level's stock. If the stock says gold 500 and a "set" says gold 300, the result is 300,
        // while oil that no "set" names still comes from the stock.
        int Of(string material) => Changes("set").Append(stock).First(row => row.optional(material) != null).integer(material);
    }

    private void AddGround()
    {
        // The level's own letters come first and DistinctBy keeps the first of each, so they win
        // over the common legend.
        Dictionary<string, int> legend = level.children("legend").Concat(sources.Legend) // a level may give letters a meaning of its own
            .DistinctBy(row => row.text("c")).ToDictionary(row => row.text("c"), row => row.integer("terrain"));
        TableRow[] rows = [.. level.children("rows").Single().children("row")];
        if (rows.Length != _data.m_tileNum_H) throw level.fail("height", $"there are {rows.Length} rows");
        for (int row = 0; row < rows.Length; row++)
        {
            string[] letters = LevelText.Words(rows[row].m_text);
            // Odd rows are one tile shorter: at width 10, row 0 has ten tiles and row 1 has nine.
            int width = _data.m_tileNum_W - (row & 1);
            if (letters.Length != width) throw rows[row].fail("", $"{letters.Length} tiles instead of {width}");
            for (int column = 0; column < width; column++)
            {
                if (!legend.TryGetValue(letters[column], out int ground)) throw rows[row].fail("", $"\"{letters[column]}\" is no ground");
                // The tile number holds row and column: row 2, column 5 is 2005. LevelPrinter and
                // UsedTexts reckon the same way, so all must change together.
                BoardTile tile = new() { mIdx = row * 1000 + column };
                // The ground goes onto the new tile before anything else, and LevelPrinter relies
                // on finding it as the last piece of the tile.
                tile.addPieceData(new PiecesData { mPiecesIdx = ground, mTileId = tile.mIdx });
                _data.mTiles.Add(tile.mIdx, tile);
            }
        }
    }

    /// <summary>
    /// Makes a record for each unit, puts it on its tile or among the carried, and counts the
    /// fighting units of both sides.
    /// </summary>
    private void AddUnits()
    {
        (int own, int other) = FacingOf(level.integer("id"));
        List<PiecesData> carried = [];
        foreach (LevelUnit unit in _units.All)
        {
            if (!kinds.Knows(unit.Type)) throw unit.Row.fail("type", $"there is no unit {unit.Type}");
            Player? player = _data.getPlayerById(unit.Player);
            if (player == null && unit.Player != -1) throw unit.Row.fail("player", $"there is no player {unit.Player}");
            // A unit of no player, with player -1, is not own: its null camp equals no number.
            bool isOwn = player?.mCampId == _data.getUserCampId();
            PiecesData data = _records[unit.Guid] = LevelRecord.Of(unit, player, isOwn ? own : other);
            // A unit without a tile is accepted for now, because its carrier may come later in the
            // level.
            if (data.mTileId == -1) carried.Add(data);
            else TileOf(unit.Row, "at", data.mTileId).addPieceData(data);
            if (unit["cargo"] is { } cargo) data.m_zhuangzaiGuid = [.. _units.Guids(unit.Row, "cargo", cargo)];
            // Buildings and mines are placed but not counted.
            if (kinds.Is(unit.Type, pieces_type.pieces_type_building) || kinds.IsMine(unit.Type)) continue;
            if (!isOwn) _data.m_curEnemyNum++;
            else if (player!.mId == _data.m_UserPlayerId) _data.curPlayerUnitNum++;
        }
        // This second pass needs the cargo of every unit, so it cannot be part of the loop above.
        foreach (LevelUnit unit in _units.All.Where(unit => _records[unit.Guid].mTileId == -1))
            if (!_records.Values.Any(carrier => carrier.m_zhuangzaiGuid.Contains(unit.Guid)))
                throw unit.Row.fail("at", "is missing, and nobody carries the unit");
        _data.mCarried = carried;
    }

    private void AddDeployTiles()
    {
        // Each deploy tile is marked by a piece of the troop type without a guid or player;
        // LevelPrinter gathers these pieces back into one "deploy" element.
        foreach (TableRow deploy in level.children("deploy"))
            foreach (int id in LevelText.Tiles(deploy, "at", deploy.text("at")))
                TileOf(deploy, "at", id).addPieceData(new PiecesData { mPiecesIdx = (int)pieces_type.pieces_type_troop, mTileId = id });
    }

    private void AddTasks()
    {
        TableRow[] main = [.. level.children("task")], side = [.. level.children("side-task")];
        _data.m_GameTask = [.. main.Select(row => LevelTasks.Goal(row, _units))];
        _data.mBranchTask = [.. side.Select(row => LevelTasks.SideGoal(row, _units))];
        // Changes name a task by its position from 0 in the level, so moving a task in the file
        // moves its changes to another one. If two rows change the same task, the later one
        // stands.
        foreach (TableRow turns in Changes("turns")) _data.m_GameTask[turns.integer("task")].m_TurnNum = turns.integer("value");
        foreach (TableRow turns in Changes("side-turns")) _data.mBranchTask[turns.integer("task")].m_TurnNum = turns.integer("value");
        foreach (TableRow num in Changes("side-num")) _data.mBranchTask[num.integer("task")].mTargetNum = num.integer("value");
    }

    private BoardTile TileOf(TableRow row, string attribute, int id) =>
        _data.getTileData(id) ?? throw row.fail(attribute, $"{LevelText.Tile(id)} is not on the board");

    /// <summary>How the units of the user's camp and all others face; the tutorial stands in no table.</summary>
    private (int Own, int Other) FacingOf(int id)
    {
        // Only a row with exactly two numbers in "flipx" counts; otherwise the user's camp faces
        // right and the others left.
        foreach (TableRow row in sources.Rows("level", "Item"))
            if (row.integer("id") == id && row.integers("flipx") is [int own, int other]) return (own, other);
        return ((int)direction.direction_right, (int)direction.direction_left);
    }
}
