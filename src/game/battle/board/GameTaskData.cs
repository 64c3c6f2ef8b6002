namespace Sandtable.Game;

/// <summary>Kinds of main task.</summary>
public enum GameMianTask
{
    GameMianTask_none = -1,
    GameMianTask_occupyAllCity = 0,
    GameMianTask_clearEnemy = 1,
    GameMianTask_occupyTargets = 2,
    GameMianTask_protectedTargets = 3,
    GameMianTask_clearTarget = 4,
    GameMianTask_protectedTargetsAll = 5,
    GameMianTask_movetToDestination = 6,
    GameMianTask_resourceReachToNum = 7,
    GameMianTask_KillReachToNum = 8,
    GameMianTask_ReachToTargetPoint = 9,
    GameMianTask_AlivePiecesReachToNum = 10,
    GameMianTask_KillEnemyReachToNum = 11,
    GameMianTask_ProductBuildingReachToNum = 12,
}

/// <summary>Group of a main task in the end check.</summary>
public enum OperateType
{
    type_none = -1,
    type_and = 0,
    type_or = 2,
}

/// <summary>A main task. A value: whoever asks the battle for one gets a copy that shares the arrays.</summary>
public partial struct GameTaskData
{
    public int m_taskType;
    public int m_TurnNum; // turn limit, negative for none
    public int[]? mPiecesGuids;
    public PiecesLogic?[]? m_objList;
    public BoardTileLogic?[]? m_tileList;
    public int[]? m_tileListId;
    public int m_operateType;
    public bool m_isFailCondition;
    public int mTargetValue;
    public int m_alivetype;
    public int m_alivevalue;
    public int m_killEnemyValue;
    public int m_productorBuildValue;
    public int mGoldResource;
    public int mOilResource;
    public int mIronResource;

    public readonly int getTileIdByIndex(int index) => TaskTargets.at(m_tileListId, index);

    public readonly void saveToFile(ByteWriter writer)
    {
        writer.Int(m_taskType);
        writer.Int(m_TurnNum);
        TaskTargets.save(writer, m_objList, mPiecesGuids);
        TaskTargets.save(writer, m_tileList, m_tileListId);
        writer.Int(m_operateType);
        writer.Bool(m_isFailCondition);
        switch ((GameMianTask)m_taskType)
        {
            case GameMianTask.GameMianTask_resourceReachToNum:
                writer.Int(mGoldResource);
                writer.Int(mOilResource);
                writer.Int(mIronResource);
                break;
            case GameMianTask.GameMianTask_KillReachToNum: writer.Int(mTargetValue); break;
            case GameMianTask.GameMianTask_AlivePiecesReachToNum:
                writer.Int(m_alivetype);
                writer.Int(m_alivevalue);
                break;
            case GameMianTask.GameMianTask_KillEnemyReachToNum: writer.Int(m_killEnemyValue); break;
            case GameMianTask.GameMianTask_ProductBuildingReachToNum: writer.Int(m_productorBuildValue); break;
        }
    }

    public void loadFromFile(ByteReader reader)
    {
        this = default;
        m_taskType = reader.Int();
        m_TurnNum = reader.Int();
        mPiecesGuids = TaskTargets.load(reader);
        m_tileListId = TaskTargets.load(reader);
        m_operateType = reader.Int();
        m_isFailCondition = reader.Bool();
        switch ((GameMianTask)m_taskType)
        {
            case GameMianTask.GameMianTask_resourceReachToNum:
                mGoldResource = reader.Int();
                mOilResource = reader.Int();
                mIronResource = reader.Int();
                break;
            case GameMianTask.GameMianTask_KillReachToNum: mTargetValue = reader.Int(); break;
            case GameMianTask.GameMianTask_AlivePiecesReachToNum:
                m_alivetype = reader.Int();
                m_alivevalue = reader.Int();
                break;
            case GameMianTask.GameMianTask_KillEnemyReachToNum: m_killEnemyValue = reader.Int(); break;
            case GameMianTask.GameMianTask_ProductBuildingReachToNum: m_productorBuildValue = reader.Int(); break;
        }
    }
}
