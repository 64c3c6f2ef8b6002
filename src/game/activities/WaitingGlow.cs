namespace Sandtable.Game;

/// <summary>Light behind a reward that waits: it comes and goes.</summary>
public sealed class WaitingGlow : Component
{
    private const float Pulse = 0.8f;

    protected override void OnEnable() => StartRoutine(pulse(Get<Image>()!));

    private static IEnumerator<Wait> pulse(Image light)
    {
        while (true)
        {
            yield return Wait.For(light.FadeTo(0.35f, Pulse).With(Ease.SineInOut));
            yield return Wait.For(light.FadeTo(1, Pulse).With(Ease.SineInOut));
        }
    }
}
