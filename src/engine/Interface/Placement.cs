using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>
/// Where an interface object lies on the canvas. The matrix leads from its pivot, y down, to the canvas' upper left corner.
/// </summary>
internal readonly record struct Placement(SKMatrix Matrix, Vector2 Size, Vector2 Pivot)
{
    /// <summary>The object's rectangle, seen from its pivot.</summary>
    public SKRect Area => SKRect.Create(-Pivot.X * Size.X, (Pivot.Y - 1) * Size.Y, Size.X, Size.Y);

    /// <summary>Its bounds on the canvas.</summary>
    public SKRect Bounds => Matrix.MapRect(Area);

    /// <summary>From its upper left corner to the canvas.</summary>
    public SKMatrix Corner
    {
        get
        {
            SKRect area = Area;
            return Matrix.PreConcat(SKMatrix.CreateTranslation(area.Left, area.Top));
        }
    }

    public static Placement Of(Node? node, Stage stage) => node == null
        ? new(SKMatrix.CreateTranslation(stage.CanvasSize.X / 2, stage.CanvasSize.Y / 2), stage.CanvasSize, new(0.5f))
        : Of(node.Parent, stage).Child(node, stage.CanvasSize);

    public Placement Child(Node node, Vector2 canvas)
    {
        Vector2 place, size = canvas, pivot = new(0.5f);
        if (node.Box is { } box)
        {
            pivot = box.Pivot;
            size = Size * (box.AnchorMax - box.AnchorMin) + box.Size;
            place = box.Position + Size * (box.AnchorMin + (box.AnchorMax - box.AnchorMin) * pivot - Pivot);
        }
        else place = new Vector2(node.Position.X, node.Position.Y);

        SKMatrix matrix = Matrix.PreConcat(SKMatrix.CreateTranslation(place.X, -place.Y));
        if (node.Rotation.Z != 0) matrix = matrix.PreConcat(SKMatrix.CreateRotationDegrees(-node.Rotation.Z));
        if (node.Scale.X != 1 || node.Scale.Y != 1) matrix = matrix.PreConcat(SKMatrix.CreateScale(node.Scale.X, node.Scale.Y));
        return new Placement(matrix, size, pivot);
    }

    /// <summary>A place on the canvas seen from the pivot, y down; none if the object is scaled to nothing.</summary>
    public SKPoint? Inside(SKPoint place) => Matrix.TryInvert(out SKMatrix inverse) ? inverse.MapPoint(place) : null;
}
