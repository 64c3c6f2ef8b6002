namespace Sandtable.Game;

/// <summary>Rays that turn slowly behind something just won.</summary>
public sealed class TurningLight : Component
{
    private const float Degrees = 12;

    protected override void Update() => Node.Rotation = Node.Rotation with { Z = Node.Rotation.Z - Degrees * Stage.Delta };
}
