namespace Sandtable.Engine;

public sealed partial class Node
{
    private readonly List<Node> _children = [];

    public Node? Parent { get; private set; }

    /// <summary>In drawing order: the last lies on top. Inactive ones are here too, destroyed ones are not.</summary>
    public IReadOnlyList<Node> Children => _children;

    public int Index
    {
        get => Parent?._children.IndexOf(this) ?? -1;
        set
        {
            if (Parent == null) return;
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            Stage?.Touch();
        }
    }

    /// <summary>Puts the object below another, or at the top of the stage. Its local place stays as it is.</summary>
    public void SetParent(Node? parent)
    {
        if (Gone || parent == Parent && (parent != null || Stage != null)) return;
        for (Node? above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Name} can't stand below itself");

        Stage? stage = parent == null ? Stage : parent.Stage;
        if (Parent != null) Parent._children.Remove(this);
        else Stage?.Remove(this);
        Parent = parent;
        if (parent != null) parent._children.Add(this);
        else stage?.Insert(this);
        Enter(stage);
    }

    /// <summary>The object at a path such as "bg/panel/btn 1", or a child by its name. Sees inactive objects.</summary>
    public Node? Find(string path)
    {
        Node? node = this;
        foreach (string part in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            node = node._children.Find(child => child.Name == part);
            if (node == null) return null;
        }
        return node;
    }

    /// <summary>The component at a path; a fault in a template if it is not there.</summary>
    public T Find<T>(string path) where T : class =>
        Find(path) is not { } node ? throw new InvalidOperationException($"{Path} has no \"{path}\"")
        : node.Get<T>() ?? throw new InvalidOperationException($"{node.Path} has no {typeof(T).Name}");

    /// <summary>The first object of that name anywhere below, parents before children.</summary>
    public Node? FindDeep(string name) => Tree().Skip(1).FirstOrDefault(node => node.Name == name);

    /// <summary>This object and all below, parents before children.</summary>
    public IEnumerable<Node> Tree()
    {
        yield return this;
        for (int i = 0; i < _children.Count; i++)
            foreach (Node node in _children[i].Tree()) yield return node;
    }

    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    public void DestroyChildren()
    {
        foreach (Node child in _children.ToArray()) child.Destroy();
    }

    internal void Enter(Stage? stage)
    {
        if (Stage != stage)
            foreach (Node node in Tree()) node.Stage = stage;
        Refresh();
    }

    public override string ToString() => Path;
}
