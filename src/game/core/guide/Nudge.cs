using System.Numerics;

namespace Sandtable.Game;

/// <summary>Lets the picture of an arrow knock at the place it points at.</summary>
public sealed class Nudge : Component
{
    protected override void Start()
    {
        Node picture = Node.Children[0];
        (float sin, float cos) = MathF.SinCos(picture.Rotation.Z * MathF.PI / 180);
        picture.MoveTo(picture.Position + 20 * new Vector3(-sin, cos, 0), 0.45f).With(Ease.SineInOut).Loop(swing: true);
    }
}
