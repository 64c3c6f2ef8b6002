namespace Sandtable.Game;

/// <summary>The daily sign-in: it shows today's reward, gives it and leaves, all by itself.</summary>
public sealed class ui_dailyReward : BaseUI
{
    private const float Settle = 0.5f, Breath = 0.4f;

    private SignInStrip m_strip = null!;
    private event Action? closeEvent;

    public static ui_dailyReward? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_dailyReward;
    public static ui_dailyReward? showView(int viewId) => UIManager.loadView(viewId) as ui_dailyReward;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        closeEvent += param?.GetObjectValue<Action>("closeAction");
        m_strip = new SignInStrip(root.Find("scroll")!);
        m_strip.build();
        wireClose(root, "btn_close", () =>
        {
            m_strip.take(); // whoever is in a hurry loses nothing
            closeEvent?.Invoke();
        });
        StartRoutine(present());
        fadeIn(0.2f);
    }

    private IEnumerator<Wait> present()
    {
        yield return Wait.Seconds(Settle);
        yield return Wait.Seconds(m_strip.moveToToday() + Breath);
        while (!IsFocusView) yield return Wait.Seconds(0.1f); // a message lies over it
        if (PlayerData.isGetDailySignRew) yield break;
        m_strip.take();
        while (!IsFocusView) yield return Wait.Seconds(0.1f);
        yield return Wait.Seconds(Settle);
        closeEvent?.Invoke();
        UIManager.DestoryView(this);
    }
}
