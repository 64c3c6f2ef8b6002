namespace Sandtable.Game;

/// <summary>
/// Every unit of the running battle by the player that owns it, and the units inside transports, which stand on no
/// tile. All walks go by player in the order in which each first got a unit, then in the order of joining.
/// </summary>
public sealed partial class PieceManager
{
    private static PieceManager? m_instance;

    public BoardLogic mBoardLogic;
    public OrderedDictionary<int, List<PiecesLogic>> mPieces = []; // units of nobody stand under -1
    public List<PiecesLogic> mLoadedPieces = [];

    private PieceManager(BoardLogic board) => mBoardLogic = board;

    public static PieceManager? mInstance
    {
        get
        {
            if (m_instance == null) Log.Error("PieceManager is not initialised");
            return m_instance;
        }
    }

    public static void init(BoardLogic board)
    {
        m_instance = new PieceManager(board);
        PiecesEventManager.addListener(PEvent_PiecesLoad, m_instance.onPiecesLoaded);
        PiecesEventManager.addListener(PEvent_PiecesUnload, m_instance.onPiecesUnLoad);
    }

    /// <summary>The running battle, if the data are its own.</summary>
    internal static BoardLogic? battleOf(BoardData data) => m_instance?.mBoardLogic is { } board && board.mBoardData == data ? board : null;

    public static void Destory()
    {
        m_instance?.mPieces.Clear();
        m_instance = null;
    }

    public PiecesLogic? createPieces(int piecesIdx, int playerId) =>
        createPieces(GameConfigData.mPiecesConfig.GetValueOrDefault(piecesIdx), playerId);

    /// <summary>Makes a bare unit and registers it; the caller fills its record.</summary>
    public PiecesLogic? createPieces(in PiecesConfig config, int playerId)
    {
        if (string.IsNullOrEmpty(config.mPrefabPath))
        {
            Log.Error("A unit has no template");
            return null;
        }
        var unit = new PiecesLogic { mBoardLogic = mBoardLogic };
        unit.mPiecesData.mPiecesIdx = config.mIdx;
        new Node(config.mPrefabPath + "(Clone)").Add(unit);
        addPieces(unit, playerId);
        mBoardLogic.mShow.unitMade(unit);
        return unit;
    }

    public static void addPieces(PiecesLogic unit, int playerId)
    {
        PieceManager manager = m_instance!;
        List<PiecesLogic> units = manager.listOf(playerId);
        if (units.Contains(unit))
        {
            Log.Info("addPieces mPiecesLogic already contains pl.");
            return;
        }
        units.Add(unit);
        if (Global.mCurGameMode != GameMode.GAME_MODE_MISSION || BoardLogic.levelData() is not { } level) return;
        bool own = manager.mBoardLogic.getCampIdByPlayerId(playerId) == manager.mBoardLogic.getUserCamp();
        unit.mPiecesData.mCurDirection = own ? level.mPlayerUnitInitDir : level.mEnemyUnitInitDir;
    }

    /// <summary>Takes the unit out of every query at once; its object stays for some seconds more.</summary>
    public void removePiece(PiecesLogic? unit, float delay)
    {
        if (unit == null)
        {
            Log.Error("PieceManager.removePiece error the param pl must be not null");
            return;
        }
        mLoadedPieces.Remove(unit);
        mPieces.GetValueOrDefault(unit.PlayerId)?.Remove(unit);
        if (delay > 0 && !mBoardLogic.IsFast) unit.Node.Destroy(delay);
        else unit.Node.Destroy();
    }

    /// <summary>Lists the units as they stood before the battle was left; who is not named comes last.</summary>
    internal void inOrder(IEnumerable<(int player, PiecesLogic? unit)> order)
    {
        KeyValuePair<int, List<PiecesLogic>>[] found = [.. mPieces];
        mPieces.Clear();
        HashSet<PiecesLogic> listed = [];
        foreach ((int player, PiecesLogic? unit) in order)
        {
            List<PiecesLogic> units = listOf(player);
            // A pontoon belongs to nobody, but stays listed with its builder
            if (unit == null || unit.PlayerId != player && !unit.typeOf(pieces_type.piece_type_MapBuild)) continue;
            if (listed.Add(unit)) units.Add(unit);
        }
        foreach ((int player, List<PiecesLogic> units) in found)
            foreach (PiecesLogic unit in units)
                if (listed.Add(unit)) listOf(player).Add(unit);
    }

    public void onPiecesPlayerChanged(PiecesLogic unit, int oldPlayerId, int newPlayerId)
    {
        mPieces.GetValueOrDefault(oldPlayerId)?.Remove(unit);
        listOf(newPlayerId).Add(unit);
    }

    public void onPiecesCountryChanged(PiecesLogic unit, int oldPlayerId, int newPlayerId) =>
        onPiecesPlayerChanged(unit, oldPlayerId, newPlayerId);

    public void onPiecesLoaded(PEvent pieceEvent, DataBundle? bundle)
    {
        if (bundle?.getValue<PiecesLogic?>("pieces", null) is { } unit) mLoadedPieces.Add(unit);
    }

    public void onPiecesUnLoad(PEvent pieceEvent, DataBundle? bundle)
    {
        if (bundle?.getValue<PiecesLogic?>("pieces", null) is { } unit) mLoadedPieces.Remove(unit);
    }

    /// <summary>All damage goes through here; a unit on several tiles takes it as one.</summary>
    public void excuteDamage(PiecesLogic unit, float damage, PiecesLogic? source, bool fromSkill) =>
        unit.wholeUnit.excuteDamage(damage, source, fromSkill);

    /// <summary>Writes the carried units; without a battle, the records that the file is to hold.</summary>
    public static void saveLoadedToBuffer(ByteWriter writer, List<PiecesData> records) => writer.Framed(body =>
    {
        List<PiecesData> loaded = m_instance?.mLoadedPieces.ConvertAll(unit => unit.mPiecesData) ?? records;
        body.Int(loaded.Count);
        foreach (PiecesData data in loaded) data.saveToFile(body);
    });

    public static void loadLoadedFromBuffer(ByteReader file, List<PiecesData> records)
    {
        ByteReader reader = file.Slice(file.Int());
        for (int left = reader.Count(4); left > 0; left--) records.Add(PiecesData.loadFromFile(reader));
    }

    /// <summary>Makes the carried units: alive and registered, but on no tile. <see cref="beginLoadedPieces"/> follows.</summary>
    public void initLoadedPieces(List<PiecesData> records)
    {
        foreach (PiecesData data in records)
        {
            PiecesLogic? unit = PiecesLogic.createByPiecesData(data, null, mBoardLogic);
            if (unit == null) continue;
            unit.Node.Active = false;
            mLoadedPieces.Add(unit);
        }
        records.Clear();
    }

    /// <summary>Carried units are inactive, so that nobody else would begin them before they are set down.</summary>
    public void beginLoadedPieces()
    {
        foreach (PiecesLogic unit in mLoadedPieces.ToArray()) unit.begin();
    }

    private List<PiecesLogic> listOf(int playerId)
    {
        if (!mPieces.TryGetValue(playerId, out List<PiecesLogic>? units)) mPieces.Add(playerId, units = []);
        return units;
    }
}
