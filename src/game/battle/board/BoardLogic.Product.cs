namespace Sandtable.Game;

/// <summary>Every unit that comes during a battle is made here, whoever sends it.</summary>
public sealed partial class BoardLogic
{
    public PiecesLogic? BuildPlayerPieces(int piecesIdx) =>
        ProductPieces(piecesIdx, mBoardData.getPlayerById(getUserPlayerId())!.mCountryId, getUserPlayerId());

    /// <summary>Makes a unit at the selected building. An airfield drops it instead: then a place is asked for first.</summary>
    public PiecesLogic? ProductPieces(int piecesIdx, int country, int playerId)
    {
        if (mCurSelectedTile is not { } tile) return null;
        if (!isAirDropBuild(piecesIdx)) return BuildPieces(piecesIdx, country, playerId, tile, false);
        m_AirDropPiecesId = piecesIdx;
        tile.getTopPieces()!.showAirDropTiles(true);
        mShow.showCmd(null);
        mShow.disSkillPanel();
        return null;
    }

    public bool isAirDropBuild(int piecesIdx) => mCurSelectedTile?.getTopPieces() is { } building && ProduceOrder.isDropped(building, piecesIdx);

    /// <summary>Makes a unit on a tile; it acts from its owner's next turn on.</summary>
    /// <param name="isSlave">Only a further tile of a unit that covers several.</param>
    public PiecesLogic? BuildPieces(int piecesIdx, int country, int playerId, BoardTileLogic tile, bool isSlave)
    {
        PiecesLogic? unit = PiecesLogic.createByPiecesData(piecesIdx, country, playerId, tile, this, -1);
        if (unit == null) return null;
        unit.setMoveFlagVisible(false);
        unit.IsMoved = unit.IsAttack = true;
        unit.CreateTurn = RoundCount;
        if (unit.typeOf(pieces_type.piece_type_MapBuild)) unit.CountryIdx = unit.PieceCampId = unit.PlayerId = -1;
        if (!isSlave && playerId == getUserPlayerId())
        {
            mPlayerPopulaceNum += populationOf(unit);
            updatePopulationUI();
        }
        if (unit.PieceCampId == getUserCamp())
        {
            if (mCurrentState != gameState.gameState_deploy) updateBuidPiecesMiWu(tile, unit);
        }
        else if (tile.isInFog()) unit.hide();
        calcuCrossMorale(tile);
        unit.checkSelfStealth();
        if (!isSlave) recountUnits();
        return unit;
    }

    /// <summary>Drops a unit from the air; it is paid for when it has landed.</summary>
    public void BuildPiecesByAirDrop(int piecesIdx, int country, int playerId, BoardTileLogic tile)
    {
        setTouchFuntion(false);
        mShow.airDrop(tile, () =>
        {
            if (isOver) return;
            setTouchFuntion(true);
            mShow.sound("airdrop_land");
            if (BuildPieces(piecesIdx, country, playerId, tile, false) is not { } unit) return;
            UnitPrice.of(piecesIdx, playerId).pay(this);
            cheackZaoYuZhan(unit);
            if (getTopZaoyuzhanAttacker() is { } attacker) excuteZaoYuZhanAtk(attacker, tile, true);
            if (mCurSelectedTile?.getTopPieces() is { } building && building.canProductAble()) building.Node.Get<ProductAI>()!.onPiecesProducted(unit);
        });
    }

    /// <summary>Makes one more unit for nothing, if a skill has granted the player such a one this turn.</summary>
    public bool freeProducePiece(BoardTileLogic tile, PiecesConfig config, int playerId) =>
        mPlayerFreeBuildType.TryGetValue(playerId, out List<int>? granted)
        && granted.Exists(type => GameConfigData.isPieceTypeOf(config.mType, (pieces_type)type)) && buildPieceAround(tile, config, playerId);

    public bool buildPieceAround(BoardTileLogic tile, PiecesConfig config, int playerId)
    {
        if (Array.Find(tile.mAround, next => next?.canBulidByEvent(config) == true) is not { } free) return false;
        return BuildPieces(config.mIdx, mBoardData.getPlayerById(playerId)?.mCountryId ?? -1, playerId, free, false) != null;
    }
}
