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

    /// <summary>Whoever has earned one with his stars fetches it; all others fight for it.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_task_to_get_a_troop_leads_to_the_nearest(bool hasStars)
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 4);
        if (hasStars)
            for (int star = 0; star < 108; star++) PlayerData.UpdateStarNum(CampType.campType_Axis, star / 9, star % 3, (game_DiffcultMode)(star / 3 % 3));
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        m_game.click(Strip + "/btn_npt");
        m_game.run(1);
        Assert.Equal(hasStars ? typeof(ui_starGift) : typeof(ui_missionDetail), m_game.dialog!.GetType());
    }

    /// <summary>Crete, the next mission, takes no tanks: they are led to the newest battle before it that does.</summary>
    [Theory, InlineData(1221, 104), InlineData(1101, 105)]
    public void The_task_to_win_with_a_troop_leads_where_it_may_fight(int unit, int mission)
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 4);
        for (int won = 0; won < 4; won++) PlayerData.UpdateStarNum(CampType.campType_Axis, won, 0, game_DiffcultMode.game_DiffcultMode_easy);
        PlayerData.addSpecialTroop(CampType.campType_Axis, "", unit, GameConfigData.mMedalData.Keys.First());
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        ((bigMap)m_game.view).NewPlayerTaskClickJump(NewPlayerTaskType.useTroopPassLevel);
        m_game.run(1);
        Assert.Equal(mission, Assert.IsType<ui_missionDetail>(m_game.dialog).level.mId);
    }
}
