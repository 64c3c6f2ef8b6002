namespace Sandtable.Game;

/// <summary>Keeps the board's books in step with what the units do: input, fog, morale, counters, encounters, the end.</summary>
public sealed partial class BoardLogic
{
    private static readonly PEvent[] Heard =
    [
        PEvent_piecesDie, PEvent_readyMove, PEvent_moveEnd, PEvent_occupy, PEvent_attackEnd,
        PEvent_PiecesLoad, PEvent_PiecesUnload, PEvent_PiecesRemove, PEvent_Supply,
    ];

    public void onPiecesEvent(PEvent what, DataBundle? bundle)
    {
        if (bundle == null) return;
        PiecesLogic? unit = what switch
        {
            PEvent_readyMove => bundle.getValue<PiecesLogic?>("Pieces", null),
            PEvent_piecesDie => bundle.getValue<PiecesLogic?>("die", null),
            PEvent_occupy => bundle.getValue<PiecesLogic?>("occupied", null),
            PEvent_attackEnd => bundle.getValue<PiecesLogic?>("attacker", null),
            PEvent_Supply => bundle.getValue<PiecesLogic?>("target", null),
            _ => bundle.getValue<PiecesLogic?>("pieces", null),
        };
        if (unit == null) return;
        switch (what)
        {
            case PEvent_readyMove:
                onPiecesStartMove(unit);
                break;
            case PEvent_moveEnd:
                onPiecesMoved(unit, bundle.getValue("PreTileId", 0));
                break;
            case PEvent_piecesDie:
                PiecesLogic? killer = bundle.haskey("killer") ? bundle.getValue<PiecesLogic?>("killer", null) : null;
                if (!unit.IsAi())
                {
                    removeUnUsedPieces(unit);
                    delTroopInBoard(unit.TroopId);
                }
                forgetIfSelected(unit);
                PiecesDie(unit, killer);
                break;
            case PEvent_attackEnd when !unit.IsAi():
                if (unit.IsAttack) unit.countAsAble(false);
                lookAround();
                break;
            case PEvent_occupy:
                onOccupied(unit, bundle.getValue<PiecesLogic>("occupier", null!), bundle.getValue("oldcamp", -1));
                break;
            case PEvent_PiecesRemove:
                forgetIfSelected(unit);
                calcuCrossMorale(unit.mBoardTileLogic);
                removeUnUsedPieces(unit);
                recountUnits();
                break;
            case PEvent_PiecesLoad:
                SkillManager.MainSkillUnSelect(unit);
                calcuCrossMorale(getTileDataByIdx(bundle.getValue("tileId", -1)));
                removeUnUsedPieces(unit);
                if (!isPlayedByComputer) setCurSelectTile(bundle.getValue<PiecesLogic?>("loader", null)?.mBoardTileLogic);
                break;
            case PEvent_PiecesUnload when unit.mBoardTileLogic is { } tile:
                calcuCrossMorale(tile);
                cheackZaoYuZhan(unit);
                strikeNewcomer(unit, tile);
                break;
            case PEvent_Supply when (bundle.getValue("param", 0) & 2) != 0 && !unit.IsAttack
                && (unit.PreTileId < 0 || unit.PreTileId == unit.getTileId()):
                unit.IsMoved = false; // it stood only for want of fuel
                if (!unit.IsAi()) unit.countAsAble(true);
                break;
        }
    }

    public void onPiecesStartMove(PiecesLogic unit)
    {
        if (!isAiContral()) setTouchFuntion(false);
    }

    public void onPiecesMoved(PiecesLogic unit, int preTileId)
    {
        if (!isAiContral()) setTouchFuntion(true);
        if (unit.mBoardTileLogic is not { } tile) return;
        cheackZaoYuZhan(unit); // before the fog lifts: who is seen in time does not surprise
        mStartMoveTile = getTileDataByIdx(preTileId);
        updateMiWu(tile, unit.PieceCampId == getUserCamp() ? mStartMoveTile : null);
        if (unit.PreTileId >= 0 && unit.hasAntiStealthAbility()) letHide(unit, mStartMoveTile);
        strikeNewcomer(unit, tile);
        calcuSurroundCrossMorale(mStartMoveTile);
        calcuCrossMorale(tile);
        if (!isAiContral())
        {
            if (InZaoyuzhan) clearSelected(); // until the exchange is over
            else setCurSelectTile(tile);
        }
        if (InZaoyuzhan || !unit.mMoveFlagVisible) removeUnUsedPieces(unit);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_StandHere, 0, unit, tile);
        updateBranchTask();
        if (mRuinsList.Find(ruin => ruin.m_tileId == tile.mTile.mIdx) is { } under)
        {
            tile.removeRuins();
            mRuinsList.Remove(under);
        }
    }

    public void PiecesDie(PiecesLogic unit, PiecesLogic? killer)
    {
        bool friend = unit.PieceCampId == getUserCamp();
        if (unit.mBoardTileLogic is { } grave && (friend || !grave.isInFog()) && !unit.isDiLei()) m_turnDieObjList.Add(grave);
        mPlayerPopulaceNum -= populationOf(unit);
        updatePopulationUI();
        if (friend)
        {
            UpdateDieMiWu(unit.mBoardTileLogic, unit);
            if (!unit.IsPlayerAi())
            {
                noteLoss(unit, killer != null ? LossCause.by(killer) : unit.mHarm);
                mShow.tell(new BattleNews.Lost(unit));
            }
        }
        recountUnits();
        if (!IsFast && AILogic.Instance?.m_skipAIEft != true) mShow.sound(friend ? "morale_down" : "morale_up");
        if (!friend && (killer == null || !killer.IsAi())) noteKill(unit);
        handlePiecesKill(unit, killer);
        calcuCrossMorale(unit.mBoardTileLogic);
        updateBranchTask();
        checkWin();
    }

    /// <summary>The killer and his general learn from it.</summary>
    public void handlePiecesKill(PiecesLogic? unit, PiecesLogic? killer)
    {
        if (unit == null || killer == null) return;
        if (!killer.IsAi() && killer.GeneralIdx >= 0 && PlayerData.hasGeneral(killer.GeneralIdx))
        {
            pieces_type type = Global.getMainPieceType(killer.getPieceType());
            killer.addCommandKillNum(type, 1);
            if (ConstantData.GENERAL_MEDAL_KILL.Contains(killer.getCommandKillNum(type))) mShow.commandMedal(killer, type);
        }
        killer.addExp(killer, DamageRules.killExp(unit.Rank, killer.Rank, unit.ConfigData.m_dropExp), false);
        killer.setTroopKilledNumm(Global.getMainPieceType(unit.getPieceType()));
    }

    public void addCountryAllPieceMorale(int playerId, int amount)
    {
        foreach (PiecesLogic unit in unitsOf(playerId))
            if (unit.getMoveDistance() > 0) unit.addShiqi(amount);
        if (!IsFast) mShow.sound(amount > 0 ? "morale_up" : "morale_down");
    }

    /// <summary>The registry has moved a unit to another player; what comes to the user can act at once in his turn.</summary>
    public void onPiecesPlayerChanged(PiecesLogic unit, int oldPlayerId, int newPlayerId)
    {
        recountUnits();
        removeUnUsedPieces(unit);
        if (newPlayerId != getUserPlayerId())
        {
            forgetIfSelected(unit); // it takes no more orders
            return;
        }
        if (!isAiContral())
        {
            addUnUsedPieces(unit);
            unit.IsMoved = unit.IsAttack = false;
        }
        unit.initActionFlag();
    }

    private void onOccupied(PiecesLogic building, PiecesLogic occupier, int oldCamp)
    {
        if (building.PiecesIdx == (int)pieces_type.pieces_type_city) mCurOccpuyTownNum++;
        int place = building.mBoardTileLogic!.mTile.mIdx;
        if (oldCamp == getUserCamp()) mLostPlaces.Add(place);
        else if (occupier.PieceCampId == getUserCamp()) mLostPlaces.Remove(place);
        addCountryAllPieceMorale(occupier.PlayerId, ConstantData.OCCUPY_MORALE_UP);
        UpdateOccupyMiWu(building.mBoardTileLogic!, building, oldCamp);
        if (!occupier.IsAi() && building.ConfigData.mGivePopulation > 0)
        {
            mPlayerPopulaceNumMax += building.ConfigData.mGivePopulation;
            updatePopulationUI();
        }
        mShow.tell(new BattleNews.Taken(building, occupier));
        if (!IsFast) mShow.captured(building, occupier);
        updateBranchTask();
        refreshCommands(); // the capturer's card tells of his morale and of the building
        judgeCapture(building);
    }

    /// <summary>A fight changes what the selected unit can do, also if it was only chosen while the shots flew.</summary>
    private void lookAround()
    {
        if (mIsPrepareMedalCure || mCurSelectedTile is not { awaited: null } tile) return; // an order waits for a tile
        if (tile.getTopPieces() is not { } chosen || chosen.PlayerId != getUserPlayerId()) return;
        switch ((pieces_state)chosen.mState)
        {
            case pieces_state.decisionMove: // whoever has fallen is no target any more
                chosen.attackAbleTile.RemoveAll(place => place.getAttackAblePieces(chosen) == null);
                chosen.showAttackAblePath();
                break;
            case pieces_state.selected or pieces_state.free:
                tile.tileUnSelected();
                if (!chosen.IsMoved || !chosen.IsAttack) tile.tileSelected();
                refreshCommands();
                break;
        }
    }

    private void strikeNewcomer(PiecesLogic unit, BoardTileLogic tile)
    {
        if (getTopZaoyuzhanAttacker() is not { } attacker) return;
        unit.clearAllMoveEndCallback();
        excuteZaoYuZhanAtk(attacker, tile, true);
    }

    /// <summary>A unit with an eye for hidden ones has left: they may hide again.</summary>
    private void letHide(PiecesLogic unit, BoardTileLogic? left)
    {
        foreach (PiecesLogic other in left?.getSurroundAttackAblePiecesMismatchCamp(unit.PieceCampId, unit.getShiyeVal(), true) ?? []) other.checkSelfStealth();
    }

    /// <summary>Whoever is gone leaves neither card nor frame behind.</summary>
    private void forgetIfSelected(PiecesLogic gone)
    {
        if (mCurSelectedTile != null && mCurSelectedTile == gone.mBoardTileLogic && !gone.isDiLei()) clearSelected();
    }

    /// <summary>Once for each: a plane that is about to fall has been counted already.</summary>
    private void noteLoss(PiecesLogic unit, LossCause cause)
    {
        if (unit.mIsCountedAsLost) return;
        unit.mIsCountedAsLost = true;
        if (unit.TroopId >= 0) mLostPiecesNum.TryAdd(unit.TroopId, 10000);
        else mLostPiecesNum[unit.PiecesIdx] = mLostPiecesNum.GetValueOrDefault(unit.PiecesIdx) + 1;
        mLosses.Add(new(unit.TroopId >= 0 ? unit.TroopId : unit.PiecesIdx, cause));
        AllLost++;
    }

    private void noteKill(PiecesLogic unit)
    {
        CurKillNum++;
        mKillNumInTurn++;
        mBoardData.curKillTagPieces[unit.PiecesTag] = mBoardData.curKillTagPieces.GetValueOrDefault(unit.PiecesTag) + 1;
        switch (Global.getMainPieceType(unit.getPieceType()))
        {
            case pieces_type.pieces_type_air: mCurKillAirNum++; break;
            case pieces_type.pieces_type_infantry: mCurKillBubingNum++; break;
            case pieces_type.pieces_type_Artillery: mCurKillHuoPaoNum++; break;
            case pieces_type.pieces_type_armor: mCurKillZhanCheNum++; break;
        }
    }

    private void listen()
    {
        foreach (PEvent heard in Heard) PiecesEventManager.addListener(heard, onPiecesEvent);
        BroadcastCenter.addListener(ConstantData.TRIGGERUPDATEMIWU, UpdateMiWu);
    }
}
