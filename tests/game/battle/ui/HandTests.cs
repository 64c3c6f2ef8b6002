/*
 * Plays battles through simulated touches, clicks and keys, and checks how the camera, the
 * selection and the panels answer. A test opens a screen on m_game, gives input through Touches or
 * m_game.click, and lets game time pass with m_game.run before it asserts. The helpers at the end
 * bundle such input with the time it needs. Touches takes screen points, so board positions go
 * through TouchAt of the camera first. Since see moves the camera, a test that compares camera
 * positions must note the starting one after calling it.
 */
using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>What lies below the player's hand stays there, and keys mean what he sees.</summary>
public sealed class HandTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new HandTests for each test case, so a game is never shared between two
    /// cases, and Dispose ends it after its case.
    /// </summary>
    private readonly TestGame m_game = new();

    /// <summary>
    /// Looked up in the current stage at each use, so it must not be read before a screen with a
    /// camera is open.
    /// </summary>
    private static MianCamera camera => Stage.Current.Find<MianCamera>()!;

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void Escape_leaves_what_lies_on_top_and_the_report_of_the_round_waits_for_the_menu()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        GameUI screen = battle.screen;
        m_game.click(BattleClicks.Screen + "UI_LiftTop/btn_weather");
        m_game.run(0.7f);
        escape();
        Assert.Equal((false, false), (screen.mWeatherPanelOpen, screen.mPausePanel.Active));
        m_game.click(BattleClicks.Screen + "UI_LiftTop/btn_mission");
        m_game.run(0.2f); // still unfolding
        // The panel has had only 0.2 of its time, so Escape must also fold up a panel that is
        // still moving, and must not open the pause menu instead.
        escape();
        Assert.Equal((false, false), (screen.m_missionPanelOpen, screen.mPausePanel.Active));

        // Now no panel is open and the turn has passed on, so the same key brings up the pause
        // menu.
        battle.board.setNextPlayerTurn();
        m_game.run(1);
        escape();
        Assert.True(screen.mPausePanel.Active);
        // The round plays on behind the open menu until the player's second turn; 600 is the
        // longest this may take.
        m_game.runUntil(() => battle.board.RoundCount == 2 && !battle.board.isAiContral(), 600);
        m_game.run(1);
        // The report is due by now but held back by the menu. The next Escape closes the menu and
        // lets the report appear, and the one after that closes the report.
        Assert.False(screen.mTrunPanel.Active);
        escape();
        Assert.Equal((false, true), (screen.mPausePanel.Active, screen.mTrunPanel.Active));
        escape();
        Assert.False(screen.mTrunPanel.Active);
    }

    [Fact]
    public void Escape_closes_what_was_received_before_a_dialog_that_opened_below_it()
    {
        m_game.open(View_Id.bigMap);
        // Opened first, yet expected on top of the message that follows, so the order of opening
        // does not decide what Escape closes.
        ui_itemGet received = ui_itemGet.showDialog(new uiParam().PutObjectValue("rewardItems",
            new List<RewardItemData> { new(RewardType.TYPE_MONEY, "", 5) }))!;
        m_game.run(1);
        MsgDialog message = MsgDialog.showDialog();
        (message.m_showMessage, message.m_dialogType) = ("Really?", DialogType.Check);
        m_game.run(1);
        escape();
        m_game.run(2);
        Assert.Equal((false, true), (received.IsAlive(), message.IsAlive()));
        escape();
        Assert.False(message.IsAlive());
    }

    /// <summary>Wherever on the screen he stands, as long as he and his target can be seen.</summary>
    [Theory]
    [InlineData(150, 420)]
    [InlineData(1180, 350)]
    [InlineData(500, 160)]
    public void The_camera_stays_when_a_unit_is_chosen_and_when_it_fights(float x, float y)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        // The unit needs a target as well as a move, because the next line takes the first entry
        // of attackAbleTile and would fail on an empty list.
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Count > 0);
        BoardTileLogic target = unit.attackAbleTile[0];
        see(unit, new(x, y));
        // Noted after see has moved the camera. Both later comparisons are exact, so even a slight
        // drift fails.
        Vector3 place = camera.Node.Position;
        tap(unit.mBoardTileLogic!);
        m_game.run(1);
        Assert.Equal(place, camera.Node.Position);
        float life = target.getTopPieces()!.getCurHp();
        tap(target);
        m_game.run(4);
        Assert.Equal(place, camera.Node.Position);
        // The blow counts if no piece is left on the tile, or if the one on top has less life than
        // before.
        Assert.True(target.getTopPieces() is not { } left || left.getCurHp() < life);
    }

    [Fact]
    public void A_pointer_that_rests_on_a_sign_hears_its_name()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_102");
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getAttackAbleList(true).Count > 0);
        see(unit, new(640, 300));
        tap(unit.mBoardTileLogic!);
        m_game.run(1);
        Node hint = battle.screen.mViewRoot.Find("hint")!;
        foreach (var (sign, name) in new[] { ("unit/values/defend", "key_defend"), ("UI_TopPart/about Oil", "key_aboutOil") })
        {
            Touches.Pointer = Interface.MiddleOf(battle.screen.mViewRoot.Find(sign)!);
            m_game.run(0.1f);
            // After 0.1 no hint may show yet: the pointer has to rest. For the second sign this
            // also proves that the hint of the first one went away when the pointer left it.
            Assert.False(hint.Active);
            m_game.run(1);
            Assert.Equal((true, Msg.getMsgByKey(name)), (hint.Active, hint.Find<Text>("txt").Content.Split('\n')[0])); // what changes the value follows
        }

        GameShow show = GameShow.mCurrent!;
        show.arrived(unit);
        m_game.run(0.5f);
        BoardEye.look();
        Vector2 at = camera.selfCamera!.TouchAt(unit.Node.Position);
        // A grid of 600 points, 20 to a row and 4 pixels apart, because the exact place of the
        // sign is not known. Point 0 lies at (-40, -60) from the unit and point 599 at (36, 56).
        // First throws if the sign is under none of them.
        IEnumerable<Vector2> around = Enumerable.Range(0, 600).Select(i => at + new Vector2(i % 20 * 4 - 40, i / 20 * 4 - 60));
        Touches.Pointer = around.First(place => show.mView!.textAt(place) == "key_signNew");
        m_game.run(1);
        Assert.Equal((true, Msg.getMsgByKey("key_signNew")), (hint.Active, hint.Find<Text>("txt").Content));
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
        // Read right after the release, so any gliding in the following second would show as a
        // difference.
        Vector3 place = camera.Node.Position;
        m_game.run(1);
        Assert.Equal(place, camera.Node.Position);

        see(unit, new(x, y));
        place = camera.Node.Position;
        Vector2 at = camera.selfCamera!.TouchAt(unit.Node.Position);
        // The finger strays about 6.4 and then 7.8 pixels from where it came down. That must still
        // count as a tap: it selects the unit and does not drag the board.
        drag(at, at + new Vector2(4, 5), at + new Vector2(6, 5)); // no hand is quite still
        m_game.run(1);
        Assert.Equal((unit.mBoardTileLogic, place), (battle.board.mCurSelectedTile, camera.Node.Position));

        // The pattern "is var seen" always matches; it only names the screen point for the two
        // checks after it. The tile must be empty and its point free of panels, or the tap would
        // not reach the board.
        BoardTileLogic to = unit.mMoveFlag.First(tile => tile.PiecesCount == 0
            && camera.selfCamera!.TouchAt(tile.Node.Position) is var seen && !battle.screen.covers(seen) && !Touches.OverInterface(seen));
        tap(to);
        m_game.run(0.6f);
        tap(to);
        m_game.run(4);
        // One comparison for the whole course: neither the taps on the tile nor the march may have
        // shifted the camera.
        Assert.Equal((to, place), (unit.mBoardTileLogic, camera.Node.Position));
    }

    [Theory]
    [InlineData(340, 165, "btn_back")]
    [InlineData(250, 70, "unit")]
    [InlineData(681, 60, "UI_UnderPart")]
    [InlineData(100, 640, "UI_LiftTop/general")]
    [InlineData(1235, 130, "skillPanel")]
    public void Cards_and_orders_make_way_for_the_chosen_unit_and_the_board_stays(float x, float y, string above)
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        // Whole-number division keeps units on tiles 5000 to 9999; tile 7016, for instance, gives
        // 7.
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.getTileId() / 1000 is > 4 and < 10);
        // The search changes the unit as it goes: each general is put in place at the highest
        // level before its main skills are counted. First stops at the first one that has any, so
        // the unit ends up with exactly that general.
        unit.GeneralIdx = GameConfigData.mGeneralDatas.Keys.First(general =>
        {
            (unit.GeneralIdx, unit.GeneralLevel) = (general, ConstantData.m_generalMaxLv);
            return SkillManager.getMainSkillList(unit).Count > 0;
        });
        Node part = battle.screen.mViewRoot.Find(above)!;
        see(unit, new(640, 400));
        tap(camera.selfCamera!.TouchAt(unit.Node.Position));
        m_game.run(1);
        // The part's normal place, measured while the unit stands at (640, 400), out of its way.
        Vector2 usual = Interface.MiddleOf(part);
        // Without this the unit would still be chosen, and the tap below would not be a fresh
        // selection.
        battle.board.clearSelected();
        see(unit, new(x, y));
        Vector3 place = camera.Node.Position;
        Vector2 at = camera.selfCamera.TouchAt(unit.Node.Position);
        tap(at);
        m_game.run(1);
        Assert.Equal((unit.mBoardTileLogic, place), (battle.board.mCurSelectedTile, camera.Node.Position));
        Assert.True(battle.screen.mBottom.Active);
        // The unit's own point must be free once the cards are shown, and the part named by the
        // case must have moved to make that so.
        Assert.False(Touches.OverInterface(at));
        Assert.NotEqual(usual, Interface.MiddleOf(part));

        battle.board.clearSelected();
        see(unit, new(640, 400));
        tap(camera.selfCamera.TouchAt(unit.Node.Position));
        m_game.run(1);
        Assert.Equal(usual, Interface.MiddleOf(part)); // the hand knows it there
    }

    [Fact]
    public void The_orders_unfold_below_their_heading_and_fold_up_at_the_first_touch_of_the_board()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        // Three presses of one button, with the state read after each. The list is filled at once
        // and in order, and the last press leaves the panel open for the drag below.
        bool[] opened = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            m_game.click(BattleClicks.Screen + "UI_LiftTop/btn_mission");
            m_game.run(0.7f);
            return battle.screen.m_missionPanelOpen;
        })];
        Assert.Equal([true, false, true], opened);
        drag(new(300, 300), new Vector2(340, 300));
        m_game.run(0.7f);
        Assert.False(battle.screen.m_missionPanelOpen);
    }

    [Fact]
    public void The_space_bar_leads_past_everyone_who_can_act_and_standing_by_lasts_one_turn()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        // Read before the first key press, as the number of presses depends on it.
        int count = battle.board.getPlayerUnControlNum();
        HashSet<BoardTileLogic?> seen = [];
        for (int i = 0; i < count; i++) seen.Add(next());
        // A set drops repeats, so the sizes agree only if each press led to a different tile.
        Assert.Equal(count, seen.Count);

        // A function and not a stored list, so that the check after the turn asks for the pieces
        // that exist then.
        PiecesLogic[] mine() => [.. PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).Where(one => one.getMoveDistance() > 0)];
        foreach (PiecesLogic unit in mine()) BattleOrders.standby.carryOut(unit);
        Assert.Empty(battle.board.mPlayerUnUsedPieces);
        battle.endTurn();
        // Standing by took the units off the unused list; a turn later each is back on it and not
        // marked as moved.
        Assert.All(mine(), unit => Assert.Equal((true, false), (battle.board.mPlayerUnUsedPieces.Contains(unit), unit.IsMoved)));

        BoardTileLogic? next()
        {
            Touches.Next = true;
            m_game.run(0.7f);
            return battle.board.mCurSelectedTile;
        }
    }

    [Fact]
    public void A_tour_ends_where_the_player_touches_the_board()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        Vector3 home = camera.Node.Position;
        battle.screen.showMainTaskTarget();
        m_game.run(0.8f);
        // Started while the camera is already away from home. It must still bring the camera back
        // to home, and not to the place where it took over.
        battle.screen.checkBranchTask(0); // a second one takes its place
        m_game.run(30);
        Assert.True(Vector3.Distance(home, camera.Node.Position) < 0.01f);
        battle.screen.showMainTaskTarget();
        m_game.run(0.8f);
        Vector3 there = camera.Node.Position;
        tap(new Vector2(640, 330));
        m_game.run(10);
        // Ten seconds later the camera is still where the touch stopped it, so the tour neither
        // went on nor returned.
        Assert.Equal(there, camera.Node.Position);
    }

    [Fact]
    public void A_tour_asked_for_again_from_the_same_place_is_not_cut_short_by_the_first()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        battle.screen.showMainTaskTarget();
        m_game.run(0.8f);
        Vector3 first = camera.Node.Position;
        // Two seconds for each target, so a task with three of them waits six.
        m_game.run(2 * battle.board.mBoardData.getGameTaskData(0).m_objList!.Length); // the first tour takes its last look
        battle.screen.showMainTaskTarget();
        m_game.run(1.4f);
        // At 1.4 into the second tour the camera must still be at the first target. An end left
        // over from the first tour would have moved it away.
        Assert.True(Vector3.Distance(first, camera.Node.Position) < 0.01f);
    }

    [Fact]
    public void A_chosen_unit_alone_asks_for_no_new_picture()
    {
        BattleClicks battle = BattleClicks.open(m_game, "Level_Ger_101");
        PiecesLogic unit = battle.own(one => !one.isBuildPiece());
        battle.board.keySelectByTouch(unit.mBoardTileLogic!);
        m_game.run(3);
        // Seen marks the picture as taken, then a short run shows whether a new one is needed. One
        // quiet frame in five is enough, and the search stops there.
        Assert.Contains(Enumerable.Range(0, 5), _ => // flags and marks move in some frames
        {
            Stage.Current.Seen();
            m_game.run(0.01f);
            return !Stage.Current.Changed;
        });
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
        // Makes sure the camera really went away; otherwise the last comparison would prove
        // nothing.
        Assert.NotEqual(home, camera.Node.Position);
        m_game.runUntil(() => battle.board.RoundCount == 2 && !battle.board.isAiContral(), 600);
        Assert.True(Vector3.Distance(home, camera.Node.Position) < 0.01f);
    }

    private void escape()
    {
        Touches.Back = true;
        m_game.run(0.7f);
    }

    /// <summary>
    /// Shifts the camera by the ground distance between the unit and the point now under the given
    /// screen place, so the unit comes to lie there. With the unit at (5, 3) and (4, 1) below the
    /// place, the camera moves by 1 in X and 2 in Z. Its height stays.
    /// </summary>
    private void see(PiecesLogic unit, Vector2 at)
    {
        Vector2 way = new Vector2(unit.Node.Position.X, unit.Node.Position.Z) - camera.selfCamera!.GroundBelow(at);
        camera.Node.Position += new Vector3(way.X, 0, way.Y);
        m_game.run(0.1f);
    }

    /// <summary>
    /// Time runs after each step, so every place is told in a moment of its own. At least one place
    /// is needed after the start, because the finger is lifted at the last one.
    /// </summary>
    private void drag(Vector2 from, params Vector2[] way)
    {
        Touches.Tell(0, TouchPhase.Began, from);
        m_game.run(0.02f);
        foreach (Vector2 place in way)
        {
            Touches.Tell(0, TouchPhase.Moved, place);
            m_game.run(0.02f);
        }
        Touches.Tell(0, TouchPhase.Ended, way[^1]);
        m_game.run(0.04f);
    }

    /// <summary>
    /// The point is worked out from the camera as it stands now, so the tile has to be in view.
    /// </summary>
    private void tap(BoardTileLogic tile) => tap(camera.selfCamera!.TouchAt(tile.Node.Position));

    /// <summary>
    /// Down and up are both told before any time runs, at the same place, so no movement lies
    /// between them.
    /// </summary>
    private void tap(Vector2 place)
    {
        Touches.Tell(0, TouchPhase.Began, place);
        Touches.Tell(0, TouchPhase.Ended, place);
        m_game.run(0.05f);
    }
}
