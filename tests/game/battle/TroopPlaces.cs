namespace Sandtable.Game.Tests;

/// <summary>Where special troops begin on a level, and whether from there a kind of them could ever take part.</summary>
internal sealed class TroopPlaces
{
    private readonly BoardData m_data;
    private readonly List<BoardTile> m_starts;
    private readonly List<PiecesConfig> m_carriers;
    private readonly HashSet<int> m_enemies;

    public TroopPlaces(BoardData data)
    {
        m_data = data;
        m_starts = [.. data.mTiles.Values.Where(tile => tile.mPieces.Exists(BoardTile.isMarker))];
        PiecesData[] units = [.. data.mTiles.Values.SelectMany(tile => tile.mPieces).Where(unit => unit.mCampId >= 0)];
        int camp = data.getCampIdByPlayerId(data.m_UserPlayerId);
        m_carriers = [.. units.Where(unit => unit.mCampId == camp && unit.config.m_loadingCap > 0).Select(unit => unit.config)];
        m_enemies = [.. data.mTiles.Values.Where(tile => tile.mPieces.Exists(unit => unit.mCampId >= 0 && unit.mCampId != camp)).Select(tile => tile.mIdx)];
    }

    /// <summary>Is there a place to begin from which an enemy can be reached, on its own way or aboard?</summary>
    public bool canAct(PiecesConfig type) =>
        m_starts.Count == 0 || m_starts.Exists(start => start.admits(type) && (isCarried(type) || reachesEnemy(start, type)));

    private bool isCarried(PiecesConfig type) => m_carriers.Exists(carrier =>
        carrier.mMoveDistance > 0 && carrier.m_loadingCap >= type.mCostLoadCap && carrier.mLoadAbleType?.Contains((int)type.mType) == true);

    private bool reachesEnemy(BoardTile start, in PiecesConfig type)
    {
        if (GameConfigData.isPieceTypeOf(type.mType, pieces_type.pieces_type_air)) return true;
        HashSet<int> seen = [start.mIdx];
        Queue<int> next = new(seen);
        while (next.TryDequeue(out int at))
        {
            foreach (int enemy in m_enemies)
                if (HexRules.distance(at, enemy) <= type.mAttackDistance) return true;
            foreach (int id in HexRules.around(at))
                if (m_data.mTiles.TryGetValue(id, out BoardTile? tile) && tile.admits(type) && seen.Add(id)) next.Enqueue(id);
        }
        return false;
    }
}
