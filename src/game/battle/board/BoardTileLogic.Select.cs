namespace Sandtable.Game;

/// <summary>What the selected tile's unit makes of the next tap.</summary>
public sealed partial class BoardTileLogic
{
    public void tileSelected()
    {
        if (getTopPieces() is not { } unit || unit.isDiLei() || unit.IsPlayerAi()) return;
        if (unit.isMapData() || unit.PieceCampId == mBoardLogic.getUserCamp()) unit.selected(this);
    }

    public void tileUnSelected()
    {
        if (getTopPieces() is { } unit && !unit.isDiLei()) unit.unSelected(this);
    }

    /// <summary>True when the tapped tile is to be selected next, false when the unit here has used the tap.</summary>
    public bool nextSelectPassable(BoardTileLogic tapped)
    {
        if (getTopPieces() is not { } unit || unit.isDiLei()) return true;
        switch ((pieces_state)unit.mState)
        {
            case pieces_state.selected:
                return !planOrStrike(unit, tapped);
            case pieces_state.decisionMove:
                return !confirmOrReplan(unit, tapped);
            case pieces_state.attacking:
                return false;
            case pieces_state.driping:
                if (tapped != this && unit.getAirDropTiles().Contains(tapped)) unit.excuteAirDrop(tapped, mBoardLogic.m_AirDropPiecesId);
                return false;
            case pieces_state.readyBuild:
                if (unit.isCanBuild(tapped)) build(unit, tapped);
                return false;
            case pieces_state.help_build:
                if (tapped != this && unit.flagListContainsTile(tapped) && tapped.getTopPieces() is { } site) unit.excuteBuildHelp(site);
                return false;
            case pieces_state.landing:
                if (BattleOrders.land.airfields(unit).Contains(tapped)) land(unit, tapped);
                return false;
            case pieces_state.suppy:
                if (tapped == this || !unit.flagListContainsTile(tapped) || tapped.getTopPieces() is not { } needy) return false;
                unit.excuteSuppy(needy);
                unit.showSuppyTiles();
                return false;
            case pieces_state.flag_choose:
                if (tapped != this && unit.flagListContainsTile(tapped)) unit.flagTileSelected(tapped);
                else if (SkillManager.preparedBy(unit) != null)
                {
                    SkillManager.MainSkillUnSelect();
                    return true;
                }
                return false;
            default:
                return true;
        }
    }

    /// <summary>The tiles of which the unit here wants one to be tapped; none while it waits for no such choice.</summary>
    public List<BoardTileLogic>? awaited => getTopPieces() is not { } unit ? null : (pieces_state)unit.mState switch
    {
        pieces_state.driping => unit.getAirDropTiles(),
        pieces_state.readyBuild => unit.mCanBuildFlag,
        pieces_state.landing => BattleOrders.land.airfields(unit),
        pieces_state.help_build or pieces_state.suppy => unit.mFlagList,
        pieces_state.flag_choose when SkillManager.preparedBy(unit) == null => unit.mFlagList,
        _ => null,
    };

    /// <summary>The unit's step back; gives its state afterwards.</summary>
    public pieces_state cmdBack()
    {
        if (getTopPieces() is not { } unit) return pieces_state.free;
        switch ((pieces_state)unit.mState)
        {
            case pieces_state.selected or pieces_state.decisionMove:
                tileUnSelected();
                break;
            case pieces_state.readyBuild:
                unit.clearBuildAbleList();
                reselect(unit);
                break;
            case pieces_state.driping or pieces_state.help_build or pieces_state.landing or pieces_state.suppy or pieces_state.flag_choose:
                reselect(unit);
                break;
        }
        return (pieces_state)unit.mState;
    }

    private void reselect(PiecesLogic unit)
    {
        unit.clearFlagList();
        unit.selected(this);
    }

    private bool planOrStrike(PiecesLogic unit, BoardTileLogic tapped)
    {
        if (unit.supportMoveTo(tapped)) plan(unit, tapped);
        else if (unit.attackAble(tapped, recompute: SkillManager.mCurReadyMianSkillPiece != unit)) // a prepared skill has chosen its targets
            strike(unit, tapped);
        else if (unit.isCanBuild(tapped)) build(unit, tapped);
        else return sayWhyNot(unit, tapped);
        return true;
    }

    /// <summary>
    /// Whoever taps an enemy near his unit wants to strike him, or to have the building or to march there. He hears why not. An enemy
    /// is selected; after a tap on free ground he keeps his unit in hand, and a second one means the tile itself, unless it is marked for a march.
    /// </summary>
    private bool sayWhyNot(PiecesLogic unit, BoardTileLogic tapped)
    {
        if (unit.IsAi() || mBoardLogic.mRefused == tapped && !unit.mMoveFlag.Contains(tapped)) return false;
        bool isBeside = HexRules.distance(mTile.mIdx, tapped.mTile.mIdx) == 1 && unit.getMoveDistance() > 0;
        string? reason = isBeside && tapped.getTopPieces() is { isWalled: true } town
            ? Msg.getMsgByKey(unit.occupyAble() ? town.howToTake()! : "key_occupyTips") : unit.whyNoAttack(tapped)
            ?? (SkillManager.preparedBy(unit) == null ? unit.whyNoMarch(tapped) : null) ?? unit.whyNoBlindShot(tapped); // a tap elsewhere calls the skill off
        if (reason == null) return false;
        mBoardLogic.mShow.showMessage(reason);
        if (reason == Msg.getMsgByKey(PiecesLogic.HiddenInWay)) unit.warn("key_hiddenHere");
        bool isEnemy = tapped.getSeenPieces() is { } seen && !seen.isMapData() && seen.PieceCampId != unit.PieceCampId && seen.attackedAble();
        if (isEnemy || TeachManager.isActive() || !unit.canStillAct) return false;
        mBoardLogic.mRefused = tapped;
        return true;
    }

    private bool confirmOrReplan(PiecesLogic unit, BoardTileLogic tapped)
    {
        if (unit.mDecisionMoveTarget == tapped)
        {
            if (!hasFuel(unit)) return true;
            bool lands = unit.isPlane() && BattleOrders.land.airfields(unit).Contains(tapped);
            flyOn(unit, () =>
            {
                unit.sayOneOf(unit.ConfigData.mMoveVoice);
                if (lands) unit.mBoardTileLogic!.land(unit, tapped);
                else unit.moveToTarget();
            });
        }
        else if (unit.supportMoveTo(tapped)) plan(unit, tapped);
        else if (unit.canStrikeFromPlan(tapped))
        {
            if (!hasFuel(unit)) return true;
            flyOn(unit, () =>
            {
                unit.sayOneOf(unit.ConfigData.mAtkVoice);
                onArrival(unit, () =>
                {
                    if (unit.mBoardTileLogic != null) unit.triggerAttack(tapped, null, false);
                });
                unit.moveToTarget();
            });
        }
        else return sayWhyNot(unit, tapped);
        return true;
    }

    /// <summary>Nobody loses a plane by a quick second click.</summary>
    private void flyOn(PiecesLogic unit, Action go)
    {
        if (unit.mDecisionMoveTarget is { } stop && unit.wouldBeLostAt(stop) && !TeachManager.isActive())
            mBoardLogic.mShow.askToLose(Msg.getMsgByKey("key_noWayBack"), Msg.getMsgByKey("key_flyOn"), "key_keepPlane", go);
        else go();
    }

    private static void strike(PiecesLogic unit, BoardTileLogic target)
    {
        unit.sayOneOf(unit.ConfigData.mAtkVoice);
        unit.triggerAttack(target, null, false);
    }

    private bool hasFuel(PiecesLogic unit)
    {
        if (unit.cheackMoveByOil()) return true;
        mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_mianskill_err_oilLimit"));
        return false;
    }

    private void plan(PiecesLogic unit, BoardTileLogic destination)
    {
        unit.findAndShowAlonePath(destination);
        unit.getAttackAbleListAtOtherTile(destination, true);
        if (unit.mineAhead != null)
        {
            unit.clearAttackAbleList(); // nobody strikes after it
            string warning = Msg.getMsgByKey("key_mineAhead");
            mBoardLogic.mShow.showMessage(unit.hasFunction(Pfunction.Pfunction_clearMine) ? $"{warning} {Msg.getMsgByKey("key_clearFromBeside")}" : warning);
            return;
        }
        if (TeachManager.isActive()) return;
        if (unit.isPlane() && BattleOrders.land.airfields(unit).Contains(destination)) mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_landedNextRound"));
        else if (unit.isPlane() && unit.needBuji() && unit.isSuppliedOn(destination)) mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_refuelsOver"));
        else if (unit.isPlane() && unit.needBuji() && destination.mPiecesLogic.Exists(below => below.isBuildPiece() && !below.isMapData() && below.PieceCampId == unit.PieceCampId))
            mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_refillAirfield")); // a village looks like a town
        if (unit.wouldBeLostAt(destination))
        {
            mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_noWayBack"));
            return;
        }
        // Said before the march, not after it
        if (mBoardLogic.planesInDanger.FirstOrDefault(plane => plane != unit && plane.needsForItself(destination)) is { } needy)
            mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_refuelsThere", needy.properName));
        if (!unit.isPlane() && !unit.occupyAble() && destination.mPiecesLogic.Exists(other => other.canOccupied() && other.PieceCampId != unit.PieceCampId)
            && mBoardLogic.mShow.mTold.Add("occupy"))
            mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_occupyTips"));
        if (unit.typeOf(pieces_type.pieces_type_land) && destination.mPiecesLogic.Exists(field => LoadOrder.transportIn(field, unit) != null))
            mBoardLogic.mShow.showMessage(Msg.getMsgByKey(LoadOrder.InTheAir));
        if (unit.hasFunction(Pfunction.Pfunction_attack) && !unit.IsAttack && !unit.canAttackAfterMove())
            mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_movesOrFires"));
        else mBoardLogic.tellOfWalls(unit);
        if (destination.getTopPieces() is { } building && mBoardLogic.readyFactories().Contains(building))
            mBoardLogic.mShow.showMessage(Msg.getMsgByKey("key_signProduces", PlaceNames.of(building)));
    }

    private void build(PiecesLogic unit, BoardTileLogic site)
    {
        unit.buildDuilding(site);
        mBoardLogic.reselectCurrentTile();
    }

    private void land(PiecesLogic plane, BoardTileLogic field)
    {
        if (field == this)
        {
            plane.excuteLanding();
            mBoardLogic.setCurSelectTile(field);
            return;
        }
        plane.findAndShowAlonePath(field);
        onArrival(plane, () =>
        {
            plane.excuteLanding();
            mBoardLogic.setCurSelectTile(field);
        });
        plane.moveToTarget();
        plane.disMoveAblePath();
        plane.disAttackAblePath();
    }

    private static void onArrival(PiecesLogic unit, Action then)
    {
        void arrived(PiecesLogic moved)
        {
            unit.removeMoveEndCallback(arrived);
            then();
        }
        unit.addMoveEndCallback(arrived);
    }
}
