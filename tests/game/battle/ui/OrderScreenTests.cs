/*
 * Gives orders through the battle screen and checks what units, marks, panels and money look like
 * afterwards. A typical test gets three neighbouring free tiles from openGround, sets units on
 * them with add, taps one, presses an order with battle.command and taps the target. While an
 * order waits for its target, the possible tiles are marked; when it ends, the marks go and the
 * unit is merely selected again. Unloading takes an extra press inside its panel, which the unload
 * helper makes.
 */
namespace Sandtable.Game.Tests;

/// <summary>Orders given as a player gives them: select, press the button, tap the target.</summary>
public sealed class OrderScreenTests
{
    /// <summary>
    /// The first five are unit types for BuildPieces; SlowWork is what the engineers are told to
    /// build.
    /// </summary>
    private const int Militia = 1100, Engineers = 1160, HalfTrack = 1260, RepairTruck = 1261, Transport = 1430, SlowWork = 640;

    [Fact]
    public void Troops_get_on_and_off_and_a_workshop_helps_one_of_them()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        BoardTileLogic[] free = openGround(battle.board);
        PiecesLogic truck = add(battle, free[0], HalfTrack), rifles = add(battle, free[1], Militia), workshop = add(battle, free[2], RepairTruck);
        game.run(0.2f);
        truck.IsMoved = truck.IsAttack = false;
        battle.tap(free[0]);
        battle.command(GameCmd.CMD_TAG_ZHUANGZAI);
        // If the truck can carry the workshop, its tile must be marked as a target too; if it
        // cannot, nothing is asked of the tile.
        Assert.True(free[2].mBufFlagName != "" || !truck.loadAble(workshop));
        battle.tap(free[1]);
        Assert.Equal([rifles], truck.mLoaded);
        truck.IsMoved = truck.IsAttack = true; // as after a march
        battle.tap(free[0]);
        // With both flags set the truck no longer counts as able to act, yet the unloading that
        // follows must still work.
        Assert.DoesNotContain(truck, battle.board.mPlayerUnUsedPieces);
        unload(game, battle);
        battle.tap(free[1]);
        Assert.Equal((free[1], 0), (rifles.mBoardTileLogic, truck.mLoaded.Count));

        // Both units are brought down to 1, so either could be helped, and a second cure would
        // show.
        rifles.setHp(1);
        truck.setHp(1);
        int money = battle.board.getMaterialNum(materials.materials_qian);
        game.run(0.2f);
        battle.tap(free[2]);
        battle.command(GameCmd.CMD_TAG_CURE);
        battle.tap(free[1]);
        battle.tap(free[0]); // one a turn
        // Only the first one tapped gains life, the truck stays at exactly 1, and the price is
        // taken once.
        Assert.Equal((true, 1f, money - CureOrder.Price), (rifles.getCurHp() > 1, truck.getCurHp(), battle.board.getMaterialNum(materials.materials_qian)));
        Assert.True(workshop.IsMoved && workshop.IsAttack);
    }

    [Fact]
    public void Loading_ends_with_the_room()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        BoardTileLogic[] free = openGround(battle.board);
        PiecesLogic truck = add(battle, free[0], Transport), first = add(battle, free[1], Militia), second = add(battle, free[2], Militia);
        game.run(0.2f);
        // Secures the conditions of the test: the first one fits, but not both. A room of 3 with
        // two units that cost 2 each would do, as 3 is less than 4.
        Assert.True(truck.loadAble(first) && truck.getLoadCapacity() < first.getCostLoadCap() + second.getCostLoadCap());
        battle.tap(free[0]);
        battle.command(GameCmd.CMD_TAG_ZHUANGZAI);
        Assert.NotEqual("", free[2].mBufFlagName);
        battle.tap(free[1]);
        // With no room left the order ends by itself: the mark on the second tile is gone and the
        // truck is simply selected.
        Assert.Equal(("", (int)pieces_state.selected), (free[2].mBufFlagName, truck.mState));
        Assert.True(battle.screen.mBottom.Active);
        // With loading over, a tap on the second unit's tile selects that tile and no longer means
        // "get on".
        battle.tap(free[2]);
        Assert.Same(free[2], battle.board.mCurSelectedTile);
    }

    [Fact]
    public void Each_of_several_troops_is_asked_for_before_it_lands()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        BoardTileLogic[] free = openGround(battle.board);
        PiecesLogic truck = add(battle, free[0], HalfTrack);
        PiecesLogic[] cargo = [add(battle, free[1], Militia), add(battle, free[2], Militia)];
        // Loads straight through the order, without the screen, since only the landing is tested
        // here.
        foreach (PiecesLogic one in cargo) Assert.True(BattleOrders.load.carryOut(truck, one.mBoardTileLogic!, one));
        game.run(0.2f);
        battle.tap(free[0]);
        Assert.Contains(Figures.tiedOutOf(2, 2), battle.screen.mViewRoot.Find<Text>("unit/notes/txt").Content);
        unload(game, battle);
        Assert.Equal(cargo.Length, battle.screen.mUnloadPanel.Find("bg/panel_leftPart/ScrollView/Viewport/Content")!.Children.Count);
        battle.tap(free[1]);
        // The order ends after one landing although another unit is still aboard, so it has to be
        // given again for the second.
        Assert.Equal(("", (int)pieces_state.selected), (free[2].mBufFlagName, truck.mState));
        unload(game, battle);
        battle.tap(free[2]);
        Assert.Equal([free[1], free[2]], cargo.Select(one => one.mBoardTileLogic));
    }

    [Theory, InlineData(GameCmd.CMD_TAG_LAND), InlineData(GameCmd.CMD_TAG_HELP_BUILD)]
    public void An_order_waits_for_its_tile_until_the_player_steps_back(string tag)
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_105");
        BoardTileLogic[] free = openGround(battle.board);
        PiecesLogic unit;
        // Each order needs its own scene: landing takes a plane with an airfield it can use,
        // helping takes engineers beside a site that others have begun on the third tile.
        switch (tag)
        {
            case GameCmd.CMD_TAG_LAND:
                unit = battle.own(one => one.isPlane() && one.mBoardTileLogic != null && BattleOrders.land.airfields(one).Count > 0);
                break;
            default:
                unit = add(battle, free[0], Engineers);
                BattleOrders.build.carryOut(add(battle, free[1], Engineers), SlowWork, free[2]);
                break;
        }
        game.run(0.2f);
        battle.tap(unit.mBoardTileLogic!);
        battle.command(tag);
        // A copy, so that the comparison below is with the marks as they were and not with the
        // live list.
        BoardTileLogic[] marked = [.. unit.mFlagList];
        Assert.NotEmpty(marked);
        game.run(0.5f);
        // Pressing the same order again must neither cancel it nor change its marks.
        battle.command(tag);
        Assert.Equal(marked, unit.mFlagList);
        game.click(BattleClicks.Screen + "btn_back");
        Assert.Equal((0, (int)pieces_state.selected), (unit.mFlagList.Count, unit.mState));
        // Stepping back gives up the order, not the unit: the tiles it can march to are offered
        // again.
        Assert.NotEmpty(unit.mMoveFlag);
    }

    [Fact]
    public void An_order_that_is_not_for_such_a_unit_keeps_its_place_and_says_why()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic militia = add(battle, openGround(battle.board)[0], Militia);
        game.run(0.2f);
        battle.tap(militia.mBoardTileLogic!);
        // The button is there but faded. Pressing it opens no dialog and puts the reason somewhere
        // on the screen.
        Assert.True(battle.screen.getCmdObj(GameCmd.CMD_TAG_GENERAL)!.Node.Get<Group>()!.Alpha < 1);
        battle.command(GameCmd.CMD_TAG_GENERAL);
        game.run(0.3f);
        Assert.Null(game.dialog);
        Assert.Contains(battle.screen.Node.AllBelow<Text>(), text => text.Content == Msg.getMsgByKey("key_orderNoGeneral"));
    }

    [Fact]
    public void The_report_names_who_struck_and_the_end_of_every_turn_asks_about_whoever_can_act()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        PiecesLogic foe = PieceManager.mInstance!.getEnemy(battle.board.getUserPlayerId()).First(one => one.getMoveDistance() > 0);
        battle.own(one => one.getMoveDistance() > 0).piecesDie(foe);
        List<PiecesLogic> enemies = PieceManager.mInstance!.getEnemy(battle.board.getUserPlayerId());
        // For each empty tile that can hold militia, the distance to the nearest enemy counts, and
        // the largest wins. A tile 2 from one enemy and 7 from another counts as 2.
        BoardTileLogic farthest = battle.board.mDicBoard.Values.Where(tile => tile is { PiecesCount: 0 } && tile.holds(GameConfigData.mPiecesConfig[Militia]))
            .MaxBy(tile => enemies.Min(enemy => HexRules.distance(tile.mTile.mIdx, enemy.getTileId())))!;
        battle.board.addUnUsedPieces(add(battle, farthest, Militia));
        battle.endTurn();
        Assert.Contains(battle.screen.mTrunPanel.Find("bg/boxOther/box_unitLost/ScrollView/Viewport/Content")!.Children,
            cell => cell.Find<Text>("txt_killer").Content == Msg.getMsgByKey("key_lostTo", UnitNames.of(foe)));
        // Whoever could reach somebody stands by, which leaves units that can act but have no one
        // in reach. The array is a copy, because standing by takes units off the list being
        // walked.
        foreach (PiecesLogic near in battle.board.mPlayerUnUsedPieces.Where(unit => unit.canReachSomebody()).ToArray()) BattleOrders.standby.carryOut(near);
        Assert.NotEmpty(battle.board.mPlayerUnUsedPieces);
        game.run(2);
        battle.screen.keyExitContral();
        // The turn must not have ended: the game first asks, and names how many can still act.
        Assert.False(battle.board.isAiContral());
        Assert.Contains(Msg.getMsgByKey("key_exitTurnTips", battle.board.getPlayerUnControlNum()), Assert.IsType<MsgDialog>(game.dialog).m_showMessage);
    }

    /// <summary>By the order and the button of its panel, for the first one aboard.</summary>
    private static void unload(TestGame game, BattleClicks battle)
    {
        // The panel needs a moment to open before its button can be pressed.
        battle.command(GameCmd.CMD_TAG_XIEXIA);
        game.run(0.6f);
        game.click(BattleClicks.Screen + "unloadPanel/bg/panel_rightPart/btn_unload");
    }

    /// <summary>Three empty tiles, each beside the others, away from the edges, where panels cover the board.</summary>
    private static BoardTileLogic[] openGround(BoardLogic board)
    {
        // Holds only if the tile's list has exactly one entry and that is of the given type, so a
        // tile with anything more on it is refused.
        bool isPlain(BoardTileLogic tile) => tile.mTile.mPieces is [{ config.mType: pieces_type.piece_type_pingddi }];
        bool isFree(BoardTileLogic? tile) => tile is { PiecesCount: 0 } && !tile.isInFog() && isPlain(tile);
        // Begins with the tiles nearest the origin of the board's space. Neighbours i and i + 1
        // also touch each other, and the remainder by 6 pairs the last with the first: 5 goes with
        // 0. A missing neighbour is null and does not count as free.
        foreach (BoardTileLogic tile in board.mDicBoard.Values.Where(isFree).OrderBy(tile => tile.Node.Position.Length()))
            for (int i = 0; i < 6; i++)
                if (isFree(tile.mAround[i]) && isFree(tile.mAround[(i + 1) % 6])) return [tile, tile.mAround[i]!, tile.mAround[(i + 1) % 6]!];
        throw new InvalidOperationException("There is no open ground");
    }

    /// <summary>
    /// The unit gets the user's own country, and both flags are cleared so that it can march and
    /// attack in the current turn.
    /// </summary>
    private static PiecesLogic add(BattleClicks battle, BoardTileLogic tile, int type)
    {
        BoardLogic board = battle.board;
        int user = board.getUserPlayerId();
        PiecesLogic unit = board.BuildPieces(type, board.mBoardData.getPlayerById(user)!.mCountryId, user, tile, false)!;
        unit.IsMoved = unit.IsAttack = false;
        return unit;
    }
}
