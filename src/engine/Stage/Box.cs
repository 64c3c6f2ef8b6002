using System.Numerics;

namespace Sandtable.Engine;

/// <summary>
/// The rectangle of an interface object in canvas units, y up. Each edge hangs on an anchor, a share of the parent's
/// size; <see cref="Size"/> adds to the distance of the anchors, <see cref="Position"/> leads from them to the pivot.
/// Below an object without a box, the whole canvas counts as the parent.
/// </summary>
public sealed class Box(Node node)
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _position, _size = new(100);

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }
    public Vector2 Position { get => _position; set => Set(ref _position, value); }
    public Vector2 Size { get => _size; set => Set(ref _size, value); }

    /// <summary>Width and height as drawn.</summary>
    public Vector2 Actual => Outer * (_anchorMax - _anchorMin) + _size;

    /// <summary>The anchor point seen from the parent's pivot.</summary>
    public Vector2 Origin
    {
        get
        {
            Vector2 pivot = node.Parent?.Box?.Pivot ?? new Vector2(0.5f);
            return Outer * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - pivot);
        }
    }

    /// <summary>Fills the parent, with the same margin on all sides.</summary>
    public void Fill(float margin = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        Size = new Vector2(-2 * margin);
        Position = Vector2.Zero;
    }

    private Vector2 Outer => node.Parent?.Box is { } parent ? parent.Actual : (node.Stage ?? Stage.Current).CanvasSize;

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        node.Stage?.Touch();
    }
}
