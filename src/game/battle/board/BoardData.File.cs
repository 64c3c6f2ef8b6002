namespace Sandtable.Game;

/// <summary>
/// Level files and battle saves are one format: block A behind its length, then a section of later additions. What
/// stands at the end may be missing from older files.
/// </summary>
public sealed partial class BoardData
{
    /// <summary>False when the disk refuses the save; the one before it stays.</summary>
    public bool saveToFile(string path) => Files.TrySave(path, toBytes());

    public byte[] toBytes()
    {
        mRecordTeachIndex = TeachManager.getTeachIndex();
        var writer = new ByteWriter(1 << 16);
        writer.Framed(writeBlockA);
        SaveCompleteGameEventData(writer);
        SaveOccupyPiecesData(writer);
        writer.Int(globalVariableDic.Count);
        foreach ((string name, int value) in globalVariableDic)
        {
            writer.Text(name);
            writer.Int(value);
        }
        foreach (BranchTaskData task in mBranchTask ?? []) task.SaveToFile_1(writer);
        return writer.ToArray();
    }

    /// <summary>Reads a battle save or a level file; a damaged one throws <see cref="InvalidDataException"/>.</summary>
    public static BoardData loadFromFile(string path, Node? levelObject, bool saveMode) =>
        fromBytes(File.ReadAllBytes(path), levelObject, saveMode);

    /// <summary>Only size and tiles: enough to paint the ground.</summary>
    public static BoardData tilesFromFile(string path)
    {
        BoardData data = tilesFrom(new ByteReader(File.ReadAllBytes(path)));
        PiecesData.clearBuildList();
        return data;
    }

    public static BoardData fromBytes(byte[] bytes, Node? levelObject, bool saveMode)
    {
        var reader = new ByteReader(bytes);
        BoardData data = tilesFrom(reader);
        data.readEvents(reader);
        data.readAdditions(reader, levelObject, saveMode);
        data.refuseHoles(reader);
        if (saveMode) data.refuseStrangers(reader);
        return data;
    }

    private static BoardData tilesFrom(ByteReader reader)
    {
        reader.Int(); // the length of block A is for other readers
        var data = new BoardData([]);
        data.readHead(reader);
        data.readTasks(reader);
        for (int left = reader.Count(16); left > 0; left--)
        {
            BoardTile tile = BoardTile.loadData(reader);
            if (!data.mTiles.TryAdd(tile.mIdx, tile)) throw reader.Damaged($"tile {tile.mIdx} stands there twice");
        }
        return data;
    }

    /// <summary>Damage that still reads as numbers: a board with holes, or a turn of nobody.</summary>
    private void refuseHoles(ByteReader reader)
    {
        for (int row = 0; row < m_tileNum_H; row++)
            for (int column = 0; column < m_tileNum_W - row % 2; column++)
                if (!mTiles.ContainsKey(row * 1000 + column)) throw reader.Damaged($"tile {row * 1000 + column} is missing");
        if (m_trunData is not { } turn || getPlayerById(m_UserPlayerId) == null || getPlayerById(turn.m_curRoundPlayerId) == null)
            throw reader.Damaged("the turn is nobody's");
    }

    private void refuseStrangers(ByteReader reader)
    {
        foreach (BoardTile tile in mTiles.Values)
            foreach (PiecesData unit in tile.mPieces)
                if (!GameConfigData.mPiecesConfig.ContainsKey(unit.mPiecesIdx)) throw reader.Damaged($"there is no unit type {unit.mPiecesIdx}");
    }

    private void writeBlockA(ByteWriter writer)
    {
        writer.Float(m_tileW);
        writer.Float(m_tileH);
        writer.Int(m_UserPlayerId);
        writer.Int(m_tileNum_W);
        writer.Int(m_tileNum_H);
        writer.Int(m_AiChangeVal);
        writer.Int(m_AiChangeRange);
        writer.Int(mCurKillNum);
        writer.Int(mAllLost);
        writer.Int(m_curEnemyNum);
        writer.Int(curPlayerUnitNum);
        writeInts(writer, mCountries);
        writeInts(writer, mCountrySide);
        writeCamps(writer);
        TurnRecord.write(writer, m_trunData!);
        writer.Int(getGameTaskNum());
        foreach (GameTaskData task in m_GameTask ?? []) task.saveToFile(writer);
        writer.Int(getBranchTaskNum());
        foreach (BranchTaskData task in mBranchTask ?? []) task.saveToFile(writer);
        writer.Int(mTiles.Count);
        foreach (BoardTile tile in mTiles.Values) tile.saveToFile(writer);
        writer.Int(mGameEvents?.Length ?? 0);
        foreach (GameEventEx gameEvent in mGameEvents ?? []) gameEvent.writeToStream(writer);

        writer.Bool(mGameTeachData != null);
        mGameTeachData?.saveToFile(writer);
        SkillManager.saveData(writer);
        PieceManager.saveLoadedToBuffer(writer, mCarried);
        writeInts(writer, m_troopIdxInGame);
        writeInts(writer, mUsedGeneral);
        writer.Int(m_curproductorbuildNum);
        writer.Float(mEnemyHpPecent);
        writer.Float(mEnemyAtkPecent);
        writer.Int(mRecordTeachIndex);
    }

    private void writeCamps(ByteWriter writer)
    {
        writer.Int(mCampData.Count);
        foreach (CampData camp in mCampData)
        {
            writer.Int(camp.mId);
            writer.Int(camp.mControllers.Count);
            foreach (Player player in camp.mControllers)
            {
                writer.Int(player.mId);
                writer.Int(player.mCampId);
                writer.Int(player.mCountryId);
                writer.Int(player.mProductId);
            }
        }
    }

    private static void writeInts(ByteWriter writer, IReadOnlyCollection<int> values)
    {
        writer.Int(values.Count);
        foreach (int value in values) writer.Int(value);
    }

    private void readHead(ByteReader reader)
    {
        m_tileW = reader.Float();
        m_tileH = reader.Float();
        m_UserPlayerId = reader.Int();
        m_tileNum_W = reader.Int();
        m_tileNum_H = reader.Int();
        m_AiChangeVal = reader.Int();
        m_AiChangeRange = reader.Int();
        mCurKillNum = reader.Int();
        mAllLost = reader.Int();
        m_curEnemyNum = reader.Int();
        curPlayerUnitNum = reader.Int();
        mCountries = readInts(reader);
        mCountrySide = readInts(reader);
        for (int camps = reader.Count(8); camps > 0; camps--)
        {
            var camp = new CampData { mId = reader.Int() };
            for (int players = reader.Count(16); players > 0; players--)
                camp.mControllers.Add(new Player { mId = reader.Int(), mCampId = reader.Int(), mCountryId = reader.Int(), mProductId = reader.Int() });
            mCampData.Add(camp);
        }
        m_trunData = TurnRecord.read(reader);
    }

    private void readTasks(ByteReader reader)
    {
        int num = reader.Count(21);
        if (num > 0) m_GameTask = new GameTaskData[num];
        for (int i = 0; i < num; i++) m_GameTask![i].loadFromFile(reader);
        num = reader.Count(37);
        if (num > 0) mBranchTask = new BranchTaskData[num];
        for (int i = 0; i < num; i++) mBranchTask![i].loadFromFile(reader);
    }

    private void readEvents(ByteReader reader)
    {
        int num = reader.Count(33);
        if (num > 0) mGameEvents = new GameEventEx[num];
        for (int i = 0; i < num; i++)
        {
            mGameEvents![i] = new GameEventEx();
            mGameEvents[i].LoadData(reader);
        }
    }

    private void readAdditions(ByteReader reader, Node? levelObject, bool saveMode)
    {
        if (reader.AtEnd) return;
        if (reader.Bool())
        {
            mGameTeachData = levelObject?.Add<GameTeachData>() ?? new GameTeachData();
            mGameTeachData.readFromFile(reader);
        }
        if (reader.AtEnd) return;
        SkillManager.loadData(reader);
        PieceManager.loadLoadedFromBuffer(reader, mCarried);
        if (reader.AtEnd) return;
        List<int> troops = readInts(reader);
        if (troops.Count > TroopSlots) throw reader.Damaged($"{troops.Count} troop slots");
        troops.CopyTo(m_troopIdxInGame);
        if (reader.AtEnd) return;
        mUsedGeneral = readInts(reader);
        if (reader.AtEnd) return;
        m_curproductorbuildNum = reader.Int();
        if (reader.AtEnd) return;
        mEnemyHpPecent = reader.Float();
        mEnemyAtkPecent = reader.Float();
        if (reader.AtEnd) return;
        mRecordTeachIndex = reader.Int();
        if (reader.AtEnd) return;
        if (saveMode) ReadCompleteGameEventData(reader);
        else ReadCompleteGameEventDataForPlaceHolder(reader);
        if (reader.AtEnd) return;
        if (saveMode) ReadOccupyPiecesData(reader);
        else ReadOccupyPiecesDataForPlaceholder(reader);
        if (reader.AtEnd) return;
        for (int left = reader.Count(5); left > 0; left--)
        {
            string name = reader.Text();
            globalVariableDic[name] = reader.Int();
        }
        if (reader.AtEnd) return;
        for (int i = 0; i < getBranchTaskNum(); i++) mBranchTask![i].LoadFromFile1(reader);
    }

    private static List<int> readInts(ByteReader reader)
    {
        List<int> values = [];
        for (int left = reader.Count(4); left > 0; left--) values.Add(reader.Int());
        return values;
    }

    private void SaveCompleteGameEventData(ByteWriter writer)
    {
        writer.Int(compGameEventDic.Count);
        foreach ((int key, GameEventData gameEvent) in compGameEventDic)
        {
            writer.Int(key);
            gameEvent.writeToStream(writer);
        }
    }

    private void ReadCompleteGameEventData(ByteReader reader)
    {
        for (int left = reader.Count(8); left > 0; left--)
        {
            int key = reader.Int();
            var gameEvent = new GameEventData();
            gameEvent.LoadData(reader);
            compGameEventDic[key] = gameEvent;
        }
    }

    private static void ReadCompleteGameEventDataForPlaceHolder(ByteReader reader) => reader.Int();

    private void SaveOccupyPiecesData(ByteWriter writer) => writeInts(writer, m_occupyTilePiecesGUID);

    private void ReadOccupyPiecesData(ByteReader reader) => m_occupyTilePiecesGUID = readInts(reader);

    private static void ReadOccupyPiecesDataForPlaceholder(ByteReader reader) => reader.Int();
}
