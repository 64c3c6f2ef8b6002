using System.Numerics;

namespace Sandtable.Game;

public enum nextTipStyle
{
    nextTipStyle_none = -1,
    click_tipView = 0,
    passived = 1,
    nextTipStyle_max = 2,
}

/// <summary>Lies over a screen and explains it: one thing after another is left light, with some words beside it.</summary>
public sealed class ui_tipsView : Component
{
    /// <summary>The spot of a technology tree, which its screen has to open first.</summary>
    public const string TreeSpot = "focusPos2";

    private const float Blink = 2, FadeIn = 0.4f, FadeOut = 0.5f, Margin = 16, Frame = 50;

    public Node m_targetView = null!;
    public int mViewId;

    // Set by the template
    public GuidView mPointer = null!;
    public Node mTxtPanel = null!;
    public Text mDescrib = null!;
    public Text mNext = null!;

    private Node m_root = null!;
    private Queue<TipItem>? mItemList;
    private (TipItem tip, Node target)? m_shown;
    private Vector2 m_aimed, m_seen;
    private bool m_isEnding;

    private event Action? mOnDestroyCallback;
    public event Action<ui_tipsView, Node>? mStepInCallback;

    /// <summary>How one gets on; it counts when the view starts.</summary>
    public nextTipStyle NextStyle { get; set; } = nextTipStyle.click_tipView;

    public void addDestroyListener(Action listener) => mOnDestroyCallback += listener;

    public void keyReturn() => Node.Destroy();

    public void nextTips()
    {
        if (mItemList == null)
        {
            keyReturn();
            return;
        }
        while (mItemList.TryDequeue(out TipItem? tip))
        {
            Node? target = m_targetView.Children[0].Find(tip.m_path);
            if (target?.Name == TreeSpot) BroadcastCenter.BoradCast(ConstantData.TECH_HELP);
            if (target is not { ActiveInTree: true }) continue; // nothing of the kind here today, such as a troop without general
            show(tip, target);
            mStepInCallback?.Invoke(this, target);
            return;
        }
        if (m_isEnding) return;
        m_isEnding = true;
        m_root.FadeTo(0, FadeOut).OnComplete(keyReturn);
    }

    /// <summary>Whoever aims at the way back of the screen below wants to leave, not to read on.</summary>
    private void keyTap()
    {
        if (m_targetView.FindDeep("ui_topComp")?.Find("btn_close") is { } wayBack && PointerHint.isAbove(wayBack)) keyReturn();
        else nextTips();
    }

    protected override void Awake() => BackKey.closes(Node, keyReturn);

    protected override void Start()
    {
        Global.OnEventTDU("tap_help", "param,1");
        m_root = Node.Children[0];
        m_root.Find<Button>("btn_close").OnClick(keyReturn);
        mNext.FadeTo(0.2f, Blink).Loop(swing: true);
        mItemList = TipsManager.Instance.getViewItemData(mViewId) is { } tips ? new Queue<TipItem>(tips) : null;
        if (NextStyle == nextTipStyle.click_tipView) m_root.Get<Button>()!.OnClick(keyTap);
        else m_root.Get<Button>()!.Destroy();
        nextTips();
    }

    /// <summary>The space bar reads on, unless a dialog lies over it.</summary>
    protected override void Update()
    {
        if (Touches.Next && NextStyle == nextTipStyle.click_tipView && m_targetView.Get<BaseUI>() is { IsFocusView: true }) nextTips();
    }

    /// <summary>Screens slide in: what has come to rest elsewhere is pointed at anew.</summary>
    protected override void LateUpdate()
    {
        if (m_shown is not var (tip, target) || !target.IsAlive()) return;
        Vector2 place = placeOf(target);
        bool rests = place == m_seen;
        m_seen = place;
        if (rests && place != m_aimed) show(tip, target);
    }

    protected override void OnDestroy() => mOnDestroyCallback?.Invoke();

    /// <summary>Seen from the middle of the screen, as this view and its pointer stand.</summary>
    private Vector2 placeOf(Node target) => Interface.MiddleOf(target) - Stage.CanvasSize / 2;

    private void show(TipItem tip, Node target)
    {
        m_shown = (tip, target);
        m_aimed = m_seen = placeOf(target);
        mPointer.setTargetObject(target);
        mTxtPanel.Active = tip.m_des != "";
        mDescrib.Content = Msg.getMsgByKey("key_" + tip.m_des).Replace("\\n", "\n");
        Box plate = mTxtPanel.UseBox();
        plate.Size = plate.Size with { Y = MathF.Ceiling(mDescrib.Preferred.Y) + Frame };
        Vector2 room = (Stage.CanvasSize - plate.Size) / 2 - new Vector2(Margin);
        plate.Position = Vector2.Clamp(m_aimed + TipItem.placeOf(tip.m_pos, target.UseBox().Actual, plate.Size) + tip.m_posOffet, -room, room);
        mTxtPanel.StopTweens();
        mTxtPanel.GetOrAdd<Group>().Alpha = 0;
        mTxtPanel.FadeTo(1, FadeIn);
    }
}
