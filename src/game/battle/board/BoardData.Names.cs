namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class BoardData
{
    public void SaveCompleteGameEventData(ByteWriter writer) => passCompletedEvents(new ProfileStream(writer));
    public void ReadCompleteGameEventData(ByteReader reader) => passCompletedEvents(new ProfileStream(reader, walksPast: false));
    public static void ReadCompleteGameEventDataForPlaceHolder(ByteReader reader) => reader.Int();
    public void SaveOccupyPiecesData(ByteWriter writer) => new ProfileStream(writer).list(m_occupyTilePiecesGUID);
    public void ReadOccupyPiecesData(ByteReader reader) => new ProfileStream(reader, walksPast: false).list(m_occupyTilePiecesGUID);
    public static void ReadOccupyPiecesDataForPlaceholder(ByteReader reader) => reader.Int();
    public void setBranchTaskComplete(int index) => sideTask(index).iscomplete = true;
    public int getCampDataIndexById(int campId) => mCampData.FindIndex(camp => camp.mId == campId);
    public CampData? getCameDataByCampId(int campId) => mCampData.Find(camp => camp.mId == campId);
    public GameEventEx[]? GameEvents { get => mGameEvents; set => mGameEvents = value; }
    public GameTeachData? GameTeachData { get => mGameTeachData; set => mGameTeachData = value; }
    public float TileW { get => m_tileW; set => m_tileW = value; }
    public float TileH { get => m_tileH; set => m_tileH = value; }
    public int UserPlayerId { get => m_UserPlayerId; set => m_UserPlayerId = value; }
    public int TileNum_W { get => m_tileNum_W; set => m_tileNum_W = value; }
    public int TileNum_H { get => m_tileNum_H; set => m_tileNum_H = value; }
    public int RecordTeachIndex => mRecordTeachIndex;
    public GameTaskData[]? GameTask { get => m_GameTask; set => m_GameTask = value; }
    public BranchTaskData[]? BranchTask { get => mBranchTask; set => mBranchTask = value; }
    public List<int> Countries { get => mCountries; set => mCountries = value; }
    public List<int> CountrySide { get => mCountrySide; set => mCountrySide = value; }
    public int AiChangeVal { get => m_AiChangeVal; set => m_AiChangeVal = value; }
    public int AiChangeRange { get => m_AiChangeRange; set => m_AiChangeRange = value; }
    public int CurKillNum { get => mCurKillNum; set => mCurKillNum = value; }
    public int AllLost { get => mAllLost; set => mAllLost = value; }
    public int CurEnemyNum { get => m_curEnemyNum; set => m_curEnemyNum = value; }
    public int CurPlayerUnitNum { get => curPlayerUnitNum; set => curPlayerUnitNum = value; }
    public int CurProductOrBuildNum { get => m_curproductorbuildNum; set => m_curproductorbuildNum = value; }
    public static OrderedDictionary<string, int> GlobalVariableDic => globalVariableDic;
}
