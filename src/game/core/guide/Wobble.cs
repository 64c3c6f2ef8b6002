using System.Numerics;

namespace Sandtable.Game;

/// <summary>Shakes a thing every two seconds, so that it is noticed.</summary>
public sealed class Wobble : Component
{
    public static readonly float[] Angles = [-15, 0, 15, 0, -15, 0];

    protected override void Start() => StartRoutine(shake());

    private IEnumerator<Wait> shake()
    {
        while (true)
        {
            yield return Wait.Seconds(2);
            foreach (float angle in Angles) yield return Wait.For(Node.TurnTo(new Vector3(0, 0, angle), 0.1f).With(Ease.QuadInOut));
        }
    }
}
