namespace Sandtable.Forge;

/// <summary>
/// A model under construction: a list of solids. +x is forward, +y up, +z right; a tile is 2 units wide.
/// Sizes are full sizes and positions are centres, measured in the frame opened by <see cref="At"/>.
/// </summary>
public sealed class Model
{
    private readonly List<Solid> solids = [];
    private readonly Stack<Matrix4x4> frames = new();
    private Matrix4x4 frame = Matrix4x4.Identity;

    public IReadOnlyList<Solid> Solids => solids;

    /// <summary>Whose it is: not only the paint differs.</summary>
    public Camp Camp { get; init; } = Camp.Neutral;

    /// <summary>Solids added while this is above 0 melt into the earlier ones, like clay.</summary>
    public float Blend { get; set; }

    /// <summary>Moves, turns (degrees) and scales everything added until the result is disposed.</summary>
    public Frame At(float x = 0, float y = 0, float z = 0,
        float yaw = 0, float pitch = 0, float roll = 0, float scale = 1)
    {
        const float degree = MathF.PI / 180;
        frames.Push(frame);
        frame = Matrix4x4.CreateScale(scale)
            * Matrix4x4.CreateRotationX(roll * degree)
            * Matrix4x4.CreateRotationZ(pitch * degree)
            * Matrix4x4.CreateRotationY(yaw * degree)
            * Matrix4x4.CreateTranslation(x, y, z)
            * frame;
        return new Frame(this);
    }

    public readonly struct Frame(Model model) : IDisposable
    {
        public void Dispose() => model.frame = model.frames.Pop();
    }

    public Solid Box(Surface surface, float x, float y, float z,
        float length, float height, float width, float round = .02f) =>
        Add(new Solid
        {
            Shape = Shape.Box, Surface = surface, Radius = round,
            Size = new Vector3(length / 2 - round, height / 2 - round, width / 2 - round),
        }, new Vector3(x, y, z), new Vector3(length, height, width).Length() / 2);

    /// <summary>A box whose top is scaled by <paramref name="topLength"/> and <paramref name="topWidth"/>.</summary>
    public Solid Taper(Surface surface, float x, float y, float z,
        float length, float height, float width, float topLength, float topWidth, float round = .02f) =>
        Add(new Solid
        {
            Shape = Shape.Taper, Surface = surface, Radius = round,
            Size = new Vector3(length, height, width) / 2, Extra = new Vector3(topLength, topWidth, 0),
        }, new Vector3(x, y, z),
            new Vector3(length * MathF.Max(1, topLength), height, width * MathF.Max(1, topWidth)).Length() / 2 + round);

    public Solid Cylinder(Surface surface, float x, float y, float z, float radius, float height, float round = .01f) =>
        Add(new Solid
        {
            Shape = Shape.Cylinder, Surface = surface, Radius = round,
            Size = new Vector3(radius - round, height / 2 - round, 0),
        }, new Vector3(x, y, z), MathF.Sqrt(radius * radius + height * height / 4) + round);

    public Solid Star(Surface surface, float x, float y, float z, float radius, float height) =>
        Add(new Solid { Shape = Shape.Star, Surface = surface, Size = new Vector3(radius, height / 2, 0) }, new Vector3(x, y, z), radius + height);

    /// <summary>An almond that looks along z; <paramref name="up"/> and <paramref name="down"/> are its heights above and below the corners.
    /// One of them may be negative, which makes a crescent.</summary>
    public Solid Lens(Surface surface, float x, float y, float z, float halfWidth, float up, float down, float depth) =>
        Add(new Solid { Shape = Shape.Lens, Surface = surface, Size = new(halfWidth, 0, depth), Extra = new(up, down, 0) },
            new Vector3(x, y, z), new Vector3(halfWidth, MathF.Max(up, down), depth).Length());

    /// <summary>A cylinder lying along the direction of travel: barrels, boilers.</summary>
    public Solid Barrel(Surface surface, float x, float y, float z, float radius, float length, float round = .01f)
    {
        using (At(x, y, z, pitch: 90)) return Cylinder(surface, 0, 0, 0, radius, length, round);
    }

    /// <summary>A cylinder lying across: wheels, axles.</summary>
    public Solid Axle(Surface surface, float x, float y, float z, float radius, float length, float round = .01f)
    {
        using (At(x, y, z, roll: 90)) return Cylinder(surface, 0, 0, 0, radius, length, round);
    }

    public Solid Ellipsoid(Surface surface, float x, float y, float z, float radiusX, float radiusY, float radiusZ) =>
        Add(new Solid
        {
            Shape = Shape.Ellipsoid, Surface = surface, Size = new Vector3(radiusX, radiusY, radiusZ),
        }, new Vector3(x, y, z), MathF.Max(radiusX, MathF.Max(radiusY, radiusZ)));

    public Solid Ball(Surface surface, float x, float y, float z, float radius) =>
        Ellipsoid(surface, x, y, z, radius, radius, radius);

    /// <summary>A rounded bar from a to b.</summary>
    public Solid Rod(Surface surface, float ax, float ay, float az, float bx, float by, float bz,
        float radius, float endRadius = -1)
    {
        Vector3 start = Vector3.Transform(new Vector3(ax, ay, az), frame);
        Vector3 end = Vector3.Transform(new Vector3(bx, by, bz), frame);
        if (endRadius < 0) endRadius = radius;
        var solid = new Solid
        {
            Shape = Shape.Capsule, Surface = surface, Size = start, Extra = end, Center = (start + end) / 2,
            Radius = radius * Scale, EndRadius = endRadius * Scale, Blend = Blend * Scale,
            Bound = (start - end).Length() / 2 + MathF.Max(radius, endRadius) * Scale,
        };
        solids.Add(solid);
        return solid;
    }

    /// <summary>A ship's hull; a higher <paramref name="fullness"/> makes blunter ends.</summary>
    public Solid Hull(Surface surface, float x, float y, float z,
        float length, float height, float beam, float fullness = 2.2f, float keelWidth = .75f) =>
        Add(new Solid
        {
            Shape = Shape.Hull, Surface = surface,
            Size = new Vector3(length, height, beam) / 2, Extra = new Vector3(fullness, keelWidth, 0),
        }, new Vector3(x, y, z), new Vector3(length, height, beam).Length() / 2);

    public Solid Mountain(Surface surface, float radius, float height, float seed, bool isRoundHill = false) =>
        Add(new Solid
        {
            Shape = Shape.Mountain, Surface = surface, Seed = seed,
            Size = new Vector3(radius, height, radius), Extra = new Vector3(isRoundHill ? 1 : 0, 0, 0),
        }, Vector3.Zero, radius * 1.4f + height);

    private float Scale => new Vector3(frame.M11, frame.M12, frame.M13).Length();

    private Solid Add(Solid solid, Vector3 position, float bound)
    {
        float scale = Scale;
        Matrix4x4 rotation = frame;
        rotation.M41 = rotation.M42 = rotation.M43 = 0;
        rotation = Matrix4x4.CreateScale(1 / scale) * rotation;

        solid.Center = Vector3.Transform(position, frame);
        solid.Size *= scale;
        if (solid.Shape == Shape.Lens) solid.Extra *= scale;
        solid.Radius *= scale;
        solid.Bound = bound * scale;
        solid.Blend = Blend * scale;
        solid.IsRotated = rotation != Matrix4x4.Identity;
        solid.InverseRotation = Matrix4x4.Transpose(rotation);
        solids.Add(solid);
        return solid;
    }
}
