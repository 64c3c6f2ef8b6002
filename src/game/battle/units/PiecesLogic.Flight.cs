namespace Sandtable.Game;

/// <summary>Whether a plane gets home. Each of its rounds in the air begins with the price of one; without that fuel it can't fly, and then falls.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>It can still save itself, but not if it stays where it is.</summary>
    public bool mustFlyHome => isFlightInDanger && canGetHome;

    /// <summary>Ending its flight on this tile would cost the plane.</summary>
    public bool wouldBeLostAt(BoardTileLogic tile) => burnsInAir && canGetHome && !canReturnFrom(tile);

    /// <summary>Nothing but a place to refuel can save it, or not even that.</summary>
    public bool isFlightInDanger => burnsInAir && !canReturnFrom(mBoardTileLogic!);

    /// <summary>The plane is lost unless this unit of the same player leaves the place where it could refuel.</summary>
    public PiecesLogic? inItsPlace => !isFlightInDanger || canGetHome || IsMoved || !hasFuelToMove ? null : placesWithin(mBoardTileLogic!, roundsInAir)
        .Where(tile => isSuppliedOn(tile) && tile.getTopPieces() is var guest && guest!.PlayerId == PlayerId && !guest.isBuildPiece())
        .MinBy(tile => HexRules.distance(tile.mTile.mIdx, getTileId()))?.getTopPieces();

    /// <summary>That unit must make room in this round or the next.</summary>
    public bool isShutOut => inItsPlace is { } guest && HexRules.distance(guest.getTileId(), getTileId()) > (roundsInAir - 2) * marchInTiles;

    /// <summary>It must refuel in this round, and can't do so anywhere once somebody stands on the tile.</summary>
    public bool needsForItself(BoardTileLogic tile) => mustFlyHome && roundsInAir == 1 && !canLandOn(tile)
        && !placesWithin(mBoardTileLogic!, roundsInAir).Any(place => place != tile && refuels(place));

    /// <summary>One of the user's planes in the air.</summary>
    public bool burnsInAir => isPlane() && hasTank && !IsAi() && mBoardTileLogic != null && !isDead();

    /// <summary>As many as its fuel pays for, this one included.</summary>
    public int roundsInAir => Math.Max(mPiecesData.m_curOil, 0) / Math.Max(getCostOil(), 1);

    /// <summary>So long the plane can stay where it is, and still get home.</summary>
    public int roundsToSpare => roundsInAir - Enumerable.Range(1, roundsInAir).FirstOrDefault(rounds => isFuelWithin(mBoardTileLogic!, rounds), 1);

    /// <summary>An own airfield that has room for the plane.</summary>
    public bool canLandOn(BoardTileLogic tile) => isOwnAirfield(tile) && tile.getCanLoadAble(this) != null;

    /// <summary>Towns, ports, factories and airfields of his side refuel and rearm whoever stands on them, planes too, when his turn begins.</summary>
    public bool isSuppliedOn(BoardTileLogic tile) =>
        tile.mPiecesLogic.Exists(below => below != this && below.PieceCampId == PieceCampId && below.hasFunction(Pfunction.Pfunction_supplyAuto));

    private bool canGetHome => !IsMoved && isFuelWithin(mBoardTileLogic!, roundsInAir);

    private bool canReturnFrom(BoardTileLogic tile) => isSuppliedOn(tile) || isFuelWithin(tile, roundsInAir - 1);

    private bool isFuelWithin(BoardTileLogic from, int rounds) => placesWithin(from, rounds).Any(refuels);

    private bool refuels(BoardTileLogic tile) => canLandOn(tile) || isSuppliedOn(tile) && (tile == mBoardTileLogic || tile.targetStandAble(this));

    private IEnumerable<BoardTileLogic> placesWithin(BoardTileLogic from, int rounds) => rounds <= 0 ? [] : mBoardLogic.mDicBoard.Values
        .Where(tile => HexRules.distance(from.mTile.mIdx, tile.mTile.mIdx) <= rounds * marchInTiles);

    private bool isOwnAirfield(BoardTileLogic tile) => tile.getAirPort()?.PlayerId == PlayerId;
}
