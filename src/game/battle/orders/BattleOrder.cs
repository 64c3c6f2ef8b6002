namespace Sandtable.Game;

/// <summary>
/// What a unit can be told to do besides moving and attacking. Each order has a file of its own in this folder that says
/// who knows it, when it is offered, on whom it can be used, what it costs, why it is refused, and what it does. Orders
/// make no sound and open nothing: the battle screen asks and shows, and whoever else plays calls the same.
/// </summary>
/// <param name="tag">Names the order's button; see <see cref="GameCmd"/>.</param>
public abstract class BattleOrder(string tag)
{
    public const string HasActed = "key_orderHasActed";

    public string tag { get; } = tag;

    /// <summary>Whether the user may ever give this order to the unit.</summary>
    public bool isKnownTo(PiecesLogic unit) => obeys(unit) && knows(unit);

    /// <summary>Whether the unit's bar shows the order now.</summary>
    public bool isOffered(PiecesLogic unit) => isKnownTo(unit) && idle(unit) == null;

    /// <summary>Text key of the reason why a unit that knows the order can't carry it out now; none when it can.</summary>
    public string? refusal(PiecesLogic unit) => idle(unit) ?? hindrance(unit);

    protected virtual bool obeys(PiecesLogic unit) => unit.mBoardLogic.isSameCampWithPlayer(unit) && !unit.IsPlayerAi();

    protected abstract bool knows(PiecesLogic unit);

    /// <summary>Why there is nothing to do for the order; its button is left out then.</summary>
    protected virtual string? idle(PiecesLogic unit) => null;

    /// <summary>What else stands in its way; the button is there and says so.</summary>
    protected virtual string? hindrance(PiecesLogic unit) => null;

    protected static bool isFresh(PiecesLogic unit) => !unit.IsAttack && !unit.IsMoved;

    /// <summary>The unit is done for this turn.</summary>
    protected static void spend(PiecesLogic unit)
    {
        unit.IsMoved = unit.IsAttack = true;
        SkillManager.MainSkillUnSelect(unit);
        unit.mBoardLogic.removeUnUsedPieces(unit);
        unit.mBoardLogic.forgetMoveBack();
    }
}
