namespace Sandtable.Game;

/// <summary>A node of the path search.</summary>
public sealed class Point(Point? parent)
{
    public Point? Parent = parent;
    public BoardTileLogic m_curSelf = null!;
    public float F;
    public float G;
    public float H;

    public void UpdateParent(Point parent, float cost)
    {
        Parent = parent;
        G = cost;
        F = H + cost;
    }
}

/// <summary>
/// The way from tile to tile inside the tiles that a unit can pass. Entering a road is a little cheaper; a visible mine
/// that is not the user's own is avoided at any price.
/// </summary>
public static class AStarFindPath
{
    private const float Mine = 1000;

    /// <summary>Price of a step onto the first tile from the second, and the estimate of a longer way.</summary>
    public static float getH(BoardTileLogic onto, BoardTileLogic from)
    {
        if (from.hasKnownMine || onto.hasKnownMine) return Mine;
        float distance = HexRules.distance(onto.mTile.mIdx, from.mTile.mIdx);
        return onto.mTile.mPieces is [var top, ..] && top.config.mType == pieces_type.pieces_type_gonglu ? distance - 0.1f : distance;
    }

    /// <summary>The most promising node; of equals the one noted first.</summary>
    public static Point? FindMinfPoint(List<Point> open)
    {
        Point? best = null;
        foreach (Point point in open)
            if (best == null || point.F < best.F) best = point;
        return best;
    }

    /// <summary>Neighbours among the candidates, in their order, that are not dealt with yet.</summary>
    public static List<Point> GetSurroundPoints(List<Point> open, List<Point> closed, Point point, List<Point> candidates)
    {
        List<Point> found = [];
        foreach (Point other in candidates)
            if (HexRules.distance(point.m_curSelf.mTile.mIdx, other.m_curSelf.mTile.mIdx) == 1 && !closed.Contains(other)) found.Add(other);
        return found;
    }

    public static void CalcF(Point point, Point end)
    {
        point.H = getH(point.m_curSelf, end.m_curSelf);
        point.G = point.Parent is { } parent ? getH(point.m_curSelf, parent.m_curSelf) + parent.G : 0;
        point.F = point.G + point.H;
    }
}
