using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The messages and questions of a battle: when they come, and where they stand.</summary>
public sealed class BattleMessageTests : BattleScreenFixture
{
    private const int Pontoon = 3162;

    [Fact]
    public void A_star_that_is_earned_or_lost_for_good_is_told_once()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_SU_309");
        BoardLogic board = battle.board;
        string[] stars(string key) => [.. toasts(battle).Where(text => text.StartsWith(Msg.getMsgByKey(key, "")))];
        m_game.run(1);
        Assert.Empty(stars("key_starEarned").Concat(stars("key_starLost")));
        PiecesLogic fastov = board.getTileDataByIdx(13004)!.mPiecesLogic.Find(one => one.canOccupied())!;
        fastov.occupied(battle.own(one => one.occupyAble()));
        m_game.run(0.7f);
        string told = Assert.Single(stars("key_starEarned"));
        Assert.Contains("Fastov", told);
        m_game.run(10);
        board.updateBranchTask();
        m_game.run(0.5f);
        Assert.Empty(stars("key_starEarned"));

        board.mBoardData.CurTurnData.m_RoundCount = 16; // the first star asks for round 15
        board.updateBranchTask();
        m_game.run(0.7f);
        Assert.NotEmpty(stars("key_starLost"));
    }

    [Fact]
    public void Who_has_marched_to_the_river_reads_there_why_he_cannot_build()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_SU_309");
        BoardLogic board = battle.board;
        PiecesLogic unit = battle.own(one => one.PiecesIdx == Pontoon);
        List<int> dry = GameConfigData.mPiecesConfig[BuildOrder.offers(unit)[0]].m_moveLimit;
        BoardTileLogic shore = board.mDicBoard.Values.First(tile => tile is { PiecesCount: 0 } && !tile.isInFog() && tile.holds(unit.ConfigData)
            && tile.mAround.Any(next => next?.mTile.mPieces is [var ground] && ground.isTerrain() && !dry.Contains((int)ground.config.mType)));
        BoardTileLogic inland = shore.mAround.First(tile => tile is { PiecesCount: 0 } && tile.holds(unit.ConfigData))!;
        unit.removeWithoutDie("");
        unit = board.BuildPieces(Pontoon, board.userCountry, board.getUserPlayerId(), inland, false)!;
        unit.IsMoved = unit.IsAttack = false;
        m_game.run(0.5f);
        battle.tap(inland);
        battle.tap(shore);
        battle.tap(shore);
        m_game.run(3);
        Assert.Same(shore, unit.mBoardTileLogic);
        Assert.Contains(Msg.getMsgByKey("key_buildsBeforeMarch"), toasts(battle));
        unit.newTurnStart(unit.PlayerId, true);
        battle.tap(inland);
        battle.tap(shore);
        Assert.NotEmpty(unit.mCanBuildFlag);
        m_game.run(0.2f);
        Assert.Contains(OrderWords.price(UnitPrice.of(BuildOrder.offers(unit)[0], unit.PlayerId)), OrderWords.invitation(unit));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_plane_flies_beyond_its_way_home_only_after_a_question(bool goes)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_SU_309");
        BoardLogic board = battle.board;
        static bool flies(pieces_type kind) => GameConfigData.isPieceTypeOf(kind, pieces_type.pieces_type_air);
        PiecesLogic field = battle.own(one => one.ConfigData.mLoadAbleType is [var kind, ..] && one.isBuildPiece() && flies((pieces_type)kind));
        int type = GameConfigData.mPiecesConfig.First(one => one.Value is { m_oilCap: > 0 } && one.Key is > 3000 and < 4000 && flies(one.Value.mType)).Key;
        BoardTileLogic start = board.mDicBoard.Values.First(tile => tile.PiecesCount == 0 && HexRules.distance(tile.mTile.mIdx, field.getTileId()) == 2);
        PiecesLogic plane = board.BuildPieces(type, board.userCountry, board.getUserPlayerId(), start, false)!;
        plane.IsMoved = plane.IsAttack = false;
        plane.mPiecesData.m_curOil = plane.getCostOil();
        battle.tap(start);
        BoardTileLogic far = plane.moveAblePath.First(tile => tile.PiecesCount == 0 && plane.wouldBeLostAt(tile));
        battle.tap(far);
        battle.tap(far);
        m_game.run(1);
        Assert.IsType<MsgDialog>(m_game.dialog);
        Assert.Same(start, plane.mBoardTileLogic);
        m_game.click("MsgDialog/Canvas/Bg/" + (goes ? "btnok" : "btncancle"));
        m_game.run(4);
        Assert.Same(goes ? far : start, plane.mBoardTileLogic);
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
        hidden.Node.Position = come[0].Node.Position; // it slides in from there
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

    private static IEnumerable<string> toasts(BattleClicks battle) =>
        battle.screen.Node.Tree().Where(node => node.Name == "toastText").Select(node => node.Get<Text>()!.Content);

    private static IEnumerable<string> toastsOnTop(BattleClicks battle) =>
        battle.screen.Node.Find("Canvas")!.Children.Where(node => node.Name == "toastText").Select(node => node.Get<Text>()!.Content);
}
