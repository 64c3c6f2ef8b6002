namespace Sandtable.Game;

/// <summary>Which commands the unit of a tile offers, and which of the user's units can still act.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Tags of the commands in the order of their buttons; none for a tile without a visible unit.</summary>
    public List<string>? getPiecesCmdList(BoardTileLogic tile)
    {
        if (tile.getSeenPieces() is not { } unit) return null;
        if (unit.isMapData() || unit.typeOf(pieces_type.piece_type_MapBuild)) return [];
        List<string> commands = [GameCmd.CMD_TAG_INFO];
        foreach (BattleOrder order in BattleOrders.all)
            if (order.isOffered(unit)) commands.Add(order.tag);
        return commands;
    }

    /// <summary>The selected unit has done something: its bar and card show what it can do now.</summary>
    public void refreshCommands()
    {
        if (mCurSelectedTile is { } tile && !isAiContral()) mShow.showCmd(getPiecesCmdList(tile));
    }

    /// <summary>What the selected unit can produce for the user.</summary>
    public List<int>? getCurrentTileProductList()
    {
        if (mCurSelectedTile?.getTopPieces() is not { } unit) return null;
        return unit.hasFunction(Pfunction.Pfunction_product) ? BattleOrders.produce.offers(unit) : BuildOrder.offers(unit);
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
    public void handleXiezaiLogic(PiecesLogic cargo)
    {
        if (mCurSelectedTile?.getTopPieces() is not { } carrier) return;
        List<BoardTileLogic> free = UnloadOrder.places(carrier, cargo);
        if (free.Count == 0) mShow.tell(new BattleNews.Refused(UnloadOrder.noPlace(carrier)));
        else carrier.showFlagsTiles(free, (cargo.isPlane() ? BattleOrders.takeOff : BattleOrders.unload).marker, (unit, tile) =>
        {
            unit.excuteXiezai(tile, cargo);
            mShow.sound(cargo.isPlane() ? "move_air" : "vehicle_off", tile.Node.Position);
        });
    }

    public int getPlayerUnControlNum() => mPlayerUnUsedPieces.Count;

    /// <summary>Selects it as a tap would, and looks for it where it is out of sight.</summary>
    public void selectAndShow(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic is { } tile)
        {
            clearTroopMedalCureFlag(); // else this would count as the choice of a patient
            if (tile != mCurSelectedTile) clearSelected(); // whatever its unit was about to do
            excuteTouchedTile(tile);
            playSelectedVoice(tile);
        }
        mShow.lookFor(unit.Node.Position);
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
}
