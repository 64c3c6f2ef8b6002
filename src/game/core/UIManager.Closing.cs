namespace Sandtable.Game;

public partial class UIManager
{
    /// <summary>Closes a view or dialog: the one with the focus with its exit motion, any other at once.</summary>
    public static void DestoryView(BaseUI? view)
    {
        if (instance is not { } manager || !view.IsAlive() || view.isClosing) return;
        if (view.IsFocusView) DestoryCurActived();
        else
        {
            manager.m_views.Remove(view);
            view.Node.Destroy();
        }
        cheackResetMaxSortLayer();
    }

    /// <summary>Closes the top of the stack. The one below gets the focus when the exit motion is over.</summary>
    public static void DestoryCurActived()
    {
        if (instance?.top is not { } closing) return;
        instance.m_views.Remove(closing);
        closing.IsFocusView = false;
        m_maxCanvasSortLayer--;
        closing.isClosing = true;
        closing.swallowTouches();
        closing.showExitAnimation(() =>
        {
            closing.Node.Destroy();
            instance?.top?.requestFocus();
        });
    }

    /// <summary>Counts the drawing orders anew as soon as at most one screen is left.</summary>
    public static void cheackResetMaxSortLayer()
    {
        if (instance is not { m_views.Count: <= 1 } manager) return;
        manager.top?.setSortOrder(0);
        m_maxCanvasSortLayer = manager.m_views.Count;
    }

    public void clearAllViews()
    {
        m_maxCanvasSortLayer = 0;
        while (top is { } view)
        {
            m_views.Remove(view);
            view.IsFocusView = false;
            view.Node.Destroy();
        }
    }
}
