namespace Sandtable.Game;

/// <summary>
/// Opens and closes screens. They lie on one stack: a view replaces all of it, a dialog goes on top, and the top
/// has the focus. There is one manager in each scene that shows screens.
/// </summary>
public partial class UIManager : Component
{
    public static UIManager? instance;

    /// <summary>Hears the number of every view and dialog about to be made.</summary>
    public static Action<int>? m_viewWillLoadDelegate;
    public static event Action<BaseUI>? mViewStartCallback;
    public static event Action<BaseUI>? mViewDestroyCallback;

    /// <summary>The view that the next manager opens when it wakes.</summary>
    public static int next_PrefabView = -1;

    /// <summary>The drawing order that the next screen gets.</summary>
    public static int m_maxCanvasSortLayer;

    private readonly List<BaseUI> m_views = []; // the top is the last
    private int mNextView = -1;
    private int mNextDialg = -1;

    private BaseUI? top => m_views.Count > 0 ? m_views[^1] : null;

    public static BaseUI? loadView(View_Id vtype, uiParam? param = null) => loadView((int)vtype, param);

    /// <summary>Closes everything that is open and opens a view in its place.</summary>
    public static BaseUI? loadView(int vtype, uiParam? param = null)
    {
        setNextView(vtype);
        return loadView(param);
    }

    /// <summary>Opens the view that was set with <see cref="setNextView"/>.</summary>
    public static BaseUI? loadView(uiParam? param) => instance?.openView(param);

    public static BaseUI? LoadDialg(View_Id vtype, uiParam? param = null) => LoadDialg((int)vtype, param);

    /// <summary>Opens a dialog over what is there.</summary>
    public static BaseUI? LoadDialg(int vtype, uiParam? param = null)
    {
        setNextDialg(vtype);
        return LoadDialg(param);
    }

    public static BaseUI? LoadDialg(uiParam? param) => instance?.openDialog(param);

    public static void setNextView(int view)
    {
        if (instance != null) instance.mNextView = view;
    }

    public static void setNextDialg(int dialg)
    {
        if (instance != null) instance.mNextDialg = dialg;
    }

    /// <summary>Fades a screen out, opens the next view and fades it in. The back view is what opens after that one.</summary>
    /// <param name="deaf">Seconds for which the next view hears no tap.</param>
    public static void loadViewWithFade(int next_View, int back_View, BaseUI bui, float time, uiParam? param = null, float deaf = 0.4f)
    {
        bui.swallowTouches();
        bui.fadeOut(time, () =>
        {
            setNextView(next_View);
            BaseUI? next = loadView(param);
            next?.settle(deaf);
            next?.fadeIn(time);
            setNextView(back_View);
        });
    }

    public static BaseUI? GetCurrView() => instance?.m_views.FindLast(one => one.mViewType == BaseUI.viewType.viewType_view);

    public static BaseUI? getCurActiveDialog() =>
        instance?.m_views.FindLast(one => one.mViewType == BaseUI.viewType.viewType_dialog && one.IsFocusView);

    public static bool hasOtherDialog(BaseUI than) => instance?.m_views.Exists(one => one != than && one.mViewType == BaseUI.viewType.viewType_dialog) == true;

    public static void addViewStartCallback(Action<BaseUI> callback) => mViewStartCallback += callback;
    public static void addViewDestroyCallback(Action<BaseUI> callback) => mViewDestroyCallback += callback;

    public void onViewStart(BaseUI bui) => mViewStartCallback?.Invoke(bui);
    public void onViewDestroy(BaseUI bui) => mViewDestroyCallback?.Invoke(bui);

    /// <summary>Brings a screen to the top of the stack and takes the focus from the one that had it.</summary>
    public void setToTop(BaseUI bui)
    {
        if (top is not { } old || old == bui) return;
        if (old.IsFocusView) old.IsFocusView = false;
        if (m_views.Remove(bui)) m_views.Add(bui);
    }

    protected override void Awake()
    {
        instance = this;
        if (next_PrefabView != -1) mNextView = next_PrefabView;
        next_PrefabView = -1;
        readViewTable();
        openView(null);
    }

    protected override void Update()
    {
        if (!Touches.Back && !(Touches.Beside is { } veil && (hasCross(veil.Node) || top is MsgDialog { m_dialogType: DialogType.Check }))) return;
        (Touches.Back, Touches.Beside) = (false, null);
        BackKey.press();
    }

    /// <summary>A tap beside a window closes it like its cross, and a message that was only to be read. A question waits for its answer.</summary>
    private static bool hasCross(Node veil) => (veil.Children.Count > 0 ? veil : veil.Parent!).AllBelow<Button>(alsoInactive: false)
        .Any(button => button.Interactable && button.Node.Get<Panel>()?.Icon == "cancel");

    protected override void OnDestroy()
    {
        while (top is { } view)
        {
            m_views.Remove(view);
            view.Node.DestroyNow();
        }
        if (instance != this) return;
        instance = null;
        m_maxCanvasSortLayer = 0;
    }

    private BaseUI? openView(uiParam? param)
    {
        if (mNextView == -1) return null;
        clearAllViews();
        if (open(mNextView, BaseUI.viewType.viewType_view, param) is not { } view) return null;
        mNextView = -1;
        return view;
    }

    private BaseUI? openDialog(uiParam? param)
    {
        if (open(mNextDialg, BaseUI.viewType.viewType_dialog, param) is not { } dialog) return null;
        mNextDialg = -1;
        return dialog;
    }

    private BaseUI? open(int id, BaseUI.viewType type, uiParam? param)
    {
        m_viewWillLoadDelegate?.Invoke(id);
        if (loadViewFromViewLoader(id)?.Get<BaseUI>() is not { } screen) return null;
        screen.m_paramSession = param;
        screen.m_manager = this;
        screen.m_uiId = id;
        screen.mViewType = type;
        screen.IsFocusView = true;
        m_views.Add(screen);
        BackKey.listen(screen.m_Canvas?.Node ?? screen.Node, screen.pressBack);
        return screen;
    }
}
