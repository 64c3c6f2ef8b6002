using static Sandtable.Forge.Parts;

namespace Sandtable.Forge;

/// <summary>Hair and beards, in the frame of the head.</summary>
public static class Barber
{
    public static void Build(Model m, Face face)
    {
        Hair(m, face);
        Whiskers(m, face);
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
            case HairStyle.Forelock when face.Headgear != Headgear.PilotCap: // also looks out from under a cap
                if (isBare)
                {
                    m.Ellipsoid(Surface.Hair, 0, .17f, -.05f, .282f * w, .25f, .275f);
                    for (int i = 0; i < 4; i++) m.Rod(Surface.Hair, -.13f + i * .03f, .33f, .02f, .02f + i * .05f, .27f, .2f - i * .02f, .055f, .035f);
                }
                for (int i = 0; i < 4; i++)
                    m.Rod(Surface.Hair, -.02f + i * .035f, .235f, .235f - i * .008f, .045f + i * .036f, .165f + i * .006f, .262f - i * .022f, .034f, .010f);
                break;
            case HairStyle.Wild:
                for (int i = 0; i < 9; i++)
                {
                    float angle = (i - 4) * .42f;
                    (float sin, float cos) = MathF.SinCos(angle);
                    float tipY = .12f + cos * .30f + i % 2 * .03f, tipZ = .02f - i % 3 * .05f;
                    if (isBare) m.Rod(Surface.Hair, sin * .2f * w, .12f + cos * .16f, 0, sin * .33f * w, tipY, tipZ, .085f, .03f);
                }
                if (isBare) m.Ellipsoid(Surface.Hair, 0, .18f, -.07f, .285f * w, .25f, .27f);
                foreach (float side in Sides)
                    for (int i = 0; i < 3; i++)
                        m.Rod(Surface.Hair, side * .255f * w, .13f - i * .05f, 0, side * (.335f - i * .012f) * w, .11f - i * .075f, -.02f, .055f, .02f);
                break;
            case HairStyle.Braids:
                if (isBare) Crown(m, w);
                m.Ellipsoid(Surface.Hair, 0, -.02f, -.13f, .275f * w, .22f, .17f);
                foreach (float side in Sides)
                    for (int i = 0; i < 7; i++)
                    {
                        float outward = .275f + MathF.Sin(i * .5f) * .035f;
                        m.Ellipsoid(Surface.Hair, side * outward * w, .06f - i * .075f, .04f + i * .022f, .058f - i * .003f, .05f, .055f);
                    }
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
        float w = face.Width, drop = face.Length, lip = -.112f - drop * .6f;
        float lift = .045f * MathF.Max(0, face.Expression.Smile); // a smile carries the moustache
        m.Blend = .02f;
        if (face.Beard is Beard.FullBeard or Beard.LongBeard)
        {
            float length = face.Beard == Beard.LongBeard ? .13f : 0;
            m.Ellipsoid(Surface.Hair, 0, -.27f - drop - length * .5f, .13f, .165f * w, .115f + length * .7f, .125f);
            for (int i = 0; i < 5; i++) // locks, so that it isn't one smooth lump
            {
                float x = (i - 2) * .062f * w;
                m.Rod(Surface.Hair, x, -.235f - drop, .215f - MathF.Abs(x) * .5f, x * .8f, -.37f - drop - length + MathF.Abs(x) * .5f, .17f, .046f, .018f);
            }
        }
        foreach (float side in Sides)
            switch (face.Beard)
            {
                case Beard.Goatee:
                    Moustache(side, .105f, -.148f - drop * .7f, .016f);
                    m.Rod(Surface.Hair, side * .012f, -.225f - drop, .215f, 0, -.335f - drop, .20f, .042f, .014f);
                    break;
                case Beard.Sideburns:
                    Sideburn(side);
                    break;
                case Beard.Whiskers: // bushy to the corners of the mouth, the chin bare
                    Sideburn(side);
                    for (int i = 0; i < 4; i++)
                        m.Ball(Surface.Hair, side * (.235f - i * .028f) * w, -.06f - i * .045f - drop * .6f, .075f + i * .03f, .058f - i * .004f);
                    break;
                case Beard.FullBeard:
                case Beard.LongBeard:
                    Moustache(side, .125f, -.165f - drop * .7f, .024f);
                    m.Rod(Surface.Hair, side * .24f * w, .02f, .045f, side * .15f * w, -.235f - drop, .12f, .045f, .068f);
                    break;
                case Beard.Handlebar:
                    Moustache(side, .125f, -.140f - drop * .7f, .026f);
                    m.Rod(Surface.Hair, side * .125f, -.140f - drop * .7f + lift, .238f, side * .20f, -.085f - drop * .6f + lift, .225f, .026f, .008f);
                    break;
                case Beard.Imperial:
                    Moustache(side, .11f, -.135f - drop * .7f, .016f);
                    m.Rod(Surface.Hair, side * .11f, -.135f - drop * .7f + lift, .245f, side * .155f, -.075f - drop * .6f + lift, .235f, .016f, .006f);
                    m.Rod(Surface.Hair, 0, -.212f - drop, .235f, 0, -.275f - drop, .232f, .022f, .008f);
                    break;
            }
        m.Blend = 0;

        void Moustache(float side, float reach, float end, float thick) =>
            m.Rod(Surface.Hair, side * .016f, lip, .287f, side * reach, end + lift, .243f, thick * 1.25f, thick);

        void Sideburn(float side) => m.Rod(Surface.Hair, side * .25f * w, .06f, .05f, side * .215f * w, -.11f, .105f, .026f, .045f);
    }
}
