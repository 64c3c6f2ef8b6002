using static Sandtable.Game.Tests.TestBoard;

namespace Sandtable.Game.Tests;

/// <summary>Orders: when they are offered, why they are refused, and what they do.</summary>
public class OrderTests
{
    [Fact] public void A_medic_patches_up_a_friend_for_money()
    {
        using var battle = new TestBoard(8, 5);
        learns(Rifle, Pfunction.Pfunction_cure);
        PiecesLogic medic = battle.add(Rifle, User, 2003), friend = battle.add(Tank, User, 2004);
        (int, int, int)[] noPatients = [(Plane, User, 2002), (Tank, Enemy, 1003), (Tank, User, 2006)];
        foreach ((int type, int player, int tile) in noPatients) battle.add(type, player, tile).setHp(10);
        CureOrder cure = BattleOrders.cure;
        medic.IsAttack = false;
        Assert.Equal((false, Refusal.NobodyHurt), (cure.isOffered(medic), cure.refusal(medic)));
        friend.setHp(20);
        Assert.Equal([friend], cure.targets(medic));
        cure.carryOut(medic, friend);
        Assert.Equal((70f, 50, true), (friend.getCurHp(), stock(battle), medic.IsAttack && medic.IsMoved));
        Assert.Equal((false, Refusal.HasActed), (cure.isOffered(medic), cure.refusal(medic)));
        medic.IsAttack = false;
        battle.board.addMaterial(materials.materials_qian, -1);
        Assert.Equal((true, Refusal.NoMoney), (cure.isOffered(medic), cure.refusal(medic))); // the button says what is missing
    }

    [Theory, InlineData(Tank), InlineData(Truck)]
    public void A_supply_truck_refuels_whoever_has_run_dry_armed_or_not(int type)
    {
        using var battle = new TestBoard(8, 5);
        PiecesLogic supplier = battle.add(Truck, User, 2003), stranded = battle.add(type, User, 2004);
        supplier.IsAttack = stranded.IsAttack = false;
        stranded.setCurOil(0);
        stranded.IsMoved = true;
        Assert.DoesNotContain(stranded, battle.board.mPlayerUnUsedPieces);
        Assert.Equal((0, null), (stranded.getMoveDistance(), BattleOrders.supply.refusal(supplier)));
        BattleOrders.supply.carryOut(supplier, Assert.Single(BattleOrders.supply.needy(supplier)));
        Assert.Equal((100, false), (stranded.getMoveDistance(), stranded.IsMoved));
        Assert.Contains(stranded, battle.board.mPlayerUnUsedPieces); // else the turn ends without a word of him
    }

    /// <summary>A plane beside it lacks fuel, and the truck has none for planes. Its other orders stay.</summary>
    [Fact] public void A_supply_truck_says_why_it_does_not_serve()
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        battle.begin(show: told);
        PiecesLogic supplier = battle.add(Truck, User, 2003);
        battle.add(Plane, User, 2004).setCurOil(10);
        battle.board.setCurSelectTile(supplier.mBoardTileLogic);
        Assert.True(BattleOrders.supply.isOffered(supplier));
        BattleOrders.supply.begin(supplier);
        Assert.Equal(Msg.getMsgByKey("key_suppyfailed"), told.messages[^1]);
    }

    [Fact] public void A_carrier_takes_whom_it_has_room_for_and_needs_a_free_place_to_set_them_down()
    {
        using var battle = new TestBoard(8, 6);
        PiecesLogic truck = battle.add(Truck, User, 2003);
        truck.IsAttack = false;
        (LoadOrder load, UnloadOrder unload) = (BattleOrders.load, BattleOrders.unload);
        Assert.Equal((Refusal.NobodyToLoad, Refusal.NobodyAboard), (load.refusal(truck), unload.refusal(truck)));
        PiecesLogic[] rifles = [.. new[] { 2002, 2004, 1003 }.Select(tile => battle.add(Rifle, User, tile))];
        foreach (PiecesLogic rifle in rifles) rifle.CanLoaded = true;
        Assert.Null(load.refusal(truck));
        Assert.Equal([true, true, false], rifles.Select(rifle => load.carryOut(truck, rifle.mBoardTileLogic!, rifle)));
        Assert.Equal((true, Refusal.NoRoom, 1003), (load.isOffered(truck), load.refusal(truck), rifles[2].getTileId()));
        rifles[2].piecesDie(null);
        battle.add(Rifle, User, 2005).CanLoaded = true; // near, so the button stays; it is not he who is missing
        Assert.Equal((true, Refusal.NoRoom), (load.isOffered(truck), load.refusal(truck)));

        Assert.Null(unload.refusal(truck));
        Assert.Null(BattleOrders.awaiting(truck));
        battle.board.setCurSelectTile(truck.mBoardTileLogic);
        battle.board.handleXiezaiLogic(rifles[0]);
        Assert.Equal(unload, BattleOrders.awaiting(truck));
        battle.board.cmdBack();
        Assert.Null(BattleOrders.awaiting(truck));
        foreach (BoardTileLogic around in battle.board.getSurroundTiles(truck.mBoardTileLogic!.mTile))
            if (around.PiecesCount == 0) battle.add(Tank, User, around.mTile.mIdx);
        Assert.Equal((true, Refusal.NoWayOut), (unload.isOffered(truck), unload.refusal(truck)));
        Assert.False(BattleOrders.takeOff.isKnownTo(truck));
    }

    [Theory]
    [InlineData(15, "key_flyingRounds", Refusal.NoAirfield)]
    [InlineData(10, "key_flyHomeNow", Refusal.NoAirfield)] // home takes both rounds that are left
    [InlineData(9, "key_noAirfieldLeft", Refusal.NoAirfield)]
    [InlineData(4, "key_noAirfieldLeft", Refusal.NoFuel)]
    public void A_plane_says_in_time_that_it_must_fly_home_and_why_it_cannot_land(int fuel, string note, Refusal refusal)
    {
        using var battle = new TestBoard(30, 3);
        battle.add(Airfield, User, 1001);
        PiecesLogic plane = battle.add(Plane, User, 1011); // flies 8 tiles a round for 5 fuel
        plane.mPiecesData.m_curOil = fuel;
        plane.IsAttack = false;
        plane.IsMoved = plane.getMoveDistance() == 0;
        Assert.Contains(Msg.getMsgByKey(note, fuel / 5, battle.board.RoundCount + 1), UnitNotes.flight(plane));
        Assert.Equal((true, refusal), (BattleOrders.land.isOffered(plane), BattleOrders.land.refusal(plane)));
        Assert.Equal(note == "key_flyHomeNow", TurnWarnings.planesToLand(battle.board).Any());
        bool isSaved = fuel >= 10;
        Assert.Equal((isSaved, false), (plane.wouldBeLostAt(battle.tile(1019)), plane.wouldBeLostAt(battle.tile(1005))));
    }

    [Fact] public void A_plane_tells_in_time_which_own_unit_stands_where_it_could_refuel()
    {
        using var battle = new TestBoard(30, 3);
        learns(Town, Pfunction.Pfunction_supplyAuto);
        PiecesLogic town = battle.add(Town, User, 1005), plane = battle.add(Plane, User, 1011), guest = battle.add(Rifle, User, 1005);
        plane.IsMoved = plane.IsAttack = false;
        string told = Msg.getMsgByKey("key_refuelTaken", PlaceNames.of(town), guest.properName);
        plane.mPiecesData.m_curOil = 15;
        Assert.Equal((told, guest), (UnitNotes.flight(plane), plane.inItsPlace));
        Assert.Empty(TurnWarnings.planesInDanger(battle.board)); // there is time
        plane.mPiecesData.m_curOil = 10; // the last round but one
        Assert.Equal([plane], TurnWarnings.planesInDanger(battle.board));
        Assert.Contains(told, Assert.Single(TurnWarnings.planesToLand(battle.board)));

        guest.piecesDie(null);
        Assert.Empty(TurnWarnings.planesToLand(battle.board));
        plane.mPiecesData.m_curOil = 5;
        Assert.Equal(Msg.getMsgByKey("key_flyHomeNow"), UnitNotes.flight(plane));
        Assert.Equal((true, false), (plane.needsForItself(town.mBoardTileLogic!), plane.needsForItself(battle.tile(1006))));
        battle.add(Town, User, 1015);
        Assert.False(plane.needsForItself(town.mBoardTileLogic!));
    }

    [Fact] public void Mines_are_cleared_and_sites_get_a_hand()
    {
        using var battle = new TestBoard(8, 6);
        learns(Rifle, Pfunction.Pfunction_clearMine);
        learns(Rifle, Pfunction.Pfunction_build);
        GameConfigData.mPiecesConfig[Pillbox] = GameConfigData.mPiecesConfig[Pillbox] with { mBuildRound = 4 };
        GameConfigData.mPiecesConfig[Rifle] = GameConfigData.mPiecesConfig[Rifle] with { m_productedIdx = [Pillbox] };
        PiecesLogic builder = battle.add(Rifle, User, 2002), helper = battle.add(Rifle, User, 2004), mine = battle.add(Mine, Enemy, 3003);
        builder.IsMoved = builder.IsAttack = helper.IsMoved = helper.IsAttack = false;
        Assert.Equal(Refusal.NoSite, BattleOrders.helpBuild.refusal(helper));
        (builder.IsMoved, builder.PreTileId) = (true, 2001);
        Assert.Equal((true, Refusal.BuildsBeforeMarch), (BattleOrders.build.isOffered(builder), BattleOrders.build.refusal(builder)));
        (builder.IsMoved, builder.PreTileId) = (false, -1);
        PiecesLogic site = BattleOrders.build.carryOut(builder, Pillbox, battle.tile(2003))!;
        Assert.Equal((Refusal.HasActed, null), (BattleOrders.build.refusal(builder), BattleOrders.helpBuild.refusal(helper)));
        BattleOrders.helpBuild.carryOut(helper, site);
        Assert.Equal((25f, true, false), (site.getCurHp(), helper.IsMoved, helper.IsAttack));

        // What is not begun goes with its builder; what stands can be shot at
        PiecesLogic second = battle.add(Rifle, User, 1001), bare = BattleOrders.build.carryOut(second, Pillbox, battle.tile(1000))!;
        second.piecesDie(null);
        builder.piecesDie(null);
        Assert.Equal((0, true, true), (battle.tile(1000).PiecesCount, bare.isDead(), site.attackedAble() && site.mPiecesData.mBuildData == null));

        Assert.Equal([mine], BattleOrders.clearMine.targets(helper));
        BattleOrders.clearMine.carryOut(helper, mine);
        Assert.Equal((0, true), (battle.tile(3003).PiecesCount, helper.IsAttack));
        helper.IsAttack = false;
        Assert.Equal(Refusal.NoMine, BattleOrders.clearMine.refusal(helper));
    }

    [Fact] public void An_order_for_several_goes_on_waiting_for_those_who_are_left()
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 6);
        battle.begin(show: told);
        learns(Rifle, Pfunction.Pfunction_clearMine);
        PiecesLogic sapper = battle.add(Rifle, User, 2002);
        foreach (int place in (int[])[2001, 2003]) battle.add(Mine, Enemy, place);
        sapper.IsMoved = sapper.IsAttack = false;
        battle.board.setCurSelectTile(battle.tile(2002));
        BattleOrders.clearMine.begin(sapper);
        BoardTileLogic[] marked = [.. sapper.mFlagList];
        battle.board.keySelectByTouch(marked[0]);
        Assert.Equal((BattleOrders.clearMine, 0), (BattleOrders.awaiting(sapper), marked[0].PiecesCount));
        told.messages.Clear();
        battle.board.keySelectByTouch(marked[0]);
        Assert.Equal([Msg.getMsgByKey("key_chooseMarked")], told.messages);
        battle.board.keySelectByTouch(marked[1]);
        Assert.Equal((0, (int)pieces_state.selected), (marked[1].PiecesCount, sapper.mState));
    }

    [Fact] public void A_new_unit_on_an_airfield_ends_the_take_off_that_waited_for_its_tile()
    {
        using var battle = new TestBoard(8, 5);
        PiecesLogic field = battle.add(Airfield, User, 2003), plane = battle.add(Plane, User, 2004);
        plane.CanLoaded = true;
        Assert.True(BattleOrders.load.carryOut(field, plane.mBoardTileLogic!, plane));
        battle.board.setCurSelectTile(field.mBoardTileLogic);
        battle.board.handleXiezaiLogic(plane);
        BoardTileLogic place = field.mFlagList[0];
        Assert.NotNull(BattleOrders.produce.carryOut(field, Plane));
        Assert.Equal(("", 0, null), (place.mBufFlagName, field.mFlagList.Count, BattleOrders.awaiting(field)));
    }

    [Fact] public void Nobody_is_ordered_to_jump_where_no_ground_is_free()
    {
        const int airfield = 601, militia = 1100;
        using var battle = new TestBoard(4, 3, content: true);
        PiecesLogic field = battle.add(airfield, User, 1001);
        Assert.Equal(Refusal.NoPlaceToDrop, BattleOrders.produce.refusal(field, militia)); // all lies in the fog
        battle.tile(1002).MiWuCount = 1;
        Assert.Null(BattleOrders.produce.refusal(field, militia));
        battle.add(militia, User, 1002);
        Assert.Equal(Refusal.NoPlaceToDrop, BattleOrders.produce.refusal(field, militia));
    }

    /// <summary>With a tenth off, cut to whole numbers.</summary>
    [Theory]
    [InlineData("produced")]
    [InlineData("built")]
    [InlineData("dropped")]
    public void A_unit_costs_the_same_however_it_comes(string way)
    {
        using var battle = new TestBoard(8, 5);
        GameConfigData.mPiecesConfig[Pillbox] = GameConfigData.mPiecesConfig[Pillbox] with { mCoastMoney = 31, mBuilCoatOil = 11, mCostGongSteel = 7 };
        PiecesLogic maker = battle.add(way == "built" ? Rifle : Town, User, 2003);
        PiecesLogic.addFormulaInterfacePType(FormulaType.Formula_CostRes, (_, _, _, _, _) => -0.1f);
        if (way == "produced") Assert.NotNull(BattleOrders.produce.carryOut(maker, Pillbox));
        else if (way == "built") Assert.NotNull(BattleOrders.build.carryOut(maker, Pillbox, battle.tile(2004)));
        else battle.board.BuildPiecesByAirDrop(Pillbox, User, User, battle.tile(2004));
        Assert.Equal([100 - 27, 50 - 9, 25 - 6], battle.board.getUserMaterials()[..3]);
    }

    [Theory]
    [InlineData(101, 0, 0, Refusal.NoMoney)]
    [InlineData(100, 51, 26, Refusal.NoOil)]
    [InlineData(100, 50, 26, Refusal.NoSteel)]
    [InlineData(100, 50, 25, null)]
    public void Nothing_is_made_on_credit(int money, int oil, int steel, Refusal? reason)
    {
        using var battle = new TestBoard(6, 5);
        GameConfigData.mPiecesConfig[Tank] = GameConfigData.mPiecesConfig[Tank] with { mCoastMoney = money, mBuilCoatOil = oil, mCostGongSteel = steel };
        PiecesLogic town = battle.add(Town, User, 2003);
        Assert.Equal(reason, ProduceOrder.shortage(battle.board, Tank, User));
        Assert.Equal(reason == null, BattleOrders.produce.carryOut(town, Tank) != null);
        Assert.Equal(reason == null ? 0 : 100, stock(battle));
    }

    [Fact]
    public void An_order_that_is_nearly_possible_shows_with_its_reason()
    {
        using var test = new TestBoard(12, 8);
        PiecesLogic truck = test.add(TestBoard.Truck, TestBoard.User, 2003), rifles = test.add(TestBoard.Rifle, TestBoard.User, 2005);
        rifles.CanLoaded = true;
        Assert.Equal((true, Refusal.NobodyToLoad), (BattleOrders.load.isOffered(truck), BattleOrders.load.refusal(truck)));
        GameConfigData.mPiecesConfig[TestBoard.Plane] = GameConfigData.mPiecesConfig[TestBoard.Plane] with
            { mLoadAbleType = [(int)pieces_type.pieces_type_infantry], m_loadingCap = 2, mFunction = 1 << 1 | 1 << 7 };
        PiecesLogic field = test.add(TestBoard.Airfield, TestBoard.User, 3005), plane = test.add(TestBoard.Plane, TestBoard.User, 5005);
        Assert.False(BattleOrders.load.isOffered(field));
        field.Zhuangzai(plane);
        test.add(TestBoard.Plane, TestBoard.User, 3004).CanLoaded = true; // it lands by itself
        Assert.Equal((true, Refusal.BoardsInAir), (BattleOrders.load.isOffered(field), BattleOrders.load.refusal(field)));
    }

    private static int stock(TestBoard battle) => battle.board.getMaterialNum(materials.materials_qian);

    private static void learns(int type, Pfunction function)
    {
        PiecesConfig config = GameConfigData.mPiecesConfig[type];
        GameConfigData.mPiecesConfig[type] = config with { mFunction = config.mFunction | 1 << (int)function };
    }
}
