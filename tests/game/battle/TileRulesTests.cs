namespace Sandtable.Game.Tests;

/// <summary>What one tile answers to those who want to cross it, stop on it or strike it.</summary>
public class TileRulesTests
{
    [Fact] public void Friends_open_a_tile_that_enemies_block()
    {
        using var battle = new TestBoard(7, 5);
        battle.ground(2002, TestBoard.Forest);
        PiecesLogic own = battle.add(TestBoard.Tank, TestBoard.User, 2000), friend = battle.add(TestBoard.Tank, TestBoard.User, 2002);
        PiecesLogic enemy = battle.add(TestBoard.Tank, TestBoard.Enemy, 2004);
        Assert.Equal(50, battle.tile(2002).getMoveAcrossCost(own)); // the ground's price
        Assert.Equal(1000, battle.tile(2004).getMoveAcrossCost(own));
        Assert.Equal(25, battle.tile(2004).getMoveAcrossCost(enemy));
        Assert.False(battle.tile(2002).targetStandAble(own));
        Assert.True(battle.tile(2002).existPiecesLogic(friend));
    }

    [Fact] public void A_mine_costs_what_lies_under_it_and_bars_nobody()
    {
        using var battle = new TestBoard(7, 5);
        battle.ground(2002, TestBoard.Forest);
        battle.add(TestBoard.Mine, TestBoard.Enemy, 2002);
        PiecesLogic own = battle.add(TestBoard.Rifle, TestBoard.User, 2000);
        Assert.Equal(50, battle.tile(2002).getMoveAcrossCost(own));
        Assert.True(battle.tile(2002).targetStandAble(own));
        Assert.Null(battle.tile(2002).getAttackAblePieces(own));
    }

    [Fact] public void Only_the_top_unit_can_be_struck()
    {
        using var battle = new TestBoard(7, 5);
        PiecesLogic own = battle.add(TestBoard.Rifle, TestBoard.User, 2000);
        PiecesLogic box = battle.add(TestBoard.Pillbox, TestBoard.Enemy, 2002);
        Assert.Same(box, battle.tile(2002).getAttackAblePieces(own));
        battle.add(TestBoard.Plane, TestBoard.Enemy, 2002); // rifles can't reach it
        Assert.Null(battle.tile(2002).getAttackAblePieces(own));
    }

    [Fact] public void Zones_of_control_hold_those_whom_the_class_names()
    {
        using var battle = new TestBoard(7, 5);
        PiecesLogic tank = battle.add(TestBoard.Tank, TestBoard.User, 2000), plane = battle.add(TestBoard.Plane, TestBoard.User, 1000);
        battle.add(TestBoard.Rifle, TestBoard.Enemy, 2003);
        Assert.Equal((true, false), (battle.tile(2003).hasZocToTargetPieces(tank), battle.tile(2003).hasZocToTargetPieces(plane)));
        List<BoardTileLogic> reach = [];
        battle.board.getMoveAbleTile(null, reach, tank, battle.tile(2000).Tile, 100);
        Assert.Contains(battle.tile(2002), reach);
        Assert.DoesNotContain(battle.tile(1003), reach); // three steps away, but the second ends beside the enemy
    }

    [Fact] public void The_ground_helps_whom_its_table_names()
    {
        using var battle = new TestBoard(7, 5);
        battle.ground(2002, TestBoard.Forest);
        PiecesLogic rifle = battle.add(TestBoard.Rifle, TestBoard.User, 2002), tank = battle.add(TestBoard.Tank, TestBoard.User, 2000);
        Assert.Equal((1.2f, 1f, 1f), (battle.tile(2002).getPecentTerrain(rifle, false), battle.tile(2002).getPecentTerrain(rifle, true),
            battle.tile(2002).getPecentTerrain(tank, false)));
    }

    [Fact] public void Ranges_have_a_centre_only_where_they_must()
    {
        using var battle = new TestBoard(9, 9);
        battle.begin();
        BoardTileLogic centre = battle.tile(4004);
        foreach ((int range, int count, bool withCentre) in new[] { (-1, 6, false), (0, 1, true), (1, 6, false), (2, 18, false), (3, 36, false) })
        {
            List<BoardTileLogic> list = [];
            battle.board.getSurroundTileIdxs(list, centre.Tile, range);
            Assert.Equal((count, withCentre, count), (list.Count, list.Contains(centre), list.Distinct().Count()));
        }
        List<BoardTileLogic> attack = [];
        battle.board.getAttackAbleTile(attack, centre.Tile, 2);
        Assert.Equal((19, 3003), (attack.Count, attack[0].Tile.mIdx));
    }

    [Theory]
    [InlineData(TestBoard.Rifle, false)]
    [InlineData(TestBoard.Plane, true)]
    [InlineData(TestBoard.Town, true)] // structures, such as a pontoon, choose their ground themselves
    public void Nobody_is_put_into_a_river(int type, bool isHeld)
    {
        const int river = TestBoard.Forest;
        using var battle = new TestBoard(8, 5);
        GameConfigData.mPiecesConfig[river] = GameConfigData.mPiecesConfig[river] with { mCostMove = BoardTileLogic.Blocked };
        battle.ground(2003, river);
        PiecesLogic truck = battle.add(TestBoard.Truck, TestBoard.User, 2002), cargo = battle.add(type, TestBoard.User, 2001);
        Assert.Equal(isHeld, UnloadOrder.places(truck, cargo).Contains(battle.tile(2003)));
        Assert.Equal(isHeld, battle.tile(2003).canBulidByEvent(cargo.ConfigData));
    }

    /// <summary>The bridge under a company is blown up.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_stands_on_water(bool hasBank)
    {
        using var battle = new TestBoard(8, 5);
        PiecesLogic unit = battle.add(TestBoard.Rifle, TestBoard.Enemy, 2003), plane = battle.add(TestBoard.Plane, TestBoard.Enemy, 2005);
        if (!hasBank) battle.board.changeMapData([.. HexRules.around(2003).Select(battle.tile)], TestBoard.Sea, null);
        battle.board.changeMapData([battle.tile(2003), battle.tile(2005)], TestBoard.Sea, null);
        Assert.Equal((hasBank, 2005), (!unit.isDead(), plane.getTileId()));
        if (hasBank) Assert.Equal(1, HexRules.distance(2003, unit.getTileId()));
    }

    [Fact]
    public void A_ship_leaves_before_the_ice_closes()
    {
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_SU_304");
        PiecesLogic boat = battle.board.getTileDataByIdx(8021)!.getTopPieces()!;
        Assert.True(boat.isNavy());
        battle.board.changeMapData([boat.mBoardTileLogic!, .. boat.mBoardTileLogic!.mAround.OfType<BoardTileLogic>()], 18, null);
        Assert.False(boat.isDead());
        Assert.True(boat.mBoardTileLogic!.holds(boat.ConfigData) && HexRules.distance(8021, boat.getTileId()) > 1);
    }
}
