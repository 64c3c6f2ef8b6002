using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Foot units. Heads, weapons and loads are far too big on purpose: they tell the kinds apart.</summary>
public static class Soldiers
{
    private enum Hat { Helmet, RoundHelmet, Beret, PeakedCap, FlatCap, FurHat }

    private enum Weapon { Rifle, RaisedRifle, ShoulderedRifle, SubmachineGun, FlameThrower, None }

    private enum Load { Pack, Parachute, FuelTanks, Rope, Spade, Armband }

    public static void Infantry(Model m, Pose pose)
    {
        Soldier(m, pose, .34f, .02f, Weapon.Rifle);
        Soldier(m, pose, -.16f, -.36f, Weapon.RaisedRifle);
        Soldier(m, pose, -.22f, .36f, Weapon.Rifle);
    }

    /// <summary>They came as they were: flat caps, brown coats, and old rifles on the shoulder.</summary>
    public static void Militia(Model m, Pose pose)
    {
        Soldier(m, pose, .26f, -.26f, Weapon.ShoulderedRifle, Hat.FlatCap, Load.Armband, 1.5f, cloth: Leather);
        Soldier(m, pose, -.2f, .26f, Weapon.ShoulderedRifle, Hat.FlatCap, Load.Armband, 1.5f, cloth: Leather);
    }

    /// <summary>Long coats, submachine guns and a colour.</summary>
    public static void Guards(Model m, Pose pose)
    {
        Soldier(m, pose, .30f, -.22f, Weapon.SubmachineGun, hasCoat: true, scale: 1.5f);
        Soldier(m, pose, .12f, .34f, Weapon.SubmachineGun, hasCoat: true, scale: 1.5f);
        Soldier(m, pose, -.34f, -.04f, Weapon.None, hasCoat: true, scale: 1.5f);
        m.Rod(Wood, -.2f, .1f, .1f, -.32f, 1.62f, .1f, .022f);
        m.Ball(Brass, -.325f, 1.66f, .1f, .045f);
        for (int i = 0; i < 7; i++)
            m.Box(Accent, -.36f - i * .075f, 1.36f - i * .006f, .1f + MathF.Sin(i * .9f) * .045f, .09f, .38f, .03f, .008f);
    }

    public static void MountainTroops(Model m, Pose pose)
    {
        Soldier(m, pose, .24f, -.24f, Weapon.Rifle, Hat.PeakedCap, Load.Rope, 1.45f);
        Soldier(m, pose, -.18f, .28f, Weapon.RaisedRifle, Hat.PeakedCap, Load.Rope, 1.45f);
        foreach (float z in new[] { -.06f, .06f }) // skis planted in the snow
        {
            m.Rod(Wood, -.5f, 0, -.2f + z, -.55f, 1.05f, -.2f + z * .4f, .032f);
            m.Rod(Accent, -.535f, .72f, -.2f + z * .57f, -.54f, .82f, -.2f + z * .52f, .036f);
        }
    }

    public static void Paratroopers(Model m, Pose pose)
    {
        Canopy(m, -.5f, .1f, -.1f);
        Soldier(m, pose, .34f, -.2f, Weapon.SubmachineGun, Hat.RoundHelmet, Load.Parachute, 1.45f);
        Soldier(m, pose, .06f, .42f, Weapon.SubmachineGun, Hat.RoundHelmet, Load.Parachute, 1.45f);
    }

    /// <summary>A parachute that the wind still fills: striped like one, with its lines, it is known from every side.</summary>
    private static void Canopy(Model m, float x, float y, float z)
    {
        const float Radius = .43f, Height = .36f, Stripe = .17f, Raised = .008f;
        const int Stripes = 3;
        using (m.At(x, y, z, pitch: 28))
        {
            m.Ellipsoid(White, 0, 0, 0, Radius, Height, Radius);
            for (int i = 0; i < Stripes; i++)
                using (m.At(yaw: i * 180f / Stripes))
                    m.Ellipsoid(Accent, 0, 0, 0, Radius + Raised, Height + Raised, Stripe);
            m.Ellipsoid(White, 0, -.05f, 0, Radius - .03f, Height, Radius - .03f).Carves = true;
            m.Box(White, 0, -.3f, 0, 1.2f, .6f, 1.2f).Carves = true;
            for (int i = 0; i < 2 * Stripes; i++) // the cloth hangs between the lines
                using (m.At(yaw: (i + .5f) * 180f / Stripes))
                    m.Ball(White, Radius, -.03f, 0, .12f).Carves = true;
            foreach (float side in new[] { -.3f, 0, .3f }) m.Rod(Canvas, .28f, 0, side, .52f, .06f, side * .3f, .01f);
        }
    }

    public static void Commandos(Model m, Pose pose)
    {
        Soldier(m, pose, .22f, -.24f, Weapon.RaisedRifle, Hat.Beret, scale: 1.5f);
        Soldier(m, pose, -.2f, .28f, Weapon.Rifle, Hat.Beret, scale: 1.5f);
    }

    public static void Engineers(Model m, Pose pose)
    {
        Soldier(m, pose, .3f, -.2f, Weapon.Rifle, load: Load.Spade);
        Soldier(m, pose, -.1f, .32f, Weapon.Rifle, load: Load.Spade);
        m.Box(Wood, -.35f, .12f, -.3f, .36f, .24f, .3f);
        m.Box(Accent, -.35f, .245f, -.3f, .12f, .02f, .3f, .004f);
    }

    public static void MachineGunTeam(Model m, Pose pose)
    {
        float back = pose.Recoil * .07f;
        foreach (var (x, z) in new[] { (.42f, -.2f), (.42f, .2f), (-.2f, 0f) })
            m.Rod(Steel, .06f, .36f, 0, x, .02f, z, .026f);
        using (m.At(.06f - back, .42f))
        {
            m.Box(DarkPaint, -.04f, 0, 0, .34f, .13f, .12f);
            m.Barrel(Paint, .36f, .01f, 0, .062f, .46f, .02f); // water jacket
            m.Rod(Steel, .56f, .01f, 0, .7f, .01f, 0, .028f);
            m.Box(Paint, .17f, .04f, 0, .03f, .34f, .46f, .01f);
            m.Box(Brass, 0, .01f, .14f, .07f, .05f, .2f, .01f);
        }
        m.Box(Canvas, 0, .09f, .36f, .2f, .16f, .14f);
        for (int i = 0; i < 5; i++) // sandbags
            using (m.At(.5f - MathF.Abs(i - 2) * .07f, .06f, (i - 2) * .27f, yaw: (i - 2) * -14))
                m.Ellipsoid(Canvas, 0, 0, 0, .1f, .08f, .15f);
        Gunner(m, pose, -.36f, 0);
        Gunner(m, pose, -.24f, .42f);
    }

    public static void FlameThrowers(Model m, Pose pose)
    {
        Soldier(m, pose, .2f, -.24f, Weapon.FlameThrower, load: Load.FuelTanks, scale: 1.5f);
        Soldier(m, pose, -.2f, .3f, Weapon.FlameThrower, load: Load.FuelTanks, scale: 1.5f);
    }

    public static void MortarTeam(Model m, Pose pose)
    {
        using (m.At(.24f, 0, 0, scale: 1.25f))
        {
            m.Cylinder(Steel, -.1f, .02f, 0, .16f, .04f);
            float sink = pose.Recoil * .06f;
            m.Rod(Paint, -.08f, .08f - sink, 0, .24f, .68f - sink, 0, .068f, .06f);
            m.Rod(Steel, .235f, .67f - sink, 0, .25f, .7f - sink, 0, .075f);
            foreach (float z in new[] { -.2f, .2f }) m.Rod(Steel, .16f, .48f, 0, .36f, .02f, z, .022f);
        }
        Soldier(m, pose, -.38f, -.22f, Weapon.None);
        Soldier(m, pose, -.12f, .42f, Weapon.None);
        for (int i = 0; i < 3; i++)
        {
            m.Rod(Brass, -.42f + i * .12f, .05f, .24f, -.42f + i * .12f, .18f, .24f, .045f, .03f);
            m.Rod(Steel, -.42f + i * .12f, .2f, .24f, -.42f + i * .12f, .25f, .24f, .02f);
        }
    }

    public static void Cavalry(Model m, Pose pose)
    {
        Horse(m, pose, .1f, -.26f, 1.05f);
        Horse(m, pose with { Stride = pose.Stride + .4f }, -.14f, .3f, 1.05f);
    }

    private static void Horse(Model m, Pose pose, float x, float z, float scale)
    {
        using (m.At(x, 0, z, scale: scale))
        {
            float step = MathF.Sin(pose.Stride * MathF.Tau) * .08f;
            foreach (var (legX, legZ, swing) in new[] { (.24f, .06f, step), (.24f, -.06f, -step), (-.26f, .06f, -step),
                (-.26f, -.06f, step) })
            {
                m.Rod(Surface.Horse, legX, .42f, legZ, legX + swing, .22f, legZ, .055f, .035f);
                m.Rod(Surface.Horse, legX + swing, .22f, legZ, legX + swing * .6f, .04f, legZ, .032f);
            }
            m.Blend = .06f;
            m.Rod(Surface.Horse, -.24f, .5f, 0, .22f, .49f, 0, .135f, .125f);
            m.Rod(Surface.Horse, .24f, .54f, 0, .43f, .82f, 0, .1f, .062f);
            m.Rod(Surface.Horse, .42f, .84f, 0, .6f, .74f, 0, .068f, .042f);
            m.Blend = 0;
            m.Rod(Leather, .2f, .66f, 0, .38f, .92f, 0, .038f, .03f);
            m.Rod(Leather, -.36f, .56f, 0, -.5f, .28f, 0, .05f, .022f);
            m.Box(Accent, -.03f, .62f, 0, .26f, .05f, .27f);
            foreach (float side in new[] { -1f, 1f })
            {
                m.Rod(Uniform, -.02f, .66f, side * .07f, .07f, .5f, side * .155f, .05f);
                m.Rod(Leather, .07f, .5f, side * .155f, .03f, .32f, side * .155f, .042f);
            }
            using (m.At(-.03f, .38f)) Torso(m, Hat.Helmet);
            m.Rod(Uniform, -.03f, .87f, .12f, .14f, .9f, .15f, .042f);
            m.Rod(Steel, .14f, .9f, .16f, .3f, 1.22f, .18f, .016f); // drawn sabre
            m.Rod(Uniform, -.03f, .87f, -.12f, .18f, .74f, -.04f, .042f);
        }
    }



    /// <summary>A kneeling soldier who serves a gun.</summary>
    public static void Gunner(Model m, Pose pose, float x, float z)
    {
        if (pose.IsWreck) return;
        using (m.At(x, -.13f, z, scale: 1.3f))
        {
            m.Rod(Uniform, .02f, .16f, .07f, .16f, .26f, .07f, .055f);
            m.Rod(Uniform, .16f, .26f, .07f, .15f, .13f, .07f, .048f);
            m.Rod(Uniform, -.02f, .26f, -.06f, -.06f, .13f, -.06f, .058f);
            Torso(m, Hat.Helmet);
            foreach (float side in new[] { -1f, 1f }) m.Rod(Uniform, 0, .5f, side * .11f, .2f, .42f, side * .05f, .04f);
        }
    }

    /// <summary>One upright soldier who is part of a gun's or vehicle's crew.</summary>
    public static void Crewman(Model m, Pose pose, float x, float z, float scale = .98f, float y = 0)
    {
        if (pose.IsWreck) return; // a wreck is empty
        using (m.At(0, y)) Soldier(m, new Pose(Stride: 0), x, z, Weapon.Rifle, scale: scale);
    }

    /// <summary>Head and shoulders of somebody who looks out of a hatch or sits in a seat.</summary>
    public static void Passenger(Model m, Pose pose, float x, float y, float z, float scale = 1)
    {
        if (pose.IsWreck) return;
        using (m.At(x, y, z, scale: scale))
        {
            m.Rod(Uniform, 0, 0, 0, 0, .12f, 0, .1f);
            m.Ellipsoid(Skin, .01f, .26f, 0, .085f, .09f, .085f);
            m.Ellipsoid(Helmet, 0, .32f, 0, .125f, .085f, .125f);
        }
    }

    private static void Soldier(Model m, Pose pose, float x, float z, Weapon weapon,
        Hat hat = Hat.Helmet, Load load = Load.Pack, float scale = 1.38f, bool hasCoat = false, Surface cloth = Uniform)
    {
        using (m.At(x, 0, z, scale: scale))
        {
            float swing = MathF.Sin((pose.Stride + x) * MathF.Tau) * .09f;
            foreach (float side in new[] { 1f, -1f })
            {
                float foot = swing * side;
                m.Rod(Rubber, foot, .05f, side * .055f, foot + .03f, .05f, side * .055f, .05f);
                m.Rod(Uniform, foot, .09f, side * .055f, 0, .27f, side * .05f, .052f, .062f);
            }
            if (hasCoat) m.Rod(cloth, 0, .17f, 0, 0, .36f, 0, .15f, .09f);
            Torso(m, hat, cloth);
            CarryLoad(m, load);
            Hold(m, weapon, cloth);
        }
    }

    private static void Torso(Model m, Hat hat, Surface cloth = Uniform)
    {
        m.Rod(cloth, 0, .29f, 0, .01f, .47f, 0, .092f, .108f);
        m.Cylinder(Leather, 0, .315f, 0, .103f, .035f);
        m.Ellipsoid(Skin, .02f, .645f, 0, .083f, .09f, .083f);
        switch (hat)
        {
            case Hat.Helmet:
                m.Ellipsoid(Helmet, 0, .70f, 0, .125f, .088f, .125f);
                m.Cylinder(Helmet, .005f, .675f, 0, .146f, .022f);
                break;
            case Hat.RoundHelmet:
                m.Ellipsoid(Helmet, 0, .69f, 0, .125f, .115f, .125f);
                m.Cylinder(Accent, 0, .70f, 0, .129f, .03f, .004f);
                break;
            case Hat.Beret:
                m.Cylinder(Cap, 0, .735f, 0, .108f, .04f);
                m.Ellipsoid(Cap, -.02f, .78f, .03f, .14f, .045f, .145f);
                break;
            case Hat.PeakedCap:
                m.Cylinder(Helmet, 0, .72f, 0, .104f, .09f, .03f);
                m.Ellipsoid(Helmet, .11f, .69f, 0, .08f, .016f, .08f);
                m.Ball(White, .1f, .735f, 0, .026f);
                break;
            case Hat.FlatCap:
                m.Ellipsoid(Wood, -.01f, .725f, 0, .12f, .04f, .125f);
                m.Ellipsoid(Leather, .1f, .7f, 0, .07f, .016f, .08f);
                break;
            case Hat.FurHat:
                m.Cylinder(Leather, 0, .72f, 0, .125f, .11f, .04f);
                break;
        }
    }

    private static void CarryLoad(Model m, Load load)
    {
        switch (load)
        {
            case Load.Pack:
                m.Box(Canvas, -.115f, .44f, 0, .09f, .17f, .17f, .03f);
                break;
            case Load.Parachute:
                m.Box(White, -.13f, .43f, 0, .12f, .24f, .22f, .05f);
                m.Box(Accent, -.18f, .43f, 0, .03f, .05f, .2f, .01f);
                break;
            case Load.FuelTanks:
                foreach (float z in new[] { -.065f, .065f })
                {
                    m.Rod(Red, -.15f, .34f, z, -.15f, .55f, z, .06f);
                    m.Rod(Steel, -.15f, .55f, z, -.15f, .64f, z, .018f);
                }
                break;
            case Load.Armband:
                foreach (float side in new[] { 1f, -1f }) m.Rod(Accent, .01f, .48f, side * .115f, .02f, .43f, side * .13f, .052f);
                break;
            case Load.Rope:
                m.Box(Canvas, -.12f, .45f, 0, .11f, .22f, .2f, .04f);
                m.Axle(Brass, -.12f, .59f, 0, .05f, .22f, .02f);
                break;
            case Load.Spade:
                m.Box(Canvas, -.115f, .44f, 0, .09f, .17f, .17f, .03f);
                m.Rod(Wood, -.18f, .3f, .05f, -.18f, .66f, .05f, .016f);
                m.Box(Steel, -.18f, .72f, .05f, .02f, .14f, .11f, .006f);
                break;
        }
    }

    private static void Hold(Model m, Weapon weapon, Surface cloth)
    {
        switch (weapon)
        {
            case Weapon.Rifle:
                m.Rod(cloth, 0, .51f, .11f, .10f, .42f, .12f, .043f);
                m.Rod(cloth, .10f, .42f, .12f, .21f, .47f, .03f, .038f);
                m.Rod(cloth, 0, .51f, -.11f, .16f, .45f, -.07f, .043f);
                m.Rod(Wood, .03f, .43f, .07f, .20f, .47f, .035f, .028f);
                m.Rod(Steel, .18f, .47f, .035f, .47f, .53f, -.02f, .017f);
                break;
            case Weapon.RaisedRifle:
                m.Rod(cloth, 0, .51f, .11f, .17f, .50f, .10f, .043f);
                m.Rod(cloth, 0, .51f, -.11f, .24f, .52f, .02f, .043f);
                m.Rod(Wood, -.02f, .54f, .08f, .18f, .55f, .05f, .032f);
                m.Rod(Steel, .18f, .555f, .05f, .52f, .56f, .01f, .019f);
                break;
            case Weapon.ShoulderedRifle:
                m.Rod(cloth, 0, .51f, .11f, .05f, .36f, .15f, .043f);
                m.Rod(cloth, .05f, .36f, .15f, .15f, .4f, .15f, .038f);
                m.Rod(cloth, 0, .51f, -.11f, .02f, .32f, -.14f, .043f);
                m.Rod(Wood, .16f, .38f, .15f, .06f, .62f, .16f, .03f);
                m.Rod(Steel, .06f, .62f, .16f, -.06f, .98f, .17f, .02f);
                break;
            case Weapon.SubmachineGun:
                m.Rod(cloth, 0, .51f, .11f, .13f, .41f, .10f, .043f);
                m.Rod(cloth, 0, .51f, -.11f, .2f, .43f, -.03f, .043f);
                m.Rod(Wood, .02f, .42f, .06f, .16f, .44f, .03f, .034f);
                m.Rod(Steel, .16f, .44f, .03f, .36f, .47f, -.01f, .026f);
                m.Axle(Steel, .2f, .385f, .02f, .055f, .04f);
                break;
            case Weapon.FlameThrower:
                m.Rod(cloth, 0, .51f, .11f, .13f, .41f, .10f, .043f);
                m.Rod(cloth, 0, .51f, -.11f, .2f, .43f, -.03f, .043f);
                m.Rod(Steel, .04f, .4f, .07f, .5f, .46f, -.02f, .024f);
                m.Rod(Glow, .5f, .46f, -.02f, .56f, .47f, -.03f, .038f, .012f);
                m.Rod(Leather, .06f, .39f, .08f, -.13f, .32f, .12f, .016f);
                break;
            case Weapon.None:
                foreach (float side in new[] { 1f, -1f })
                {
                    m.Rod(cloth, 0, .51f, side * .11f, .07f, .38f, side * .13f, .043f);
                    m.Rod(cloth, .07f, .38f, side * .13f, .18f, .42f, side * .09f, .038f);
                }
                break;
        }
    }
}
