namespace Sandtable.Game;

public sealed partial class BoardLogic
{
    /// <summary>Makes every unit that comes during a battle; it acts from its owner's next turn on.</summary>
    public PiecesLogic? BuildPieces(int piecesIdx, int country, int playerId, BoardTileLogic tile, bool isSlave)
    {
        PiecesLogic? unit = PiecesLogic.createByPiecesData(piecesIdx, country, playerId, tile, this, -1);
        if (unit == null) return null;
        unit.IsMoved = unit.IsAttack = true;
        unit.setMoveFlagVisible(false);
        unit.CreateTurn = RoundCount;
        if (unit.typeOf(pieces_type.piece_type_MapBuild)) unit.CountryIdx = unit.PieceCampId = unit.PlayerId = -1;
        if (unit.PieceCampId == getUserCamp())
        {
            if (mCurrentState != gameState.gameState_deploy) updateBuidPiecesMiWu(tile, unit);
        }
        else if (tile.isInFog()) unit.hide();
        unit.checkSelfStealth();
        return unit;
    }

    /// <summary>Drops a unit from the air; it is paid for when it has landed.</summary>
    public void BuildPiecesByAirDrop(int piecesIdx, int country, int playerId, BoardTileLogic tile)
    {
        PiecesConfig config = GameConfigData.mPiecesConfig[piecesIdx];
        addMaterial(materials.materials_qian, -config.mCoastMoney);
        addMaterial(materials.materials_oil, -config.mBuilCoatOil);
        addMaterial(materials.materials_steel, -config.mCostGongSteel);
        flushMaterial();
        if (BuildPieces(piecesIdx, country, playerId, tile, false) is not { } unit) return;
        cheackZaoYuZhan(unit);
        if (getTopZaoyuzhanAttacker() is { } attacker) excuteZaoYuZhanAtk(attacker, tile, true);
    }

    public void addTroopInBoard(int troopId, PiecesLogic unit) => mTroopInBoard[troopId] = unit;

    /// <summary>Notes the profile's values of a special troop that appears in this battle.</summary>
    public void addLoadLevelSpecialTroopTempData(int troopId)
    {
        if (troopId < 0 || PlayerData.getTroopData(troopId) is not { } troop) return;
        int level = troop.getLevel(), exp = troop.getExp(), begins = PiecesLogic.expByJunJieLevel(level);
        troopTmpDic[troopId] = new SpecialTroopTempData(troopId, level, exp < begins ? exp + begins : exp, troop.getHpPercent());
    }
}
