namespace Sandtable.Game;

/// <summary>Makes the object of a screen by its number, or none if it does not know it.</summary>
public delegate Node? ViewLoader(int viewId);

public partial class UIManager
{
    private static readonly List<ViewLoader> m_onViewLoadDelegate = [];
    private static OrderedDictionary<int, ViewData>? m_viewDatas;

    public static void reset()
    {
        (instance, m_viewDatas, next_PrefabView, m_maxCanvasSortLayer) = (null, null, -1, 0);
        (m_viewWillLoadDelegate, mViewStartCallback, mViewDestroyCallback) = (null, null, null);
        m_onViewLoadDelegate.Clear();
    }

    /// <summary>The first loader that makes something wins.</summary>
    public static Node? loadViewFromViewLoader(int viewid)
    {
        foreach (ViewLoader loader in m_onViewLoadDelegate.ToArray())
            if (loader(viewid) is { } made) return made;
        return null;
    }

    /// <summary>Read by the first manager of the run; the later ones use it too.</summary>
    private static void readViewTable()
    {
        if (m_viewDatas != null) return;
        OrderedDictionary<int, ViewData> views = [];
        GameXmlLoader.ParserViewData(views);
        m_viewDatas = views;
        m_onViewLoadDelegate.Add(InternalViewLoader);
    }

    private static Node? InternalViewLoader(int viewId)
    {
        if (!m_viewDatas!.TryGetValue(viewId, out ViewData? row) || templatePath(row.m_path) is not { } path) return null;
        return Templates.Make(path) is { } screen ? Stage.Current.Add(screen) : null;
    }

    /// <summary>What stands between the folder "Resources" and the file's extension.</summary>
    private static string? templatePath(string path)
    {
        int start = path.IndexOf("Resources", StringComparison.Ordinal);
        return start < 0 ? null : path[(start + "Resources/".Length)..path.LastIndexOf('.')];
    }
}
