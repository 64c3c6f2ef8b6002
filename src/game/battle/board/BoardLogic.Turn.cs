namespace Sandtable.Game;

/// <summary>Camps take turns in their order, and in each its players; a new round begins with the user.</summary>
public sealed partial class BoardLogic
{
    private const float ComputerStarts = 0.5f; // seconds until a computer player's first unit acts
    private const float NextCrash = 2; // seconds between two planes that fall out of fuel

    /// <summary>Over or left; nothing brings a battle back from there.</summary>
    public bool isOver => mCurrentState is gameState.gameState_over or gameState.gameState_exited;

    private bool mIsRoundToCome;

    /// <summary>A battle that ends between two rounds has counted the next one already.</summary>
    public int roundsPlayed => RoundCount - (mIsRoundToCome ? 1 : 0);

    /// <summary>Hands the turn to the next player.</summary>
    public void setNextPlayerTurn()
    {
        if (isOver) return;
        setPlayerTurn(nextPlayer(CurRoundPlayerId));
        if (isOver) return;
        if (isAiContral())
        {
            setTouchFuntion(false);
            clearSelected();
            AILogic.Instance!.startControl(CurRoundPlayerId, ComputerStarts);
            AILogic.Instance.pause = false;
            mShow.computerTurn();
        }
        else setTouchFuntion(true);
        resetSelectTipTime();
    }

    /// <summary>Ends the turn of the player before and begins the given player's.</summary>
    public void setPlayerTurn(int playerId)
    {
        TurnData turn = mBoardData.CurTurnData;
        int before = turn.m_curRoundPlayerId;
        bool isUser = playerId == getUserPlayerId(), resumed = isfirstTrunLoadFromFile;
        if (!resumed) mPlayerFreeBuildType.Clear();
        turn.m_curRoundPlayerId = playerId;
        turn.m_curRoundCamp = getCampIdByPlayerId(playerId);
        int[] stock = [.. getUserMaterials()];
        if (before != playerId)
            foreach (PiecesLogic unit in unitsOf(before))
                if (!unit.isDead()) unit.onTurnEnd(unit.CountryIdx);

        PiecesLogic[] units = unitsOf(playerId);
        if (isUser)
        {
            changeWeather(resumed);
            mPlayerUnUsedPieces = [.. units];
            setPlayerPopulationVal();
        }
        foreach (PiecesLogic unit in units.Reverse())
            if (!unit.isDead()) startTurn(unit, playerId, resumed);

        if (isUser) beginRound(stock, resumed);
        else
        {
            mCurSelectedTile?.tileUnSelected();
            AILogic.Instance!.CurPiecesAiIsEnding = true;
        }
        isfirstTrunLoadFromFile = false;
    }

    /// <summary>The user has read how the last round went: the story and his turn go on.</summary>
    public void onTurnPanelClosed()
    {
        Global.mIsLoadLevelRecord = false;
        mLostPiecesNum.Clear();
        mLostPlaces.Clear();
        mLosses.Clear();
        checkPlaneDrop();
        resetSelectTipTime();
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, RoundCount, null, null);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_previouActive, 0, null, null);
        mShow.tell(new BattleNews.TurnBegun(this));
        if (IsSelfPlaying && !isOver) AILogic.Instance!.startControl(CurRoundPlayerId, 0);
    }

    /// <summary>Lets the planes without fuel fall one after another.</summary>
    public void checkPlaneDrop()
    {
        if (isOver || GameEventManager.isEventActive()) return;
        mDropPlane.RemoveAll(plane => plane.isDead());
        if (mDropPlane.Count == 0)
        {
            if (!isAiContral()) setTouchFuntion(true);
            return;
        }
        setTouchFuntion(false);
        PiecesLogic falling = mDropPlane[0];
        mShow.cameraMove(falling.Node.Position, false, () =>
        {
            mDropPlane.Remove(falling);
            falling.planeDrop();
            after(NextCrash, checkPlaneDrop);
        });
    }

    public void flushMaterial() => mShow.flushMaterial(getUserMaterials());

    private void changeWeather(bool resumed)
    {
        TurnData turn = mBoardData.CurTurnData;
        if (resumed) turn.m_RoundCount--; // both look ahead to the round that begins
        WeatherManager.setCurAiStateByRound(turn.m_RoundCount);
        if (WeatherManager.changeByRound(turn.m_RoundCount + 1)) recountSight();
        mShow.judgeChangeWeather();
        if (resumed) turn.m_RoundCount++;
    }

    /// <param name="resumed">The save was written when the turn had begun: nothing is paid, taught or healed a second time.</param>
    private void startTurn(PiecesLogic unit, int playerId, bool resumed)
    {
        if (resumed) unit.resumeTurn();
        else
        {
            unit.AttackNum = 0;
            unit.IsMoved = unit.IsAttack = true; // its own turn start frees it
            if (RoundCount == 0 && unit.isPlane() && unit.mBoardTileLogic != null) unit.resumeOil(); // the first turn costs none
            unit.newTurnStart(playerId, true);
        }
        if (unit.isPlane() && !unit.isDead() && unit.mBoardTileLogic != null)
        {
            if (!resumed && WeatherManager.isInPlaneProtectWeather()) unit.setWeatherEffectHp();
            if (unit.getCurOil() < 0 && !unit.isDead())
            {
                unit.setHp(0);
                mDropPlane.Add(unit);
                noteDoomed(unit, resumed);
            }
        }
        bool canAct = unit.mMoveFlagVisible && unit.mBoardTileLogic != null && !unit.isDead() && !unit.IsAi();
        if (!canAct) mPlayerUnUsedPieces.Remove(unit);
    }

    /// <summary>The report of the round opens before the plane falls, and has to tell of it and of all aboard.</summary>
    /// <param name="isCounted">By the battle that was saved.</param>
    private void noteDoomed(PiecesLogic plane, bool isCounted)
    {
        if (plane.PieceCampId != getUserCamp() || plane.IsPlayerAi()) return;
        foreach (PiecesLogic cargo in plane.mLoaded) note(cargo, LossCause.aboard(plane));
        note(plane, LossCause.Fuel);

        void note(PiecesLogic lost, LossCause cause)
        {
            if (isCounted) lost.mIsCountedAsLost = true;
            else noteLoss(lost, cause);
        }
    }

    private void beginRound(int[] stock, bool resumed)
    {
        AILogic.Instance!.beginRound();
        SkillManager.Instance!.beginRound();
        if (resumed) flushMaterial();
        else mBoardData.CurTurnData.m_RoundCount++;
        int[] income = resumed ? incomeInStock() : [.. getUserMaterials().Zip(stock, (now, old) => now - old)];
        mIsRoundToCome = true;
        if (checkWin()) return;
        if (isWipedOut())
        {
            GameOver(false);
            return;
        }
        mIsRoundToCome = false;

        if (!resumed) SaveToFile();
        updateBranchTask();
        mShow.flushUnControlNum(getPlayerUnControlNum());
        mShow.showTurnPanel(this, income, AllLost, CurKillNum, new Dictionary<int, int>(mLostPiecesNum));
        mKillNumInTurn = 0;
        if (!IsFast) Global.OpenSpeedUp(PlayerData.mSpeedUpNum);
        ageRuins();
    }

    /// <summary>What the user's buildings brought before the turn was saved.</summary>
    private int[] incomeInStock()
    {
        PiecesLogic[] units = Array.FindAll(unitsOf(getUserPlayerId()), unit => !unit.isDead() && unit.mBoardTileLogic != null);
        return [.. getUserMaterials().Select((_, kind) => units.Sum(unit => unit.getProductedMaterial((materials)kind)))];
    }

    private void ageRuins()
    {
        foreach (RuinData ruin in mRuinsList.FindAll(ruin => ruin.m_round-- <= 0))
        {
            getTileDataByIdx(ruin.m_tileId)?.removeRuins();
            mRuinsList.Remove(ruin);
        }
    }

    private int nextPlayer(int playerId)
    {
        CampData camp = mBoardData.getCampDataByPlayerId(playerId)!;
        int place = camp.getIndexOfPlayerById(playerId) + 1;
        if (place < camp.mControllers.Count) return camp.mControllers[place].mId;
        int next = (mBoardData.getCampDataIndex(camp) + 1) % mBoardData.CampDataCount;
        return mBoardData.getCampDataByIndex(next)!.mControllers[0].mId;
    }

    /// <summary>A copy: units die and change hands while turns begin and end.</summary>
    private static PiecesLogic[] unitsOf(int playerId) => [.. PieceManager.mInstance!.getPiecesByPlayerId(playerId)];
}
