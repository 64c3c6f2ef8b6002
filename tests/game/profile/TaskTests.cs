namespace Sandtable.Game.Tests;

public sealed class TaskTests : ProfileTest
{
    [Fact]
    public void Medium_tasks_come_round_as_new_ones()
    {
        open(Hard);
        var days = new List<int[]>();
        for (int day = 0; day < 5; day++)
        {
            PlayerData.ResetDailyTask();
            Assert.All(PlayerData.dailytaskdata, task => Assert.Equal(0, task.m_Curval));
            foreach (DailyTaskData task in PlayerData.dailytaskdata) task.m_Curval = 9;
            days.Add([.. PlayerData.dailytaskdata.Select(task => task.m_id).Where(id => id / 10 == 2)]);
        }
        Assert.Equal(4, days[0].Concat(days[1]).Distinct().Count());
    }

    [Theory]
    [InlineData(Easy, "11111")]
    [InlineData(game_DiffcultMode.game_DiffcultMode_normal, "22211")]
    [InlineData(Hard, "32211")]
    public void Nothing_is_asked_on_a_locked_difficulty(game_DiffcultMode hardest, string levels)
    {
        open(hardest);
        PlayerData.ResetDailyTask();
        Assert.Equal(levels, string.Concat(PlayerData.dailytaskdata.Where(task => task.m_id >= 10).Select(task => task.m_id / 10)));
    }

    [Theory]
    [InlineData(7, false, false, 0)]
    [InlineData(7, true, false, 250)]
    [InlineData(7, true, true, 0)]
    [InlineData(6, true, false, 0)] // the last day of the first week, whose own tasks stand in their place
    public void Midnight_pays_a_task_that_is_done_unless_it_was_collected_or_could_not_be(int daysPassed, bool isDone, bool isCollected, int paid)
    {
        PlayerData.initData();
        SevenDayActivityManager.mOpenDay = daysPassed;
        GameConfigData.mDailyTaskConfig[10].m_rewardMoney = 250;
        Global.timeCallBack(true, "2025,2,5");
        PlayerData.dailytaskdata = [new DailyTaskData(10) { m_isCanget = isDone, m_hasget = isCollected }];
        int money = PlayerData.Money;
        Now = Now.Date.AddDays(1);
        Global.timeCallBack(true, "2025,2,6");
        Assert.Equal(money + paid, PlayerData.Money);
    }

    [Fact]
    public void A_short_table_gives_what_it_has()
    {
        GameConfigData.mDailyTaskConfig.Clear();
        PlayerData.ResetDailyTask();
        Assert.Empty(PlayerData.dailytaskdata);
        daily(1, TaskType.type_KillPieces, 1, 5);
        daily(2, TaskType.type_KillPieces, 2, 5);
        open(Hard);
        PlayerData.ResetDailyTask();
        Assert.Equal([2, 1], PlayerData.dailytaskdata.Select(task => task.m_id));
    }

    [Theory]
    [InlineData(1, 0, 0, 13)] // twelve kills, and one for the three stars
    [InlineData(1, 2, 4, 6)]
    [InlineData(2, 0, 0, 0)]
    [InlineData(2, 1, 0, 13)]
    [InlineData(3, 2, 1, 1)] // aircraft do not count
    public void Kills_count_by_kind_and_difficulty(int level, int mode, int unit, int progress)
    {
        daily(99, TaskType.type_KillPieces, level, 20, unit);
        PlayerData.dailytaskdata = [new DailyTaskData(99)];
        Global.m_diffMode = (game_DiffcultMode)mode;
        Dictionary<int, int> kills = new() { [0] = 12, [4] = 5, [1] = 7 };
        PlayerData.UpdateTaskProgress([PlayerData.TaskThreeStars], kills);
        Assert.Equal(progress, PlayerData.dailytaskdata[0].m_Curval);
        PlayerData.UpdateTaskProgress([], kills);
        PlayerData.UpdateTaskProgress([], kills);
        Assert.Equal(progress == 13, PlayerData.dailytaskdata[0].m_isCanget);
    }

    [Fact]
    public void Pass_missions_count_for_their_difficulty_alone()
    {
        BattlePassGiftManager pass = BattlePassGiftManager.Instance;
        GameConfigData.mBattlePassMissionConfig[0] = new BattlePassMissionData
        {
            mMissionList =
            [
                new() { mId = 0, mTaskType = TaskType.type_KillPieces, mTaskLevel = [1], mTargetType = 1, mCompleteCount = 7 },
                new() { mId = 1, mTaskType = TaskType.type_KillPieces, mTaskLevel = [2], mTargetType = 1 },
                new() { mId = 2, mTaskType = TaskType.type_troopUp },
            ],
        };
        pass.mCurOpenBattlePassID = 1;
        pass.mBPDataDic[1] = new BPData();
        pass.mDailyTaskList = [0, 1, 2, 77];
        PlayerData.UpdateTaskProgress([PlayerData.TaskTroopLevel], new Dictionary<int, int> { [1] = 7 });
        Assert.Equal((7, 0, 1), (pass.GetDailyTaskProgress(0), pass.GetDailyTaskProgress(1), pass.GetDailyTaskProgress(2)));
        Assert.True(pass.CheckTaskCompleted(0, true));
    }

    [Fact]
    public void The_pass_gains_one_level_at_a_time_and_ten_for_money()
    {
        BattlePassGiftManager pass = BattlePassGiftManager.Instance;
        List<BattlePassGiftItemData> row = [.. Enumerable.Range(0, 15).Select(i => new BattlePassGiftItemData { mId = i, mLevel = i + 1, mExpNeed = 50 })];
        GameConfigData.mBattlePassConfig[1] =
            new BattlePassData { mBpGiftList = [new() { bpGiftItemList = row }], mStarTime = Now.AddDays(-1), mEndTime = Now.AddDays(1) };
        pass.InitCurOpenBattlePass();
        pass.AddExp(200);
        Assert.Equal((2, 150), (pass.GetCurLeve(), pass.GetCurExp()));
        pass.BuyLevel();
        Assert.Equal((12, 150), (pass.GetCurLeve(), pass.GetCurExp()));
        pass.BuyLevel();
        Assert.Equal((15, 50, true), (pass.GetCurLeve(), pass.GetCurExp(), pass.CurIsMaxLevel()));
    }

    [Fact]
    public void A_reward_taken_without_progress_is_not_given_again_after_a_restart()
    {
        PlayerData.loadFromFile();
        NewPlalyerTaskManager.onTaskRewardReceived(2);
        PlayerData.saveToFile();
        newRun();
        PlayerData.loadFromFile();
        Assert.True(NewPlalyerTaskManager.isReceivedReward(2));
        Assert.Equal(1, NewPlalyerTaskManager.findCurrentTask()!.mId);
        Assert.Equal(2, NewPlalyerTaskManager.getTaskShowValue(1));
    }

    [Theory]
    [InlineData(98, 0, 164)]
    [InlineData(6, 0, 10)]
    [InlineData(0, 0.99f, 10)]
    public void Money_spent_gives_a_score(float yuan, float dollars, int score)
    {
        GameConfigData.rechargeActivityDatas[4] = new RechargeActivityData { startTime = Now, endTime = Now };
        RechargeActivityManager recharge = RechargeActivityManager.Instance;
        recharge.InitRechargeActivityData();
        recharge.AddRMBCost(yuan);
        recharge.AddUSDCost(dollars);
        Assert.Equal(score, recharge.GetCurScore());
    }

    [Fact]
    public void The_last_hours_of_an_activity_run_although_the_server_tells_only_the_date()
    {
        GameConfigData.rechargeActivityDatas[4] = new RechargeActivityData { startTime = Now.Date, endTime = Now.Date.AddDays(1) };
        Global.m_serverTime = Now.Date;
        RechargeActivityManager.Instance.InitRechargeActivityData();
        Now = Now.Date.AddHours(21);
        Assert.Equal(TimeSpan.FromHours(3), RechargeActivityManager.Instance.timeLeft);
    }

    [Fact]
    public void Tasks_of_days_to_come_wait_unless_they_look_back()
    {
        PlayerData.initData();
        Assert.Equal((1, 0), (SevenDayActivityManager.getTaskValue(101), SevenDayActivityManager.getTaskValue(201)));
        GameConfigData.mSevenDayConfig[201].mTrace = true;
        SevenDayActivityManager.onAddGeneral();
        Assert.Equal((2, 1), (SevenDayActivityManager.getTaskValue(101), SevenDayActivityManager.getTaskValue(201)));
    }

    /// <summary>The first level is won on everything below.</summary>
    private static void open(game_DiffcultMode mode)
    {
        PlayerData.m_starNum[Axis] = [new int[3]];
        for (game_DiffcultMode won = Easy; won < mode; won++) PlayerData.UpdateStarNum(Axis, 0, 0, won);
    }
}
