using System.Numerics;

namespace Sandtable.Game;

/// <summary>The user's special troops: where they may stand at the beginning, and how they fare.</summary>
public sealed partial class BoardLogic
{
    public void addDeployTile(int tileId)
    {
        if (!mPlayerDeployTile.Contains(tileId)) mPlayerDeployTile.Add(tileId);
    }

    /// <summary>Marks the deploy tiles that suit, and no other.</summary>
    public void showDeployEft(Predicate<BoardTileLogic> suits)
    {
        disDeployEft();
        foreach (int id in mPlayerDeployTile)
            if (getTileDataByIdx(id) is { } tile && suits(tile)) tile.showBufferFlag(ConstantData.m_moveFlag);
    }

    public void disDeployEft()
    {
        foreach (int id in mPlayerDeployTile) getTileDataByIdx(id)?.clearBufffer();
    }

    /// <summary>Puts every chosen troop on the next free deploy tile, without asking anybody.</summary>
    public void deployChosenTroops()
    {
        setGameState(gameState.gameState_deploy);
        foreach (int id in Global.m_troopIdxInGame ?? [])
        {
            if (PlayerData.getTroopData(id) is not { } troop) continue;
            addLoadLevelSpecialTroopTempData(id);
            if (deployTroop(troop, 0, 0, 0) is { mBoardTileLogic: { } tile } unit) updateXieXiaMiwu(tile, unit);
        }
    }

    /// <summary>
    /// Puts a special troop on a deploy tile: the one at that place of the screen, or the first free one from a position
    /// of the list on when the place is (0, 0).
    /// </summary>
    public PiecesLogic? deployTroop(SpecialTroop troop, float screenX, float screenY, int startIndex, Action? callback = null)
    {
        var place = new Vector2(screenX, screenY);
        BoardTileLogic? tile = startIndex != -1 && place.LengthSquared() < 1e-10f ? freeDeployTile(troop, startIndex) : tileBelow(place, out _);
        return tile == null ? null : deployTroop(troop, tile);
    }

    /// <summary>None where the tile isn't open to the troop.</summary>
    public PiecesLogic? deployTroop(SpecialTroop troop, BoardTileLogic tile)
    {
        if (!mPlayerDeployTile.Contains(tile.mTile.mIdx) || !isFreeFor(tile, troop)) return null;
        int user = getUserPlayerId();
        PiecesLogic? unit = PiecesLogic.createByPiecesData(troop.m_piecesId, mBoardData.getPlayerById(user)!.mCountryId, user, tile, this, troop.m_idx);
        mCurSelectedTile = null;
        if (unit == null) return null;
        if (troop.boundGeneral is (true, var general)) unit.GeneralIdx = general;
        recountUnits();
        return unit;
    }

    /// <summary>Generals that are bound to special troops take command of them when a new battle begins.</summary>
    private void bindTroopGenerals()
    {
        if (Global.mIsLoadLevelRecord) return;
        foreach (PiecesLogic unit in unitsOf(getUserPlayerId()))
            if (unit.getTroopData() is { } troop && troop.boundGeneral is (true, var general)) BattleOrders.appoint.carryOut(unit, general);
    }

    /// <summary>The first free deploy tile, from a position of the list on, on which the troop can stand. Land troops take to the water last.</summary>
    public BoardTileLogic? freeDeployTile(SpecialTroop troop, int startIndex = 0) =>
        mPlayerDeployTile.Skip(startIndex).Select(getTileDataByIdx)
        .Where(tile => tile != null && isFreeFor(tile, troop)).MinBy(tile => tile!.mTile.isWater && !isShip(troop));

    /// <summary>Among the tiles that a land troop may take, some lie in the water.</summary>
    public bool offersRaft(SpecialTroop troop) => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_land, GameConfigData.mPiecesConfig[troop.m_piecesId])
        && mPlayerDeployTile.Select(getTileDataByIdx).Any(tile => tile is { mTile.isWater: true } && isFreeFor(tile, troop));

    private static bool isShip(SpecialTroop troop)
    {
        pieces_type kind = GameConfigData.mPiecesConfig[troop.m_piecesId].mType;
        return GameConfigData.isPieceTypeOf(kind, pieces_type.pieces_type_navy);
    }

    public static bool isFreeFor(BoardTileLogic tile, SpecialTroop troop) =>
        tile.getTopPieces()?.isMapData() != false && tile.mTile.admits(GameConfigData.mPiecesConfig[troop.m_piecesId]);

    /// <summary>A chosen troop stays out of this battle.</summary>
    public void leaveTroopOut(SpecialTroop troop)
    {
        int slot = Array.IndexOf(mBoardData.m_troopIdxInGame, troop.m_idx);
        if (slot >= 0) mBoardData.addSpecialTroop(slot, -1);
        troopTmpDic.Remove(troop.m_idx);
    }

    /// <summary>Notes the profile's values of a special troop that appears in this battle, and holds it for the battle.</summary>
    public void addLoadLevelSpecialTroopTempData(int troopId)
    {
        if (troopId < 0 || PlayerData.getTroopData(troopId) is not { } troop) return;
        int level = troop.getLevel(), exp = troop.getExp(), begins = PiecesLogic.expByJunJieLevel(level);
        troopTmpDic[troopId] = new SpecialTroopTempData(troopId, level, exp < begins ? exp + begins : exp, troop.getHpPercent());
        holdTroop(troopId);
    }

    public void addTroopInBoard(int troopId, PiecesLogic unit) => mTroopInBoard[troopId] = unit;

    public void delTroopInBoard(int troopId) => mTroopInBoard.Remove(troopId);

    public bool isHaveTroopInBoard() => mTroopInBoard.Count > 0;

    public List<PiecesLogic> getLossHpTroopInBoard()
    {
        mLossHpTroop.Clear();
        mLossHpTroop.AddRange(mTroopInBoard.Values.Where(unit => unit.getMaxHp() > unit.getCurHp()));
        return mLossHpTroop;
    }

    public void clearTroopMedalCureFlag()
    {
        bool marked = false;
        foreach (PiecesLogic unit in mTroopInBoard.Values) marked |= unit.clearMedalCureFlag();
        if (marked) mShow.setBackBtnVisiable(false);
        mIsPrepareMedalCure = false;
    }
}
