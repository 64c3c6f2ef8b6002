namespace Sandtable.Game.Tests;

/// <summary>A month of play, with the game closed every night.</summary>
public sealed class ThirtyDaysTests : ProfileTest
{
    [Fact]
    public void Thirty_days_of_play()
    {
        GameConfigData.mBattlePassConfig[1] = new BattlePassData { mGroupId = 1, mStarTime = new(2025, 1, 1), mEndTime = new(2026, 1, 1) };
        GameConfigData.mBattlePassMissionConfig[0] = missions(refreshDays: 1, count: 3);
        GameConfigData.mBattlePassMissionConfig[1] = missions(refreshDays: 0, count: 2);
        var signDays = new List<int>();
        var taskSets = new HashSet<string>();
        int cardRewards = 0, vipRewards = 0, gifts = 0, honourResets = 0, newWeeks = 0, sevenDays = 0;
        var firstDay = new DateTime(2025, 1, 20, 9, 0, 0); // a Monday
        for (int day = 0; day < 30; day++)
        {
            Now = firstDay.AddDays(day);
            newRun();
            PlayerData.loadFromFile();
            BattlePassGiftManager.Instance.InitCurOpenBattlePass();
            if (day == 0) buySubscriptions();
            DateTime weekly = BattlePassGiftManager.Instance.mLastRefrshWeeklyTaskTime;
            bool hadHonourGift = PlayerData.hasBoughtShopItem(120);
            string date = $"{Now.Year},{Now.Month - 1},{Now.Day}";
            Global.timeCallBack(true, date);
            string tasks = taskNames();
            Global.timeCallBack(true, date); // the next scene asks again: still the same day
            Assert.Equal(tasks, taskNames());

            Assert.Equal(8, PlayerData.dailytaskdata.Select(one => one.m_id).Distinct().Count());
            Assert.All(PlayerData.dailytaskdata, one => Assert.Equal((0, false), (one.m_Curval, one.m_hasget)));
            taskSets.Add(tasks);
            PlayerData.UpdateTaskProgress([PlayerData.TaskAdvertisement]);
            PlayerData.dailytaskdata[0].m_hasget = true;

            Assert.False(PlayerData.isGetDailySignRew);
            signDays.Add(PlayerData.DailySignNum * 100 + PlayerData.CurDailySignDay);
            PlayerData.isGetDailySignRew = true;

            if (BattlePassGiftManager.Instance.mLastRefrshWeeklyTaskTime != weekly) newWeeks++;
            Assert.Equal((3, 2), (BattlePassGiftManager.Instance.mDailyTaskList.Count, BattlePassGiftManager.Instance.mWeeklyTaskList.Count));
            Assert.Equal(day + 1, Math.Min(SevenDayActivityManager.OpenDay + 1, day + 1));
            if (SevenDayActivityManager.enable) sevenDays++;

            if (hadHonourGift && !PlayerData.hasBoughtShopItem(120)) honourResets++;
            PlayerData.setBoughtShopItem(120);
            if (DailyGiftManager.Instance.CanBuyGift()) gifts++;
            DailyGiftManager.Instance.BuyGift();
            Assert.False(DailyGiftManager.Instance.CanBuyGift());

            if (PlayerData.monthlyCardReceiveAble())
            {
                cardRewards++;
                PlayerData.CurMonthlyCardSignDay++;
                PlayerData.LastReceiveMonthlyCardRewardTime = Now;
            }
            if (PlayerData.weekvipReceiveable())
            {
                vipRewards++;
                PlayerData.m_preWeekVipGetTime = Now;
                if (++PlayerData.m_VipDayCount == Global.m_TotalVipDay) PlayerData.m_isVip = false;
            }
            PlayerData.saveToFile();
        }
        Assert.Equal([.. Enumerable.Range(0, 15), .. Enumerable.Range(100, 15)], signDays);
        Assert.True(taskSets.Count > 20);
        Assert.Equal((30, 7, 30), (cardRewards, vipRewards, gifts));
        Assert.Equal((1, 5, 7), (honourResets, newWeeks, sevenDays));
    }

    [Fact]
    public void A_clock_set_back_stops_the_seven_days_for_this_run_only()
    {
        PlayerData.loadFromFile();
        Now = Now.AddSeconds(-1);
        SevenDayActivityManager.flushTime();
        Assert.False(SevenDayActivityManager.enable);
        PlayerData.saveToFile();
        Now = Now.AddSeconds(2);
        newRun();
        PlayerData.loadFromFile();
        Assert.True(SevenDayActivityManager.enable);
    }

    private static void buySubscriptions()
    {
        PlayerData.CurMonthlyCardSignDay = 0;
        PlayerData.m_isVip = true;
    }

    private static string taskNames() => string.Join(' ', PlayerData.dailytaskdata.Select(one => one.m_id));

    private static BattlePassMissionData missions(int refreshDays, int count) => new()
    {
        mRefreshDays = refreshDays, mRefreshCount = count,
        mMissionList = [.. Enumerable.Range(0, 6).Select(id => new BattlePassMissionItemData { mId = id, mCompleteCount = 1 })],
    };

    private void begin()
    {
        newRun();
        PlayerData.loadFromFile();
        Global.timeCallBack(true, $"{Now.Year},{Now.Month - 1},{Now.Day}");
    }

    [Fact]
    public void A_week_that_is_over_pays_what_was_reached()
    {
        GameConfigData.mSevenDayConfig[101].mRewardType = RewardType.TYPE_MONEY;
        GameConfigData.mSevenDayConfig[101].RewardNum = 300;
        begin();
        SevenDayActivityManager.onAddGeneral();
        PlayerData.saveToFile();
        foreach (int day in new[] { 6, 1, 1 })
        {
            Assert.Equal(0, PlayerData.Money);
            Now = Now.AddDays(day);
            begin();
            if (!SevenDayActivityManager.enable) break;
        }
        Assert.Equal(300, PlayerData.Money);
        Now = Now.AddDays(1);
        begin();
        Assert.Equal(300, PlayerData.Money);
    }

    [Fact]
    public void One_start_with_a_clock_a_week_behind_ends_nothing()
    {
        begin();
        PlayerData.SevenDaystime = GameDate.toText(Now.AddDays(7));
        PlayerData.saveToFile();
        DateTime right = Now.AddDays(2);
        foreach (DateTime day in new[] { right, right.AddDays(-7), right })
        {
            Now = day;
            begin();
            Assert.True(SevenDayActivityManager.enable);
        }
        Assert.Equal(2, SevenDayActivityManager.OpenDay);
        Assert.Equal(GameDate.toText(right.AddDays(5)), PlayerData.SevenDaystime);
    }

    [Fact]
    public void A_reward_taken_while_the_date_is_unknown_is_not_given_again_on_the_same_day()
    {
        begin();
        Now = Now.AddDays(1);
        newRun();
        PlayerData.loadFromFile();
        Global.timeCallBack(false, "");
        PlayerData.takeSignIn();
        PlayerData.saveToFile();
        begin();
        Assert.Equal((0, true), (PlayerData.CurDailySignDay, PlayerData.isGetDailySignRew));
        Now = Now.AddDays(1);
        begin();
        Assert.Equal((1, false), (PlayerData.CurDailySignDay, PlayerData.isGetDailySignRew));
    }

    [Fact]
    public void One_start_with_a_wrong_clock_stops_nothing_and_gives_nothing_twice()
    {
        GameConfigData.mBattlePassMissionConfig[0] = missions(refreshDays: 1, count: 3);
        DateTime right = Now;
        begin();
        Now = right.AddYears(24).AddDays(3);
        begin();
        (int day, int shop) = (PlayerData.CurDailySignDay, PlayerData.curShowShopIndex);
        PlayerData.isGetDailySignRew = true;
        PlayerData.saveToFile();

        Now = right;
        begin();
        Assert.Equal((day, true, shop), (PlayerData.CurDailySignDay, PlayerData.isGetDailySignRew, PlayerData.curShowShopIndex));
        Assert.Equal((0, true), (SevenDayActivityManager.OpenDay, SevenDayActivityManager.enable));

        Now = right.AddDays(1).AddMinutes(1);
        begin();
        Assert.Equal((day + 1, false, shop + 1), (PlayerData.CurDailySignDay, PlayerData.isGetDailySignRew, PlayerData.curShowShopIndex));
        Assert.Equal(1, SevenDayActivityManager.OpenDay);
        Assert.Equal(Now.Date, BattlePassGiftManager.Instance.mLastRefreshDailyTaskTime.Date);
        Assert.Equal(Now.Date, DailyGiftManager.Instance.giftLastBoughtTime.Date);
    }

    [Fact]
    public void A_campaign_that_was_entered_stays_entered_on_the_next_day()
    {
        PlayerData.loadFromFile();
        Global.timeCallBack(true, "2024,4,6");
        PlayerData.isPlayedCampAnim[0] = true;
        Global.timeCallBack(true, "2024,4,7");
        Assert.True(PlayerData.isPlayedCampAnim[0]);

        PlayerData.isPlayedCampAnim[0] = false; // as older versions left it
        PlayerData.setOpenLevel(Ussr, 1);
        PlayerData.saveToFile();
        newRun();
        PlayerData.loadFromFile();
        Assert.True(PlayerData.isPlayedCampAnim[0]);
    }
}
