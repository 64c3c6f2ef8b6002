namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class HonorMedal
{
    public void CopyAttribute()
    {
        List<int> values = GetHonorConfig().m_attributeValue;
        for (int i = 0; i < values.Count; i++) add(i, values[i]);
    }

    /// <summary>Rolls attributes by quality. A medal whose five values are fixed gets none.</summary>
    public void RandomAttribute()
    {
        HonorConfig config = GetHonorConfig();
        if (config.m_attributeValue.Count == 5) return;
        if (config.m_quality == E_HonorQuality.WHITE) roll(Dice.Rules.Between(1, 3), 1, 4);
        if (config.m_quality == E_HonorQuality.BLUE) roll(Dice.Rules.Between(2, 4), 3, 7);
    }

    public void saveData(ByteWriter writer)
    {
        writer.Int(id);
        writer.Int(honorConfigId);
        writer.Int(generalId);
        writer.Bool(isLock);
        writer.ints(attribute);
        writer.ints(attributeValue);
    }
}
