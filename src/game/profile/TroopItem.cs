namespace Sandtable.Game;

/// <summary>What a special troop is as one kind of unit.</summary>
public class TroopItem(int id)
{
    public int m_id = id;
    public int m_lv;
    /// <summary>All experience since level 0.</summary>
    public int m_exp;
    /// <summary>1 is full, 0 destroyed.</summary>
    public float m_hpPercent = 1;
    /// <summary>−1 for an empty slot.</summary>
    public int[] m_extraSkillId = [-1, -1, -1, -1, -1];

    public void copyData(TroopItem other)
    {
        m_lv = other.m_lv;
        m_exp = other.m_exp;
        m_hpPercent = other.m_hpPercent;
        other.m_extraSkillId.CopyTo(m_extraSkillId, 0);
    }
}
