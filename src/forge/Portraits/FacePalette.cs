namespace Sandtable.Forge;

public static class FacePalette
{
    private sealed record Cloth(string Coat, string Trim, string Accent, string Cap);

    private static readonly Dictionary<Camp, Cloth> ByCamp = new()
    {
        [Camp.Axis] = new("69737f", "3e454e", "d9992a", "5c6672"),
        [Camp.Allies] = new("8b7b4c", "5e5232", "3a78b6", "7d6f45"),
        [Camp.Ussr] = new("76764a", "4d4e30", "c2352a", "6c6d44"),
        [Camp.Neutral] = new("8a8270", "5d574a", "d8cfb8", "7a7262"),
    };

    private static readonly Cloth Navy = new("263248", "1a2231", "", "f0ece0");
    private static readonly Cloth Leather = new("5e3f2c", "a88d66", "", "472e20");

    public static Palette Of(Face face)
    {
        Cloth army = ByCamp[face.Camp];
        Cloth cloth = face.Headgear switch { Headgear.NavyCap => Navy, Headgear.PilotCap => Leather, _ => army };
        var skin = new Material(Tint.FromHex(face.SkinColor) * .88f, .05f, .1f, Finish.Skin);
        return new Palette
        {
            [Surface.Skin] = skin,
            [Surface.EyeShadow] = skin with { Color = skin.Color * new Vector3(.42f, .30f, .26f), Shine = .05f },
            [Surface.Blush] = skin with { Color = skin.Color * new Vector3(.90f, .64f, .57f) },
            [Surface.Stubble] = skin with { Color = Vector3.Lerp(skin.Color, Tint.FromHex(face.HairColor) * .7f, .36f), Shine = .04f },
            [Surface.Mouth] = new(skin.Color * new Vector3(.22f, .10f, .09f), 0, 0),
            [Surface.Lip] = skin with { Color = face.IsWoman ? Tint.FromHex("ae4a42") : skin.Color * new Vector3(.92f, .66f, .60f) },
            [Surface.Lash] = new(skin.Color * new Vector3(.10f, .07f, .06f), 0, 0),
            [Surface.ScarTissue] = skin with { Color = Vector3.Lerp(skin.Color, new(.9f, .75f, .68f), .5f) },
            [Surface.Pupil] = new("120f0e", 0, 0),
            [Surface.Scarf] = new(face.Camp switch { Camp.Axis => "b9a06a", Camp.Ussr => "a8392e", _ => "d8cdb0" }, .05f, .2f),
            [Surface.Plume] = new("1c2b2a", .5f, .2f),
            [Surface.Hair] = new(face.HairColor, .12f, .2f, Finish.Hair),
            [Surface.Brow] = new(Vector3.Lerp(Tint.FromHex(face.HairColor), skin.Color, .12f), .05f, 0),
            [Surface.Coat] = new(cloth.Coat, .06f, .25f),
            [Surface.CoatTrim] = new(cloth.Trim, .08f, .3f),
            [Surface.Accent] = new(army.Accent, .2f, .2f),
            [Surface.Cap] = new(cloth.Cap, .06f, .25f),
            [Surface.CapBand] = face.Headgear == Headgear.NavyCap ? new("1d2636", .2f, .2f) : new(army.Accent, .2f, .2f),
            [Surface.White] = new("e6dfd2", .1f, 0),
            [Surface.EyeWhite] = new("d8cfc2", .3f, 0, glow: .06f),
            [Surface.Iris] = new(Tint.FromHex(face.EyeColor) * .62f, 0, 0),
            [Surface.Gold] = new("d8a94a", .8f, .5f),
            [Surface.Visor] = new("1d1c1b", .9f, .3f),
            [Surface.Tie] = new("22211f", .3f, .2f),
            [Surface.Shirt] = new("d8cdb0", .05f, .2f),
            [Surface.Fur] = new("6a6058", .05f, .5f),
            [Surface.Pipe] = new("5a3420", .4f),
            [Surface.Steel] = new("5b5f63", .6f, .9f),
            [Surface.Glass] = new("7fa3b0", .9f, 0),
        };
    }
}
