using System.Numerics;

namespace Sandtable.Engine;

/// <summary>Shows a part of a larger content, which is dragged or moved by the wheel and comes back elastically.</summary>
public sealed class ScrollView : Component
{
    /// <summary>What moves; the child "Content" if nothing else is set.</summary>
    public Node? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public Vector2 Velocity { get; set; }
    public bool Touched { get; internal set; }

    /// <summary>The content's place has changed.</summary>
    public event Action? Moved;
    public event Action? DragBegan;
    public event Action? DragEnded;

    internal void TellMoved() => Moved?.Invoke();
    internal void TellDrag(bool begins) => (begins ? DragBegan : DragEnded)?.Invoke();
}
