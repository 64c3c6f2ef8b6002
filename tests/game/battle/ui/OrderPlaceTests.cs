/*
 * Puts one unit of each type outside the map pieces on a small board, and checks that the orders
 * it knows fill neighbouring places without a gap.
 */
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The hand learns where an order stands.</summary>
public sealed class OrderPlaceTests
{
    [Fact]
    public void The_orders_that_a_unit_knows_stand_side_by_side()
    {
        using var battle = new TestBoard(8, 5, content: true);
        battle.begin();
        int known = 0;
        foreach (PiecesConfig config in GameConfigData.mPiecesConfig.Values.Where(one => !GameConfigData.isPieceTypeOf(one.mType, pieces_type.pieces_type_Map)))
        {
            PiecesLogic unit = battle.add(config.mIdx, TestBoard.User, 2002);
            if (unit.hasFunction(Pfunction.Pfunction_product)) unit.Node.GetOrAdd<ProductAI>();
            string[] tags = [GameCmd.CMD_TAG_INFO, .. BattleOrders.all.Where(order => order.isKnownTo(unit)).Select(order => order.tag)];
            int[] places = [.. tags.Select(tag => BattleOrders.placeOf(tag, unit)).Order()];
            // The sorted places must run on from the lowest: 2, 3, 4 passes, while 2, 4, 5 and 2,
            // 2, 3 fail.
            Assert.True(places.SequenceEqual(Enumerable.Range(places[0], tags.Length)), $"{config.mName}: {string.Join(", ", tags)}");
            Assert.InRange(places[^1], 0, BattleOrders.places - 1);
            known = Math.Max(known, tags.Length);
            // Clears tile 2002 for the next type.
            unit.mBoardTileLogic?.removePieces(unit);
        }
        Assert.True(known > 4);
    }
}
