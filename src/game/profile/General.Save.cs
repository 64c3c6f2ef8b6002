namespace Sandtable.Game;

public partial class General
{
    public virtual void saveData(ByteWriter writer) => saveRecord(writer);

    /// <summary>What every general has.</summary>
    public void saveRecord(ByteWriter writer)
    {
        writer.Int(m_idx);
        writer.Int(Level);
        writer.Int(Exp);
        writer.ints(m_skillDataId);
        writer.ints(m_skillDataLv);
        writer.Int(m_commandKillDic.Count);
        foreach ((pieces_type type, int kills) in m_commandKillDic)
        {
            writer.Int((int)type);
            writer.Int(kills);
        }
    }

    public virtual void loadData(ByteReader reader)
    {
        m_idx = reader.Int();
        Level = Math.Clamp(reader.Int(), 0, ConstantData.m_generalMaxLv);
        Exp = reader.Int();
        readSlots(reader, m_skillDataId);
        readSlots(reader, m_skillDataLv);
        m_commandKillDic.Clear();
        for (int n = reader.Count(8); n > 0; n--)
        {
            int type = reader.Int();
            m_commandKillDic[(pieces_type)type] = reader.Int();
        }
    }

    /// <summary>Reads a general and brings it up to what the table asks for today. One that left the table stays as it was.</summary>
    public static General loadFromBinary(ByteReader reader)
    {
        General general = newInstance();
        general.loadData(reader);
        if (GameConfigData.mGeneralDatas.TryGetValue(general.m_idx, out GeneralData? config) && general.Level < config.minLevel)
        {
            general.Level = config.minLevel;
            general.learnUnlockedSkills();
        }
        return general;
    }

    private static void readSlots(ByteReader reader, int[] slots)
    {
        List<int> values = reader.ints();
        if (values.Count > slots.Length) throw reader.Damaged($"{values.Count} skill slots");
        values.CopyTo(slots);
    }
}
