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
        var s = new ProfileStream(writer);
        writer.Framed(_ =>
        {
            passGround(s);
            passStory(s, null);
        });
        passProgress(s, saveMode: true);
        passCourse(s);
        return writer.ToArray();
    }

    /// <summary>Reads a battle save or a level file; a damaged one throws <see cref="InvalidDataException"/>.</summary>
    public static BoardData loadFromFile(string path, Node? levelObject, bool saveMode) =>
        fromBytes(Files.Read(path), levelObject, saveMode);

    /// <summary>Only size and tiles: enough to paint the ground.</summary>
    public static BoardData tilesFromFile(string path) => tilesFrom(new ByteReader(File.ReadAllBytes(path)));

    /// <summary>In which round a saved battle stands; 0 if the file can't tell.</summary>
    public static int roundOf(string path)
    {
        try
        {
            return tilesFrom(new ByteReader(Files.Read(path))).m_trunData?.m_RoundCount ?? 0;
        }
        catch (Exception problem) when (problem is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return 0;
        }
    }

    public static BoardData fromBytes(byte[] bytes, Node? levelObject, bool saveMode)
    {
        var reader = new ByteReader(bytes);
        BoardData data = tilesFrom(reader);
        var s = new ProfileStream(reader, walksPast: false);
        data.passStory(s, levelObject);
        data.passProgress(s, saveMode);
        if (saveMode) data.passCourse(s);
        data.refuseHoles(reader);
        if (saveMode) data.refuseStrangers(reader);
        return data;
    }

    private static BoardData tilesFrom(ByteReader reader)
    {
        PiecesData.clearBuildList(); // what another file held, perhaps a damaged one, is no construction of this one
        reader.Int(); // the length of block A is for other readers
        var data = new BoardData([]);
        data.passGround(new ProfileStream(reader, walksPast: false));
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

    private void passGround(ProfileStream s)
    {
        s.item(ref m_tileW);
        s.item(ref m_tileH);
        s.item(ref m_UserPlayerId);
        s.item(ref m_tileNum_W);
        s.item(ref m_tileNum_H);
        s.item(ref m_AiChangeVal);
        s.item(ref m_AiChangeRange);
        s.item(ref mCurKillNum);
        s.item(ref mAllLost);
        s.item(ref m_curEnemyNum);
        s.item(ref curPlayerUnitNum);
        s.list(mCountries);
        s.list(mCountrySide);
        s.list(mCampData, leastSize: 8, (ref camp) => (camp ??= new CampData()).pass(s));
        s.block(writer => TurnRecord.write(writer, m_trunData!), reader => m_trunData = TurnRecord.read(reader));
        s.array(ref m_GameTask, leastSize: 21, (ref task) => task.pass(s));
        s.array(ref mBranchTask, leastSize: 37, (ref task) => task.pass(s));
        s.records(mTiles.Values, leastSize: 4, (tile, writer) => tile.saveToFile(writer), BoardTile.loadData, tile =>
        {
            if (!mTiles.TryAdd(tile.mIdx, tile)) throw s.reader.Damaged($"tile {tile.mIdx} stands there twice");
        });
    }

    private void passStory(ProfileStream s, Node? levelObject)
    {
        s.array(ref mGameEvents, leastSize: 33, (ref one) => (one ??= new GameEventEx()).pass(s));
        if (!s.hasMore) return;
        if (s.has(mGameTeachData))
        {
            mGameTeachData ??= levelObject?.Add<GameTeachData>() ?? new GameTeachData();
            mGameTeachData.pass(s);
        }
        if (!s.hasMore) return;
        s.block(SkillManager.saveData, SkillManager.loadData);
        s.block(writer => PieceManager.saveLoadedToBuffer(writer, mCarried), reader => PieceManager.loadLoadedFromBuffer(reader, mCarried));
        if (!s.hasMore) return;
        List<int> troops = [.. m_troopIdxInGame];
        s.list(troops);
        if (troops.Count > TroopSlots) throw s.reader.Damaged($"{troops.Count} troop slots");
        troops.CopyTo(m_troopIdxInGame);
        if (!s.hasMore) return;
        s.list(mUsedGeneral);
        if (!s.hasMore) return;
        s.item(ref m_curproductorbuildNum);
        if (!s.hasMore) return;
        s.item(ref mEnemyHpPecent);
        s.item(ref mEnemyAtkPecent);
        if (!s.hasMore) return;
        s.item(ref mRecordTeachIndex);
    }

    /// <summary>What has come to pass; level files hold two zeros in place of the first two lists.</summary>
    private void passProgress(ProfileStream s, bool saveMode)
    {
        if (!s.hasMore) return;
        if (saveMode) passCompletedEvents(s);
        else s.reader.Int();
        if (!s.hasMore) return;
        if (saveMode) s.list(m_occupyTilePiecesGUID);
        else s.reader.Int();
        if (!s.hasMore) return;
        s.records(globalVariableDic, leastSize: 5,
            (variable, writer) =>
            {
                writer.Text(variable.Key);
                writer.Int(variable.Value);
            },
            reader => KeyValuePair.Create(reader.Text(), reader.Int()),
            variable => globalVariableDic[variable.Key] = variable.Value);
        if (!s.hasMore) return;
        for (int i = 0; i < getBranchTaskNum(); i++) mBranchTask![i].passTags(s);
    }

    private void passCourse(ProfileStream s)
    {
        if (s.isWriting && PieceManager.battleOf(this) is { } board) mCourse = BattleCourse.of(board);
        if (s.isWriting ? mCourse != null : s.hasMore) s.framed((mCourse ??= new BattleCourse()).pass);
    }

    private void passCompletedEvents(ProfileStream s) => s.records(compGameEventDic, leastSize: 8,
        (one, writer) =>
        {
            writer.Int(one.Key);
            one.Value.pass(new ProfileStream(writer));
        },
        reader =>
        {
            var one = KeyValuePair.Create(reader.Int(), new GameEventData());
            one.Value.pass(new ProfileStream(reader, walksPast: false));
            return one;
        },
        one => compGameEventDic[one.Key] = one.Value);
}
