namespace Sandtable.Game.Tests;

/// <summary>The battle pass and the event battles on their screens.</summary>
public sealed class SeasonTests : IDisposable
{
    private const string Pass = "ui_BattlePassGift/Canvas/Panel/bg/";
    private readonly TestGame m_game = new(now: new DateTime(2026, 5, 6, 12, 0, 0));
    private static BattlePassGiftManager model => BattlePassGiftManager.Instance;

    public SeasonTests()
    {
        m_game.open(View_Id.bigMap);
        m_game.run(1);
    }

    public void Dispose() => m_game.Dispose();

    private BaseUI m_panel = null!;

    private void openPass()
    {
        m_panel = m_game.openDialog(View_Id.ui_BattlePassGift);
        m_game.run(1);
    }

    private void pay(int shopId)
    {
        PurchaseHelper.mInstance!.LastPauches("order,1," + GameConfigData.mShopData[shopId].m_sku);
        m_game.run(0.5f);
    }

    private Node column(int level) => m_panel.Node.Find("Canvas/Panel/bg/season_0(Clone)/giftBg/scroll/Content")!.Children[level - 1];

    [Fact]
    public void Free_tracks_are_a_click_away_from_the_second_victory_and_a_dot_tells_of_a_reward()
    {
        Assert.False(m_game.view.Node.Find("Canvas/Panel/bg/ui_topComp/btn_season")!.Active);
        PlayerData.setOpenLevel(CampType.campType_Axis, 2);
        PlayerData.mIsTeachTroopView = true;
        m_game.open(View_Id.bigMap);
        m_game.run(1.5f);
        bool isMarked(string track) => m_game.view.Node.Find($"Canvas/Panel/bg/ui_topComp/{track}/img_redpoint")!.Active;
        Assert.False(isMarked("btn_stars"));
        m_game.click("bigMap/Canvas/Panel/bg/ui_topComp/btn_stars");
        Assert.IsType<ui_starGift>(m_game.dialog);
        UIManager.DestoryView(m_game.dialog!);
        m_game.run(0.5f);
        m_game.click("bigMap/Canvas/Panel/bg/ui_topComp/btn_season");
        Assert.IsType<ui_BattlePassGift>(m_game.dialog);
        UIManager.DestoryView(m_game.dialog!);
        m_game.run(0.5f);
        for (int star = 0; star < 3; star++) PlayerData.UpdateStarNum(CampType.campType_Axis, 0, star, game_DiffcultMode.game_DiffcultMode_easy);
        m_game.open(View_Id.bigMap);
        m_game.run(1.5f);
        Assert.True(isMarked("btn_stars"));
    }

    [Fact] public void The_time_until_new_missions_goes_on_while_they_are_looked_at()
    {
        openPass();
        Text time = m_panel.Node.Find<Text>("Canvas/Panel/bg/season_0(Clone)/missionBg/lists/txt_day");
        string before = time.Content;
        m_game.wait(TimeSpan.FromHours(1));
        m_game.run(1.1f);
        Assert.NotEqual(before, time.Content);
    }

    [Fact] public void A_reward_that_is_still_closed_says_what_opens_it()
    {
        openPass();
        string answer(int level, string row)
        {
            column(level).Find<Button>(row).Click();
            m_game.run(0.1f);
            return m_panel.Node.Tree().Last(node => node.Name == "toastText").Get<Text>()!.Content;
        }

        Assert.Equal(Msg.getMsgByKey("key_seasonUnlockTip", 2), answer(2, "free"));
        Assert.Equal(Msg.getMsgByKey("key_advancedRowFirst"), answer(1, "advanced"));
    }

    [Fact] public void The_free_row_pays_what_is_reached_and_the_advanced_one_needs_its_pack()
    {
        openPass();
        column(1).Find<Button>("free").Click();
        column(2).Find<Button>("free").Click();
        column(1).Find<Button>("advanced").Click();
        Assert.Equal((330, 0), (PlayerData.Money, PlayerData.Medal));
        m_game.run(0.5f);
        m_game.runUntil(() => { if (m_game.dialog is ui_itemGet popup) popup.keyReturn(); return m_game.dialog is ui_BattlePassGift; });
        pay(131);
        column(1).Find<Button>("advanced").Click();
        Assert.Equal(330 + 960, PlayerData.Money);
    }

    [Fact] public void Ten_levels_are_added_whether_or_not_the_panel_is_open()
    {
        pay(131);
        pay(132);
        m_game.restart();
        Assert.Equal(11, model.GetCurLeve());
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        openPass();
        pay(132);
        pay(132);
        Assert.Equal(30, model.GetCurLeve());
        Assert.False(m_game.dialog!.Node.Find("Canvas/Panel/bg/btn_buy")!.Active);
    }

    [Fact] public void Nobody_without_a_troop_is_asked_to_train_one()
    {
        for (int day = 0; day < 20; day++)
        {
            model.mLastRefreshDailyTaskTime = Global.m_serverTime.AddDays(-1);
            model.RefreshDailyTask();
            Assert.Equal(4, model.drawnMissions(daily: true).Count());
            Assert.DoesNotContain(model.drawnMissions(daily: true), one => (TaskType)one.mission.mTaskType == TaskType.type_troopUp);
        }
    }

    [Fact] public void A_finished_mission_brings_experience_once()
    {
        int id = model.mDailyTaskList[0];
        model.AddDailyTaskProgress(id, 100);
        openPass();
        m_game.click(Pass + "btn_Mission");
        string button = Pass + "season_0(Clone)/missionBg/lists/daily/item_bpMission(Clone)/btn_get";
        m_game.click(button);
        int experience = model.GetCurExp();
        Assert.True(experience > 0);
        m_game.restart();
        Assert.Equal((experience, true), (model.GetCurExp(), model.HasGotDailyTask(id)));
    }

    [Fact] public void The_button_of_an_open_mission_waits()
    {
        openPass();
        m_game.click(Pass + "btn_Mission");
        Node missions = m_panel.Node.Find("Canvas/Panel/bg/season_0(Clone)/missionBg/lists/daily")!;
        Assert.Equal([false, false, false, false], missions.Children.Select(row => row.Find<Button>("btn_get").Interactable));
    }

    /// <summary>The year ends while the panel is open.</summary>
    [Fact] public void A_season_that_ends_pays_what_was_reached_and_makes_room_for_the_next()
    {
        m_game.wait(new DateTime(2027, 12, 31, 23, 59, 55) - Clock.Now);
        m_game.runUntil(() => Global.m_serverTime.Day == 31);
        model.AddDailyTaskProgress(model.mDailyTaskList[0], 100);
        int task = PlayerData.dailytaskdata.FindIndex(one => PlayerData.rewardOf(GameConfigData.mDailyTaskConfig[one.m_id]).count > 0);
        PlayerData.dailytaskdata[task].m_isCanget = true;
        openPass();
        int money = PlayerData.Money, medals = PlayerData.Medal;
        m_game.runUntil(() => model.mCurOpenBattlePassID == 1, longest: 10);
        Assert.True(PlayerData.Money >= money + 330);
        Assert.True(model.IsBPOverTime(131));
        Assert.False(model.IsBPOverTime(141));
        Assert.Equal(1, model.GetCurLeve());
        m_game.runUntil(() => m_game.dialog is MsgDialog, longest: 5);
        Assert.Contains(" money", ((MsgDialog)m_game.dialog!).m_showMessage);
        money = PlayerData.Money;
        pay(131); // it was on its way
        Assert.True(PlayerData.Money >= money + 960);
    }

    [Fact] public void An_event_gives_all_it_owes_at_once_and_closes_to_the_map_and_its_difficulty()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        Global.m_diffMode = game_DiffcultMode.game_DiffcultMode_normal;
        PlayerData.setOpenLevel(CampType.campType_Axis, 6);
        PlayerData.GetStarCount(CampType.campType_Axis, 907, 908);
        for (int star = 0; star < 3; star++) PlayerData.SetStarCount(CampType.campType_Axis, star, 907, 908);
        int medals = PlayerData.Medal;
        m_game.openDialog(View_Id.ui_EventLevelPage);
        m_game.run(1);
        m_game.dialog!.Node.Find("Canvas/Panel/bg/scroll_level/Content")!.Children[0].Get<Button>()!.Click();
        m_game.run(1);
        Assert.Equal(2, Assert.IsType<ui_itemGet>(m_game.dialog).m_rewardItemList.Count);
        Assert.Equal(medals + 250, PlayerData.Medal);
        m_game.runUntil(() => { if (m_game.dialog is ui_itemGet popup) popup.keyReturn(); return m_game.dialog is EventLevelPage; });
        m_game.dialog!.keyBack();
        m_game.run(1);
        Assert.Equal((null, game_DiffcultMode.game_DiffcultMode_normal), (m_game.dialog, Global.m_diffMode));
    }

    [Fact] public void An_entrance_needs_no_level_troop_or_number_and_may_serve_both_camps()
    {
        string shipped = Files.Content;
        using TableFolder folder = new("en/EventLevel", """
            <EventLevel><Item id='0' titleName='Kursk' coverPath='' lockCoverPath='' viewId='89' camp='-1'
              canUnlock='1' unlockCondition='level=1'/></EventLevel>
            """);
        GameXmlLoader.ParserEventLevelConfig(GameConfigData.mEventLevel);
        Files.Content = shipped;
        Global.m_curSelectCamp = CampType.campType_Ussr;
        PlayerData.GetStarCount(CampType.campType_Ussr, 905, 906);
        for (int star = 0; star < 3; star++) PlayerData.SetStarCount(CampType.campType_Ussr, star, 905, 906);
        m_game.openDialog(View_Id.ui_KurskayaActivity2023);
        Assert.Equal((250, 0), (PlayerData.Medal, PlayerData.mTroopDatas.Count));
        m_game.runUntil(() => { if (m_game.dialog is ui_itemGet popup) popup.keyReturn(); return m_game.dialog is EventLevelPage; });
        Assert.Equal(GameConfigData.mLevelDatas[CampType.campType_Ussr].Single(level => level.mId == 906).mName,
            m_game.dialog!.Node.Find<Panel>("Canvas/Panel/bg").Caption);
    }

    [Theory]
    [InlineData(CampType.campType_Axis, View_Id.ui_Anniversary, 901)]
    [InlineData(CampType.campType_Ussr, View_Id.ui_Anniversary, 902)]
    [InlineData(CampType.campType_Axis, View_Id.ui_ChristmasActivity2022, 903)]
    [InlineData(CampType.campType_Ussr, View_Id.ui_ChristmasActivity2022, 904)]
    [InlineData(CampType.campType_Axis, View_Id.ui_KurskayaActivity2023, 905)]
    [InlineData(CampType.campType_Ussr, View_Id.ui_KurskayaActivity2023, 906)]
    [InlineData(CampType.campType_Axis, View_Id.ui_KollaaActivity2024, 907)]
    [InlineData(CampType.campType_Ussr, View_Id.ui_KollaaActivity2024, 908)]
    public void Each_event_leads_to_its_battle_and_pays_its_stars_once(CampType camp, View_Id page, int levelId)
    {
        Global.m_curSelectCamp = camp;
        Global.m_diffMode = game_DiffcultMode.game_DiffcultMode_hard;
        int de = levelId - 1 + levelId % 2;
        Assert.False(ui_EventLevelPage.isRewardWaiting((int)page));
        PlayerData.GetStarCount(camp, de, de + 1);
        PlayerData.SetStarCount(camp, 2, de, de + 1); // one star, whichever task it was
        Assert.True(ui_EventLevelPage.isRewardWaiting((int)page));
        m_game.openDialog(page);
        Assert.Equal((50, game_DiffcultMode.game_DiffcultMode_easy), (PlayerData.Medal, Global.m_diffMode));
        Assert.False(ui_EventLevelPage.isRewardWaiting((int)page));
        m_game.runUntil(() => { if (m_game.dialog is ui_itemGet popup) popup.keyReturn(); return m_game.dialog is EventLevelPage; });
        string name = m_game.dialog!.Node.Name;
        LevelData level = GameConfigData.mLevelDatas[camp].Single(one => one.mId == levelId);
        Assert.Equal(GameConfigData.mLevelTasks[level.mTaskIds[0]].mDescrib, // of the easy battle that it is
            m_game.dialog.Node.Find("Canvas/Panel/bg/Right/list")!.Children[0].Find<Text>("txt_mission").Content);
        m_game.click(name + "/Canvas/Panel/bg/btn_EnterLevel");
        m_game.run(1);
        Assert.IsType<ui_missionDetail>(m_game.dialog);
        Assert.Same(level, GameConfigData.mLevelDatas[camp][m_game.dialog!.m_paramSession!.GetIntValue("selectLevel", 0)]);
    }
}
