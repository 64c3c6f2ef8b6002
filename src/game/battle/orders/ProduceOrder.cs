namespace Sandtable.Game;

/// <summary>
/// Makes a unit in an own barracks, factory, port or airfield. The computer's buildings follow a plan of their own, which
/// costs nothing: <see cref="ProductAI"/>.
/// </summary>
public sealed class ProduceOrder() : BattleOrder(GameCmd.CMD_TAG_PRODUCT, "key_Produce", "produce", 2)
{
    public override string marker => ConstantData.m_flyFlag;

    public List<int> offers(PiecesLogic factory) => factory.Node.Get<ProductAI>()?.getProductListByPlayerId(factory.PlayerId) ?? [];

    /// <summary>What a player lacks to make a unit or a structure: research, materials or room in the population.</summary>
    public static Refusal? shortage(BoardLogic board, int type, int playerId)
    {
        if (isLocked(type)) return Refusal.NotResearched;
        return UnitPrice.of(type, playerId).shortage(board) ?? (board.canBuildPieces(type) ? null : Refusal.PopulationFull);
    }

    /// <summary>Why the factory can't make this type now.</summary>
    public Refusal? refusal(PiecesLogic factory, int type) => shortage(factory.mBoardLogic, type, factory.PlayerId)
        ?? (isDropped(factory, type) && dropPlaces(factory).Count == 0 ? Refusal.NoPlaceToDrop : null);

    /// <summary>Some types must be researched first.</summary>
    public static bool isLocked(int type) =>
        GameConfigData.mLockPiecesList.Contains(type) && !PlayerData.getUnlockPieceIdListByCamp(Global.m_curSelectCamp).Contains(type);

    /// <summary>A building that houses planes sends everybody else out by parachute; see <see cref="BoardLogic.BuildPiecesByAirDrop"/>.</summary>
    public static bool isDropped(PiecesLogic factory, int type) => factory.isBuildPiece() && factory.loadAble()
        && factory.hasFunction(Pfunction.Pfunction_product)
        && factory.ConfigData.mLoadAbleType is [var first, ..] && GameConfigData.isPieceTypeOf((pieces_type)first, pieces_type.pieces_type_air)
        && !GameConfigData.isPieceTypeOf(GameConfigData.mPiecesConfig[type].mType, pieces_type.pieces_type_air);

    /// <summary>Open ground in sight within reach of the airfield.</summary>
    public List<BoardTileLogic> dropPlaces(PiecesLogic airfield)
    {
        List<BoardTileLogic> tiles = [];
        airfield.mBoardLogic.getSurroundTileIdxs(tiles, airfield.mBoardTileLogic!.mTile, ConstantData.m_kongTouDistance);
        return tiles.FindAll(tile => !tile.isInFog() && takesAirDrop(tile.mTile.mPieces));
    }

    /// <summary>Makes the unit on the factory's tile and pays. A skill may add another one for nothing.</summary>
    public PiecesLogic? carryOut(PiecesLogic factory, int type)
    {
        BoardLogic board = factory.mBoardLogic;
        int player = factory.PlayerId, country = board.mBoardData.getPlayerById(player)?.mCountryId ?? factory.CountryIdx;
        if (factory.mBoardTileLogic is not { } tile || shortage(board, type, player) != null) return null;
        if (board.BuildPieces(type, country, player, tile, false) is not { } unit) return null;
        factory.unSelected(); // the new unit covers it: an order that waited for a tile would never end
        UnitPrice.of(type, player).pay(board);
        BattleReport.produced(++board.mBoardData.m_curproductorbuildNum);
        if (board.freeProducePiece(tile, unit.ConfigData, player)) board.mBoardData.m_curproductorbuildNum++;
        factory.Node.Get<ProductAI>()?.onPiecesProducted(unit);
        return unit;
    }

    protected override bool knows(PiecesLogic unit) => Global.mCurGameMode == GameMode.GAME_MODE_MISSION && unit.canProductAble();

    protected override Refusal? hindrance(PiecesLogic unit) => offers(unit).Count == 0 ? Refusal.NoPlaceToBuild : null;

    private static bool takesAirDrop(List<PiecesData> records)
    {
        if (records.Count is 0 or > 3) return true;
        if (records.Count == 3) return false;
        foreach (pieces_type closed in (ReadOnlySpan<pieces_type>)[pieces_type.pieces_type_land, pieces_type.pieces_type_building,
            pieces_type.pieces_type_air, pieces_type.pieces_type_navy])
            if (GameConfigData.isPieceTypeOf(records[0].config.mType, closed)) return false;
        return records[^1].config.mType is pieces_type.pieces_type_gonglu or pieces_type.pieces_type_huangmo
            or pieces_type.piece_type_xuedi or pieces_type.piece_type_pingddi;
    }
}
