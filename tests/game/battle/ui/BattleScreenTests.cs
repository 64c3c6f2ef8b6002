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
        battle.screen.makeRoomForStory(false);
        game.run(1);
        game.click(BattleClicks.Screen + "btn_next"); // was meant for the last line
        game.run(0.6f);
        Assert.Null(game.dialog);
        game.click(BattleClicks.Screen + "btn_next");
        game.run(0.5f);
        var question = Assert.IsType<MsgDialog>(game.dialog);
        Assert.Contains(battle.board.getPlayerUnControlNum().ToString(), question.m_showMessage);
        game.click("MsgDialog/Canvas/Bg/btncancle");
        game.run(1);
        Assert.False(battle.board.isAiContral());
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
    public void A_unit_that_fought_well_is_recruited_after_a_question()
    {
        using var game = new TestGame();
        PlayerData.mIsTeachConscript = true; // the free one has been
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PlayerData.Medal = 500;
        battle.board.GameOver(true);
        battle.readStory();
        game.run(3);
        int medals = PlayerData.Medal;
        game.click("ui_settlement/Canvas/Panel/bg_settleVictory/bg_troop/ScrollView/Viewport/Content/settleTroopCell0/btnGetTroop");
        game.run(0.5f);
        Assert.Equal((medals, 0), (PlayerData.Medal, PlayerData.getAllTroopCount(false)));
        game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        game.run(1);
        Assert.Equal((true, 1), (PlayerData.Medal < medals, PlayerData.getAllTroopCount(false)));
        Assert.IsType<ui_itemGet>(game.dialog);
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
}
