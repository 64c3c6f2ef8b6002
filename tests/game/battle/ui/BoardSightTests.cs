using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Everything that stands on a board can be looked at, and nobody comes unnoticed.</summary>
public sealed class BoardSightTests : IDisposable
{
    private readonly TestGame m_game = new();

    private static MianCamera camera => Stage.Current.Find<MianCamera>()!;

    public void Dispose() => m_game.Dispose();

    /// <summary>From close by and from far above.</summary>
    [Theory, InlineData(47), InlineData(77)]
    public void The_last_tiles_come_out_from_below_the_buttons(float view)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        camera.selfCamera!.FieldOfView = view;
        BoardData size = battle.board.mBoardData;
        foreach (int row in new[] { 0, size.m_tileNum_H - 1 })
            foreach (int column in new[] { 0, size.m_tileNum_W - 1 })
            {
                Vector3 corner = battle.board.tilePosition(row, column);
                camera.setCameraPos(corner);
                Assert.False(battle.screen.covers(camera.selfCamera.TouchAt(corner)), $"Row {row}, column {column} stays covered");
            }
    }

    [Fact]
    public void A_chosen_unit_comes_out_from_below_the_buttons()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).MaxBy(one => one.getTileId())!;
        Vector2 place = new(Stage.Current.CanvasSize.X - 200, 104); // its plate lies behind the edge of the button
        camera.setCameraPos(unit.Node.Position);
        Vector2 way = new Vector2(unit.Node.Position.X, unit.Node.Position.Z) - camera.selfCamera!.GroundBelow(place);
        camera.Node.Position += new Vector3(way.X, 0, way.Y);
        camera.revisesPos();
        Assert.InRange(camera.selfCamera.TouchAt(unit.Node.Position).Y, 90, 120);
        battle.board.setCurSelectTile(unit.mBoardTileLogic);
        m_game.run(1);
        Assert.InRange(camera.selfCamera.TouchAt(unit.Node.Position).Y, 180, 300);
    }

    /// <summary>Untouched as it is, it must not look empty.</summary>
    [Fact]
    public void An_enemys_town_shows_the_strength_that_has_to_be_broken()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic town = PieceManager.mInstance!.getPieceDatasByMismatchCamp(battle.board.getUserCamp())
            .First(one => one.isWalled && one.mBoardTileLogic is { PiecesCount: 1 } tile && !tile.isInFog());
        Assert.Equal(town.getMaxHp(), town.getCurHp());
        camera.setCameraPos(town.Node.Position);
        m_game.run(0.2f);
        int held = red();
        town.setHp(0);
        m_game.run(1);
        Assert.True(held > red() + 60, $"{held} red before, {red()} after");

        int red() => BoardEye.around(town.Node).Count(pixel => pixel.Red > 170 && pixel.Green < 100 && pixel.Blue < 90);
    }

    [Fact]
    public void What_is_said_behind_a_story_is_read_after_it()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        CinemaView.showDialog(10501, (int)View_Id.CinemaView);
        m_game.run(0.2f);
        string[] news = ["one", "two", "three", "four"];
        foreach (string line in news) battle.screen.showMessage(line);
        m_game.run(6);
        Assert.Empty(shown());
        while (m_game.dialog is CinemaView)
        {
            m_game.click("CinemaView/Canvas/touch");
            m_game.run(0.3f);
        }
        m_game.run(0.3f);
        Assert.Equal(news[..3], shown());
        m_game.run(9);
        Assert.Equal(news[3..], shown());

        IEnumerable<string> shown() => battle.screen.Node.Find("Canvas")!.Children.Where(node => node.Name == "toastText").Select(node => node.Get<Text>()!.Content);
    }

    [Fact]
    public void Reinforcements_are_told_of_and_marked_until_the_turn_ends()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic[] come = [.. PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).Where(one => !one.isBuildPiece()).Take(2)];
        var show = (GameShow)battle.board.mShow;
        foreach (PiecesLogic unit in come) show.arrived(unit);
        PiecesLogic hidden = PieceManager.mInstance.getPieceDatasByMismatchCamp(battle.board.getUserCamp()).First(one => one.mBoardTileLogic?.isInFog() == true);
        show.arrived(hidden);
        m_game.run(0.3f);
        string told = Assert.Single(toasts());
        Assert.Contains(UnitNames.of(come[0]), told);
        Assert.DoesNotContain('\n', told); // nothing about whom nobody sees
        Assert.Equal((true, false), (show.isNew(come[0]), show.isNew(hidden)));
        m_game.run(4);
        Assert.Single(toasts());
        battle.board.setNextPlayerTurn();
        Assert.False(show.isNew(come[0]));

        IEnumerable<string> toasts() => battle.screen.Node.Find("Canvas")!.Children.Where(node => node.Name == "toastText").Select(node => node.Get<Text>()!.Content);
    }
}
