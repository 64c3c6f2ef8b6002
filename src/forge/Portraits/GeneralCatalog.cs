using static Sandtable.Engine.Kit.Camp;
using static Sandtable.Forge.Expression;

namespace Sandtable.Forge;

/// <summary>
/// Every general in the game's tables. Each is made to be known again at the size of a thumb: one strong feature, one mood, one
/// silhouette. The rules that keep real leaders away stand at <see cref="FaceGenerator"/>.
/// </summary>
public static class GeneralCatalog
{
    private const string Black = "2b211d", Brown = "4f3422", Chestnut = "6b3d22", Auburn = "8c4322", Red = "b4501f", Blond = "c79a50",
        Flaxen = "dcbf84", Grey = "8f8c88", White = "dedad2";
    private const string Pale = "daa889", Fair = "d29e7e", Tanned = "c48f6e", Olive = "bb8a67", Dark = "8d604a";
    private const string Blue = "3f7fa8", Green = "5d7f4a", Hazel = "7a5a2c", Umber = "4a2f1c", Ice = "7fa9bd";

    public static readonly IReadOnlyList<General> All =
    [
        // The first tank man: young, open, headphones over the cap
        new(101, new() { Camp = Axis, Headgear = Headgear.FieldCap, HasHeadphones = true, Hair = HairStyle.Short, HairColor = Red, SkinColor = Pale,
            EyeColor = Blue, Expression = Friendly, HasFreckles = true, Age = .1f, Width = .97f, Ears = 1.1f, Turn = -14, Tilt = 3 }),
        // Smooth and sure of himself
        new(102, new() { Camp = Axis, Headgear = Headgear.PeakedCap, HairColor = Flaxen, SkinColor = Pale, EyeColor = Ice, Expression = Wry,
            Age = .25f, Width = .90f, Length = .035f, Jaw = .9f, Fullness = 0, Nose = .9f, Brow = .85f, Turn = 18, Tilt = -5, Nod = -4, Build = .92f }),
        // Everybody's sergeant
        new(103, new() { Camp = Axis, Headgear = Headgear.SideCap, HairColor = Auburn, SkinColor = Fair, EyeColor = Green, Expression = Laughing,
            Beard = Beard.Handlebar, Age = .55f, Width = 1.12f, Jaw = 1.1f, Length = -.02f, Fullness = 1, Nose = 1.3f, Brow = 1.3f, Turn = -10, Tilt = -4, Build = 1.1f }),
        // Has counted shells all night
        new(104, new() { Camp = Axis, Headgear = Headgear.FieldCap, HairColor = Brown, SkinColor = Fair, EyeColor = Hazel, Expression = Weary,
            Beard = Beard.Stubble, Age = .6f, Width = .93f, Length = .04f, Fullness = 0, Nose = 1.2f, Ears = 1.55f, Turn = 12, Tilt = 4, Nod = 3, Collar = Collar.Scarf }),
        new(105, new() { Camp = Axis, Headgear = Headgear.PilotCap, HairColor = Blond, SkinColor = Tanned, EyeColor = Blue, Expression = Daring,
            Hair = HairStyle.Forelock, Age = .05f, Width = .96f, Jaw = 1.02f, Fullness = .1f, Turn = -20, Tilt = 6, Nod = -4 }),
        // An old captain
        new(106, new() { Camp = Axis, Headgear = Headgear.NavyCap, HairColor = White, SkinColor = Tanned, EyeColor = Blue, Expression = Kindly,
            Beard = Beard.FullBeard, Age = .9f, Width = 1.05f, Fullness = .7f, Nose = 1.2f, Brow = 1.4f, Turn = 14, Build = 1.05f }),
        // A scholar who forgot his cap
        new(107, new() { Camp = Axis, Headgear = Headgear.None, Hair = HairStyle.Wild, HairColor = Grey, SkinColor = Pale, EyeColor = Ice, Expression = Astonished,
            Age = .8f, Width = .94f, Length = .03f, Fullness = 0, Nose = 1.25f, Hook = .3f, Brow = 1.3f, Ears = 1.2f, Turn = -14, Tilt = -4, Build = .92f }),
        new(108, new() { Camp = Axis, Headgear = Headgear.FeatherHat, HairColor = Black, SkinColor = Olive, EyeColor = Umber, Expression = Proud,
            Beard = Beard.Imperial, Age = .4f, Width = .97f, Nose = 1.15f, Hook = .5f, Brow = 1.2f, Turn = -22, Nod = -5 }),
        // Silent, from the snow
        new(109, new() { Camp = Axis, Headgear = Headgear.FurHat, HairColor = Flaxen, SkinColor = Pale, EyeColor = Ice, Expression = Calm,
            Beard = Beard.FullBeard, Age = .3f, Width = 1.02f, Fullness = .1f, Nose = .95f, Turn = 10, Collar = Collar.Fur }),
        new(110, new() { Camp = Axis, Headgear = Headgear.PeakedCap, HairColor = Chestnut, SkinColor = Tanned, EyeColor = Hazel, Expression = Daring,
            Beard = Beard.Imperial, Age = .35f, Width = .98f, Nose = 1.1f, Turn = 20, Tilt = 4, Collar = Collar.Fur }),
        new(111, new() { Camp = Axis, Headgear = Headgear.PilotCap, HairColor = Grey, SkinColor = Fair, EyeColor = Green, Expression = Wry, HasScar = true,
            Beard = Beard.Stubble, Age = .7f, Width = 1, Length = .02f, Jaw = 1.1f, Fullness = 0, Nose = 1.15f, Turn = 16, Tilt = -4, Collar = Collar.Scarf }),
        // The old school, seen through one glass
        new(112, new() { Camp = Axis, Headgear = Headgear.PeakedCap, HairColor = White, SkinColor = Pale, EyeColor = Ice, Expression = Proud, HasMonocle = true,
            Beard = Beard.Sideburns, Age = .95f, Width = .93f, Length = .05f, Jaw = .95f, Fullness = 0, Nose = 1.15f, Hook = .6f, Turn = -12, Nod = -5, Collar = Collar.Greatcoat }),
        // A rock with a helmet
        new(113, new() { Camp = Axis, Headgear = Headgear.Helmet, HairColor = Black, SkinColor = Tanned, EyeColor = Green, Expression = Resolute, HasScar = true,
            Beard = Beard.Stubble, Age = .45f, Width = 1.12f, Jaw = 1.3f, Fullness = .2f, Nose = 1.3f, Brow = 1.5f, Turn = -8, Nod = 3, Build = 1.15f }),
        new(114, new() { Camp = Axis, Headgear = Headgear.SideCap, HairColor = Grey, SkinColor = Fair, EyeColor = Hazel, Expression = Stern,
            Age = .65f, Width = .88f, Length = .05f, Jaw = .85f, Fullness = 0, Nose = 1.3f, Hook = 1.1f, Brow = 1.25f, Turn = 26, Nod = -2, Collar = Collar.Greatcoat }),
        new(115, new() { Camp = Axis, Headgear = Headgear.PlumedHelmet, HairColor = Black, SkinColor = Olive, EyeColor = Umber, Expression = Laughing,
            Age = .2f, Width = .98f, Jaw = 1.08f, Nose = 1.1f, Brow = 1.3f, Turn = -18, Tilt = 5, Nod = -3 }),
        new(374, new() { Camp = Axis, Headgear = Headgear.PilotCap, HairColor = Auburn, SkinColor = Tanned, EyeColor = Blue, Expression = Resolute,
            Beard = Beard.FullBeard, Age = .5f, Width = 1.06f, Jaw = 1.1f, Nose = 1.1f, Brow = 1.35f, Turn = 8, Nod = 2, Build = 1.1f }),

        new(201, new() { Camp = Allies, Headgear = Headgear.Helmet, HairColor = Blond, SkinColor = Tanned, EyeColor = Green, Expression = Daring,
            Beard = Beard.Stubble, Age = .4f, Width = 1.08f, Jaw = 1.25f, Fullness = .2f, Nose = 1.05f, Turn = 16, Tilt = -5, Build = 1.1f }),
        new(202, new() { Camp = Allies, Headgear = Headgear.BrimmedHelmet, HairColor = Red, SkinColor = Pale, EyeColor = Blue, Expression = Astonished,
            Beard = Beard.Handlebar, Age = .5f, Width = .93f, Length = .045f, Jaw = .9f, Fullness = .1f, Nose = 1.2f, Brow = 1.3f, Turn = -12, Nod = -3, Build = .95f }),
        new(203, new() { Camp = Allies, Headgear = Headgear.Beret, HairColor = Black, SkinColor = Olive, EyeColor = Umber, Expression = Wry, HasPipe = true,
            Beard = Beard.Goatee, Age = .4f, Width = .93f, Length = .02f, Fullness = 0, Nose = 1.2f, Hook = .4f, Turn = 16, Tilt = -4 }),
        new(204, new() { Camp = Allies, Headgear = Headgear.NavyCap, HairColor = Red, SkinColor = Pale, EyeColor = Green, Expression = Laughing,
            Beard = Beard.FullBeard, Age = .5f, Width = 1.1f, Fullness = .9f, Nose = 1.2f, Brow = 1.4f, Turn = -14, Build = 1.12f }),
        new(205, new() { Camp = Allies, Headgear = Headgear.PilotCap, HairColor = "1d1614", SkinColor = Dark, EyeColor = Umber, Expression = Friendly,
            Age = .2f, Width = 1, Jaw = 1.05f, Nose = 1.15f, Hook = -.3f, Turn = 14, Tilt = 3 }),
        new(206, new() { Camp = Allies, Headgear = Headgear.PeakedCap, HairColor = Blond, SkinColor = Pale, EyeColor = Blue, Expression = Worried, HasScar = true,
            Hair = HairStyle.Forelock, Age = .2f, Width = .93f, Length = .02f, Fullness = 0, Turn = -18, Tilt = -3, Collar = Collar.Scarf }),

        // The first general of the other side: a country boy with his cap askew
        new(301, new() { Camp = Ussr, Headgear = Headgear.SideCap, Hair = HairStyle.Forelock, HairColor = Blond, SkinColor = Fair, EyeColor = Blue, Expression = Friendly,
            HasFreckles = true, Age = .05f, Width = 1.02f, Length = -.01f, Nose = .95f, Hook = -.4f, Ears = 1.35f, Turn = 14, Tilt = -4 }),
        new(302, new() { Camp = Ussr, Headgear = Headgear.PeakedCap, HairColor = Brown, SkinColor = Fair, EyeColor = Hazel, Expression = Stern,
            Beard = Beard.LongBeard, Age = .65f, Width = 1.1f, Fullness = .8f, Nose = 1.3f, Brow = 1.6f, Turn = -12, Nod = 3, Build = 1.12f }),
        new(303, new() { Camp = Ussr, Headgear = Headgear.PilotCap, HairColor = Black, SkinColor = Tanned, EyeColor = Green, Expression = Laughing,
            Hair = HairStyle.Forelock, Age = .1f, Width = .95f, Fullness = .1f, Turn = -18, Tilt = 6, Nod = -3 }),
        // Barely fits through the hatch
        new(304, new() { Camp = Ussr, Headgear = Headgear.TankerCap, HairColor = Chestnut, SkinColor = Fair, EyeColor = Blue, Expression = Friendly,
            Beard = Beard.Stubble, Age = .4f, Width = 1.16f, Jaw = 1.3f, Fullness = .75f, Nose = 1.35f, Brow = 1.5f, Turn = 8, Build = 1.2f }),
        new(305, new() { Camp = Ussr, Headgear = Headgear.TankerCap, HairColor = Black, SkinColor = Pale, EyeColor = Umber, Expression = Worried,
            Age = .05f, Width = .88f, Length = .02f, Jaw = .85f, Fullness = 0, Nose = 1.05f, Ears = 1.2f, Turn = -16, Tilt = -4, Build = .86f }),
        new(306, new() { Camp = Ussr, Headgear = Headgear.NavyCap, HairColor = White, SkinColor = Tanned, EyeColor = Ice, Expression = Calm,
            Beard = Beard.Whiskers, Age = .85f, Width = 1.05f, Fullness = .75f, Nose = 1.25f, Brow = 1.4f, Turn = 18, Nod = -3 }),
        new(307, new() { Camp = Ussr, Headgear = Headgear.None, Hair = HairStyle.Short, HasBandage = true, HairColor = Blond, SkinColor = Tanned, EyeColor = Ice,
            Expression = Resolute, Beard = Beard.Stubble, Age = .3f, Width = 1, Jaw = 1.12f, Fullness = 0, Turn = -12, Nod = 4, Collar = Collar.Greatcoat }),
        new(308, new() { Camp = Ussr, Headgear = Headgear.PilotCap, IsWoman = true, Hair = HairStyle.Waves, HairColor = Auburn, SkinColor = Pale, EyeColor = Green,
            Expression = Wry, Age = .1f, Width = .93f, Jaw = .85f, Nose = .75f, Turn = 16, Tilt = -5 }),
        new(309, new() { Camp = Ussr, Headgear = Headgear.FurHat, HairColor = Black, SkinColor = Tanned, EyeColor = Umber, Expression = Kindly,
            Beard = Beard.Goatee, Age = .45f, Width = 1.12f, Length = -.01f, Fullness = .45f, Nose = .95f, Hook = -.4f, Brow = .8f, Turn = -10 }),
        new(310, new() { Camp = Ussr, Headgear = Headgear.SideCap, HairColor = Black, SkinColor = Olive, EyeColor = Umber, Expression = Resolute,
            Hair = HairStyle.Wild, Beard = Beard.FullBeard, Age = .3f, Width = 1, Nose = 1.2f, Hook = .5f, Brow = 1.6f, Turn = 20, Tilt = 3 }),
        new(311, new() { Camp = Ussr, Headgear = Headgear.TankerCap, HairColor = Grey, SkinColor = Olive, EyeColor = Umber, Expression = Laughing,
            Beard = Beard.FullBeard, Age = .6f, Width = .98f, Nose = 1.3f, Hook = 1, Brow = 1.5f, Turn = -20, Tilt = 4 }),
        new(312, new() { Camp = Ussr, Headgear = Headgear.PeakedCap, HairColor = Grey, SkinColor = Fair, EyeColor = Ice, Expression = Resolute, HasScar = true,
            Beard = Beard.Sideburns, Age = .5f, Width = .97f, Length = .025f, Jaw = 1.05f, Fullness = 0, Brow = 1.2f, Turn = -16, Nod = -2, Collar = Collar.Greatcoat }),
        // Grandfather Frost
        new(313, new() { Camp = Ussr, Headgear = Headgear.FleeceHat, HairColor = White, SkinColor = Fair, EyeColor = Blue, Expression = Kindly,
            Beard = Beard.LongBeard, Age = .95f, Width = 1.1f, Fullness = 1, Nose = 1.35f, Brow = 1.7f, Turn = 12, Tilt = -3, Build = 1.15f }),
        new(314, new() { Camp = Ussr, Headgear = Headgear.None, Hair = HairStyle.SweptBack, HairColor = White, SkinColor = Pale, EyeColor = Hazel, Expression = Proud,
            Age = .75f, Width = .92f, Length = .04f, Jaw = .95f, Fullness = 0, Nose = 1.15f, Hook = .5f, Brow = 1.3f, Turn = -20, Nod = -3 }),
        new(315, new() { Camp = Ussr, Headgear = Headgear.PeakedCap, IsWoman = true, Hair = HairStyle.Braids, HairColor = Flaxen, SkinColor = Pale, EyeColor = Blue,
            Expression = Resolute, HasScar = true, Age = .25f, Width = .95f, Jaw = .9f, Nose = .8f, Turn = -14, Nod = -3, Collar = Collar.Fur }),
        new(377, new() { Camp = Ussr, Headgear = Headgear.PilotCap, HairColor = Grey, SkinColor = Tanned, EyeColor = Blue, Expression = Kindly,
            Beard = Beard.Whiskers, Age = .7f, Width = 1.08f, Fullness = .7f, Nose = 1.3f, Brow = 1.5f, Turn = 16, Tilt = 3, Collar = Collar.Scarf }),
    ];
}
