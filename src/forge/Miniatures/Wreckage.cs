using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>How each kind of unit looks when it is lost.</summary>
public static class Wreckage
{
    public static void Build(Model m, Unit unit, Pose pose)
    {
        switch (unit.Kind)
        {
            case UnitKind.Foot:
                Memorial(m, -.3f, -.14f, lean: -34);
                Memorial(m, .26f, .2f, lean: -22);
                break;
            case UnitKind.Ship:
                // The renderer stops at the ground, so whatever is below the water line is simply gone
                bool isGoingDown = pose.Wreck == 1;
                using (m.At(isGoingDown ? 0 : -.12f, isGoingDown ? -.07f : -.26f, 0,
                    pitch: isGoingDown ? 7 : 27, roll: isGoingDown ? 17 : 24)) unit.Build(m, pose);
                break;
            case UnitKind.Aircraft:
                using (m.At(0, -.32f, 0, pitch: -9, roll: 15)) unit.Build(m, pose);
                Debris(m, .95f, 12);
                break;
            case UnitKind.Mine:
                Debris(m, .4f, 10);
                break;
            default:
                using (m.At(0, -.035f, 0, pitch: -2.5f, roll: 6)) unit.Build(m, pose);
                Debris(m, .85f, 14);
                break;
        }
    }

    /// <summary>A rifle planted in the ground with a helmet on it; it leans, or the helmet would hide it.</summary>
    private static void Memorial(Model m, float x, float z, float lean)
    {
        using (m.At(x, 0, z))
        {
            m.Ellipsoid(Tar, 0, 0, 0, .27f, .06f, .2f);
            for (int i = 0; i < 5; i++) m.Ball(Stone, -.2f + i * .1f, .03f, .14f - i % 2 * .05f, .045f);
        }
        using (m.At(x, 0, z, roll: lean, scale: 1.5f))
        {
            m.Rod(Steel, 0, .02f, 0, 0, .25f, 0, .02f);
            m.Rod(Wood, 0, .2f, 0, 0, .52f, 0, .028f, .044f);
            using (m.At(0, .5f, 0, roll: lean * .4f))
            {
                m.Ellipsoid(Helmet, 0, .03f, 0, .1f, .08f, .1f);
                m.Cylinder(Helmet, 0, .01f, 0, .118f, .02f);
            }
        }
    }

    private static void Debris(Model m, float radius, int pieces)
    {
        var random = new Scatter(pieces);
        for (int i = 0; i < pieces; i++)
        {
            float angle = random.Between(0, 360), distance = radius * MathF.Sqrt(random.Between(.2f, 1));
            using (m.At(yaw: angle))
            using (m.At(distance, .02f, 0, yaw: random.Between(0, 90), roll: random.Between(-20, 20)))
                m.Box(i % 3 == 0 ? Steel : Soot, 0, 0, 0, random.Between(.05f, .15f), .05f, random.Between(.04f, .09f), .01f);
        }
    }
}
