using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Headgear, in the frame of the head. Badges are plain cockades.</summary>
public static class Hats
{
    public static void Build(Model m, Face face, Skull skull)
    {
        float w = face.Width;
        switch (face.Headgear)
        {
            case Headgear.PeakedCap:
            case Headgear.NavyCap:
                Peaked(m, w);
                break;
            case Headgear.FieldCap:
                m.Cylinder(Cap, 0, .27f, -.01f, .285f * w, .2f, .05f);
                m.Ellipsoid(Cap, 0, .36f, 0, .265f * w, .07f, .265f);
                m.Rod(CoatTrim, -.25f * w, .19f, .13f, .25f * w, .19f, .13f, .02f);
                Brim(m, Cap, .185f, .26f, .14f);
                Cockade(m, .29f, .275f * MathF.Max(1, w));
                break;
            case Headgear.SideCap:
                using (m.At(.03f, .275f, 0, pitch: -9, roll: -3))
                {
                    m.Taper(Cap, 0, .035f, -.01f, .55f * w, .25f, .60f, .36f, .92f, .07f);
                    m.Taper(CoatTrim, 0, -.035f, -.005f, .58f * w, .13f, .625f, .86f, .97f, .04f);
                }
                Cockade(m, .260f, .320f);
                break;
            case Headgear.Helmet:
                m.Ellipsoid(Cap, 0, .23f, -.02f, .325f, .26f, .335f);
                using (m.At(0, .19f, -.02f, roll: -3)) m.Ellipsoid(Cap, 0, 0, 0, .35f, .035f, .365f);
                ChinStrap(m, w, skull);
                using (m.At(.2f, .3f, .215f, yaw: 42, roll: 66)) m.Cylinder(Accent, 0, 0, 0, .05f, .03f);
                break;
            case Headgear.BrimmedHelmet:
                m.Ellipsoid(Cap, 0, .25f, -.02f, .31f, .19f, .32f);
                using (m.At(0, .235f, -.02f, roll: -4)) m.Ellipsoid(Cap, 0, 0, 0, .43f, .035f, .44f);
                ChinStrap(m, w, skull);
                break;
            case Headgear.Beret:
                m.Cylinder(Tie, 0, .195f, -.015f, .285f * w, .05f, .02f);
                m.Blend = .04f;
                using (m.At(-.05f, .29f, -.02f, pitch: 11, roll: -3)) m.Ellipsoid(Accent, 0, 0, 0, .36f, .125f, .34f);
                m.Ellipsoid(Accent, -.26f, .22f, .02f, .13f, .08f, .2f);
                m.Blend = 0;
                m.Ellipsoid(Gold, .13f, .275f, .285f, .045f, .05f, .02f);
                break;
            case Headgear.FurHat:
                m.Blend = .05f;
                for (int i = 0; i < 16; i++)
                {
                    (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 16);
                    m.Ellipsoid(Fur, sin * .255f, .26f, cos * .245f - .01f, .09f, .12f, .09f);
                }
                m.Blend = 0;
                m.Ellipsoid(Cap, 0, .34f, -.02f, .26f, .14f, .26f);
                foreach (float side in Sides) m.Ellipsoid(Fur, side * .30f, .10f, -.04f, .06f, .16f, .1f);
                Cockade(m, .28f, .325f);
                break;
            case Headgear.TankerCap:
                m.Ellipsoid(CoatTrim, 0, .18f, -.03f, .295f * w, .225f, .30f);
                for (int i = -1; i <= 1; i++) // padded ridges
                    m.Ellipsoid(Cap, i * .15f * w, .27f - MathF.Abs(i) * .02f, -.04f, .055f, .19f - MathF.Abs(i) * .03f, .31f);
                m.Rod(Cap, -.25f * w, .20f, .12f, 0, .205f, .262f, .042f);
                m.Rod(Cap, .25f * w, .20f, .12f, 0, .205f, .262f, .042f);
                foreach (float side in Sides) m.Ellipsoid(Cap, side * .285f * w, -.01f, 0, .05f, .13f, .1f);
                ChinStrap(m, w, skull);
                break;
            case Headgear.PilotCap:
                m.Ellipsoid(Cap, 0, .175f, -.05f, .295f * w, .245f, .31f);
                foreach (float side in Sides)
                {
                    m.Ellipsoid(Cap, side * .275f * w, -.04f, -.01f, .05f, .13f, .1f);
                    m.Ellipsoid(Steel, side * .095f, .255f, .232f, .095f, .06f, .05f); // goggles pushed up
                    m.Ellipsoid(Glass, side * .095f, .255f, .262f, .073f, .044f, .03f);
                }
                using (m.At(0, .235f, -.03f, roll: 10)) m.Cylinder(Tie, 0, 0, 0, .283f * w, .03f, .01f);
                break;
            case Headgear.FeatherHat:
                m.Ellipsoid(Cap, 0, .25f, -.01f, .285f * w, .235f, .30f);
                m.Ellipsoid(CoatTrim, 0, .235f, -.01f, .292f * w, .04f, .307f);
                using (m.At(0, .19f, -.01f, pitch: -5, roll: 7)) m.Ellipsoid(Cap, 0, 0, 0, .39f * w, .028f, .41f);
                Cockade(m, .285f, .295f);
                for (int i = 0; i < 5; i++) // one long feather
                    m.Rod(Plume, .235f + i * .008f, .24f + i * .075f, .12f - i * .035f, .245f + i * .012f, .33f + i * .075f, .08f - i * .035f,
                        .026f + MathF.Sin(i * .8f) * .010f, .018f);
                break;
            case Headgear.PlumedHelmet:
                m.Ellipsoid(Cap, 0, .23f, -.02f, .31f, .25f, .325f);
                using (m.At(0, .185f, -.02f, roll: -3)) m.Ellipsoid(Cap, 0, 0, 0, .345f, .032f, .365f);
                ChinStrap(m, w, skull);
                m.Blend = .015f;
                for (int i = 0; i < 16; i++) // cock's feathers fall over the ear
                {
                    float fan = i * 2.4f % 1, row = i / 16f;
                    float tipX = .35f + fan * .10f + row * .03f, tipY = .22f - row * .34f + fan * .16f, tipZ = .15f - fan * .24f;
                    m.Rod(Plume, .26f, .33f - row * .06f, .10f - fan * .1f, tipX, tipY, tipZ, .038f, .010f);
                }
                m.Blend = 0;
                Cockade(m, .26f, .315f);
                break;
            case Headgear.FleeceHat:
                m.Blend = .02f;
                for (int row = 0; row < 4; row++)
                    for (int i = 0; i < 18; i++)
                    {
                        (float sin, float cos) = MathF.SinCos((i + row % 2 * .5f) * MathF.Tau / 18);
                        float wide = .262f + row * .011f;
                        m.Ball(Fur, sin * wide * w, .205f + row * .075f, cos * wide - .01f, .062f);
                    }
                m.Blend = 0;
                m.Cylinder(Accent, 0, .44f, -.01f, .27f * w, .09f, .03f);
                Cockade(m, .32f, .338f);
                break;
        }
        if (face.HasBandage)
            using (m.At(0, .165f, -.01f, pitch: 7, roll: 3)) m.Cylinder(Shirt, 0, 0, 0, .292f * w, .075f, .025f);
        if (face.HasHeadphones) Headphones(m, w);
    }

    private static void Headphones(Model m, float w)
    {
        const int Segments = 10;
        for (int i = 0; i < Segments; i++)
        {
            (float sin, float cos) = MathF.SinCos((i / (float)Segments - .5f) * MathF.PI);
            (float nextSin, float nextCos) = MathF.SinCos(((i + 1) / (float)Segments - .5f) * MathF.PI);
            m.Rod(Steel, sin * .325f * w, .02f + cos * .42f, -.01f, nextSin * .325f * w, .02f + nextCos * .42f, -.01f, .019f);
        }
        foreach (float side in Sides)
            using (m.At(side * .315f * w, 0, .005f, pitch: 90)) m.Cylinder(Tie, 0, 0, 0, .095f, .075f, .03f);
    }

    private static void Peaked(Model m, float w)
    {
        m.Cylinder(CapBand, 0, .235f, -.005f, .290f * w, .105f, .02f);
        m.Cylinder(Tie, 0, .185f, -.005f, .294f * w, .03f);
        m.Blend = .05f;
        using (m.At(0, .36f, -.02f, roll: -10))
        {
            m.Ellipsoid(Cap, 0, 0, -.01f, .40f, .095f, .37f);
            m.Ellipsoid(Cap, 0, .05f, .09f, .28f, .09f, .21f);
        }
        m.Blend = 0;
        Brim(m, Surface.Visor, .18f, .25f * w, .15f);
        for (int i = -3; i < 3; i++) // the cord over the visor
        {
            (float sin, float cos) = MathF.SinCos(i * .28f);
            (float nextSin, float nextCos) = MathF.SinCos((i + 1) * .28f);
            m.Rod(Gold, sin * .298f * w, .198f, cos * .298f * w, nextSin * .298f * w, .198f, nextCos * .298f * w, .012f);
        }
        Cockade(m, .245f, .288f * MathF.Max(1, w));
        m.Ellipsoid(Gold, 0, .375f, .335f, .055f, .035f, .03f);
    }

    private static void Brim(Model m, Surface surface, float y, float width, float depth)
    {
        using (m.At(0, y, .235f, roll: 20)) m.Ellipsoid(surface, 0, 0, 0, width, .02f, depth);
    }

    private static void Cockade(Model m, float y, float z)
    {
        m.Ellipsoid(Gold, 0, y, z, .042f, .042f, .02f);
        m.Ellipsoid(Accent, 0, y, z + .016f, .02f, .02f, .014f);
    }

    private static void ChinStrap(Model m, float w, Skull skull)
    {
        foreach (float side in Sides)
        {
            var jaw = new Vector2(side * .188f * w, -.135f);
            skull.Trace(m, CoatTrim, new(side * .232f * w, .12f), jaw, .010f);
            skull.Trace(m, CoatTrim, jaw, new(0, skull.ChinY + .008f), .010f);
        }
    }
}
