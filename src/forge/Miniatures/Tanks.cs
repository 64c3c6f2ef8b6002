using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Everything on full tracks, from light to absurd.</summary>
public static class Tanks
{
    public static void Light(Model m, Pose pose)
    {
        Tracks(m, 1.25f, .30f, .33f, .2f, 5);
        m.Taper(Paint, 0, .30f, 0, 1.12f, .24f, .58f, .84f, .9f);
        m.Taper(Paint, -.02f, .36f, 0, 1.14f, .10f, .86f, .96f, .98f, .01f);
        m.Cylinder(DarkPaint, -.02f, .43f, 0, .26f, .05f);
        m.Taper(Paint, -.04f, .54f, 0, .56f, .22f, .50f, .78f, .76f, .05f);
        m.Cylinder(Paint, -.13f, .67f, .05f, .11f, .08f);
        Gun(m, pose, .2f, .54f, length: .60f, radius: .042f, recoil: .09f);
        Emblem(m, .07f, .655f, -.05f, .075f);
        m.Box(Canvas, -.5f, .46f, 0, .15f, .1f, .44f, .04f);
        m.Rod(Steel, -.36f, .4f, .3f, -.42f, 1.1f, .3f, .014f);
        m.Box(Accent, -.52f, 1.03f, .3f, .2f, .11f, .02f, .005f);
    }

    /// <summary>Short and tall, with a little round turret on one side and a gun as thin as a finger.</summary>
    public static void EarlyLight(Model m, Pose pose)
    {
        Tracks(m, 1.0f, .30f, .30f, .17f, 4);
        m.Taper(Paint, 0, .32f, 0, .98f, .2f, .50f, .84f, .9f);
        m.Taper(Paint, -.06f, .47f, 0, .62f, .2f, .70f, .86f, .9f);
        using (m.At(z: -.09f))
        {
            m.Cylinder(Paint, .02f, .66f, 0, .2f, .2f, .03f);
            m.Cylinder(DarkPaint, -.02f, .77f, 0, .1f, .04f);
            Gun(m, pose, .16f, .67f, length: .40f, radius: .024f, recoil: .06f);
        }
        Emblem(m, -.2f, .575f, .17f, .075f);
    }

    /// <summary>Low and angular, with a short gun and its commander looking out.</summary>
    public static void Early(Model m, Pose pose)
    {
        Tracks(m, 1.34f, .31f, .35f, .21f, 6);
        m.Taper(Paint, 0, .33f, 0, 1.26f, .26f, .62f, .88f, .9f);
        m.Taper(Paint, -.04f, .40f, 0, 1.2f, .10f, .92f, .96f, .98f, .01f);
        m.Taper(Paint, -.06f, .54f, 0, .62f, .2f, .58f, .8f, .8f, .03f);
        Soldiers.Passenger(m, pose, -.16f, .46f, .04f, 1.05f);
        Gun(m, pose, .2f, .54f, length: .46f, radius: .045f, recoil: .09f);
        Emblem(m, .1f, .645f, -.04f, .075f);
        m.Box(Canvas, -.52f, .5f, 0, .2f, .14f, .6f, .06f);
    }

    /// <summary>Each camp's workhorse: side skirts, a tall hull with sandbags, or a rounded turret and drums.</summary>
    public static void Medium(Model m, Pose pose)
    {
        Tracks(m, 1.42f, .33f, .37f, .23f, 5);
        m.Taper(Paint, .02f, .36f, 0, 1.36f, .28f, .66f, .72f, .86f, .03f);
        m.Taper(Paint, 0, .41f, 0, 1.34f, .11f, .98f, .94f, .98f, .01f);
        m.Cylinder(DarkPaint, .06f, .50f, 0, .30f, .05f);
        switch (m.Camp)
        {
            case Camp.Axis:
                m.Taper(Paint, 0, .60f, 0, .66f, .22f, .60f, .86f, .82f, .03f);
                m.Box(DarkPaint, -.42f, .60f, 0, .2f, .18f, .56f, .03f);
                foreach (float side in Sides)
                    for (int i = 0; i < 4; i++) m.Box(Paint, -.48f + i * .32f, .36f, side * .55f, .3f, .3f, .03f, .008f);
                break;
            case Camp.Allies:
                m.Taper(Paint, -.06f, .50f, 0, 1.1f, .16f, .78f, .86f, .9f, .04f);
                m.Ellipsoid(Paint, .04f, .66f, 0, .36f, .19f, .33f);
                for (int i = 0; i < 4; i++) m.Ellipsoid(Canvas, .58f, .5f, (i - 1.5f) * .19f, .09f, .07f, .11f);
                break;
            default:
                m.Blend = .05f;
                m.Ellipsoid(Paint, .04f, .60f, 0, .36f, .19f, .31f);
                m.Ellipsoid(Paint, -.14f, .61f, 0, .24f, .15f, .24f);
                m.Blend = 0;
                foreach (float side in Sides) m.Barrel(DarkPaint, -.42f, .54f, side * .38f, .085f, .36f, .02f);
                break;
        }
        float roof = m.Camp == Camp.Axis ? .71f : m.Camp == Camp.Allies ? .84f : .78f;
        m.Cylinder(Paint, -.12f, roof, .1f, .11f, .09f);
        m.Cylinder(Steel, -.12f, roof + .045f, .1f, .07f, .02f);
        Gun(m, pose, .3f, .60f, length: .74f, radius: .05f, recoil: .11f);
        Emblem(m, .1f, roof, -.11f, .08f);
    }

    /// <summary>Steep armour all round and a gun that reaches far beyond it.</summary>
    public static void Late(Model m, Pose pose)
    {
        Tracks(m, 1.56f, .34f, .40f, .25f, 7);
        m.Taper(Paint, .02f, .40f, 0, 1.56f, .34f, 1.04f, .68f, .72f, .02f);
        m.Cylinder(DarkPaint, -.06f, .57f, 0, .33f, .05f);
        if (m.Camp == Camp.Ussr)
        {
            m.Ellipsoid(Paint, -.04f, .70f, 0, .44f, .19f, .35f);
            foreach (float side in Sides) m.Barrel(DarkPaint, -.56f, .58f, side * .34f, .09f, .4f, .02f);
        }
        else
        {
            m.Taper(Paint, -.08f, .70f, 0, .82f, .26f, .66f, .74f, .64f, .03f);
            m.Box(m.Camp == Camp.Axis ? DarkPaint : Canvas, -.54f, .68f, 0, .18f, .18f, .5f, .04f);
        }
        m.Cylinder(Paint, -.24f, .86f, .08f, .12f, .1f);
        using (m.At(.26f - pose.Recoil * .13f, .70f, pitch: pose.Elevation(2)))
        {
            m.Axle(DarkPaint, .06f, 0, 0, .11f, .38f, .03f);
            m.Rod(Steel, .1f, 0, 0, 1.06f, 0, 0, .05f, .04f);
            m.Barrel(Steel, 1.08f, 0, 0, .075f, .17f, .02f);
        }
        Emblem(m, .04f, m.Camp == Camp.Ussr ? .875f : .835f, -.08f, .08f);
    }

    /// <summary>As wide as it is long, with a dark slab of a turret.</summary>
    public static void Heavy(Model m, Pose pose)
    {
        Tracks(m, 1.6f, .38f, .46f, .32f, 6);
        m.Taper(Paint, 0, .40f, 0, 1.46f, .32f, .76f, .88f, .94f);
        m.Taper(Paint, 0, .47f, 0, 1.5f, .13f, 1.24f, .97f, .98f, .01f);
        m.Cylinder(DarkPaint, 0, .56f, 0, .38f, .06f);
        if (m.Camp == Camp.Axis)
        {
            m.Cylinder(DarkPaint, -.12f, .73f, 0, .42f, .3f, .04f);
            m.Box(DarkPaint, .14f, .73f, 0, .4f, .3f, .7f, .04f);
        }
        else m.Taper(DarkPaint, -.08f, .76f, 0, .9f, .38f, .78f, .84f, .8f, .05f);
        float roof = m.Camp == Camp.Axis ? .885f : .955f;
        m.Box(Paint, -.58f, .72f, 0, .18f, .2f, .46f, .04f);
        m.Cylinder(Paint, -.22f, roof + .03f, .15f, .14f, .11f);
        m.Cylinder(Steel, -.22f, roof + .09f, .15f, .085f, .02f);
        using (m.At(.3f - pose.Recoil * .13f, .73f, pitch: pose.Elevation(2)))
        {
            m.Box(Paint, .09f, 0, 0, .15f, .25f, .5f, .05f);
            m.Rod(Steel, .1f, 0, 0, .86f, 0, 0, .074f, .062f);
            m.Barrel(Steel, .89f, 0, 0, .1f, .17f, .02f);
        }
        Emblem(m, .06f, roof, -.13f, .11f);
        foreach (float side in Sides) m.Barrel(Steel, -.7f, .6f, side * .26f, .07f, .22f);
        m.Rod(Wood, -.3f, .55f, .54f, .35f, .55f, .54f, .025f);
    }

    /// <summary>Heavier still: sloped on all sides, with a long turret and a gun that reaches beyond the hull.</summary>
    public static void LateHeavy(Model m, Pose pose)
    {
        Tracks(m, 1.72f, .40f, .46f, .30f, 8);
        m.Taper(Paint, .02f, .46f, 0, 1.74f, .40f, 1.16f, .62f, .74f, .02f);
        m.Cylinder(DarkPaint, -.04f, .66f, 0, .38f, .05f);
        if (m.Camp == Camp.Axis)
        {
            m.Taper(Paint, -.12f, .82f, 0, 1.04f, .32f, .70f, .86f, .66f, .03f);
            m.Box(DarkPaint, -.66f, .80f, 0, .12f, .2f, .5f, .03f);
            foreach (float side in Sides) // spare tracks hang on the turret
                for (int i = 0; i < 3; i++) m.Box(Steel, -.36f + i * .2f, .82f, side * .33f, .15f, .2f, .05f, .01f);
        }
        else
        {
            m.Ellipsoid(Paint, -.06f, .82f, 0, .52f, .22f, .40f);
            m.Box(m.Camp == Camp.Ussr ? DarkPaint : Canvas, -.58f, .80f, 0, .2f, .2f, .5f, .05f);
            foreach (float side in Sides) m.Barrel(DarkPaint, -.62f, .64f, side * .40f, .1f, .42f, .02f);
        }
        float roof = m.Camp == Camp.Axis ? .985f : 1.03f;
        m.Cylinder(Paint, -.3f, roof + .02f, .1f, .13f, .11f);
        using (m.At(.34f - pose.Recoil * .14f, .82f, pitch: pose.Elevation(2)))
        {
            m.Ellipsoid(DarkPaint, .08f, 0, 0, .17f, .15f, .2f);
            m.Rod(Steel, .1f, 0, 0, 1.08f, 0, 0, .064f, .05f);
            m.Barrel(Steel, 1.1f, 0, 0, .095f, .2f, .02f);
        }
        Emblem(m, .02f, roof, -.1f, .1f);
    }

    /// <summary>Fills its tile: two guns, four exhausts, a second turret on top.</summary>
    public static void SuperHeavy(Model m, Pose pose)
    {
        Tracks(m, 1.86f, .42f, .50f, .34f, 8);
        m.Taper(Paint, 0, .46f, 0, 1.74f, .36f, .84f, .84f, .94f);
        m.Taper(Paint, 0, .53f, 0, 1.76f, .14f, 1.34f, .96f, .97f, .01f);
        m.Cylinder(DarkPaint, -.1f, .63f, 0, .46f, .07f);
        m.Taper(Paint, -.16f, .84f, 0, 1.08f, .38f, .94f, .84f, .78f, .06f);
        m.Box(DarkPaint, -.74f, .84f, 0, .2f, .24f, .6f, .04f);
        using (m.At(.34f - pose.Recoil * .15f, .84f, pitch: pose.Elevation(3)))
        {
            m.Box(DarkPaint, .08f, 0, 0, .16f, .28f, .62f, .05f);
            foreach (float side in Sides)
            {
                m.Rod(Steel, .1f, 0, side * .16f, .86f, 0, side * .16f, .075f, .06f);
                m.Barrel(Steel, .88f, 0, side * .16f, .095f, .16f, .02f);
            }
        }
        m.Taper(Paint, -.3f, 1.11f, .1f, .4f, .18f, .38f, .8f, .8f, .04f);
        m.Rod(Steel, -.15f, 1.12f, .1f, .2f, 1.14f, .1f, .03f);
        Emblem(m, .1f, 1.035f, -.2f, .12f);
        foreach (float side in Sides)
        {
            m.Barrel(Steel, -.8f, .66f, side * .2f, .065f, .24f);
            m.Barrel(Steel, -.8f, .66f, side * .36f, .065f, .24f);
        }
    }

    /// <summary>Low fixed casemate with a short thick gun.</summary>
    public static void AssaultGun(Model m, Pose pose)
    {
        Tracks(m, 1.4f, .32f, .36f, .22f, 6);
        m.Taper(Paint, 0, .32f, 0, 1.26f, .26f, .62f, .84f, .9f);
        m.Taper(Paint, -.1f, .50f, 0, .95f, .28f, .88f, .66f, .74f, .03f);
        using (m.At(.25f - pose.Recoil * .1f, .47f, pitch: pose.Elevation(2)))
        {
            m.Ellipsoid(DarkPaint, .1f, 0, 0, .17f, .15f, .17f);
            m.Rod(Steel, .1f, 0, 0, .56f, 0, 0, .085f, .075f);
        }
        Emblem(m, -.1f, .645f, 0, .1f);
        m.Box(Canvas, -.58f, .46f, 0, .15f, .12f, .5f, .04f);
    }

    /// <summary>A house of armour on tracks, with a barrel to break other houses.</summary>
    public static void SiegeGun(Model m, Pose pose)
    {
        Tracks(m, 1.64f, .38f, .44f, .28f, 7);
        m.Taper(Paint, 0, .42f, 0, 1.58f, .26f, 1.08f, .92f, .94f, .02f);
        m.Taper(Paint, .04f, .80f, 0, 1.06f, .56f, 1.02f, .82f, .86f, .03f);
        m.Cylinder(DarkPaint, -.16f, 1.09f, .2f, .14f, .06f);
        foreach (float side in Sides) m.Barrel(DarkPaint, -.66f, .62f, side * .3f, .1f, .3f, .02f);
        float length = m.Camp == Camp.Axis ? .58f : .80f, radius = m.Camp == Camp.Axis ? .2f : .115f;
        using (m.At(.46f - pose.Recoil * .12f, .74f, pitch: pose.Elevation(8)))
        {
            m.Ellipsoid(DarkPaint, .06f, 0, 0, .22f, .25f, .27f);
            m.Barrel(Steel, length / 2, 0, 0, radius, length, .02f);
            m.Barrel(DarkPaint, length, 0, 0, radius * 1.25f, .16f, .03f);
            m.Barrel(Soot, length + .07f, 0, 0, radius * .85f, .03f);
        }
        Emblem(m, .1f, 1.085f, -.12f, .12f);
    }

    /// <summary>A wedge under branches, with a gun that is longer than the hull.</summary>
    public static void TankDestroyer(Model m, Pose pose)
    {
        Tracks(m, 1.5f, .32f, .39f, .25f, 6);
        m.Taper(Paint, -.06f, .46f, 0, 1.42f, .42f, 1.02f, .42f, .52f, .03f);
        m.Box(DarkPaint, -.16f, .68f, .12f, .22f, .05f, .18f, .02f);
        using (m.At(.32f - pose.Recoil * .14f, .47f, pitch: pose.Elevation(1.5f)))
        {
            m.Ellipsoid(DarkPaint, .06f, 0, 0, .16f, .15f, .2f);
            m.Rod(Steel, .1f, 0, 0, 1.02f, 0, 0, .056f, .046f);
            m.Box(Steel, 1.06f, 0, 0, .16f, .1f, .16f, .03f);
        }
        Emblem(m, -.26f, .68f, -.09f, .1f);
        foreach (float side in Sides)
        {
            m.Box(DarkPaint, -.66f, .42f, side * .3f, .2f, .16f, .2f, .04f);
            for (int i = 0; i < 5; i++) // branches: it waits in hiding
                m.Ellipsoid(i % 2 == 0 ? Leaf : DarkLeaf, .36f - i * .21f, .5f + i % 2 * .06f, side * .42f, .13f, .09f, .09f);
        }
    }

    /// <summary>An open fighting compartment at the back with a howitzer pointing at the sky.</summary>
    public static void SelfPropelledGun(Model m, Pose pose)
    {
        Tracks(m, 1.5f, .32f, .37f, .23f, 6);
        m.Taper(Paint, .02f, .36f, 0, 1.42f, .24f, .94f, .9f, .94f, .02f);
        m.Taper(Paint, -.3f, .62f, 0, .78f, .34f, .88f, .94f, .92f, .02f);
        m.Box(Soot, -.34f, .74f, 0, .64f, .4f, .7f, .01f).Carves = true;
        foreach (float side in Sides) Soldiers.Passenger(m, pose, -.52f, .56f, side * .2f, .95f);
        using (m.At(-.12f, .68f, pitch: pose.Elevation(30)))
        {
            m.Box(DarkPaint, -.1f - pose.Recoil * .12f, 0, 0, .34f, .2f, .2f, .03f);
            m.Rod(Steel, 0, 0, 0, .94f - pose.Recoil * .16f, 0, 0, .09f, .07f);
            m.Barrel(Steel, .92f - pose.Recoil * .16f, 0, 0, .1f, .12f, .02f);
        }
        Emblem(m, .42f, .49f, .22f, .09f);
        m.Box(Canvas, .5f, .52f, -.2f, .2f, .1f, .3f, .04f);
    }

    /// <summary>Four automatic guns in a tub on a tank's hull.</summary>
    public static void FlakTank(Model m, Pose pose)
    {
        Tracks(m, 1.36f, .31f, .35f, .22f, 6);
        m.Taper(Paint, 0, .35f, 0, 1.28f, .24f, .92f, .9f, .94f, .02f);
        m.Cylinder(DarkPaint, -.06f, .47f, 0, .36f, .06f);
        m.Taper(Paint, -.06f, .62f, 0, .68f, .28f, .68f, 1.16f, 1.12f, .02f);
        m.Box(Soot, -.06f, .72f, 0, .6f, .3f, .58f, .01f).Carves = true;
        Soldiers.Passenger(m, pose, -.2f, .52f, 0);
        using (m.At(.04f, .7f, pitch: pose.Elevation(46)))
            for (int i = 0; i < 4; i++)
            {
                float z = (i % 2 * 2 - 1) * .17f, y = i / 2 * .13f;
                float back = (i % 2 == 0 ? pose.Recoil : pose.Recoil * .4f) * .12f;
                m.Rod(Steel, -.02f - back, y, z, .66f - back, y, z, .036f, .03f);
                m.Barrel(Steel, .66f - back, y, z, .052f, .1f);
            }
        Emblem(m, .5f, .48f, 0, .08f);
    }

    private static void Gun(Model m, Pose pose, float x, float y, float length, float radius, float recoil)
    {
        using var _ = m.At(x - pose.Recoil * recoil, y, pitch: pose.Elevation(2));
        m.Barrel(DarkPaint, .05f, 0, 0, radius * 1.9f, .14f);
        m.Rod(Steel, .08f, 0, 0, length, 0, 0, radius, radius * .85f);
    }
}
