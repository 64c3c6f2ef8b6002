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
        pieces_state.help_build or pieces_state.suppy or pieces_state.flag_choose => unit.mFlagList,
        _ => null,
    };

    /// <summary>The unit's step back; gives its state afterwards.</summary>
    public pieces_state cmdBack()
    {
        if (getTopPieces() is not { } unit || unit.isDiLei()) return pieces_state.free;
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
        else
        {
            tellWhyNot(unit, tapped);
            return false;
        }
        return true;
    }

    /// <summary>Reports why the unit makes nothing of the tap; it then means the tile itself.</summary>
    private void tellWhyNot(PiecesLogic unit, BoardTileLogic tapped)
    {
        if (!unit.IsAi() && unit.whyNot(tapped) is { } refusal) mBoardLogic.mShow.tell(new BattleNews.TapRefused(unit, refusal));
    }

    private bool confirmOrReplan(PiecesLogic unit, BoardTileLogic tapped)
    {
        if (unit.mDecisionMoveTarget == tapped) setOut(unit, () => march(unit));
        else if (unit.supportMoveTo(tapped)) plan(unit, tapped);
        else if (unit.canStrikeFromPlan(tapped)) setOut(unit, () => marchAndStrike(unit, tapped));
        else
        {
            tellWhyNot(unit, tapped);
            return false;
        }
        return true;
    }

    private static void strike(PiecesLogic unit, BoardTileLogic target)
    {
        unit.sayOneOf(unit.ConfigData.mAtkVoice);
        unit.triggerAttack(target, null, false);
    }

    private void plan(PiecesLogic unit, BoardTileLogic destination)
    {
        unit.findAndShowAlonePath(destination);
        unit.getAttackAbleListAtOtherTile(destination, true);
        if (unit.mineAhead != null) unit.clearAttackAbleList(); // nobody strikes after it
        mBoardLogic.mShow.tell(new BattleNews.MarchPlanned(unit, destination));
    }

    private void setOut(PiecesLogic unit, Action go)
    {
        if (unit.cheackMoveByOil()) mBoardLogic.mShow.confirmMarch(unit, go);
        else mBoardLogic.mShow.tell(new BattleNews.Refused(Refusal.NoFuel));
    }

    private static void march(PiecesLogic unit)
    {
        unit.sayOneOf(unit.ConfigData.mMoveVoice);
        unit.moveToTarget();
    }

    private static void marchAndStrike(PiecesLogic unit, BoardTileLogic target)
    {
        unit.sayOneOf(unit.ConfigData.mAtkVoice);
        onArrival(unit, () =>
        {
            if (unit.mBoardTileLogic != null) unit.triggerAttack(target, null, false);
        });
        unit.moveToTarget();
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
