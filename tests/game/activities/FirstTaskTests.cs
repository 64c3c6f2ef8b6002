namespace Sandtable.Game.Tests;

/// <summary>The strip on the map that leads newcomers from task to task.</summary>
public sealed class FirstTaskTests : IDisposable
{
    private const string Strip = "bigMap/Canvas/Panel/bg/leftPanel/newPlayerTask";
    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    private Node strip => m_game.view.Node.Find("Canvas/Panel/bg/leftPanel/newPlayerTask")!;

    [Fact] public void The_strip_pays_one_task_and_goes_on_with_the_next()
    {
        m_game.open(View_Id.bigMap);
        Assert.False(strip.Active);
        PlayerData.setOpenLevel(CampType.campType_Axis, 1);
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        NewPlayerTask first = NewPlalyerTaskManager.findCurrentTask()!;
        Assert.True(strip.Active);
        foreach (NewPlayerTask task in GameConfigData.mNewPlayerTask.Values) NewPlalyerTaskManager.updateTaskValue(task.mId, task.TargetValue);
        MyEvent.Broadcast(MyEventId.NotifyRefreshNewPlayerTask);
        m_game.click(Strip + "/btn_npt");
        Assert.Equal(first.mRewardNums[0], PlayerData.Money);
        Assert.Equal([first.mId], NewPlalyerTaskManager.mReceivedIdxs);
        m_game.restart();
        Assert.True(NewPlalyerTaskManager.isReceivedReward(first.mId));
    }

    [Fact] public void A_double_click_takes_the_pay_and_does_not_go_on_to_the_next_task()
    {
        PlayerData.openAll();
        PlayerData.addSpecialTroop(CampType.campType_Axis, "", 1221, GameConfigData.mMedalData.Keys.First()); // the first task asks for it
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        m_game.doubleClick(strip.Find("btn_npt")!);
        m_game.run(1);
        Assert.Equal((500, (int)View_Id.bigMap), (PlayerData.Money, m_game.view.m_uiId));
    }

    [Fact] public void A_task_for_four_technologies_is_paid_after_four()
    {
        NewPlayerTask four = GameConfigData.mNewPlayerTask.Values.Single(task => task is { mType: NewPlayerTaskType.upGradeScience, TargetValue: 4 });
        for (int owned = 1; owned <= 4; owned++)
        {
            PlayerData.addScienceByCamp(11100 + owned, owned > 2 ? CampType.campType_Ussr : CampType.campType_Axis);
            Assert.Equal(owned == 4, NewPlalyerTaskManager.isPayable(four));
        }
    }

    /// <summary>Crete is the recommended mission, though it takes no tanks.</summary>
    [Theory]
    [InlineData(NewPlayerTaskType.ownTroopCount, View_Id.ui_troop, null)]
    [InlineData(NewPlayerTaskType.useTroopPassLevel, View_Id.bigMap, 105)]
    [InlineData(NewPlayerTaskType.useGeneralPassLevel, View_Id.bigMap, 105)]
    public void An_open_task_leads_to_its_screen_or_to_the_recommended_mission(NewPlayerTaskType type, View_Id screen, int? mission)
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 4);
        for (int won = 0; won < 4; won++) PlayerData.UpdateStarNum(CampType.campType_Axis, won, 0, game_DiffcultMode.game_DiffcultMode_easy);
        PlayerData.addSpecialTroop(CampType.campType_Axis, "", 1221, GameConfigData.mMedalData.Keys.First());
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        ((bigMap)m_game.view).NewPlayerTaskClickJump(type);
        m_game.run(1);
        Assert.Equal(((int)screen, mission), (m_game.view.m_uiId, (m_game.dialog as ui_missionDetail)?.level.mId));
    }
}
