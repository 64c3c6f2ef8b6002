namespace Sandtable.Game;

/// <summary>Camps take turns in their order, and in each its players; a new round begins with the user.</summary>
public sealed partial class BoardLogic
{
    private const float ComputerStarts = 1; // seconds until a computer player's first unit acts

    /// <summary>Hands the turn to the next player.</summary>
    public void setNextPlayerTurn()
    {
        if (mCurrentState == gameState.gameState_over) return;
        setPlayerTurn(nextPlayer(CurRoundPlayerId));
        if (mCurrentState != gameState.gameState_over && isAiContral())
        {
            setTouchFuntion(false);
            setCurSelectTile(null);
            AILogic.Instance!.startControl(CurRoundPlayerId, ComputerStarts);
            AILogic.Instance.pause = false;
        }
        else setTouchFuntion(true);
        resetSelectTipTime();
    }

    /// <summary>Gives a player the turn.</summary>
    public void setPlayerTurn(int playerId)
    {
        TurnData turn = mBoardData.CurTurnData;
        int before = turn.m_curRoundPlayerId;
        bool isUser = playerId == getUserPlayerId(), resumed = isfirstTrunLoadFromFile;
        turn.m_curRoundPlayerId = playerId;
        turn.m_curRoundCamp = getCampIdByPlayerId(playerId);
        if (before != playerId)
            foreach (PiecesLogic unit in unitsOf(before))
                if (!unit.isDead()) unit.onTurnEnd(unit.CountryIdx);

        PiecesLogic[] units = unitsOf(playerId);
        if (isUser) mPlayerUnUsedPieces = [.. units];
        foreach (PiecesLogic unit in units.Reverse())
        {
            if (unit.isDead()) continue;
            unit.AttackNum = 0;
            unit.IsMoved = unit.IsAttack = true;
            unit.newTurnStart(playerId, !resumed);
            if (unit.isPlane() && (resumed || RoundCount == 0)) unit.resumeOil();
            if (isUser && (!unit.mMoveFlagVisible || unit.mBoardTileLogic == null)) removeUnUsedPieces(unit);
        }
        isfirstTrunLoadFromFile = false;
        if (!isUser) return;
        if (!resumed) turn.m_RoundCount++;
        if (checkWin()) return;
        updateBranchTask();
        mKillNumInTurn = 0;
        mLostPiecesNum.Clear();
    }

    public void flushMaterial() => mShow.flushMaterial(getUserMaterials());

    /// <summary>Notes a unit that can still act this turn; buildings are not reminded of.</summary>
    public void addUnUsedPieces(PiecesLogic unit)
    {
        if (!unit.isBuildPiece() && !mPlayerUnUsedPieces.Contains(unit)) mPlayerUnUsedPieces.Add(unit);
    }

    public void removeUnUsedPieces(PiecesLogic unit) => mPlayerUnUsedPieces.Remove(unit);

    /// <summary>Makes a tile the selected one, with the unit on it.</summary>
    public void setCurSelectTile(BoardTileLogic? tile)
    {
        if (mCurSelectedTile?.getTopPieces() is { } old && !old.isDiLei()) old.unSelected(mCurSelectedTile);
        mCurSelectedTile = tile;
        if (tile?.getTopPieces() is { } unit && !unit.isDiLei() && unit.PieceCampId == getUserCamp() && !unit.IsPlayerAi()) unit.selected(tile);
    }

    public void checkPlaneDrop() => setTouchFuntion(true);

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
