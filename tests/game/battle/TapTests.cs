using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>What a tap on the board does, and which commands the bar offers for it.</summary>
public class TapTests
{
    private sealed class SlowShells : BattleShow
    {
        public override float fire(PiecesLogic attacker, PiecesLogic target, float delay) => 1;
    }

    [Fact] public void The_second_tap_goes_there_and_a_tap_on_an_enemy_fires()
    {
        using var test = new TestBoard(10, 8);
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 3002), foe = test.add(TestBoard.Truck, TestBoard.Enemy, 3006);
        tap(test, 3002);
        Assert.Equal((int)pieces_state.selected, tank.mState);
        tap(test, 3004);
        Assert.Equal((3002, (int)pieces_state.decisionMove), (tank.getTileId(), tank.mState));
        tap(test, 3005); // another way, and from there the enemy is in range
        tap(test, 3006);
        Assert.Equal((3005, true), (tank.getTileId(), foe.getCurHp() < foe.getMaxHp()));
        Assert.True(tank.IsMoved && tank.IsAttack);
        Assert.DoesNotContain(tank, test.board.mPlayerUnUsedPieces);
    }

    [Fact] public void Whoever_was_about_to_strike_back_when_his_attacker_fell_takes_orders_again()
    {
        using var test = new TestBoard(10, 8);
        test.begin(fast: false, new SlowShells());
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 3002), foe = test.add(TestBoard.Tank, TestBoard.Enemy, 3003);
        bool isOver = false;
        foe.triggerAttack(tank, () => isOver = true, false, AttackMode.Attack_Normal);
        while (tank.getCurHp() == tank.getMaxHp()) test.run(0.05f);
        Assert.False(isOver);
        foe.piecesDie(null);
        test.run(3);
        Assert.True(isOver);
        tap(test, 3002);
        tap(test, 3001);
        Assert.Equal((int)pieces_state.decisionMove, tank.mState);
    }

    [Fact] public void Who_is_taken_aboard_before_the_answer_lands_is_not_hit()
    {
        using var test = new TestBoard(10, 8);
        test.begin(fast: false, new SlowShells());
        PiecesLogic rifles = test.add(TestBoard.Rifle, TestBoard.User, 3002), truck = test.add(TestBoard.Truck, TestBoard.User, 3001);
        test.add(TestBoard.Tank, TestBoard.Enemy, 3003);
        bool isOver = false;
        Assert.Equal([rifles], BattleOrders.load.targets(truck));
        rifles.triggerAttack(test.tile(3003), () => isOver = true, false);
        Assert.Empty(BattleOrders.load.targets(truck)); // he strikes
        test.run(1.5f);
        Assert.Equal((false, false), (rifles.isStriking, isOver)); // the answer flies
        Assert.True(BattleOrders.load.carryOut(truck, rifles.mBoardTileLogic!, rifles));
        test.run(3);
        Assert.Equal((true, rifles.getMaxHp()), (isOver, rifles.getCurHp()));
    }

    /// <summary>Once a march is planned, the range counts from its end.</summary>
    [Theory]
    [InlineData(TestBoard.Tank, null, 3006, "key_tooFar")] // a march would bring him in range
    [InlineData(TestBoard.Tank, null, 3010, "key_outOfReach")]
    [InlineData(TestBoard.Tank, 3002, 3004, "key_tooFar")]
    [InlineData(TestBoard.Gun, null, 3008, "key_tooFar")]
    [InlineData(TestBoard.Gun, 3002, 3005, "key_movesOrFires")]
    public void A_tap_on_an_enemy_out_of_range_says_so_and_selects_him(int type, int? planned, int target, string reason)
    {
        var show = new AdvisedShow();
        using var test = new TestBoard(12, 8);
        test.begin(show: show);
        PiecesLogic unit = test.add(type, TestBoard.User, 3003), foe = test.add(TestBoard.Truck, TestBoard.Enemy, target);
        tap(test, 3003);
        if (planned != null) tap(test, planned.Value);
        Assert.Empty(unit.mAttackFlag);
        tap(test, target);
        Assert.Equal((test.tile(target), Msg.getMsgByKey(reason)), (test.board.mCurSelectedTile, show.messages[^1]));
        tap(test, target);
        Assert.Equal((3003, (int)pieces_state.free, foe.getMaxHp()), (unit.getTileId(), unit.mState, foe.getCurHp()));
    }

    /// <summary>The question at the end of a turn counts those who would miss a shot, not those behind a river.</summary>
    [Theory, InlineData(TestBoard.Plain, true), InlineData(TestBoard.Sea, false)]
    public void An_enemy_is_near_only_if_he_can_be_struck(int between, bool isNear)
    {
        using var test = new TestBoard(10, 8);
        for (int row = 0; row < 8; row++) test.ground(row * 1000 + 4, between);
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 3002);
        test.add(TestBoard.Truck, TestBoard.Enemy, 3006);
        Assert.Equal((true, isNear), (tank.canReachSomebody(), tank.canStillStrike()));
    }

    [Theory, InlineData(TestBoard.Truck), InlineData(TestBoard.Plane)]
    public void Whoever_is_kept_from_an_enemy_by_friends_is_told_so(int friend)
    {
        using var test = new TestBoard(12, 8);
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 3002);
        test.add(TestBoard.Truck, TestBoard.Enemy, 3006);
        foreach (BoardTileLogic? beside in test.tile(3006).mAround)
            if (beside != null) test.add(friend, TestBoard.User, beside.mTile.mIdx);
        tap(test, 3002);
        Assert.Equal(Refusal.OwnInTheWay, tank.whyNoAttack(test.tile(3006)));
    }

    /// <summary>By a tap on the airfield, and by the order to land. The plane flies eight tiles a round.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void No_flight_is_planned_towards_an_airfield_out_of_reach(bool isOrdered)
    {
        var show = new AdvisedShow();
        using var test = new TestBoard(30, 3);
        test.begin(show: show);
        test.add(TestBoard.Airfield, TestBoard.User, 1001);
        PiecesLogic plane = test.add(TestBoard.Plane, TestBoard.User, 1011);
        plane.mPiecesData.m_curOil = 10;
        tap(test, 1011);
        if (isOrdered) BattleOrders.land.begin(plane);
        else tap(test, 1001);
        Assert.Equal((null, test.tile(isOrdered ? 1011 : 1001)), (plane.mDecisionMoveTarget, test.board.mCurSelectedTile));
        Assert.Equal(Msg.getMsgByKey(isOrdered ? "key_orderNoAirfield" : "key_flyHomeNow"), show.messages[^1]);
    }

    /// <summary>What the player doesn't see must not show in the choice.</summary>
    [Fact] public void Nobody_aims_at_an_enemy_in_the_fog()
    {
        using var test = new TestBoard(12, 8);
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 3002);
        int[] taken = [3006, 1002, 5002];
        foreach (int tile in taken)
        {
            PiecesLogic foe = test.add(TestBoard.Rifle, TestBoard.Enemy, tile);
            test.tile(tile).MiWuCount = 0;
            if (tile == 5002) foe.show(); // he has fired out of the fog
        }
        tap(test, 3002);
        Assert.Empty(tank.mAttackFlag);
        Assert.Contains(test.tile(1002), tank.mMoveFlag); // no gap where he stands
        Assert.DoesNotContain(test.tile(5002), tank.mMoveFlag);
        Assert.Equal(Refusal.HiddenInWay, tank.whyNoMarch(test.tile(1002)));
        tap(test, 1002);
        Assert.Equal((3002, (int)pieces_state.free), (tank.getTileId(), tank.mState));
    }

    /// <summary>Seen enemies hold the company up on one side, and somebody unseen stands in the way, beside it or behind them.</summary>
    [Theory, InlineData(3004), InlineData(5003), InlineData(1001), InlineData(1002), InlineData(2000)]
    public void Whoever_hides_changes_no_mark(int hidden)
    {
        var show = new AdvisedShow();
        using var test = new TestBoard(12, 8);
        test.begin(show: show);
        PiecesLogic rifles = test.add(TestBoard.Rifle, TestBoard.User, 3002);
        foreach (int seen in (int[])[2001, 2002]) test.add(TestBoard.Rifle, TestBoard.Enemy, seen);
        rifles.selected(rifles.mBoardTileLogic!);
        BoardTileLogic[] marks = [.. rifles.mMoveFlag], lost;
        rifles.unSelected();
        test.add(TestBoard.Rifle, TestBoard.Enemy, hidden).hide();
        tap(test, 3002);
        Assert.Equal(marks, rifles.mMoveFlag);

        lost = [.. marks.Except(rifles.moveAblePath)];
        Assert.Equal(marks.Contains(test.tile(hidden)), lost.Length > 0);
        if (lost.Length == 0) return;
        show.messages.Clear();
        tap(test, lost[^1].mTile.mIdx);
        Assert.Equal([Msg.getMsgByKey("key_hiddenInWay")], show.messages.Concat(show.toasts));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_town_to_be_taken_does_not_tell_whether_somebody_hides_in_it(bool isHeld)
    {
        using var test = new TestBoard(12, 8);
        PiecesLogic rifles = test.add(TestBoard.Rifle, TestBoard.User, 3002);
        test.add(TestBoard.Town, TestBoard.Enemy, 1002).setHp(0);
        if (isHeld) test.add(TestBoard.Rifle, TestBoard.Enemy, 1002);
        test.tile(1002).MiWuCount = 0;
        if (isHeld) test.tile(1002).getTopPieces()!.hide();
        tap(test, 3002);
        Assert.Equal([test.tile(1002)], rifles.mOccupyFlag);
    }

    /// <summary>Friends bar the near side, but there is room on the far one.</summary>
    [Fact] public void Whoever_could_stand_free_but_too_far_away_hears_how_far()
    {
        using var test = new TestBoard(12, 8);
        PiecesLogic rifle = test.add(TestBoard.Rifle, TestBoard.User, 3002);
        test.add(TestBoard.Truck, TestBoard.Enemy, 3006);
        foreach (int near in (int[])[3005, 2006, 4006]) test.add(TestBoard.Truck, TestBoard.User, near);
        tap(test, 3002);
        Assert.Equal(Msg.getMsgByKey("key_marchTooFar", Figures.tiles(125), Figures.tiles(75)),
            RefusalWords.of(rifle.whyNoAttack(test.tile(3006))!.Value, rifle));
    }

    /// <summary>A town is known; who holds it isn't. And the answer is the same where nobody stands.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Nobody_fires_into_the_fog_and_he_says_why(bool isTown)
    {
        using var test = new TestBoard(12, 8);
        PiecesLogic gun = test.add(TestBoard.Gun, TestBoard.User, 3002);
        gun.IsMoved = true;
        if (isTown)
        {
            test.add(TestBoard.Town, TestBoard.Enemy, 3005);
            test.add(TestBoard.Rifle, TestBoard.Enemy, 3005).hide();
        }
        test.tile(3005).MiWuCount = 0;
        Assert.Equal(Refusal.NotInSight, gun.whyNot(test.tile(3005)));
    }

    /// <summary>The carrier is chosen, and may march off as well.</summary>
    [Fact] public void Turning_from_a_unit_to_the_truck_beside_it_offers_to_load_it()
    {
        var show = new AdvisedShow();
        using var test = new TestBoard(12, 8);
        test.begin(show: show);
        PiecesLogic truck = test.add(TestBoard.Truck, TestBoard.User, 3003), rifles = test.add(TestBoard.Rifle, TestBoard.User, 3004);
        truck.IsAttack = false;
        rifles.CanLoaded = true;
        tap(test, 3004);
        tap(test, 3003);
        Assert.Equal((test.tile(3003), 3004), (test.board.mCurSelectedTile, rifles.getTileId()));
        Assert.Contains(Msg.getMsgByKey("key_canBoard", rifles.properName, Msg.getMsgByKey("key_Load")), show.messages);
    }

    [Fact] public void Back_steps_out_of_a_command_first()
    {
        using var test = new TestBoard(8, 8);
        PiecesLogic truck = test.add(TestBoard.Truck, TestBoard.User, 3003), tank = test.add(TestBoard.Tank, TestBoard.User, 3004);
        tank.setCurOil(10);
        tap(test, 3003);
        test.board.visiableBujiTiles(true);
        Assert.Equal((int)pieces_state.suppy, truck.mState);
        tap(test, 5005); // no business of the supplier's
        Assert.Equal(test.tile(3003), test.board.mCurSelectedTile);
        test.board.cmdBack();
        Assert.Equal((int)pieces_state.selected, truck.mState);
        test.board.cmdBack();
        Assert.Null(test.board.mCurSelectedTile);
        test.board.cmdBack();

        test.add(TestBoard.Mine, TestBoard.User, 2002);
        tap(test, 2002);
        test.board.cmdBack();
        Assert.Null(test.board.mCurSelectedTile);
    }

    [Fact] public void Commands_follow_what_the_unit_can_do()
    {
        using var test = new TestBoard(10, 10);
        PiecesLogic truck = test.add(TestBoard.Truck, TestBoard.User, 3003), rifles = test.add(TestBoard.Rifle, TestBoard.User, 3004);
        test.add(TestBoard.Tank, TestBoard.Enemy, 6006);
        string of(int tile) => string.Join(" ", test.board.getPiecesCmdList(test.tile(tile)) ?? ["none"]);
        rifles.CanLoaded = true;
        rifles.justCostBullet(1);
        Assert.Equal("INFO STANDBY BUJI ZHUANGZAI", of(3003));
        truck.excuteZhuangzai(test.tile(3004), rifles);
        Assert.Equal("INFO STANDBY XIEXIA", of(3003));
        truck.IsMoved = truck.IsAttack = true;
        Assert.Equal("INFO XIEXIA", of(3003));
        Assert.Equal("INFO", of(6006));
        test.tile(6006).MiWuCount = 0;
        Assert.Equal("none", of(6006));
        Assert.Equal("none", of(8008));
    }

    [Theory]
    [InlineData(1, Refusal.TooClose)]
    [InlineData(2, null)]
    [InlineData(5, Refusal.OutOfRange)]
    [InlineData(12, Refusal.OutOfRange)]
    public void A_gun_says_why_it_does_not_fire(int away, Refusal? reason)
    {
        using var test = new TestBoard(16, 6);
        PiecesLogic gun = test.add(TestBoard.Gun, TestBoard.User, 3002);
        test.add(TestBoard.Rifle, TestBoard.Enemy, 3002 + away);
        Assert.Equal(reason is { } why ? new TapRefusal(why, why == Refusal.TooClose ? 2 : 0) : null, gun.whyNoAttack(test.tile(3002 + away)));
        gun.IsAttack = true;
        Assert.Equal(Refusal.HasAttacked, gun.whyNoAttack(test.tile(3002 + away)));
    }

    /// <summary>A finger may tremble, but not travel.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(14, true)]
    [InlineData(16, false)]
    public void A_drag_is_no_tap(float way, bool selects)
    {
        using var test = new TestBoard(12, 12);
        test.begin();
        var eye = new Node("Camera") { Position = new Vector3(0, 10, -2) };
        WorldCamera camera = eye.Add(new WorldCamera());
        Stage.Current.Add(eye);
        foreach (int id in (int[])[5005, 6006])
            Assert.Equal(id, test.board.tileAt(camera.GroundBelow(camera.TouchAt(test.tile(id).Node.Position)))?.Tile.mIdx);

        Vector2 place = camera.TouchAt(test.tile(5005).Node.Position);
        Touches.Tell(0, TouchPhase.Began, place);
        Stage.Current.Step(0.02f);
        Touches.Tell(0, TouchPhase.Moved, place + new Vector2(way, 0));
        Stage.Current.Step(0.02f);
        Touches.Tell(0, TouchPhase.Ended, place);
        Stage.Current.Step(0.02f);
        Assert.Equal(selects ? test.tile(5005) : null, test.board.mCurSelectedTile);
        Touches.Reset();
    }

    /// <summary>A sign may stand over the neighbour of its tile.</summary>
    [Fact] public void A_tap_on_a_sign_means_its_tile()
    {
        var show = new Signs();
        using var test = new TestBoard(12, 12);
        test.begin(show: show);
        var eye = new Node("Camera") { Position = new Vector3(0, 10, -2) };
        WorldCamera camera = eye.Add(new WorldCamera());
        Stage.Current.Add(eye);
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 5004);
        test.add(TestBoard.Town, TestBoard.User, 5005);
        tap(test, 5004);
        show.sign = test.tile(5005);
        Vector2 place = camera.TouchAt(test.tile(4005).Node.Position);
        foreach (TouchPhase phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            Touches.Tell(0, phase, place);
            Stage.Current.Step(0.02f);
        }
        Touches.Reset();
        Assert.Equal((test.tile(5004), test.tile(5005)), (test.board.mCurSelectedTile, tank.mDecisionMoveTarget));
    }

    /// <summary>From afar, too, where the rows are close together.</summary>
    [Fact]
    public void The_sign_of_an_offer_lies_on_its_tile()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_105");
        for (int i = 0; i < 30; i++)
        {
            Touches.Wheel = -1;
            game.run(0.1f);
        }
        BoardTileLogic tile = battle.board.mDicBoard.Values.First(one => one.PiecesCount == 0 && one.mTile.mIdx is > 6006 and < 7000);
        Stage.Current.Find<MianCamera>()!.setCameraPos(tile.Node.Position);
        tile.showBufferFlag(ConstantData.m_takeoffFlag);
        game.run(1);
        BoardEye.look();
        Vector2 middle = Stage.Current.Find<MianCamera>()!.selfCamera!.TouchAt(tile.Node.Position);
        Vector2[] sign = [.. Enumerable.Range(-60, 120).Select(y => middle + new Vector2(0, y)).Where(place => battle.board.mShow.signAt(place) == tile)];
        Assert.NotEmpty(sign);
        Assert.All(sign, place => Assert.Equal(tile, battle.board.tileBelow(place, out _)));
    }

    [Theory]
    [InlineData(TestBoard.Rifle, 115, "key_takeShootFirst")]
    [InlineData(TestBoard.Rifle, 0, "key_mianskill_err_moved")]
    [InlineData(TestBoard.Tank, 0, "key_occupyTips")]
    public void A_tap_on_a_town_that_cannot_be_taken_now_says_why(int type, float life, string answer)
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        battle.begin(show: told);
        PiecesLogic unit = battle.add(type, TestBoard.User, 2002);
        battle.add(TestBoard.Town, TestBoard.Enemy, 2003).setHp(life);
        unit.IsMoved = unit.IsAttack = true;
        battle.board.setCurSelectTile(battle.tile(2002));
        battle.board.setCurSelectTile(battle.tile(2003));
        Assert.Equal([Msg.getMsgByKey(answer)], told.messages);
    }

    /// <summary>From 2001 a rifle company marches three tiles of open ground.</summary>
    [Theory]
    [InlineData(2003, "key_enemiesStopMarch", 1002, 3001)]
    [InlineData(2003, "key_marchTooFar")]
    [InlineData(2002, "key_closedGround")]
    [InlineData(2005, "key_marchTooFar")]
    public void A_tap_where_no_march_leads_says_why_and_selects_the_tile(int to, string answer, params int[] enemies)
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        if (to == 2003 && enemies.Length == 0) foreach (int tile in HexRules.around(to).Append(to)) battle.ground(tile, TestBoard.Forest);
        if (answer == "key_closedGround") battle.ground(to, TestBoard.Sea);
        battle.begin(show: told);
        PiecesLogic unit = battle.add(TestBoard.Rifle, TestBoard.User, 2001);
        foreach (int tile in enemies) battle.add(TestBoard.Rifle, TestBoard.Enemy, tile);
        if (enemies.Length > 0) battle.add(TestBoard.Town, TestBoard.Enemy, to).setHp(0);
        battle.board.setCurSelectTile(battle.tile(2001));
        Assert.False(unit.supportMoveTo(battle.tile(to)));
        battle.board.setCurSelectTile(battle.tile(to));
        Assert.Equal([Msg.getMsgByKey(answer, "4", "3")], told.messages);
        Assert.Equal(to, battle.board.mCurSelectedTile!.mTile.mIdx);
    }

    [Theory]
    [InlineData(2003)] // the unit itself again
    [InlineData(3005)] // another own unit
    [InlineData(4002)] // a village beside the marks
    [InlineData(2001)] // nobody there
    public void An_order_that_waits_for_a_marked_tile_goes_on_waiting_and_explains_itself(int tapped)
    {
        var told = new AdvisedShow();
        using var test = new TestBoard(12, 8);
        test.begin(show: told);
        PiecesLogic truck = test.add(TestBoard.Truck, TestBoard.User, 2003), load = test.add(TestBoard.Rifle, TestBoard.User, 2004);
        test.add(TestBoard.Rifle, TestBoard.User, 3005);
        test.add(TestBoard.Town, TestBoard.User, 4002);
        load.CanLoaded = true;
        test.board.keySelectByTouch(test.tile(2003));
        Assert.True(BattleOrders.load.begin(truck));
        told.messages.Clear();
        test.board.keySelectByTouch(test.tile(tapped));
        Assert.Equal([Msg.getMsgByKey("key_chooseMarked")], told.messages);
        Assert.Equal((test.tile(2003), (int)pieces_state.flag_choose), (test.board.mCurSelectedTile, truck.mState));
        Assert.NotEqual("", test.tile(2004).mBufFlagName);
    }

    [Fact]
    public void An_unmanned_casemate_asks_for_its_garrison()
    {
        using var test = new TestBoard(12, 8);
        PiecesConfig pillbox = GameConfigData.mPiecesConfig[TestBoard.Pillbox];
        GameConfigData.mPiecesConfig[TestBoard.Pillbox] = pillbox with { mAtkType = PAttackType.PAttackType_byStationing };
        PiecesLogic casemate = test.add(TestBoard.Pillbox, TestBoard.User, 2003);
        test.add(TestBoard.Rifle, TestBoard.Enemy, 2005);
        Assert.Equal(Refusal.NeedsGarrison, casemate.whyNoAttack(test.tile(2005)));
    }

    private sealed class Signs : BattleShow
    {
        public BoardTileLogic? sign;

        public override BoardTileLogic? signAt(Vector2 touch) => sign;
    }

    private static void tap(TestBoard test, int tile)
    {
        test.board.keySelectByTouch(test.tile(tile));
        test.run(0.1f);
    }
}
