namespace Sandtable.Forge;

public enum Finish
{
    Plain,
    /// <summary>Darker patches, as painted on vehicles.</summary>
    Camouflage,
    /// <summary>Fine strands that run down or back.</summary>
    Hair,
    /// <summary>Warmer and cooler strokes of a brush.</summary>
    Skin,
    // Landscape, coloured by height and slope
    Rock, SnowyRock, DesertRock, GrassyHill,
}
