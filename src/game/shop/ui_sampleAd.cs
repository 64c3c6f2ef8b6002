namespace Sandtable.Game;

/// <summary>A few seconds of rest in the place of an advertisement. Skipped it brings nothing.</summary>
public sealed class ui_sampleAd : BaseUI
{
    public const string Network = "sample";
    private const float Length = 5;

    private bool m_isRewarded, m_hasFailed;
    private Action<Answer> m_answer = null!;
    private float m_left = Length;
    private Node m_root = null!;

    public static void open(bool isRewarded, Action<Answer> answer)
    {
        uiParam param = new uiParam().PutBoolValue("isRewarded", isRewarded).PutObjectValue("answer", answer);
        if (UIManager.LoadDialg(View_Id.ui_sampleAd, param) == null) answer(new Answer(Ending.Refused, Network));
    }

    public override void initView(uiParam? param)
    {
        m_isRewarded = param!.GetBoolValue("isRewarded", false);
        m_answer = param.GetObjectValue<Action<Answer>>("answer")!;
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.Find("btn_fail")!.Active = Host.Current.IsForTesters;
        m_root.Find<Button>("btn_fail").OnClick(() =>
        {
            m_hasFailed = true;
            UIManager.DestoryView(this);
        });
        m_root.Find<Button>("btn_close").OnClick(() => UIManager.DestoryView(this));
        (m_Canvas!.Layer, m_Canvas.Order) = ("Effect", 98);
    }

    protected override void Update()
    {
        m_left = Math.Max(0, m_left - Stage.RealDelta);
        m_root.Find<Panel>("bar").Share = 1 - m_left / Length;
        m_root.Find<Panel>("btn_close").Key = m_left <= 0 ? "key_Close" : m_isRewarded ? "key_skipFilm" : "key_skip";
        m_root.Find<Panel>("btn_close").Style = m_left > 0 ? "quiet" : "primary";
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        bool isSeen = m_left <= 0 || !m_isRewarded;
        m_answer(new Answer(m_hasFailed ? Ending.Refused : isSeen ? Ending.Done : Ending.Cancelled, Network));
    }
}
