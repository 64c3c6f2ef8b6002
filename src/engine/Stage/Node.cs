namespace Sandtable.Engine;

/// <summary>
/// A scene object: a name, a place, components, and children in drawing order. It belongs to the stage from the
/// moment it is added there or put below an object that does; until then none of its hooks run.
/// </summary>
public sealed partial class Node
{
    private readonly List<Component> _components = [];
    private bool _active = true;

    public Node(string name, Node? parent = null)
    {
        Name = name;
        if (parent != null) SetParent(parent);
    }

    public string Name { get; set; }
    public Stage? Stage { get; private set; }
    public bool Gone { get; private set; }

    /// <summary>Survives the loading of another scene. Only objects without parent can.</summary>
    public bool Kept { get; private set; }

    /// <summary>Its own switch; inactive parents hide it all the same.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            Refresh();
        }
    }

    public bool ActiveInTree { get => field && !Gone; private set; }

    public IReadOnlyList<Component> Components => _components;

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a component whose fields are set already; on an active object it wakes inside this call.</summary>
    public T Add<T>(T component) where T : Component
    {
        if (component.Node != null) throw new InvalidOperationException($"{component.GetType().Name} belongs to {component.Node.Name} already");
        component.Node = this;
        _components.Add(component);
        if (ActiveInTree) Hooks.Run(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (Component component in _components)
            if (component is T found) return found;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class => _components.OfType<T>();

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first such component here or below, parents before children.</summary>
    public T? GetBelow<T>(bool alsoInactive = true) where T : class => AllBelow<T>(alsoInactive).FirstOrDefault();

    public IEnumerable<T> AllBelow<T>(bool alsoInactive = true) where T : class
    {
        foreach (Node node in Tree())
            if (alsoInactive || node.ActiveInTree)
                foreach (Component component in node._components)
                    if (component is T found) yield return found;
    }

    /// <summary>The nearest such component here or above.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (Node? node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    public void Keep()
    {
        SetParent(null);
        Kept = true;
    }

    /// <summary>Takes the object out of every lookup and of layout at once; its destroy hooks run at the end of the frame.</summary>
    public void Destroy()
    {
        if (Gone) return;
        Stage? stage = Stage;
        Leave();
        if (stage != null) stage.Bury(this);
    }

    /// <summary>Destroys it after scaled seconds; until then it stays as it is.</summary>
    public void Destroy(float delay) => this.Delay(delay, Destroy);

    /// <summary>Like <see cref="Destroy()"/>, with the hooks run inside this call.</summary>
    public void DestroyNow()
    {
        if (Gone) return;
        Leave();
        RunEnd();
    }

    internal void Forget(Component component) => _components.Remove(component);

    internal void RunEnd()
    {
        foreach (Node node in Tree().ToArray())
        {
            node.ActiveInTree = false;
            foreach (Component component in node._components.ToArray())
            {
                component.Gone = true;
                Hooks.End(component);
            }
        }
    }

    private void Leave()
    {
        foreach (Node node in Tree()) node.Gone = true;
        if (Parent != null) Parent._children.Remove(this);
        else Stage?.Remove(this);
        Stage?.Touch();
    }

    /// <summary>Passes a change of activity or stage down the tree, then calls the hooks that follow from it.</summary>
    private void Refresh()
    {
        if (Gone) return;
        List<Component> changed = [];
        Collect(changed);
        foreach (Component component in changed)
            if (component.Node is { Gone: false }) Hooks.Run(component);
        Stage?.Touch();
    }

    private void Collect(List<Component> changed)
    {
        bool active = _active && Stage != null && (Parent?.ActiveInTree ?? true);
        if (active != ActiveInTree)
        {
            ActiveInTree = active;
            changed.AddRange(_components);
        }
        else if (!active) return;
        foreach (Node child in _children) child.Collect(changed);
    }
}
