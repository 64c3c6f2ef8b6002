namespace Sandtable.Game;

public sealed partial class BoardTileLogic
{
    internal const int Blocked = 1000; // move costs from here on close a tile to all but planes

    /// <summary>May the unit be set down here, by unloading or by the computer?</summary>
    public bool canAddTopPieces(PiecesLogic unit)
    {
        foreach (PiecesLogic other in mPiecesLogic)
        {
            if (other.isDiLei()) continue;
            if (!other.isBuildPiece() || !other.canOccupied() || other.canBattleAble()) return false;
            if (other.PieceCampId != unit.PieceCampId && other.attackedAble()) return false;
            if (unit.ConfigData.moveLimitContains(other.getPieceType())) return false;
        }
        return mTile.admits(unit.ConfigData);
    }

    /// <summary>May a moving unit stop here?</summary>
    /// <param name="bySight">As far as the player can tell: without those who hide here.</param>
    public bool targetStandAble(PiecesLogic unit, bool bySight = false)
    {
        if (mTile.mPieces.Count == 0) return !unit.isNavy();
        foreach (PiecesLogic other in mPiecesLogic)
        {
            if (other.isDiLei() || bySight && !other.isShow() || !other.isNavy() && other.ConfigData.m_moveLimit.Contains(-1)) continue;
            if (unit.IsPlayerAi() && !other.IsPlayerAi() && other.isBuildPiece()
                && (unit.typeOf(pieces_type.pieces_type_Artillery) || unit.typeOf(pieces_type.pieces_type_armor))) return false;
            if (other.PieceCampId != unit.PieceCampId)
            {
                if (other.attackedAble()) return false;
                continue;
            }
            if (!other.isBuildPiece() || other.canBattleAble()) return false;
            if (!other.canOccupied()) return other.loadAble(unit) && other.mPiecesData.mBuildData == null && !unit.IsAi();
        }
        return true;
    }

    /// <summary>What a ground or sea unit pays to enter; 1000 and more closes the tile to it.</summary>
    public int getMoveAcrossCost(PiecesLogic? unit, bool bySight = false)
    {
        List<PiecesData> records = mTile.mPieces;
        if (records.Count == 0) return BoardTile.mDefaultCostMove;
        int first = 0;
        while (first < records.Count - 1 && getPiecesLogicByData(records[first]) is { } on && (first == 0 && on.isDiLei() || bySight && !on.isShow())) first++;
        PiecesData top = records[first];
        int cost = top.config.mCostMove;
        if (unit == null) return cost;
        if (unit.getCanRemovedCoatType().Contains((int)top.config.mType)) cost = BoardTile.mDefaultCostMove;
        if (cost < Blocked || !mPiecesLogic.Exists(other => other.PieceCampId == unit.PieceCampId)) return cost;
        return records.Count > 1 ? records[^1].config.mCostMove : BoardTile.mDefaultCostMove;
    }

    /// <summary>Does somebody here stop the target as it passes by?</summary>
    public bool hasZocToTargetPieces(PiecesLogic target, bool bySight = false)
    {
        foreach (PiecesLogic unit in mPiecesLogic)
        {
            if (bySight && !unit.isShow() || unit.CountryIdx < 0 || unit.PieceCampId == target.PieceCampId) continue;
            if (GameConfigData.mTypechian.GetValueOrDefault(unit.getPieceType())?.mZocTypes is not { } held) continue;
            foreach (int type in held)
                if (target.typeOf((pieces_type)type)) return true;
        }
        return false;
    }

    public bool targetMoveAcrossAble(PiecesLogic unit)
    {
        if (mTile.mPieces.Count == 0) return !unit.isNavy();
        List<int> limits = unit.getMoveLimit(true);
        foreach (PiecesData record in mTile.mPieces)
            if (limits.Contains((int)record.config.mType)) return false;
        if (unit.isPlane()) return true;
        foreach (PiecesLogic other in mPiecesLogic)
            if (other.isBuildPiece() && other.attackedAble() && other.PieceCampId >= 0 && other.PieceCampId != unit.PieceCampId) return false;
        return true;
    }

    /// <summary>May a builder, a scripted event or a free production put such a unit here?</summary>
    public bool canBulidByEvent(in PiecesConfig config) => mPiecesLogic.Count == 0 && mTile.admits(config);

    /// <summary>Whether the ground, or a building on it, holds a unit of the type, whoever stands there now.</summary>
    public bool holds(in PiecesConfig config) => mTile.mPieces is not [.., var ground] || !ground.isTerrain()
        || mPiecesLogic.Exists(unit => unit.isBuildPiece()) || BoardTile.holds(ground, config);

    /// <summary>Whom the attacker can hit here: only the top unit, never one below another.</summary>
    public PiecesLogic? getAttackAblePieces(PiecesLogic attacker)
    {
        foreach (PiecesLogic unit in mPiecesLogic)
        {
            if (unit.isDiLei() || !unit.isShow() || unit.PieceCampId == attacker.PieceCampId || !unit.attackedAble() || unit.isInMiwu()) continue;
            if (attacker.canHit(unit)) return unit == mPiecesLogic[0] ? unit : null;
        }
        return null;
    }

    public List<PiecesLogic> getSurroundAttackAblePiecesWithCamp(int camp, int range, bool withMines) =>
        attackableAround(range, withMines, unit => unit.PieceCampId == camp);

    public List<PiecesLogic> getSurroundAttackAblePiecesMismatchCamp(int camp, int range, bool withMines) =>
        attackableAround(range, withMines, unit => unit.PieceCampId != camp);

    /// <summary>Factor of the ground, or of the building underneath, on the unit's attack or defence.</summary>
    public float getPecentTerrain(PiecesLogic unit, bool attack)
    {
        if (mTile.mPieces.Count <= 1) return 1;
        return (groundWorth(Global.getMainPieceType(unit.getPieceType()), attack) + 100) / 100f;
    }

    /// <summary>Percent that whoever of a class stands here attacks or defends better: by the building or, where that does nothing, by the ground.</summary>
    public int groundWorth(pieces_type mainType, bool attack)
    {
        if (mPiecesLogic is [.., var lowest] && lowest.isBuildPiece() && affect(lowest.getPieceType(), mainType, attack) is not 0 and var given) return given;
        return mTile.mPieces is [.., var ground] && ground.isTerrain() ? affect(ground.config.mType, mainType, attack) : 0;
    }

    private static int affect(pieces_type ground, pieces_type mainType, bool attack) =>
        GameConfigData.mTerrainAffect.TryGetValue((int)ground, out var byType) && byType.TryGetValue(mainType, out int[]? pair) ? pair[attack ? 0 : 1] : 0;

    private List<PiecesLogic> attackableAround(int range, bool withMines, Predicate<PiecesLogic> side)
    {
        List<BoardTileLogic> tiles = [];
        mBoardLogic.getSurroundTileIdxs(tiles, mTile, range);
        List<PiecesLogic> found = [];
        foreach (BoardTileLogic tile in tiles)
            foreach (PiecesLogic unit in tile.mPiecesLogic)
                if (side(unit) && (unit.isDiLei() ? withMines : unit.attackedAble())) found.Add(unit);
        return found;
    }
}
