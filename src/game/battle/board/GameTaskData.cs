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

    public void pass(ProfileStream s)
    {
        s.item(ref m_taskType);
        s.item(ref m_TurnNum);
        TaskTargets.pass(s, m_objList, ref mPiecesGuids);
        TaskTargets.pass(s, m_tileList, ref m_tileListId);
        s.item(ref m_operateType);
        s.item(ref m_isFailCondition);
        switch ((GameMianTask)m_taskType)
        {
            case GameMianTask.GameMianTask_resourceReachToNum:
                s.item(ref mGoldResource);
                s.item(ref mOilResource);
                s.item(ref mIronResource);
                break;
            case GameMianTask.GameMianTask_KillReachToNum: s.item(ref mTargetValue); break;
            case GameMianTask.GameMianTask_AlivePiecesReachToNum:
                s.item(ref m_alivetype);
                s.item(ref m_alivevalue);
                break;
            case GameMianTask.GameMianTask_KillEnemyReachToNum: s.item(ref m_killEnemyValue); break;
            case GameMianTask.GameMianTask_ProductBuildingReachToNum: s.item(ref m_productorBuildValue); break;
        }
    }
}
