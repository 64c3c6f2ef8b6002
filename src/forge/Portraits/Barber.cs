using static Sandtable.Forge.Parts;

namespace Sandtable.Forge;

/// <summary>Hair, laid lock by lock, in the frame of the head.</summary>
public sealed class Barber(Model m, Face face, Skull skull)
{
    private readonly float w = face.Width;
    private readonly bool isBare = face.Headgear == Headgear.None;

    public void Build()
    {
        if (face.Hair != HairStyle.Bald) Temples();
        if (isBare) Crown();
        Falling();
        new Whiskers(m, face, skull).Build();
    }

    /// <summary>A tuft that follows a path and thins out towards its end.</summary>
    public static void Lock(Model m, float thick, params ReadOnlySpan<Vector3> path)
    {
        for (int i = 1; i < path.Length; i++)
        {
            Vector3 a = path[i - 1], b = path[i];
            m.Rod(Surface.Hair, a.X, a.Y, a.Z, b.X, b.Y, b.Z, Thickness(i - 1, path.Length), Thickness(i, path.Length));
        }

        float Thickness(int i, int count) => i == 0 ? thick * .45f : thick * (1 - .8f * i * i / ((count - 1) * (count - 1)));
    }

    /// <summary>What shows under every cap: the nape and the hair before the ears.</summary>
    private void Temples()
    {
        m.Blend = .02f;
        m.Ellipsoid(Surface.Hair, 0, .075f, -.085f, .270f * w, .215f, .25f);
        if (face.Headgear == Headgear.SideCap) m.Ellipsoid(Surface.Hair, 0, .135f, -.060f, .277f * w, .125f, .265f); // it leaves the sides free
        m.Blend = .008f;
        foreach (float side in Sides)
            for (int i = 0; i < 3; i++)
                Lock(m, .020f, new(side * .250f * w, .15f, .055f - i * .035f), new(side * .254f * w, .075f, .060f - i * .03f),
                    new(side * .250f * w, .002f + i * .014f, .052f - i * .024f));
        m.Blend = 0;
    }

    /// <summary>The top of a head without a hat.</summary>
    private void Crown()
    {
        m.Blend = .03f;
        m.Ellipsoid(Surface.Hair, 0, .165f, -.075f, .276f * w, .235f, .262f);
        m.Ellipsoid(Surface.Hair, 0, .35f, .12f, .19f * w, .065f, .2f).Wash = new(Surface.Skin, .035f, .9f); // a soft hairline
        m.Blend = .022f;
        switch (face.Hair)
        {
            case HairStyle.Receding: break;
            case HairStyle.Wild: Mane(); break;
            case HairStyle.SweptBack: SweptBack(); break;
            default: Parted(); break;
        }
        m.Blend = 0;
    }

    private void SweptBack()
    {
        for (int i = 0; i < 11; i++)
        {
            float x = (i - 5) * .046f * w, fall = x * x * 1.5f;
            Lock(m, .036f, new(x, .272f - fall, .175f - fall * 1.6f), new(x * 1.12f, .372f - fall * 1.5f, .09f - fall),
                new(x * 1.25f, .392f - fall * 2, -.06f), new(x * 1.1f, .33f - fall, -.20f));
        }
    }

    /// <summary>Combed from a parting over one eye to both sides.</summary>
    private void Parted()
    {
        float part = -.11f * w;
        for (int i = 0; i < 9; i++)
        {
            float back = i * .045f, fall = back * back * 1.3f;
            Lock(m, .038f, new(part, .340f - fall, .12f - back), new(.01f, .372f - fall, .120f - back),
                new(.16f * w, .315f - fall, .110f - back), new(.256f * w, .17f, .070f - back * .8f));
            Lock(m, .032f, new(part, .340f - fall, .12f - back), new(-.20f * w, .290f - fall, .100f - back),
                new(-.262f * w, .17f, .065f - back * .8f));
        }
        for (int i = 0; i < 4; i++) // the quiff
            Lock(m, .034f, new(part + i * .02f, .310f, .145f), new(-.02f + i * .045f, .315f - i * .012f, .185f - i * .012f),
                new(.07f + i * .045f, .265f - i * .02f, .180f - i * .022f));
    }

    private void Mane()
    {
        var wind = new Scatter(7);
        for (int i = 0; i < 92; i++)
        {
            float row = i / 23, z = .135f - row * .08f;
            (float sin, float cos) = MathF.SinCos((i % 23 - 11) * .168f + row * .05f);
            float far = wind.Between(.92f, 1.10f), bend = wind.Between(-.05f, .05f);
            Lock(m, .025f, new(sin * .19f * w, .12f + cos * .18f, z), new(sin * .265f * w, .14f + cos * .235f, z - .015f),
                new(sin * .320f * w * far, .14f + cos * .275f * far, z - .03f),
                new(sin * .345f * w * far + bend, .13f + cos * .285f * far + .02f, z - .03f - bend));
        }
    }

    /// <summary>What hangs down, with or without a hat.</summary>
    private void Falling()
    {
        m.Blend = .010f;
        switch (face.Hair)
        {
            case HairStyle.Forelock when face.Headgear != Headgear.PilotCap:
                for (int i = 0; i < 5; i++)
                    Lock(m, .026f, new(-.03f + i * .034f, .245f, .215f - i * .006f), new(.02f + i * .036f, .200f, .245f - i * .016f),
                        new(.075f + i * .030f, .135f + i % 2 * .012f, .235f - i * .020f));
                break;
            case HairStyle.Wild when !isBare:
                foreach (float side in Sides)
                    for (int i = 0; i < 5; i++)
                        Lock(m, .036f, new(side * .24f * w, .15f - i * .03f, .03f - i * .02f),
                            new(side * .30f * w, .10f - i * .04f, .03f - i * .02f),
                            new(side * (.335f - i * .01f) * w, .06f - i * .04f, .04f - i * .01f));
                break;
            case HairStyle.Braids:
                m.Ellipsoid(Surface.Hair, 0, -.02f, -.13f, .262f * w, .20f, .16f);
                foreach (float side in Sides) Braid(side);
                break;
            case HairStyle.Bun:
                m.Ball(Surface.Hair, -.05f, .10f, -.34f, .14f);
                break;
            case HairStyle.Waves:
                m.Ellipsoid(Surface.Hair, 0, -.09f, -.13f, .275f * w, .20f, .15f);
                foreach (float side in Sides)
                    for (int i = 0; i < 7; i++) Wave(side, .065f - i * .036f);
                break;
            case HairStyle.Bob:
                m.Ellipsoid(Surface.Hair, 0, -.04f, -.14f, .262f * w, .20f, .16f);
                foreach (float side in Sides)
                    for (int i = 0; i < 6; i++)
                    {
                        float z = .070f - i * .042f;
                        Lock(m, .042f, new(side * .245f * w, .19f, z - .02f), new(side * .285f * w, .05f, z),
                            new(side * .285f * w, -.09f, z + .012f), new(side * .235f * w, -.175f, z + .035f));
                    }
                break;
        }
        m.Blend = 0;
    }

    private void Wave(float side, float z)
    {
        Span<Vector3> path = stackalloc Vector3[10];
        float top = isBare ? .17f : .06f;
        for (int i = 0; i < path.Length; i++)
        {
            float t = i / 9f;
            (float sin, float cos) = MathF.SinCos(t * 11 + z * 9);
            float x = (.240f + .075f * MathF.Sin(t * 2.5f) + .011f * sin) * w;
            path[i] = new(side * x, float.Lerp(top, -.255f + z * .3f, t), z + .012f * cos + .035f * t);
        }
        Lock(m, .040f, path);
    }

    /// <summary>Two strands that cross each other down to the chest.</summary>
    private void Braid(float side)
    {
        const int Turns = 9;
        for (int i = 0; i < Turns; i++)
        {
            float x = side * (.268f + MathF.Sin(i * .4f) * .025f) * w, y = .075f - i * .058f, z = .045f + i * .016f, thick = .040f - i * .0016f;
            foreach (float strand in Sides)
                using (m.At(x + strand * thick * .55f, y - (strand + 1) * .012f, z, pitch: strand * 38))
                    m.Ellipsoid(Surface.Hair, 0, 0, 0, thick * .62f, thick * 1.15f, thick);
        }
    }
}
