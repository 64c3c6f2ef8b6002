using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// Tiles shrink when the player zooms out, but plates must stay legible. So from far above only what a plan is made of
/// shows: who stands where, how strong he is, what he lacks, what is to be taken. The rest fades until he comes closer.
/// </summary>
public sealed partial class BoardView
{
    private const float FarTile = 66, NearTile = 80; // width of a tile in the middle of the picture, in canvas units
    private const float PlateBelow = 25; // hundredths of a tile

    /// <summary>How much of the lesser signs shows: 0 from far above, 1 nearby.</summary>
    private float mDetail = 1;

    private void measureDistance() =>
        mDetail = Math.Clamp((mCamera!.ToScreen(mCamera.ToGround(mSize / 2)).Scale * mTileW - FarTile) / (NearTile - FarTile), 0, 1);

    /// <summary>The selected unit tells all about itself from any distance.</summary>
    private float detailOf(PiecesLogic unit) => isChosen(unit) ? 1 : mDetail;

    private bool isChosen(PiecesLogic unit) => mBoard.mCurSelectedTile != null && unit.mBoardTileLogic == mBoard.mCurSelectedTile;

    /// <summary>Somebody of the owner's camp stands on the building and tells whose it is.</summary>
    private static bool isHeldInSight(PiecesLogic building) =>
        building.mBoardTileLogic?.getSeenPieces() is { } top && top != building && top.PieceCampId == building.PieceCampId;

    /// <summary>From the middle of a tile down to the plate of who stands there: on his own tile, not over the heads of the row below.</summary>
    private Vector2 toPlate(float scale) => new(0, PlateBelow * scale * mTileW / 100);
}
