namespace Sandtable.Game;

/// <summary>Which commands the unit of a tile offers, and which of the user's units can still act.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Tags of the commands in the order of their buttons; none for a tile without a visible unit.</summary>
    public List<string>? getPiecesCmdList(BoardTileLogic tile)
    {
        if (tile.getTopPieces() is not { } unit || unit.isInMiwu() || !unit.isShow()) return null;
        if (unit.isMapData() || unit.typeOf(pieces_type.piece_type_MapBuild)) return [];
        List<string> commands = [GameCmd.CMD_TAG_INFO];
        if (!isSameCampWithPlayer(unit))
        {
            if (unit.ConfigData.mCanAddGeneral && unit.GeneralIdx >= 1) commands.Add(GameCmd.CMD_TAG_GENERAL);
            return commands;
        }
        bool mission = Global.mCurGameMode == GameMode.GAME_MODE_MISSION;
        if (unit.IsPlayerAi())
        {
            if (!unit.isBuildPiece() && mission && unit.GeneralIdx != -1) commands.Add(GameCmd.CMD_TAG_GENERAL);
            return commands;
        }
        void offer(string command, bool holds)
        {
            if (holds) commands.Add(command);
        }
        bool fresh = !unit.IsAttack && !unit.IsMoved;
        offer(GameCmd.CMD_TAG_PRODUCT, mission && unit.canProductAble());
        offer(GameCmd.CMD_TAG_STANDBY, !unit.canOccupied() && (unit.canBattleAble() || unit.getMoveDistance() > 0) && !(unit.IsAttack && unit.IsMoved));
        offer(GameCmd.CMD_TAG_GENERAL, mission && !unit.isBuildPiece() && unit.ConfigData.mCanAddGeneral);
        offer(GameCmd.CMD_TAG_KONGTOU, unit.dropAble());
        if (unloadCommand(unit) is { } unload) commands.Add(unload);
        offer(GameCmd.CMD_TAG_BUJI, unit.supplyAble() && unit.hasFunction(Pfunction.Pfunction_move) && unit.getSurroundFriend(1, false).Exists(
            friend => !friend.IsPlayerAi() && friend.needBuji()));
        offer(GameCmd.CMD_TAG_BUILD, fresh && buildsByCommand(unit) && getSurroundTiles(tile.mTile).Exists(next => next.PiecesCount == 0));
        offer(GameCmd.CMD_TAG_ZHUANGZAI, !unit.IsAttack && unit.loadAble() && getSurroundTiles(tile.mTile).Exists(next =>
            next.getTopPieces() is { CanLoaded: true } cargo && !cargo.IsAi() && cargo.typeOf(pieces_type.pieces_type_land) && unit.loadAbleType(cargo)));
        offer(GameCmd.CMD_TAG_CURE, !unit.IsAttack && unit.hasFunction(Pfunction.Pfunction_cure) && unit.getSurroundFriend(1, false).Exists(
            friend => friend.isNavy() == unit.isNavy() && !friend.isPlane() && friend.getCurHp() < friend.getMaxHp()));
        offer(GameCmd.CMD_TAG_CHAILEI, !unit.IsAttack && unit.hasFunction(Pfunction.Pfunction_clearMine)
            && unit.getSurroundEnemy(1, true).Exists(enemy => enemy.isDiLei()));
        offer(GameCmd.CMD_TAG_LAND, fresh && unit.isPlane() && unit.getLandingTiles(1, true).Count > 0);
        offer(GameCmd.CMD_TAG_HELP_BUILD, fresh && buildsByCommand(unit) && unit.getHelpBuildTiles().Count > 0);
        return commands;
    }

    /// <summary>What the selected unit can produce for the user.</summary>
    public List<int>? getCurrentTileProductList()
    {
        if (mCurSelectedTile?.getTopPieces() is not { } unit) return null;
        return unit.hasFunction(Pfunction.Pfunction_product) ? unit.Node.Get<ProductAI>()?.getProductListByPlayerId(getUserPlayerId()) : unit.ConfigData.m_productedIdx;
    }

    /// <summary>Lets the user choose where the selected builder puts a structure.</summary>
    public void showBuildTileByMovePieces(int piecesIdx)
    {
        if (mCurSelectedTile?.getTopPieces() is not { } builder || !builder.hasFunction(Pfunction.Pfunction_build)) return;
        bool hasPlace = builder.showBuildAblePath(piecesIdx);
        mShow.disSkillPanel();
        if (hasPlace) mShow.showCmd(null);
        else cmdBack();
    }

    public void visiableHelpTiles(bool visible) => mCurSelectedTile?.getTopPieces()?.showHelpTiles(true);

    public void visiableBujiTiles(bool visible)
    {
        if (mCurSelectedTile?.getTopPieces() is not { } unit) return;
        if (visible) unit.showSuppyTiles();
        else unit.clearFlagList();
    }

    /// <summary>Offers the neighbours where the selected carrier can set the chosen unit down.</summary>
    public void handleXiezaiLogic(string marker, PiecesLogic cargo)
    {
        if (mCurSelectedTile?.getTopPieces() is not { } carrier) return;
        List<BoardTileLogic> free = getSurroundTiles(mCurSelectedTile.mTile).FindAll(tile => tile.canAddTopPieces(cargo));
        if (free.Count > 0) carrier.showFlagsTiles(free, marker, (unit, tile) =>
        {
            unit.excuteXiezai(tile, cargo);
            mShow.sound(cargo.isPlane() ? "move_air" : "vehicle_off", tile.Node.Position);
        });
    }

    public int getPlayerUnControlNum() => mPlayerUnUsedPieces.Count;

    public PiecesLogic? getPlayerUnControlPiece(int index) =>
        (uint)index < (uint)mPlayerUnUsedPieces.Count ? mPlayerUnUsedPieces[index] : null;

    /// <summary>Selects one of the units that can still act, as a tap would, and looks at it.</summary>
    public bool selectPlayerUnControlPiecebyIndex(int index)
    {
        if (getPlayerUnControlPiece(index) is not { } unit || !unit.IsAlive()) return false;
        if (unit.mBoardTileLogic is { } tile)
        {
            excuteTouchedTile(tile);
            playSelectedVoice(tile);
        }
        mShow.cameraMove(unit.Node.Position, true);
        return true;
    }

    /// <summary>Notes a unit that can still act this turn; buildings are not reminded of.</summary>
    public void addUnUsedPieces(PiecesLogic unit)
    {
        if (unit.isBuildPiece()) return;
        if (!mPlayerUnUsedPieces.Contains(unit)) mPlayerUnUsedPieces.Add(unit);
        mShow.flushUnControlNum(getPlayerUnControlNum());
    }

    public void removeUnUsedPieces(PiecesLogic unit)
    {
        if (mPlayerUnUsedPieces.Remove(unit)) mShow.flushUnControlNum(getPlayerUnControlNum());
    }

    private static string? unloadCommand(PiecesLogic unit)
    {
        if (unit.mLoaded.Count == 0 || unit.ConfigData.mLoadAbleType is not [var first, ..]) return null;
        if (GameConfigData.isPieceTypeOf((pieces_type)first, pieces_type.pieces_type_land)) return GameCmd.CMD_TAG_XIEXIA;
        return GameConfigData.isPieceTypeOf((pieces_type)first, pieces_type.pieces_type_air) ? GameCmd.CMD_TAG_TAKE_OFF : null;
    }

    /// <summary>Those who only put fieldworks beside themselves do so without a command.</summary>
    private static bool buildsByCommand(PiecesLogic unit)
    {
        if (!unit.hasFunction(Pfunction.Pfunction_build)) return false;
        return unit.isNavy() || (unit.ConfigData.m_productedIdx ?? []).TrueForAll(
            id => !GameConfigData.mPiecesConfig.TryGetValue(id, out PiecesConfig made) || !made.m_moveLimit.Contains(-1));
    }
}
