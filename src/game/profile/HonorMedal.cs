namespace Sandtable.Game;

/// <summary>An honour medal, worn by a general. Nothing gives any yet.</summary>
public partial class HonorMedal
{
    public int id;
    public int honorConfigId;
    public int generalId;
    public bool isLock;
    /// <summary>Positions of the attributes, and their values in the same order.</summary>
    public List<int> attribute = [], attributeValue = [];

    public HonorConfig GetHonorConfig() => GameConfigData.mHonorConfig[honorConfigId];

    /// <summary>0 to 4, mixed so that none stays in its place.</summary>
    public List<int> AttributeShuffle()
    {
        List<int> order = [0, 1, 2, 3, 4];
        for (int i = 0; i < order.Count - 1; i++)
        {
            int other = Dice.Rules.Between(i + 1, order.Count - 1);
            (order[i], order[other]) = (order[other], order[i]);
        }
        return order;
    }

    private void roll(int count, int least, int most)
    {
        foreach (int which in AttributeShuffle().Take(count)) add(which, Dice.Rules.Between(least, most));
    }

    private void add(int which, int value)
    {
        attribute.Add(which);
        attributeValue.Add(value);
    }
}
