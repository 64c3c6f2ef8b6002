namespace Sandtable.Game;

/// <summary>Everything about one battle that its file holds.</summary>
public sealed partial class BoardData(OrderedDictionary<int, BoardTile> tiles)
{
    private const int TroopSlots = 20;

    public OrderedDictionary<int, BoardTile> mTiles = tiles;
    public float m_tileW;
    public float m_tileH;
    public int m_tileNum_W; // columns of even rows; odd rows have one fewer
    public int m_tileNum_H;
    public int m_UserPlayerId = -1;
    public List<CampData> mCampData = []; // in turn order
    public List<int> mCountries = [];
    public List<int> mCountrySide = [];
    public int m_AiChangeVal;
    public int m_AiChangeRange;
    public TurnData? m_trunData;
    public GameTaskData[]? m_GameTask;
    public BranchTaskData[]? mBranchTask;
    public GameEventEx[]? mGameEvents;
    public GameTeachData? mGameTeachData;
    public int mRecordTeachIndex = -1;
    public int mCurKillNum;
    public int mAllLost;
    public int m_curEnemyNum;
    public int curPlayerUnitNum;
    public int m_curproductorbuildNum;
    public Dictionary<string, int> curKillTagPieces = [];
    public List<int> newcmptTasks = [];
    public float mEnemyHpPecent = 1;
    public float mEnemyAtkPecent = 1;
    public int[] m_troopIdxInGame = noTroops();
    public List<int> mUsedGeneral = [];
    public OrderedDictionary<int, GameEventData> compGameEventDic = []; // by order of completion
    public List<int> m_occupyTilePiecesGUID = [];

    /// <summary>Records of units inside transports, as the file holds them; the battle makes the units.</summary>
    public List<PiecesData> mCarried = [];

    /// <summary>Only a battle's save has it.</summary>
    public BattleCourse? mCourse;

    /// <summary>Battle variables of scripted events and side tasks; every battle begins with none.</summary>
    public static readonly OrderedDictionary<string, int> globalVariableDic = [];

    public BoardTile? getTileData(int tileId) => mTiles.GetValueOrDefault(tileId);

    public int SpecialTroopNum => m_troopIdxInGame.Length;
    public bool HasSpecialTroop => m_troopIdxInGame.Any(troop => troop != -1);
    public int UsedGeneralCount => mUsedGeneral.Count;

    public void addSpecialTroop(int slot, int troopId)
    {
        if ((uint)slot < (uint)m_troopIdxInGame.Length) m_troopIdxInGame[slot] = troopId;
        else Log.Info($"addSpecialTroop Error case index out of range,index={slot}");
    }

    public int getSpecialTroopId(int slot)
    {
        if ((uint)slot < (uint)m_troopIdxInGame.Length) return m_troopIdxInGame[slot];
        Log.Info($"getSpecialTroopId Error case index out of range,index={slot}");
        return -1;
    }

    public void addUsedGeneral(int generalId)
    {
        if (!mUsedGeneral.Contains(generalId)) mUsedGeneral.Add(generalId);
    }

    public bool isGeneralIsUsing(int generalId) => mUsedGeneral.Contains(generalId);

    public int getUserGeneral(int index)
    {
        if ((uint)index < (uint)mUsedGeneral.Count) return mUsedGeneral[index];
        Log.Info($"getUserGeneral failed cause index index <0 || index >= mUsedGeneral.Count index={index}");
        return -1;
    }

    private static int[] noTroops()
    {
        var slots = new int[TroopSlots];
        Array.Fill(slots, -1);
        return slots;
    }
}
