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

    /// <summary>Wherever the camera was. A fight beside the last one doesn't move it again.</summary>
    [Theory, InlineData(0, 0), InlineData(5, 8), InlineData(11, 30)]
    public void The_enemys_fights_are_seen_in_the_open(int row, int column)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        beginEnemysTurn(battle.board);
        camera.setCameraPos(battle.board.tilePosition(row, column));
        PiecesLogic unit = battle.own(one => !one.isPlane() && !one.isNavy() && one.mBoardTileLogic!.mAround.Count(tile => tile is { PiecesCount: > 0 }) > 1);
        Vector3 place = unit.Node.Position;
        Vector3[] others = [.. unit.mBoardTileLogic!.mAround.Where(tile => tile is { PiecesCount: > 0 }).Select(tile => tile!.Node.Position)];
        foreach (Vector3 other in others)
        {
            Vector3 before = camera.Node.Position;
            bool isSeen = false;
            battle.board.mShow.lookAt([other, place], () => isSeen = true);
            m_game.run(1.2f);
            Assert.True(isSeen);
            foreach (Vector3 one in new[] { other, place })
            {
                Vector2 at = camera.selfCamera!.TouchAt(one);
                Assert.InRange(at.X, 110, Stage.Current.CanvasSize.X - 110);
                Assert.InRange(at.Y, 110, Stage.Current.CanvasSize.Y - 165);
            }
            if (other != others[0]) Assert.Equal(before, camera.Node.Position);
        }
    }

    /// <summary>Back to where he was, unless he was struck only elsewhere.</summary>
    [Theory, InlineData(false, false), InlineData(true, false), InlineData(true, true)]
    public void The_players_turn_begins_where_something_happened_to_him(bool isStruck, bool isFar)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic[] own = [.. PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).OrderBy(one => one.Node.Position.X)];
        camera.setCameraPos(own[0].Node.Position);
        Vector3 place = camera.Node.Position;
        beginEnemysTurn(battle.board);
        camera.setCameraPos(battle.board.tilePosition(5, 15));
        PiecesLogic foe = PieceManager.mInstance.getPieceDatasByMismatchCamp(battle.board.getUserCamp())[0], struck = own[isFar ? ^1 : 0];
        if (isStruck) SkillManager.Instance!.mAtkInfos.Add(new atkInfo { attacker = foe, defender = struck, turnNum = battle.board.RoundCount - 1 });
        battle.board.mShow.showTurnPanel(battle.board, [0, 0, 0], 0, 0, new Dictionary<int, int>());
        if (!isFar) Assert.Equal(place, camera.Node.Position);
        else Assert.InRange(camera.selfCamera!.TouchAt(struck.Node.Position).X, 300, Stage.Current.CanvasSize.X - 300);
    }

    private static void beginEnemysTurn(BoardLogic board)
    {
        board.setNextPlayerTurn();
        Assert.True(board.isAiContral());
        AILogic.Instance!.pause = true;
    }

    [Fact]
    public void The_next_unit_comes_out_from_below_the_buttons()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).MaxBy(one => one.getTileId())!;
        Vector2 place = new(Stage.Current.CanvasSize.X - 200, 104); // its plate lies behind the edge of the button
        camera.setCameraPos(unit.Node.Position);
        Vector2 way = new Vector2(unit.Node.Position.X, unit.Node.Position.Z) - camera.selfCamera!.GroundBelow(place);
        camera.Node.Position += new Vector3(way.X, 0, way.Y);
        camera.revisesPos();
        Assert.InRange(camera.selfCamera.TouchAt(unit.Node.Position).Y, 90, 120);
        battle.board.selectAndShow(unit);
        m_game.run(1);
        Assert.InRange(camera.selfCamera.TouchAt(unit.Node.Position).Y, 180, 500);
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

        IEnumerable<string> shown() => toastsOnTop(battle);
    }

    /// <summary>Places from the upper left: over the button that ends the turn, over the unit's card, and beyond three edges.</summary>
    [Theory, InlineData(1140, 680), InlineData(180, 650), InlineData(1400, 300), InlineData(-60, 700), InlineData(700, -50)]
    public void A_target_that_is_hidden_is_marked_where_it_can_be_seen(float x, float y)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        battle.board.setCurSelectTile(battle.own(static one => !one.isBuildPiece()).mBoardTileLogic);
        m_game.run(0.2f);
        Assert.Null(battle.screen.besideHidden(new(640, 360)));
        Assert.Null(battle.screen.besideHidden(battle.screen.besideHidden(new(x, y))!.Value));
    }

    [Fact]
    public void A_tap_on_the_sign_for_a_hidden_target_means_the_target()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic unit = battle.own(one =>
        {
            battle.board.setCurSelectTile(one.mBoardTileLogic);
            return one.mAttackFlag.Count > 0;
        });
        BoardTileLogic target = unit.mAttackFlag[0];
        Vector2 belowEndOfTurn = camera.selfCamera!.GroundBelow(new(1140, 40));
        Vector2 way = new Vector2(target.Node.Position.X, target.Node.Position.Z) - belowEndOfTurn;
        camera.Node.Position += new Vector3(way.X, 0, way.Y);
        m_game.run(0.1f);
        BoardEye.look();
        Vector2 size = Stage.Current.CanvasSize, at = camera.selfCamera.TouchAt(target.Node.Position);
        Vector2 sign = battle.screen.besideHidden(at with { Y = size.Y - at.Y })!.Value;
        sign.Y = size.Y - sign.Y;
        Assert.NotEqual(target, battle.board.tileBelow(sign, out _));
        Assert.Equal(target, battle.board.mShow.signAt(sign)?.tile);
    }

    [Fact]
    public void Messages_hide_neither_who_stands_at_the_upper_edge_nor_the_title_of_a_window()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic unit = battle.own(static one => one.isNavy());
        Vector2 way = new Vector2(unit.Node.Position.X, unit.Node.Position.Z) - camera.selfCamera!.GroundBelow(new(640, 632)); // where they stand else
        camera.Node.Position += new Vector3(way.X, 0, way.Y);
        Assert.False(told().Contains(640, 88));

        battle.screen.showMessage("A second one below the first");
        m_game.run(1.1f);
        foreach (Node strip in battle.screen.Node.Find("Canvas")!.Children.Where(static node => node.Name == "toastbg"))
            Assert.DoesNotContain(battle.board.mDicBoard.Values, tile => tile.getSeenPieces()?.isMapData() == false
                && camera.selfCamera!.TouchAt(tile.Node.Position) is var at && Interface.AreaOf(strip).Contains(at.X, Stage.Current.CanvasSize.Y - at.Y));
        battle.screen.dropToast(null);

        battle.board.setCurSelectTile(unit.mBoardTileLogic);
        m_game.run(0.2f);
        battle.command(GameCmd.CMD_TAG_INFO);
        m_game.run(1);
        Assert.False(told().IntersectsWith(Interface.AreaOf(battle.screen.mInfoPanel.Find("bg")!)));

        SkiaSharp.SKRect told()
        {
            battle.screen.showMessage("Well done");
            m_game.run(1.1f);
            return Interface.AreaOf(Assert.Single(battle.screen.Node.Find("Canvas")!.Children, static node => node.Name == "toastbg"));
        }
    }

    [Fact]
    public void Reinforcements_are_told_of_and_marked_until_the_turn_ends()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_105");
        PiecesLogic[] come = [.. PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).Where(one => !one.isBuildPiece()).Take(2)];
        var show = (GameShow)battle.board.mShow;
        foreach (PiecesLogic unit in come) show.arrived(unit);
        List<PiecesLogic> enemies = PieceManager.mInstance.getPieceDatasByMismatchCamp(battle.board.getUserCamp());
        PiecesLogic hidden = enemies.First(one => one.mBoardTileLogic?.isInFog() == true);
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

        IEnumerable<string> toasts() => toastsOnTop(battle);
    }

    private static IEnumerable<string> toastsOnTop(BattleClicks battle) =>
        battle.screen.Node.Find("Canvas")!.Children.Where(node => node.Name == "toastText").Select(node => node.Get<Text>()!.Content);
}
