namespace Sandtable.Game.Tests;

/// <summary>The panel of the first week, the tasks of the day and the sign-in.</summary>
public sealed class WeekTests : IDisposable
{
    private const string Week = "ui_sevendays/Canvas/Panel/bg/";
    private readonly TestGame m_game = new();

    public WeekTests()
    {
        m_game.open(View_Id.bigMap);
        m_game.run(1);
    }

    public void Dispose() => m_game.Dispose();

    private void openWeek()
    {
        m_game.openDialog(View_Id.ui_sevendays);
        m_game.run(0.5f);
    }

    private void closePopups() => m_game.runUntil(() =>
    {
        if (m_game.dialog is ui_itemGet popup) popup.keyReturn();
        return m_game.dialog is ui_sevendays;
    });

    private static void finish(int id) => SevenDayActivityManager.setTaskValue(id, 100);

    [Fact] public void A_claim_pays_once_and_is_kept()
    {
        finish(101);
        openWeek();
        m_game.click(Week + "Sevenday/MainPanel/Content/SedaysItem(Clone)/btn_get");
        Assert.Equal(10, PlayerData.Medal);
        closePopups();
        m_game.restart();
        Assert.True(SevenDayActivityManager.isReceivedReward(101));
        Assert.Equal(10, PlayerData.Medal);
    }

    [Fact] public void A_claim_collects_its_own_task_and_no_other()
    {
        int[] ids = [.. GameConfigData.mSevenDayConfig.Values.Where(task => task.mDay == 1).Select(task => task.mId)];
        foreach (int id in ids) finish(id);
        rowOf(1, 1).Find<Button>("btn_get").Click();
        Assert.Equal([ids[1]], SevenDayActivityManager.mReceivedIdxs);
        m_game.run(1);
        closePopups();

        SevenDayActivityManager.mOpenDay = 7;
        foreach (DailyTaskData task in PlayerData.dailytaskdata.Take(3)) task.m_isCanget = true;
        UIManager.DestoryView(m_game.dialog!);
        openWeek();
        Button second = m_game.dialog!.Node.Find("Canvas/Panel/bg/dailyTask/RightPanel/Content")!.Children[1].Find<Button>("btn_get");
        second.Click();
        Assert.Equal([PlayerData.dailytaskdata[1]], PlayerData.dailytaskdata.Where(task => task.m_hasget));
        Assert.False(second.Interactable);
    }

    [Theory, InlineData(103, 3), InlineData(901, 0)]
    public void Missions_count_by_their_place_in_the_campaign_and_an_event_s_battle_has_none(int level, int reached)
    {
        SevenDayActivityManager.OnPassLevel(level, game_DiffcultMode.game_DiffcultMode_easy, CampType.campType_Axis, new BoardData([]));
        Assert.Equal(reached, SevenDayActivityManager.getTaskValue(201));
    }

    [Fact] public void Days_to_come_stay_closed()
    {
        openWeek();
        m_game.click(Week + "Sevenday/leftpage/day 1");
        Assert.Equal("selected", m_game.dialog!.Node.Find<Panel>("Canvas/Panel/bg/Sevenday/leftpage/day 0").State);
        SevenDayActivityManager.mOpenDay = 1;
        m_game.click(Week + "Sevenday/leftpage/day 1");
        Assert.Equal("selected", m_game.dialog!.Node.Find<Panel>("Canvas/Panel/bg/Sevenday/leftpage/day 1").State);
    }

    [Fact] public void Chests_open_with_every_quarter_and_the_last_claim_brings_the_troop()
    {
        int[] ids = [.. GameConfigData.mSevenDayConfig.Keys];
        Assert.Equal(28, ids.Length);
        foreach (int id in ids.SkipLast(1)) SevenDayActivityManager.mReceivedIdxs.Add(id);
        SevenDayActivityManager.mOpenDay = 6;
        finish(ids[^1]);
        openWeek();
        int troops = PlayerData.getAllTroopCount(false);
        m_game.click(Week + "Sevenday/Task_Progress/img_25%");
        Assert.Equal((2500, 0), (PlayerData.Money, PlayerData.Medal));
        closePopups();
        m_game.click(Week + "Sevenday/Task_Progress/img_50%");
        Assert.Equal((2500, 25), (PlayerData.Money, PlayerData.Medal));
        closePopups();
        Node last = m_game.dialog!.Node.Find("Canvas/Panel/bg/Sevenday/MainPanel/Content")!.Children[3];
        last.Find<Button>("btn_get").Click();
        m_game.run(1);
        Assert.Equal((true, troops + 1), (PlayerData.IsGetTotalBigReward, PlayerData.getAllTroopCount(false)));
        closePopups();
        m_game.click(Week + "Sevenday/Task_Progress/img_100%");
        Assert.True(PlayerData.IsGet100Reward);
    }

    [Fact] public void Five_tasks_of_the_day_bring_the_big_reward_once()
    {
        SevenDayActivityManager.mOpenDay = 7;
        foreach (DailyTaskData task in PlayerData.dailytaskdata.Take(4)) task.m_isCanget = true;
        openWeek();
        m_game.click(Week + "dailyTask/img_bgLeft/btn_get");
        Assert.Equal(0, PlayerData.Honor);
        PlayerData.dailytaskdata.Find(task => !task.m_isCanget)!.m_isCanget = true;
        m_game.click(Week + "dailyTask/img_bgLeft/btn_get");
        Assert.Equal((15, 10, true), (PlayerData.Medal, PlayerData.Honor, PlayerData.m_getDailyTask));
        closePopups();
        Assert.False(m_game.dialog!.Node.Find<Button>("Canvas/Panel/bg/dailyTask/img_bgLeft/btn_get").Interactable);
    }

    [Fact] public void Whoever_closes_the_sign_in_early_gets_the_reward_all_the_same()
    {
        m_game.openDialog(View_Id.ui_dailyReward);
        m_game.run(0.3f);
        m_game.click("ui_dailyReward/Canvas/Panel/bg/btn_close");
        m_game.run(3);
        Assert.Equal((true, 350), (PlayerData.isGetDailySignRew, PlayerData.Money));
    }

    [Fact] public void The_week_s_page_shows_the_sign_in_and_takes_none()
    {
        openWeek();
        m_game.click(Week + "img_title/btn_dailyreward");
        m_game.run(1);
        Node page = m_game.dialog!.Node.Find("Canvas/Panel/bg/dailyreward")!;
        Assert.Equal(SignInStrip.items.Count, page.Find("scroll/Content")!.Children.Count);
        foreach (Button button in page.AllBelow<Button>().ToList()) button.Click();
        Assert.Equal((false, 0), (PlayerData.isGetDailySignRew, PlayerData.Money));
    }

    private string toast => m_game.dialog!.Node.Tree().Last(node => node.Name == "toastText").Get<Text>()!.Content;

    [Fact] public void An_open_task_of_the_week_says_that_it_is_not_done()
    {
        rowOf(1, 1).Find<Button>("btn_get").Click();
        m_game.run(0.5f);
        Assert.IsType<ui_sevendays>(m_game.dialog);
        Assert.Equal(Msg.getMsgByKey("key_NotCompleteTask"), toast);
        Assert.Empty(SevenDayActivityManager.mReceivedIdxs);
    }

    [Theory]
    [InlineData(View_Id.ui_sevendays, TaskType.type_Ads, View_Id.ui_sevendays)]
    [InlineData(View_Id.ui_sevendays, TaskType.type_turnToFacebook, View_Id.ui_socialentrance)]
    [InlineData(View_Id.ui_DailyTask, TaskType.type_turnToFacebook, View_Id.ui_DailyTask)]
    public void Of_the_open_tasks_of_the_day_only_the_visit_on_the_tab_leads_anywhere(View_Id list, TaskType type, View_Id after)
    {
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), """{"page": "https://page.invalid"}""");
        ServerHosts.reset();
        SevenDayActivityManager.mOpenDay = 7;
        BaseUI panel = m_game.openDialog(list);
        m_game.run(0.5f);
        int place = PlayerData.dailytaskdata.FindIndex(task => GameConfigData.mDailyTaskConfig[task.m_id].m_tasktype == type);
        panel.Node.FindDeep("RightPanel")!.Find("Content")!.Children[place].Find<Button>("btn_get").Click();
        m_game.run(0.5f);
        Assert.Equal(((int)after, after == list), (m_game.dialog!.m_uiId, panel.IsAlive()));
        if (after == list) Assert.Equal(Msg.getMsgByKey("key_NotCompleteTask"), toast);
    }

    private Node rowOf(int day, int place)
    {
        if (m_game.dialog is not ui_sevendays) openWeek();
        m_game.click($"{Week}Sevenday/leftpage/day {day - 1}");
        return m_game.dialog!.Node.Find("Canvas/Panel/bg/Sevenday/MainPanel/Content")!.Children[place];
    }

    [Fact] public void Bars_count_what_the_task_says()
    {
        SevenDayActivityManager.mOpenDay = 3;
        Assert.Equal(Figures.outOf(0, 2), rowOf(4, 1).Find<Text>("txt_progress").Content); // two more generals
        Assert.Equal(Figures.outOf(1, 4), rowOf(3, 1).Find<Text>("txt_progress").Content); // a troop of level 4
    }

    [Fact] public void A_closed_chest_says_what_opens_it()
    {
        openWeek();
        m_game.click(Week + "Sevenday/Task_Progress/img_50%");
        m_game.run(0.1f);
        Assert.Contains("50%", toast);
    }

    [Fact] public void Signing_in_pays_by_itself_once_a_day()
    {
        m_game.openDialog(View_Id.ui_dailyReward);
        m_game.run(1.2f);
        Assert.False(PlayerData.isGetDailySignRew);
        m_game.run(0.4f);
        Assert.Equal((true, 350), (PlayerData.isGetDailySignRew, PlayerData.Money));
        m_game.run(2);
        m_game.openDialog(View_Id.ui_dailyReward);
        m_game.run(3);
        Assert.Equal(350, PlayerData.Money);
    }
}
