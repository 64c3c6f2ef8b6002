namespace Sandtable.Game;

/// <summary>A tap selects a tile, or is the next step of the unit that is selected.</summary>
public sealed partial class BoardLogic
{
    public void keySelectByTouch(BoardTileLogic tile)
    {
        if (mCurrentState == gameState.gameState_deploy) return;
        mShow.disSkillPanel();
        if (TeachManager.asksForAnother(tile))
        {
            mShow.tell(new BattleNews.Refused(Refusal.NotInLesson));
            TeachManager.showTarget();
        }
        else if (tile == mCurSelectedTile) mShow.tell(new BattleNews.TappedAgain(tile));
        if (!TeachManager.isActive()) remindOfMarks(tile);
        excuteTouchedTile(tile);
        playSelectedVoice(tile);
    }

    /// <summary>While an order waits for one of the marked tiles, a tap beside them is told so, and the marks come back into sight.</summary>
    private void remindOfMarks(BoardTileLogic tapped)
    {
        List<BoardTileLogic> marked = mIsPrepareMedalCure
            ? [.. mTroopInBoard.Values.Where(unit => unit.IsPrepareMedalCure).Select(unit => unit.mBoardTileLogic).OfType<BoardTileLogic>()]
            : mCurSelectedTile?.awaited ?? [];
        if (marked.Count == 0 || marked.Contains(tapped)) return;
        bool seeksCure = mIsPrepareMedalCure && tapped.getTopPieces() is { } unit && !unit.IsAi() && !unit.isBuildPiece() && !unit.isDiLei();
        mShow.tell(seeksCure ? new BattleNews.CureRefused(this) : new BattleNews.Refused(Refusal.NotMarked));
        mShow.bringIntoSight(marked.MinBy(tile => getDistanceByTile(tile.mTile, tapped.mTile))!.Node.Position);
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
        PiecesLogic? before = mCurSelectedTile?.getTopPieces();
        if (!TeachManager.canSelectedTile(tile) || isMustUsePropCureTroop(tile)) return;
        if (mCurSelectedTile != null)
        {
            if (!mCurSelectedTile.nextSelectPassable(tile)) return;
            mCurSelectedTile?.tileUnSelected();
            if (SkillManager.mCurReadyMianSkillPiece is { } user && user.mBoardTileLogic != tile) SkillManager.MainSkillUnSelect(); // else it has marched
            mShow.disSkillPanel();
        }
        mCurSelectedTile = tile;
        tile.tileSelected();
        mShow.tileSelected(tile);
        mShow.showCmd(getPiecesCmdList(tile));
        mShow.flushSkillPanel();
        mShow.setBackBtnVisiable(true);
        showGround(tile);
        if (tile.getTopPieces() is { } chosen) mShow.tell(new BattleNews.Chosen(chosen, before));
        TeachManager.onTileSelected(tile);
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
        mCurSelectedTile = null;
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
