namespace Sandtable.Engine;

/// <summary>A scene on its way: it waits at 0.9 until it may replace the present one.</summary>
public sealed class SceneLoad(string name)
{
    public string Name => name;
    public bool MayActivate { get; set; } = true;
    public float Progress { get; internal set; }
    public bool Done { get; internal set; }
}

public sealed partial class Stage
{
    private readonly List<Action<string>> _sceneListeners = [];
    private SceneLoad? _next;

    /// <summary>Makes the objects of a scene, in the order in which they wake.</summary>
    public Func<string, IEnumerable<Node>> SceneSource { get; set; } = _ => [];

    public string Scene { get; private set; } = "";

    /// <summary>Runs after the new scene's objects woke, in the order added, until removed.</summary>
    public event Action<string> SceneLoaded
    {
        add => _sceneListeners.Add(value);
        remove => _sceneListeners.Remove(value);
    }

    /// <summary>Replaces the scene behind this frame's destroys.</summary>
    public SceneLoad LoadScene(string name) => _next = new SceneLoad(name);

    /// <summary>The same, held back until <see cref="SceneLoad.MayActivate"/> is set.</summary>
    public SceneLoad PrepareScene(string name) => _next = new SceneLoad(name) { MayActivate = false };

    private void ChangeScene()
    {
        if (_next is not { } load) return;
        load.Progress = 0.9f;
        if (!load.MayActivate) return;
        _next = null;

        Node[] fresh = [];
        try { fresh = [.. SceneSource(load.Name)]; }
        catch (Exception problem) { Log.Error(problem); }
        foreach (Node root in _roots.Where(root => !root.Kept).ToArray()) root.Destroy();
        EndBuried();
        Scene = load.Name;
        foreach (Node node in fresh) Add(node);
        (load.Progress, load.Done) = (1, true);
        foreach (Action<string> listener in _sceneListeners.ToArray()) Guard(() => listener(load.Name));
    }
}
