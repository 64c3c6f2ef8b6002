namespace Sandtable.Forge;

/// <summary>Invents a general from a number; the same number always gives the same face.</summary>
public static class FaceGenerator
{
    private static readonly string[] DarkHair = ["4a3524", "3a2a22", "6a4a30", "7a5a38"];
    private static readonly string[] FairHair = ["a0703c", "b8894a", "8c4526"];
    private static readonly string[] GreyHair = ["9c9a96", "c9c5bd", "e4e1da"];

    private static readonly string[] SkinTones = ["d29e7e", "daa889", "c48f6e", "cc9776"];
    private static readonly string[] EyeColors = ["3f7fa8", "5d7f4a", "7a5a2c", "7fa9bd"];

    /// <summary>Taken in turn: neighbours never wear the same face.</summary>
    private static readonly Expression[] Moods =
    [
        Expression.Resolute, Expression.Friendly, Expression.Calm, Expression.Worried, Expression.Proud, Expression.Kindly, Expression.Stern,
    ];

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
    /// Features that would bring a real leader to mind are left out: no short moustache stands alone, bare heads
    /// are neither bald nor dark, and glasses and pipes have conditions of their own below.
    /// </summary>
    private static readonly Dictionary<Camp, Beard[]> Barber = new()
    {
        [Camp.Axis] = [Beard.Stubble, Beard.Sideburns, Beard.FullBeard],
        [Camp.Allies] = [Beard.Handlebar, Beard.Goatee, Beard.FullBeard],
        [Camp.Ussr] = [Beard.Stubble, Beard.Sideburns, Beard.FullBeard],
        [Camp.Neutral] = [Beard.Stubble, Beard.Sideburns, Beard.FullBeard],
    };

    /// <summary>A face in the usual headgear of its camp.</summary>
    public static Face Create(int number, Camp camp)
    {
        Headgear[] wardrobe = Wardrobe[camp];
        // Taken in turn, so that neighbours in a list differ; one in seven is bare-headed
        Headgear headgear = number % 7 == 3 ? Headgear.None : wardrobe[number % wardrobe.Length];
        return Create(number, camp, headgear, isWoman: number % 4 == 2);
    }

    private static Face Create(int number, Camp camp, Headgear headgear, bool isWoman)
    {
        var random = new Scatter(number * 7919 + (int)camp * 104729 + 13);
        bool isShaven = isWoman || headgear == Headgear.Beret || random.OneIn(2);
        float age = isWoman ? random.Between(0, .7f) : random.Between(.1f, 1);

        return new Face
        {
            Camp = camp,
            Headgear = headgear,
            IsWoman = isWoman,
            Expression = Moods[number % Moods.Length],
            Age = age,
            Hair = isWoman ? random.Pick(HairStyle.Bun, HairStyle.Waves, HairStyle.Bob, HairStyle.Braids)
                : headgear == Headgear.None ? random.Pick(HairStyle.Short, HairStyle.SweptBack, HairStyle.Wild)
                : random.Pick(HairStyle.Short, HairStyle.SweptBack, HairStyle.Forelock),
            Beard = isShaven ? Beard.None : random.Pick(Barber[camp]),
            HairColor = age > .62f ? random.Pick(GreyHair) : headgear == Headgear.None || random.OneIn(3)
                ? random.Pick(FairHair) : random.Pick(DarkHair),
            SkinColor = random.Pick(SkinTones),
            EyeColor = random.Pick(EyeColors),
            Width = isWoman ? random.Between(.90f, .97f) : random.Between(.90f, 1.12f),
            Jaw = isWoman ? random.Between(.82f, .92f) : random.Between(.88f, 1.25f),
            Length = isWoman ? 0 : random.Between(-.01f, .04f),
            Fullness = isWoman ? .3f : random.Between(0, .9f),
            Nose = isWoman ? random.Between(.7f, .85f) : random.Between(.95f, 1.3f),
            Hook = isWoman ? 0 : random.Between(-.3f, .8f),
            Brow = isWoman ? 1 : random.Between(.9f, 1.5f),
            Turn = random.OneIn(2) ? random.Between(-22, -10) : random.Between(10, 22),
            Tilt = random.Between(-5, 5),
            HasGlasses = isShaven && (camp == Camp.Allies || isWoman) && headgear != Headgear.PeakedCap && random.OneIn(4),
            HasScar = !isWoman && random.OneIn(7),
        };
    }
}
