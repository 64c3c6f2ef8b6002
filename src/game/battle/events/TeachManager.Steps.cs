namespace Sandtable.Game;

/// <summary>What each kind of step shows, and what ends it.</summary>
public sealed partial class TeachManager
{
    private void handleTeach(TeachData data)
    {
        mShow.panEnabled(false);
        clear();
        switch (data.mStep)
        {
            case teach_step.teach_selectTile or teach_step.teach_moveToTarget or teach_step.teach_help_build or teach_step.teach_build_piece:
                hint(data);
                if (tileOf(data) is not { } place)
                {
                    giveUp(data);
                    break;
                }
                Global.mIsTeaching = true;
                mShow.bringIntoSight(place.Node.Position);
                aim(data, place);
                break;
            case teach_step.teach_attackTarget or teach_step.teach_supply_piece:
                hint(data);
                if (unitOf(data)?.mBoardTileLogic is { } stand) aim(data, stand);
                else giveUp(data);
                break;
            case teach_step.teach_selectCMD: pointAtCommand(data); break;
            case teach_step.teach_showCinema:
                mShow.cinema(data.mIntVa, nextIfStill(data));
                if (int.TryParse(data.mStrVal, out int id) && mBoardLogic.getTileDataByIdx(id) is { } told)
                {
                    mTargetTile = told;
                    mShow.markTiles(told, data.mTileTipsPrefab, data.mTileTipsRange);
                }
                break;
            case teach_step.teach_moveCamera:
                hint(data);
                if (tileOf(data) is not { } view)
                {
                    giveUp(data);
                    break;
                }
                Global.mIsTeaching = true;
                mShow.markTiles(view, data.mTileTipsPrefab, data.mTileTipsRange);
                mShow.cameraMove(view.Node.Position, false, nextIfStill(data));
                break;
            case teach_step.teach_showGameTarget: mShow.teachGoals(); break;
            case teach_step.teach_openBlackEdge: mBoardLogic.openBlackEdge(nextIfStill(data)); break;
            case teach_step.teach_closeBlackEdge: mBoardLogic.closeBlackEdge(nextIfStill(data)); break;
            case teach_step.teach_changeTurn:
                Global.mIsTeaching = false;
                mShow.teachEndTurn(data.mTips);
                break;
            case teach_step.teach_broke_piece:
                hint(data);
                if (unitOf(data) is { } unit)
                {
                    unit.mPiecesData.m_curOil = unit.mPiecesData.m_curBullet = 0;
                    unit.updateBullet();
                    unit.updateOil();
                }
                nextTeach();
                break;
            case teach_step.teach_show_terrain: mShow.teachTerrain(); break;
            case teach_step.teach_show_dialog: mShow.teachPages(data.mStrVal ?? ""); break;
            case teach_step.teach_gameEnd:
                Global.mIsTeaching = false;
                mBoardLogic.GameOver(data.mIntVa == 1);
                break;
            case teach_step.teach_useSkill: mShow.teachSkill(data.mIntVa); break;
            case teach_step.teach_none:
                if (string.IsNullOrEmpty(data.mTips)) nextTeach();
                else mShow.lessonHint(data.mTips, nextTeach);
                break;
        }
    }

    /// <summary>What a step asks for is not there: a player who waits for it would be locked out for good.</summary>
    private void giveUp(TeachData data)
    {
        Log.Info($"The tutorial goes on without step {mTeachIndex}, {data.mStep} {data.mIntVa}");
        nextTeach();
    }

    private bool isAnyoneBusy => PieceManager.mInstance!.getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).Exists(unit =>
        (pieces_state)unit.mState is pieces_state.move or pieces_state.attacking or pieces_state.attackback or pieces_state.attack_locked);

    private void hint(TeachData data)
    {
        if (!string.IsNullOrEmpty(data.mTips)) mShow.lessonHint(data.mTips, null);
    }

    private void aim(TeachData data, BoardTileLogic tile)
    {
        mTargetTile = tile;
        mShow.showHand(tile);
        mShow.markTiles(tile, data.mTileTipsPrefab, data.mTileTipsRange);
    }

    private void pointAtCommand(TeachData data)
    {
        if (mBoardLogic.mCurSelectedTile is { } tile) mShow.showCmd(mBoardLogic.getPiecesCmdList(tile));
        if (mShow.teachCommand(data.mStrVal ?? "", data.mTips)) return;
        Log.Warn($"The tutorial asks for the command {data.mStrVal}, which the unit does not offer");
        nextTeach();
    }

    /// <summary>Something that ends late must not skip the step after its own.</summary>
    private Action nextIfStill(TeachData data) => () =>
    {
        if (mInstance == this && step == data) nextTeach();
    };

    private BoardTileLogic? tileOf(TeachData data) => mBoardLogic.getTileDataByIdx(data.mIntVa);

    private static PiecesLogic? unitOf(TeachData data) => PieceManager.mInstance?.getPieceLogicByGuid(data.mIntVa);

    public static void onTileSelected(BoardTileLogic tile)
    {
        if (mInstance is not { } driver) return;
        driver.mShow.hideHand();
        if (driver.step is not { } one || tile != driver.mTargetTile) return;
        if (one.mStep == teach_step.teach_moveToTarget && tile.getTopPieces() is { IsArriving: true }) return; // the end of the move follows
        // An order's tile is selected only when nobody could carry the order out.
        if (one.mStep == teach_step.teach_selectTile) driver.nextTeach();
        else if (!driver.isAnyoneBusy) driver.giveUp(one);
    }

    // The battle screen tells of commands that the player has used.
    public static void onPiecesUnLoaded() => onCommand(GameCmd.CMD_TAG_XIEXIA);
    public static void onGeneralAdd() => onCommand(GameCmd.CMD_TAG_GENERAL);

    private static void onCommand(string tag)
    {
        if (isInCmdTeach(tag)) toNextTeach();
    }

    private void onPiecesEvent(PEvent happened, DataBundle? bundle)
    {
        if (bundle == null || !Array.Exists(mGameTeachDataList, hasBegun)) return;
        chooseBlock();
        if (step is not { } current) return;
        PiecesLogic? unit = bundle.getValue<PiecesLogic?>(happened == PEvent_moveEnd ? "pieces" : "target", null);
        bool done = (happened, current.mStep) switch
        {
            (PEvent_moveEnd, teach_step.teach_moveToTarget) => unit != null && hasArrived(unit, current),
            (PEvent_AttackTaregtEnd, teach_step.teach_attackTarget) => unitOf(current) is not { } wanted || wanted == unit,
            (PEvent_Supply, teach_step.teach_supply_piece) => unit != null && unit == unitOf(current),
            (PEvent_HelpBuild, teach_step.teach_help_build) or (PEvent_Build, teach_step.teach_build_piece) =>
                unit?.mBoardTileLogic != null && unit.mBoardTileLogic == tileOf(current),
            _ => false,
        };
        if (done) nextTeach();
    }

    /// <summary>On the tile itself, or aboard of the carrier that stands there.</summary>
    private bool hasArrived(PiecesLogic unit, TeachData data)
    {
        BoardTileLogic? tile = tileOf(data);
        return unit.mBoardTileLogic != null ? unit.mBoardTileLogic == tile
            : tile?.getTopPieces()?.mPiecesData.m_zhuangzaiGuid.Contains(unit.m_guid) == true;
    }
}
