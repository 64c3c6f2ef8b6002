namespace Sandtable.Engine;

/// <summary>How a movement spends its time: each curve leads from 0 to 1.</summary>
public enum Ease { QuadOut, Linear, QuadIn, QuadInOut, SineIn, SineOut, SineInOut, BackIn, BackOut, CircIn }

public static class Eases
{
    private const float Overshoot = 1.70158f;

    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.QuadIn => t * t,
        Ease.QuadInOut => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.SineIn => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.SineOut => MathF.Sin(t * MathF.PI / 2),
        Ease.SineInOut => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.BackIn => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.BackOut => 1 + (t - 1) * (t - 1) * ((Overshoot + 1) * (t - 1) + Overshoot),
        Ease.CircIn => 1 - MathF.Sqrt(1 - t * t),
        _ => 1 - (1 - t) * (1 - t),
    };
}
