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

    /// <summary>Three lines each: what he wears and his mood; hair and colours; build and pose.</summary>
    public static readonly IReadOnlyList<General> All =
    [
        // The first tank man: young, open, headphones over the cap
        new(101, new() { Camp = Axis, Headgear = Headgear.FieldCap, HasHeadphones = true, Expression = Friendly,
            Hair = HairStyle.Short, HairColor = Red, SkinColor = Pale, EyeColor = Blue, HasFreckles = true,
            Age = .1f, Width = .97f, Ears = 1.1f, Turn = -14, Tilt = 3 }),
        // Smooth and sure of himself
        new(102, new() { Camp = Axis, Headgear = Headgear.PeakedCap, Expression = Wry,
            HairColor = Flaxen, SkinColor = Pale, EyeColor = Ice,
            Age = .25f, Width = .90f, Length = .035f, Jaw = .9f, Fullness = 0, Nose = .9f, Brow = .85f, Turn = 18, Tilt = -5, Nod = -4, Build = .92f }),
        // Everybody's sergeant
        new(103, new() { Camp = Axis, Headgear = Headgear.SideCap, Expression = Laughing,
            HairColor = Auburn, SkinColor = Fair, EyeColor = Green, Beard = Beard.Handlebar,
            Age = .55f, Width = 1.12f, Jaw = 1.1f, Length = -.02f, Fullness = 1, Nose = 1.3f, Brow = 1.3f, Turn = -10, Tilt = -4, Build = 1.1f }),
        // Has counted shells all night
        new(104, new() { Camp = Axis, Headgear = Headgear.FieldCap, Expression = Weary, Collar = Collar.Scarf,
            HairColor = Brown, SkinColor = Fair, EyeColor = Hazel, Beard = Beard.Stubble,
            Age = .6f, Width = .93f, Length = .04f, Fullness = 0, Nose = 1.2f, Ears = 1.55f, Turn = 12, Tilt = 4, Nod = 3 }),
        new(105, new() { Camp = Axis, Headgear = Headgear.PilotCap, Expression = Daring,
            HairColor = Blond, SkinColor = Tanned, EyeColor = Blue, Hair = HairStyle.Forelock,
            Age = .05f, Width = .96f, Jaw = 1.02f, Fullness = .1f, Turn = -20, Tilt = 6, Nod = -4 }),
        // An old captain
        new(106, new() { Camp = Axis, Headgear = Headgear.NavyCap, Expression = Kindly,
            HairColor = White, SkinColor = Tanned, EyeColor = Blue, Beard = Beard.FullBeard,
            Age = .9f, Width = 1.05f, Fullness = .7f, Nose = 1.2f, Brow = 1.4f, Turn = 14, Build = 1.05f }),
        // A scholar who forgot his cap
        new(107, new() { Camp = Axis, Headgear = Headgear.None, Expression = Astonished,
            Hair = HairStyle.Wild, HairColor = Grey, SkinColor = Pale, EyeColor = Ice,
            Age = .8f, Width = .94f, Length = .03f, Fullness = 0, Nose = 1.25f, Hook = .3f, Brow = 1.3f, Ears = 1.2f, Turn = -14, Tilt = -4, Build = .92f }),
        new(108, new() { Camp = Axis, Headgear = Headgear.FeatherHat, Expression = Proud,
            HairColor = Black, SkinColor = Olive, EyeColor = Umber, Beard = Beard.Imperial,
            Age = .4f, Width = .97f, Nose = 1.15f, Hook = .5f, Brow = 1.2f, Turn = -22, Nod = -5 }),
        // Silent, from the snow
        new(109, new() { Camp = Axis, Headgear = Headgear.FurHat, Expression = Calm, Collar = Collar.Fur,
            HairColor = Flaxen, SkinColor = Pale, EyeColor = Ice, Beard = Beard.FullBeard,
            Age = .3f, Width = 1.02f, Fullness = .1f, Nose = .95f, Turn = 10 }),
        new(110, new() { Camp = Axis, Headgear = Headgear.PeakedCap, Expression = Daring, Collar = Collar.Fur,
            HairColor = Chestnut, SkinColor = Tanned, EyeColor = Hazel, Beard = Beard.Imperial,
            Age = .35f, Width = .98f, Nose = 1.1f, Turn = 20, Tilt = 4 }),
        new(111, new() { Camp = Axis, Headgear = Headgear.PilotCap, Expression = Wry, Collar = Collar.Scarf,
            HairColor = Grey, SkinColor = Fair, EyeColor = Green, HasScar = true, Beard = Beard.Stubble,
            Age = .7f, Width = 1, Length = .02f, Jaw = 1.1f, Fullness = 0, Nose = 1.15f, Turn = 16, Tilt = -4 }),
        // The old school, seen through one glass
        new(112, new() { Camp = Axis, Headgear = Headgear.PeakedCap, Expression = Proud, HasMonocle = true, Collar = Collar.Greatcoat,
            HairColor = White, SkinColor = Pale, EyeColor = Ice, Beard = Beard.Sideburns,
            Age = .95f, Width = .93f, Length = .05f, Jaw = .95f, Fullness = 0, Nose = 1.15f, Hook = .6f, Turn = -12, Nod = -5 }),
        // A rock with a helmet
        new(113, new() { Camp = Axis, Headgear = Headgear.Helmet, Expression = Resolute,
            HairColor = Black, SkinColor = Tanned, EyeColor = Green, HasScar = true, Beard = Beard.Stubble,
            Age = .45f, Width = 1.12f, Jaw = 1.3f, Fullness = .2f, Nose = 1.3f, Brow = 1.5f, Turn = -8, Nod = 3, Build = 1.15f }),
        new(114, new() { Camp = Axis, Headgear = Headgear.SideCap, Expression = Stern, Collar = Collar.Greatcoat,
            HairColor = Grey, SkinColor = Fair, EyeColor = Hazel,
            Age = .65f, Width = .88f, Length = .05f, Jaw = .85f, Fullness = 0, Nose = 1.3f, Hook = 1.1f, Brow = 1.25f, Turn = 26, Nod = -2 }),
        new(115, new() { Camp = Axis, Headgear = Headgear.PlumedHelmet, Expression = Laughing,
            HairColor = Black, SkinColor = Olive, EyeColor = Umber,
            Age = .2f, Width = .98f, Jaw = 1.08f, Nose = 1.1f, Brow = 1.3f, Turn = -18, Tilt = 5, Nod = -3 }),
        new(374, new() { Camp = Axis, Headgear = Headgear.PilotCap, Expression = Resolute,
            HairColor = Auburn, SkinColor = Tanned, EyeColor = Blue, Beard = Beard.FullBeard,
            Age = .5f, Width = 1.06f, Jaw = 1.1f, Nose = 1.1f, Brow = 1.35f, Turn = 8, Nod = 2, Build = 1.1f }),

        new(201, new() { Camp = Allies, Headgear = Headgear.Helmet, Expression = Daring,
            HairColor = Blond, SkinColor = Tanned, EyeColor = Green, Beard = Beard.Stubble,
            Age = .4f, Width = 1.08f, Jaw = 1.25f, Fullness = .2f, Nose = 1.05f, Turn = 16, Tilt = -5, Build = 1.1f }),
        new(202, new() { Camp = Allies, Headgear = Headgear.BrimmedHelmet, Expression = Astonished,
            HairColor = Red, SkinColor = Pale, EyeColor = Blue, Beard = Beard.Handlebar,
            Age = .5f, Width = .93f, Length = .045f, Jaw = .9f, Fullness = .1f, Nose = 1.2f, Brow = 1.3f, Turn = -12, Nod = -3, Build = .95f }),
        new(203, new() { Camp = Allies, Headgear = Headgear.Beret, Expression = Wry, HasPipe = true,
            HairColor = Black, SkinColor = Olive, EyeColor = Umber, Beard = Beard.Goatee,
            Age = .4f, Width = .93f, Length = .02f, Fullness = 0, Nose = 1.2f, Hook = .4f, Turn = 16, Tilt = -4 }),
        new(204, new() { Camp = Allies, Headgear = Headgear.NavyCap, Expression = Laughing,
            HairColor = Red, SkinColor = Pale, EyeColor = Green, Beard = Beard.FullBeard,
            Age = .5f, Width = 1.1f, Fullness = .9f, Nose = 1.2f, Brow = 1.4f, Turn = -14, Build = 1.12f }),
        new(205, new() { Camp = Allies, Headgear = Headgear.PilotCap, Expression = Friendly,
            HairColor = "1d1614", SkinColor = Dark, EyeColor = Umber,
            Age = .2f, Width = 1, Jaw = 1.05f, Nose = 1.15f, Hook = -.3f, Turn = 14, Tilt = 3 }),
        new(206, new() { Camp = Allies, Headgear = Headgear.PeakedCap, Expression = Worried, Collar = Collar.Scarf,
            HairColor = Blond, SkinColor = Pale, EyeColor = Blue, HasScar = true, Hair = HairStyle.Forelock,
            Age = .2f, Width = .93f, Length = .02f, Fullness = 0, Turn = -18, Tilt = -3 }),

        // The first general of the other side: a country boy with his cap askew
        new(301, new() { Camp = Ussr, Headgear = Headgear.SideCap, Expression = Friendly,
            Hair = HairStyle.Forelock, HairColor = Blond, SkinColor = Fair, EyeColor = Blue, HasFreckles = true,
            Age = .05f, Width = 1.02f, Length = -.01f, Nose = .95f, Hook = -.4f, Ears = 1.35f, Turn = 14, Tilt = -4 }),
        new(302, new() { Camp = Ussr, Headgear = Headgear.PeakedCap, Expression = Stern,
            HairColor = Brown, SkinColor = Fair, EyeColor = Hazel, Beard = Beard.LongBeard,
            Age = .65f, Width = 1.1f, Fullness = .8f, Nose = 1.3f, Brow = 1.6f, Turn = -12, Nod = 3, Build = 1.12f }),
        new(303, new() { Camp = Ussr, Headgear = Headgear.PilotCap, Expression = Laughing,
            HairColor = Black, SkinColor = Tanned, EyeColor = Green, Hair = HairStyle.Forelock,
            Age = .1f, Width = .95f, Fullness = .1f, Turn = -18, Tilt = 6, Nod = -3 }),
        // Barely fits through the hatch
        new(304, new() { Camp = Ussr, Headgear = Headgear.TankerCap, Expression = Friendly,
            HairColor = Chestnut, SkinColor = Fair, EyeColor = Blue, Beard = Beard.Stubble,
            Age = .4f, Width = 1.16f, Jaw = 1.3f, Fullness = .75f, Nose = 1.35f, Brow = 1.5f, Turn = 8, Build = 1.2f }),
        new(305, new() { Camp = Ussr, Headgear = Headgear.TankerCap, Expression = Worried,
            HairColor = Black, SkinColor = Pale, EyeColor = Umber,
            Age = .05f, Width = .88f, Length = .02f, Jaw = .85f, Fullness = 0, Nose = 1.05f, Ears = 1.2f, Turn = -16, Tilt = -4, Build = .86f }),
        new(306, new() { Camp = Ussr, Headgear = Headgear.NavyCap, Expression = Calm,
            HairColor = White, SkinColor = Tanned, EyeColor = Ice, Beard = Beard.Whiskers,
            Age = .85f, Width = 1.05f, Fullness = .75f, Nose = 1.25f, Brow = 1.4f, Turn = 18, Nod = -3 }),
        new(307, new() { Camp = Ussr, Headgear = Headgear.None, HasBandage = true, Expression = Resolute, Collar = Collar.Greatcoat,
            Hair = HairStyle.Short, HairColor = Blond, SkinColor = Tanned, EyeColor = Ice, Beard = Beard.Stubble,
            Age = .3f, Width = 1, Jaw = 1.12f, Fullness = 0, Turn = -12, Nod = 4 }),
        new(308, new() { Camp = Ussr, Headgear = Headgear.PilotCap, IsWoman = true, Expression = Wry,
            Hair = HairStyle.Waves, HairColor = Auburn, SkinColor = Pale, EyeColor = Green,
            Age = .1f, Width = .93f, Jaw = .85f, Nose = .75f, Turn = 16, Tilt = -5 }),
        new(309, new() { Camp = Ussr, Headgear = Headgear.FurHat, Expression = Kindly,
            HairColor = Black, SkinColor = Tanned, EyeColor = Umber, Beard = Beard.Goatee,
            Age = .45f, Width = 1.12f, Length = -.01f, Fullness = .45f, Nose = .95f, Hook = -.4f, Brow = .8f, Turn = -10 }),
        new(310, new() { Camp = Ussr, Headgear = Headgear.SideCap, Expression = Resolute,
            HairColor = Black, SkinColor = Olive, EyeColor = Umber, Hair = HairStyle.Wild, Beard = Beard.FullBeard,
            Age = .3f, Width = 1, Nose = 1.2f, Hook = .5f, Brow = 1.6f, Turn = 20, Tilt = 3 }),
        new(311, new() { Camp = Ussr, Headgear = Headgear.TankerCap, Expression = Laughing,
            HairColor = Grey, SkinColor = Olive, EyeColor = Umber, Beard = Beard.FullBeard,
            Age = .6f, Width = .98f, Nose = 1.3f, Hook = 1, Brow = 1.5f, Turn = -20, Tilt = 4 }),
        new(312, new() { Camp = Ussr, Headgear = Headgear.PeakedCap, Expression = Resolute, Collar = Collar.Greatcoat,
            HairColor = Grey, SkinColor = Fair, EyeColor = Ice, HasScar = true, Beard = Beard.Sideburns,
            Age = .5f, Width = .97f, Length = .025f, Jaw = 1.05f, Fullness = 0, Brow = 1.2f, Turn = -16, Nod = -2 }),
        // Grandfather Frost
        new(313, new() { Camp = Ussr, Headgear = Headgear.FleeceHat, Expression = Kindly,
            HairColor = White, SkinColor = Fair, EyeColor = Blue, Beard = Beard.LongBeard,
            Age = .95f, Width = 1.1f, Fullness = 1, Nose = 1.35f, Brow = 1.7f, Turn = 12, Tilt = -3, Build = 1.15f }),
        new(314, new() { Camp = Ussr, Headgear = Headgear.None, Expression = Proud,
            Hair = HairStyle.SweptBack, HairColor = White, SkinColor = Pale, EyeColor = Hazel,
            Age = .75f, Width = .92f, Length = .04f, Jaw = .95f, Fullness = 0, Nose = 1.15f, Hook = .5f, Brow = 1.3f, Turn = -20, Nod = -3 }),
        new(315, new() { Camp = Ussr, Headgear = Headgear.PeakedCap, IsWoman = true, Expression = Resolute, Collar = Collar.Fur,
            Hair = HairStyle.Braids, HairColor = Flaxen, SkinColor = Pale, EyeColor = Blue, HasScar = true,
            Age = .25f, Width = .95f, Jaw = .9f, Nose = .8f, Turn = -14, Nod = -3 }),
        new(377, new() { Camp = Ussr, Headgear = Headgear.PilotCap, Expression = Kindly, Collar = Collar.Scarf,
            HairColor = Grey, SkinColor = Tanned, EyeColor = Blue, Beard = Beard.Whiskers,
            Age = .7f, Width = 1.08f, Fullness = .7f, Nose = 1.3f, Brow = 1.5f, Turn = 16, Tilt = 3 }),
    ];
}
