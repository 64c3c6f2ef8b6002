namespace Sandtable.Forge;

public enum Finish
{
    Plain,
    /// <summary>Darker patches, as painted on vehicles.</summary>
    Camouflage,
    // Landscape, coloured by height and slope
    Rock, SnowyRock, DesertRock, GrassyHill,
}
