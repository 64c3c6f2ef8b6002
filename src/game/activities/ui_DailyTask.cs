namespace Sandtable.Game;

/// <summary>The tasks of the day on their own.</summary>
public sealed class ui_DailyTask : BaseUI
{
    private DailyTasksBoard m_board = null!;

    public static ui_DailyTask? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_DailyTask;
    public static ui_DailyTask? showView(int viewId) => UIManager.loadView(viewId) as ui_DailyTask;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        m_board = new DailyTasksBoard(root.Find("dailyTask")!, this);
        m_board.build();
        EverySecond.run(Node, m_board.showTimeLeft);
        root.onTap("img_title/btn_close", leave, "click_off");
        this.closeAtMidnight(leave);
        fadeIn(0.2f);
    }

    private void leave()
    {
        PlayerData.saveToFile();
        UIManager.DestoryView(this);
    }
}
