namespace Sandtable.Game;

/// <summary>A tap selects a tile, or is the next step of the unit that is selected.</summary>
public sealed partial class BoardLogic
{
    private const string Walls = "walls", HeldUp = "held up";

    /// <summary>The exercise, and the first two missions of a campaign.</summary>
    private static bool isFirstBattles => Global.m_curSelectCamp == CampType.campType_teach || PlayerData.getOpenLevel(Global.m_curSelectCamp) <= 1;

    /// <summary>The tile that was tapped last, and where the selected unit can neither strike nor go.</summary>
    internal BoardTileLogic? mRefused;

    public void keySelectByTouch(BoardTileLogic tile)
    {
        if (mCurrentState == gameState.gameState_deploy) return;
        mShow.disSkillPanel();
        if (TeachManager.asksForAnother(tile)) mShow.showMessage(Msg.getMsgByKey("key_tapMarkedTile"));
        else if (tile == mCurSelectedTile) sayWhatStandsBelow(tile);
        if (!TeachManager.isActive() && !suitsChoice(tile)) return;
        excuteTouchedTile(tile);
        playSelectedVoice(tile);
    }

    /// <summary>
    /// While an order waits for one of the marked tiles, a tap on another own unit, or once more on the same, gives the
    /// order up. Any other tap beside the marks is told what is awaited, and the marks come back into sight.
    /// </summary>
    private bool suitsChoice(BoardTileLogic tapped)
    {
        List<BoardTileLogic>? marked = mIsPrepareMedalCure
            ? [.. mTroopInBoard.Values.Where(unit => unit.IsPrepareMedalCure).Select(unit => unit.mBoardTileLogic).OfType<BoardTileLogic>()]
            : mCurSelectedTile?.awaited;
        if (marked == null || marked.Contains(tapped)) return true;
        bool isOwn = tapped.getTopPieces() is { } unit && unit.PlayerId == getUserPlayerId() && !unit.isBuildPiece() && !unit.isDiLei();
        bool seeksCure = isOwn && mIsPrepareMedalCure && marked.Count > 0; // he means this unit, and it can't be helped
        if (marked.Count == 0 || !seeksCure && (isOwn || tapped == mCurSelectedTile))
        {
            clearTroopMedalCureFlag();
            unSelectedCurrentTile();
            return true;
        }
        mShow.showMessage(seeksCure ? Msg.getMsgByKey("key_cureOnlyTroops", TroopCure.patientNames(this)) : Msg.getMsgByKey("key_chooseMarked"));
        mShow.bringIntoSight(marked.MinBy(tile => getDistanceByTile(tile.mTile, tapped.mTile))!.Node.Position);
        return false;
    }

    public void excuteTouchedTile(BoardTileLogic tile) => setCurSelectTile(tile);

    public void playSelectedVoice(BoardTileLogic tile)
    {
        if (tile.getTopPieces() is { mState: (int)pieces_state.selected } unit) unit.sayOneOf(unit.ConfigData.mSelectedVoice);
    }

    /// <summary>Taps a tile. None forgets the selection.</summary>
    public void setCurSelectTile(BoardTileLogic? tile)
    {
        if (isAiContral()) return;
        if (tile == null)
        {
            clearSelected();
            return;
        }
        mShow.closeMissionPanel();
        resetSelectTipTime();
        mChosenAt = Stage.Time;
        PiecesLogic? before = mCurSelectedTile?.getTopPieces();
        if (!TeachManager.canSelectedTile(tile) || isMustUsePropCureTroop(tile)) return;
        if (mRefused != tile) mRefused = null;
        if (mCurSelectedTile != null)
        {
            if (!mCurSelectedTile.nextSelectPassable(tile)) return;
            mCurSelectedTile?.tileUnSelected();
            if (SkillManager.mCurReadyMianSkillPiece is { } user && user.mBoardTileLogic != tile) SkillManager.MainSkillUnSelect(); // else it has marched
            mShow.disSkillPanel();
        }
        mRefused = null;
        mCurSelectedTile = tile;
        tile.tileSelected();
        mShow.tileSelected(tile);
        mShow.showCmd(getPiecesCmdList(tile));
        mShow.flushSkillPanel();
        mShow.setBackBtnVisiable(true);
        showGround(tile);
        if (tile.getTopPieces() is { } chosen)
        {
            tellOfSupply(chosen);
            tellOfWalls(chosen);
            tellOfBridge(chosen);
            tellOfHold(chosen);
            if (before != null) tellOfBoarding(chosen, before);
        }
        TeachManager.onTileSelected(tile);
    }

    /// <summary>At the beginning of a battle, until somebody has marched, it may be asked why the unit doesn't go.</summary>
    public bool isSecondTapNews => RoundCount <= 1 && !TeachManager.isActive() && !Array.Exists(unitsOf(getUserPlayerId()), unit => unit.PreTileId >= 0);

    /// <summary>
    /// In the first battles, as soon as a unit could strike a walled town: the infantry that is to march in must not
    /// shoot, and afterwards it is too late to say so.
    /// </summary>
    public void tellOfWalls(PiecesLogic unit)
    {
        if (mShow.mTold.Contains(Walls) || unit.IsAi() || unit.IsAttack || TeachManager.isActive() || !isFirstBattles) return;
        if (unit.mAttackFlag.Find(tile => tile.getTopPieces()?.isWalled == true)?.getTopPieces() is not { } town) return;
        mShow.mTold.Add(Walls);
        mShow.showMessage($"{PlaceNames.of(town)}: {Msg.getMsgByKey(town.howToTake()!)}");
    }

    /// <summary>Whoever drives a bridge to the river wants to lay it at once.</summary>
    private void tellOfBridge(PiecesLogic unit)
    {
        if (unit.PlayerId == getUserPlayerId() && unit.PreTileId >= 0 && unit.IsAttack && !unit.canBattleAble() && BuildOrder.putsUpFieldworks(unit)
            && BuildOrder.fieldwork(unit) != null) mShow.showMessage(Msg.getMsgByKey(BuildOrder.BeforeMarch));
    }

    /// <summary>Once in a battle: whoever has nobody to strike is to march, and nothing on the board says why he gets no farther.</summary>
    private void tellOfHold(PiecesLogic unit)
    {
        if (mShow.mTold.Contains(HeldUp) || TeachManager.isActive() || unit.PlayerId != getUserPlayerId() || unit.IsMoved || unit.isPlane()
            || unit.canStillStrike() || !isHeldUp(unit)) return;
        mShow.mTold.Add(HeldUp);
        mShow.showMessage(Msg.getMsgByKey("key_marchEndsBeside"));
    }

    /// <summary>Whoever turns from a unit to the carrier beside it may want to bring it aboard.</summary>
    private void tellOfBoarding(PiecesLogic carrier, PiecesLogic cargo)
    {
        if (TeachManager.isActive() || !BattleOrders.load.isOffered(carrier) || !BattleOrders.load.isBeside(carrier, cargo)) return;
        mShow.showMessage(carrier.checkLoadCapacity(cargo) ? Msg.getMsgByKey("key_canBoard", cargo.properName, Msg.getMsgByKey("key_Load")) : Msg.getMsgByKey(LoadOrder.NoRoom));
    }

    /// <summary>Once in a battle for ammunition and once for fuel: when a unit that begins to run short is chosen, something can be done. In the first battles also for losses.</summary>
    private void tellOfSupply(PiecesLogic unit)
    {
        if (TeachManager.isActive() || unit.PlayerId != getUserPlayerId()) return;
        if (unit.mustFlyHome || unit.isPlane() && !unit.hasFuelToMove)
        {
            mShow.showMessage(unit.flightNote!);
            return;
        }
        if (unit.supplyAdvice is not { } advice)
        {
            if (isFirstBattles && unit.recoveryAdvice is { } recovery && mShow.mTold.Add("recovery")) mShow.showMessage(recovery);
            return;
        }
        if (!mShow.mTold.Add(unit.isShortOfBullets ? "ammunition" : "fuel")) return;
        bool answers = unit.isShortOfBullets && !unit.isPao(); // guns never do
        mShow.showMessage(answers ? Msg.getMsgByKey("key_answersCost", advice) : advice);
    }

    /// <summary>Whoever taps his unit again may want the building under it.</summary>
    private void sayWhatStandsBelow(BoardTileLogic tile)
    {
        if (tile.getTopPieces() is not { } unit || unit.isBuildPiece() || unit.mState != (int)pieces_state.selected) return;
        PiecesLogic? below = tile.mPiecesLogic.Find(one => one != unit && BattleOrders.all.Any(order => order is ProduceOrder or UnloadOrder && order.isOffered(one)));
        if (below != null) mShow.showMessage(Msg.getMsgByKey("key_buildingBelow", PlaceNames.of(below)));
    }

    /// <summary>While medals are being spent on a cure, every tap means the troop to be cured.</summary>
    public bool isMustUsePropCureTroop(BoardTileLogic tile)
    {
        if (!mIsPrepareMedalCure) return false;
        if (tile.getTopPieces() is { IsPrepareMedalCure: true } unit) unit.flagTileSelected(tile);
        return true;
    }

    /// <summary>Nothing is selected any more.</summary>
    public void clearSelected()
    {
        mCurSelectedTile?.tileUnSelected();
        SkillManager.MainSkillUnSelect();
        forgetSelection();
        mShow.showCmd(null);
        mShow.disSkillPanel();
        mShow.setBackBtnVisiable(false);
    }

    public void unSelectedCurrentTile(string command = "")
    {
        mCurSelectedTile?.tileUnSelected();
        mCurSelectedTile = null;
    }

    /// <summary>Selects the same tile anew, with the commands that its unit has now.</summary>
    public void reselectCurrentTile()
    {
        if (mCurSelectedTile is not { } tile) return;
        unSelectedCurrentTile();
        setCurSelectTile(tile);
    }

    public void setCurSelectedTileStandby()
    {
        if (mCurSelectedTile?.getTopPieces() is not { } unit) return;
        BattleOrders.standby.carryOut(unit);
        reselectCurrentTile();
    }

    /// <summary>Steps a unit back out of what it was about to do; from there the next step drops the selection.</summary>
    public void cmdBack()
    {
        if (mCurSelectedTile == null) return;
        if (mCurSelectedTile.getTopPieces() is { } looked && looked.PlayerId != getUserPlayerId()) // it was only looked at, whatever it is about
        {
            clearSelected();
            return;
        }
        if (SkillManager.mCurReadyMainSkill != null)
        {
            SkillManager.MainSkillUnSelect();
            reselectCurrentTile();
            return;
        }
        switch (mCurSelectedTile.cmdBack())
        {
            case pieces_state.selected:
                reselectCurrentTile();
                break;
            case pieces_state.free:
                forgetSelection();
                mShow.showCmd(null);
                mShow.disSkillPanel();
                mShow.setBackBtnVisiable(false);
                break;
        }
    }

    public bool isSameCampWithPlayer(PiecesLogic unit) => unit.PlayerId == getUserPlayerId() || unit.PieceCampId == getUserCamp();

    private void forgetSelection()
    {
        mCurSelectedTile = mRefused = null;
        mShow.tileSelected(null);
    }

    private void showGround(BoardTileLogic tile)
    {
        foreach (PiecesData record in tile.mTile.mPieces)
        {
            bool shows = record.isTerrain() || GameConfigData.isPieceTypeOf(record.config.mType, pieces_type.piece_type_MapBuild)
                || tile.getPiecesLogicByData(record)?.canOccupied() == true;
            if (!shows) continue;
            mShow.flushMapIcon(record.config.mType, tile);
            return;
        }
        mShow.flushMapIcon(pieces_type.pieces_type_none, null);
    }
}
