namespace Sandtable.Game;

public partial class ui_sevendays
{
    private DailyTasksBoard? m_daily;
    private SignInStrip? m_signIn;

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

    private void markSignIn()
    {
        m_root.Find<Panel>("img_title/btn_dailyreward").Marked = TaskPanelRewards.signIn;
        Button take = m_root.Find<Button>("dailyreward/btn_get");
        take.Interactable = !PlayerData.isGetDailySignRew;
        take.Get<Panel>()!.Key = PlayerData.isGetDailySignRew ? "key_Completed" : "key_GetTask";
    }

    /// <summary>Shows the rewards of this cycle. Today's waits for a tap, if the sign-in has not shown yet.</summary>
    private void showSignIn()
    {
        m_signIn ??= new SignInStrip(m_root.Find("dailyreward/scroll")!) { isTapped = true, taken = markSignIn };
        m_root.setTap("dailyreward/btn_get", m_signIn.take);
        m_signIn.build();
        m_signIn.moveToToday();
    }
}
