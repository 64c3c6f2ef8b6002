using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The hand learns where an order stands.</summary>
public sealed class OrderPlaceTests
{
    [Fact]
    public void No_unit_knows_two_orders_with_one_place()
    {
        using var battle = new TestBoard(8, 5, content: true);
        battle.begin();
        int known = 0;
        foreach (PiecesConfig config in GameConfigData.mPiecesConfig.Values.Where(one => !GameConfigData.isPieceTypeOf(one.mType, pieces_type.pieces_type_Map)))
        {
            PiecesLogic unit = battle.add(config.mIdx, TestBoard.User, 2002);
            if (unit.hasFunction(Pfunction.Pfunction_product)) unit.Node.GetOrAdd<ProductAI>();
            string[] tags = [GameCmd.CMD_TAG_INFO, .. BattleOrders.all.Where(order => order.isKnownTo(unit)).Select(order => order.tag)];
            Assert.True(tags.Select(BattleOrders.placeOf).Distinct().Count() == tags.Length, $"{config.mName}: {string.Join(", ", tags)}");
            known = Math.Max(known, tags.Length);
            unit.mBoardTileLogic?.removePieces(unit);
        }
        Assert.True(known > 4);
        Assert.All(BattleOrders.all, order => Assert.InRange(BattleOrders.placeOf(order.tag), 0, BattleOrders.places - 1));
    }
}
