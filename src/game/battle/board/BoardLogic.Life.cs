namespace Sandtable.Game;

public sealed partial class BoardLogic
{
    protected override void Awake()
    {
        AIManager.init();
        PieceManager.init(this);
        GeneralManager.init(this);
        SkillManager.init(this);
        ScienceManager.init(this);
        WeatherManager.init(this);
        SupressData.init();
        BoardData.globalVariableDic.Clear();
        mGameFirstSaved = isfirstTrunLoadFromFile = Global.mIsLoadLevelRecord;
        wake(() =>
        {
            loadGameData();
            Node.GetOrAdd<AILogic>();
            PieceManager.mInstance!.initLoadedPieces(mBoardData.mCarried);
            if (Global.mIsRemuseGame) WeatherManager.resume(levelData(), RoundCount);
            else WeatherManager.begin(levelData());
            createBoard(); // after the weather: how far units see depends on it
            if (Global.mIsLoadLevelRecord) resumeCourse();
            GameEventManager.init(this);
            GameEventManager.addStartHandleListener(onGameEventStart);
            GameEventManager.addHandleCompleteListener(onGameEventComplete);
            setGameState(gameState.gameState_init);
            FirstUpdateMiWuAndMine();
        });
    }

    private void resumeCourse()
    {
        foreach (PiecesLogic unit in PieceManager.mInstance!.mPieces.Values.SelectMany(units => units))
        {
            unit.updateOil();
            unit.updateBullet();
        }
        mBoardData.mCourse?.resume(this);
        recountUnits();
    }

    protected override void Start()
    {
        if (mCurrentState != gameState.gameState_exited) wake(open);
    }

    /// <summary>Damage may pass the reader of a battle save and show only when the battle comes to life.</summary>
    private void wake(Action step)
    {
        try
        {
            step();
        }
        catch (Exception problem) when (Global.mIsLoadLevelRecord || problem is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warn($"The battle of {Node.Name} cannot be read: {problem}");
            setGameState(gameState.gameState_exited);
            mShow.unreadable(problem.Message);
        }
    }

    private void open()
    {
        setCamerEdge();
        mShow.begin(this);
        bool deploys = Global.m_troopIdxInGame is { Length: > 0 } && !Global.mIsRemuseGame
            && Global.m_curSelectCamp != CampType.campType_teach;
        if (deploys)
        {
            setPieceFlagInDeployState(mBoardData.m_UserPlayerId);
            mShow.deploy(this);
        }
        else delayGameStart();
        if (Global.mIsLoadLevelRecord && front() is { } own) mShow.setCameraPos(own.Node.Position);
        else if (Node.Find("cameraPos") is { } cameraPos) mShow.setCameraPos(cameraPos.WorldPosition);
        recallProfile();
        SkillManager.onGameStart();
        listen();
        PieceManager.mInstance!.beginLoadedPieces();
        resumeTilemaps();
    }

    /// <summary>The user's unit nearest to an enemy whom he sees; of several the one with the most of his own around it.</summary>
    internal PiecesLogic? front()
    {
        PiecesLogic[] own = ownTroops();
        PiecesLogic[] seen = [.. PieceManager.mInstance!.getEnemy(getUserPlayerId()).Where(unit => unit.mBoardTileLogic != null && unit.isShow())];
        PiecesLogic[] foes = Array.FindAll(seen, unit => unit.getMoveDistance() > 0);
        if (foes.Length == 0) foes = seen;
        return own.OrderBy(stepsToFoe).ThenByDescending(friendsNear).FirstOrDefault();

        int? stepsToFoe(PiecesLogic unit) => foes.Min(foe => (int?)steps(unit, foe));
        int friendsNear(PiecesLogic unit) => own.Count(other => steps(unit, other) <= 3);
        int steps(PiecesLogic one, PiecesLogic other) => getDistanceByTile(one.mBoardTileLogic!.mTile, other.mBoardTileLogic!.mTile);
    }

    internal PiecesLogic[] ownTroops() =>
        Array.FindAll(unitsOf(getUserPlayerId()), unit => unit.mBoardTileLogic != null && !unit.isBuildPiece() && !unit.isDiLei());

    protected override void Update()
    {
        if (IsFast) runWaits();
        else mClock.advance(Stage.Delta);
        readTouches();
    }

    /// <summary>Runs waits without letting time pass, a limited number so that a frame always ends.</summary>
    public void runWaits(int most = 10_000)
    {
        while (most-- > 0 && mClock.jump()) { }
    }

    protected override void OnDestroy()
    {
        mClock.clear();
        PiecesLogic.clearBuildList();
        PiecesData.clearBuildList();
        BoardData.globalVariableDic.Clear();
        TeachManager.exitGame();
        GameEventManager.OnDestroy();
        GeneralManager.OnDestroy();
        PiecesEventManager.clearListeners();
        AIManager.clear();
        PiecesLogic.clearFormulaChains();
        PiecesLogic.m_maxpGuid = 0;
        SkillManager.OnDestroy();
        ScienceManager.OnDestroy();
        WeatherManager.OnDestroy();
        PieceManager.Destory();
        BroadcastCenter.removeListener(ConstantData.TRIGGERUPDATEMIWU, UpdateMiWu);
    }

    private void loadGameData()
    {
        mBoardData = BoardData.loadFromFile(fileOf(Node.Name), Node, saveMode: Global.mIsLoadLevelRecord);
        if (Global.mIsLoadLevelRecord) return;
        int[] troops = Global.m_troopIdxInGame ?? [];
        for (int slot = 0; slot < troops.Length; slot++) mBoardData.addSpecialTroop(slot, troops[slot]);
    }

    /// <summary>The file that the battle is read from.</summary>
    internal static string fileOf(string levelObject) => Global.mIsLoadLevelRecord ? Global.mWritePath + GetSaveFileName() : levelFile(levelObject);

    private static string levelFile(string levelObject) => Global.m_curSelectCamp == CampType.campType_teach
        ? Path.Combine(Files.Content, "Level_Tutorial.assets") : levelFile(levelObject.Replace("(Clone)", ""), Global.m_diffMode);

    internal static string levelFile(string levelObject, game_DiffcultMode difficulty) =>
        Path.Combine(Files.Content, $"{levelObject}_{(int)difficulty + 1}.assets");

    /// <summary>Begins the first turn a moment later.</summary>
    public void delayGameStart() => after(0.1f, () => wake(() =>
    {
        resumeTaskData();
        GameStart();
    }));

    public void setPieceFlagInDeployState(int playerId)
    {
        foreach (PiecesLogic unit in PieceManager.mInstance!.getPiecesByPlayerId(playerId)) unit.setMoveFlagVisible(false);
    }

    public void deployEnd()
    {
        disDeployEft();
        delayGameStart();
    }

    /// <summary>Ties the tasks' stored numbers to the living units and the tiles.</summary>
    public void resumeTaskData()
    {
        for (int i = 0; i < mBoardData.getGameTaskNum(); i++)
        {
            GameTaskData task = mBoardData.getGameTaskData(i);
            mBoardData.setGameTaskData(i, unitsOf(task.mPiecesGuids), tilesOf(task.m_tileListId));
        }
        for (int i = 0; i < mBoardData.getBranchTaskNum(); i++)
        {
            BranchTaskData task = mBoardData.getBranchTaskData(i);
            mBoardData.setBranchTaskData(i, unitsOf(task.mPiecesGuids), tilesOf(task.mTileIds));
        }
    }

    public void GameStart()
    {
        bindTroopGenerals();
        setPlayerTurn(mBoardData.m_UserPlayerId);
        if (isOver) return;
        if (mCurrentState == gameState.gameState_handleEvent) mPreState = gameState.gameState_runing;
        else
        {
            setGameState(gameState.gameState_runing);
            setTouchFuntion(true);
        }
        mShow.teach(this);
        if (levelData() is { } level) mShow.music(level.mMusic);
        if (!Global.mIsLoadLevelRecord) return;
        ReDisposeCompleteGameEventWhenReStartGame();
        mBoardData.mCourse?.resumeStory();
    }

    public void onGameEventStart()
    {
        if (isOver) return;
        mShow.storyBegins();
        if (mCurrentState != gameState.gameState_handleEvent)
        {
            setGameState(gameState.gameState_handleEvent);
            mtouchStateRecode = isTouchEnable();
        }
        setTouchFuntion(false);
        resetSelectTipTime();
    }

    /// <summary>The battle goes on where the story interrupted it, unless the story has ended it.</summary>
    public void onGameEventComplete()
    {
        mShow.storyEnds();
        if (mCurrentState != gameState.gameState_handleEvent) return;
        (mCurrentState, mPreState) = (mPreState, mCurrentState);
        setTouchFuntion(mtouchStateRecode);
        checkPlaneDrop();
        resetSelectTipTime();
    }

    /// <summary>The level that is fought, from the table of the chosen camp.</summary>
    public static LevelData? levelData() =>
        GameConfigData.mLevelDatas.GetValueOrDefault(Global.m_curSelectCamp)?.Find(level => level.mId == Global.curFightLevelId);

    private static PiecesLogic?[]? unitsOf(int[]? guids) =>
        guids == null ? null : Array.ConvertAll(guids, guid => PieceManager.mInstance!.getPieceLogicByGuid(guid));

    private BoardTileLogic?[]? tilesOf(int[]? ids) => ids == null ? null : Array.ConvertAll(ids, getTileDataByIdx);
}
