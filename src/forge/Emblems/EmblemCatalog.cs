using static Sandtable.Forge.EmblemShape;

namespace Sandtable.Forge;

/// <summary>Badges emblem_00 to emblem_19: animals, tools and landscape, nothing that a real unit or party wore.</summary>
public static class EmblemCatalog
{
    public static readonly IReadOnlyList<Emblem> All =
    [
        new("boar", Shield, "#7c2d22", "#2f3437"),
        new("anvil", Hexagon, "#3d5a6c", "#c98a2c"),
        new("compass", Round, "#356b73", "#efe0b8"),
        new("fox-head", Shield, "#355c3a", "#c9752c"),
        new("stag-head", Diamond, "#5b4a86", "#d9c28a"),
        new("bear-head", Round, "#6a4a2e", "#3f6f8c"),
        new("owl", Pennant, "#2c3e63", "#b9b39c"),
        new("horse-head", Hexagon, "#8a5a1e", "#5b2318"),
        new("elephant-head", Square, "#4d6b73", "#8f3a2a"),
        new("dolphin", Round, "#2a6a90", "#e6efe8"),
        new("badger", Shield, "#4b4f52", "#d2a53a"),
        new("scorpion", Diamond, "#b07a2a", "#3b2a1c"),
        new("bee", Hexagon, "#c79322", "#33301f"),
        new("hedgehog", Pennant, "#7a3b55", "#ccc3a8"),
        new("castle", Square, "#506a3a", "#9a9486"),
        new("mountaintop", Shield, "#4a7fa3", "#3f5e35"),
        new("shark-fin", Diamond, "#2f5b66", "#8f3a2a"),
        new("pine-tree", Round, "#2f5b40", "#cfd8d6"),
        new("lion", Shield, "#a03324", "#d9a93c"),
        new("swan", Hexagon, "#57748f", "#28445e"),
    ];
}
