using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The tutorial, done as it says.</summary>
public sealed class TutorialTests
{
    [Fact]
    public void Whoever_does_what_it_says_reaches_its_end()
    {
        using var game = new TestGame();
        BoardLogic board = BattleClicks.load(game, "Level_Tutorial");
        var battle = new BattleClicks(game);
        battle.waitForTurn();
        int medals = PlayerData.Medal, taps = 0;
        while (!board.isOver)
        {
            Assert.True(++taps < 200, $"The tutorial hangs at step {TeachManager.getTeachIndex()}, {(teach_step)TeachManager.getCurrentStep()}");
            follow(game, battle);
        }
        Assert.DoesNotContain(game.notes, text => text.Contains("goes on without step"));
        Assert.DoesNotContain(PieceManager.mInstance!.getEnemy(board.getUserPlayerId()), unit => !unit.isBuildPiece());
        game.run(3);
        Assert.IsType<ui_settlement>(game.dialog);
        game.click("ui_settlement/Canvas/Panel/bg_teach/btn");
        game.runUntil(() => UIManager.GetCurrView() is ui_campSelect);
        Assert.Equal(medals + 30, PlayerData.Medal);
    }

    /// <summary>Whatever the dice say: the next steps lead over the place where he stood.</summary>
    [Fact]
    public void The_first_enemy_survives_to_answer_and_falls_to_the_second_blow()
    {
        using var game = new TestGame();
        BattleClicks.load(game, "Level_Tutorial");
        var battle = new BattleClicks(game);
        battle.waitForTurn();
        PiecesLogic rifles = battle.own(unit => unit.ConfigData.mIdx == 1101), gun = battle.own(unit => unit.ConfigData.mIdx == 1310),
            enemy = PieceManager.mInstance!.getEnemy(rifles.PlayerId).First(unit => unit.ConfigData.mIdx == 2109);
        Assert.True(rifles.foreseeDamage(enemy) * rifles.getCriticalValue(enemy) < enemy.getCurHp());
        Assert.True(rifles.foreseeDamage(enemy) + gun.foreseeDamage(enemy) > enemy.getCurHp());
        Assert.Equal(0, enemy.getMissRate(rifles));
        Assert.True(enemy.foreseeDamage(rifles) > 5);
    }

    [Fact]
    public void Nothing_but_the_marked_tile_can_be_chosen()
    {
        using var game = new TestGame();
        BoardLogic board = BattleClicks.load(game, "Level_Tutorial");
        var battle = new BattleClicks(game);
        battle.waitForTurn();
        while (TeachManager.getCurrentStep() != (int)teach_step.teach_selectTile) follow(game, battle);
        int index = TeachManager.getTeachIndex();
        foreach (PiecesLogic unit in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId())
            .Where(unit => !TeachManager.canSelectedTile(unit.mBoardTileLogic!)).ToArray())
            battle.tap(unit.mBoardTileLogic!);
        Assert.Null(board.mCurSelectedTile);

        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        BoardTileLogic target = board.mDicBoard.Values.First(TeachManager.canSelectedTile);
        battle.tap(board.mDicBoard.Values.MaxBy(tile => Vector3.Distance(tile.Node.Position, target.Node.Position))!);
        game.run(1);
        Assert.False(battle.screen.covers(camera.selfCamera!.TouchAt(target.Node.Position)), "the target stays out of sight");
        Vector3 place = camera.Node.Position;
        Vector2 map = Interface.MiddleOf(battle.screen.mViewRoot.Find("UI_LiftTop/UI_map/map")!) + new Vector2(30, 20);
        Touches.Tell(0, TouchPhase.Began, map);
        game.run(0.1f);
        Touches.Tell(0, TouchPhase.Ended, map);
        game.run(0.1f);
        game.click(BattleClicks.Screen + "btn_next");
        game.run(1);
        Assert.Equal((place, 1), (camera.Node.Position, board.RoundCount));
        Assert.Contains(battle.screen.Node.Tree(), node => node.Get<Text>()?.Content == Msg.getMsgByKey("key_lessonFirst"));
        Assert.Equal(index, TeachManager.getTeachIndex());

        follow(game, battle); // somebody is selected now
        Assert.False(battle.screen.mBtnBack.Node.Active);
        BackKey.press();
        Assert.True(battle.screen.mPausePanel.Active);
    }

    private static void follow(TestGame game, BattleClicks battle)
    {
        switch ((teach_step)TeachManager.getCurrentStep())
        {
            case teach_step.teach_showCinema:
                if (game.dialog is CinemaView) game.click("CinemaView/Canvas/touch");
                break;
            case teach_step.teach_selectTile or teach_step.teach_moveToTarget or teach_step.teach_attackTarget:
                if (battle.board.mDicBoard.Values.FirstOrDefault(TeachManager.canSelectedTile) is { } tile) battle.tap(tile);
                break;
            case teach_step.teach_selectCMD:
                game.run(1.2f);
                battle.command(GameCmd.CMD_TAG_PRODUCT);
                game.run(2);
                game.click(BattleClicks.Screen + "builePanel/bg/btn_recuit");
                break;
            case teach_step.teach_changeTurn:
                game.run(1.2f);
                game.click(BattleClicks.Screen + "btn_next");
                battle.waitForTurn();
                break;
        }
        game.run(0.5f);
    }
}
