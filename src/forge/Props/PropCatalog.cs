using BridgeRules = Sandtable.Game.BridgeRules;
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
        new("forest4", Plants, Landscape.LeafForest),
        new("forest5", Plants, Landscape.PineForest),
        new("forest6", Plants, Landscape.MixedForest),
        new("pinesnow", Plants, Landscape.SnowyForest),
        new("pinesnow2", Plants, Landscape.SnowyForest),
        new("pinesnow3", Plants, Landscape.SnowyForest),
        new("palms", Plants, Landscape.Palms),
        new("cactus", Plants, Landscape.Cacti),
        new("rocks", Plants, Landscape.Rocks),
        new("rocks2", Plants, Landscape.Rocks),
        new("rocks3", Plants, Landscape.Rocks),
        new("wheat", Plants, Landscape.Wheat),
        new("swamp", Plants, Landscape.Reeds),
        new("ice", Plants, Landscape.Floes),

        .. Mountains("mountain", Surface.Mountain),
        .. Mountains("mountainsnow", Surface.SnowMountain),
        .. Mountains("mesa", Surface.DesertMountain),
        new("hill1", Relief, Landscape.HillWithOaks),
        new("hill2", Relief, Landscape.HillWithPine),
        new("hillsnow", Relief, Landscape.SnowyHill),
        new("hillsnow2", Relief, Landscape.SnowyHillWithPines),
        new("hillsnow3", Relief, (m, _) => Landscape.TwinHill(m, Surface.SnowMountain, .52f)),
        new("dune", Relief, (m, _) => m.Mountain(Surface.DesertMountain, .95f, .36f, 3.7f, isRoundHill: true)),
        new("dune2", Relief, (m, _) => Landscape.TwinHill(m, Surface.DesertMountain, .36f)),

        new("village", Building, Towns.Village),
        new("village-2", Building, Towns.MillVillage),
        new("village-3", Building, Towns.StreetVillage),
        new("city1", Building, Towns.Town),
        new("city1-2", Building, Towns.MarketTown),
        new("city1-3", Building, Towns.OldTown),
        new("city2", Building, Towns.City),
        new("city2-2", Building, Towns.CathedralCity),
        new("city2-3", Building, Towns.WorkersCity),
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
        .. Turned(BridgeRules.Bridge, BridgeRules.OverRiver, Bridges.Arch),
        .. Turned(BridgeRules.Pontoon, BridgeRules.OverRiver, Bridges.Pontoon),
        .. Turned(BridgeRules.Pontoon, BridgeRules.OverLake, Bridges.LongPontoon),
        new("trench", Building, Fieldworks.Trench),
        new("casemate", Building, Fieldworks.Casemate),
        new("site", Building, Fieldworks.Site),
        new("citadel", Fortress, Citadels.Citadel),
        new("citadelruins", Fortress, Citadels.Ruins),
        new("obstacle", Building, (m, _) => Forts.TankTrap(m, new Pose())),
    ];

    /// <summary>1 to 4 keep to their tile; 5 to 10 are for the middle of a range and reach into their neighbours.</summary>
    private static IEnumerable<Prop> Mountains(string name, Surface rock)
    {
        Action<Model, Surface, float>[] shapes = [Landscape.Peak, Landscape.Saddle, Landscape.BrokenRidge, Landscape.Foothills];
        for (int i = 0; i < 10; i++)
        {
            Action<Model, Surface, float> build = i < 4 ? shapes[i] : shapes[(i - 4) % 3];
            float seed = 1.3f + i * 2.7f, yaw = i < 4 ? 0 : i < 7 ? 25 : 205, scale = i < 4 ? 1 : 1.35f;
            yield return new Prop($"{name}{i + 1}", Relief, (m, _) =>
            {
                using (m.At(yaw: yaw, scale: scale)) build(m, rock, seed);
            });
        }
    }

    /// <summary>A picture for each way in which a bridge may lie, all in the same light.</summary>
    private static IEnumerable<Prop> Turned(string kind, Game.Crossing[] crossings, Action<Model> build) =>
        crossings.Select(crossing => new Prop(crossing.propOf(kind), Building, (m, _) =>
        {
            using (m.At(yaw: crossing.Yaw)) build(m);
        }));

    private static readonly Dictionary<string, Prop> ByName = All.ToDictionary(prop => prop.Name);

    public static bool Has(string name) => ByName.ContainsKey(name);

    public static Prop Get(string name) => ByName[name];
}
