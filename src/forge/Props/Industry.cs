using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Buildings that produce, carry or watch.</summary>
public static class Industry
{
    public static void Factory(Model m, Scatter random)
    {
        m.Box(SandWall, -.1f, .18f, .1f, 1.1f, .36f, .6f, .01f);
        for (int i = 0; i < 4; i++) // saw-tooth roof with lit windows
            using (m.At(-.51f + i * .275f, .44f, .1f))
            {
                using (m.At(pitch: -24)) m.Box(DarkRoof, 0, 0, 0, .29f, .06f, .64f, .006f);
                m.Box(Glow, -.115f, 0, 0, .012f, .12f, .58f, .002f);
            }
        for (int i = 0; i < 6; i++) m.Box(i % 3 == 0 ? Glow : Soot, -.52f + i * .17f, .2f, .40f, .09f, .12f, .012f, .002f);
        for (int i = 0; i < 2; i++) Chimney(m, .56f, -.1f - i * .36f, .92f - i * .1f);
        m.Box(Wall, -.35f, .16f, -.42f, .5f, .32f, .3f, .01f);
        m.Box(Roof, -.35f, .34f, -.42f, .54f, .05f, .34f, .01f);
        m.Box(Wood, .5f, .07f, .4f, .2f, .14f, .2f);
        m.Box(Wood, .68f, .06f, .3f, .14f, .12f, .14f);
    }

    public static void SteelMill(Model m, Scatter random)
    {
        m.Box(SandWall, -.3f, .2f, 0, .62f, .4f, .8f, .01f);
        m.Taper(DarkRoof, -.3f, .47f, 0, .68f, .16f, .86f, .1f, 1, .004f);
        m.Cylinder(Steel, .36f, .32f, -.25f, .22f, .64f, .03f); // blast furnace
        m.Rod(Steel, .36f, .6f, -.25f, .36f, .86f, -.25f, .18f, .08f);
        m.Rod(Steel, .36f, .84f, -.25f, -.2f, .55f, -.25f, .04f);
        m.Box(Glow, .36f, .08f, -.03f, .14f, .12f, .03f, .004f);
        Chimney(m, .7f, .1f, .8f);
        for (int i = 0; i < 5; i++) m.Box(Steel, .35f, .04f + i / 2 * .07f, .42f + i % 2 * .12f, .4f, .06f, .09f, .01f);
    }

    public static void OilWell(Model m, Scatter random)
    {
        using (m.At(-.3f, 0, -.2f))
        {
            for (int leg = 0; leg < 4; leg++)
            {
                float x = leg % 2 * 2 - 1, z = leg / 2 * 2 - 1;
                m.Rod(Steel, x * .24f, 0, z * .24f, x * .05f, 1.0f, z * .05f, .022f);
            }
            for (int ring = 1; ring < 4; ring++)
            {
                float half = .24f - .19f * ring / 4f, y = ring * .25f;
                foreach (float side in Sides)
                {
                    m.Box(Steel, 0, y, side * half, half * 2, .025f, .025f, .004f);
                    m.Box(Steel, side * half, y, 0, .025f, .025f, half * 2, .004f);
                }
            }
            m.Box(Brass, 0, 1.02f, 0, .18f, .07f, .18f);
        }
        foreach (var (x, z, radius, height) in new[] { (.42f, -.25f, .26f, .32f), (.34f, .34f, .2f, .26f) })
        {
            m.Cylinder(White, x, height / 2, z, radius, height);
            m.Cylinder(Accent, x, height * .81f, z, radius + .004f, .05f);
        }
        m.Rod(Brass, -.3f, .05f, -.1f, .2f, .05f, .2f, .03f);
        Towns.House(m, -.36f, .42f, .34f, .24f, .2f, Roof, Wall);
    }

    /// <summary>Tents and crates behind sandbags: a field supply depot.</summary>
    public static void Depot(Model m, Scatter random)
    {
        foreach (float x in new[] { -.42f, .14f })
        {
            m.Taper(Canvas, x, .2f, -.3f, .46f, .4f, .56f, .06f, 1, .01f);
            m.Taper(Soot, x, .12f, -.005f, .16f, .24f, .03f, .1f, 1, .004f);
        }
        for (int i = 0; i < 6; i++)
            m.Box(Wood, -.5f + i % 3 * .24f, .09f + i / 3 * .17f, .34f, .21f, .16f, .2f);
        for (int i = 0; i < 5; i++)
            m.Cylinder(i % 2 == 0 ? Red : DarkRoof, .32f + i % 3 * .17f, .12f, .24f + i / 3 * .17f, .075f, .24f);
        for (int i = 0; i < 9; i++) m.Ellipsoid(Canvas, -.72f + i * .18f, .05f, .66f, .11f, .07f, .07f);
        Flag(m, .62f, 0, -.24f, .8f);
    }

    public static void Airport(Model m, Scatter random)
    {
        m.Box(Tar, 0, .005f, .16f, 1.72f, .03f, .40f, .01f);
        for (int i = 0; i < 6; i++) m.Box(White, -.65f + i * .26f, .022f, .16f, .14f, .01f, .03f, .002f);
        for (int i = 0; i < 2; i++)
        {
            m.Barrel(DarkRoof, -.42f + i * .56f, .06f, -.40f, .26f, .48f);
            m.Box(Soot, -.42f + i * .56f, .1f, -.14f, .34f, .2f, .02f, .004f);
        }
        m.Box(Wall, .62f, .26f, -.36f, .17f, .52f, .17f, .01f); // control tower
        m.Taper(Glass, .62f, .58f, -.36f, .22f, .14f, .22f, 1.2f, 1.2f, .005f);
        m.Box(Roof, .62f, .67f, -.36f, .30f, .04f, .30f, .008f);
    }

    public static void Seaport(Model m, Scatter random)
    {
        m.Box(Concrete, 0, .06f, -.3f, 1.6f, .12f, .6f);
        foreach (float side in Sides) m.Box(Wood, side * .35f, .06f, .32f, .2f, .07f, .8f);
        Towns.House(m, -.45f, -.42f, .56f, .28f, .3f, Roof, SandWall);
        m.Rod(Accent, .3f, .1f, -.2f, .3f, .8f, -.2f, .035f); // crane
        m.Rod(Accent, .12f, .72f, -.2f, .85f, .84f, .1f, .028f);
        m.Rod(Steel, .8f, .8f, .08f, .8f, .4f, .08f, .01f);
        m.Box(Wood, .8f, .36f, .08f, .12f, .1f, .12f);
        for (int i = 0; i < 4; i++)
            m.Box(i % 2 == 0 ? Wood : Roof, .45f + i % 2 * .2f, .18f, -.45f + i / 2 * .14f, .17f, .12f, .11f);
    }

    public static void Barracks(Model m, Scatter random)
    {
        for (int i = 0; i < 3; i++)
            using (m.At(0, 0, -.46f + i * .42f))
            {
                m.Barrel(DarkPaint, -.05f, 0, 0, .19f, .92f);
                m.Box(SandWall, .42f, .09f, 0, .02f, .16f, .14f);
                for (int rib = 0; rib < 5; rib++) m.Barrel(Paint, -.42f + rib * .2f, 0, 0, .197f, .02f, .004f);
            }
        Flag(m, .62f, 0, .1f, .8f);
        m.Box(Canvas, .62f, .05f, -.3f, .2f, .1f, .3f, .04f);
    }

    public static void RadarStation(Model m, Scatter random)
    {
        m.Box(SandWall, 0, .14f, .1f, .6f, .28f, .5f, .01f);
        m.Box(DarkRoof, 0, .29f, .1f, .64f, .04f, .54f, .01f);
        m.Cylinder(Steel, 0, .42f, 0, .08f, .3f);
        using (m.At(0, .74f, .02f, yaw: -46, pitch: 26))
        {
            m.Ellipsoid(White, 0, 0, 0, .12f, .34f, .34f);
            m.Ellipsoid(SandWall, .07f, 0, 0, .13f, .30f, .30f).Carves = true;
            m.Rod(Steel, 0, 0, 0, .24f, 0, 0, .02f);
            m.Ball(Red, .25f, 0, 0, .04f);
        }
        Mast(m, -.4f, 0, 1.1f);
    }

    private static void Chimney(Model m, float x, float z, float height)
    {
        m.Rod(Roof, x, 0, z, x, height, z, .085f, .06f);
        m.Cylinder(White, x, height - .12f, z, .074f, .06f);
    }
}
