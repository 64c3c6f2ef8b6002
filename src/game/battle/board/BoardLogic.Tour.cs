namespace Sandtable.Game;

/// <summary>Leads the camera over the targets of a task, one after another. There is one tour at a time: a new one ends the other.</summary>
public sealed partial class BoardLogic
{
    private const float TourPause = 1.5f; // seconds at each target
    private const float TagPause = 1;

    private int mTour; // counts them

    public void showTargetTileTip(Node target) => mShow.showTargetTileTip(target);

    /// <summary>Whether there is something on the board to look at for this side task.</summary>
    public bool hasTargets(int index) => index >= 0 && index < mBoardData.getBranchTaskNum() && mBoardData.getBranchTaskData(index) is var task
        && (task.m_objList is { Length: > 0 } || task.m_tileList is { Length: > 0 } || task.targetTags is { Length: > 0 });

    /// <summary>One step of the tour over a side task; it begins with step 0.</summary>
    public void checkBranchTask(int index, int step, Action? done)
    {
        BranchTaskData task = mBoardData.getBranchTaskData(index);
        var kind = (BranchTask)task.m_taskType;
        if (kind is BranchTask.BranchTask_KillTargetTagPieces or BranchTask.BranchTask_SaveAllTagInTurn)
        {
            if (step < 1) targetTagPieces = [.. (task.targetTags ?? []).SelectMany(PieceManager.mInstance!.getPiecesDataByTag)];
            Node?[] living = [.. targetTagPieces.Select(unit => unit.IsAlive() && !unit.isDead() ? unit.Node : null)];
            visit(living, Math.Max(step, 0), TagPause, false, done, targetTagPieces);
        }
        else if (kind != BranchTask.BranchTask_TargetStandOn)
            visit([.. unitPlaces(task.m_objList), .. tilePlaces(task.m_tileList)], step, TourPause, false, done, task.m_objList);
        else visit(inTurns(task.m_objList, task.m_tileList) ?? [], step, TourPause, false, done);
    }

    /// <summary>One step of the tour over a main task. Without any target it is over at once.</summary>
    public void CameraMoveMainTaskPoint(int index, int step, Action? done)
    {
        Node?[] targets = mainTargets(index); // first: it may fill the task's list
        visit(targets, step, TourPause, true, done, mBoardData.getGameTaskData(index).m_objList);
    }

    /// <summary>The camera stays where it is from now on.</summary>
    public void endTour() => mTour++;

    private Node?[] mainTargets(int index)
    {
        GameTaskData task = mBoardData.getGameTaskData(index);
        if (task.m_taskType == (int)GameMianTask.GameMianTask_movetToDestination) return inTurns(task.m_objList, task.m_tileList) ?? [];
        if (task.m_taskType == (int)GameMianTask.GameMianTask_occupyAllCity && task.m_objList is not { Length: > 0 })
        {
            PiecesLogic[] cities = PieceManager.mInstance!.getPieceDatasWithTypeByMismatchCamp(pieces_type.pieces_type_productBuilding, getUserCamp());
            mBoardData.setGameTaskData(index, cities, null);
            task = mBoardData.getGameTaskData(index);
        }
        return task.m_objList is { Length: > 0 } units ? unitPlaces(units) : tilePlaces(task.m_tileList);
    }

    /// <param name="waitsForMissing">Whether the tour lingers also where a target is gone.</param>
    /// <param name="sought">The units among the targets: an empty tile tells that one of them hides there.</param>
    private void visit(Node?[] targets, int step, float pause, bool waitsForMissing, Action? done, IEnumerable<PiecesLogic?>? sought = null)
    {
        int tour = ++mTour;
        PiecesLogic[] hidden = [.. (sought ?? []).OfType<PiecesLogic>().Where(unit => exists(unit) && !unit.isDead() && !unit.isShow())];
        goOn(step);

        void goOn(int next)
        {
            while (!waitsForMissing && next < targets.Length && targets[next] == null) next++;
            if (tour != mTour) return;
            if (next >= targets.Length) done?.Invoke();
            else if (targets[next] is { } target && target.IsAlive())
            {
                showTargetTileTip(target);
                if (Array.Find(hidden, unit => unit.Node == target || placeOf(unit)?.Node == target) is { } unseen)
                {
                    mShow.tell(new BattleNews.TargetHidden(unseen));
                    mShow.hidesAt(target);
                }
                mShow.cameraMove(target.Position, true, () => linger(next));
            }
            else linger(next);
        }

        void linger(int at) => after(pause, () => goOn(at + 1));
    }

    private static Node?[] unitPlaces(PiecesLogic?[]? units) => Array.ConvertAll(units ?? [], unit => placeOf(unit)?.Node);

    private static BoardTileLogic? placeOf(PiecesLogic? unit) => unit == null || unit.isDead() ? null : unit.mBoardTileLogic;

    private static Node?[] tilePlaces(BoardTileLogic?[]? tiles) => Array.ConvertAll(tiles ?? [], tile => tile?.Node);

    /// <summary>Each unit and then its tile. A unit that is gone takes its tile along.</summary>
    private static Node?[]? inTurns(PiecesLogic?[]? units, BoardTileLogic?[]? tiles)
    {
        if (units == null || tiles == null) return null;
        List<Node?> places = [];
        for (int i = 0; i < units.Length; i++)
            if (placeOf(units[i]) is { } stand)
            {
                places.Add(stand.Node);
                places.Add(i < tiles.Length ? tiles[i]?.Node : null);
            }
        return [.. places];
    }
}
