namespace Sandtable.Game;

/// <summary>An order that is used on somebody beside the unit. Each tap uses it on one of those who are marked, until none is left.</summary>
public abstract class TargetOrder(string tag, string text, string icon, int place, string sign) : BattleOrder(tag, text, icon, place)
{
    public override string marker => sign;

    public abstract List<PiecesLogic> targets(PiecesLogic unit);

    public override bool begin(PiecesLogic unit)
    {
        if (refuses(unit)) return true;
        List<PiecesLogic> left = targets(unit);
        unit.mBoardLogic.mShow.showCmd(null);
        if (left.Count > 0) unit.showFlagsTiles(left, marker, (_, tile) =>
        {
            if (tile.getTopPieces() is not { } target || !left.Remove(target)) return;
            unit.withdraw(tile);
            use(unit, target);
            foreach (PiecesLogic lost in left.FindAll(other => !canFollow(unit, other)))
            {
                left.Remove(lost);
                if (lost.mBoardTileLogic is { } closed) unit.withdraw(closed);
            }
            if (left.Count == 0) unit.mBoardLogic.reselectCurrentTile();
            else unit.mBoardLogic.mShow.showCmd(null); // its card counts along
        });
        return true;
    }

    /// <summary>Carries it out and shows what has come of it.</summary>
    protected abstract void use(PiecesLogic unit, PiecesLogic target);

    /// <summary>Whether it can still be used on another one; else his mark goes.</summary>
    protected virtual bool canFollow(PiecesLogic unit, PiecesLogic other) => true;
}
