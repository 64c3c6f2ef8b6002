using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The screen of a battle, tapped as a player does.</summary>
public sealed class BattleScreenTests
{
    [Fact]
    public void Produce_gives_a_unit_for_its_price()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic factory = battle.own(one => one.canProductAble());
        battle.tap(factory.mBoardTileLogic!);
        battle.command(GameCmd.CMD_TAG_PRODUCT);
        game.run(0.6f);

        int units = battle.ownCount, money = battle.board.getMaterialNum(materials.materials_qian);
        game.click(BattleClicks.Screen + "builePanel/bg/btn_recuit");
        game.run(0.5f);
        Assert.Equal(units + 1, battle.ownCount);
        PiecesLogic made = factory.mBoardTileLogic!.getTopPieces()!;
        Assert.Equal(money - made.ConfigData.mCoastMoney, battle.board.getMaterialNum(materials.materials_qian));
        Assert.False(battle.screen.mBuildPanel.Active);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_general_takes_command_of_a_unit(bool isLesson)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic unit = battle.own(one => one.ConfigData.mCanAddGeneral && one.getMoveDistance() > 0);
        battle.tap(unit.mBoardTileLogic!);
        if (isLesson) battle.screen.handleTeach(battle.screen.getCmdObj(GameCmd.CMD_TAG_GENERAL)!.Node, null);
        game.run(isLesson ? 1.2f : 0);
        battle.command(GameCmd.CMD_TAG_GENERAL);
        game.run(isLesson ? 1.5f : 0.6f);
        Assert.Equal(isLesson, game.dialog!.Node.Find("Canvas/teachPanel(Clone)") != null);
        game.click("ui_generalSelect/Canvas/root/panel_generalList/ScrollView/Content/generalSelectItem0");
        game.run(isLesson ? 1.5f : 0.6f);
        game.click("ui_generalSelect/Canvas/root/panel_generalDetail/body/left_part/btn_generalUp");
        game.run(3);
        Assert.True(PlayerData.hasGeneral(unit.GeneralIdx));
        Assert.Null(game.dialog);
    }

    [Fact]
    public void Ending_the_turn_asks_while_units_can_act()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        BoardTileLogic? selected = battle.board.mCurSelectedTile;
        game.click(BattleClicks.Screen + "btn_next");
        game.run(0.5f);
        var question = Assert.IsType<MsgDialog>(game.dialog);
        Assert.Contains(battle.board.getPlayerUnControlNum().ToString(), question.m_showMessage);
        game.click("MsgDialog/Canvas/Bg/btncancle");
        game.run(1);
        Assert.False(battle.board.isAiContral());
        Assert.Same(selected, battle.board.mCurSelectedTile);
        battle.endTurn();
        Assert.Equal(2, battle.board.RoundCount);
    }

    [Fact]
    public void A_victory_is_paid_once_and_leads_back_to_the_map()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        int money = PlayerData.Money, troops = PlayerData.getTroopCountByCamp(CampType.campType_Axis);
        battle.board.GameOver(true);
        battle.board.GameOver(true);
        battle.readStory();
        game.run(3);
        Assert.Equal((money + 500, 50), (PlayerData.Money, PlayerData.OwnEggCount));
        Assert.Equal(troops + 1, PlayerData.getTroopCountByCamp(CampType.campType_Axis));
        Assert.Equal(1, PlayerData.getOpenLevel(CampType.campType_Axis));
        Assert.True(PlayerData.GetCurLevelStarNum(CampType.campType_Axis, 101, game_DiffcultMode.game_DiffcultMode_easy) > 0);
        battle.takeFreeTroop();
        game.click("ui_settlement/Canvas/Panel/btnOK");
        game.runUntil(() => UIManager.GetCurrView() is bigMap);
        Assert.Null(Stage.Current.Find<BoardLogic>());
    }

    /// <summary>Before the result: what decided the battle, by name, until it has been seen or a tap goes on.</summary>
    [Theory, InlineData(true, false), InlineData(true, true), InlineData(false, false)]
    public void The_place_that_decides_a_battle_is_shown_and_named(bool isWin, bool taps)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_SU_309");
        BoardLogic board = battle.board;
        PiecesLogic own = battle.own(one => one.occupyAble()), foe = PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).First(one => one.occupyAble());
        PiecesLogic[] places = [.. board.mBoardData.m_GameTask!.Where(task => task.m_taskType == (int)GameMianTask.GameMianTask_occupyTargets)
            .SelectMany(task => task.m_objList!).OfType<PiecesLogic>().Where(place => place.IsAi()).Distinct()];
        if (isWin)
            foreach (PiecesLogic place in places) place.occupied(own);
        else
        {
            board.mBoardData.m_GameTask = [new() { m_isFailCondition = true, m_TurnNum = -1,
                m_taskType = (int)GameMianTask.GameMianTask_protectedTargets, m_objList = [places[0]] }];
            places[0].occupied(own);
            places[0].occupied(foe);
        }
        Assert.True(board.isOver);
        game.run(1);
        string title = Stage.Current.Find("GameUI(Clone)/Canvas/decision/strip/title")!.Get<Text>()!.Content;
        Assert.Equal(Msg.getMsgByKey(isWin ? "key_placeTaken" : "key_placeFallen", PlaceNames.of(places[isWin ? ^1 : 0])), title);
        Assert.Null(game.dialog);
        if (taps) game.click("GameUI/Canvas/decision");
        else game.run(1.5f);
        Assert.True(isWin ? game.dialog is ui_victoryEvent : game.dialog is ui_settlement);
        game.run(3);
        Assert.Single(Stage.Current.Roots, root => root.Get<ui_victoryEvent>() != null || root.Get<ui_settlement>() != null);
    }

    /// <summary>Whoever has won nothing yet stays at x1 and reads why.</summary>
    [Fact]
    public void Only_a_speed_that_is_open_can_be_chosen()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        game.click(BattleClicks.Screen + "UI_TopPart/btn_stop");
        game.run(0.6f);
        Assert.Equal("x1", next());
        Assert.Contains(Msg.getMsgByKey("key_speed1"), battle.screen.Node.Tree().Last(node => node.Name == "toastText").Get<Text>()!.Content);
        PlayerData.setOpenLevel(CampType.campType_Ussr, 10);
        Assert.Equal(("x1.5", "x1"), (next(), next()));
        PlayerData.m_isVip = true;
        Assert.Equal(("x1.5", "x2", "x1"), (next(), next(), next()));

        string next()
        {
            game.click(BattleClicks.Screen + "pausePanel/bg/bt_speed");
            return battle.screen.mPausePanel.Find<Text>("bg/bt_speed/txt_speed").Content;
        }
    }

    [Theory, InlineData("btn_continue"), InlineData("btn_exit")]
    public void The_pause_keeps_what_its_sliders_show(string wayOut)
    {
        using var game = new TestGame(before: () => Preferences.Set("soundVolume", 0f));
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        game.click(BattleClicks.Screen + "UI_TopPart/btn_stop");
        game.run(0.6f);
        battle.screen.mPausePanel.Find<Slider>("bg/img_music_bg/slider_music").Value = 0.25f;
        game.click(BattleClicks.Screen + "pausePanel/bg/" + wayOut);
        game.restart();
        Assert.Equal((false, 0.25f), (AudioManager.m_soundEnable, AudioManager.m_musicVolume)); // what was silent stays so
    }

    [Fact]
    public void Leaving_keeps_the_battle_and_every_cure()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_102");
        battle.endTurn();
        PlayerData.MedalToCureTroopPropCount = 2;
        TroopCure.carryOut(battle.own(unit => unit.getMoveDistance() > 0));
        game.click(BattleClicks.Screen + "UI_TopPart/btn_stop");
        game.run(0.6f);
        game.click(BattleClicks.Screen + "pausePanel/bg/btn_exit");
        game.runUntil(() => UIManager.GetCurrView() is bigMap);
        Assert.Equal(2, PlayerData.MedalToCureTroopPropCount);
        Assert.True(Global.HasMissionFile(1, game_DiffcultMode.game_DiffcultMode_easy, CampType.campType_Axis));
        Assert.Equal(1, Stage.Current.TimeScale);
    }

    [Fact]
    public void A_game_killed_in_battle_offers_to_go_on()
    {
        using var game = new TestGame();
        BattleClicks.open(game, "Level_Ger_102").endTurn();
        game.restart();
        Assert.True(LevelSaveManager.Instance.CheckLevelSave);
        Assert.Equal(1, LevelSaveManager.Instance.GetSaveLevel);
    }

    /// <summary>Weather, hidden units, cargo and everything else that a save holds comes back as it was.</summary>
    [Theory]
    [InlineData("Level_Ger_110")]
    [InlineData("Level_SU_311")]
    public void A_resumed_battle_is_the_one_that_was_saved(string level)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, level);
        new PlayerByClicks(game, battle).play(mostRounds: 3);
        byte[] saved = File.ReadAllBytes(Global.mWritePath + BoardLogic.GetSaveFileName());
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = true;
        BoardLogic resumed = BattleClicks.load(game, level);
        game.runUntil(() => battle.screen.mTrunPanel.Active);
        Assert.Equal(saved, resumed.mBoardData.toBytes());
    }

    [Fact]
    public void Each_difficulty_pays_its_own_medals_for_stars()
    {
        int[] paid = [.. new[] { game_DiffcultMode.game_DiffcultMode_easy, game_DiffcultMode.game_DiffcultMode_hard }.Select(difficulty =>
        {
            using var game = new TestGame();
            BattleClicks battle = BattleClicks.open(game, "Level_Ger_102", difficulty);
            LevelData level = GameConfigData.mLevelDatas[Global.m_curSelectCamp].First(one => one.mId == Global.curFightLevelId);
            int before = PlayerData.Medal;
            battle.board.GameOver(true);
            battle.readStory();
            game.run(3);
            int stars = PlayerData.GetCurLevelStarNum(level.mCampType, level.mId, difficulty), first = 3 * (int)difficulty;
            Assert.True(stars > 0);
            Assert.Equal(level.XunzhangBonus.Skip(first).Take(3).Where((_, star) => battle.board.checkTaskCompt(level.mTaskIds[first + star], true)).Sum(),
                PlayerData.Medal - before);
            return (PlayerData.Medal - before) / stars;
        })];
        Assert.True(paid[1] > paid[0]);
    }

    [Fact]
    public void Each_unit_that_fought_well_is_recruited_after_a_question()
    {
        using var game = new TestGame();
        PlayerData.mIsTeachConscript = true; // the free one has been
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PlayerData.Medal = 500;
        const int Rifles = 1101; // both of the best are of this type
        foreach (PiecesLogic unit in PieceManager.mInstance!.getPiecesByPlayerId(1).Where(one => one.PiecesIdx == Rifles)) unit.mPiecesData.m_killNum = 1;
        battle.board.GameOver(true);
        battle.readStory();
        game.run(3);
        for (int cell = 0; cell < 2; cell++)
        {
            int medals = PlayerData.Medal;
            game.click($"ui_settlement/Canvas/Panel/bg_settleVictory/bg_troop/ScrollView/Viewport/Content/settleTroopCell{cell}/btnGetTroop");
            game.run(0.5f);
            Assert.Equal((medals, cell), (PlayerData.Medal, PlayerData.getAllTroopCount(false)));
            game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
            game.run(1.5f);
            Assert.Equal((true, cell + 1), (PlayerData.Medal < medals, PlayerData.getAllTroopCount(false)));
            game.click("ui_itemGet/Canvas/Panel/bg/none/btn_get");
            game.run(2);
        }
        Assert.Equal([Rifles, Rifles], PlayerData.mTroopDatas.Select(troop => troop.m_piecesId));
    }

    /// <summary>One film, one reward, also when the button is tapped twice.</summary>
    [Fact]
    public void With_a_pass_a_film_pays_the_reward_again()
    {
        using var game = new TestGame();
        PlayerData.m_isVip = true;
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        int money = PlayerData.Money;
        battle.board.GameOver(true);
        battle.readStory();
        game.run(3);
        Assert.Equal(money + 750, PlayerData.Money);
        string[] stars = [.. Stage.Current.Find("ui_settlement(Clone)/Canvas/Panel/bg_settleVictory/bg_levelStar/content")!.Children
            .Where(row => row.Find("bonus")!.Active).Select(row => row.Find<Text>("bonus/num").Content)];
        Assert.Equal(PlayerData.Medal, stars.Sum(int.Parse));
        Assert.Equal("x750", Stage.Current.Find("ui_settlement(Clone)/Canvas/Panel/bg_settleVictory/bg_reward/content/bg_money/num")!.Get<Text>()!.Content);
        Button film = Stage.Current.Find("ui_settlement(Clone)/Canvas/Panel/bg_settleVictory/bg_reward/btn_doubleadv")!.Get<Button>()!;
        film.Click();
        film.Click();
        AdsScript.mVideoCallback!(true, "");
        game.run(0.1f);
        Assert.Null(AdsScript.mVideoCallback);
        Assert.Equal(money + 1500, PlayerData.Money);
        Assert.False(film.Node.Active);
    }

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
    public void The_card_shows_the_rank_that_a_victory_has_brought()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_105");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Count > 0);
        PiecesLogic enemy = unit.attackAbleTile[0].getTopPieces()!;
        enemy.setHp(1);
        unit.mPiecesData.m_exp = PiecesLogic.expByJunJieLevel(1) - 1;
        battle.tap(unit.mBoardTileLogic!);
        battle.tap(enemy.mBoardTileLogic!);
        game.run(4);
        Assert.Equal((1, true), (unit.Rank, battle.screen.mViewRoot.Find("unit/img_level")!.Active));
    }

    [Theory, InlineData(0, 0), InlineData(100000, 0), InlineData(0, 100000)]
    public void A_defeat_keeps_no_star_and_marks_where_the_player_can_pay_for_something(int money, int medals)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_102");
        PlayerData.addSpecialTroop(CampType.campType_Axis, "", 1101, 0);
        PlayerData.addGeneral(GameConfigData.mGeneralDatas.Keys.First(id => id != CustomGeneral.TableId && PlayerData.isOfCamp(id, CampType.campType_Axis)));
        (PlayerData.Money, PlayerData.Medal) = (money, medals);
        battle.board.GameOver(false);
        game.runUntil(() => game.dialog is ui_settlement);
        game.run(3);
        Node ways = ((ui_settlement)game.dialog!).mCurSettle.Find("bg_upgradeSelect/content")!;
        Assert.Equal([money > 0, medals > 0], ways.Children.Take(2).Select(way => way.Get<Panel>()!.Marked));
        Image[] reached = [.. ((ui_settlement)game.dialog).mCurSettle.Find("bg_levelStar/content")!.Children
            .Select(row => row.Find<Image>("star")).Where(star => star.Picture.EndsWith('1'))];
        Assert.NotEmpty(reached); // few units were lost
        Assert.All(reached, star => Assert.True(star.Alpha < 1));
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
}
