namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class General
{
    public float getMoraleCoe() => config.getMoraleCoe(Level);
    public void addCommandKillNum(pieces_type type) => addCommandKillNum(type, 1);
    public int getAllKillNum() => m_commandKillDic.Values.Sum();

    public OrderedDictionary<pieces_type, int> getCommandMedalLevels()
    {
        OrderedDictionary<pieces_type, int> levels = [];
        foreach (pieces_type type in m_commandKillDic.Keys) levels[type] = getCommandAddLevel(type);
        return levels;
    }

    public void addSkill(int skillId)
    {
        int free = Array.IndexOf(m_skillDataId, -1);
        if (free >= 0) m_skillDataId[free] = skillId;
    }

    public int getSkillNum() => m_skillDataId.Count(id => id >= 0);
    public int getSkillLevelBySortIdxDirectly(int slot) => slot < Slots ? m_skillDataLv[slot] : 0;

    /// <summary>Price of the next level; out of reach for an empty slot and a skill that cannot go higher.</summary>
    public int getSkillPriceBySortIdx(int slot)
    {
        if (m_skillDataId[slot] < 0 || !GameConfigData.mSkillConfig.TryGetValue(m_skillDataId[slot], out SkillConfig? skill)) return int.MaxValue;
        return skill.m_upgradePrice != null && m_skillDataLv[slot] < skill.m_upgradePrice.Count
            ? skill.m_upgradePrice[m_skillDataLv[slot]] : int.MaxValue;
    }
}
