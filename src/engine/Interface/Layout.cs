using System.Numerics;

namespace Sandtable.Engine;

public enum Flow { Row, Column, Grid }

/// <summary>Places the active children one after another at the end of each frame.</summary>
public sealed class Layout : Component
{
    public Flow Flow { get; set; } = Flow.Column;
    public Vector2 Spacing { get; set; }

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>Of a grid's cells.</summary>
    public Vector2 Cell { get; set; }

    /// <summary>Columns of a grid; as many as fit if 0.</summary>
    public int Columns { get; set; }
    public Align Align { get; set; } = Align.Left;

    /// <summary>Makes the own box as large as the content along the flow.</summary>
    public bool Hug { get; set; }

    /// <summary>Places the children now instead of at the end of the frame.</summary>
    public void Arrange() => throw new NotImplementedException();
}
