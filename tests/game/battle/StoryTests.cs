namespace Sandtable.Game.Tests;

/// <summary>Scripted events: what fires them, and in which order their actions follow.</summary>
public class StoryTests
{
    internal static GameEventEx tell(gameEventTrigger_type trigger, params (string key, object value)[] values)
    {
        var one = new GameEventEx { m_TriggerType = (int)trigger };
        foreach ((string key, object value) in values) one.addValue(key, value);
        return one;
    }

    internal static GameEventData act(GameEventEx.GameEventType kind, float wait, params (string key, object value)[] values)
    {
        var action = new GameEventData { m_eventType = (int)kind, m_waitTime = wait };
        foreach ((string key, object value) in values) action.addValue(key, value);
        return action;
    }

    [Fact] public void Actions_follow_each_other_with_their_pauses()
    {
        using var test = new TestBoard(8, 8);
        test.data.mGameEvents =
        [
            tell(gameEventTrigger_type.gameEventTrigger_type_StandHere, ("tileId", new[] { 3003 }), ("pselect", (byte)0)).with(add("a", 1), add("b", 1)),
            tell(gameEventTrigger_type.gameEventTrigger_type_StandHere, ("tileId", new[] { 5005 }), ("pselect", (byte)0)).with(add("c", 0)),
        ];
        test.begin(fast: false);
        PiecesLogic walker = test.add(TestBoard.Rifle, TestBoard.User, 3003), other = test.add(TestBoard.Rifle, TestBoard.User, 5005);
        foreach (string name in (string[])["a", "b", "c"]) BoardData.SetGlobalVariable(name, 0);
        int of(string name) => BoardData.GetGlobalVariablle(name);

        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_StandHere, 0, walker, test.tile(3003));
        Assert.Equal((1, 0, gameState.gameState_handleEvent, false), (of("a"), of("b"), test.board.CurrentGameState, test.board.isTouchEnable()));
        test.run(1.1f);
        Assert.Equal((1, 1), (of("a"), of("b")));
        // The last pause still runs: another event joins it and is told once
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_StandHere, 0, other, test.tile(5005));
        Assert.Equal(0, of("c"));
        test.run(2);
        Assert.Equal((1, 1, 1, gameState.gameState_runing, true), (of("a"), of("b"), of("c"), test.board.CurrentGameState, test.board.isTouchEnable()));
    }

    /// <summary>A battle variable remembers the captured station until the train can come.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void The_ore_train_comes_for_whoever_took_the_station(bool taken, int howitzers)
    {
        TestBattle.readTables();
        using TestBattle battle = TestBattle.level("Level_Ger_102");
        int user = battle.board.getUserPlayerId();
        PiecesLogic station = PieceManager.mInstance!.mPieces.Values.SelectMany(units => units)
            .First(one => one.canOccupied() && one.mBoardTileLogic == battle.board.getTileDataByIdx(7016));
        if (taken) station.occupied(PieceManager.mInstance!.getPiecesByPlayerId(user).First(one => !one.canOccupied()));
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 10, null, null);
        battle.step(600);
        Assert.Equal(howitzers, PieceManager.mInstance!.getPiecesByPlayerId(user).Count(one => one.PiecesIdx == 1310));
    }

    private sealed class Teller : BattleShow
    {
        public readonly List<int> told = [];

        public override void cinema(int id, Action ended)
        {
            told.Add(id);
            ended();
        }
    }

    /// <summary>The capture that brings the talk can be the one that wins.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_has_won_hears_nothing_of_what_comes_next(bool wins)
    {
        const int outlook = 30104;
        var show = new Teller();
        using TestBattle battle = TestBattle.level("Level_SU_301", show: show, watched: false);
        battle.board.IsSelfPlaying = true; // no level to be opened by it
        PiecesLogic[] goals = [.. battle.board.mBoardData.m_GameTask![0].m_objList!.OfType<PiecesLogic>()];
        PiecesLogic neck = battle.board.mBoardData.getBranchTaskData(0).m_objList![0]!;
        PiecesLogic rifles = PieceManager.mInstance!.getPiecesByPlayerId(1).First(unit => unit.occupyAble());
        if (wins) goals.Single(town => town != neck).occupied(rifles);
        neck.occupied(rifles);
        battle.step(1);
        Assert.Equal((wins, !wins), (battle.board.isOver, show.told.Contains(outlook)));
    }

    [Fact] public void Of_a_group_one_event_fires()
    {
        using var test = new TestBoard(8, 8);
        GameEventEx now = tell(gameEventTrigger_type.gameEventTrigger_type_pieceHurt, ("pselect", (byte)3)).with(add("a", 0));
        GameEventEx never = tell(gameEventTrigger_type.gameEventTrigger_type_pieceHurt, ("pselect", (byte)3)).with(add("b", 0));
        GameEventEx after = tell(gameEventTrigger_type.gameEventTrigger_type_previouActive, ("previouId", 7), ("turn", 2)).with(add("c", 0));
        GameEventEx inVain = tell(gameEventTrigger_type.gameEventTrigger_type_previouActive, ("previouId", 8), ("turn", 1)).with(add("d", 0));
        (now.mIdx, now.m_groupIdx, never.mIdx, never.m_groupIdx) = (7, 3, 8, 3);
        test.data.mGameEvents = [now, never, after, inVain];
        test.begin();
        foreach (string name in (string[])["a", "b", "c", "d"]) BoardData.SetGlobalVariable(name, 0);
        PiecesLogic foe = test.add(TestBoard.Tank, TestBoard.Enemy, 4004);
        for (int i = 0; i < 2; i++) PieceManager.mInstance!.excuteDamage(foe, 10, null, true);
        Assert.Equal((1, 0), (BoardData.GetGlobalVariablle("a"), BoardData.GetGlobalVariablle("b")));
        test.board.onTurnPanelClosed();
        Assert.Equal(0, BoardData.GetGlobalVariablle("c"));
        test.board.onTurnPanelClosed();
        Assert.Equal((1, 0), (BoardData.GetGlobalVariablle("c"), BoardData.GetGlobalVariablle("d")));

        GameEventManager.OnDestroy();
        GameEventManager.init(test.board); // as when the battle is resumed
        test.board.onTurnPanelClosed();
        Assert.Equal(0, BoardData.GetGlobalVariablle("d"));
    }

    [Fact] public void Who_is_on_board_changes_sides_with_the_carrier()
    {
        using var test = new TestBoard(8, 8);
        test.data.mGameEvents = [tell(gameEventTrigger_type.gameEventTrigger_type_roundNum, ("turn", 2)).with(
            act(GameEventEx.GameEventType.GameEventType_ChangePlayer, 0, ("playerId", 1), ("pselect", (byte)4), ("ptag", "deserters")))];
        test.begin();
        PiecesLogic carrier = test.add(TestBoard.Tank, TestBoard.Enemy, 4004), cargo = test.add(TestBoard.Rifle, TestBoard.Enemy, 3003);
        carrier.PiecesTag = "deserters";
        test.tile(3003).removePieces(cargo);
        cargo.CurBoardTileLogic = null;
        carrier.mLoaded.Add(cargo);
        test.add(TestBoard.Rifle, TestBoard.User, 1001);
        test.board.recountUnits();
        test.board.BoardData.CurTurnData.m_RoundCount = 2;
        test.board.onTurnPanelClosed();
        Assert.Equal((TestBoard.User, carrier.PieceCampId, carrier.CountryIdx), (cargo.PlayerId, cargo.PieceCampId, cargo.CountryIdx));
        Assert.Contains(cargo, PieceManager.mInstance!.getPiecesByPlayerId(TestBoard.User));
    }

    [Fact] public void A_chosen_unit_that_changes_sides_takes_no_more_orders()
    {
        using var test = new TestBoard(8, 8);
        PiecesLogic deserter = test.add(TestBoard.Tank, TestBoard.User, 4004);
        test.add(TestBoard.Rifle, TestBoard.User, 4005);
        test.board.setCurSelectTile(deserter.mBoardTileLogic);
        GameEventManager.Instance!.handleEventTrigger(tell(0).with(act(GameEventEx.GameEventType.GameEventType_ChangePlayer, 0,
            ("playerId", 2), ("pselect", (byte)5), ("target_pieces", new[] { deserter.m_guid }))));
        Assert.Equal((TestBoard.Enemy, null), (deserter.PlayerId, test.board.mCurSelectedTile));
    }

    [Theory]
    [InlineData(3, 1, 0, 1)] // any enemy
    [InlineData(3, 0, 0, 3)] // the last enemy
    [InlineData(3, 2, 2, 2)] // the second enemy
    [InlineData(4, 0, 0, 2)] // the last with the tag
    [InlineData(5, 0, 0, 2)] // the last of a list
    [InlineData(0, 1, 0, 0)] // one of the user's
    public void Deaths_are_counted(int select, int type, int num, int firesAt)
    {
        using var test = new TestBoard(8, 8);
        GameEventEx one = tell(gameEventTrigger_type.gameEventTrigger_type_PiecesDie, ("pselect", (byte)select), ("triggerType", type), ("ptag", "guard"));
        if (num > 0) one.addValue("num", num);
        if (select == 5) one.addValue("target_pieces", new[] { 0, 1 });
        test.data.mGameEvents = [one];
        test.begin();
        PiecesLogic[] foes = [.. new[] { 2002, 3003, 4004 }.Select(tile => test.add(TestBoard.Rifle, TestBoard.Enemy, tile))];
        foes[0].PiecesTag = foes[1].PiecesTag = "guard";
        GameEventEx told = test.board.BoardData.mGameEvents![0];
        int fired = 0;
        for (int i = 0; i < 3; i++)
        {
            foes[i].piecesDie(null);
            if (told.m_isTrigger && fired == 0) fired = i + 1;
        }
        Assert.Equal(firesAt, fired);
    }

    [Fact] public void Neutral_units_are_among_the_enemies_that_an_action_means()
    {
        using var test = new TestBoard(8, 8);
        PiecesLogic[] units = [.. new[] { TestBoard.User, TestBoard.Enemy, -1 }.Select((player, i) => test.add(TestBoard.Rifle, player, 2002 + 2 * i))];
        GameEventManager.tell([act(GameEventEx.GameEventType.GameEventType_ChangeShiqi, 0, ("pselect", (byte)3), ("num", -20))]);
        Assert.Equal([50, 30, 30], units.Select(unit => unit.getShiqi()));
    }

    [Fact] public void Reinforcements_take_the_next_free_tile_and_can_change_sides()
    {
        using var test = new TestBoard(8, 8);
        test.data.mGameEvents =
        [
            tell(gameEventTrigger_type.gameEventTrigger_type_roundNum, ("turn", 2)).with(
                act(GameEventEx.GameEventType.GameEventType_AddTroop, 0, ("targetTileId", 4004), ("PiecesId", TestBoard.Tank), ("playerId", 2),
                    ("tag", "relief"), ("aimode", (byte)1)),
                act(GameEventEx.GameEventType.GameEventType_ChangePlayer, 0, ("playerId", 1), ("pselect", (byte)4), ("ptag", "relief"))),
        ];
        test.begin();
        test.add(TestBoard.Rifle, TestBoard.User, 4004);
        test.board.BoardData.CurTurnData.m_RoundCount = 2;
        test.board.recountUnits();
        test.board.onTurnPanelClosed();
        PiecesLogic tank = test.tile(HexRules.around(4004)[0]).getTopPieces()!;
        Assert.Equal((TestBoard.Tank, TestBoard.User, "relief"), (tank.PiecesIdx, tank.PlayerId, tank.PiecesTag));
        Assert.False(tank.IsMoved || tank.IsAttack);
        Assert.Contains(tank, test.board.mPlayerUnUsedPieces);
        Assert.Contains(tank, PieceManager.mInstance!.getPiecesByPlayerId(TestBoard.User));
        Assert.Equal((2, 0), (test.board.CurPlayerUnitNum, test.board.CurEnemyNum));
        Assert.False(test.tile(tank.getTileId()).isInFog());
    }

    /// <summary>Neighbours are counted clockwise from the upper right. An enemy beside the place changes nothing.</summary>
    [Theory]
    [InlineData("", "", 0)]
    [InlineData("0", "", 1)]
    [InlineData("1", "0", 2)]
    [InlineData("01234", "5", -1)]
    public void Who_finds_his_place_taken_goes_round_it_clockwise(string taken, string river, int expected)
    {
        const int place = 4004, River = 5;
        using var test = new TestBoard(8, 8);
        int[] around = [.. HexRules.around(place)];
        GameConfigData.mPiecesConfig[River] = GameConfigData.mPiecesConfig[TestBoard.Plain] with { mIdx = River, mCostMove = 1000 };
        foreach (char side in river) test.ground(around[side - '0'], River);
        test.add(TestBoard.Rifle, TestBoard.Enemy, place);
        foreach (char side in taken) test.add(TestBoard.Rifle, TestBoard.Enemy, around[side - '0']);
        test.add(TestBoard.Rifle, TestBoard.User, HexRules.around(around[0])[0]);
        GameEventManager.tell(
            [act(GameEventEx.GameEventType.GameEventType_AddTroop, 0, ("targetTileId", place), ("PiecesId", TestBoard.Tank), ("playerId", TestBoard.Enemy))]);
        Assert.Equal(expected, Array.FindIndex(around, tile => test.tile(tile).getTopPieces()?.PiecesIdx == TestBoard.Tank));
    }

    /// <summary>An empty list comes back from the level's file as no value at all.</summary>
    [Theory]
    [InlineData(GameEventEx.GameEventType.GameEventType_ChangeTileData, "target_tiles")]
    [InlineData(GameEventEx.GameEventType.GameEventType_showTileTips, "tileIdxs")]
    [InlineData(GameEventEx.GameEventType.GameEventType_ChangeProductId, "players")]
    public void An_action_with_an_empty_list_does_nothing_and_the_story_goes_on(GameEventEx.GameEventType kind, string list)
    {
        using var test = new TestBoard(8, 8);
        GameEventData action = act(kind, 0, (list, Array.Empty<int>()), ("target_configId", TestBoard.Forest));
        test.data.mGameEvents = [tell(gameEventTrigger_type.gameEventTrigger_type_roundNum, ("turn", 2)).with(action, add("told", 0))];
        test.begin();
        BoardData.SetGlobalVariable("told", 0);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 2, null, null);
        Assert.Equal((1, gameState.gameState_runing), (BoardData.GetGlobalVariablle("told"), test.board.CurrentGameState));
    }

    internal static GameEventData add(string variable, float wait) => act(GameEventEx.GameEventType.GameEventType_ChangeGlobalVariableValue, wait,
        ("GlobalVariableString", variable), ("GlobalVariableValue", 1));
}

internal static class StoryWords
{
    public static GameEventEx with(this GameEventEx one, params GameEventData[] actions)
    {
        one.m_eventData = actions;
        return one;
    }
}
