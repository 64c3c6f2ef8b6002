namespace Sandtable.Forge;

/// <summary>One part of a model. It can tell how far a point is from its surface (negative inside).</summary>
public sealed class Solid
{
    public required Shape Shape { get; init; }
    public required Surface Surface { get; init; }

    /// <summary>Half sizes; for a capsule its first end.</summary>
    public Vector3 Size;

    /// <summary>Shape parameters (see <see cref="Model"/>); for a capsule its second end.</summary>
    public Vector3 Extra;

    public Vector3 Center;
    public float Radius, EndRadius, Seed;

    /// <summary>How softly the part melts into the parts before it.</summary>
    public float Blend;

    /// <summary>Radius of a sphere round <see cref="Center"/> that holds the part; lets the renderer skip it.</summary>
    public float Bound;

    /// <summary>Cut out of the parts before it instead of added.</summary>
    public bool Carves;

    /// <summary>Set when this is no body but paint on other parts.</summary>
    public Wash? Wash;

    public bool IsRotated;
    public Matrix4x4 InverseRotation = Matrix4x4.Identity;

    public float Distance(Vector3 point)
    {
        if (Shape == Shape.Capsule) return CapsuleDistance(point);

        Vector3 p = point - Center;
        if (IsRotated) p = Vector3.TransformNormal(p, InverseRotation);
        return Shape switch
        {
            Shape.Box => BoxDistance(Vector3.Abs(p) - Size) - Radius,
            Shape.Taper => TaperDistance(p),
            Shape.Cylinder => CylinderDistance(p),
            Shape.Ellipsoid => EllipsoidDistance(p),
            Shape.Star => Prism(StarDistance(p.Z, p.X), p.Y),
            Shape.Lens => LensDistance(p),
            Shape.Hull => HullDistance(p),
            // 0.42: the slope of the height field, so that the marcher never steps through it
            _ => MathF.Max((p.Y - MountainHeight(p.X, p.Z)) * .42f, -p.Y - .02f),
        };
    }

    private float CapsuleDistance(Vector3 point)
    {
        Vector3 fromStart = point - Size, axis = Extra - Size;
        float along = Math.Clamp(Vector3.Dot(fromStart, axis) / Vector3.Dot(axis, axis), 0, 1);
        return (fromStart - axis * along).Length() - (Radius + (EndRadius - Radius) * along);
    }

    private static float BoxDistance(Vector3 outside) =>
        Vector3.Max(outside, Vector3.Zero).Length()
        + MathF.Min(MathF.Max(outside.X, MathF.Max(outside.Y, outside.Z)), 0);

    private float TaperDistance(Vector3 p)
    {
        float up = Math.Clamp(p.Y / Size.Y * .5f + .5f, 0, 1);
        var half = new Vector3(Size.X * (1 + (Extra.X - 1) * up), Size.Y, Size.Z * (1 + (Extra.Y - 1) * up));
        return (BoxDistance(Vector3.Abs(p) - half + new Vector3(Radius)) - Radius) * .8f;
    }

    private float CylinderDistance(Vector3 p)
    {
        return Prism(MathF.Sqrt(p.X * p.X + p.Z * p.Z) - Size.X, p.Y);
    }

    /// <param name="side">Distance from the outline, as seen from above.</param>
    private float Prism(float side, float y)
    {
        float top = MathF.Abs(y) - Size.Y;
        float sideOut = MathF.Max(side, 0), topOut = MathF.Max(top, 0);
        return MathF.Sqrt(sideOut * sideOut + topOut * topOut) + MathF.Min(MathF.Max(side, top), 0) - Radius;
    }

    /// <summary>Folds the plane into a tenth of the star and measures to its one edge there.</summary>
    private float StarDistance(float x, float y)
    {
        const float Inner = .44f;
        (float sin, float cos) = MathF.SinCos(MathF.PI / 5);
        var p = new Vector2(MathF.Abs(x), y);
        Vector2 right = new(cos, -sin), left = new(-cos, -sin), valley = new(Inner * sin, Inner * cos);
        p -= 2 * MathF.Max(Vector2.Dot(right, p), 0) * right;
        p -= 2 * MathF.Max(Vector2.Dot(left, p), 0) * left;
        p = new Vector2(MathF.Abs(p.X), p.Y - Size.X);
        Vector2 edge = valley - Vector2.UnitY;
        float along = Math.Clamp(Vector2.Dot(p, edge) / edge.LengthSquared(), 0, Size.X);
        return (p - edge * along).Length() * MathF.Sign(p.Y * edge.X - p.X * edge.Y);
    }

    private float EllipsoidDistance(Vector3 p)
    {
        float scaled = (p / Size).Length(), slope = (p / (Size * Size)).Length();
        return slope < 1e-6f ? -Size.Y : scaled * (scaled - 1) / slope;
    }

    private float LensDistance(Vector3 p)
    {
        float up = Arc(p.Y, Extra.X), down = Arc(-p.Y, Extra.Y);
        return MathF.Max(MathF.Max(up, down), MathF.Abs(p.Z) - Size.Z);

        // Distance from the circle through both corners that rises so far above them; below 0 the circle is cut out instead
        float Arc(float y, float rise)
        {
            float radius = (Size.X * Size.X + rise * rise) / (2 * rise);
            return MathF.Sign(rise) * new Vector2(p.X, y + radius - rise).Length() - radius;
        }
    }

    private float HullDistance(Vector3 p)
    {
        float along = MathF.Abs(p.X) / Size.X;
        float up = Math.Clamp(p.Y / Size.Y * .5f + .5f, 0, 1);
        float flare = Extra.Y + (1 - Extra.Y) * up;
        float width = Size.Z * (1 - MathF.Pow(MathF.Min(along / (.9f + .1f * up), 1.3f), Extra.X)) * flare;
        float side = (MathF.Abs(p.Z) - width) * .62f;
        return MathF.Max(side, MathF.Max(MathF.Abs(p.Y) - Size.Y, MathF.Abs(p.X) - Size.X));
    }

    private float MountainHeight(float x, float z) => Extra.X == 1 ? HillHeight(x, z) : CragHeight(x, z);

    private float HillHeight(float x, float z)
    {
        float fromTop = MathF.Sqrt(x * x + z * z * 1.15f) / Size.X;
        fromTop += (Noise.Fractal(x * 1.8f + Seed * 7, Seed, z * 1.8f, 2) - .5f) * .35f;
        float offset = Seed * 13.7f;
        return Size.Y * Noise.SmoothStep(1f, 0f, fromTop) * (.75f + .5f * Noise.Fractal(x * 2 + offset, 0, z * 2, 3)) - .03f;
    }

    /// <summary>Walls that lean against each other, so that edges run down from the top with gullies between them.</summary>
    private float CragHeight(float x, float z)
    {
        const int Walls = 5;
        float offset = Seed * 13.7f;
        float bentX = x + (Noise.Fractal(x * 2.1f + offset, offset, z * 2.1f, 3) - .5f) * .55f * Size.X;
        float bentZ = z + (Noise.Fractal(x * 2.1f, offset + 9, z * 2.1f + offset, 3) - .5f) * .55f * Size.X;
        float fromTop = 0;
        for (int i = 0; i < Walls; i++)
        {
            float angle = (i + .7f * Noise.Hash(i, (int)(Seed * 10), 3)) * MathF.Tau / Walls + Seed;
            float steepness = .85f + .4f * Noise.Hash(i, (int)(Seed * 10), 4);
            fromTop = MathF.Max(fromTop, (bentX * MathF.Cos(angle) + bentZ * MathF.Sin(angle)) * steepness / Size.X);
        }
        float crags = 1 - MathF.Abs(2 * Noise.Fractal(x * 3.1f + offset, offset + 5, z * 3.1f, 3) - 1);
        float rise = MathF.Max(0, 1 - fromTop);
        return Size.Y * (MathF.Pow(rise, 1.15f) + .2f * (crags - .6f) * MathF.Min(1, rise * 2.5f)) - .01f;
    }
}
