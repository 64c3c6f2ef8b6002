namespace Sandtable.Forge;

/// <summary>Invents a general from a number; the same number always gives the same face.</summary>
public static class FaceGenerator
{
    private static readonly string[] DarkHair = ["4a3524", "3a2a22", "6a4a30", "7a5a38"];
    private static readonly string[] FairHair = ["a0703c", "b8894a", "8c4526"];
    private static readonly string[] GreyHair = ["9c9a96", "c9c5bd", "e4e1da"];

    private static readonly string[] SkinTones = ["dca27c", "e6b08c", "c98f68", "d69a78", "efc09e"];

    /// <summary>What each nation wears; caps carry plain cockades only.</summary>
    private static readonly Dictionary<Camp, Headgear[]> Wardrobe = new()
    {
        [Camp.Axis] = [Headgear.PeakedCap, Headgear.FieldCap, Headgear.SideCap, Headgear.Helmet, Headgear.NavyCap,
            Headgear.PilotCap],
        [Camp.Allies] = [Headgear.PeakedCap, Headgear.Beret, Headgear.SideCap, Headgear.BrimmedHelmet, Headgear.NavyCap,
            Headgear.PilotCap],
        [Camp.Ussr] = [Headgear.PeakedCap, Headgear.FurHat, Headgear.SideCap, Headgear.TankerCap, Headgear.Helmet,
            Headgear.NavyCap],
        [Camp.Neutral] = [Headgear.PeakedCap, Headgear.FieldCap, Headgear.Beret, Headgear.SideCap],
    };

    /// <summary>
    /// Features that would bring a real leader to mind are left out: there is no moustache without a beard, bare heads
    /// are neither bald nor dark, and glasses and pipes have conditions of their own below.
    /// </summary>
    private static readonly Dictionary<Camp, Beard[]> Barber = new()
    {
        [Camp.Axis] = [Beard.Sideburns, Beard.FullBeard],
        [Camp.Allies] = [Beard.Sideburns, Beard.Goatee, Beard.FullBeard],
        [Camp.Ussr] = [Beard.Sideburns, Beard.FullBeard],
        [Camp.Neutral] = [Beard.Sideburns, Beard.FullBeard],
    };

    /// <summary>A face in the usual headgear of its camp.</summary>
    public static Face Create(int number, Camp camp)
    {
        Headgear[] wardrobe = Wardrobe[camp];
        // Taken in turn, so that neighbours in a list differ; one in seven is bare-headed
        Headgear headgear = number % 7 == 3 ? Headgear.None : wardrobe[number % wardrobe.Length];
        return Create(number, camp, headgear, isWoman: number % 4 == 2);
    }

    public static Face Create(int number, Camp camp, Headgear headgear, bool isWoman)
    {
        var random = new Scatter(number * 7919 + (int)camp * 104729 + 13);
        bool isShaven = isWoman || headgear == Headgear.Beret || random.OneIn(2);
        float age = isWoman ? random.Between(0, .7f) : random.Between(.1f, 1);

        return new Face
        {
            Camp = camp,
            Headgear = headgear,
            IsWoman = isWoman,
            Age = age,
            Hair = isWoman ? random.Pick(HairStyle.Bun, HairStyle.Waves, HairStyle.Bob)
                : headgear == Headgear.None ? random.Pick(HairStyle.Short, HairStyle.SweptBack)
                : age > .6f ? random.Pick(HairStyle.Bald, HairStyle.Receding, HairStyle.SweptBack)
                : random.Pick(HairStyle.Short, HairStyle.SweptBack, HairStyle.Receding),
            Beard = isShaven ? Beard.None : random.Pick(Barber[camp]),
            HairColor = age > .62f ? random.Pick(GreyHair) : headgear == Headgear.None || random.OneIn(3)
                ? random.Pick(FairHair) : random.Pick(DarkHair),
            SkinColor = random.Pick(SkinTones),
            Width = isWoman ? random.Between(.88f, .96f) : random.Between(.94f, 1.12f),
            Chin = isWoman ? random.Between(.78f, .9f) : random.Between(.9f, 1.2f),
            Nose = isWoman ? random.Between(.7f, .85f) : random.Between(.85f, 1.25f),
            Brow = isWoman ? random.Between(.55f, .75f) : random.Between(.9f, 1.35f),
            Turn = random.OneIn(2) ? random.Between(-28, -14) : random.Between(14, 28),
            Sternness = isWoman ? random.Between(-.2f, .5f) : random.Between(0, 1),
            HasGlasses = isShaven && (camp == Camp.Allies || isWoman) && headgear != Headgear.PeakedCap && random.OneIn(4),
            HasPipe = camp == Camp.Allies && !isWoman && headgear != Headgear.PeakedCap && random.OneIn(5),
            HasScar = !isWoman && random.OneIn(7),
            Medals = 1 + random.Below(4),
        };
    }
}
