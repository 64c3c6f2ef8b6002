namespace Sandtable.Forge;

/// <summary>The moment in which a miniature is shown.</summary>
/// <param name="Recoil">0 at rest, 1 when the gun has run back fully.</param>
/// <param name="Stride">0 to 1 through one step, or one turn of a propeller.</param>
/// <param name="Wreck">0 in service; 1 and up for the stages of its end.</param>
public readonly record struct Pose(float Recoil = 0, float Stride = .25f, int Wreck = 0)
{
    public bool IsWreck => Wreck > 0;

    /// <summary>The elevation of a gun in degrees: it droops when the vehicle is lost.</summary>
    public float Elevation(float degrees) => IsWreck ? MathF.Min(degrees, -7) : degrees;
}
