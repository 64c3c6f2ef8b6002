using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>What engineers dig and build.</summary>
public static class Fieldworks
{
    /// <summary>A zigzag of dark earth between two rows of sandbags, with duckboards in it.</summary>
    public static void Trench(Model m, Scatter random)
    {
        Vector2[] line = [new(-.84f, .10f), new(-.28f, -.10f), new(.28f, .10f), new(.84f, -.10f)];
        for (int i = 0; i + 1 < line.Length; i++)
        {
            Vector2 from = line[i], way = line[i + 1] - from, middle = from + way / 2;
            float yaw = -MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, length = way.Length();
            using var _ = m.At(middle.X, 0, middle.Y, yaw: yaw);
            m.Box(Soot, 0, .012f, 0, length + .06f, .03f, .3f, .01f);
            for (int plank = 0; plank < 5; plank++)
                m.Box(Wood, (plank - 2) * length / 5, .03f, 0, length / 7, .02f, .14f, .004f);
            foreach (float side in Sides)
            {
                m.Ellipsoid(Trunk, 0, 0, side * .27f, length * .52f, .07f, .12f); // the earth thrown out
                for (int bag = 0; bag < 4; bag++)
                    m.Ellipsoid(Canvas, (bag - 1.5f) * length / 4, .09f + random.Between(0, .02f), side * .23f, length * .125f,
                        .05f, .065f);
            }
        }
    }

    /// <summary>A pillbox that waits for somebody to man it: open slits, no gun, no flag.</summary>
    public static void Casemate(Model m, Scatter random)
    {
        m.Cylinder(Concrete, 0, .17f, 0, .70f, .34f, .05f);
        m.Cylinder(Concrete, 0, .42f, 0, .60f, .16f, .04f);
        m.Cylinder(Concrete, 0, .54f, 0, .46f, .12f, .05f);
        m.Box(Soot, .0f, .42f, .57f, .5f, .08f, .1f, .01f);
        m.Box(Soot, .52f, .42f, .14f, .1f, .08f, .4f, .01f);
        for (int i = 0; i < 9; i++)
            using (m.At(yaw: i * 360f / 14 + 60)) m.Ellipsoid(Canvas, .80f, .06f, 0, .10f, .08f, .19f);
    }

    /// <summary>Something is being built: half a wall behind scaffolding, and a crane over it.</summary>
    public static void Site(Model m, Scatter random)
    {
        m.Box(Concrete, 0, .03f, 0, 1.2f, .06f, .96f);
        m.Box(Concrete, -.1f, .2f, -.3f, .8f, .3f, .1f);
        m.Box(Concrete, -.45f, .15f, 0, .1f, .2f, .5f);
        for (int x = 0; x < 4; x++)
            foreach (float z in new[] { -.14f, .12f }) m.Rod(Wood, -.42f + x * .28f, 0, z, -.42f + x * .28f, .62f, z, .022f);
        foreach (float y in new[] { .3f, .56f }) m.Box(Wood, 0, y, -.01f, 1f, .035f, .32f, .006f);
        m.Rod(Wood, -.42f, .04f, .12f, -.14f, .56f, .12f, .016f);
        m.Rod(Wood, .14f, .56f, .12f, .42f, .04f, .12f, .016f);
        m.Rod(Steel, .62f, 0, -.3f, .62f, 1.1f, -.3f, .04f);
        m.Rod(Steel, .62f, 1.08f, -.3f, -.2f, 1.16f, -.2f, .03f);
        m.Rod(Soot, -.14f, 1.15f, -.2f, -.14f, .86f, -.2f, .01f);
        m.Box(Wood, -.14f, .8f, -.2f, .3f, .08f, .1f);
        for (int i = 0; i < 7; i++)
            m.Ellipsoid(Canvas, -.2f + i % 4 * .17f, .07f + i / 4 * .1f, .44f, .1f, .06f, .08f);
        for (int i = 0; i < 4; i++) m.Box(Trunk, .5f, .05f + i * .05f, .3f, .5f, .045f, .1f, .01f);
    }
}
