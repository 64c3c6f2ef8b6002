namespace Sandtable.Game;

/// <summary>One node of the unit-type tree.</summary>
public class PTypechian
{
    /// <summary>How many nodes have a place in the suppression matrix.</summary>
    public static int SpressIdCount;

    public pieces_type type;
    public string icon = "";
    public pieces_type previous = pieces_type.pieces_type_none;
    public string mName = "";
    public bool mHasNext;
    /// <summary>Row and column in the suppression matrix; -1 none.</summary>
    public int mSuppressIdx = -1;
    public List<pieces_type>? mNext;
    public List<int>? mZocTypes;
    public float RecoverType;
}
