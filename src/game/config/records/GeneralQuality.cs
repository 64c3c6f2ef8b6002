namespace Sandtable.Game;

/// <summary>Rank of a general by the number of skills.</summary>
public enum GeneralQuality
{
    GeneralQuality_none = -1,
    GeneralQuality_Senior = 0,
    GeneralQuality_Intermediate = 1,
    GeneralQuality_Junior = 2,
    GeneralQuality_max = 3,
}
