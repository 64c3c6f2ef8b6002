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
        float side = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - Size.X, top = MathF.Abs(p.Y) - Size.Y;
        float sideOut = MathF.Max(side, 0), topOut = MathF.Max(top, 0);
        return MathF.Sqrt(sideOut * sideOut + topOut * topOut) + MathF.Min(MathF.Max(side, top), 0) - Radius;
    }

    private float EllipsoidDistance(Vector3 p)
    {
        float scaled = (p / Size).Length(), slope = (p / (Size * Size)).Length();
        return slope < 1e-6f ? -Size.Y : scaled * (scaled - 1) / slope;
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

    private float MountainHeight(float x, float z)
    {
        float fromTop = MathF.Sqrt(x * x + z * z * 1.15f) / Size.X;
        fromTop += (Noise.Fractal(x * 1.8f + Seed * 7, Seed, z * 1.8f, 2) - .5f) * .35f;
        float fade = Noise.SmoothStep(1f, 0f, fromTop);
        float offset = Seed * 13.7f;

        bool isRoundHill = Extra.X == 1;
        if (isRoundHill)
            return Size.Y * fade * (.75f + .5f * Noise.Fractal(x * 2 + offset, 0, z * 2, 3)) - .03f;

        float ridge = 1 - MathF.Abs(2 * Noise.Fractal(x * 1.7f + offset, offset, z * 1.7f, 4) - 1);
        float crags = 1 - MathF.Abs(2 * Noise.Fractal(x * 4.3f + offset, offset + 5, z * 4.3f, 3) - 1);
        float tent = MathF.Pow(MathF.Max(0, 1 - fromTop), .95f);
        return Size.Y * tent * (.62f + .62f * ridge * ridge) + Size.Y * .16f * (crags - .5f) * fade - .01f;
    }
}
