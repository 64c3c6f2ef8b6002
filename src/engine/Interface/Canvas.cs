namespace Sandtable.Engine;

/// <summary>
/// The top of an interface tree. Canvases are drawn by layer and order and asked for touches the other way round.
/// The canvas is 720 units high; its object's box is kept as large as the window.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Named layers lie above the plain one: "" below "UI" below "Effect".</summary>
    public string Layer { get; set; } = "";
    public int Order { get; set; }

    /// <summary>For a canvas inside another: its own order counts instead of its place in the tree.</summary>
    public bool OwnOrder { get; set; }
}
