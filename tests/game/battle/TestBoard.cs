using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>
/// A small battle of its own: plain ground, a handful of unit types with round numbers, the user (player 1, camp 1)
/// against player 2 (camp 2). Units are put on it before or after it begins.
/// </summary>
internal sealed class TestBoard : IDisposable
{
    public const int Plain = 1, Forest = 2, Road = 3, Sea = 4;
    public const int Rifle = 10, Tank = 11, Gun = 12, Plane = 13, Truck = 14, Scout = 15;
    public const int Town = 20, Mine = 21, Airfield = 22, Pillbox = 23;
    public const int User = 1, Enemy = 2;

    private readonly string m_content = Directory.CreateTempSubdirectory("battle-").FullName;
    private readonly string m_own = Directory.CreateTempSubdirectory("battle-own-").FullName;
    private readonly string m_before = Files.Content;
    private readonly BoardData m_data;
    private Action? m_restore;

    public BoardLogic board = null!;

    /// <summary>What the level file will hold; to be changed before the battle begins.</summary>
    public BoardData data => m_data;

    public List<string> problems = [];

    /// <param name="content">With the game's own tables instead of the small ones.</param>
    public TestBoard(int columns, int rows, int seed = 1, bool content = false)
    {
        Files.Own = m_own;
        Stage.Reset();
        Dice.Reset(seed);
        TestBattle.readTables();
        if (!content) Tables();
        int plain = content ? GameConfigData.mPiecesConfig.Values.First(one => one.mType == pieces_type.piece_type_pingddi).mIdx : Plain;
        Files.Content = m_content;
        (Global.m_curSelectCamp, Global.curFightLevelId) = (CampType.campType_Axis, 101);
        Global.m_diffMode = game_DiffcultMode.game_DiffcultMode_easy;
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = false;
        Global.m_troopIdxInGame = null;
        BoardData.globalVariableDic.Clear(); // they would be written into the level
        Log.Written += hear;
        OrderedDictionary<int, BoardTile> tiles = [];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns - row % 2; column++)
                tiles.Add(row * 1000 + column, new BoardTile { mIdx = row * 1000 + column, mPieces = [record(plain, -1)] });
        m_data = new BoardData(tiles) { m_tileW = 1.94f, m_tileH = 1.68f, m_tileNum_W = columns, m_tileNum_H = rows, m_UserPlayerId = User };
        foreach (int side in (int[])[User, Enemy])
            m_data.addCampData(new CampData { mId = side, mControllers = [new Player { mId = side, mCampId = side, mCountryId = side }] });
        m_data.m_GameTask = [new GameTaskData { m_taskType = -1, m_TurnNum = -1 }]; // goes on for ever
        m_data.createTurnData(100, 50, 25);
    }

    public TestBoard ground(int tile, int type)
    {
        m_data.mTiles[tile].mPieces = [record(type, -1)];
        return this;
    }

    /// <summary>Puts a unit on a tile; before the start it gets its place in the level file.</summary>
    public PiecesLogic add(int type, int player, int tile)
    {
        if (board == null) begin();
        BoardTileLogic on = board!.getTileDataByIdx(tile)!;
        PiecesLogic unit = PiecesLogic.createByPiecesData(type, player, player, on, board, -1)!;
        if (player < 0) unit.PieceCampId = -1;
        unit.mPiecesData.mInStealth = false;
        on.MiWuCount = Math.Max(on.MiWuCount, 1);
        unit.m_aloneMovePath.Clear();
        return unit;
    }

    public BoardTileLogic tile(int id) => board.getTileDataByIdx(id)!;

    /// <summary>Lets the battle begin: the user has the turn of round 1.</summary>
    public void begin(bool fast = true, BattleShow? show = null)
    {
        Files.Save(Path.Combine(m_content, "Level_Test_1.assets"), m_data.toBytes());
        Files.Save(Path.Combine(m_content, AIManager.FileName), AIManager.save(Graphs(), []));
        board = new BoardLogic { IsFast = fast, mShow = show ?? new BattleShow() };
        var level = new Node("Level_Test");
        level.Add(board);
        Stage.Current.Add(level);
        run(0.5f);
    }

    public void run(float seconds)
    {
        for (; seconds > 0; seconds -= 0.05f) Stage.Current.Step(0.05f);
    }

    /// <summary>Sends a unit to a tile as a player does.</summary>
    public void move(PiecesLogic unit, int to)
    {
        unit.selected(unit.mBoardTileLogic!);
        Assert.True(unit.supportMoveTo(tile(to)), $"tile {to} is out of reach");
        unit.findAndShowAlonePath(tile(to));
        unit.moveToTarget();
    }

    public void Dispose()
    {
        board?.Node.DestroyNow();
        Log.Written -= hear;
        Stage.Reset();
        Files.Content = m_before;
        Files.Finish();
        Files.Own = null;
        Directory.Delete(m_content, recursive: true);
        Directory.Delete(m_own, recursive: true);
        m_restore?.Invoke();
        Assert.Empty(problems);
    }

    private void hear(LogLevel level, string text, string trace)
    {
        if (level != LogLevel.Info) problems.Add(text);
    }

    private static PiecesData record(int type, int player) => new() { mPiecesIdx = type, mPlayerId = player, mCampId = player, countryIdx = player };

    private static AI[] Graphs()
    {
        var attack = new AI { mName = "attack" };
        attack.addData(new AiData { mId = 1, isFirst = true, m_curaction = (int)ai_action.ai_action_goattack });
        return [attack];
    }

    private void Tables()
    {
        empty(GameConfigData.mTypechian);
        int classes = PTypechian.SpressIdCount;
        m_restore += () => PTypechian.SpressIdCount = classes;
        PTypechian.SpressIdCount = 0;
        SupressData.reset();
        node(pieces_type.pieces_type_land, -1);
        node(pieces_type.pieces_type_air, -1);
        node(pieces_type.pieces_type_building, -1);
        node(pieces_type.pieces_type_navy, -1);
        node(pieces_type.pieces_type_Map, -1);
        node(pieces_type.pieces_type_troop, -1);
        node((pieces_type)112, -1);
        node(pieces_type.pieces_type_infantry, 0, zoc: [0]);
        node(pieces_type.pieces_type_armor, 0, zoc: [0]);
        node(pieces_type.pieces_type_Artillery, 0);
        node(pieces_type.pieces_type_productBuilding, 2);
        node(pieces_type.pieces_type_BattleBuilding, 2);
        node(pieces_type.piece_type_MapBuild, 2);
        node(pieces_type.pieces_type_ArtilleryBuilding, 11);
        node(pieces_type.pieces_type_Submarine, 3);
        node(pieces_type.pieces_type_city, 8);
        node(pieces_type.pieces_type_airport, 8);
        node(pieces_type.pieces_type_seaport, 8);
        node(pieces_type.pieces_type_village, 8);
        foreach (pieces_type ground in (pieces_type[])[pieces_type.piece_type_pingddi, pieces_type.pieces_type_senlin, pieces_type.pieces_type_gonglu,
            pieces_type.pieces_type_haiyang])
            node(ground, 10);

        empty(GameConfigData.mPiecesConfig);
        ground(Plain, pieces_type.piece_type_pingddi, 25);
        ground(Forest, pieces_type.pieces_type_senlin, 50);
        ground(Road, pieces_type.pieces_type_gonglu, 25);
        ground(Sea, pieces_type.pieces_type_haiyang, 25);
        unit(Rifle, pieces_type.pieces_type_infantry, 75, 1, "0,1,6,8,15");
        unit(Tank, pieces_type.pieces_type_armor, 100, 1, "0,1,6,15");
        unit(Scout, pieces_type.pieces_type_infantry, 75, 1, "0,1,6,15", hides: [14]);
        unit(Gun, pieces_type.pieces_type_Artillery, 50, 3, "0,1,6", least: 2);
        unit(Plane, pieces_type.pieces_type_air, 200, 1, "0,1,4,6,15");
        unit(Truck, pieces_type.pieces_type_armor, 100, 0, "1,7,9", carries: [4]);
        unit(Town, pieces_type.pieces_type_city, 0, 0, "2,3,9,16");
        unit(Airfield, pieces_type.pieces_type_airport, 0, 0, "2,7,9,14", carries: [1]);
        unit(Pillbox, pieces_type.pieces_type_ArtilleryBuilding, 0, 2, "0,6");
        unit(Mine, (pieces_type)112, 0, 1, "0,6", hides: [23], attack: PAttackType.PAttackType_SelfExplosion);

        empty(GameConfigData.mLevelDatas);
        empty(GameConfigData.mGeneralDatas);
        empty(GameConfigData.mTerrainAffect);
        GameConfigData.mTerrainAffect[14] = new() { [pieces_type.pieces_type_infantry] = [0, 20] };
        empty(GameConfigData.mTroopExpData);
        for (int rank = 0; rank <= 50; rank++)
            GameConfigData.mTroopExpData[rank] = new TroopExpInfo { m_id = rank, m_totalExp = rank * 100, m_nextExp = rank == 50 ? 1_000_000 : 100 };
        empty(GameConfigData.mScatterParamConfig);
        foreach (ScatterParamType id in Enum.GetValues<ScatterParamType>()) GameConfigData.mScatterParamConfig[(int)id] = new ScatterParamData();
        set(ScatterParamType.cattack_reducestart, 2);
        set(ScatterParamType.cattack_reducenum, 20);
        set(ScatterParamType.cattack_reducelimit, 50);
        set(ScatterParamType.critical_percent_limit, 45);
        set(ScatterParamType.dodge_percent_limit, 30);
        set(ScatterParamType.healrange_city, 1);
        set(ScatterParamType.healnum_city, 10);
    }

    /// <summary>Empties a table for this battle.</summary>
    private void empty<K, V>(OrderedDictionary<K, V> table) where K : notnull
    {
        KeyValuePair<K, V>[] rows = [.. table];
        m_restore += () =>
        {
            table.Clear();
            foreach ((K id, V row) in rows) table.Add(id, row);
        };
        table.Clear();
    }

    private static void set(ScatterParamType id, float value) => GameConfigData.mScatterParamConfig[(int)id].mParamValue = value;

    private static void node(pieces_type type, int above, List<int>? zoc = null) =>
        GameConfigData.mTypechian[type] = new PTypechian { type = type, previous = (pieces_type)above, mName = type.ToString(), mZocTypes = zoc };

    private static void unit(int id, pieces_type kind, int move, int range, string functions, int least = 0,
        List<int>? carries = null, List<int>? hides = null, PAttackType attack = PAttackType.PAttackType_Self)
    {
        bool building = GameConfigData.isPieceTypeOf(kind, pieces_type.pieces_type_building);
        GameConfigData.mPiecesConfig[id] = new PiecesConfig
        {
            mIdx = id, mType = kind, mName = "unit " + id, mPrefabPath = "test", mHp = 100, mDamage = range > 0 ? 40 : 0, mDefense = 10,
            mMoveDistance = move, mAttackDistance = range, m_minAtkDis = least, mShiye = 2, m_bulletCap = 10, m_oilCap = move > 75 ? 50 : 0, mCostGongOil = 5,
            mCostMove = attack == PAttackType.PAttackType_SelfExplosion || building && range == 0 ? 25 : 1000,
            m_moveLimit = kind == pieces_type.pieces_type_air ? [] : [17], mFunction = functions.Split(',').Sum(bit => 1 << int.Parse(bit)),
            mLoadAbleType = carries, m_loadingCap = carries == null ? 0 : 2, mCostLoadCap = 1, mStealthAbleType = hides, mAtkType = attack,
            mAtkAIName = "attack", mDefAiName = "attack", m_dropExp = 20, m_productedIdx = [], mRuinPieceIdx = -1, extraSpecialSkill = -1,
        };
    }

    private static void ground(int id, pieces_type kind, int cost) =>
        GameConfigData.mPiecesConfig[id] = new PiecesConfig { mIdx = id, mType = kind, mName = "ground", mCostMove = cost };
}
