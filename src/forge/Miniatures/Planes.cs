using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Aircraft hang above their shadow, half a unit over the ground.</summary>
public static class Planes
{
    private const float Height = .55f;

    public static void Fighter(Model m, Pose pose)
    {
        using var _ = m.At(0, Height, scale: .98f);
        Fuselage(m, .74f, .14f);
        Wings(m, span: .84f, chord: .38f, x: .14f);
        Tail(m, -.71f, .58f);
        m.Ellipsoid(Glass, .06f, .125f, 0, .18f, .085f, .07f);
        m.Ellipsoid(Accent, .73f, 0, 0, .09f, .085f, .085f);
        Propeller(m, .78f, 0, 0, .5f, pose);
        foreach (float side in Sides) m.Rod(Steel, .3f, 0, side * .3f, .44f, 0, side * .3f, .018f);
    }

    /// <summary>Oval wings with cannon and white bands, and a fat round engine; the Allies' has a pointed nose.</summary>
    public static void LateFighter(Model m, Pose pose)
    {
        using var _ = m.At(0, Height, scale: .98f);
        Fuselage(m, .74f, .16f);
        foreach (float side in Sides)
        {
            m.Ellipsoid(PlanePaint, .1f, -.03f, side * .4f, .3f, .045f, .56f);
            Emblem(m, .06f, .012f, side * .56f, .12f);
            m.Box(White, .1f, -.03f, side * .32f, .5f, .1f, .08f, .004f);
            foreach (float z in new[] { .24f, .42f }) m.Rod(Steel, .3f, -.02f, side * z, .56f, -.02f, side * z, .022f);
        }
        Tail(m, -.71f, .58f);
        m.Barrel(White, -.42f, .02f, 0, .135f, .08f);
        if (m.Camp == Camp.Allies) m.Rod(Accent, .66f, 0, 0, .82f, 0, 0, .11f, .04f);
        else
        {
            m.Barrel(Accent, .60f, 0, 0, .185f, .2f, .05f);
            m.Barrel(Soot, .70f, 0, 0, .13f, .03f);
        }
        m.Ellipsoid(Glass, -.06f, .15f, 0, .15f, .1f, .08f);
        Propeller(m, .78f, 0, 0, .56f, pose);
    }

    /// <summary>Bent wings, fixed wheels, a long glass roof and a bomb.</summary>
    public static void DiveBomber(Model m, Pose pose)
    {
        using var _ = m.At(0, Height + .06f, scale: .98f);
        Fuselage(m, .78f, .15f);
        foreach (float side in Sides)
        {
            m.Rod(PlanePaint, .12f, -.02f, side * .1f, .12f, -.16f, side * .4f, .075f, .06f);
            using (m.At(.12f, -.15f, side * .36f, roll: side * -19))
            {
                m.Taper(PlanePaint, 0, .02f, side * .31f, .42f, .06f, .66f, .85f, 1, .02f);
                m.Taper(PlanePaint, 0, .02f, side * -.12f, .46f, .06f, .3f, .85f, 1, .02f);
                Emblem(m, -.03f, .052f, side * .30f, .125f);
                m.Box(Accent, -.04f, .02f, side * .56f, .34f, .072f, .06f, .004f);
            }
            m.Rod(PlanePaint, .2f, -.17f, side * .38f, .2f, -.36f, side * .38f, .07f, .055f);
            m.Axle(Rubber, .2f, -.4f, side * .38f, .08f, .06f);
        }
        Tail(m, -.74f, .66f);
        m.Rod(Glass, -.2f, .13f, 0, .2f, .14f, 0, .085f);
        for (int i = 0; i < 3; i++) m.Box(DarkPaint, -.18f + i * .18f, .15f, 0, .025f, .17f, .17f, .03f);
        m.Rod(Red, -.1f, -.24f, 0, .24f, -.24f, 0, .08f, .06f);
        m.Barrel(Steel, .78f, 0, 0, .12f, .08f);
        Propeller(m, .84f, 0, 0, .56f, pose);
    }

    /// <summary>Guns reach far beyond its black, armoured nose: two under the wings, or a heavy one between two engines.</summary>
    public static void AttackPlane(Model m, Pose pose)
    {
        using var _ = m.At(0, Height, scale: 1.02f);
        Fuselage(m, .70f, .18f);
        Tail(m, -.67f, .62f);
        m.Box(Soot, .5f, .02f, 0, .36f, .31f, .31f, .1f);
        m.Ellipsoid(Glass, .02f, .16f, 0, .26f, .1f, .08f);
        if (m.Camp == Camp.Axis)
        {
            Wings(m, span: .78f, chord: .42f, x: .06f);
            foreach (float side in Sides) Engine(m, .2f, side * .38f, .42f, pose);
            Cannon(m, 0, 1.05f, .05f);
            return;
        }
        Wings(m, span: .86f, chord: .5f, x: .1f);
        foreach (float side in Sides)
        {
            Cannon(m, side * .36f, .88f, .042f);
            foreach (float z in new[] { .56f, .68f, .8f }) m.Rod(Red, .1f, -.1f, side * z, .42f, -.1f, side * z, .035f, .01f);
        }
        Propeller(m, .8f, 0, 0, .56f, pose);
    }

    private static void Cannon(Model m, float z, float reach, float radius)
    {
        m.Rod(DarkPaint, -.1f, -.12f, z, .4f, -.12f, z, radius * 2);
        m.Rod(Steel, .4f, -.12f, z, reach, -.12f, z, radius);
        m.Barrel(Steel, reach, -.12f, z, radius * 1.5f, .1f);
    }

    public static void Bomber(Model m, Pose pose)
    {
        using var _ = m.At(0, Height, scale: 1.06f);
        Fuselage(m, .86f, .16f);
        Wings(m, span: 1.02f, chord: .42f, x: .14f);
        foreach (float side in Sides) Engine(m, .14f, side * .36f, .42f, pose);
        Tail(m, -.83f, .72f);
        m.Ellipsoid(Glass, .76f, .02f, 0, .15f, .12f, .115f);
        m.Ellipsoid(Glass, .42f, .13f, 0, .18f, .08f, .08f);
        m.Ellipsoid(Glass, -.2f, .13f, 0, .1f, .08f, .08f);
    }

    /// <summary>Four engines, twin tail, wings as wide as the tile.</summary>
    public static void StrategicBomber(Model m, Pose pose)
    {
        using var _ = m.At(-.04f, Height + .08f, scale: 1.12f);
        Fuselage(m, .98f, .17f);
        Wings(m, span: 1.2f, chord: .44f, x: .16f);
        foreach (float side in Sides)
        {
            Engine(m, .18f, side * .32f, .34f, pose);
            Engine(m, .12f, side * .68f, .34f, pose);
        }
        m.Taper(PlanePaint, -.93f, .04f, 0, .26f, .04f, .84f, .8f, .96f, .01f);
        foreach (float side in Sides)
        {
            m.Taper(PlanePaint, -.95f, .12f, side * .4f, .3f, .28f, .045f, .6f, .8f, .01f);
            m.Box(Accent, -.95f, .17f, side * .4f, .2f, .09f, .055f, .004f);
        }
        m.Ellipsoid(Glass, .88f, .02f, 0, .16f, .12f, .12f);
        m.Ellipsoid(Glass, .54f, .14f, 0, .16f, .08f, .08f);
        foreach (float x in new[] { -.1f, -.5f })
        {
            m.Ball(Glass, x, .15f, 0, .085f);
            m.Rod(Steel, x, .18f, .03f, x - .16f, .25f, .03f, .014f);
            m.Rod(Steel, x, .18f, -.03f, x - .16f, .25f, -.03f, .014f);
        }
    }

    /// <summary>A fat body with windows and a cargo door.</summary>
    public static void Transport(Model m, Pose pose)
    {
        using var _ = m.At(0, Height, scale: 1.06f);
        Fuselage(m, .86f, .2f);
        Wings(m, span: 1.04f, chord: .42f, x: .1f);
        foreach (float side in Sides)
        {
            Engine(m, .12f, side * .38f, .42f, pose);
            for (int i = 0; i < 5; i++) m.Box(Soot, .34f - i * .14f, .09f, side * .178f, .06f, .05f, .02f, .006f);
        }
        Tail(m, -.83f, .76f);
        m.Box(Glass, .62f, .13f, 0, .12f, .09f, .2f, .03f);
        m.Cylinder(White, -.22f, .19f, 0, .1f, .03f, .006f);
    }

    private static void Fuselage(Model m, float halfLength, float radius)
    {
        m.Blend = .06f;
        m.Ellipsoid(PlanePaint, .05f, 0, 0, halfLength, radius, radius * .95f);
        m.Rod(PlanePaint, -.2f, .02f, 0, -halfLength, .05f, 0, radius * .7f, .045f);
        m.Blend = 0;
    }

    private static void Wings(Model m, float span, float chord, float x)
    {
        foreach (float side in Sides)
        {
            m.Taper(PlanePaint, x, -.03f, side * (span * .5f + .1f), chord, .055f, span, .8f, 1, .02f);
            m.Ellipsoid(PlanePaint, x - .06f, -.03f, side * (span + .08f), chord * .38f, .03f, .14f);
            Emblem(m, x - .07f, .005f, side * span * .72f, chord * .31f);
            m.Box(Accent, x - .06f, 0, side * span * .96f, chord * .76f, .062f, .05f, .004f);
        }
    }

    private static void Engine(Model m, float x, float z, float propeller, Pose pose)
    {
        m.Rod(PlanePaint, x - .14f, -.02f, z, x + .22f, -.02f, z, .07f, .09f);
        m.Barrel(Steel, x + .32f, -.02f, z, .05f, .06f);
        Propeller(m, x + .34f, -.02f, z, propeller, pose);
    }

    private static void Propeller(Model m, float x, float y, float z, float length, Pose pose)
    {
        using (m.At(x, y, z, roll: pose.Stride * 360)) m.Box(Steel, 0, 0, 0, .012f, .045f, length, .004f);
    }

    private static void Tail(Model m, float x, float span)
    {
        m.Taper(PlanePaint, x, .04f, 0, .2f, .035f, span, .8f, .9f, .01f);
        m.Taper(Accent, x, .15f, 0, .2f, .24f, .035f, .55f, .8f, .01f);
    }
}
