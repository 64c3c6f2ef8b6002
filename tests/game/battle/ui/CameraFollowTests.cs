using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>When the camera follows the battle by itself, and when it stays where the player left it.</summary>
public sealed class CameraFollowTests : BattleScreenFixture
{
    /// <summary>Wherever on the screen he stands, as long as he and his target can be seen.</summary>
    [Theory]
    [InlineData(150, 420)]
    [InlineData(1180, 350)]
    [InlineData(500, 160)]
    public void The_camera_stays_when_a_unit_is_chosen_and_when_it_fights(float x, float y)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Count > 0);
        BoardTileLogic target = unit.attackAbleTile[0];
        see(unit, new(x, y));
        Vector3 place = camera.Node.Position;
        tap(unit.mBoardTileLogic!);
        m_game.run(1);
        Assert.Equal(place, camera.Node.Position);
        float life = target.getTopPieces()!.getCurHp();
        tap(target);
        m_game.run(4);
        Assert.Equal(place, camera.Node.Position);
        Assert.True(target.getTopPieces() is not { } left || left.getCurHp() < life);
    }

    /// <summary>
    /// The next tap is aimed at what the hand has seen around the unit, if nothing below hides it: at every edge, after a look
    /// at the small map and after a drag.
    /// </summary>
    [Theory]
    [InlineData(8, 350)]
    [InlineData(1272, 300)]
    [InlineData(150, 712)]
    [InlineData(790, 8)]
    public void A_tap_on_a_unit_and_its_march_leave_the_board_where_it_is(float x, float y)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Count > 0);
        drag(new(500, 300), new(620, 330), new(640, 330)); // flung: it would glide on
        Vector2 map = Interface.MiddleOf(battle.screen.mViewRoot.Find("UI_LiftTop/UI_map/map")!);
        drag(map, map - new Vector2(20, 0), new(600, 300)); // and left with the button held
        Vector3 place = camera.Node.Position;
        m_game.run(1);
        Assert.Equal(place, camera.Node.Position);

        see(unit, new(x, y));
        place = camera.Node.Position;
        Vector2 at = camera.selfCamera!.TouchAt(unit.Node.Position);
        drag(at, at + new Vector2(4, 5), at + new Vector2(6, 5)); // no hand is quite still
        m_game.run(1);
        Assert.Equal((unit.mBoardTileLogic, place), (battle.board.mCurSelectedTile, camera.Node.Position));

        BoardTileLogic to = unit.mMoveFlag.First(tile => tile.PiecesCount == 0
            && camera.selfCamera!.TouchAt(tile.Node.Position) is var seen && !battle.screen.covers(seen) && !Touches.OverInterface(seen));
        tap(to);
        m_game.run(0.6f);
        tap(to);
        m_game.run(4);
        Assert.Equal((to, place), (unit.mBoardTileLogic, camera.Node.Position));
    }

    [Fact]
    public void A_tour_ends_where_the_player_touches_the_board()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        Vector3 home = camera.Node.Position;
        battle.screen.showMainTaskTarget();
        m_game.run(0.8f);
        battle.screen.checkBranchTask(0); // a second one takes its place
        m_game.run(30);
        Assert.True(Vector3.Distance(home, camera.Node.Position) < 0.01f);
        battle.screen.showMainTaskTarget();
        m_game.run(0.8f);
        Vector3 there = camera.Node.Position;
        tap(new Vector2(640, 330));
        m_game.run(10);
        Assert.Equal(there, camera.Node.Position);
    }

    [Fact]
    public void A_tour_asked_for_again_from_the_same_place_is_not_cut_short_by_the_first()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        battle.screen.showMainTaskTarget();
        m_game.run(0.8f);
        Vector3 first = camera.Node.Position;
        m_game.run(2 * battle.board.mBoardData.getGameTaskData(0).m_objList!.Length); // the first tour takes its last look
        battle.screen.showMainTaskTarget();
        m_game.run(1.4f);
        Assert.True(Vector3.Distance(first, camera.Node.Position) < 0.01f);
    }

    [Fact]
    public void A_round_begins_where_the_player_had_looked()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        Vector3 home = camera.Node.Position;
        battle.board.setNextPlayerTurn();
        m_game.run(0.2f);
        camera.CameraMove(battle.board.getTileDataByIdx(0)!.Node.Position);
        m_game.run(1);
        Assert.NotEqual(home, camera.Node.Position);
        m_game.runUntil(() => battle.board.RoundCount == 2 && !battle.board.isAiContral(), 600);
        Assert.True(Vector3.Distance(home, camera.Node.Position) < 0.01f);
    }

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

    [Fact]
    public void The_players_turn_begins_at_his_front_if_he_had_looked_at_empty_land()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic[] own = battle.board.ownTroops();
        camera.setCameraPos(battle.board.mDicBoard.Values.Select(static tile => tile.Node.Position)
            .MaxBy(place => own.Min(unit => Vector3.Distance(place, unit.Node.Position))));
        bool seesOwn() => Array.Exists(own, unit => !battle.screen.covers(camera.selfCamera!.TouchAt(unit.Node.Position)));
        Assert.False(seesOwn());
        beginEnemysTurn(battle.board);
        battle.board.mShow.showTurnPanel(battle.board, [0, 0, 0], 0, 0, new Dictionary<int, int>());
        Assert.True(seesOwn());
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

    private static void beginEnemysTurn(BoardLogic board)
    {
        board.setNextPlayerTurn();
        Assert.True(board.isAiContral());
        AILogic.Instance!.pause = true;
    }
}
