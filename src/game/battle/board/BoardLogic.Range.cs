namespace Sandtable.Game;

public sealed partial class BoardLogic
{
    private int[][]? mPlacesAround;
    private int[][] placesAround => mPlacesAround ??= [.. mDicBoard.Values.Select(one => Array.ConvertAll(one.mAroundByRow, next => next?.mPlace ?? -1))];
    private readonly Dictionary<(BoardTileLogic, int), BoardTileLogic[]> mRanges = [];

    /// <summary>Adds every tile within the range; the tile itself only for a range of 0.</summary>
    public void getSurroundTileIdxs(List<BoardTileLogic> list, BoardTile tile, int range)
    {
        if (getTileDataByIdx(tile.mIdx) is not { } centre) return;
        if (range == 0)
        {
            list.Add(centre);
            return;
        }
        foreach (BoardTileLogic? next in centre.mAround)
        {
            if (next == null) continue;
            if (range < 2) list.Add(next);
            else getTileListByCostOne(list, next.mTile, range - 1);
        }
        list.Remove(centre);
    }

    public List<BoardTileLogic> getSurroundTiles(BoardTile tile)
    {
        List<BoardTileLogic> list = [];
        foreach (BoardTileLogic? next in getTileDataByIdx(tile.mIdx)?.mAroundByRow ?? [])
            if (next != null) list.Add(next);
        return list;
    }

    public int getDistanceByTile(BoardTile from, BoardTile to) => HexRules.distance(from.mIdx, to.mIdx);

    /// <summary>Adds what can be reached in 1 to that many steps, in the order in which a depth-first walk finds it.</summary>
    public void getTileListByCostOne(List<BoardTileLogic> list, BoardTile tile, int distance)
    {
        if (getTileDataByIdx(tile.mIdx) is { } centre) flood(list, [.. list], centre, distance);
    }

    /// <summary>Adds the tiles in attack range, the nearest ring first. From range 2 on the tile itself is among them.</summary>
    public void getAttackAbleTile(List<BoardTileLogic> list, BoardTile tile, int range)
    {
        if (getTileDataByIdx(tile.mIdx) is not { } centre) return;
        HashSet<BoardTileLogic> listed = [.. list];
        List<BoardTileLogic> ring = [];
        foreach (BoardTileLogic? next in centre.mAroundByRow)
        {
            if (next == null) continue;
            if (listed.Add(next))
            {
                list.Add(next);
                next.mTempInt = range - 1;
            }
            else if (next.mTempInt < range) next.mTempInt = range;
            else continue;
            ring.Add(next);
        }
        if (range <= 1) return;
        foreach (BoardTileLogic next in ring) flood(list, listed, next, range - 1);
    }

    /// <summary>The tiles of <see cref="getAttackAbleTile"/> for an empty list, worked out once for each tile and range.</summary>
    internal BoardTileLogic[] attackRange(BoardTileLogic tile, int range)
    {
        if (mRanges.TryGetValue((tile, range), out BoardTileLogic[]? known)) return known;
        List<BoardTileLogic> tiles = [];
        getAttackAbleTile(tiles, tile.mTile, range);
        return mRanges[(tile, range)] = [.. tiles];
    }

    /// <summary>Adds the tiles that the unit can enter with its points, and those of them where it can stop.</summary>
    /// <param name="bySight">As far as the player can tell: without enemies who hide.</param>
    public void getMoveAbleTile(List<BoardTileLogic>? passable, List<BoardTileLogic> standable, PiecesLogic unit, BoardTile tile, int points,
        bool bySight = false)
    {
        if (getTileDataByIdx(tile.mIdx) is not { } start) return;
        var search = new MoveRangeRules(placesAround, place => stepOnto(mDicBoard.GetAt(place).Value, unit, bySight));
        search.search(start.mPlace, points);
        addNew(standable, search.standable);
        if (passable != null) addNew(passable, search.passable);
    }

    /// <summary>Whether only enemies, in the way or beside it, keep the unit from a tile.</summary>
    internal bool isInReachWithoutEnemies(PiecesLogic unit, BoardTileLogic goal, int points)
    {
        var search = new MoveRangeRules(placesAround, place => stepOverGround(mDicBoard.GetAt(place).Value, unit));
        search.search(unit.mBoardTileLogic!.mPlace, points);
        return search.passable.Contains(goal.mPlace);
    }

    /// <summary>Whether enemies in sight, in the way or beside it, take more places from the unit's march than they leave.</summary>
    internal bool isHeldUp(PiecesLogic unit)
    {
        if (!unit.canmoveTile.Exists(tile => Array.Exists(tile.mAround, holdsUp))) return false;
        var search = new MoveRangeRules(placesAround, place => stepOverGround(mDicBoard.GetAt(place).Value, unit));
        search.search(unit.mBoardTileLogic!.mPlace, unit.getMoveDistance());
        IEnumerable<BoardTileLogic> withoutEnemies = search.passable.Select(place => mDicBoard.GetAt(place).Value);
        return withoutEnemies.Count(tile => !unit.canmoveTile.Contains(tile) && tile.targetStandAble(unit, bySight: true)) > unit.mMoveFlag.Count;

        bool holdsUp(BoardTileLogic? tile) => tile?.getSeenPieces() is { } seen && seen.PieceCampId != unit.PieceCampId && tile.hasZocToTargetPieces(unit);
    }

    private static MoveStep stepOverGround(BoardTileLogic tile, PiecesLogic unit)
    {
        if (isClosed(tile, unit)) return default;
        int cost = unit.isPlane() ? ConstantData.mDefaultMoveCost : tile.getMoveAcrossCost(unit);
        return new MoveStep(true, cost < 1000 ? cost : (int)costOfGround(tile, unit), false, true);
    }

    private MoveStep stepOnto(BoardTileLogic tile, PiecesLogic unit, bool bySight)
    {
        if (!unit.moveAcrossAble(tile)) return default;
        int cost = tile.getMoveAcrossCost(unit, bySight);
        bool closed = cost >= 1000, plane = unit.isPlane();
        if (closed && !plane) return default;
        bool held = !unit.ignoreZOC() && Array.Exists(tile.mAround, next => next != null && next.hasZocToTargetPieces(unit, bySight));
        return new MoveStep(true, plane ? ConstantData.mDefaultMoveCost : cost, held, !closed && tile.targetStandAble(unit, bySight));
    }

    private void addNew(List<BoardTileLogic> list, List<int> places)
    {
        HashSet<BoardTileLogic> listed = [.. list];
        foreach (int place in places)
            if (listed.Add(mDicBoard.GetAt(place).Value)) list.Add(mDicBoard.GetAt(place).Value);
    }

    private static void flood(List<BoardTileLogic> list, HashSet<BoardTileLogic> listed, BoardTileLogic tile, int distance)
    {
        if (distance <= 0) return;
        foreach (BoardTileLogic? next in tile.mAroundByRow)
        {
            if (next == null) continue;
            if (listed.Add(next))
            {
                next.mTempInt = distance - 1;
                list.Add(next);
            }
            else if (next.mTempInt < distance) next.mTempInt = distance;
            else continue;
            flood(list, listed, next, distance - 1);
        }
    }
}
