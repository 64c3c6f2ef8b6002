namespace Sandtable.Game;

/// <summary>Why the user lost a unit, as the report of the round tells it.</summary>
/// <param name="Type">The type of who did it, one of the numbers below, or the place of a building that has a name.</param>
/// <param name="Country">Whose it is; <see cref="Carrier"/> for what the unit was aboard of.</param>
public readonly record struct LossCause(int Type, int Country)
{
    private const int Carrier = -1;
    private const int Places = -1000; // and down from here, less the number of the tile

    public static readonly LossCause Fire = default, Fuel = new(-1, 0), Water = new(-2, 0), Weather = new(-3, 0);

    public static LossCause by(PiecesLogic unit) =>
        new(unit.isBuildPiece() && PlaceNames.of(unit.mBoardTileLogic) != null ? Places - unit.getTileId() : unit.PiecesIdx, unit.CountryIdx);

    public static LossCause aboard(PiecesLogic carrier) => new(carrier.PiecesIdx, Carrier);

    /// <summary>The tile of the building that did it, where that has a name.</summary>
    public int? place => Type <= Places ? Places - Type : null;

    public bool wasAboard => Country == Carrier;
}

/// <summary>A unit that the user has lost.</summary>
/// <param name="Unit">Its type, or the number of a special troop.</param>
public readonly record struct Loss(int Unit, LossCause Cause);
