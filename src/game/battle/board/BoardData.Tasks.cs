namespace Sandtable.Game;

public sealed partial class BoardData
{
    /// <summary>What had to be held for a while may still be taken later, until the last of the limits.</summary>
    public int lastRound => (m_GameTask ?? []).Max(task => (int?)task.m_TurnNum) ?? -1;

    public int getGameTaskNum() => m_GameTask?.Length ?? 0;

    public int getBranchTaskNum() => mBranchTask?.Length ?? 0;

    public GameTaskData getGameTaskData(int index) => mainTask(index);

    public BranchTaskData getBranchTaskData(int index) => sideTask(index);

    public void setGameTaskData(int index, PiecesLogic?[]? units, BoardTileLogic?[]? tiles)
    {
        ref GameTaskData task = ref mainTask(index);
        task.m_objList = units;
        if (tiles != null) task.m_tileList = tiles;
    }

    public void setBranchTaskData(int index, PiecesLogic?[]? units, BoardTileLogic?[]? tiles)
    {
        ref BranchTaskData task = ref sideTask(index);
        task.m_objList = units;
        if (tiles != null) task.m_tileList = tiles;
    }

    /// <summary>Notes a task unit that reached its target tile.</summary>
    public void AddOccupyTilePiecesGUID(int guid)
    {
        if (!m_occupyTilePiecesGUID.Contains(guid)) m_occupyTilePiecesGUID.Add(guid);
    }

    public int GetOccupyTilePiecesGUIDCount() => m_occupyTilePiecesGUID.Count;

    private ref GameTaskData mainTask(int index) => ref task(m_GameTask, index, "m_GameTask");

    private ref BranchTaskData sideTask(int index) => ref task(mBranchTask, index, "mBranchTask");

    private static ref T task<T>(T[]? tasks, int index, string list)
    {
        if (tasks == null) throw new ArgumentException($"getGameTaskData error cause {list} == null", "getGameTaskData");
        if ((uint)index >= (uint)tasks.Length)
            throw new ArgumentException($"getGameTaskData error cause index < 0 || index >= {list}.Length", "getGameTaskData");
        return ref tasks[index];
    }
}
