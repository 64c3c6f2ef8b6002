namespace Sandtable.Game.Tests;

/// <summary>Side tasks have a window of rounds, and some only count at the end of it.</summary>
public class SideTaskTests
{
    [Theory]
    [InlineData(BranchTask.BranchTask_KillNumInTurn, 4, 4, false, true)]
    [InlineData(BranchTask.BranchTask_KillNumInTurn, 4, 5, false, false)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, 5, 5, false, false)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, 5, 6, false, true)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, 5, 3, true, true)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, 5, 7, true, false)]
    [InlineData(BranchTask.BranchTask_SaveOneInTurn, 5, 7, false, true)]
    [InlineData(BranchTask.BranchTask_KillTargetInTurn, 5, 2, false, false)]
    [InlineData(BranchTask.BranchTask_lostLimitInTurn, 5, 6, false, true)]
    [InlineData(BranchTask.BranchTask_StandOn, -1, 9, false, true)]
    [InlineData(BranchTask.BranchTask_GlobalVariableCheck, -1, 9, false, true)]
    public void A_side_task_is_done_within_its_rounds(BranchTask kind, int limit, int round, bool won, bool done)
    {
        using var test = new TestBoard(6, 6);
        test.begin();
        test.board.BoardData.mBranchTask =
            [new BranchTaskData { m_taskType = (int)kind, m_TurnNum = limit, mTargetNum = 2, parameter1 = "x", comparisonSymbol = 1, isGlobalVarial = true,
            parameter2 = 3 }];
        PiecesLogic guard = test.add(TestBoard.Rifle, TestBoard.User, 2002);
        test.board.BoardData.setBranchTaskData(0, [guard], [test.tile(2002)]);
        test.board.CurKillNum = 2;
        test.board.BoardData.CurTurnData.m_RoundCount = round;
        BoardData.AddGlobalVariable("x", 9); // not there yet
        Assert.Equal(0, BoardData.GetGlobalVariablle("x"));
        BoardData.SetGlobalVariable("x", 3);
        Assert.Equal(done ? [0] : [], test.board.BoardData.updateBranchTask(won));
        Assert.Equal(done, test.board.BoardData.checkCompleteAllBranchTask());
        Assert.Equal(done, test.board.BoardData.checkCompleteTargetBranchTask([1, 9]));
    }

    [Theory]
    [InlineData(BranchTask.BranchTask_StandOn, 4, 4, 5)]
    [InlineData(BranchTask.BranchTask_Occupy, 4, 4, 5)]
    [InlineData(BranchTask.BranchTask_Occupy, -1, 99, null)]
    [InlineData(BranchTask.BranchTask_KillTargetInTurn, 4, 4, 5)]
    [InlineData(BranchTask.BranchTask_KillNumInTurn, 4, 4, 5)]
    [InlineData(BranchTask.BranchTask_GlobalVariableCheck, -1, 99, null)]
    [InlineData(BranchTask.BranchTask_SaveAllBuildInTurn, 4, 5, 6)] // open until the end of round 4 has been judged
    [InlineData(BranchTask.BranchTask_SaveOneBuildInTurn, 4, 99, null)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, 4, 1, 1, true)]
    [InlineData(BranchTask.BranchTask_SaveOneInTurn, 4, 1, 1, true)]
    [InlineData(BranchTask.BranchTask_TargetStandOn, 4, 1, 1, true)]
    [InlineData(BranchTask.BranchTask_lostLimitInTurn, 4, 1, 1, true)]
    public void A_side_task_and_its_star_are_lost_once_nothing_can_save_them(BranchTask kind, int limit, int open, int? lost, bool byDeath = false)
    {
        using var test = new TestBoard(6, 6);
        test.begin();
        BoardData data = test.board.BoardData;
        PiecesLogic guard = test.add(TestBoard.Rifle, TestBoard.User, 2002);
        data.mBranchTask = [new BranchTaskData { m_taskType = (int)kind, m_TurnNum = limit, mTargetNum = 0 }];
        data.setBranchTaskData(0, [guard], [test.tile(3003)]);
        const int Star = 1011; // wants the first side task
        data.CurTurnData.m_RoundCount = open;
        Assert.False(test.board.isTaskLost(Star));
        if (byDeath) guard.piecesDie(null);
        data.CurTurnData.m_RoundCount = lost ?? open;
        Assert.Equal(lost != null, data.isBranchTaskLost(data.mBranchTask[0]));
        Assert.Equal(lost != null, test.board.isTaskLost(Star));
        data.mBranchTask[0].iscomplete = true;
        Assert.False(test.board.isTaskLost(Star));
    }

    [Fact] public void The_camera_visits_the_targets_that_are_left()
    {
        var show = new Visits();
        using var test = new TestBoard(8, 8);
        test.begin(fast: false, show);
        PiecesLogic fallen = test.add(TestBoard.Rifle, TestBoard.User, 2002), guard = test.add(TestBoard.Rifle, TestBoard.User, 3003);
        test.board.BoardData.mBranchTask = [new BranchTaskData { m_taskType = (int)BranchTask.BranchTask_SaveOneInTurn, m_TurnNum = 9 }];
        test.board.BoardData.setBranchTaskData(0, [fallen, guard], [test.tile(5005)]);
        fallen.piecesDie(null);
        bool done = false;
        test.board.checkBranchTask(0, 0, () => done = true);
        Assert.Equal([test.tile(3003).Node], show.targets);
        test.run(1.6f);
        Assert.Equal([test.tile(3003).Node, test.tile(5005).Node], show.targets);
        Assert.False(done);
        test.run(1.6f);
        Assert.True(done);
    }

    [Fact] public void An_empty_tile_tells_that_a_target_hides_there_and_nothing_of_others()
    {
        var show = new Visits();
        using var test = new TestBoard(8, 8);
        test.begin(fast: false, show);
        PiecesLogic seen = test.add(TestBoard.Rifle, TestBoard.Enemy, 2002), hidden = test.add(TestBoard.Rifle, TestBoard.Enemy, 3003);
        PiecesLogic other = test.add(TestBoard.Rifle, TestBoard.Enemy, 5005);
        test.board.BoardData.mBranchTask = [new BranchTaskData { m_taskType = (int)BranchTask.BranchTask_KillTargetInTurn, m_TurnNum = 9 }];
        test.board.BoardData.setBranchTaskData(0, [seen, hidden], [test.tile(5005)]);
        seen.show();
        hidden.hide();
        other.hide();
        test.board.checkBranchTask(0, 0, null);
        test.run(5);
        Assert.Equal(3, show.targets.Count);
        Assert.Equal([Msg.getMsgByKey("key_targetUnseen", hidden.properName)], show.messages);
        Assert.Equal([test.tile(3003).Node], show.hiding);
    }

    private sealed class Visits : AdvisedShow
    {
        public readonly List<Engine.Node> targets = [];
        public readonly List<Engine.Node> hiding = [];

        public override void showTargetTileTip(Engine.Node target) => targets.Add(target);
        public override void hidesAt(Engine.Node place) => hiding.Add(place);
    }
}
