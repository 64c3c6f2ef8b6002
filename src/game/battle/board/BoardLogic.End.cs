namespace Sandtable.Game;

public enum DefeatCause { PlaceLost, TimeUp, OrderFailed }

/// <summary>Decides after every death, capture and turn whether the user has won, has lost or plays on.</summary>
public sealed partial class BoardLogic
{
    internal const int Failed = 0, Done = 1, Running = 2;

    private BattleOutcome? mOutcome;

    /// <summary>The building whose capture has decided the battle, if it was one.</summary>
    public PiecesLogic? mDecisive { get; private set; }

    public int lastRound => mBoardData.lastRound;

    public bool checkWin()
    {
        if (isOver || mCurrentState == gameState.gameState_deploy) return false;
        int result = checkGameEnd();
        if (result == Running) return false;
        GameOver(result == Done);
        return true;
    }

    private void judgeCapture(PiecesLogic building)
    {
        mDecisive = building;
        if (!checkWin()) mDecisive = null;
    }

    /// <summary>Ends the battle, once: what the troops have learnt goes to the profile, then the result shows.</summary>
    public void GameOver(bool win)
    {
        if (isOver) return;
        Global.mIsTeaching = false;
        if (win)
        {
            for (int slot = 0; slot < mBoardData.SpecialTroopNum; slot++)
                PlayerData.getTroopData(mBoardData.getSpecialTroopId(slot))?.addTroopBattleNum();
            mBoardData.updateBranchTask(true);
        }
        setGameState(gameState.gameState_over);
        setTouchFuntion(false);
        handOver(RoundCount + 1);
        if (!IsSelfPlaying) settle(win);
        DeleteRecord();
        if (IsFast || !GameEventManager.letStoryEnd(() => mShow.gameOver(win))) mShow.gameOver(win);
        if (levelData() is { } level) BattleReport.ended(level, win, mBoardData.m_curproductorbuildNum);
    }

    /// <summary>Grants what the battle has brought, once; none in a battle of no level.</summary>
    public BattleOutcome? settle(bool win) => mOutcome ??= levelData() is { } level ? new BattleOutcome(this, level, win) : null;

    public void updateBranchTask()
    {
        mBoardData.updateBranchTask(false);
        mShow.updateTasks();
    }

    /// <summary>0 is defeat, 1 victory, 2 the battle goes on.</summary>
    public int checkGameEnd()
    {
        List<int> any = [], all = [];
        GameTaskData[] tasks = mBoardData.m_GameTask ?? [];
        foreach (GameTaskData task in tasks)
            if (task.m_isFailCondition && checkMainTaskState(task) == Failed) return Failed;
        foreach (GameTaskData task in tasks)
        {
            if (task.m_isFailCondition) continue;
            if (task.m_operateType == (int)OperateType.type_or) any.Add(checkMainTaskState(task));
            else if (task.m_operateType is (int)OperateType.type_none or (int)OperateType.type_and) all.Add(checkMainTaskState(task));
        }
        if (all.Count > 0 && all.TrueForAll(state => state == Done) || any.Contains(Done)) return Done;
        return any.Exists(state => state != Failed) || all.Exists(state => state != Failed) ? Running : Failed;
    }

    /// <summary>All is lost and the story brings nobody: the user could only end turns until the last round.</summary>
    private bool isWipedOut() =>
        AllLost > 0
        && !PieceManager.mInstance!.getPieceDatasByCamp(mBoardData.getUserCampId()).Exists(unit => !unit.isDead() && isOurs(unit))
        && !Array.Exists(mBoardData.mGameEvents ?? [], bringsTroops);

    private static bool bringsTroops(GameEventEx story) =>
        !story.m_isTrigger && Array.Exists(story.m_eventData, action =>
            (GameEventEx.GameEventType)action.m_eventType is GameEventType_AddTroop or GameEventType_ChangePlayer);

    /// <summary>Why the battle is lost.</summary>
    public DefeatCause defeatCause()
    {
        GameTaskData[] failed = [.. (mBoardData.m_GameTask ?? []).Where(task => checkMainTaskState(task) == Failed)];
        if (Array.Exists(failed, task => (GameMianTask)task.m_taskType is GameMianTask.GameMianTask_protectedTargets
            or GameMianTask.GameMianTask_protectedTargetsAll))
            return DefeatCause.PlaceLost;
        return Array.Exists(failed, task => task.m_TurnNum >= 0 && RoundCount > task.m_TurnNum) ? DefeatCause.TimeUp : DefeatCause.OrderFailed;
    }

    public int checkMainTaskState(GameTaskData task)
    {
        var kind = (GameMianTask)task.m_taskType;
        bool late = task.m_TurnNum >= 0 && RoundCount > task.m_TurnNum;
        if (late && kind is GameMianTask.GameMianTask_protectedTargets or GameMianTask.GameMianTask_protectedTargetsAll) return Done;
        PieceManager units = PieceManager.mInstance!;
        PiecesLogic?[] listed = task.m_objList ?? [];
        switch (kind)
        {
            case GameMianTask.GameMianTask_occupyAllCity:
                return stateOf(late, !units.getPieceDatasByMismatchCamp(getUserCamp()).Exists(unit => unit.canOccupied() && unit.ConfigData.mHp > 0));
            case GameMianTask.GameMianTask_clearEnemy:
                return stateOf(late, noEnemyLeft());
            case GameMianTask.GameMianTask_occupyTargets:
                return stateOf(late, !Array.Exists(listed, unit => exists(unit) && unit!.canOccupied() && !isOurs(unit)));
            case GameMianTask.GameMianTask_clearTarget:
                return stateOf(late, !Array.Exists(listed, unit => exists(unit) && (unit!.canOccupied() ? !isOurs(unit) : !unit.isDead())));
            case GameMianTask.GameMianTask_protectedTargets:
                return noEnemyLeft() ? Done : Array.Exists(listed, isSafe) ? Running : Failed;
            case GameMianTask.GameMianTask_protectedTargetsAll:
                return noEnemyLeft() ? Done : Array.TrueForAll(listed, isSafe) ? Running : Failed;
            case GameMianTask.GameMianTask_movetToDestination:
                return late ? Failed : marchState(task, listed);
            case GameMianTask.GameMianTask_resourceReachToNum:
                return resourceState(task, late);
            case GameMianTask.GameMianTask_KillReachToNum:
                return !late && Array.Exists(listed, unit => unit?.isDead() == false) && CurKillNum >= task.mTargetValue ? Done : Failed;
            case GameMianTask.GameMianTask_ReachToTargetPoint:
                return late ? Failed : visitState(task, listed);
            case GameMianTask.GameMianTask_AlivePiecesReachToNum:
                return stateOf(late, units.getPieceDatasWithType((pieces_type)task.m_alivetype, getUserCamp())
                    .Count(unit => !unit.IsAi()) >= task.m_alivevalue);
            case GameMianTask.GameMianTask_KillEnemyReachToNum:
                return !late && CurKillNum >= task.m_killEnemyValue ? Done : Failed;
            case GameMianTask.GameMianTask_ProductBuildingReachToNum:
                return !late && mBoardData.m_curproductorbuildNum >= task.m_productorBuildValue ? Done : Failed;
            default:
                return Running;
        }
    }

    private static int stateOf(bool late, bool done) => late ? Failed : done ? Done : Running;

    private bool noEnemyLeft() => !PieceManager.mInstance!.getEnemy(getUserPlayerId())
        .Exists(unit => !unit.isDead() && !unit.isDiLei() && !(unit.canOccupied() && unit.ConfigData.mHp <= 0));

    private bool isOurs(PiecesLogic unit) => unit.PieceCampId == getUserCamp();

    private static bool exists(PiecesLogic? unit) => unit != null && PieceManager.mInstance!.isPiecesExist(unit);

    private bool isSafe(PiecesLogic? unit) => exists(unit) && !unit!.isDead() && (!unit.canOccupied() || isOurs(unit));

    private static int marchState(GameTaskData task, PiecesLogic?[] listed)
    {
        for (int i = 0; i < listed.Length; i++)
        {
            if (listed[i] is not { } unit || unit.isDead()) return Failed;
            int target = task.getTileIdByIndex(i);
            unit.setMoveToTargetAIDestination(target);
            if (unit.getTileId() != target) return Running;
        }
        return Done;
    }

    private int resourceState(GameTaskData task, bool late)
    {
        (bool gold, bool oil, bool steel) = (getMaterialNum(materials.materials_qian) >= task.mGoldResource,
            getMaterialNum(materials.materials_oil) >= task.mOilResource, getMaterialNum(materials.materials_steel) >= task.mIronResource);
        if (late) return gold || oil || steel ? Running : Failed;
        return task.m_TurnNum >= 0 && gold && oil && steel ? Done : Running;
    }

    private int visitState(GameTaskData task, PiecesLogic?[] listed)
    {
        for (int i = 0; i < listed.Length; i++)
            if (listed[i] is { } unit && unit.getTileId() == task.getTileIdByIndex(i)) mBoardData.AddOccupyTilePiecesGUID(unit.m_guid);
        if (mBoardData.GetOccupyTilePiecesGUIDCount() >= listed.Length) return Done;
        return Array.TrueForAll(listed, unit => unit?.isDead() != false) ? Failed : Running;
    }
}
