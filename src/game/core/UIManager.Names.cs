namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class UIManager
{
    /// <summary>Closes the top while it is of this kind; without a loop, once.</summary>
    public static void DestoryTopWithType(int type, bool loop)
    {
        while (instance?.top?.m_uiId == type)
        {
            DestoryCurActived();
            if (!loop) return;
        }
    }

    /// <summary>Takes away every screen of this kind, wherever it lies, at once.</summary>
    public static void DestoryAllByType(int type)
    {
        if (instance is not { } manager) return;
        bool wasTop = manager.top?.m_uiId == type;
        foreach (BaseUI view in manager.m_views.ToArray())
        {
            if (view.m_uiId != type) continue;
            manager.m_views.Remove(view);
            if (view.IsFocusView) view.IsFocusView = false;
            view.Node.Destroy();
        }
        if (wasTop) manager.top?.requestFocus();
        cheackResetMaxSortLayer();
    }

    public static bool hasDialog(int viewId) =>
        instance != null && instance.m_views.Exists(one => one.m_uiId == viewId && one.mViewType == BaseUI.viewType.viewType_dialog);

    public static void removeViewStartCallback(Action<BaseUI> callback) => mViewStartCallback -= callback;
    public static void removeViewDestroyCallback(Action<BaseUI> callback) => mViewDestroyCallback -= callback;
    public bool isTopView(BaseUI view) => top == view;
    public static void addViewLoader(ViewLoader loader) => m_onViewLoadDelegate.Add(loader);
    public static void removeViewLoader(ViewLoader loader) => m_onViewLoadDelegate.Remove(loader);
    public int NextView => mNextView;
}
