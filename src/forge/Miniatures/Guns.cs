using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Towed guns, the gun on rails and the anti-aircraft mount.</summary>
public static class Guns
{
    private sealed record Piece(
        float Scale, float Elevation, float Length, float Radius, float MuzzleRadius,
        float ShieldHeight, float ShieldWidth);

    /// <summary>Crouches behind a wide, low shield; the crew kneels.</summary>
    public static void AntiTank(Model m, Pose pose)
    {
        using (m.At(0, -.06f)) Towed(m, pose, new Piece(1, 1, 1.06f, .05f, .036f, .30f, 1.04f));
        Soldiers.Gunner(m, pose, -.36f, -.2f);
        Soldiers.Gunner(m, pose, -.5f, .26f);
    }

    /// <summary>So small that one man serves it.</summary>
    public static void LightAntiTank(Model m, Pose pose)
    {
        Towed(m, pose, new Piece(.82f, 1, .68f, .04f, .032f, .34f, .56f));
        Soldiers.Gunner(m, pose, -.34f, 0);
    }

    public static void Field(Model m, Pose pose)
    {
        Towed(m, pose, new Piece(1.05f, 19, .80f, .066f, .052f, .46f, .74f));
        Crew(m, pose);
    }

    public static void Howitzer(Model m, Pose pose)
    {
        Towed(m, pose, new Piece(1.2f, 27, .72f, .1f, .078f, .46f, .74f));
        Crew(m, pose);
    }

    private static void Crew(Model m, Pose pose)
    {
        Soldiers.Crewman(m, pose, -.42f, .02f);
        m.Box(Wood, -.62f, .07f, .52f, .26f, .14f, .2f);
    }

    private static void Towed(Model m, Pose pose, Piece piece)
    {
        float back = pose.Recoil * .16f;
        using (m.At(scale: piece.Scale))
        {
            foreach (float side in Sides)
            {
                m.Axle(Rubber, .06f, .23f, side * .30f, .23f, .10f, .03f);
                m.Axle(Paint, .06f, .23f, side * .335f, .155f, .06f);
                m.Axle(DarkPaint, .06f, .23f, side * .36f, .06f, .05f);
                m.Rod(Paint, 0, .22f, side * .1f, -.78f, .05f, side * .34f, .045f);
                m.Box(Steel, -.8f, .06f, side * .35f, .05f, .14f, .12f, .01f);
            }
            m.Axle(Steel, .06f, .23f, 0, .05f, .6f);
            using (m.At(.14f, .44f, pitch: 6)) m.Box(Paint, 0, 0, 0, .045f, piece.ShieldHeight, piece.ShieldWidth, .012f);
            using (m.At(-.02f, .42f, pitch: pose.Elevation(piece.Elevation)))
            {
                m.Box(DarkPaint, 0, -.04f, 0, .5f, .10f, .15f);
                m.Rod(Steel, -.28f - back, .04f, 0, piece.Length - back, .04f, 0, piece.Radius, piece.MuzzleRadius);
                m.Barrel(Steel, piece.Length + .02f - back, .04f, 0, piece.MuzzleRadius * 1.5f, .11f, .015f);
                m.Box(Steel, -.3f - back, .04f, 0, .14f, .16f, .17f);
            }
        }
    }

    public static void AntiAircraft(Model m, Pose pose)
    {
        Outriggers(m, .55f);
        m.Cylinder(Paint, 0, .17f, 0, .24f, .22f);
        m.Box(Paint, 0, .36f, 0, .30f, .26f, .34f, .03f);
        using (m.At(.14f, .42f, pitch: 14)) m.Box(Paint, 0, 0, 0, .04f, .46f, .80f, .012f);
        using (m.At(.02f, .46f, pitch: pose.Elevation(41)))
            for (int i = 0; i < 4; i++)
            {
                float z = (i % 2 * 2 - 1) * .15f, y = i / 2 * .15f;
                float back = (i % 2 == 0 ? pose.Recoil : pose.Recoil * .4f) * .12f;
                m.Rod(Steel, -.05f - back, y, z, .78f - back, y, z, .032f, .026f);
                m.Barrel(Steel, .78f - back, y, z, .046f, .10f);
                m.Box(Steel, -.08f, y, z, .22f, .11f, .10f);
            }
        Soldiers.Crewman(m, pose, -.42f, 0);
    }

    /// <summary>One barrel, longer than its crew is tall.</summary>
    public static void HeavyAntiAircraft(Model m, Pose pose)
    {
        Outriggers(m, .78f);
        m.Cylinder(Paint, 0, .2f, 0, .22f, .28f);
        m.Box(Paint, -.04f, .42f, 0, .36f, .26f, .3f, .03f);
        float back = pose.Recoil * .2f;
        using (m.At(-.04f, .56f, pitch: pose.Elevation(24)))
        {
            m.Box(DarkPaint, .12f, -.07f, 0, .62f, .1f, .16f);
            m.Rod(Steel, -.34f - back, .03f, 0, 1.34f - back, .03f, 0, .075f, .042f);
            m.Barrel(Steel, 1.34f - back, .03f, 0, .062f, .1f, .015f);
            m.Box(Steel, -.36f - back, .03f, 0, .18f, .2f, .2f);
        }
        Soldiers.Crewman(m, pose, -.5f, .3f);
        Soldiers.Crewman(m, pose, -.2f, -.46f);
    }

    /// <summary>The cross on which an anti-aircraft gun turns all round.</summary>
    private static void Outriggers(Model m, float length)
    {
        foreach (float side in Sides)
        {
            m.Rod(DarkPaint, 0, .08f, 0, side * length, .05f, 0, .05f);
            m.Rod(DarkPaint, 0, .08f, 0, 0, .05f, side * length, .05f);
            m.Cylinder(Steel, side * length, .04f, 0, .1f, .06f);
            m.Cylinder(Steel, 0, .04f, side * length, .1f, .06f);
        }
    }

    /// <summary>As long as its tile, with its own piece of track.</summary>
    public static void Railway(Model m, Pose pose)
    {
        for (int i = 0; i < 11; i++) m.Box(Wood, -1f + i * .2f, .02f, 0, .08f, .04f, .62f, .01f);
        foreach (float side in Sides) m.Box(Steel, 0, .06f, side * .2f, 2.14f, .05f, .05f, .01f);
        foreach (float bogie in new[] { -.62f, .62f })
        {
            for (int i = 0; i < 3; i++)
                foreach (float side in Sides) m.Axle(DarkPaint, bogie + (i - 1) * .2f, .17f, side * .2f, .1f, .07f);
            m.Box(DarkPaint, bogie, .25f, 0, .62f, .1f, .36f);
        }
        m.Taper(Paint, 0, .37f, 0, 1.86f, .16f, .46f, .92f, 1);
        foreach (float side in Sides) m.Taper(Paint, -.08f, .54f, side * .19f, .8f, .26f, .07f, .5f, 1);
        float back = pose.Recoil * .2f;
        using (m.At(-.16f, .6f, pitch: pose.Elevation(24)))
        {
            m.Rod(Steel, -.4f - back, 0, 0, 1.2f - back, 0, 0, .14f, .085f);
            m.Barrel(DarkPaint, .1f, 0, 0, .165f, .34f, .03f);
            m.Box(Steel, -.44f - back, 0, 0, .2f, .26f, .26f, .04f);
        }
        Emblem(m, .72f, .46f, 0, .1f);
        Soldiers.Crewman(m, pose, -.8f, 0, .85f, .42f);
    }
}
