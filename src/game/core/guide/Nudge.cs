using System.Numerics;

namespace Sandtable.Game;

/// <summary>Lets the picture of an arrow knock at the place it points at.</summary>
public sealed class Nudge : Component
{
    protected override void Start()
    {
        Node picture = Node.Children[0];
        picture.MoveTo(picture.Position + new Vector3(14, 14, 0), 0.45f).With(Ease.SineInOut).Loop(swing: true);
    }
}
