namespace Sandtable.Game;

/// <summary>
/// What a unit can be told to do besides moving and attacking. Each order has a file of its own in this folder that says
/// how its button looks, who knows it, when it is offered, on whom it can be used, what it costs, why it is refused, and
/// what it does. Its <c>carryOut</c> makes no sound and opens nothing: whoever plays without a screen calls the same.
/// </summary>
/// <param name="tag">Names the order in lessons and on the screen.</param>
/// <param name="text">Text key of its button.</param>
/// <param name="icon">Its picture is <c>battle_op_</c> with this.</param>
/// <param name="place">
/// Each button of a unit has its place in the bar, so that the hand finds it without the eye: they stand in the order of
/// these numbers. Orders that no unit knows together share one; nothing shares 0, standing by, which ends the unit's turn,
/// and 1, the information.
/// </param>
public abstract class BattleOrder(string tag, string text, string icon, int place)
{
    public string tag { get; } = tag;
    public int place { get; } = place;
    public GameCmd button => new(tag, text, GameCmd.Pictures + icon);

    /// <summary>The sign over the tiles while the order waits for one of them, of <see cref="ConstantData"/>; none for orders that need no tile.</summary>
    public virtual string marker => "";

    /// <summary>What a tap on the button does, told through <see cref="BattleShow"/>.</summary>
    /// <returns>False where the battle screen has a panel for all there is to choose.</returns>
    public virtual bool begin(PiecesLogic unit) => false;

    /// <summary>Whether the user may ever give this order to the unit.</summary>
    public bool isKnownTo(PiecesLogic unit) => obeys(unit) && knows(unit);

    /// <summary>Whether the unit's bar shows the order now.</summary>
    public bool isOffered(PiecesLogic unit) => isKnownTo(unit) && idleNow(unit) == null;

    /// <summary>Why a unit that knows the order can't carry it out now; none when it can.</summary>
    public Refusal? refusal(PiecesLogic unit) => idleNow(unit) ?? hindrance(unit);

    /// <summary>Whether there is such a reason; the player then hears it.</summary>
    public bool refuses(PiecesLogic unit)
    {
        if (refusal(unit) is not { } why) return false;
        unit.mBoardLogic.mShow.tell(new BattleNews.Refused(why));
        return true;
    }

    /// <summary>Who strikes has acted, also before his shot has hit.</summary>
    private Refusal? idleNow(PiecesLogic unit) => unit.isStriking ? Refusal.HasActed : idle(unit);

    protected virtual bool obeys(PiecesLogic unit) => unit.mBoardLogic.isSameCampWithPlayer(unit) && !unit.IsPlayerAi();

    protected abstract bool knows(PiecesLogic unit);

    /// <summary>Why there is nothing to do for the order; its button is left out then.</summary>
    protected virtual Refusal? idle(PiecesLogic unit) => null;

    /// <summary>What else stands in its way; the button is there and says so.</summary>
    protected virtual Refusal? hindrance(PiecesLogic unit) => null;

    protected static bool isFresh(PiecesLogic unit) => !unit.IsAttack && !unit.IsMoved;

    /// <summary>The unit is done for this turn.</summary>
    protected static void spend(PiecesLogic unit)
    {
        unit.IsMoved = unit.IsAttack = true;
        SkillManager.MainSkillUnSelect(unit);
        unit.mBoardLogic.removeUnUsedPieces(unit);
    }
}
