namespace Sandtable.Game;

public partial class ui_sevendays
{
    private DailyTasksBoard? m_daily;

    private void initDaily()
    {
        m_root.Find<Panel>("img_title/btn_7days").Key = "key_DailyTask";
        m_daily = new DailyTasksBoard(m_root.Find("dailyTask")!, this) { changed = markFirstTab, claimed = countDaily, toPages = leadToPages };
        m_daily.build();
    }

    private void leadToPages()
    {
        close();
        UIManager.LoadDialg(View_Id.ui_socialentrance);
    }

    private static void countDaily()
    {
        NewPlalyerTaskManager.onSevenOrDailyTaskFinish();
        MyEvent.Broadcast(MyEventId.NotifyRefreshNewPlayerTask);
        Preferences.Set("fb_daily", Preferences.Int("fb_daily") + 1);
        Preferences.Save();
    }

    /// <summary>Only shows the rewards of this cycle: <see cref="ui_dailyReward"/> gives today's.</summary>
    private void showSignIn()
    {
        SignInStrip strip = new(m_root.Find("dailyreward/scroll")!);
        strip.build();
        strip.moveToToday();
    }
}
