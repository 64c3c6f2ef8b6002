namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>Offers the neighbours in want; without any the supplier is selected again.</summary>
    public List<BoardTileLogic> showSuppyTiles()
    {
        unSelected();
        mState = (int)pieces_state.suppy;
        List<BoardTileLogic> tiles = BattleOrders.supply.needy(this).ConvertAll(unit => unit.mBoardTileLogic!);
        offer(tiles, ConstantData.m_bujiFlag);
        if (tiles.Count > 0) return mFlagList;
        mState = (int)pieces_state.free;
        mBoardLogic.setCurSelectTile(mBoardTileLogic);
        return mFlagList;
    }

    /// <summary>Supplies a neighbour and shows what he got.</summary>
    public void excuteSuppy(PiecesLogic unit)
    {
        (int rounds, int fuel) = BattleOrders.supply.carryOut(this, unit);
        mBoardLogic.flushMaterial();
        if (rounds > 0) unit.showToastText("+" + rounds, 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_ammo");
        if (fuel > 0) unit.showToastText("+" + fuel, 0, 1, 0, 1, rounds > 0 ? 0.5f : 0, 1, "UI/common/battle/battle_supply_oil");
        if (rounds + fuel == 0) mBoardLogic.mShow.tell(new BattleNews.Refused(Refusal.NothingToSupply));
        mBoardLogic.mShow.sound("supply_get", Node.Position);
    }

    /// <summary>Offers the places where the producing building can drop a unit from the air, or takes the offer back.</summary>
    public void showAirDropTiles(bool visible)
    {
        if (visible) unSelected();
        else selected(mBoardTileLogic!);
        if (visible) mState = (int)pieces_state.driping;
        offer(getAirDropTiles(), visible ? ConstantData.m_flyFlag : null);
    }

    public List<BoardTileLogic> getAirDropTiles() => BattleOrders.produce.dropPlaces(this);

    public bool excuteAirDrop(BoardTileLogic tile, int piecesId)
    {
        clearFlagList();
        mState = (int)pieces_state.free;
        int user = mBoardLogic.getUserPlayerId();
        mBoardLogic.BuildPiecesByAirDrop(piecesId, mBoardLogic.mBoardData.getPlayerById(user)?.mCountryId ?? CountryIdx, user, tile);
        mBoardLogic.setCurSelectTile(mBoardTileLogic);
        return true;
    }
}
