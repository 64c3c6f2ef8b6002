namespace Sandtable.Game;

/// <summary>A unit between two enemies on opposite sides loses morale once, when they close in.</summary>
public sealed partial class BoardLogic
{
    private const int CrossFright = -5;

    public void calcuCrossMorale(BoardTileLogic? tile)
    {
        calcuSurroundCrossMorale(tile);
        updateCrossMorale(tile);
    }

    public void calcuSurroundCrossMorale(BoardTileLogic? tile)
    {
        foreach (BoardTileLogic? next in tile?.mAround ?? []) updateCrossMorale(next);
    }

    public void updateCrossMorale(BoardTileLogic? tile)
    {
        if (tile?.getTopPieces() is not { } unit || !unit.canBattleAble()) return;
        for (int axis = 0; axis < 3; axis++)
        {
            bool before = unit.CrossState[axis];
            unit.CrossState[axis] = presses(tile.mAround[axis], unit) && presses(tile.mAround[axis + 3], unit);
            if (before || !unit.CrossState[axis] || unit.getMoveDistance() <= 0) continue;
            if (!IsFast && unit.isShow()) mShow.crossed(unit);
            unit.addShiqi(CrossFright);
            if (!IsFast) mShow.sound("morale_down");
        }
    }

    /// <summary>Nobody counts as encircled on this board.</summary>
    public bool cheackBaowei(BoardTileLogic tile) => false;

    /// <summary>Takes the preview of joint attacks off the board.</summary>
    public void disCrossAndAssistPath() { }

    private static bool presses(BoardTileLogic? tile, PiecesLogic unit) =>
        tile?.getTopPieces() is { } other && other.PieceCampId != unit.PieceCampId && other.getMoveDistance() > 0;
}
