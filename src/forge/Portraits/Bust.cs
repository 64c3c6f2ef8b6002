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
        using (m.At(0, .98f, .02f, face.Turn, face.Tilt, face.Nod, face.IsWoman ? 1.02f : 1.08f))
        {
            new Features(m, face).Build();
            Barber.Build(m, face);
            Hats.Build(m, face);
        }
        return m;
    }

    private static void Shoulders(Model m, Face face)
    {
        float build = face.Build * (face.IsWoman ? .86f : 1);
        m.Blend = .12f;
        m.Ellipsoid(Coat, 0, .30f, -.05f, .76f * build, .32f, .36f);
        m.Ellipsoid(Coat, 0, .05f, -.02f, .70f * build, .40f, .38f);
        m.Blend = 0;

        if (face.Collar == Collar.Fur || face.Headgear == Headgear.PilotCap && face.Collar == Collar.Uniform) FurCollar(m);
        else if (face.Camp == Camp.Ussr && face.Headgear != Headgear.NavyCap) StandCollar(m);
        else OpenCollar(m);
        if (face.Collar == Collar.Scarf) Muffler(m);
        if (face.Collar == Collar.Greatcoat) Greatcoat(m);

        foreach (float side in Sides)
            using (m.At(side * .55f * build, .55f, -.04f, pitch: side * -22))
            {
                m.Box(Gold, 0, 0, 0, .32f, .05f, .22f);
                m.Box(Accent, 0, .02f, 0, .28f, .045f, .06f, .01f);
                m.Ball(Gold, side * -.1f, .04f, 0, .035f);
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

    private static void Muffler(Model m)
    {
        m.Blend = .03f;
        using (m.At(0, .555f, -.01f, pitch: 4, roll: 8)) m.Ellipsoid(Scarf, 0, 0, 0, .27f, .075f, .255f);
        using (m.At(0, .62f, -.02f, pitch: -5, roll: 6)) m.Ellipsoid(Scarf, 0, 0, 0, .235f, .06f, .225f);
        m.Blend = 0;
        using (m.At(.13f, .42f, .30f, pitch: 12, roll: -22)) m.Box(Scarf, 0, 0, 0, .14f, .30f, .05f, .02f);
    }

    /// <summary>Turned up against the wind.</summary>
    private static void Greatcoat(Model m)
    {
        foreach (float side in Sides)
        {
            m.Blend = .05f;
            foreach (float turn in (float[])[50, 95, 145])
            {
                (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180);
                using (m.At(side * sin * .285f, .60f, cos * .27f, yaw: side * turn, roll: 14)) m.Ellipsoid(CoatTrim, 0, 0, 0, .19f, .155f, .042f);
            }
            m.Blend = 0;
            using (m.At(side * .185f, .42f, .30f, yaw: side * 20, pitch: side * -30, roll: -20)) m.Box(CoatTrim, 0, 0, 0, .19f, .40f, .05f, .02f);
        }
    }
}
