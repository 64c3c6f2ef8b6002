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

    public static void Destroyer(Model m, Pose pose)
    {
        Hull(m, 1.72f, .40f, .20f);
        Bridge(m, .25f, .32f, .34f, .24f);
        Funnel(m, -.02f, .22f, .075f, .28f);
        Funnel(m, -.27f, .22f, .07f, .25f);
        Mast(m, .14f, .5f, .34f);
        Turret(m, .56f, .23f, .8f, 0, 1, pose);
        Turret(m, -.55f, .23f, .8f, 180, 1, pose);
        m.Box(Steel, -.4f, .25f, 0, .06f, .07f, .26f);
        m.Cylinder(Accent, .70f, .205f, 0, .045f, .02f);
    }

    public static void Cruiser(Model m, Pose pose)
    {
        Hull(m, 1.86f, .46f, .23f);
        Bridge(m, .20f, .36f, .5f, .30f);
        Funnel(m, -.10f, .25f, .10f, .32f);
        Mast(m, .12f, .6f, .34f);
        Turret(m, .62f, .26f, 1f, 0, 2, pose);
        Turret(m, -.42f, .30f, 1f, 180, 2, pose);
        Turret(m, -.68f, .26f, 1f, 180, 2, pose);
        m.Cylinder(Accent, .80f, .24f, 0, .05f, .02f);
    }

    public static void Battleship(Model m, Pose pose)
    {
        Hull(m, 2.06f, .60f, .27f);
        m.Taper(ShipPaint, .06f, .40f, 0, .80f, .24f, .44f, .86f, .8f);
        m.Taper(ShipPaint, .18f, .62f, 0, .30f, .28f, .32f, .8f, .8f);
        m.Box(ShipPaint, .18f, .80f, 0, .20f, .14f, .30f);
        m.Box(Glass, .285f, .81f, 0, .01f, .05f, .26f, .002f);
        m.Cylinder(ShipPaint, .16f, .93f, 0, .07f, .14f);
        Funnel(m, -.14f, .42f, .13f, .38f);
        Mast(m, .06f, .8f, .34f);
        Mast(m, -.34f, .5f, .34f);
        Turret(m, .74f, .30f, 1.35f, 0, 3, pose);
        Turret(m, .47f, .40f, 1.35f, 0, 3, pose);
        Turret(m, -.62f, .30f, 1.35f, 180, 3, pose);
        for (int i = 0; i < 3; i++)
            foreach (float side in Sides)
            {
                float x = -.22f + i * .2f;
                m.Cylinder(Steel, x, .34f, side * .25f, .05f, .08f);
                m.Rod(Steel, x, .38f, side * .25f, x + .04f, .44f, side * .34f, .013f);
            }
        m.Cylinder(Accent, .92f, .28f, 0, .055f, .02f);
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

    public static void Submarine(Model m, Pose pose)
    {
        m.Ellipsoid(Surface.Hull, 0, .01f, 0, .96f, .17f, .17f);
        m.Box(ShipPaint, 0, .16f, 0, 1.45f, .05f, .16f);
        m.Taper(ShipPaint, .08f, .30f, 0, .36f, .26f, .17f, .8f, .75f, .04f);
        m.Rod(Steel, .06f, .4f, 0, .06f, .64f, 0, .018f);
        m.Rod(Steel, .15f, .4f, 0, .15f, .56f, 0, .015f);
        m.Cylinder(Steel, .5f, .22f, 0, .05f, .05f);
        m.Rod(Steel, .5f, .26f, 0, .7f, .29f, 0, .02f);
        m.Taper(Surface.Hull, -.84f, .1f, 0, .16f, .16f, .03f, .7f, .8f);
        m.Cylinder(Accent, -.28f, .185f, 0, .055f, .02f);
        m.Rod(Steel, .9f, .14f, 0, .2f, .43f, 0, .008f);
    }

    public static void LandingCraft(Model m, Pose pose)
    {
        m.Box(ShipPaint, 0, .12f, 0, 1.3f, .22f, .58f, .04f);
        m.Box(Wood, .08f, .24f, 0, 1.0f, .26f, .44f).Carves = true;
        using (m.At(.66f, .2f, pitch: 20)) m.Box(ShipPaint, 0, 0, 0, .05f, .34f, .54f);
        m.Box(ShipPaint, -.5f, .32f, 0, .22f, .24f, .3f, .03f);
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

    private static void Hull(Model m, float length, float beam, float height)
    {
        m.Hull(Red, 0, 0, 0, length * .97f, .08f, beam * .94f, 2.3f, .95f);
        m.Hull(ShipPaint, 0, height * .5f + .01f, 0, length, height * .92f, beam, 2.3f, .72f);
        m.Hull(Deck, 0, height * .97f, 0, length * .955f, .03f, beam * .88f, 2.3f, 1f);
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
