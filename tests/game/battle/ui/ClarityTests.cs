using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>What the screen of a battle tells, and when it listens.</summary>
public sealed class ClarityTests
{
    private const string Sheet = "UI_leftPart/UI_missionWindows/";

    private static Text starGoal(BattleClicks battle, int star) =>
        battle.screen.mViewRoot.Find(Sheet + "UI_SubGoalWindows/list_branchTask/Content")!.Children[star].Find<Text>("txt_detail");

    [Fact]
    public void The_card_tells_what_a_fight_has_cost()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_105");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0
            && one.getAttackAbleList(true).Exists(tile => tile.getTopPieces()!.fightBackAble(one, one.mBoardTileLogic, tile, false)));
        BoardTileLogic enemy = unit.attackAbleTile.Find(tile => tile.getTopPieces()!.fightBackAble(unit, unit.mBoardTileLogic, tile, false))!;
        battle.tap(unit.mBoardTileLogic!);
        battle.tap(enemy);
        game.run(4);
        Assert.True(unit.getCurHp() < unit.getMaxHp());
        Assert.Equal($"{MathF.Ceiling(unit.getCurHp())} / {MathF.Ceiling(unit.getMaxHp())}", battle.screen.mViewRoot.Find<Panel>("unit/hp").Caption);
        Assert.Null(battle.screen.getCmdObj(GameCmd.CMD_TAG_STANDBY));
    }

    [Fact]
    public void Who_dies_in_his_own_attack_leaves_no_card_and_the_orders_count_kills_and_places()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0);
        Text goal = starGoal(battle, 2);
        Assert.Contains(Figures.tiedOutOf(0, 16), goal.Content);
        battle.tap(unit.mBoardTileLogic!);
        Assert.True(battle.screen.mViewRoot.Find("unit")!.Active);
        PiecesLogic foe = PieceManager.mInstance!.getEnemy(battle.board.getUserPlayerId()).First(one => one.getMoveDistance() > 0);
        unit.piecesDie(foe);
        foe.piecesDie(null);
        game.run(0.5f);
        Assert.Null(battle.board.mCurSelectedTile);
        Assert.False(battle.screen.mViewRoot.Find("unit")!.Active || battle.screen.mBottom.Active);
        Assert.Contains(Figures.tiedOutOf(1, 16), goal.Content);

        Text hold = starGoal(battle, 1);
        string all = hold.Content;
        battle.board.mBoardData.getBranchTaskData(0).m_objList![0]!.PieceCampId = foe.PieceCampId;
        battle.board.updateBranchTask();
        Assert.NotEqual(all, hold.Content);
    }

    /// <summary>As soon as it changes, also back again, and at last on the page of the defeat.</summary>
    [Fact]
    public void The_orders_tell_how_each_of_their_places_stands()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_111");
        PiecesLogic fort = battle.board.getTileDataByIdx(6008)!.getTopPieces()!;
        PiecesLogic city = battle.board.getTileDataByIdx(11005)!.mPiecesLogic.Find(one => one.canOccupied())!;
        PiecesLogic own = battle.own(one => one.occupyAble());
        PiecesLogic foe = PieceManager.mInstance!.getEnemy(battle.board.getUserPlayerId()).First(one => one.occupyAble());
        string[] told() => battle.screen.mViewRoot.Find<Text>(Sheet + "UI_MissionGoal/txt_MissionGoalDetail").Content.Split('\n')[1..];
        string state(string key, string place) => Msg.getMsgByKey(key, place);
        Assert.Equal([state("key_goalStands", "Northern fort"), state("key_goalWalled", "Sevastopol")], told());
        city.excuteDamage(10000, null, true);
        Assert.Equal(state("key_goalToTake", "Sevastopol"), told()[1]);
        city.occupied(own);
        Assert.Equal(state("key_goalHeld", "Sevastopol"), told()[1]);
        city.mBoardTileLogic!.getTopPieces()!.piecesDie(null);
        Assert.Equal(state("key_goalGuarded", "Sevastopol"), told()[1]);
        city.setHp(0);
        battle.board.updateBranchTask();
        Assert.Equal(state("key_goalOpen", "Sevastopol"), told()[1]);
        city.occupied(foe);
        Assert.Equal(state("key_goalWalled", "Sevastopol"), told()[1]);
        fort.piecesDie(null);
        string[] last = [state("key_goalDestroyed", "Northern fort"), state("key_goalWalled", "Sevastopol")];
        Assert.Equal(last, told());
        battle.board.GameOver(false);
        battle.listen();
        game.runUntil(() => game.dialog is ui_settlement);
        game.run(1);
        Assert.EndsWith(string.Join('\n', last), ((ui_settlement)game.dialog!).mCurSettle.Find<Text>("reason").Content);
    }

    [Theory, InlineData(0, 0), InlineData(100000, 0), InlineData(0, 100000)]
    public void A_defeat_marks_where_the_player_can_pay_for_something(int money, int medals)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_111");
        PlayerData.addSpecialTroop(CampType.campType_Axis, "", 1101, 0);
        PlayerData.addGeneral(GameConfigData.mGeneralDatas.Keys.First(id => id != CustomGeneral.tableId && PlayerData.isOfCamp(id, CampType.campType_Axis)));
        (PlayerData.Money, PlayerData.Medal) = (money, medals);
        battle.board.GameOver(false);
        game.runUntil(() => game.dialog is ui_settlement);
        game.run(3);
        Node ways = ((ui_settlement)game.dialog!).mCurSettle.Find("bg_upgradeSelect/content")!;
        Assert.Equal([money > 0, medals > 0], ways.Children.Take(2).Select(way => way.Get<Panel>()!.Marked));
    }

    [Fact]
    public void A_resumed_battle_still_names_what_was_destroyed()
    {
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_Ger_111");
        battle.board.getTileDataByIdx(6008)!.getTopPieces()!.piecesDie(null);
        battle.step(10);
        string before = MissionWords.orders(battle.board);
        Assert.Contains(Msg.getMsgByKey("key_goalDestroyed", "Northern fort"), before);
        battle.saveAndResume();
        Assert.Equal(before, MissionWords.orders(battle.board));
    }

    /// <summary>From afar it lies over the tile behind.</summary>
    [Fact]
    public void A_tap_on_the_sign_of_an_offer_means_its_tile()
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
        game.run(1);
        Vector2 place = Stage.Current.Find<MianCamera>()!.selfCamera!.TouchAt(tile.Node.Position) + new Vector2(0, 38);
        BoardTileLogic behind = battle.board.tileBelow(place, out _)!;
        Assert.NotEqual(tile, behind);
        Assert.Equal(behind, tapped());
        tile.mBufFlagName = ConstantData.m_takeoffFlag;
        Assert.Equal(tile, tapped());

        BoardTileLogic? tapped()
        {
            battle.board.clearSelected();
            BoardEye.look();
            Touches.Tell(0, TouchPhase.Began, place);
            Touches.Tell(0, TouchPhase.Ended, place);
            BoardTileLogic? meant = null;
            void hear(TileTouchType kind, BoardTileLogic? at, Vector3 _) => meant = kind == TileTouchType.TileTouchType_selected ? at : meant;
            battle.board.addTileTouchListener(hear);
            game.run(0.1f);
            battle.board.removeTileTouchListener(hear);
            return meant;
        }
    }

    [Fact]
    public void The_pause_learns_that_the_battle_was_saved_behind_it()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        battle.screen.keyShowPausePanel();
        Text note = battle.screen.mPausePanel.Find<Text>("bg/txt_leave");
        Assert.Equal("key_leaveLosesAll", note.Key);
        battle.board.setNextPlayerTurn();
        game.runUntil(() => battle.board.RoundCount == 2, 600);
        game.run(1);
        Assert.Equal("key_leaveLosesTurn", note.Key);
    }

    [Fact]
    public void Nothing_takes_orders_while_a_unit_moves()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getTileId() / 1000 > 10);
        int from = unit.getTileId();
        battle.tap(unit.mBoardTileLogic!);
        BoardTileLogic to = unit.mMoveFlag.Find(tile => tile.PiecesCount == 0 && tile.mTile.mIdx / 1000 > from / 1000)!;
        battle.tap(to);
        battle.tap(to);
        Assert.ThrowsAny<Exception>(() => game.click(BattleClicks.Screen + "btn_next"));
        game.runUntil(() => battle.board.isTouchEnable());
        game.run(0.2f);
        Assert.Equal(to, unit.mBoardTileLogic);
        game.click(BattleClicks.Screen + "btn_next");
        game.run(0.5f);
        Assert.IsType<MsgDialog>(game.dialog);
    }

    /// <summary>The goal lies in the fog, and the camera goes there all the same.</summary>
    [Fact]
    public void The_orders_lead_to_a_goal_that_bears_its_name()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_102");
        BoardTileLogic station = battle.board.getTileDataByIdx(7016)!;
        Assert.True(station.isInFog());
        battle.board.getTileDataByIdx(2012)!.getTopPieces()!.hide();
        Assert.Contains("Narvik", battle.screen.mViewRoot.Find<Text>(Sheet + "UI_MissionGoal/txt_MissionGoalDetail").Content);
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        bool sees()
        {
            Vector2 place = camera.selfCamera!.TouchAt(station.Node.Position);
            return place.X is > 100 and < 1180 && place.Y is > 100 and < 640;
        }
        camera.setCameraPos(battle.board.getTileDataByIdx(7000)!.Node.Position);
        Assert.False(sees());
        game.click(BattleClicks.Screen + "UI_LiftTop/btn_mission");
        game.run(0.7f);
        starGoal(battle, 1).Node.Parent!.Find<Button>("btn_check").Click();
        game.runUntil(sees, longest: 8);
        game.run(6);
        Assert.False(sees()); // and back
        battle.tap(battle.board.getTileDataByIdx(2012)!); // its garrison is none of the player's business
        Assert.Equal("Elvegårdsmoen", battle.screen.mViewRoot.Find<Text>("unit/txt_name").Content);
        battle.tap(station);
        Assert.Equal("Railway station", battle.screen.mViewRoot.Find<Text>("unit/txt_name").Content);
        battle.command(GameCmd.CMD_TAG_INFO);
        Assert.Contains(Msg.getMsgByKey("key_takeByInfantry"), battle.screen.mBuildingInfoPanel.Find<Text>("bg/txt_des").Content);
    }

    /// <summary>Also in its corner, where testers have a hidden button.</summary>
    [Theory, InlineData("map"), InlineData("btnLog")]
    public void The_small_map_leads_to_where_it_is_touched(string place)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_103");
        Node camera = Stage.Current.Find<MianCamera>()!.Node;
        Vector3 before = camera.Position;
        Vector2 touch = Interface.MiddleOf(battle.screen.mViewRoot.Find("UI_LiftTop/UI_map/" + place)!);
        Touches.Tell(0, TouchPhase.Began, touch);
        Touches.Tell(0, TouchPhase.Ended, touch);
        game.run(0.1f);
        Assert.True(Vector3.Distance(before, camera.Position) > 2);
    }

    [Fact]
    public void The_card_of_a_unit_does_not_hide_what_it_can_take()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        BoardTileLogic oil = battle.board.getTileDataByIdx(13002)!, start = battle.board.getTileDataByIdx(11003)!;
        battle.board.BuildPieces(1160, 11, TestBoard.User, start, false)!.IsMoved = false;
        Node card = battle.screen.mViewRoot.Find("unit")!;
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        camera.bringInto(oil.Node.Position, new(120, 60), new(300, 140)); // where the card comes
        game.run(2);
        Vector2 place = camera.selfCamera!.TouchAt(oil.Node.Position);
        Assert.True(place is { X: < 310, Y: < 150 });
        battle.board.setCurSelectTile(start);
        game.run(2);
        Assert.Equal(place, camera.selfCamera.TouchAt(oil.Node.Position));
        Assert.False(Interface.AreaOf(card).Contains(place.X, Stage.Current.CanvasSize.Y - place.Y));
    }

    [Fact]
    public void The_right_button_looks_at_an_enemy_and_steps_back_on_free_ground()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic own = battle.own(one => one.getMoveDistance() > 0);
        bool showsEnemy(BoardTileLogic tile) => tile.getSeenPieces() is { } unit && !unit.isMapData() && unit.PieceCampId != own.PieceCampId;
        BoardTileLogic foe = battle.board.mDicBoard.Values.First(showsEnemy);
        battle.tap(own.mBoardTileLogic!);
        lookAt(foe);
        Assert.Equal(foe, battle.board.mCurSelectedTile);
        Assert.Equal(foe.getTopPieces()!.getMaxHp(), foe.getTopPieces()!.getCurHp());
        lookAt(battle.board.mDicBoard.Values.First(tile => tile.PiecesCount == 0));
        Assert.Null(battle.board.mCurSelectedTile);

        void lookAt(BoardTileLogic tile)
        {
            MianCamera camera = Stage.Current.Find<MianCamera>()!;
            camera.setCameraPos(tile.Node.Position);
            Touches.Pointer = camera.selfCamera!.TouchAt(tile.Node.Position);
            Touches.Aside = true;
            game.run(0.2f);
        }
    }

    /// <summary>Wherever the player has left the camera.</summary>
    [Theory, InlineData(7001), InlineData(7019), InlineData(11012)]
    public void A_speaker_does_not_hide_the_place_of_which_he_speaks(int from)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_105");
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        camera.setCameraPos(battle.board.getTileDataByIdx(from)!.Node.Position);
        battle.board.mShow.cinema(10504, () => { }); // "If Maleme stays in their hands"
        game.run(1.5f);
        Vector2 at = camera.selfCamera!.TouchAt(battle.board.getTileDataByIdx(5004)!.Node.Position), size = Stage.Current.CanvasSize;
        Assert.InRange(at.X, 50, size.X - 50);
        Assert.InRange(at.Y, 50, size.Y - 120);
        var story = (CinemaView)game.dialog!;
        Node plate = story.mUpRoot.Active ? story.mUpRoot : story.mDownRoot;
        Assert.False(Interface.AreaOf(plate).Contains(at.X, size.Y - at.Y));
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

    /// <summary>From 2001 a rifle company marches three tiles of open ground. The tile itself is looked at with the second tap.</summary>
    [Theory]
    [InlineData(2003, "key_enemiesStopMarch", 1002, 3001)]
    [InlineData(2003, "key_marchTooFar")]
    [InlineData(2002, "key_closedGround")]
    [InlineData(2005, "key_marchTooFar")]
    public void A_tap_where_no_march_leads_says_why_and_keeps_the_unit(int to, string answer, params int[] enemies)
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
        Assert.Equal(2001, battle.board.mCurSelectedTile!.mTile.mIdx);
        battle.board.setCurSelectTile(battle.tile(to));
        Assert.Equal(to, battle.board.mCurSelectedTile!.mTile.mIdx);
    }

    /// <summary>Whoever can strike the enemies needs no word, nor does anybody whom they leave most of his way.</summary>
    [Theory]
    [InlineData(TestBoard.Truck, 1, 3002, 1001, 5001)]
    [InlineData(TestBoard.Rifle, 0, 3002, 1001, 5001)]
    [InlineData(TestBoard.Truck, 0, 7006)]
    public void Who_is_held_up_by_enemies_hears_of_it_once(int type, int times, params int[] enemies)
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(12, 8);
        battle.begin(show: told);
        battle.add(type, TestBoard.User, 3001);
        foreach (int tile in enemies) battle.add(TestBoard.Rifle, TestBoard.Enemy, tile);
        for (int i = 0; i < 2; i++)
        {
            battle.board.setCurSelectTile(battle.tile(3001));
            battle.board.setCurSelectTile(null);
        }
        Assert.Equal(Enumerable.Repeat(Msg.getMsgByKey("key_marchEndsBeside"), times), told.messages);
    }

    [Theory]
    [InlineData(TestBoard.Rifle, TestBoard.Enemy)]
    [InlineData(TestBoard.Tank, TestBoard.Enemy, "key_occupyTips")]
    [InlineData(TestBoard.Tank, TestBoard.User)]
    [InlineData(TestBoard.Plane, TestBoard.Enemy)]
    public void Who_is_sent_to_a_town_that_he_cannot_take_says_so_before_he_marches(int type, int owner, params string[] answers)
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        battle.begin(show: told);
        PiecesLogic unit = battle.add(type, TestBoard.User, 2002);
        battle.add(TestBoard.Town, owner, 2003).setHp(0);
        battle.board.keySelectByTouch(battle.tile(2002));
        battle.board.keySelectByTouch(battle.tile(2003));
        Assert.Equal(2002, unit.getTileId());
        Assert.Equal(answers.Select(key => Msg.getMsgByKey(key)), told.messages);
    }

    [Fact]
    public void The_report_names_the_places_that_the_enemy_has_taken()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic piatek = battle.board.getTileDataByIdx(9008)!.mPiecesLogic.Find(one => one.canOccupied())!;
        PiecesLogic foe = PieceManager.mInstance!.getEnemy(battle.board.getUserPlayerId()).First(one => one.occupyAble());
        piatek.occupied(foe);
        battle.screen.showTurnPanel([0, 0, 0], 0, 0, new Dictionary<int, int>());
        Assert.Equal("Piątek", firstLoss());
        piatek.occupied(battle.own(one => one.occupyAble()));
        battle.screen.showTurnPanel([0, 0, 0], 0, 0, new Dictionary<int, int>());
        Assert.Equal("", firstLoss());

        string firstLoss() => battle.screen.mTrunPanel.Find("bg/boxOther/box_unitLost/ScrollView/Viewport/Content")!.Children[0].Find<Text>("txt_name").Content;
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

    /// <summary>Before the infantry that is to march in has spent its attack, and once.</summary>
    [Fact]
    public void The_first_unit_near_a_walled_town_learns_how_to_take_it()
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        battle.begin(show: told);
        battle.add(TestBoard.Rifle, TestBoard.User, 2002);
        PiecesLogic other = battle.add(TestBoard.Tank, TestBoard.User, 2004);
        battle.add(TestBoard.Town, TestBoard.Enemy, 2003).setHp(115);
        battle.board.setCurSelectTile(battle.tile(2002));
        Assert.EndsWith(Msg.getMsgByKey("key_takeShootFirst"), Assert.Single(told.messages));
        battle.board.clearSelected();
        battle.board.setCurSelectTile(other.mBoardTileLogic);
        Assert.Single(told.messages);
    }

    [Fact]
    public void A_town_shot_down_to_0_is_said_to_lie_open()
    {
        var told = new AdvisedShow();
        using var battle = new TestBoard(8, 5);
        battle.begin(show: told);
        PiecesLogic tank = battle.add(TestBoard.Tank, TestBoard.User, 2002), town = battle.add(TestBoard.Town, TestBoard.Enemy, 2003);
        town.setHp(1);
        battle.board.setCurSelectTile(battle.tile(2002));
        told.messages.Clear();
        battle.board.setCurSelectTile(battle.tile(2003));
        battle.run(0.2f);
        Assert.Equal((0, false), (town.getCurHp(), town.isDead()));
        Assert.Contains(Msg.getMsgByKey("key_liesOpen", PlaceNames.of(town)), told.messages);
    }

    /// <summary>A tap while it still falls was meant for the enemy's turn.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_round_report_closes_with_any_tap_or_the_space_bar(bool taps)
    {
        using var game = new TestGame();
        BattleClicks.load(game, "Level_Ger_101");
        var battle = new BattleClicks(game);
        game.runUntil(() => battle.screen is { mTrunPanel.ActiveInTree: true }, 60);
        go();
        Assert.True(battle.screen.mTrunPanel.Active);
        game.run(1);
        go();
        Assert.False(battle.screen.mTrunPanel.Active);

        void go()
        {
            if (taps)
            {
                Touches.Tell(0, TouchPhase.Began, new Vector2(400, 400));
                Touches.Tell(0, TouchPhase.Ended, new Vector2(400, 400));
            }
            else Touches.Next = true;
            game.run(0.4f);
        }
    }

    [Theory]
    [InlineData(2003, 2003, "")] // the unit itself again
    [InlineData(3005, 3005, "")] // another own unit
    [InlineData(4002, 2003, "key_chooseMarked")] // a village beside the marks
    [InlineData(2001, 2003, "key_chooseMarked")] // nobody there
    public void An_order_that_waits_for_a_marked_tile_is_given_up_or_explains_itself(int tapped, int chosen, string answer)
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
        Assert.Equal(answer == "" ? [] : [Msg.getMsgByKey(answer)], told.messages);
        Assert.Equal(test.tile(chosen), test.board.mCurSelectedTile);
        Assert.Equal(answer != "", truck.mState == (int)pieces_state.flag_choose);
        Assert.Equal(answer != "", test.tile(2004).mBufFlagName != "");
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

    /// <summary>Afterwards its shot would be gone.</summary>
    [Theory]
    [InlineData(TestBoard.Gun, true)]
    [InlineData(TestBoard.Tank, false)]
    public void Who_moves_or_fires_hears_it_while_the_march_is_only_planned(int type, bool isTold)
    {
        var told = new AdvisedShow();
        using var test = new TestBoard(10, 8);
        test.begin(show: told);
        PiecesLogic unit = test.add(type, TestBoard.User, 3002);
        test.board.keySelectByTouch(test.tile(3002));
        test.board.keySelectByTouch(test.tile(3003));
        Assert.Equal(((int)pieces_state.decisionMove, isTold), (unit.mState, told.messages.Contains(Msg.getMsgByKey("key_movesOrFires"))));
    }

    /// <summary>Before the march, with no attack to follow; what the player can't know stays unsaid.</summary>
    [Theory]
    [InlineData(true, 1003)]
    [InlineData(true, 1004)]
    [InlineData(false, 1003)]
    public void A_known_mine_on_the_way_is_told_while_the_march_is_only_planned(bool isKnown, int destination)
    {
        var told = new AdvisedShow();
        using var test = new TestBoard(7, 3);
        test.begin(show: told);
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 1002), mine = test.add(TestBoard.Mine, TestBoard.Enemy, 1003);
        test.add(TestBoard.Truck, TestBoard.Enemy, destination + 1);
        if (!isKnown) mine.hide();
        test.board.keySelectByTouch(test.tile(1002));
        test.board.keySelectByTouch(test.tile(destination));
        Assert.Equal(destination == 1003, tank.m_aloneMovePath.Contains(test.tile(1003))); // else there is a way around
        bool warns = isKnown && destination == 1003;
        Assert.Equal((warns, !warns), (told.messages.Contains(Msg.getMsgByKey("key_mineAhead")), tank.mAttackFlag.Count > 0));
        Assert.Equal(warns ? test.tile(1003) : null, tank.mineAhead);
    }
}
