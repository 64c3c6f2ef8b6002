namespace Sandtable.Game;

/// <summary>A few seconds in the place of an advertisement, which it says it is. Closed too early it brings nothing.</summary>
public sealed class ui_sampleAd : BaseUI
{
    public const string Network = "sample";
    private const float m_length = 5;

    private bool m_isRewarded, m_hasFailed;
    private float m_left = m_length;
    private Node m_root = null!;

    public static BaseUI? open(bool isRewarded) => UIManager.LoadDialg(View_Id.ui_sampleAd, new uiParam().PutBoolValue("isRewarded", isRewarded));

    public override void initView(uiParam? param)
    {
        m_isRewarded = param?.GetBoolValue("isRewarded", false) ?? false;
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.Find("btn_fail")!.Active = m_isRewarded;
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
        m_root.Find<Panel>("bar").Share = 1 - m_left / m_length;
        m_root.Find<Panel>("btn_close").Key = m_left > 0 && m_isRewarded ? "key_sampleAdLeave" : "key_Close";
        m_root.Find<Panel>("btn_close").Style = m_left > 0 ? "quiet" : "primary";
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (!m_isRewarded) AdsScript.addInsterstitalShowNum(Network);
        else if (m_hasFailed) AdsScript.onShowFailed();
        else
        {
            if (m_left <= 0) AdsScript.onRewarded();
            AdsScript.onClosed();
        }
    }
}
