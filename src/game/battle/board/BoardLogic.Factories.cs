namespace Sandtable.Game;

/// <summary>Money that lies idle: which of the user's buildings could make something right now.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Somebody who stands on a building must leave before anything can be made there.</summary>
    public List<PiecesLogic> readyFactories() =>
        [.. unitsOf(getUserPlayerId()).Where(building => building.mBoardTileLogic?.getTopPieces() == building && canMakeSomething(building))];

    private bool canMakeSomething(PiecesLogic building) =>
        building.isBuildPiece() && !building.isDead() && BattleOrders.produce.isKnownTo(building) && BattleOrders.produce.refusal(building) == null
            && BattleOrders.produce.offers(building).Exists(type => BattleOrders.produce.refusal(building, type) == null);
}
