namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>Candidates of the path search, one for each tile that can be passed.</summary>
    public List<Point> m_finPoint = [];

    /// <summary>Plans a way to the tile; a second tap there will walk it.</summary>
    public void findAndShowAlonePath(BoardTileLogic destination)
    {
        mState = (int)pieces_state.decisionMove;
        disAloneMoveAblePath();
        planPath(destination);
        showMoveAlonePath();
    }

    private void planPath(BoardTileLogic destination)
    {
        mDecisionMoveTarget = destination;
        m_finPoint.Clear();
        m_aloneMovePath.Clear();
        if (!canmoveTile.Contains(destination)) canmoveTile.Add(destination);
        foreach (BoardTileLogic tile in canmoveTile) m_finPoint.Add(new Point(null) { m_curSelf = tile });
        Point end = m_finPoint.Find(point => point.m_curSelf == destination)!;
        var start = new Point(null) { m_curSelf = mBoardTileLogic! };
        AStarFindPath.CalcF(start, end);
        FindPath(start, end);
    }

    /// <summary>Ends as soon as the destination is reached at all. Planes need no way: they fly straight.</summary>
    public void FindPath(Point start, Point end)
    {
        List<Point> open = [start], closed = [];
        while (AStarFindPath.FindMinfPoint(open) is { } point)
        {
            open.Remove(point);
            closed.Add(point);
            foreach (Point next in AStarFindPath.GetSurroundPoints(open, closed, point, m_finPoint))
            {
                if (!open.Contains(next))
                {
                    next.Parent = point;
                    AStarFindPath.CalcF(next, end);
                    open.Add(next);
                    continue;
                }
                float cost = AStarFindPath.getH(next.m_curSelf, point.m_curSelf) + point.G;
                if (next.G >= cost) next.UpdateParent(point, cost);
            }
            if (open.Contains(end)) break;
        }
        m_aloneMovePath.Clear();
        if (end.Parent != null)
            for (Point? point = end; point != null; point = point.Parent) m_aloneMovePath.Add(point.m_curSelf);
        else if (isPlane()) m_aloneMovePath.Add(end.m_curSelf);
    }
}
