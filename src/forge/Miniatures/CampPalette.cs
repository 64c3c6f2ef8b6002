namespace Sandtable.Forge;

/// <summary>The paints of the miniatures, buildings and landscape.</summary>
public static class CampPalette
{
    private sealed record Paints(
        string Paint, string DarkPaint, string Uniform, string Accent, string Helmet, string Ship, string Plane, string Beret);

    private static readonly Dictionary<Camp, Paints> ByCamp = new()
    {
        [Camp.Axis] = new("8a919b", "565e6a", "616a76", "e0a32e", "4c545e", "8f98a2", "7c8792", "a8741c"),
        [Camp.Allies] = new("8f8a55", "666537", "a08a5c", "3f7fbe", "6d6c40", "8d9fae", "7f8654", "2f5f92"),
        [Camp.Ussr] = new("6f8450", "46583a", "8a7348", "cc3a2a", "566a40", "8c9a94", "6f8a5a", "9c2a1e"),
        [Camp.Neutral] = new("b0a68e", "7d7460", "9a8f76", "efe6d0", "7d7460", "a9aca8", "b0a68e", "7d7460"),
    };

    public static Palette Of(Camp camp)
    {
        Paints paints = ByCamp[camp];
        return new Palette(Common)
        {
            [Surface.Paint] = new(paints.Paint, .22f, .8f, Finish.Camouflage),
            [Surface.DarkPaint] = new(paints.DarkPaint, .18f, .7f),
            [Surface.Uniform] = new(paints.Uniform, .05f, .2f),
            [Surface.Accent] = new(paints.Accent, .2f, .2f),
            [Surface.Helmet] = new(paints.Helmet, .35f, .5f),
            [Surface.Cap] = new(paints.Beret, .1f, .2f),
            [Surface.ShipPaint] = new(paints.Ship, .25f, .6f),
            [Surface.PlanePaint] = new(paints.Plane, .3f, .45f, Finish.Camouflage),
        };
    }

    /// <summary>A town after the fire: the roofs are gone, the walls stand, and something still glows behind the windows.</summary>
    public static Palette Scorched(Camp camp) => new(Of(camp))
    {
        [Surface.Roof] = new("3a2f2a", .05f, .9f), [Surface.DarkRoof] = new("2c2a2a", .05f, .9f),
        [Surface.Wall] = new("8f8068", .05f, .6f), [Surface.SandWall] = new("7d6c55", .05f, .6f), [Surface.White] = new("a89f8d", .05f, .6f),
        [Surface.Glow] = new("ff9a3a", .2f, 0, glow: .9f), [Surface.Leaf] = new("4a4030"), [Surface.DarkLeaf] = new("3a3428"),
    };

    private static readonly Palette Common = new()
    {
        [Surface.Hull] = new("555e67", .2f, .4f),
        [Surface.Rubber] = new("34322f", .12f, .7f),
        [Surface.Steel] = new("5b5f63", .5f, .9f),
        [Surface.Wood] = new("8a5f36", .12f),
        [Surface.Skin] = new("d9a27a", .1f, 0),
        [Surface.Canvas] = new("a79a72", .05f, .3f),
        [Surface.Deck] = new("b89767", .1f, .2f),
        [Surface.Concrete] = new("b3ada0", .08f, .5f),
        [Surface.Brass] = new("c9a24a", .6f, .6f),
        [Surface.Glass] = new("9fc3cf", .9f, 0),
        [Surface.Soot] = new("2a2724", .05f, .1f),
        [Surface.White] = new("ece7d8", .1f, .1f),
        [Surface.Red] = new("8e3b2c", .15f, .3f),
        [Surface.Glow] = new("ffd88a", .2f, 0, glow: .55f),
        [Surface.Horse] = new("6d4328", .25f, .1f),
        [Surface.Leather] = new("4a2f1d", .3f, .3f),

        [Surface.Roof] = new("b3563a", .1f, .35f),
        [Surface.DarkRoof] = new("5d6f78", .12f, .35f),
        [Surface.Wall] = new("e2d3b3", .05f, .2f),
        [Surface.SandWall] = new("c9ae87", .05f, .2f),
        [Surface.Leaf] = new("5f8136", .05f, 0),
        [Surface.DarkLeaf] = new("3f6636", .05f, 0),
        [Surface.Trunk] = new("6b4a30", .05f),
        [Surface.Stone] = new("8d8577", .08f, .3f),
        [Surface.Snow] = new("f2f5f7", .2f, 0),
        [Surface.Tar] = new("6b675f", .05f, .1f),
        [Surface.Cactus] = new("6d8b45", .1f, .2f),
        [Surface.Mountain] = new("8c8273", .04f, 0, Finish.Rock),
        [Surface.SnowMountain] = new("6c7078", .04f, 0, Finish.SnowyRock),
        [Surface.DesertMountain] = new("b98d5c", .04f, 0, Finish.DesertRock),
        [Surface.GreenHill] = new("8a7350", .04f, 0, Finish.GrassyHill),
    };
}
