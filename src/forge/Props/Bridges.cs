using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>What carries a road over water. Each lies along x and comes down to the ground at its ends.</summary>
public static class Bridges
{
    private const float HalfLength = Game.BridgeRules.HalfLength;
    private const float PlankHeight = .11f;

    /// <summary>One humped arch of stone between parapets.</summary>
    public static void Arch(Model m)
    {
        const int Stones = 10;
        const float Hump = .2f, HalfWidth = .215f, Step = 2 * HalfLength / Stones;
        static float DeckAt(float x) => Hump * (1 - x * x / (HalfLength * HalfLength));
        for (int i = 0; i < Stones; i++)
        {
            float x = (i + .5f) * Step - HalfLength, rise = DeckAt(x + Step / 2) - DeckAt(x - Step / 2);
            using var _ = m.At(x, DeckAt(x), 0, pitch: float.RadiansToDegrees(MathF.Atan2(rise, Step)));
            m.Box(Deck, 0, -.02f, 0, Step + .03f, .05f, HalfWidth * 2, .002f);
            foreach (float side in Sides)
            {
                m.Box(Stone, 0, -.08f, side * HalfWidth, Step + .02f, .26f, .07f, .004f);
                m.Box(Stone, 0, .065f, side * HalfWidth, Step, .04f, .09f, .012f);
            }
        }
        m.Axle(Stone, 0, -.27f, 0, .42f, 1).Carves = true;
        foreach (float side in Sides)
            foreach (float end in Sides)
            {
                m.Box(Stone, end * (HalfLength - .03f), .07f, side * (HalfWidth + .015f), .12f, .14f, .12f, .01f);
                m.Taper(Concrete, end * (HalfLength - .03f), .16f, side * (HalfWidth + .015f), .14f, .05f, .14f, .4f, .4f, .004f);
                m.Taper(Stone, end * .38f, .08f, side * (HalfWidth + .05f), .13f, .2f, .14f, .8f, .3f, .006f); // buttress
            }
    }

    /// <summary>A plank road on boats, with a ramp to each bank.</summary>
    public static void Pontoon(Model m)
    {
        const float Afloat = .4f, Ramp = HalfLength - Afloat;
        foreach (float x in new[] { -.21f, 0, .21f }) Boat(m, x);
        using (m.At(y: PlankHeight)) Planks(m, 2 * Afloat);
        foreach (float end in Sides)
            using (m.At(end * (Afloat + Ramp / 2), PlankHeight / 2, 0, pitch: -end * float.RadiansToDegrees(MathF.Atan2(PlankHeight, Ramp))))
                Planks(m, Ramp + .02f);
    }

    /// <summary>The same over a whole tile, so that the next one joins it.</summary>
    public static void LongPontoon(Model m)
    {
        for (int i = -2; i <= 2; i++) Boat(m, i * .4f);
        using (m.At(y: PlankHeight)) Planks(m, 2.04f);
    }

    private static void Boat(Model m, float x)
    {
        using (m.At(x, .04f, 0, yaw: 90)) m.Hull(Steel, 0, 0, 0, .84f, .1f, .17f, 7);
    }

    private static void Planks(Model m, float length)
    {
        int count = (int)MathF.Round(length / .085f);
        for (int i = 0; i < count; i++) m.Box(Wood, (i + .5f) * length / count - length / 2, 0, 0, length / count - .008f, .035f, .42f, .006f);
        foreach (float side in Sides) m.Box(Trunk, 0, .03f, side * .19f, length, .04f, .045f, .008f);
    }
}
