namespace Sandtable.Game;

/// <summary>How far it is round lakes and mountains. Worked out once a round for each goal and kind of unit.</summary>
public sealed partial class BoardLogic
{
    private readonly Dictionary<(BoardTileLogic goal, int kind), float[]> mWays = [];
    private int mWaysRound = -1;

    /// <summary>Move points from each tile, by its place, to the goal over the bare ground; infinite where no way leads.</summary>
    internal float[] wayTo(BoardTileLogic goal, PiecesLogic unit)
    {
        if (mWaysRound != RoundCount) mWays.Clear();
        mWaysRound = RoundCount;
        if (mWays.TryGetValue((goal, unit.PiecesIdx), out float[]? known)) return known;
        var way = new float[mDicBoard.Count];
        Array.Fill(way, float.PositiveInfinity);
        way[goal.mPlace] = 0;
        PriorityQueue<BoardTileLogic, float> open = new();
        open.Enqueue(goal, 0);
        while (open.TryDequeue(out BoardTileLogic? tile, out float points))
        {
            if (points > way[tile.mPlace]) continue;
            points += costOfGround(tile, unit);
            foreach (BoardTileLogic? next in tile.mAroundByRow)
            {
                if (next == null || points >= way[next.mPlace] || isClosed(next, unit)) continue;
                way[next.mPlace] = points;
                open.Enqueue(next, points);
            }
        }
        return mWays[(goal, unit.PiecesIdx)] = way;
    }

    /// <summary>Move points from where the unit stands to the tile; infinite if it can't get there at all.</summary>
    internal float pointsTo(BoardTileLogic goal, PiecesLogic unit) =>
        isClosed(goal, unit) ? float.PositiveInfinity : wayTo(goal, unit)[unit.mBoardTileLogic!.mPlace];

    private static float costOfGround(BoardTileLogic tile, PiecesLogic unit) =>
        unit.isPlane() || tile.mTile.mPieces.Count == 0 ? ConstantData.mDefaultMoveCost : Math.Min(tile.mTile.mPieces[^1].config.mCostMove, 1000);

    private static bool isClosed(BoardTileLogic tile, PiecesLogic unit) => !unit.isPlane() && tile.mTile.mPieces is [.., var ground]
        && (ground.config.mCostMove >= 1000 || unit.getMoveLimit(true).Contains((int)ground.config.mType));
}
