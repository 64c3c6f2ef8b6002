using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Wheeled and half-tracked vehicles.</summary>
public static class Vehicles
{
    public static void Motorcycle(Model m, Pose pose)
    {
        using var _ = m.At(scale: 1.2f);
        foreach (float end in Sides) m.Axle(Rubber, end * .33f, .17f, -.1f, .17f, .09f, .03f);
        m.Axle(Rubber, -.1f, .15f, .36f, .15f, .09f, .03f);
        m.Rod(Paint, -.3f, .3f, -.1f, .2f, .36f, -.1f, .08f, .1f);
        m.Box(Steel, 0, .2f, -.1f, .26f, .2f, .14f, .04f);
        m.Ellipsoid(Paint, .02f, .26f, .32f, .36f, .16f, .17f); // side-car
        m.Rod(Steel, .27f, .2f, -.1f, .2f, .52f, -.1f, .022f);
        m.Rod(Steel, .2f, .52f, -.26f, .2f, .52f, .06f, .02f);
        m.Rod(Steel, .1f - pose.Recoil * .06f, .46f, .32f, .55f - pose.Recoil * .06f, .5f, .32f, .024f);
        Soldiers.Crewman(m, pose, -.1f, -.1f, 1.05f);
        Soldiers.Passenger(m, pose, -.08f, .35f, .32f);
    }

    public static void ArmouredCar(Model m, Pose pose)
    {
        foreach (float x in new[] { .42f, -.05f, -.42f })
            foreach (float side in Sides) Wheel(m, x, side * .3f, .17f, .13f);
        m.Taper(Paint, 0, .34f, 0, 1.3f, .3f, .58f, .78f, .72f);
        m.Taper(Paint, .05f, .57f, 0, .5f, .2f, .44f, .7f, .7f);
        using (m.At(.1f - pose.Recoil * .06f, .58f, pitch: pose.Elevation(3))) m.Rod(Steel, .1f, 0, 0, .56f, 0, 0, .035f);
        Emblem(m, 0, .68f, 0, .1f);
        m.Box(Canvas, -.52f, .44f, 0, .16f, .12f, .34f, .04f);
    }

    /// <summary>The same hull as the armoured car under a big frame aerial.</summary>
    public static void RadioCar(Model m, Pose pose)
    {
        foreach (float x in new[] { .38f, -.38f })
            foreach (float side in Sides) Wheel(m, x, side * .3f, .19f, .14f);
        m.Taper(Paint, .42f, .38f, 0, .42f, .26f, .5f, .8f, .8f);
        m.Taper(Paint, -.14f, .46f, 0, .86f, .46f, .62f, .92f, .84f, .03f);
        m.Box(Glass, .27f, .52f, 0, .03f, .1f, .4f, .01f);
        m.Box(DarkPaint, -.14f, .71f, 0, .5f, .04f, .34f, .01f);
        Emblem(m, .1f, .70f, 0, .09f);
        foreach (float side in Sides)
        {
            m.Rod(Brass, -.52f, .98f, side * .27f, .3f, .98f, side * .27f, .024f);
            foreach (float x in new[] { -.5f, .28f }) m.Rod(Steel, x, .66f, side * .25f, x, .98f, side * .27f, .018f);
        }
        m.Rod(Brass, -.52f, .98f, -.27f, -.52f, .98f, .27f, .024f);
        m.Rod(Brass, .3f, .98f, -.27f, .3f, .98f, .27f, .024f);
        m.Rod(Steel, -.45f, .7f, 0, -.45f, 1.5f, 0, .02f, .008f);
        m.Ball(Accent, -.45f, 1.5f, 0, .045f);
    }

    public static void HalfTrack(Model m, Pose pose)
    {
        foreach (float side in Sides)
        {
            Wheel(m, .52f, side * .27f, .17f, .13f);
            m.Box(Rubber, -.25f, .17f, side * .28f, .82f, .3f, .18f, .13f);
            for (int i = 0; i < 4; i++) m.Axle(DarkPaint, -.52f + i * .18f, .15f, side * .34f, .095f, .1f);
        }
        m.Taper(Paint, .52f, .40f, 0, .44f, .24f, .42f, .86f, .8f, .03f);
        m.Taper(Paint, -.2f, .46f, 0, 1.04f, .34f, .64f, 1.02f, 1.1f, .02f);
        m.Box(Wood, -.26f, .60f, 0, .82f, .3f, .5f).Carves = true;
        for (int i = 0; i < 3; i++)
            foreach (float side in Sides) Soldiers.Passenger(m, pose, -.54f + i * .25f, .40f, side * .15f);
        m.Box(Steel, .12f, .68f, 0, .04f, .18f, .26f, .01f);
        m.Rod(Steel, 0, .74f, 0, .42f - pose.Recoil * .05f, .77f, 0, .026f);
        Emblem(m, .5f, .53f, 0, .08f);
    }

    public static void Truck(Model m, Pose pose)
    {
        Lorry(m);
        m.Box(Paint, -.32f, .38f, 0, .92f, .18f, .62f, .01f);
        m.Box(Canvas, -.32f, .60f, 0, .86f, .40f, .58f, .16f);
        for (int i = 0; i < 4; i++) m.Box(Canvas, -.62f + i * .2f, .61f, 0, .03f, .42f, .60f, .016f);
        Emblem(m, -.32f, .80f, 0, .13f);
    }

    /// <summary>Open bed with crates, shells and oil drums.</summary>
    public static void SupplyTruck(Model m, Pose pose)
    {
        Lorry(m);
        m.Box(Wood, -.32f, .34f, 0, .92f, .08f, .62f, .01f);
        foreach (float side in Sides) m.Box(Wood, -.32f, .43f, side * .3f, .92f, .13f, .03f, .006f);
        m.Box(Wood, -.62f, .52f, -.12f, .26f, .26f, .3f);
        m.Box(Accent, -.62f, .655f, -.12f, .27f, .02f, .08f, .004f);
        m.Box(Wood, -.62f, .48f, .18f, .24f, .18f, .2f);
        for (int i = 0; i < 4; i++)
        {
            float x = -.34f + i / 2 * .23f, z = (i % 2 - .5f) * .27f;
            m.Cylinder(Red, x, .53f, z, .105f, .3f, .015f);
            m.Cylinder(Steel, x, .55f, z, .11f, .025f, .004f);
        }
    }

    public static void RadarTruck(Model m, Pose pose)
    {
        Lorry(m);
        m.Box(Paint, -.32f, .46f, 0, .92f, .32f, .6f, .03f);
        m.Box(DarkPaint, -.32f, .63f, 0, .7f, .04f, .44f, .01f);
        m.Cylinder(Steel, -.32f, .72f, 0, .1f, .18f);
        using (m.At(-.32f, .94f, 0, pitch: 22))
        {
            m.Ellipsoid(White, 0, 0, 0, .13f, .37f, .42f);
            m.Ellipsoid(SandWall, .085f, 0, 0, .14f, .33f, .38f).Carves = true;
            m.Rod(Steel, 0, 0, 0, .27f, 0, 0, .022f);
            m.Ball(Red, .28f, 0, 0, .05f);
        }
    }

    public static void RocketLauncher(Model m, Pose pose)
    {
        Lorry(m);
        m.Box(Paint, -.32f, .33f, 0, .85f, .06f, .58f, .01f);
        using var _ = m.At(-.42f, .42f, pitch: pose.Elevation(24));
        bool isLoaded = pose.Recoil < .5f;
        for (int i = 0; i < 4; i++)
        {
            float z = (i - 1.5f) * .15f;
            m.Box(Steel, .12f, .06f, z, 1.05f, .06f, .03f, .004f);
            if (!isLoaded) continue;
            m.Rod(DarkPaint, -.1f, .15f, z, .46f, .15f, z, .052f);
            m.Rod(Accent, .44f, .15f, z, .56f, .15f, z, .05f, .01f);
        }
        foreach (float x in new[] { -.28f, .36f }) m.Box(Steel, x, .03f, 0, .05f, .06f, .58f, .01f);
    }
}
