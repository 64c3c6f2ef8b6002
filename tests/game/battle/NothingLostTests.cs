using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Killed at any moment, on a full disk or with a damaged save: what was won stays won, and the battle goes on.</summary>
public sealed class NothingLostTests
{
    [Fact]
    public void A_victory_is_the_players_before_its_story_is_told()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        int money = PlayerData.Money, troops = PlayerData.getTroopCountByCamp(CampType.campType_Axis);
        battle.board.GameOver(true);
        game.runUntil(() => game.dialog is ui_victoryEvent);
        game.restart();
        Assert.Equal((money + 500, troops + 1, 1),
            (PlayerData.Money, PlayerData.getTroopCountByCamp(CampType.campType_Axis), PlayerData.getOpenLevel(CampType.campType_Axis)));
        Assert.True(Global.IsLevelPass(CampType.campType_Axis, 101, game_DiffcultMode.game_DiffcultMode_easy));
    }

    [Fact]
    public void A_disk_that_refuses_stops_no_turn_and_is_named_once()
    {
        using var game = new TestGame();
        game.expect("could not be saved");
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_102");
        string save = Global.mWritePath + BoardLogic.GetSaveFileName();
        Directory.CreateDirectory(save + ".new"); // nothing can be written there
        battle.board.setNextPlayerTurn();
        game.runUntil(() => game.dialog is MsgDialog, 100);
        game.run(1);
        game.click("MsgDialog/Canvas/Bg/btnok");
        game.run(1);
        battle.waitForTurn();
        battle.endTurn();
        Assert.Equal(3, battle.board.RoundCount);
        Assert.False(File.Exists(save));
        Directory.Delete(save + ".new");
        battle.endTurn();
        Assert.True(File.Exists(save));
    }

    [Fact]
    public void A_damaged_battle_goes_on_from_the_turn_before()
    {
        using var game = new TestGame();
        game.expect("cannot be read");
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_102");
        battle.endTurn();
        battle.endTurn();
        string save = Global.mWritePath + BoardLogic.GetSaveFileName();
        File.WriteAllBytes(save, File.ReadAllBytes(save)[..5000]);
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = true;
        BattleClicks.load(game, "Level_Ger_102");
        game.run(1);
        game.click("MsgDialog/Canvas/Bg/btnok");
        game.runUntil(() => Stage.Current.Scene == "GameScene" && Stage.Current.Find<BoardLogic>()?.CurrentGameState == gameState.gameState_runing);
        Assert.Equal(2, battle.board.RoundCount);
        battle.waitForTurn();
        battle.board.GameOver(false);
        Assert.All(Directory.GetFiles(Global.mWritePath, "Level_Ger_102*"), path => Assert.EndsWith(".damaged", path));
    }

    [Fact]
    public void A_story_is_told_to_its_end_before_the_result_shows()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        GameEventData scene = StoryTests.act(GameEventEx.GameEventType.GameEventType_Cinema, 0, ("cinemaIdx", GameConfigData.mCiname.Keys.First()));
        battle.board.mBoardData.mGameEvents![0] = StoryTests.tell(gameEventTrigger_type.gameEventTrigger_type_roundNum, ("turn", 1)).with(scene);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1, null, null);
        battle.board.GameOver(true);
        game.run(2);
        Assert.IsType<CinemaView>(game.dialog);
        battle.listen();
        game.runUntil(() => game.dialog is ui_victoryEvent);
    }

    /// <summary>Who is aboard when a battle is left is as complete as who stands on the board.</summary>
    [Fact]
    public void A_general_aboard_keeps_his_kills()
    {
        using TestBattle battle = TestBattle.level("Level_SU_304");
        int general = GameConfigData.mGeneralDatas.Values.First(one => one.m_campCfgId == (int)CampType.campType_Ussr).m_idx;
        PlayerData.addGeneral(general);
        General own = PlayerData.getGeneralById(general)!;
        own.addCommandKillNum(pieces_type.pieces_type_infantry, 150);
        PiecesLogic cargo = PieceManager.mInstance!.mLoadedPieces.First(unit => !unit.IsAi());
        cargo.addGeneral(general);
        int guid = cargo.GUID;
        battle.saveAndResume();
        battle.step(30);
        Assert.Equal(150, battle.unitOf(guid).getCommandKillNum(pieces_type.pieces_type_infantry));
        battle.board.GameOver(false);
        Assert.Equal(150, own.getCommandKillNum(pieces_type.pieces_type_infantry));
    }

    /// <summary>A builder whose site is finished in this very turn, for instance.</summary>
    [Fact]
    public void Who_has_acted_has_acted_after_a_resume()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(1).First(one => one.getMoveDistance() > 0);
        int guid = unit.GUID;
        unit.IsMoved = unit.IsAttack = true;
        battle.saveAndResume();
        battle.step(30);
        Assert.True(battle.unitOf(guid) is { IsMoved: true, IsAttack: true, mMoveFlagVisible: false });
    }

    [Fact]
    public void A_resumed_turn_tells_the_same_income()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        battle.endTurn();
        string before = income();
        Assert.NotEqual("+0 +0 +0", before);
        Assert.False(note().Active);
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = true;
        BattleClicks.load(game, "Level_Ger_101");
        game.runUntil(() => battle.screen.mTrunPanel.Active);
        Assert.True(note().Active);
        battle.waitForTurn();
        Assert.Equal((2, before), (battle.board.RoundCount, income()));

        Node note() => battle.screen.mTrunPanel.Find("bg/boxOther/txt_anew")!;
        string income() => string.Join(' ', new[] { "gold", "oil", "steel" }
            .Select(kind => battle.screen.mTrunPanel.Find<Text>($"bg/boxOther/box_revenue/bg/{kind}/Text").Content));
    }

    [Fact]
    public void A_board_with_a_hole_is_damaged()
    {
        BoardData data = BoardData.loadFromFile(Path.Combine(Files.Content, "Level_Tutorial.assets"), null, false);
        data.mTiles.Remove(2003);
        Assert.Throws<InvalidDataException>(() => BoardData.fromBytes(data.toBytes(), null, true));
    }
}
