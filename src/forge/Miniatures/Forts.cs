using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>What engineers build: it stands still, only the guns turn.</summary>
public static class Forts
{
    public static void Bunker(Model m, Pose pose)
    {
        m.Cylinder(Concrete, 0, .17f, 0, .70f, .34f, .05f);
        m.Cylinder(Concrete, 0, .42f, 0, .60f, .16f, .04f);
        m.Cylinder(Concrete, 0, .54f, 0, .46f, .12f, .05f);
        for (int i = 0; i < 14; i++)
            using (m.At(yaw: i * 360f / 14)) m.Ellipsoid(Canvas, .80f, .06f, 0, .10f, .08f, .19f);
        m.Box(Soot, .55f, .42f, 0, .2f, .08f, .5f, .01f);
        float muzzle = .92f - pose.Recoil * .1f;
        m.Rod(Steel, .4f, .42f, 0, muzzle, .44f, 0, .055f, .046f);
        m.Barrel(Steel, muzzle, .44f, 0, .07f, .1f);
        if (!pose.IsWreck) Flag(m, -.3f, .55f, -.15f);
    }

    public static void CoastalGun(Model m, Pose pose)
    {
        m.Cylinder(Concrete, 0, .1f, 0, .80f, .2f, .04f);
        m.Cylinder(Concrete, 0, .2f, 0, .62f, .12f, .03f);
        m.Taper(Paint, -.06f, .44f, 0, .74f, .36f, .68f, .8f, .8f, .05f);
        foreach (float side in Sides)
            using (m.At(.2f - pose.Recoil * .12f, .46f, side * .15f, pitch: pose.Elevation(9)))
                m.Rod(Steel, 0, 0, 0, .86f, 0, 0, .075f, .055f);
        Emblem(m, -.08f, .63f, 0, .12f);
    }

    /// <summary>An armoured dome on a walled square, with one very large gun.</summary>
    public static void FortressGun(Model m, Pose pose)
    {
        m.Taper(Stone, 0, .14f, 0, 1.62f, .28f, 1.5f, .86f, .86f, .03f);
        m.Taper(Concrete, 0, .31f, 0, 1.3f, .1f, 1.2f, .94f, .94f);
        foreach (float x in Sides)
            foreach (float z in Sides)
            {
                m.Cylinder(Stone, x * .62f, .27f, z * .57f, .17f, .5f, .03f);
                m.Cylinder(Concrete, x * .62f, .53f, z * .57f, .195f, .07f);
            }
        m.Cylinder(Steel, 0, .38f, 0, .52f, .08f);
        m.Ellipsoid(Paint, 0, .40f, 0, .46f, .36f, .46f);
        m.Cylinder(DarkPaint, -.12f, .74f, .1f, .1f, .1f);
        using (m.At(.18f - pose.Recoil * .16f, .56f, pitch: pose.Elevation(11)))
        {
            m.Barrel(DarkPaint, .18f, 0, 0, .15f, .18f, .03f);
            m.Rod(Steel, .1f, 0, 0, 1.0f, 0, 0, .105f, .08f);
            m.Barrel(Steel, 1.0f, 0, 0, .115f, .14f, .02f);
        }
        Emblem(m, -.02f, .765f, -.1f, .1f);
    }

    public static void Mine(Model m, Pose pose)
    {
        m.Ellipsoid(Stone, 0, .02f, 0, .4f, .07f, .34f);
        m.Cylinder(Steel, 0, .10f, 0, .24f, .1f, .03f);
        m.Cylinder(Red, 0, .16f, 0, .09f, .05f);
    }

    /// <summary>Floats half under water, with horns.</summary>
    public static void SeaMine(Model m, Pose pose)
    {
        m.Ball(Steel, 0, .04f, 0, .27f);
        m.Cylinder(Red, 0, .3f, 0, .07f, .08f);
        for (int i = 0; i < 6; i++)
            using (m.At(0, .04f, yaw: i * 60)) m.Rod(Brass, .18f, .16f, 0, .29f, .24f, 0, .03f);
    }

    /// <summary>Crossed girders and barbed wire.</summary>
    public static void TankTrap(Model m, Pose pose)
    {
        foreach (var (x, z, turn) in new[] { (-.42f, -.26f, 10f), (.36f, -.3f, 50f), (-.02f, .3f, 25f) })
            using (m.At(x, .2f, z, yaw: turn, scale: 1.15f))
            {
                using (m.At(pitch: 45, yaw: 0)) m.Box(Steel, 0, 0, 0, .56f, .07f, .07f, .01f);
                using (m.At(pitch: -45, yaw: 60)) m.Box(Steel, 0, 0, 0, .56f, .07f, .07f, .01f);
                using (m.At(pitch: -45, yaw: -60)) m.Box(Steel, 0, 0, 0, .56f, .07f, .07f, .01f);
            }
        for (int i = 0; i < 26; i++)
        {
            float a = i * .72f, b = a + .72f, x = -.85f + i * .066f;
            m.Rod(Soot, x, .14f + .12f * MathF.Sin(a), .02f + .12f * MathF.Cos(a),
                x + .066f, .14f + .12f * MathF.Sin(b), .02f + .12f * MathF.Cos(b), .012f);
        }
    }
}
