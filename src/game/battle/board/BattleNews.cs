namespace Sandtable.Game;

/// <summary>
/// What the rules report through <see cref="BattleShow.tell"/>: only that it has happened. Whether the player hears of it, and in
/// which words, is decided in <c>battle/advice</c>.
/// </summary>
public abstract record BattleNews
{
    /// <summary>The report of the round is read, and the user can give orders.</summary>
    public sealed record TurnBegun(BoardLogic board) : BattleNews;

    /// <param name="before">Who was selected until now.</param>
    public sealed record Chosen(PiecesLogic unit, PiecesLogic? before) : BattleNews;

    /// <summary>The selected tile is tapped once more.</summary>
    public sealed record TappedAgain(BoardTileLogic tile) : BattleNews;

    /// <summary>The way is shown; a second tap starts the march.</summary>
    public sealed record MarchPlanned(PiecesLogic unit, BoardTileLogic destination) : BattleNews;

    /// <summary>The airfields are marked on which a plane can land.</summary>
    public sealed record LandingOffered : BattleNews;

    /// <summary>An order or a tap has come to nothing.</summary>
    public sealed record Refused(Refusal why) : BattleNews;

    /// <summary>The selected unit can neither strike nor go where the player has tapped.</summary>
    public sealed record TapRefused(PiecesLogic unit, TapRefusal refusal) : BattleNews;

    /// <summary>A cure was meant for a unit that it can't help.</summary>
    public sealed record CureRefused(BoardLogic board) : BattleNews;

    /// <param name="wasLow">Whether the unit bore the warning mark before.</param>
    public sealed record AmmunitionUsed(PiecesLogic unit, bool wasLow) : BattleNews;

    /// <param name="wasLow">Whether the unit bore the warning mark before.</param>
    public sealed record FuelUsed(PiecesLogic unit, bool wasLow) : BattleNews;

    /// <summary>A march ends at a hidden enemy or on a mine.</summary>
    public sealed record Ambushed(PiecesLogic unit, PiecesLogic attacker) : BattleNews;

    /// <summary>A building that stays as a ruin has lost its last hit point.</summary>
    public sealed record ShotDown(PiecesLogic building, PiecesLogic? attacker) : BattleNews;

    public sealed record Taken(PiecesLogic building, PiecesLogic occupier) : BattleNews;

    /// <summary>The user has lost a unit.</summary>
    public sealed record Lost(PiecesLogic unit) : BattleNews;

    /// <summary>A tour of the targets has come to one that can't be seen.</summary>
    public sealed record TargetHidden(PiecesLogic unit) : BattleNews;
}
