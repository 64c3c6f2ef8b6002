using System.Numerics;

namespace Sandtable.Engine;

/// <summary>Where an object stands: x to the right, y up, z away from the viewer; turned in degrees.</summary>
public sealed partial class Node
{
    private Vector3 _position;
    private Vector3 _rotation;
    private Vector3 _scale = Vector3.One;

    /// <summary>Anchors and size of an interface object; none for an object of the world.</summary>
    public Box? Box { get; private set; }

    /// <summary>Relative to the parent; for interface objects, from pivot to pivot.</summary>
    public Vector3 Position
    {
        get => Box == null ? _position : new Vector3(Box.Position + Box.Origin, _position.Z);
        set
        {
            // Many set the same place in each frame: that asks for no new picture.
            Vector2 inBox = Box == null ? default : new Vector2(value.X, value.Y) - Box.Origin;
            if (_position == value && (Box == null || Box.Position == inBox)) return;
            _position = value;
            if (Box != null) Box.Position = inBox;
            Stage?.Touch();
        }
    }

    public Vector3 Rotation { get => _rotation; set { _rotation = value; Stage?.Touch(); } }
    public Vector3 Scale { get => _scale; set { _scale = value; Stage?.Touch(); } }

    /// <summary>The place in the world, through all parents.</summary>
    public Vector3 WorldPosition
    {
        get => Parent == null ? Position : Vector3.Transform(Position, Parent.WorldMatrix);
        set => Position = Parent != null && Matrix4x4.Invert(Parent.WorldMatrix, out Matrix4x4 inverse) ? Vector3.Transform(value, inverse) : value;
    }

    public Matrix4x4 WorldMatrix
    {
        get
        {
            const float Radian = MathF.PI / 180;
            Matrix4x4 own = Matrix4x4.CreateScale(_scale);
            if (_rotation != Vector3.Zero)
                own *= Matrix4x4.CreateFromYawPitchRoll(_rotation.Y * Radian, _rotation.X * Radian, _rotation.Z * Radian);
            own.Translation = Position;
            return Parent == null ? own : own * Parent.WorldMatrix;
        }
    }

    /// <summary>Makes this an interface object; existing anchors stay.</summary>
    public Box UseBox() => Box ??= new Box(this) { Position = new Vector2(_position.X, _position.Y) };
}
