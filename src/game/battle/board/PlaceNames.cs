namespace Sandtable.Game;

/// <summary>
/// Towns and other places that a mission's orders speak of have a name. It is the text "place", the number of the level
/// and the id of the tile, with dots between them.
/// </summary>
public static class PlaceNames
{
    /// <summary>None for most tiles.</summary>
    public static string? of(BoardTileLogic? tile) => tile != null ? at(tile.mTile.mIdx) : null;

    public static string? at(int tile) => $"place.{Global.curFightLevelId}.{tile}" is var key && Msg.hasKey(key) ? Msg.getMsgByKey(key) : null;

    /// <summary>The name of the place, or else that of the unit's type.</summary>
    public static string of(PiecesLogic unit) => unit.isBuildPiece() && of(unit.mBoardTileLogic) is { } place ? place : UnitNames.of(unit);
}
