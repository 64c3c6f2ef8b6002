namespace Sandtable.Engine;

/// <summary>
/// The top of an interface tree. Canvases are drawn by layer and order and asked for touches the other way round.
/// The canvas is 720 units high; its object's box is kept as large as the window.
/// </summary>
public sealed class Canvas : Component
{
    private static readonly string[] Layers = ["", "UI", "Effect"];
    private string _layer = "";
    private int _order;
    private bool _ownOrder;

    /// <summary>Named layers lie above the plain one: "" below "UI" below "Effect".</summary>
    public string Layer { get => _layer; set { _layer = value; Stage.Touch(); } }
    public int Order { get => _order; set { _order = value; Stage.Touch(); } }

    /// <summary>For a canvas inside another: its own order counts instead of its place in the tree.</summary>
    public bool OwnOrder { get => _ownOrder; set { _ownOrder = value; Stage.Touch(); } }

    /// <summary>Drawn in its own turn, not as a part of the canvas around it.</summary>
    internal bool IsTop => _ownOrder || Node.Parent?.GetAbove<Canvas>() == null;

    internal bool LiesBelow(Canvas other)
    {
        int layers = Array.IndexOf(Layers, _layer).CompareTo(Array.IndexOf(Layers, other._layer));
        return layers != 0 ? layers < 0 : _order != other._order ? _order < other._order : Serial < other.Serial;
    }

    protected internal override void Awake()
    {
        if (Node.Box == null) Node.UseBox().Fill();
    }

    protected internal override void OnEnable() => Stage.Screen.Join(this);
    protected internal override void OnDisable() => Stage.Screen.Leave(this);
}
