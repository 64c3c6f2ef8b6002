namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class PieceManager
{
    public List<PiecesLogic> getPlayerAiPieces() => getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).FindAll(unit => unit.IsPlayerAi());

    public List<PiecesLogic> getPieceDatasWithFonction(Pfunction function) =>
        find(_ => true, unit => onTile(unit) && unit.hasFunction(function));

    public List<PiecesLogic> getPiecesWithOutPlayerId(int playerId) => find(player => player != playerId, _ => true);
    public OrderedDictionary<int, List<PiecesLogic>> Pieces => mPieces;
}
