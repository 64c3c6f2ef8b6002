using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Neck, shoulders, coat and collar, in the frame of the chest.</summary>
public sealed class Tailor
{
    private readonly Model m;
    private readonly Face face;
    private readonly Surveyor chest;
    private readonly float build, neck;

    public Tailor(Model m, Face face)
    {
        this.m = m;
        this.face = face;
        build = face.Build * (face.IsWoman ? .88f : 1);
        neck = (face.IsWoman ? .116f : .138f + .040f * face.Fullness) * (.4f + .6f * face.Width);
        var bare = new Model();
        Body(bare);
        chest = new Surveyor(bare);
    }

    public void Build()
    {
        if (face.Collar == Collar.Greatcoat) TurnedUpCollar();
        m.Rod(Skin, 0, .48f, -.07f, 0, .84f, -.03f, neck, neck * .94f);
        Body(m);
        if (face.Collar == Collar.Fur || face.Headgear == Headgear.PilotCap && face.Collar == Collar.Uniform) FurCollar();
        else if (face.Camp == Camp.Ussr && face.Headgear != Headgear.NavyCap) StandCollar();
        else OpenCollar();
        if (face.Collar == Collar.Scarf) Muffler();
        if (face.Collar == Collar.Greatcoat) foreach (float side in Sides) Lapel(side, .21f, .16f);
        foreach (float side in Sides) ShoulderBoard(side);
        if (face.Age > .4f && face.Collar != Collar.Fur && face.Headgear != Headgear.PilotCap) Ribbons();
    }

    private void Body(Model m)
    {
        m.Blend = .10f;
        m.Ellipsoid(Coat, 0, .10f, .02f, .58f * build, .385f, .31f);
        foreach (float side in Sides)
        {
            m.Rod(Coat, side * .08f, .545f, -.08f, side * .50f * build, .440f, -.05f, .075f, .115f);
            m.Ellipsoid(Coat, side * .58f * build, .30f, -.04f, .19f, .24f, .20f);
        }
        m.Blend = 0;
    }

    private void ShoulderBoard(float side)
    {
        using (m.At(side * .43f * build, .553f, -.045f, pitch: side * -15))
        {
            m.Box(Gold, 0, 0, 0, .32f, .034f, .170f, .012f);
            m.Box(Accent, 0, .008f, 0, .29f, .036f, .050f, .008f);
            m.Ellipsoid(Gold, side * -.115f, .018f, 0, .024f, .014f, .024f);
        }
    }

    /// <summary>Long service shows on the breast.</summary>
    private void Ribbons()
    {
        Surface[] colours = [Accent, Shirt, Gold, Tie, Accent, Scarf];
        int rows = face.Age > .6f ? 2 : 1;
        using (On(.365f, .365f, 0, .002f))
            for (int i = 0; i < rows * 3; i++) m.Box(colours[i], (i % 3 - 1) * .040f, i / 3 * -.030f, 0, .041f, .027f, .022f, .003f);
    }

    /// <summary>A flat piece that lies on the chest, its top leaning by <paramref name="lean"/> degrees to the viewer's left.</summary>
    private Model.Frame On(float x, float y, float lean, float lift = 0)
    {
        const float Step = .06f, Degree = 180 / MathF.PI;
        float across = (chest.Front(x + Step, y) - chest.Front(x - Step, y)) / (2 * Step);
        float up = (chest.Front(x, y + Step) - chest.Front(x, y - Step)) / (2 * Step);
        return m.At(x, y, chest.Front(x, y) + lift, yaw: -MathF.Atan(across) * Degree, pitch: lean, roll: MathF.Atan(up) * Degree);
    }

    private void OpenCollar()
    {
        m.Taper(Shirt, 0, .40f, .2f, .03f, .36f, .6f, 8, 1, .005f).Wash = new(Coat, .002f, 1);
        using (m.At(0, .560f, -.088f, roll: 20)) m.Cylinder(CoatTrim, 0, 0, 0, neck + .046f, .085f, .020f);
        using (m.At(0, .560f, -.035f, roll: 18))
        {
            m.Cylinder(Shirt, 0, 0, 0, neck + .012f, .090f, .012f);
            foreach (float side in Sides)
                using (m.At(yaw: side * 27))
                using (m.At(0, -.022f, neck + .022f, pitch: side * 24, roll: -14))
                    m.Taper(Shirt, 0, 0, 0, .085f, .120f, .022f, 1.3f, 1, .008f);
        }
        m.Blend = .006f;
        for (int i = 0; i < 5; i++) using (On(0, .455f - i * .045f, 0, .010f)) m.Box(Tie, 0, 0, 0, .050f + i * .008f, .065f, .022f, .008f);
        m.Blend = 0;
        using (m.At(0, .482f, neck + .010f, roll: -20)) m.Taper(Tie, 0, 0, 0, .046f, .066f, .055f, 1.5f, 1, .014f);
        if (face.Collar != Collar.Greatcoat) foreach (float side in Sides) Lapel(side, .150f, .090f);
    }

    private void Lapel(float side, float x, float width)
    {
        using (On(side * x, .355f, side * -24, .010f))
        {
            m.Taper(CoatTrim, 0, 0, 0, width * .75f, .38f, .030f, 1.6f, 1, .012f);
            using (m.At(side * .008f, .105f, .014f)) Tab();
        }
    }

    private void Tab()
    {
        m.Box(Accent, 0, 0, 0, .075f, .115f, .022f, .008f);
        m.Box(Gold, 0, 0, .010f, .026f, .070f, .016f, .006f);
    }

    private void StandCollar()
    {
        using (m.At(0, .585f, -.035f, roll: 14))
        {
            m.Cylinder(CoatTrim, 0, 0, 0, neck + .035f, .125f, .022f);
            foreach (float side in Sides)
                using (m.At(yaw: side * 32))
                {
                    m.Box(Accent, 0, -.005f, neck + .030f, .115f, .085f, .026f, .010f);
                    m.Box(Gold, 0, -.005f, neck + .042f, .080f, .018f, .018f, .006f);
                }
        }
        using (On(0, .33f, 0)) m.Box(CoatTrim, 0, 0, 0, .065f, .42f, .022f, .008f);
        for (int i = 0; i < 2; i++) using (On(0, .44f - i * .12f, 0, .014f)) m.Ellipsoid(Gold, 0, 0, 0, .021f, .021f, .012f);
    }

    private void FurCollar()
    {
        const int Tufts = 21;
        var comb = new Scatter(3);
        m.Blend = .022f;
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < Tufts; i++)
            {
                (float sin, float cos) = MathF.SinCos((i - Tufts / 2 + row * .5f) * .18f + comb.Between(-.05f, .05f));
                float wide = neck + .085f + row * .040f, y = .605f - cos * .055f - row * .040f, length = comb.Between(.035f, .065f);
                m.Rod(CoatTrim, sin * wide, y, cos * wide * .9f, sin * (wide + .045f), y - length, cos * (wide + .045f) * .9f, .042f, .018f);
            }
        m.Blend = .02f;
        using (m.At(0, .58f, -.02f, roll: 14)) m.Cylinder(Shirt, 0, 0, 0, neck + .03f, .09f, .03f);
        m.Blend = 0;
        using (On(0, .35f, 0)) m.Box(Steel, 0, 0, 0, .022f, .3f, .02f, .006f);
    }

    private void Muffler()
    {
        m.Blend = .015f;
        using (m.At(0, .555f, -.01f, pitch: 4, roll: 12)) m.Ellipsoid(Scarf, 0, 0, 0, neck + .085f, .060f, neck + .085f);
        using (m.At(0, .615f, -.02f, pitch: -6, roll: 10)) m.Ellipsoid(Scarf, 0, 0, 0, neck + .060f, .050f, neck + .060f);
        m.Blend = 0;
        using (On(.10f, .40f, -8, .03f)) m.Taper(Scarf, 0, 0, 0, .15f, .30f, .045f, .7f, 1, .018f);
    }

    /// <summary>Against the wind: a wide ring, open in front. Must come before what it surrounds, for it is cut.</summary>
    private void TurnedUpCollar()
    {
        using (m.At(0, .568f, -.05f, roll: 20))
        {
            m.Cylinder(CoatTrim, 0, 0, 0, neck + .125f, .205f, .015f);
            m.Cylinder(CoatTrim, 0, .02f, 0, neck + .095f, .30f).Carves = true;
            m.Taper(CoatTrim, 0, .04f, .2f, .09f, .26f, .36f, 4.6f, 1).Carves = true;
        }
    }
}
