namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public const string HiddenInWay = "key_hiddenInWay";

    /// <summary>Candidates of the path search, one for each tile that can be passed.</summary>
    public List<Point> m_finPoint = [];

    /// <summary>Why a tap on free ground, or on a building to be taken, starts no march.</summary>
    public string? whyNoMarch(BoardTileLogic tile)
    {
        if (!hasFunction(Pfunction.Pfunction_move) || mPiecesData.mBuildData != null || mBoardTileLogic == null || tile == mBoardTileLogic) return null;
        PiecesLogic? there = tile.getSeenPieces();
        bool isTown = there?.howToTake() != null && !there.isWalled;
        if (there != null && !there.isMapData() && !isTown) return null;
        if (!IsMoved && mMoveFlag.Contains(tile) && !moveAblePath.Contains(tile)) return Msg.getMsgByKey(HiddenInWay);
        int away = HexRules.distance(getTileId(), tile.mTile.mIdx), points = getMoveDistance();
        if (!hasFuelToMove) return Msg.getMsgByKey("key_mianskill_err_oilLimit");
        if (isTown && !occupyAble() && away <= marchInTiles + 2) return isPlane() ? null : Msg.getMsgByKey("key_occupyTips");
        if (IsMoved) return isTown ? Msg.getMsgByKey("key_mianskill_err_moved") : null;
        if (mBoardLogic.isInReachWithoutEnemies(this, tile, points)) return Msg.getMsgByKey("key_enemiesStopMarch");
        float needed = mBoardLogic.pointsTo(tile, this);
        return float.IsInfinity(needed) ? Msg.getMsgByKey(isAfloat ? "key_onRaft" : "key_closedGround")
            : needed > points ? Msg.getMsgByKey("key_marchTooFar", Figures.tiles((int)needed), Figures.tiles(points)) : Msg.getMsgByKey("key_tooFar");
    }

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
