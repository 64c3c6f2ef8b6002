namespace Sandtable.Game;

/// <summary>Light behind a reward that waits: it comes and goes.</summary>
public sealed class WaitingGlow : Component
{
    private const float m_pulse = 0.8f;

    protected override void OnEnable() => StartRoutine(pulse(Get<Image>()!));

    private static IEnumerator<Wait> pulse(Image light)
    {
        while (true)
        {
            yield return Wait.For(light.FadeTo(0.35f, m_pulse).With(Ease.SineInOut));
            yield return Wait.For(light.FadeTo(1, m_pulse).With(Ease.SineInOut));
        }
    }
}
