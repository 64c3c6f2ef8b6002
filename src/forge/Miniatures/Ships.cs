using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Ships float with their water line on the ground; the sea hides the rest.</summary>
public static class Ships
{
    /// <summary>A fast boat on its bow wave with two torpedo tubes.</summary>
    public static void PatrolBoat(Model m, Pose pose)
    {
        using var _ = m.At(0, .02f, pitch: 3, scale: .92f);
        Hull(m, 1.22f, .42f, .22f);
        m.Taper(ShipPaint, .08f, .31f, 0, .38f, .2f, .26f, .8f, .8f);
        m.Box(Glass, .24f, .34f, 0, .03f, .07f, .2f, .004f);
        foreach (float side in Sides)
        {
            m.Rod(Steel, -.2f, .27f, side * .14f, .26f, .29f, side * .17f, .05f);
            m.Rod(Red, .26f, .29f, side * .17f, .32f, .295f, side * .175f, .046f, .02f);
        }
        Turret(m, .42f, .24f, .7f, 0, 1, pose);
        Turret(m, -.42f, .24f, .8f, 180, 2, pose);
        Mast(m, 0, .38f, .4f);
        Flag(m, -.56f, .2f, 0, .34f);
    }

    /// <summary>Narrow, with two leaning funnels and a set of torpedo tubes between them and the stern.</summary>
    public static void Destroyer(Model m, Pose pose)
    {
        Hull(m, 1.56f, .34f, .19f, Steel);
        Bridge(m, .27f, .30f, .26f, .2f);
        foreach (float x in new[] { .02f, -.2f })
            using (m.At(x, .2f, pitch: 12)) Funnel(m, 0, 0, .07f, .3f);
        Mast(m, .16f, .5f, .3f);
        Turret(m, .54f, .21f, .85f, 0, 1, pose);
        Turret(m, -.62f, .21f, .85f, 180, 1, pose);
        for (int i = 0; i < 3; i++) m.Rod(Rubber, -.5f, .25f, (i - 1) * .065f, -.3f, .25f, (i - 1) * .065f, .03f);
    }

    /// <summary>One broad funnel and a seaplane on its catapult.</summary>
    public static void Cruiser(Model m, Pose pose)
    {
        Hull(m, 1.88f, .48f, .23f, Deck);
        Bridge(m, .24f, .36f, .36f, .32f);
        m.Taper(ShipPaint, .24f, .62f, 0, .2f, .16f, .2f, .8f, .8f);
        using (m.At(-.02f, 0, 0, scale: 1.15f)) Funnel(m, 0, .2f, .115f, .28f);
        Mast(m, .14f, .66f, .34f);
        Turret(m, .66f, .26f, 1.1f, 0, 2, pose);
        Turret(m, -.68f, .26f, 1.1f, 180, 2, pose);
        m.Cylinder(Steel, -.34f, .28f, 0, .1f, .1f);
        using (m.At(-.34f, .39f, 0, yaw: 30, scale: .27f))
        {
            m.Ellipsoid(White, 0, 0, 0, .74f, .15f, .14f);
            m.Box(Accent, .12f, .12f, 0, .36f, .08f, 1.5f);
            m.Box(White, -.62f, .08f, 0, .2f, .07f, .5f, .01f);
        }
    }

    /// <summary>Long, with three tall funnels in a row and two turrets at each end.</summary>
    public static void HeavyCruiser(Model m, Pose pose)
    {
        Hull(m, 2.06f, .50f, .25f, Deck);
        Bridge(m, .34f, .38f, .28f, .3f);
        m.Box(ShipPaint, -.12f, .30f, 0, .62f, .1f, .3f);
        for (int i = 0; i < 3; i++) Funnel(m, .12f - i * .2f, .3f, .085f, .5f);
        Mast(m, .28f, .6f, .4f);
        Mast(m, -.44f, .3f, .6f);
        Turret(m, .82f, .27f, 1.1f, 0, 2, pose);
        Turret(m, .6f, .36f, 1.1f, 0, 2, pose);
        Turret(m, -.56f, .36f, 1.1f, 180, 2, pose);
        Turret(m, -.78f, .27f, 1.1f, 180, 2, pose);
    }

    /// <summary>Fills its tile: a tower of a bridge between three huge turrets.</summary>
    public static void Battleship(Model m, Pose pose)
    {
        using var _ = m.At(scale: .94f);
        Hull(m, 2.2f, .72f, .29f, Deck);
        m.Taper(ShipPaint, .02f, .42f, 0, .84f, .26f, .5f, .86f, .8f);
        m.Taper(ShipPaint, .2f, .68f, 0, .32f, .36f, .34f, .74f, .74f);
        m.Box(ShipPaint, .2f, .92f, 0, .24f, .14f, .34f);
        m.Box(Glass, .325f, .93f, 0, .01f, .05f, .3f, .002f);
        m.Cylinder(ShipPaint, .18f, 1.06f, 0, .08f, .16f);
        Funnel(m, -.16f, .46f, .15f, .42f);
        Mast(m, -.36f, .5f, .5f);
        Turret(m, .82f, .32f, 1.6f, 0, 3, pose);
        Turret(m, .5f, .45f, 1.6f, 0, 3, pose);
        Turret(m, -.68f, .32f, 1.6f, 180, 3, pose);
        for (int i = 0; i < 3; i++)
            foreach (float side in Sides)
            {
                float x = -.24f + i * .2f;
                m.Cylinder(Steel, x, .36f, side * .29f, .055f, .08f);
                m.Rod(Steel, x, .40f, side * .29f, x + .04f, .46f, side * .39f, .015f);
            }
        Emblem(m, -.94f, .3f, 0, .07f);
    }

    public static void Carrier(Model m, Pose pose)
    {
        m.Hull(Surface.Hull, 0, .08f, 0, 2.0f, .34f, .52f, 3, .6f);
        m.Box(ShipPaint, 0, .29f, 0, 1.96f, .09f, .64f, .03f);
        m.Box(Deck, 0, .335f, 0, 1.94f, .03f, .60f, .01f);
        for (int i = 0; i < 7; i++) m.Box(White, -.75f + i * .25f, .345f, 0, .13f, .02f, .022f, .002f);
        m.Box(Accent, .90f, .345f, 0, .07f, .02f, .56f, .002f);
        m.Box(Accent, -.92f, .345f, 0, .05f, .02f, .56f, .002f);

        m.Taper(ShipPaint, .1f, .50f, -.27f, .42f, .30f, .14f, .8f, .9f);
        m.Box(ShipPaint, .16f, .69f, -.27f, .16f, .12f, .15f);
        using (m.At(0, 0, -.27f))
        {
            Funnel(m, -.02f, .6f, .055f, .22f);
            Mast(m, .1f, .7f, .3f);
        }
        foreach (var (x, z) in new[] { (-.6f, .10f), (-.34f, -.1f), (.52f, .08f) }) ParkedPlane(m, x, z);
    }

    private static void ParkedPlane(Model m, float x, float z)
    {
        using var _ = m.At(x, .40f, z, scale: .24f);
        m.Ellipsoid(PlanePaint, 0, 0, 0, .7f, .15f, .14f);
        m.Box(PlanePaint, .1f, 0, 0, .34f, .09f, 1.4f);
        m.Box(PlanePaint, -.6f, .05f, 0, .2f, .07f, .5f, .01f);
        m.Ellipsoid(Accent, .62f, 0, 0, .14f, .12f, .12f);
    }

    /// <summary>A dark back just above the water and a tower.</summary>
    public static void Submarine(Model m, Pose pose)
    {
        m.Ellipsoid(Surface.Hull, 0, -.03f, 0, .92f, .17f, .15f);
        m.Box(Rubber, 0, .12f, 0, 1.36f, .05f, .13f);
        m.Taper(Surface.Hull, .08f, .27f, 0, .4f, .28f, .18f, .8f, .75f, .04f);
        m.Box(Accent, .08f, .3f, 0, .37f, .06f, .175f, .01f);
        m.Rod(Steel, .06f, .4f, 0, .06f, .72f, 0, .022f);
        m.Rod(Steel, .16f, .4f, 0, .16f, .58f, 0, .018f);
        m.Cylinder(Steel, .46f, .17f, 0, .05f, .05f);
        m.Rod(Steel, .46f, .21f, 0, .68f, .24f, 0, .022f);
        m.Rod(Steel, .86f, .08f, 0, .2f, .41f, 0, .008f);
    }

    /// <summary>An open box with a ramp.</summary>
    public static void LandingCraft(Model m, Pose pose)
    {
        m.Box(ShipPaint, 0, .12f, 0, 1.3f, .22f, .58f, .04f);
        m.Box(Wood, .08f, .24f, 0, 1.0f, .26f, .44f).Carves = true;
        using (m.At(.66f, .2f, pitch: 20)) m.Box(ShipPaint, 0, 0, 0, .05f, .34f, .54f);
        m.Box(ShipPaint, -.5f, .32f, 0, .22f, .24f, .3f, .03f);
        Emblem(m, -.5f, .44f, 0, .08f);
    }

    public static void LadenLandingCraft(Model m, Pose pose)
    {
        LandingCraft(m, pose);
        for (int i = 0; i < 6; i++) Soldiers.Passenger(m, pose, -.2f + i / 2 * .24f, .12f, (i % 2 - .5f) * .22f, .8f);
    }

    /// <summary>A freighter: bridge at the back, holds and derricks in front.</summary>
    public static void Freighter(Model m, Pose pose)
    {
        Hull(m, 1.84f, .52f, .28f);
        m.Taper(White, -.5f, .42f, 0, .42f, .3f, .38f, .9f, .9f);
        m.Box(White, -.46f, .61f, 0, .22f, .12f, .44f);
        m.Box(Glass, -.345f, .62f, 0, .01f, .05f, .38f, .002f);
        Funnel(m, -.62f, .56f, .095f, .3f);
        foreach (float x in new[] { -.08f, .42f })
        {
            m.Box(Wood, x, .32f, 0, .3f, .07f, .3f);
            m.Box(Canvas, x, .36f, 0, .24f, .04f, .24f, .01f);
        }
        m.Rod(Brass, .17f, .28f, 0, .17f, .95f, 0, .026f);
        foreach (float x in new[] { -.14f, .48f }) m.Rod(Brass, .17f, .42f, 0, x, .82f, 0, .018f);
        m.Cylinder(Accent, .72f, .29f, 0, .06f, .02f);
    }

    private static void Hull(Model m, float length, float beam, float height, Surface deck = Deck)
    {
        m.Hull(Red, 0, 0, 0, length * .97f, .08f, beam * .94f, 2.3f, .95f);
        m.Hull(ShipPaint, 0, height * .5f + .01f, 0, length, height * .92f, beam, 2.3f, .72f);
        m.Hull(deck, 0, height * .97f, 0, length * .955f, .03f, beam * .88f, 2.3f, 1f);
    }

    private static void Bridge(Model m, float x, float y, float length, float width)
    {
        m.Taper(ShipPaint, x, y, 0, length, .22f, width, .8f, .8f);
        m.Box(ShipPaint, x, y + .165f, 0, .21f, .14f, width * .82f);
        m.Box(Glass, x + .105f, y + .18f, 0, .01f, .05f, width * .7f, .002f);
    }

    private static void Funnel(Model m, float x, float y, float radius, float height)
    {
        m.Cylinder(ShipPaint, x, y + height / 2, 0, radius, height, .02f);
        m.Cylinder(Accent, x, y + height * .72f, 0, radius * 1.06f, height * .16f, .004f);
        m.Cylinder(Soot, x, y + height + .005f, 0, radius * .8f, .03f, .004f);
    }

    private static void Turret(Model m, float x, float y, float scale, float yaw, int barrels, Pose pose)
    {
        using var _ = m.At(x, y, yaw: yaw, scale: scale);
        m.Cylinder(Steel, 0, 0, 0, .10f, .05f);
        m.Taper(ShipPaint, 0, .06f, 0, .22f, .10f, .20f, .8f, .85f);
        for (int i = 0; i < barrels; i++)
            using (m.At(.08f - pose.Recoil * .05f, .07f, (i - (barrels - 1) / 2f) * .058f, pitch: 3))
                m.Rod(Steel, 0, 0, 0, .24f, 0, 0, .02f);
    }
}
