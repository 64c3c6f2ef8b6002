namespace Sandtable.Game;

public partial class General
{
    /// <summary>How many skills the table gives at this level.</summary>
    public int getCurLevelSkillNumMax() => config.m_skillUnlockLevel?.Count(least => least <= Level) ?? 0;

    public void learnSkill(int slot, int skillId)
    {
        if (!changeSkill(slot, skillId)) return;
        m_skillDataLv[slot] = 0;
    }

    /// <summary>Puts a skill into a slot, which keeps its level.</summary>
    public bool changeSkill(int slot, int skillId)
    {
        if (slot >= Slots) return false;
        m_skillDataId[slot] = skillId;
        return true;
    }

    public void resetSkill(int skillId)
    {
        for (int i = 0; i < Slots; i++)
            if (m_skillDataId[i] == skillId) m_skillDataId[i] = -1;
    }

    /// <summary>The skill that came with the present level; −1 for none.</summary>
    public int newestSkill() => config.m_skillUnlockLevel?.IndexOf(Level) is >= 0 and < Slots and var slot ? m_skillDataId[slot] : -1;

    public bool hasSkill(int skillId) => m_skillDataId.Contains(skillId);

    public int[] getSkillIndex() => m_skillDataId;

    public int getSkillIdxBySortIdx(int slot) => m_skillDataId[slot];

    public int getSkillLevelBySkillId(int skillId)
    {
        int slot = skillId < 0 ? -1 : Array.IndexOf(m_skillDataId, skillId);
        if (slot < 0) return 0;
        return GameConfigData.mSkillConfig.TryGetValue(skillId, out SkillConfig? skill)
            ? Math.Min(m_skillDataLv[slot], skill.m_maxLv - 1) : m_skillDataLv[slot];
    }

    public virtual void setSkillLevel(int skillId, int level)
    {
        for (int i = 0; i < Slots; i++)
            if (m_skillDataId[i] == skillId) m_skillDataLv[i] = level;
    }

    private void learnUnlockedSkills()
    {
        List<int> levels = config.m_skillUnlockLevel ?? [], skills = config.m_skillIds ?? [];
        for (int i = 0; i < levels.Count && i < skills.Count && i < Slots; i++)
            if (Level >= levels[i] && m_skillDataId[i] == -1) learnSkill(i, skills[i]);
    }
}
