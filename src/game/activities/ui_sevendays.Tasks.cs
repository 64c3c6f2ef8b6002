namespace Sandtable.Game;

public partial class ui_sevendays
{
    private const string RowTemplate = "Prefabs/Item/SedaysItem";

    private readonly Dictionary<int, List<SevenDayTaskConfig>> daydic = [];
    private Node m_week = null!;
    private int m_shownDay;

    private Node dayButton(int day) => m_week.Find("leftpage")!.Children[day - 1];

    private void initWeek()
    {
        m_week = m_root.Find("Sevenday")!;
        foreach (SevenDayTaskConfig task in GameConfigData.mSevenDayConfig.Values)
        {
            if (!daydic.TryGetValue(task.mDay, out List<SevenDayTaskConfig>? tasks)) daydic[task.mDay] = tasks = [];
            tasks.Add(task);
        }
        for (int day = 1; day <= 7; day++)
        {
            int which = day;
            dayButton(day).Get<Panel>()!.Caption = Msg.getMsgByKey("key_dayNumber", day);
            dayButton(day).onTap(() => keyDay(which));
        }
        initPrize();
        initChests();
        showDay(SevenDayActivityManager.mOpenDay + 1);
    }

    private void keyDay(int day)
    {
        if (day > SevenDayActivityManager.mOpenDay + 1) tell("key_UnlockDay", day);
        else if (day != m_shownDay) showDay(day);
    }

    private void showDay(int day)
    {
        m_shownDay = day;
        Node list = m_week.Find("MainPanel/Content")!;
        list.DestroyChildren();
        foreach (SevenDayTaskConfig task in daydic.GetValueOrDefault(day) ?? [])
        {
            TaskRow row = new(list, RowTemplate, task.mDescrib, _ => keyClaim(task));
            row.showReward(task.mRewardType, task.mRewardId.ToString(), task.RewardNum);
            (int value, int target) = SevenDayActivityManager.shownProgress(task);
            row.showProgress(value, target, stateOf(task));
        }
        markDays();
    }

    private static TaskState stateOf(SevenDayTaskConfig task) =>
        SevenDayActivityManager.getTaskValue(task.mId) < task.TargetValue ? TaskState.open
        : SevenDayActivityManager.isReceivedReward(task.mId) ? TaskState.claimed : TaskState.done;

    /// <summary>Dots on the open days where a reward waits, padlocks on those to come.</summary>
    private void markDays()
    {
        for (int day = 1; day <= 7; day++)
        {
            bool isOpen = day <= SevenDayActivityManager.mOpenDay + 1;
            Panel button = dayButton(day).Get<Panel>()!;
            button.State = day == m_shownDay ? "selected" : isOpen ? "" : "disabled";
            button.Icon = isOpen ? "" : "padlock";
            button.Marked = isOpen && isWaiting(day);
        }
        markFirstTab();
    }

    private bool isWaiting(int day) => daydic.GetValueOrDefault(day)?.Exists(task => stateOf(task) == TaskState.done) ?? false;

    private void keyClaim(SevenDayTaskConfig task)
    {
        AudioManager.playAudio("click_button");
        if (stateOf(task) == TaskState.open) tell("key_NotCompleteTask");
        if (stateOf(task) != TaskState.done) return;
        Global.OnEventTDU("SevenDayReward_" + task.mId, "param,1");
        Global.OnEventTDU("7dquest_done", "id," + task.mId);
        SevenDayActivityManager.onTaskRewardReceived(task.mId);
        NewPlalyerTaskManager.onSevenOrDailyTaskFinish();
        givePrize();
        showChests();
        showDay(m_shownDay);
        Gift.give(SevenDayActivityManager.rewardOf(task));
        MyEvent.Broadcast(MyEventId.NotifyRefreshNewPlayerTask);
    }

    private void showTimeLeft()
    {
        TimeSpan left = Clock.Now.Date.AddDays(7 - SevenDayActivityManager.mOpenDay) - Clock.Now;
        m_week.Find<Text>("img_bigReward/txt_freshtime").Content = Figures.span(left);
    }
}
