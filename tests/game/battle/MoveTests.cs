using static Sandtable.Game.Tests.TestBoard;

namespace Sandtable.Game.Tests;

public class MoveTests
{
    [Fact] public void A_walk_takes_the_road()
    {
        TestBoard prepared = new(6, 5);
        foreach (int tile in (int[])[1001, 1002]) prepared.ground(tile, Road);
        using TestBoard battle = prepared;
        PiecesLogic tank = battle.add(Tank, User, 2001);
        tank.IsMoved = false;
        tank.selected(tank.mBoardTileLogic!);
        tank.findAndShowAlonePath(battle.tile(2004));
        Assert.Equal([2004, 2003, 2002, 2001], tank.m_aloneMovePath.Select(tile => tile.mTile.mIdx));
        tank.findAndShowAlonePath(battle.tile(2003));
        Assert.Equal(2001, tank.m_aloneMovePath[^1].mTile.mIdx);
        tank.moveToTarget();
        Assert.Equal((2003, 2001, 45), (tank.getTileId(), tank.PreTileId, tank.getCurOil()));
        Assert.Equal(tank, battle.tile(2003).getTopPieces());
        Assert.Null(battle.tile(2001).getTopPieces());
    }

    /// <summary>Whoever walks out of sight arrives there at once, whatever is left of the step that was seen.</summary>
    [Fact] public void A_unit_that_vanishes_in_the_fog_is_drawn_where_it_stands()
    {
        using var battle = new TestBoard(7, 3);
        battle.begin(fast: false);
        PiecesLogic tank = battle.add(Tank, Enemy, 1001);
        for (int i = 0; i < 20; i++)
        {
            tank.mAlpha = 1;
            battle.tile(1001).flushRender();
            battle.board.after(0.01f + i * 0.0025f, () => tank.MoveAnimation(battle.tile(1002).Node.Position, () =>
            {
                tank.mAlpha = 0;
                tank.MoveAnimation(battle.tile(1003).Node.Position, () => { });
            }));
            battle.run(2);
            Assert.Equal(battle.tile(1003).Node.Position, tank.Node.Position);
        }
    }

    [Fact] public void A_mine_stops_the_walk_and_strikes()
    {
        using var battle = new TestBoard(7, 3);
        PiecesLogic rifle = battle.add(Rifle, User, 1001), mine = battle.add(Mine, Enemy, 1002);
        mine.hide();
        rifle.IsMoved = rifle.IsAttack = false;
        bool heard = false;
        rifle.addMoveEndCallback(_ => heard = true);
        battle.move(rifle, 1003);
        Assert.Equal(1002, rifle.getTileId());
        Assert.True(rifle.getCurHp() < 100 && rifle.IsAttack && mine.isDead() && !heard);
        Assert.False(battle.board.InZaoyuzhan);
    }

    /// <summary>Alive it is selected where it stands; nothing is left of the tile that it came from.</summary>
    [Theory]
    [InlineData(100, 1002)]
    [InlineData(1, -1)]
    public void After_a_mine_the_empty_tile_is_not_selected(float life, int selected)
    {
        using var battle = new TestBoard(7, 3);
        PiecesLogic rifle = battle.add(Rifle, User, 1001), mine = battle.add(Mine, Enemy, 1002);
        mine.hide();
        rifle.IsMoved = rifle.IsAttack = false;
        rifle.setHp(life);
        battle.board.setCurSelectTile(battle.tile(1001));
        rifle.mCanBuildFlag.Add(battle.tile(1));
        battle.move(rifle, 1003);
        Assert.Equal(selected, battle.board.mCurSelectedTile?.mTile.mIdx ?? -1);
        Assert.Empty(rifle.mCanBuildFlag);
    }

    [Fact] public void A_mine_under_a_friend_lets_the_walk_go_on()
    {
        using var battle = new TestBoard(7, 3);
        battle.add(Rifle, User, 1002);
        PiecesLogic tank = battle.add(Tank, User, 1001), mine = battle.add(Mine, Enemy, 1002);
        mine.hide();
        tank.IsMoved = tank.IsAttack = false;
        tank.m_aloneMovePath = [battle.tile(1003), battle.tile(1002), battle.tile(1001)];
        tank.mDecisionMoveTarget = battle.tile(1003);
        tank.MoveToTarget();
        Assert.Equal(1003, tank.getTileId());
        Assert.True(tank.getCurHp() < 100 && mine.isDead());
    }

    [Theory]
    [InlineData(Enemy, User, 100, 100)]
    [InlineData(User, Enemy, 100, 150)]
    public void A_captured_town_has_the_life_that_its_new_owner_gives(int from, int to, float life, float most)
    {
        using var battle = new TestBoard(7, 3);
        battle.begin();
        battle.board.mBoardData.mEnemyHpPecent = 1.5f;
        PiecesLogic town = battle.add(Town, from, 1002), rifle = battle.add(Rifle, to, 1001);
        town.occupied(rifle);
        Assert.Equal((life, most), (town.getCurHp(), town.getMaxHp()));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_unit_can_be_set_back_unless_its_move_led_into_the_fog(bool isFoggy)
    {
        using var battle = new TestBoard(14, 5);
        PiecesLogic tank = battle.add(Tank, User, 2001);
        foreach (BoardTileLogic tile in battle.board.mDicBoard.Values) tile.MiWuCount = isFoggy && tile.mTile.mIdx % 1000 > 3 ? 0 : 9;
        battle.move(tank, 2004);
        tank.moveBack();
        Assert.Equal(isFoggy, battle.board.isTouchEnable());
        battle.run(1);
        BoardTileLogic stand = battle.tile(isFoggy ? 2004 : 2001), other = battle.tile(isFoggy ? 2001 : 2004);
        Assert.Equal((stand, stand, isFoggy), (tank.mBoardTileLogic, battle.board.mCurSelectedTile, tank.IsMoved));
        Assert.Equal((tank, null, true), (stand.getTopPieces(), other.getTopPieces(), battle.board.isTouchEnable()));
    }

    [Fact] public void Hidden_enemies_strike_before_an_attack_out_of_the_move()
    {
        using var battle = new TestBoard(8, 5);
        PiecesLogic rifle = battle.add(Rifle, User, 2001), hidden = battle.add(Tank, Enemy, 2004), seen = battle.add(Truck, Enemy, 1003);
        rifle.IsMoved = rifle.IsAttack = false;
        hidden.mPiecesData.mInStealth = true;
        hidden.hide();
        rifle.addMoveEndCallback(_ => rifle.triggerAttack(battle.tile(1003), null, false));
        battle.move(rifle, 2003);
        Assert.Equal(100, seen.getCurHp());
        Assert.True(rifle.getCurHp() < 100 && rifle.IsAttack);
    }

    [Fact] public void A_plane_lands_refills_and_comes_out_again()
    {
        using var battle = new TestBoard(7, 3);
        PiecesLogic plane = battle.add(Plane, User, 1001), field = battle.add(Airfield, User, 1003);
        plane.setCurOil(3);
        plane.setCurOil(50);
        plane.mPiecesData.m_curBullet = 1;
        plane.IsMoved = false;
        plane.showLandingTiles();
        Assert.Equal([battle.tile(1003)], plane.mFlagList);
        plane.addMoveEndCallback(unit => unit.excuteLanding());
        battle.move(plane, 1003);
        Assert.Equal(plane, Assert.Single(field.mLoaded));
        Assert.Equal(10, plane.getCurBullet());
        Assert.Null(plane.mBoardTileLogic);
        field.excuteXiezai(battle.tile(1002), plane);
        Assert.Equal((1002, 0), (plane.getTileId(), field.mLoaded.Count));
    }

    [Fact] public void A_plane_above_its_airfield_can_go_in()
    {
        using var battle = new TestBoard(9, 3);
        PiecesLogic plane = battle.add(Plane, User, 1001), field = battle.add(Airfield, User, 1003);
        plane.IsMoved = plane.IsAttack = false;
        battle.move(plane, 1003);
        Assert.Equal(1003, plane.getTileId());
        plane.IsMoved = plane.IsAttack = false;
        battle.board.setCurSelectTile(battle.tile(1003));
        plane.showLandingTiles();
        battle.board.setCurSelectTile(battle.tile(1003));
        Assert.Equal(plane, Assert.Single(field.mLoaded));
        field.excuteXiezai(battle.tile(1002), plane);
        battle.board.setCurSelectTile(battle.tile(1002));
        Assert.Empty(plane.mMoveFlag); // it flies on next turn
    }

    [Theory, InlineData(Town), InlineData(Airfield)]
    public void A_plane_over_an_own_town_or_airfield_is_refuelled_and_can_act_at_once(int place)
    {
        using var battle = new TestBoard(30, 3);
        PiecesConfig plain = GameConfigData.mPiecesConfig[Town];
        GameConfigData.mPiecesConfig[Town] = plain with { mFunction = plain.mFunction | 1 << (int)Pfunction.Pfunction_supplyAuto };
        PiecesLogic plane = battle.add(Plane, User, 1001);
        battle.add(place, User, 1003);
        (plane.mPiecesData.m_curOil, plane.mPiecesData.m_curBullet) = (5, 0);
        plane.IsMoved = plane.IsAttack = false;
        Assert.Equal((true, true, false), (plane.mustFlyHome, plane.wouldBeLostAt(battle.tile(1005)), plane.wouldBeLostAt(battle.tile(1003))));
        foreach (int tap in (int[])[1001, 1003, 1003]) battle.board.setCurSelectTile(battle.tile(tap));
        Assert.Equal((1003, false), (plane.getTileId(), plane.mustFlyHome));
        plane.newTurnStart(User, true);
        Assert.Equal((plane.getAllOil(), plane.getAllBullet(), false), (plane.getCurOil(), plane.getCurBullet(), plane.IsMoved || plane.IsAttack));
    }

    [Theory]
    [InlineData(0, 3, new[] { 0, 1, 2 })]
    [InlineData(0, 5, new[] { 6 })]
    [InlineData(1, 5, new[] { 11, 6 })]
    [InlineData(4, 4, new int[0])]
    public void A_gun_turns_the_short_way(int from, int to, int[] steps) => Assert.Equal(steps, PiecesExtendMethold.findDirCW(from, to));

    [Fact] public void Supplies_go_as_far_as_the_stock()
    {
        Assert.Equal((7, 28), SupplyRules.ammunition(10, 30, 4));
        Assert.Equal((0, 0), SupplyRules.ammunition(10, -30, 4));
        Assert.Equal((1, 1), SupplyRules.fuel(10, 1, 0.6f));
        Assert.Equal((10, 6), SupplyRules.fuel(10, 100, 0.6f));
    }
}
