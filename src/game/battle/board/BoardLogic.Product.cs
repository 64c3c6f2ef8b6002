namespace Sandtable.Game;

public sealed partial class BoardLogic
{
    /// <summary>Makes every unit that comes during a battle; it acts from its owner's next turn on.</summary>
    public PiecesLogic? BuildPieces(int piecesIdx, int country, int playerId, BoardTileLogic tile, bool isSlave)
    {
        PiecesLogic? unit = PiecesLogic.createByPiecesData(piecesIdx, country, playerId, tile, this, -1);
        if (unit == null) return null;
        unit.IsMoved = unit.IsAttack = true;
        unit.setMoveFlagVisible(false);
        unit.CreateTurn = RoundCount;
        if (unit.typeOf(pieces_type.piece_type_MapBuild)) unit.CountryIdx = unit.PieceCampId = unit.PlayerId = -1;
        if (unit.PieceCampId == getUserCamp())
        {
            if (mCurrentState != gameState.gameState_deploy) updateBuidPiecesMiWu(tile, unit);
        }
        else if (tile.isInFog()) unit.hide();
        unit.checkSelfStealth();
        return unit;
    }
}
