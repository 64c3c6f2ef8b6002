using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Pieces that many miniatures share.</summary>
public static class Parts
{
    /// <summary>Left and right, for parts that come in pairs.</summary>
    public static readonly float[] Sides = [-1, 1];

    public static void Tracks(Model m, float length, float height, float spread, float width, int wheels)
    {
        foreach (float side in Sides)
        {
            float z = side * spread;
            m.Box(Rubber, 0, height * .5f, z, length, height, width, height * .42f);
            for (int i = 0; i < wheels; i++)
            {
                float x = (i - (wheels - 1) / 2f) * (length - height) / (wheels - 1 + .01f);
                m.Axle(DarkPaint, x, height * .42f, z + side * width * .30f, height * .36f, width * .5f, .015f);
            }
            int links = (int)(length / .085f);
            for (int i = 0; i < links; i++)
                m.Box(Steel, (i - (links - 1) / 2f) * (length - height * .6f) / links, height * .99f, z,
                    .035f, .025f, width * .96f, .004f);
        }
    }

    public static void Wheel(Model m, float x, float z, float radius, float width)
    {
        m.Axle(Rubber, x, radius, z, radius, width, .03f);
        m.Axle(Paint, x, radius, z + MathF.Sign(z) * width * .3f, radius * .52f, width * .55f);
    }

    /// <summary>The camp's colour in a white ring, or a red star with a light edge; readable from above.</summary>
    public static void Emblem(Model m, float x, float y, float z, float radius)
    {
        if (m.Camp == Camp.Ussr)
        {
            m.Star(White, x, y, z, radius * 1.85f, .012f);
            m.Star(Accent, x, y + .006f, z, radius * 1.45f, .014f);
            return;
        }
        m.Cylinder(White, x, y, z, radius, .012f, .002f);
        m.Cylinder(Accent, x, y + .006f, z, radius * .72f, .014f, .002f);
    }

    /// <summary>Chassis, bonnet and cab of every lorry; the load area reaches from -0.78 to 0.14.</summary>
    public static void Lorry(Model m)
    {
        foreach (float x in new[] { .48f, -.18f, -.46f })
            foreach (float side in Sides) Wheel(m, x, side * .27f, .16f, .12f);
        m.Box(DarkPaint, 0, .25f, 0, 1.35f, .10f, .42f);
        m.Taper(Paint, .62f, .37f, 0, .32f, .24f, .44f, .86f, .8f, .03f);
        m.Taper(Paint, .34f, .50f, 0, .34f, .44f, .56f, .86f, .86f, .03f);
        m.Box(Glass, .48f, .58f, 0, .06f, .15f, .42f, .01f);
    }

    public static void Mast(Model m, float x, float y, float height, float z = 0)
    {
        m.Rod(Steel, x, y, z, x, y + height, z, .014f);
        m.Rod(Steel, x, y + height * .7f, z - .1f, x, y + height * .7f, z + .1f, .010f);
    }

    public static void Flag(Model m, float x, float y, float z, float height = .62f)
    {
        m.Rod(Steel, x, y, z, x, y + height, z, .018f);
        for (int i = 0; i < 6; i++)
        {
            float along = i / 5f;
            m.Box(Accent, x + .04f + i * .06f, y + height - .11f - .015f * along, z + MathF.Sin(along * 5f) * .03f,
                .075f, .21f, .022f, .006f);
        }
    }
}
