using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>
/// Looks down on the ground at a fixed tilt. It stands where its object stands: x and z slide it over the ground, y is
/// its height. Places on the screen are canvas units, y down, as they are drawn.
/// </summary>
public class WorldCamera : Component
{
    private static readonly (float Sin, float Cos) Tilt = MathF.SinCos(75 * MathF.PI / 180);
    private float _fieldOfView = 52;

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get => _fieldOfView; set { _fieldOfView = value; Stage.Touch(); } }

    private Vector2 Middle => Stage.CanvasSize / 2;
    private float Focus => Middle.Y / MathF.Tan(FieldOfView * MathF.PI / 360);

    /// <summary>Where a point of the world appears, and how many canvas units one world unit is wide there.</summary>
    public (Vector2 Place, float Scale) ToScreen(Vector3 point)
    {
        Vector3 way = point - Node.Position;
        float scale = Focus / MathF.Max(0.01f, way.Z * Tilt.Cos - way.Y * Tilt.Sin);
        return (Middle + new Vector2(way.X, -way.Y * Tilt.Cos - way.Z * Tilt.Sin) * scale, scale);
    }

    /// <summary>The same for a point of the ground, given by x and z.</summary>
    public (Vector2 Place, float Scale) ToScreen(Vector2 ground) => ToScreen(new Vector3(ground.X, 0, ground.Y));

    /// <summary>The point of the ground that is seen there, as x and z.</summary>
    public Vector2 ToGround(Vector2 screen)
    {
        Vector3 eye = Node.Position;
        Vector2 ray = (screen - Middle) / Focus; // right and down, one unit ahead
        float distance = eye.Y / (Tilt.Sin + ray.Y * Tilt.Cos);
        return new Vector2(eye.X, eye.Z) + new Vector2(ray.X, Tilt.Cos - ray.Y * Tilt.Sin) * distance;
    }

    /// <summary>The point of the ground below a finger.</summary>
    public Vector2 GroundBelow(Vector2 touch) => ToGround(touch with { Y = Stage.CanvasSize.Y - touch.Y });

    /// <summary>The place of a point of the world as touches count it, from the lower left corner.</summary>
    public Vector2 TouchAt(Vector3 point)
    {
        Vector2 place = ToScreen(point).Place;
        return place with { Y = Stage.CanvasSize.Y - place.Y };
    }

    /// <summary>Lays a picture on the ground, its upper left corner on <paramref name="corner"/>.</summary>
    public SKMatrix GroundMatrix(Vector2 corner, Vector2 pixelsPerUnit)
    {
        Vector3 eye = Node.Position;
        Vector2 middle = Middle, way = corner - new Vector2(eye.X, eye.Z), unit = Vector2.One / pixelsPerUnit;
        float focus = Focus, depth = eye.Y * Tilt.Sin + way.Y * Tilt.Cos, down = eye.Y * Tilt.Cos - way.Y * Tilt.Sin;
        return new SKMatrix(
            focus * unit.X, -middle.X * Tilt.Cos * unit.Y, middle.X * depth + focus * way.X,
            0, (focus * Tilt.Sin - middle.Y * Tilt.Cos) * unit.Y, middle.Y * depth + focus * down,
            0, -Tilt.Cos * unit.Y, depth);
    }
}
