using static Sandtable.Forge.PropKind;

namespace Sandtable.Forge;

/// <summary>Every building and landscape prop. To add one, write a build function and a line here.</summary>
public static class PropCatalog
{
    public static readonly IReadOnlyList<Prop> All =
    [
        new("forest1", Plants, Landscape.LeafForest),
        new("forest2", Plants, Landscape.PineForest),
        new("forest3", Plants, Landscape.MixedForest),
        new("pinesnow", Plants, Landscape.SnowyForest),
        new("palms", Plants, Landscape.Palms),
        new("cactus", Plants, Landscape.Cacti),
        new("rocks", Plants, Landscape.Rocks),
        new("wheat", Plants, Landscape.Wheat),
        new("swamp", Plants, Landscape.Reeds),
        new("ice", Plants, Landscape.Floes),

        new("mountain1", Relief, (m, _) => m.Mountain(Surface.Mountain, 1.02f, 1.10f, 1.3f)),
        new("mountain2", Relief, (m, _) => m.Mountain(Surface.Mountain, 1.02f, 1.00f, 4.1f)),
        new("mountainsnow", Relief, (m, _) => m.Mountain(Surface.SnowMountain, 1.02f, 1.05f, 2.6f)),
        new("mesa", Relief, (m, _) => m.Mountain(Surface.DesertMountain, 1.0f, .8f, 5.2f)),
        new("hill1", Relief, Landscape.HillWithOaks),
        new("hill2", Relief, Landscape.HillWithPine),
        new("hillsnow", Relief, (m, _) => m.Mountain(Surface.SnowMountain, 1.0f, .42f, 3.2f, isRoundHill: true)),
        new("dune", Relief, (m, _) => m.Mountain(Surface.DesertMountain, .95f, .26f, 3.7f, isRoundHill: true)),

        new("village", Building, Towns.Village),
        new("city1", Building, Towns.Town),
        new("city2", Building, Towns.City),
        new("capital", Building, Towns.Capital),
        new("factory", Building, Industry.Factory),
        new("steelmill", Building, Industry.SteelMill),
        new("oilwell", Building, Industry.OilWell),
        new("depot", Building, Industry.Depot),
        new("airport", Building, Industry.Airport),
        new("seaport", Building, Industry.Seaport),
        new("barracks", Building, Industry.Barracks),
        new("radar", Building, Industry.RadarStation),
        new("ruins", Building, Towns.Ruins),
        new("bridge", Building, Industry.Bridge),
        new("pontoon", Building, Fieldworks.Pontoon),
        new("trench", Building, Fieldworks.Trench),
        new("obstacle", Building, (m, _) => Forts.TankTrap(m, new Pose())),
    ];

    private static readonly Dictionary<string, Prop> ByName = All.ToDictionary(prop => prop.Name);

    public static bool Has(string name) => ByName.ContainsKey(name);

    public static Prop Get(string name) => ByName[name];
}
