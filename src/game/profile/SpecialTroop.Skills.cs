namespace Sandtable.Game;

public partial class SpecialTroop
{
    public int[] getExtraSkillId() => current.m_extraSkillId;

    /// <summary>A level has opened a place for which no skill is chosen yet.</summary>
    public bool isSkillWaiting => getExtraSkillId().Take(ConstantData.Get_Skill_Lv.Count(least => least <= getLevel())).Any(id => id < 0);

    public void addExtraSkillId(int slot, int skillId)
    {
        foreach (TroopItem item in m_useablePiecesData.Values) item.m_extraSkillId[slot] = skillId;
    }

    public void resetExtraSkill()
    {
        foreach (TroopItem item in m_useablePiecesData.Values) Array.Fill(item.m_extraSkillId, -1);
    }

    /// <summary>The skill that this kind of unit has by itself.</summary>
    public List<int> getConfigSkillIdList() => config.extraSpecialSkill >= 0 ? [config.extraSpecialSkill] : [];

    public List<int> getSkillIdList() => [.. current.m_extraSkillId.Where(id => id >= 0), .. getConfigSkillIdList()];

    /// <summary>The unit's own skill first, then all slots, the empty ones too.</summary>
    public List<int> getKingSkillList() => [.. getConfigSkillIdList(), .. current.m_extraSkillId];

    public int getSkillNum() => ConstantData.Get_Skill_Lv.Count(least => least <= getLevel()) + getConfigSkillIdList().Count;
}
