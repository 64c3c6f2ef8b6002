namespace Sandtable.Game.Tests;

/// <summary>The strip on the map that leads newcomers from task to task.</summary>
public sealed class FirstTaskTests : IDisposable
{
    private const string Strip = "bigMap/Canvas/Panel/bg/leftPanel/newPlayerTask";
    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    private Node strip => m_game.view.Node.Find("Canvas/Panel/bg/leftPanel/newPlayerTask")!;

    [Fact] public void The_strip_pays_what_is_done_and_goes_on_with_the_next()
    {
        m_game.open(View_Id.bigMap);
        Assert.False(strip.Active);
        PlayerData.setOpenLevel(CampType.campType_Axis, 1);
        m_game.open(View_Id.bigMap);
        m_game.run(1);
        NewPlayerTask first = NewPlalyerTaskManager.findCurrentTask()!;
        Assert.True(strip.Active);
        NewPlalyerTaskManager.onAddTroop();
        MyEvent.Broadcast(MyEventId.NotifyRefreshNewPlayerTask);
        m_game.click(Strip + "/btn_npt");
        Assert.Equal(first.mRewardNums[0], PlayerData.Money);
        Assert.NotEqual(first, NewPlalyerTaskManager.findCurrentTask());
        m_game.restart();
        Assert.True(NewPlalyerTaskManager.isReceivedReward(first.mId));
    }
}
