namespace Sandtable.Game;

/// <summary>Why a unit doesn't do what the player asks of it. Each reason has its sentence in <c>battle/advice</c>.</summary>
public enum Refusal
{
    // The unit itself
    HasActed,
    HasAttacked,
    HasMoved,
    NoFuel,
    NoAmmunition,

    // A march
    HiddenInWay,
    EnemiesStopMarch,
    ClosedGround,
    OnRaft,
    MarchTooFar,
    CannotOccupy,
    Walled,

    // An attack
    NeedsGarrison,
    CannotHit,
    MovesOrFires,
    TooClose,
    OutOfRange,
    OutOfReach, // even after a march
    OwnInTheWay,
    NotInSight,

    // Making and paying
    NotResearched,
    NoMoney,
    NoOil,
    NoSteel,
    PopulationFull,
    NoPlaceToBuild,
    NoPlaceToDrop,
    BuildsBeforeMarch,
    NoSite,

    // Carrying and landing
    NobodyToLoad,
    NoRoom,
    BoardsInAir,
    NobodyAboard,
    NoWayOut,
    PlanesInTheWay,
    NoAirfield,

    // Other orders
    NobodyHurt,
    NothingToSupply,
    NoMine,
    TakesNoCommand,
    TakesNoGeneral,

    // The tap itself
    NotMarked,
    NotInLesson,
}

/// <summary>Why a tap on the board starts neither march nor attack.</summary>
/// <param name="needed">The move points of a march that is too far, or the least distance of a shot that is too close.</param>
public readonly record struct TapRefusal(Refusal why, int needed = 0)
{
    public static implicit operator TapRefusal(Refusal why) => new(why);
}
