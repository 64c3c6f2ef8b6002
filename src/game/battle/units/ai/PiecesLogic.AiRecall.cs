namespace Sandtable.Game;

/// <summary>Who hurries back when the user comes near a place that he must take and nobody stands there.</summary>
public sealed partial class PiecesLogic
{
    private const int Near = 4; // tiles between a user's unit and the place
    private const int TooLate = 3; // turns on the way: whoever is farther off comes too late

    /// <summary>The place that needs this unit most: none of those who are free to go would be there sooner.</summary>
    private BoardTileLogic? threatenedPost() => isFreeToGuard() ? mBoardLogic.placesToTake()
        .Where(place => isThreatened(place) && firstToReach(place) == this).MinBy(place => mBoardLogic.pointsTo(place, this)) : null;

    /// <summary>Whoever has an order of his own keeps to it; guns and vehicles without weapons are no guards.</summary>
    private bool isFreeToGuard() => PieceCampId != mBoardLogic.getUserCamp() && AIName == ConfigData.mAtkAIName && mBoardTileLogic != null
        && isGround() && getMoveDistance() > 0 && canBattleAble() && canAttackAfterMove();

    private bool isGround() => !isBuildPiece() && !isPlane() && !typeOf(pieces_type.pieces_type_navy);

    private bool isThreatened(BoardTileLogic place) => PieceManager.mInstance!.getPieceDatasByCamp(mBoardLogic.getUserCamp()).Exists(
        unit => unit.isGround() && !unit.mPiecesData.mInStealth && HexRules.distance(unit.getTileId(), place.mTile.mIdx) <= Near);

    /// <summary>Whoever stands there is the first, and does not leave.</summary>
    private PiecesLogic? firstToReach(BoardTileLogic place)
    {
        if (place.getTopPieces() is { } guard && !guard.isBuildPiece()) return guard;
        return PieceManager.mInstance!.getPieceDatasByMismatchCamp(mBoardLogic.getUserCamp()).Where(unit => unit.isFreeToGuard() && turnsTo(unit) <= TooLate)
            .MinBy(turnsTo);

        float turnsTo(PiecesLogic unit) => mBoardLogic.pointsTo(place, unit) / unit.getMoveDistance();
    }
}
