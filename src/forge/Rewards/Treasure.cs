using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Coins, medals and the boxes they come in.</summary>
public static class Treasure
{
    public static void FewCoins(Model m)
    {
        Pile(m, -.16f, .02f, 3);
        Pile(m, .32f, .1f, 1);
    }

    public static void SomeCoins(Model m)
    {
        Pile(m, -.3f, -.05f, 5);
        Pile(m, .18f, -.12f, 3);
        Pile(m, 0, .34f, 2);
        Pile(m, .46f, .26f, 1);
    }

    public static void ManyCoins(Model m)
    {
        Chest(m);
        var random = new Scatter("coins");
        for (int i = 0; i < 26; i++)
        {
            float angle = random.Between(0, MathF.Tau), distance = MathF.Sqrt(random.Between(0, 1));
            using (m.At(MathF.Cos(angle) * distance * .44f, .60f - .12f * distance, MathF.Sin(angle) * distance * .25f,
                yaw: angle * 57, pitch: random.Between(-14, 14), roll: random.Between(-17, 17)))
                m.Cylinder(Brass, 0, 0, 0, .13f, .05f, .015f);
        }
        Pile(m, .5f, .46f, 2);
    }

    public static void OneMedal(Model m) => Medal(m, 0, .1f, .38f);

    public static void TwoMedals(Model m)
    {
        Medal(m, -.32f, 0, .3f);
        Medal(m, .34f, .15f, .3f);
    }

    public static void ManyMedals(Model m)
    {
        Chest(m);
        for (int i = -1; i <= 1; i++)
            using (m.At(i * .34f, .34f, .05f)) Medal(m, 0, 0, .2f);
    }

    public static void FourMedals(Model m)
    {
        for (int i = 0; i < 4; i++) Medal(m, .08f + (i - 1.5f) * .3f, i % 2 * .3f - .05f, .21f);
    }

    /// <summary>Two to four full boxes: the largest sums.</summary>
    public static void Boxes(Model m, int count, Action<Model> fill)
    {
        (float x, float z)[] places = count == 2 ? [(-.2f, -.22f), (.32f, .3f)] : [(-.26f, -.3f), (.44f, -.26f), (-.24f, .4f), (.46f, .44f)];
        foreach ((float x, float z) in places[..count])
            using (m.At(x, 0, z, scale: count == 2 ? .66f : .54f)) fill(m);
    }

    /// <summary>A crown in a golden laurel wreath, as on the sign of honour, on a stone foot.</summary>
    public static void Honour(Model m)
    {
        m.Cylinder(Soot, 0, .06f, 0, .42f, .12f, .03f);
        m.Box(Brass, 0, .47f, .06f, .46f, .12f, .12f, .02f);
        foreach ((float foot, float tip, float height) in ((float, float, float)[])[(-.16f, -.25f, .78f), (0, 0, .86f), (.16f, .25f, .78f)])
        {
            m.Rod(Brass, foot, .5f, .04f, tip, height, .04f, .09f, .03f);
            m.Ball(Brass, tip, height, .04f, .05f);
        }
        foreach (float side in Sides)
            for (int i = 0; i < 7; i++)
            {
                float angle = .3f + i * .36f;
                using (m.At(side * MathF.Sin(angle) * .5f, .58f - MathF.Cos(angle) * .44f, .02f,
                    pitch: side * (angle * 52 + 29)))
                    m.Ellipsoid(Brass, 0, 0, 0, .12f, .055f, .05f);
            }
    }

    public static void Crate(Model m, bool isGift)
    {
        using var _ = m.At(yaw: 20);
        m.Box(Wood, 0, .38f, 0, .95f, .74f, .8f);
        for (int i = 0; i < 3; i++) m.Box(Canvas, 0, .13f + i * .25f, 0, .97f, .03f, .82f, .005f);
        if (isGift)
        {
            m.Box(Accent, 0, .385f, 0, .2f, .78f, .84f);
            m.Box(Accent, 0, .385f, 0, .99f, .78f, .18f);
            foreach (float side in Sides) m.Ellipsoid(Accent, side * .17f, .84f, 0, .17f, .08f, .1f);
            m.Ball(Brass, 0, .84f, 0, .08f);
            return;
        }
        foreach (float x in Sides)
            foreach (float z in Sides) m.Box(Steel, x * .42f, .38f, z * .35f, .13f, .79f, .13f);
        Emblem(m, 0, .76f, 0, .2f);
    }

    public static void ClosedChest(Model m)
    {
        Chest(m);
        using var _ = m.At(y: .46f);
        m.Box(Wood, 0, .06f, 0, 1.16f, .16f, .68f, .07f);
        foreach (float side in Sides) m.Box(Brass, side * .42f, .065f, 0, .12f, .18f, .71f, .05f);
        m.Box(Brass, 0, -.03f, .35f, .2f, .2f, .05f);
    }

    public static void OpenChest(Model m)
    {
        Chest(m);
        m.Box(Soot, 0, .45f, 0, .98f, .04f, .5f, .01f);
        using var _ = m.At(0, .70f, -.36f, roll: 72);
        m.Box(Wood, 0, 0, 0, 1.16f, .12f, .6f, .05f);
        foreach (float side in Sides) m.Box(Brass, side * .42f, 0, 0, .12f, .14f, .62f, .04f);
    }

    /// <summary>A sealed dossier.</summary>
    public static void Orders(Model m)
    {
        using var _ = m.At(yaw: 17);
        m.Box(Canvas, 0, .08f, 0, .95f, .16f, .7f, .03f);
        m.Box(White, .04f, .18f, .03f, .82f, .05f, .58f, .01f);
        m.Cylinder(Red, .22f, .22f, .14f, .11f, .05f, .015f);
        for (int i = 0; i < 2; i++) m.Box(Rubber, -.15f, .215f, -.08f + i * .11f, .4f, .012f, .04f, .004f);
    }

    private static void Pile(Model m, float x, float z, int coins)
    {
        for (int i = 0; i < coins; i++)
        {
            float shift = (i * 37 % 5 - 2) * .012f; // nobody stacks coins perfectly
            m.Cylinder(Brass, x + shift, .045f + i * .085f, z - shift, .21f, .075f, .022f);
        }
    }

    /// <summary>A disc with a star on a striped ribbon, leaning back so that it faces the viewer.</summary>
    private static void Medal(Model m, float x, float z, float radius)
    {
        using var _ = m.At(x, 0, z, scale: radius / .36f);
        using (m.At(0, .69f, -.14f, roll: -24))
        {
            m.Box(Red, 0, 0, 0, .26f, .42f, .05f, .01f);
            m.Box(White, 0, 0, .02f, .08f, .42f, .03f, .006f);
        }
        using var disc = m.At(0, .34f, 0, roll: 64);
        m.Cylinder(Brass, 0, 0, 0, .36f, .09f, .03f);
        m.Cylinder(Red, 0, .03f, 0, .27f, .06f);
        using (m.At(y: .065f)) Star(m, .19f, .05f);
    }

    private static void Star(Model m, float radius, float thickness)
    {
        for (int i = 0; i < 5; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 5 - MathF.PI / 2);
            m.Rod(Brass, 0, .01f, 0, cos * radius, 0, sin * radius, thickness, thickness * .2f);
        }
    }

    private static void Chest(Model m)
    {
        m.Box(Wood, 0, .24f, 0, 1.12f, .44f, .64f, .03f);
        foreach (float side in Sides) m.Box(Brass, side * .42f, .24f, 0, .12f, .46f, .67f);
        m.Box(Soot, 0, .03f, 0, 1.16f, .06f, .68f);
    }
}
