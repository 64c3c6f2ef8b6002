namespace Sandtable.Game;

/// <summary>How a screen comes in and goes out.</summary>
public enum tweenType
{
    tweenType_none = -1,
    tweenType_upTodown = 0,
    tweenType_sale = 1,
    tweenType_lTor = 2,
    tweenType_rTol = 3,
    tweenType_max = 4,
}

/// <summary>
/// Base of every screen and dialog; sits on the root of its template. Whoever opens one sets its fields in the same
/// frame: <see cref="initView"/> runs before the first update.
/// </summary>
public partial class BaseUI : Component
{
    public enum viewType
    {
        viewType_none = -1,
        viewType_view = 0,
        viewType_dialog = 1,
        viewType_max = 2,
    }

    public uiParam? m_paramSession;
    public Canvas? m_Canvas;
    /// <summary>None for a screen that a scene holds from the start.</summary>
    public UIManager? m_manager;
    public int m_uiId;
    public viewType mViewType = viewType.viewType_none;

    // Set by the template
    /// <summary>The part that moves in and out; without one nothing does.</summary>
    public Node? m_tweenTransform;
    public tweenType m_tweenType;
    public bool m_exitWithTweener;

    /// <summary>Called when the entry motion is over.</summary>
    public Action? m_initTweenerCallback;

    private event Action<BaseUI>? m_exitListener;
    private bool m_hasFocus;

    private bool m_hasStarted;
    private BroadcastAction? m_hearRewards;

    /// <summary>On its way out: it is off the stack and hears nothing any more.</summary>
    internal bool isClosing;

    public bool IsFocusView
    {
        get => m_hasFocus;
        set
        {
            if (value)
            {
                requestFocus();
                return;
            }
            m_hasFocus = false;
            onDisAppear();
        }
    }

    /// <summary>Hears the screen's end.</summary>
    public void addExitListener(Action<BaseUI> ua) => m_exitListener += ua;

    public void setSortOrder(int orderId)
    {
        if (m_Canvas != null) m_Canvas.Order = orderId;
    }

    public void requestFocus()
    {
        if (m_hasFocus) return;
        m_manager?.setToTop(this);
        m_hasFocus = true;
        onReAppear();
    }

    public virtual void initView(uiParam? param) { }
    public virtual void onDisAppear() { }
    public virtual void onReAppear() { }

    protected override void Awake()
    {
        m_Canvas = Node.GetBelow<Canvas>();
        if (m_Canvas != null) m_Canvas.Order = UIManager.m_maxCanvasSortLayer++;
    }

    protected override void Start()
    {
        m_hasStarted = true;
        initView(m_paramSession);
        StartRoutine(initViewFinish());
        setStartingPose();
        m_manager?.onViewStart(this);
    }

    /// <summary>Calls back whenever something was bought or given, also over the screen, as long as it is there.</summary>
    protected void onRewards(Action changed)
    {
        m_hearRewards = (_, _) => changed();
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, m_hearRewards);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, m_hearRewards);
    }

    protected override void OnDestroy()
    {
        if (m_hearRewards != null) BroadcastCenter.removeAllListenersByActions(m_hearRewards);
        m_manager?.onViewDestroy(this);
        m_exitListener?.Invoke(this);
    }
}
