using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Works so large that they cover a tile and all six round it.</summary>
public static class Citadels
{
    private const float Radius = 2.3f;

    /// <summary>A six-sided wall with towers, barracks in its yard, and in the middle a keep with heavy guns.</summary>
    public static void Citadel(Model m, Scatter random)
    {
        m.Cylinder(Stone, 0, .02f, 0, Radius * .96f, .05f);
        for (int side = 0; side < 6; side++)
            using (m.At(yaw: side * 60))
            {
                m.Taper(Stone, Radius * .866f, .2f, 0, .36f, .4f, Radius, .7f, 1, .02f);
                for (int i = 0; i < 9; i++) m.Box(Concrete, Radius * .866f + .06f, .44f, (i - 4) * .25f, .12f, .1f, .14f, .01f);
                using (m.At(yaw: 30)) Tower(m, Radius);
            }
        for (int i = 0; i < 6; i++)
            using (m.At(yaw: i * 60 + 30)) Towns.House(m, 1.3f, 0, .3f, .42f, .24f, i % 2 == 0 ? DarkRoof : Roof, SandWall);
        m.Taper(Concrete, 0, .3f, 0, 1.5f, .6f, 1.5f, .82f, .82f, .04f);
        m.Taper(Stone, 0, .68f, 0, 1.1f, .2f, 1.1f, .9f, .9f, .03f);
        Turret(m, -.12f, .8f, -.14f, .34f, 1.25f);
        foreach (float side in Sides) Turret(m, side * .46f, .6f, .5f, .17f, .6f);
        m.Rod(Steel, -.42f, .7f, -.4f, -.42f, 1.5f, -.4f, .02f);
    }

    /// <summary>What a bombardment leaves of it.</summary>
    public static void Ruins(Model m, Scatter random)
    {
        m.Cylinder(Stone, 0, .02f, 0, Radius * .96f, .05f);
        for (int side = 0; side < 6; side++)
            using (m.At(yaw: side * 60))
                for (int i = 0; i < 7; i++)
                {
                    float height = random.Between(.08f, .42f);
                    m.Box(i % 3 == 0 ? Soot : Stone, Radius * .866f, height / 2, (i - 3) * .32f, .3f, height, .29f, .02f);
                }
        m.Taper(Concrete, .1f, .2f, 0, 1.4f, .4f, 1.4f, .7f, .6f, .04f);
        for (int i = 0; i < 70; i++)
        {
            float angle = random.Between(0, 360), distance = Radius * .9f * MathF.Sqrt(random.Between(.02f, 1));
            using (m.At(yaw: angle))
            using (m.At(distance, .05f, 0, yaw: random.Between(0, 90), roll: random.Between(-24, 24)))
                m.Box(i % 3 == 0 ? Soot : i % 3 == 1 ? Stone : Concrete, 0, 0, 0,
                    random.Between(.1f, .34f), random.Between(.06f, .2f), random.Between(.1f, .28f), .01f);
        }
    }

    private static void Tower(Model m, float away)
    {
        m.Cylinder(Stone, away, .3f, 0, .3f, .6f, .03f);
        m.Cylinder(Concrete, away, .62f, 0, .34f, .08f);
        m.Cylinder(Soot, away, .64f, 0, .24f, .08f);
    }

    private static void Turret(Model m, float x, float y, float z, float radius, float reach)
    {
        m.Cylinder(Steel, x, y, z, radius * 1.15f, .08f);
        m.Ellipsoid(Steel, x, y + .02f, z, radius, radius * .85f, radius);
        foreach (float side in Sides)
            m.Rod(Steel, x, y + radius * .4f, z + side * radius * .3f,
                x + reach * .8f, y + radius * .55f, z + side * radius * .3f + reach * .45f, radius * .17f, radius * .13f);
    }
}
