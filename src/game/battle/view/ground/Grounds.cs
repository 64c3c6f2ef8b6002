namespace Sandtable.Game;

/// <summary>The kinds of ground, by their numbers in "pieces.xml" and "_legend.xml".</summary>
public static class Grounds
{
    public const int Plain = 23, Fields = 123, Road = 13, Forest = 14, PineForest = 114, SnowyForest = 214, Hills = 21, SnowyHills = 121, Dunes = 221;
    public const int Mountains = 12, SnowyMountains = 112, Plateau = 212, Desert = 15, StonyDesert = 115, SnowField = 19;
    public const int River = 16, Bridge = 22, Swamp = 20, Shallows = 25, Sea = 17, Ice = 18;
}
