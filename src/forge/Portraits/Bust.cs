using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>A general as a painted lead bust. Here +z looks at the viewer and +x is the viewer's right.</summary>
public static class Bust
{
    public static Model Build(Face face)
    {
        var m = new Model();
        Shoulders(m, face);
        using (m.At(0, .98f, .02f, yaw: face.Turn, scale: face.IsWoman ? 1.02f : 1.08f))
        {
            Head(m, face);
            Eyes(m, face);
            Mouth(m, face);
            Wrinkles(m, face);
            Hair(m, face);
            Whiskers(m, face);
            Belongings(m, face);
            Hats.Build(m, face);
        }
        return m;
    }

    private static void Shoulders(Model m, Face face)
    {
        float build = face.IsWoman ? .88f : 1;
        m.Blend = .12f;
        m.Ellipsoid(Coat, 0, .30f, -.05f, .76f * build, .32f, .36f);
        m.Ellipsoid(Coat, 0, .05f, -.02f, .70f * build, .40f, .38f);
        m.Blend = 0;

        if (face.Headgear == Headgear.PilotCap) FurCollar(m);
        else if (face.Camp == Camp.Ussr && face.Headgear != Headgear.NavyCap) StandCollar(m);
        else OpenCollar(m);

        foreach (float side in Sides)
            using (m.At(side * .55f * build, .55f, -.04f, pitch: side * -22))
            {
                m.Box(Gold, 0, 0, 0, .32f, .05f, .22f);
                m.Box(Accent, 0, .02f, 0, .28f, .045f, .06f, .01f);
                m.Ball(Gold, side * -.1f, .04f, 0, .035f);
            }
        for (int i = 0; i < face.Medals; i++)
        {
            float x = .22f + i * .105f, z = .365f - i * .032f;
            m.Box(i % 2 == 0 ? Accent : CoatTrim, x, .27f - i * .012f, z, .085f, .07f, .03f, .006f);
            using (m.At(x, .19f - i * .012f, z + .02f, roll: 90)) m.Cylinder(Gold, 0, 0, 0, .042f, .03f);
        }
        for (int i = 0; i < 2; i++) m.Ball(Gold, 0, .17f - i * .13f, .385f, .028f);
    }

    private static void OpenCollar(Model m)
    {
        using (m.At(0, .44f, .24f, roll: -29))
        {
            m.Box(Shirt, 0, 0, .02f, .24f, .32f, .05f);
            m.Taper(Tie, 0, -.03f, .055f, .085f, .26f, .03f, .7f, 1, .01f);
            m.Box(Tie, 0, .1f, .06f, .085f, .06f, .04f, .015f);
        }
        foreach (float side in Sides)
            using (m.At(side * .17f, .40f, .27f, yaw: side * 14, pitch: side * -24, roll: -24))
            {
                m.Box(CoatTrim, 0, 0, 0, .14f, .42f, .05f);
                m.Box(Accent, 0, .10f, .03f, .09f, .14f, .025f, .01f);
                m.Box(Gold, 0, .10f, .045f, .03f, .08f, .02f, .006f);
            }
    }

    private static void StandCollar(Model m)
    {
        m.Cylinder(CoatTrim, 0, .60f, -.02f, .215f, .15f, .03f);
        foreach (float side in Sides)
            using (m.At(side * .105f, .585f, .175f, yaw: side * 30, roll: -8))
            {
                m.Box(Accent, 0, 0, 0, .12f, .09f, .03f, .01f);
                m.Box(Gold, 0, 0, .015f, .085f, .02f, .02f, .006f);
            }
        m.Box(CoatTrim, 0, .32f, .33f, .07f, .4f, .05f);
    }

    private static void FurCollar(Model m)
    {
        m.Blend = .05f;
        for (int i = 0; i < 11; i++)
        {
            float angle = (i - 5) * .36f;
            m.Ball(CoatTrim, MathF.Sin(angle) * .30f, .50f - MathF.Cos(angle) * .05f, MathF.Cos(angle) * .26f - .02f, .1f);
        }
        m.Blend = 0;
        m.Ellipsoid(Shirt, 0, .50f, .24f, .17f, .07f, .1f); // scarf
        m.Ellipsoid(Shirt, .02f, .40f, .32f, .07f, .12f, .04f);
        m.Rod(Steel, 0, .36f, .37f, 0, .02f, .40f, .013f);
    }

    private static void Head(Model m, Face face)
    {
        float w = face.Width;
        m.Blend = .07f;
        m.Rod(Skin, 0, -.44f, -.05f, 0, -.15f, -.04f, face.IsWoman ? .115f : .155f * w);
        m.Ellipsoid(Skin, 0, .07f, -.02f, .265f * w, .31f, .28f);
        m.Ellipsoid(Skin, 0, -.11f, .05f, .205f * w * (.5f + .5f * face.Chin), .19f, .20f);
        m.Ellipsoid(Skin, 0, -.235f, .13f, .10f * face.Chin, .065f, .08f);
        foreach (float side in Sides) m.Ellipsoid(Skin, side * .135f * w, -.04f, .155f, .085f, .065f, .07f);

        m.Blend = .045f;
        m.Rod(Skin, 0, .065f, .255f, 0, -.045f, .265f + .06f * face.Nose, .028f, .044f * face.Nose);
        foreach (float side in Sides) m.Ellipsoid(Skin, side * .036f * face.Nose, -.055f, .285f, .031f, .025f, .03f);
        m.Blend = .02f;
        foreach (float side in Sides) m.Ellipsoid(Skin, side * .275f * w, 0, -.01f, .033f, .072f, .052f);
        m.Blend = 0;
    }

    private static void Eyes(Model m, Face face)
    {
        float x = .108f * face.Width;
        foreach (float side in Sides)
        {
            m.Ellipsoid(EyeShadow, side * x, .045f, .206f, .066f, .044f, .048f);
            m.Ellipsoid(White, side * x, .042f, .226f, .053f, face.IsWoman ? .038f : .033f, .038f);
            m.Ellipsoid(Iris, side * x, .043f, .248f, .026f, .029f, .02f);
            m.Ball(White, side * x - .011f, .056f, .265f, .006f); // the spark that makes an eye alive
            m.Rod(face.IsWoman ? Tie : Skin, side * (x - .05f), .068f, .255f, side * (x + .052f), .070f, .228f,
                face.IsWoman ? .010f : .015f);
            float frown = .014f * face.Sternness;
            m.Rod(Surface.Hair, side * .045f, .120f - frown, .268f, side * (x + .01f), .134f + frown * .4f, .252f,
                .017f * face.Brow);
            m.Rod(Surface.Hair, side * (x + .01f), .134f + frown * .4f, .252f, side * (x + .07f), .122f + frown, .220f,
                .016f * face.Brow, .008f * face.Brow);
        }
    }

    private static void Mouth(Model m, Face face)
    {
        float width = face.IsWoman ? .05f : .06f, thickness = face.IsWoman ? .018f : .014f;
        float smile = .014f * (.7f - face.Sternness);
        foreach (float side in Sides)
        {
            m.Rod(Lip, side * width, -.147f + smile, .243f, 0, -.153f, .257f, thickness * .55f, thickness);
            m.Rod(EyeShadow, side * width * 1.15f, -.140f + smile, .243f, 0, -.139f, .262f, .0055f);
        }
    }

    private static void Wrinkles(Model m, Face face)
    {
        if (face.Age > .45f)
            foreach (float side in Sides)
            {
                m.Rod(EyeShadow, side * .065f, -.07f, .272f, side * .098f, -.15f, .224f, .0055f);
                m.Rod(EyeShadow, side * .08f * face.Width, .004f, .262f, side * .14f * face.Width, .002f, .234f, .005f);
            }
        if (face.Age > .7f)
            for (int i = 0; i < 2; i++)
                m.Rod(EyeShadow, -.09f, .19f + i * .045f, .228f - i * .015f, .09f, .19f + i * .045f, .228f - i * .015f, .004f);
        if (face.HasScar) m.Rod(Lip, .155f * face.Width, .005f, .236f, .125f, -.115f, .232f, .009f);
    }

    private static void Hair(Model m, Face face)
    {
        float w = face.Width;
        bool isBare = face.Headgear == Headgear.None;
        m.Blend = .03f;
        if (face.Hair != HairStyle.Bald)
        {
            m.Ellipsoid(Surface.Hair, 0, .06f, -.07f, .280f * w, .22f, .27f);
            foreach (float side in Sides)
                m.Rod(Surface.Hair, side * .252f * w, .10f, .04f, side * .256f * w, 0, .045f, .028f, .012f);
        }
        switch (face.Hair)
        {
            case HairStyle.Receding when isBare:
                m.Ellipsoid(Surface.Hair, 0, .16f, -.12f, .275f * w, .245f, .23f);
                break;
            case HairStyle.Short when isBare:
                m.Ellipsoid(Surface.Hair, 0, .17f, -.05f, .282f * w, .25f, .275f);
                for (int i = 0; i < 5; i++) m.Ball(Surface.Hair, (i - 2) * .085f, .325f, .12f, .07f);
                break;
            case HairStyle.SweptBack when isBare:
                m.Ellipsoid(Surface.Hair, 0, .18f, -.07f, .282f * w, .25f, .28f);
                for (int i = 0; i < 5; i++) m.Rod(Surface.Hair, (i - 2) * .085f, .285f, .14f, (i - 2) * .1f, .33f, -.1f, .06f);
                break;
            case HairStyle.Bun:
                if (isBare) Crown(m, w);
                m.Ball(Surface.Hair, 0, .10f, -.36f, .14f);
                break;
            case HairStyle.Waves:
                if (isBare) Crown(m, w);
                m.Ellipsoid(Surface.Hair, 0, -.08f, -.15f, .275f * w, .27f, .17f);
                foreach (float side in Sides)
                    for (int i = 0; i < 5; i++)
                        m.Ball(Surface.Hair, side * (.262f + i % 2 * .03f) * w, .12f - i * .08f, .01f - i * .008f, .078f);
                break;
            case HairStyle.Bob:
                if (isBare) Crown(m, w);
                foreach (float side in Sides)
                    m.Rod(Surface.Hair, side * .258f * w, .14f, .01f, side * .262f * w, -.17f, .05f, .072f, .05f);
                m.Ellipsoid(Surface.Hair, 0, -.05f, -.16f, .28f * w, .2f, .17f);
                break;
        }
        m.Blend = 0;
    }

    /// <summary>A woman's hair with a side parting.</summary>
    private static void Crown(Model m, float w)
    {
        m.Ellipsoid(Surface.Hair, 0, .18f, -.06f, .288f * w, .25f, .285f);
        for (int i = 0; i < 5; i++)
            m.Rod(Surface.Hair, -.11f, .335f, .11f, .02f + i * .055f, .27f - i * .035f, .2f - i * .03f, .045f);
        m.Rod(Surface.Hair, -.12f, .33f, .11f, -.24f * w, .18f, .1f, .05f);
    }

    private static void Whiskers(Model m, Face face)
    {
        float w = face.Width;
        m.Blend = .02f;
        foreach (float side in Sides)
            switch (face.Beard)
            {
                case Beard.Goatee:
                    m.Rod(Surface.Hair, side * .015f, -.10f, .286f, side * .095f, -.135f, .24f, .024f, .016f);
                    m.Ellipsoid(Surface.Hair, 0, -.255f, .17f, .075f, .085f, .07f);
                    break;
                case Beard.Sideburns:
                    m.Rod(Surface.Hair, side * .25f * w, .04f, .05f, side * .20f * w, -.13f, .115f, .03f, .05f);
                    break;
                case Beard.FullBeard:
                    m.Rod(Surface.Hair, side * .02f, -.102f, .286f, side * .12f, -.15f, .23f, .030f, .024f);
                    m.Rod(Surface.Hair, side * .235f * w, .0f, .05f, side * .14f, -.22f, .12f, .05f, .065f);
                    m.Ellipsoid(Surface.Hair, 0, -.26f, .13f, .16f * w, .12f, .125f);
                    break;
            }
        m.Blend = 0;
    }

    private static void Belongings(Model m, Face face)
    {
        if (face.HasGlasses)
            foreach (float side in Sides)
            {
                const int segments = 14;
                float centre = side * .112f * face.Width;
                for (int i = 0; i < segments; i++)
                {
                    (float sin, float cos) = MathF.SinCos(i * MathF.Tau / segments);
                    (float nextSin, float nextCos) = MathF.SinCos((i + 1) * MathF.Tau / segments);
                    m.Rod(Gold, centre + .07f * cos, .042f + .058f * sin, .283f, centre + .07f * nextCos,
                        .042f + .058f * nextSin, .283f, .0085f);
                }
                m.Rod(Gold, side * .178f, .05f, .283f, side * .27f * face.Width, .05f, .02f, .008f);
                m.Rod(Gold, 0, .052f, .30f, side * .042f, .048f, .285f, .008f);
            }
        if (!face.HasPipe) return;
        m.Rod(Surface.Pipe, .05f, -.148f, .25f, .15f, -.20f, .40f, .016f);
        m.Rod(Surface.Pipe, .15f, -.215f, .40f, .155f, -.12f, .42f, .042f, .048f);
    }
}
