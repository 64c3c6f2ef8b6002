namespace Sandtable.Game;

/// <summary>
/// What the map's task button opens: the tasks of the first seven days, and the tasks of the day from then on; beside
/// them the sign-in rewards.
/// </summary>
public partial class ui_sevendays : BaseUI
{
    private static readonly string[] m_tabs = ["btn_7days", "btn_dailyreward", "btn_decodegift", "btn_pushLeve", "btn_pushGame"];

    private Node m_root = null!;
    /// <summary>The week is over: the first tab holds the tasks of the day.</summary>
    private bool IsChange;

    public static ui_sevendays? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_sevendays;
    public static ui_sevendays? showView(int viewId) => UIManager.loadView(viewId) as ui_sevendays;

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.onTap("img_title/btn_close", close, "click_off");
        IsChange = SevenDayActivityManager.mOpenDay > 6;
        if (IsChange) initDaily();
        else initWeek();
        tab("btn_7days", IsChange ? "dailyTask" : "Sevenday", null);
        tab("btn_dailyreward", "dailyreward", showSignIn);
        tab("btn_decodegift", "Decodegift", null);
        initDecode();
        initPromotion();
        choose("btn_7days", IsChange ? "dailyTask" : "Sevenday");
        EverySecond.run(Node, IsChange ? m_daily!.showTimeLeft : showTimeLeft);
        this.closeAtMidnight(close);
        fadeIn(0.2f);
    }

    private void tab(string button, string container, Action? open) => m_root.Find<Button>("img_title/" + button).OnClick(() =>
    {
        if (m_root.Find(container)!.Active) return;
        AudioManager.playAudio("click_button");
        choose(button, container);
        open?.Invoke();
    });

    private void choose(string button, string container)
    {
        foreach (string one in m_tabs) m_root.Find<Panel>("img_title/" + one).State = one == button ? "selected" : "";
        foreach (Node part in m_root.Children)
            if (part.Name != "img_title") part.Active = part.Name == container;
    }

    private void markFirstTab() => m_root.Find<Panel>("img_title/btn_7days").Marked = TaskPanelRewards.tasks;

    /// <summary>The map's dots follow what was claimed here.</summary>
    private void close()
    {
        if (SevenDayActivityManager.mOpenDay < 7) SevenDayActivityManager.UpdateTaskRedPoint();
        else Global.UpdatedailyTaskRedPoint();
        m_paramSession?.GetObjectValue<Action>("CheckRedDot")?.Invoke();
        UIManager.DestoryView(this);
    }
}
