namespace Sandtable.Game.Tests;

/// <summary>Turns, the end of the battle, and what the user is told about them.</summary>
public class TurnTests
{
    [Fact] public void Players_take_turns_and_a_round_begins_with_the_user()
    {
        using var test = new TestBoard(6, 6);
        test.data.mCampData[1].mControllers.Add(new Player { mId = 3, mCampId = 2, mCountryId = 2 });
        test.begin();
        List<(int, int)> turns = [];
        for (int i = 0; i < 7; i++)
        {
            turns.Add((test.board.RoundCount, test.board.CurRoundPlayerId));
            test.board.setNextPlayerTurn();
        }
        Assert.Equal([(1, 1), (1, 2), (1, 3), (2, 1), (2, 2), (2, 3), (3, 1)], turns);
    }

    [Fact] public void A_turn_frees_the_units_and_lists_those_who_can_act()
    {
        using var test = new TestBoard(8, 8);
        PiecesLogic tank = test.add(TestBoard.Tank, TestBoard.User, 2002), town = test.add(TestBoard.Town, TestBoard.User, 4004);
        PiecesLogic foe = test.add(TestBoard.Tank, TestBoard.Enemy, 7006);
        tank.IsMoved = tank.IsAttack = true;
        nextRound(test);
        Assert.False(tank.IsMoved || tank.IsAttack);
        Assert.Equal([tank], test.board.mPlayerUnUsedPieces);
        Assert.True(foe.IsMoved || !foe.mMoveFlagVisible);
        test.board.setCurSelectTile(test.tile(2002));
        test.board.setCurSelectedTileStandby();
        Assert.Empty(test.board.mPlayerUnUsedPieces);
        Assert.False(town.mMoveFlagVisible);
    }

    [Fact] public void Planes_without_fuel_fall_with_all_aboard_and_the_report_before_it_tells_why()
    {
        var show = new Results();
        using var test = new TestBoard(8, 8);
        test.begin(show: show);
        PiecesLogic first = test.add(TestBoard.Plane, TestBoard.User, 2002), second = test.add(TestBoard.Plane, TestBoard.User, 3003);
        PiecesLogic last = test.add(TestBoard.Plane, TestBoard.User, 4004), rifle = test.add(TestBoard.Rifle, TestBoard.User, 2003);
        rifle.mBoardTileLogic!.removePieces(rifle);
        rifle.mBoardTileLogic = null;
        first.mLoaded.Add(rifle);
        first.setCurOil(3);
        second.setCurOil(4);
        last.setCurOil(5); // just enough for one more turn
        nextRound(test);
        Assert.True(first.isDead() && rifle.isDead() && second.isDead() && !last.isDead());
        Assert.Equal((0, 3, 0), (last.getCurOil(), test.board.AllLost, test.board.CurKillNum));
        LossCause[] told = [LossCause.Fuel, LossCause.aboard(first), LossCause.Fuel];
        Assert.Equal(told.OrderBy(cause => cause.Type), show.causes.OrderBy(cause => cause.Type));
        Assert.Equal(3, show.lost);
        last.setCurOil(100);
        nextRound(test);
        Assert.Equal((3, 0), (show.lost, show.causes.Length)); // not told again
    }

    [Fact] public void The_two_with_most_kills_are_the_elite_of_whatever_type()
    {
        using var test = new TestBoard(8, 8);
        foreach ((int type, int kills) in (ReadOnlySpan<(int, int)>)[(TestBoard.Tank, 2), (TestBoard.Rifle, 1), (TestBoard.Tank, 3), (TestBoard.Gun, 0)])
        {
            GameConfigData.mPiecesConfig[type] = GameConfigData.mPiecesConfig[type] with { m_canShowInTroop = true };
            PiecesLogic unit = test.add(type, TestBoard.User, 2002 + kills);
            (unit.mPiecesData.m_killNum, unit.Exp) = (kills, 10 * kills);
        }
        Assert.Equal([TestBoard.Tank, TestBoard.Tank, 30, 20], test.board.getMaxKillPieces());
    }

    [Fact] public void Ruins_stay_for_some_rounds()
    {
        using var test = new TestBoard(6, 6);
        test.begin();
        test.tile(1001).createRuins();
        test.tile(2002).createRuins();
        int rounds = 0;
        for (; test.board.mRuinsList.Count > 0; rounds++) nextRound(test);
        Assert.Equal(ConstantData.RUINS_HIDE_ROUND + 1, rounds);
        Assert.False(test.tile(1001).mHasRuins || test.tile(2002).mHasRuins);
    }

    [Fact] public void A_battle_ends_once_and_for_good()
    {
        var show = new Results();
        using var test = new TestBoard(8, 8);
        test.data.m_GameTask = [new GameTaskData { m_taskType = (int)GameMianTask.GameMianTask_clearEnemy, m_TurnNum = -1 }];
        test.data.mGameEvents = [StoryTests.tell(gameEventTrigger_type.gameEventTrigger_type_PiecesDie, ("pselect", (byte)3), ("triggerType", 1))
            .with(StoryTests.act(GameEventEx.GameEventType.GameEventType_ChangeShiqi, 1, ("num", 1)))];
        test.begin(show: show);
        PiecesLogic foe = test.add(TestBoard.Rifle, TestBoard.Enemy, 4004), other = test.add(TestBoard.Rifle, TestBoard.Enemy, 5005);
        Assert.False(test.board.checkWin());
        other.piecesDie(null); // the story begins to tell of it while the last enemy dies
        foe.piecesDie(null);
        test.run(3);
        test.board.GameOver(false);
        test.board.onGameEventComplete();
        test.board.setNextPlayerTurn();
        Assert.Equal([true], show.results);
        Assert.Equal((gameState.gameState_over, 1, false), (test.board.CurrentGameState, test.board.CurRoundPlayerId, test.board.isTouchEnable()));
    }

    /// <summary>One goal of a group is enough, or all of the other; and a failed condition comes before both.</summary>
    [Theory]
    [InlineData("all:done all:open", 2)]
    [InlineData("all:done all:done", 1)]
    [InlineData("all:done all:failed", 2)]
    [InlineData("all:failed", 0)]
    [InlineData("any:open any:done", 1)]
    [InlineData("any:failed all:done all:open", 2)]
    [InlineData("any:done fail:failed", 0)]
    [InlineData("any:open fail:done", 2)]
    [InlineData("fail:open", 0)]
    public void Goals_add_up(string goals, int result)
    {
        using var test = new TestBoard(6, 6);
        test.data.m_GameTask = [.. goals.Split(' ').Select(goal)];
        test.begin();
        Assert.Equal(result, test.board.CurrentGameState == gameState.gameState_over ? test.board.checkGameEnd() : 2);
    }

    [Theory]
    [InlineData(GameMianTask.GameMianTask_protectedTargetsAll, -1, "key_lostPlace")]
    [InlineData(GameMianTask.GameMianTask_clearEnemy, 3, "key_lostTime")]
    [InlineData(GameMianTask.GameMianTask_KillEnemyReachToNum, -1, "key_lostOrder")]
    public void A_defeat_has_a_reason(GameMianTask kind, int turns, string key)
    {
        using var test = new TestBoard(6, 6);
        test.begin();
        test.add(TestBoard.Rifle, TestBoard.Enemy, 4004);
        PiecesLogic guard = test.add(TestBoard.Rifle, TestBoard.User, 2002);
        test.board.mBoardData.m_GameTask = [new GameTaskData { m_taskType = (int)kind, m_TurnNum = turns, m_killEnemyValue = 5, m_objList = [guard] }];
        guard.piecesDie(null);
        test.board.mBoardData.CurTurnData.m_RoundCount = 4;
        Assert.Equal(Msg.getMsgByKey(key), MissionWords.defeat(test.board.defeatCause()));
    }

    [Theory]
    [InlineData("", false, true)]
    [InlineData("town", false, false)]
    [InlineData("pontoon", false, true)]
    [InlineData("", true, false)]
    public void Who_has_lost_all_has_lost_unless_help_is_on_its_way(string left, bool helpComes, bool over)
    {
        using var test = new TestBoard(6, 6);
        test.begin();
        test.add(TestBoard.Rifle, TestBoard.Enemy, 4004);
        PiecesLogic last = test.add(TestBoard.Rifle, TestBoard.User, 2002);
        if (left != "")
        {
            PiecesLogic rest = test.add(TestBoard.Town, TestBoard.User, 1001);
            if (left == "pontoon") rest.PlayerId = rest.PieceCampId = -1; // nobody's, but listed with its builder
        }
        if (helpComes)
            test.board.mBoardData.mGameEvents =
                [new GameEventEx { m_eventData = [new GameEventData { m_eventType = (int)GameEventEx.GameEventType.GameEventType_AddTroop }] }];
        last.piecesDie(null);
        nextRound(test);
        Assert.Equal(over, test.board.CurrentGameState == gameState.gameState_over);
    }

    [Fact] public void Who_has_held_out_until_the_end_of_round_12_has_played_12_rounds()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_102");
        const int Hold = (int)GameMianTask.GameMianTask_protectedTargetsAll;
        battle.board.mBoardData.m_GameTask = [new GameTaskData { m_taskType = Hold, m_operateType = (int)OperateType.type_or, m_TurnNum = 12 }];
        (battle.board.IsSelfPlaying, battle.board.mBoardData.CurTurnData.m_RoundCount) = (true, 12); // without a profile to pay into
        Assert.Equal(12, battle.board.roundsPlayed);
        battle.board.setPlayerTurn(battle.board.getUserPlayerId());
        Assert.True(battle.board.isOver);
        Assert.Equal(12, battle.board.roundsPlayed);
    }

    private static GameTaskData goal(string text)
    {
        string[] parts = text.Split(':');
        return new GameTaskData
        {
            m_isFailCondition = parts[0] == "fail",
            m_operateType = parts[0] == "any" ? 2 : 0,
            m_TurnNum = -1,
            m_taskType = parts[1] == "open" ? 99 : (int)GameMianTask.GameMianTask_KillEnemyReachToNum,
            m_killEnemyValue = parts[1] == "done" ? 0 : 5,
        };
    }

    private static void nextRound(TestBoard test)
    {
        int round = test.board.RoundCount;
        test.board.setNextPlayerTurn();
        for (int i = 0; i < 200 && test.board.RoundCount == round; i++) test.run(0.05f);
        test.run(0.2f);
        Assert.Equal((round + 1, TestBoard.User), (test.board.RoundCount, test.board.CurRoundPlayerId));
    }

    private sealed class Results : BattleShow
    {
        public readonly List<bool> results = [];

        public LossCause[] causes = [];
        public int lost;

        public override void gameOver(bool win) => results.Add(win);

        public override void showTurnPanel(BoardLogic board, int[] income, int allLost, int killed, IReadOnlyDictionary<int, int> losses)
        {
            (lost, causes) = (allLost, [.. board.mLosses.Select(loss => loss.Cause)]);
            Assert.Equal(losses.Values.Sum(), causes.Length);
            base.showTurnPanel(board, income, allLost, killed, losses);
        }
    }
}
