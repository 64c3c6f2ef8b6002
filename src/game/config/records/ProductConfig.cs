namespace Sandtable.Game;

/// <summary>What a computer player produces, and when.</summary>
public class ProductConfig
{
    public int mItemId;
    public string mAiPrefab = "";
    /// <summary>Rounds between two productions.</summary>
    public int mProductCd;
    public int mStartTurn;
    public OrderedDictionary<pieces_type, List<int>> productList = [];
    public OrderedDictionary<pieces_type, int> productLevel = [];
}
