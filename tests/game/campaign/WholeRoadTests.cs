using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>From the first start into a battle, with nothing but clicks.</summary>
public sealed class WholeRoadTests
{
    /// <summary>Title, map, briefing, every turn of the battle, the result and back: whoever wins.</summary>
    [Fact]
    public void A_mission_is_played_to_its_end_by_clicks()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        Clicks.toBriefing(game, 0);
        game.click(Clicks.Launch + "btn_start");
        game.runUntil(() => Stage.Current.Scene == "GameScene");
        game.run(0.5f);
        var battle = new BattleClicks(game);
        battle.waitForTurn();
        new PlayerByClicks(game, battle).play(mostRounds: 20);
        Assert.True(battle.board.isOver);
        Assert.True(battle.board.CurKillNum > 0);
        battle.readStory();
        game.run(3);
        var result = Assert.IsType<ui_settlement>(game.dialog);
        battle.takeFreeTroop();
        game.click("ui_settlement/Canvas/Panel/" + (result.isWin ? "btnOK" : "btnBack"));
        game.runUntil(() => UIManager.GetCurrView() is bigMap);
        Assert.False(Global.HasMissionFile(0, game_DiffcultMode.game_DiffcultMode_easy, CampType.campType_Axis));
    }

    /// <summary>Out through the pause panel, back through the briefing: the same round, the same units.</summary>
    [Fact]
    public void A_battle_that_was_left_goes_on()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        Clicks.toBriefing(game, 0);
        BattleClicks battle = enter("btn_start");
        battle.endTurn();
        int units = battle.ownCount, money = battle.board.getMaterialNum(materials.materials_qian);
        game.click(BattleClicks.Screen + "UI_TopPart/btn_stop");
        game.run(0.6f);
        game.click(BattleClicks.Screen + "pausePanel/bg/btn_exit");
        game.runUntil(() => UIManager.GetCurrView() is bigMap);
        game.run(2);

        Clicks.toBriefing(game, 0);
        battle = enter("btn_continue");
        Assert.Equal(2, battle.board.RoundCount);
        Assert.Equal((units, money), (battle.ownCount, battle.board.getMaterialNum(materials.materials_qian)));

        BattleClicks enter(string button)
        {
            game.click(Clicks.Launch + button);
            game.runUntil(() => Stage.Current.Scene == "GameScene");
            game.run(0.5f);
            var found = new BattleClicks(game);
            found.waitForTurn();
            return found;
        }
    }

    [Fact]
    public void A_new_player_reaches_the_first_battle_by_clicks()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        Clicks.toBriefing(game, 0);
        game.click(Clicks.Launch + "btn_start");
        game.runUntil(() => Stage.Current.Scene == "LoadingScene");
        Assert.Equal(101, Global.curFightLevelId);
        game.runUntil(() => Stage.Current.Scene == "GameScene");
        game.run(0.5f);
        Assert.Single(Stage.Current.Roots, root => root.GetBelow<BoardLogic>(alsoInactive: false) != null);
        Assert.Null(Stage.Current.Find<Loading>());
        Assert.False(PlayerData.mIsNewPlayer);
    }
}

/// <summary>The clicks that lead from one screen to the next.</summary>
internal static class Clicks
{
    public const string Title = "ui_campSelect/Canvas/Panel/bg/";
    public const string Map = "bigMap/Canvas/Panel/bg/";
    public const string Launch = "ui_MissionDetail/Canvas/root/panel_rightPart/panel_unitSlot/";

    public static void toCamps(TestGame game)
    {
        game.run(0.3f);
        game.click(Title + "btn_skip");
        game.run(3);
        game.click(Title + "bg");
        game.run(3);
        game.click("ui_newPlayer/Canvas/Panel/bg/btncancle");
        game.run(1);
    }

    public static void toMap(TestGame game)
    {
        toCamps(game);
        game.click(Title + "campList/camp1");
        game.run(1);
        game.click(Title + "btn_campStart");
        game.run(4);
        game.click(Title + "btn_skip");
        game.runUntil(() => game.view is bigMap);
        game.run(1.5f);
    }

    public static void toBriefing(TestGame game, int sign)
    {
        game.click(Map + "missionSelect/country/level" + sign);
        game.run(1.5f);
        Assert.IsType<ui_missionDetail>(game.dialog);
    }
}
