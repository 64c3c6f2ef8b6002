namespace Sandtable.Game;

/// <summary>What depends on the general that the player owns.</summary>
public partial class GeneralData
{
    /// <summary>An ability at a level, with what the supporter of an awakened general adds.</summary>
    public float getAbilityVal(int abilityIdx, int Level)
    {
        float own = ownAbility(abilityIdx, Level) + ((PlayerData.getGeneralById(m_idx) as CustomGeneral)?.getPointByAbilityIdx(abilityIdx) ?? 0);
        int supporter = AwakeningManager.Instance.GetSupportingGeneralId(m_idx);
        if (!GameConfigData.mGeneralDatas.TryGetValue(supporter, out GeneralData? other) || PlayerData.getGeneralById(supporter) is not { } general) return own;
        float share = Global.GetScatterParamValue(ScatterParamType.awaken_attribute_add_general) / 100;
        return (int)MathF.Ceiling(other.ownAbility(abilityIdx, general.Level) * share) + own;
    }

    /// <summary>The ability that counts for a kind of unit.</summary>
    public float getCoeByPieceType(pieces_type type, int Level)
    {
        int ability = Global.armLed(type);
        return ability < 0 ? 0 : getAbilityVal(ability, Level);
    }

    /// <summary>The skills that the player's general has; of somebody else's, those of the level.</summary>
    public List<int> getSkillIdList(int level)
    {
        if (PlayerData.getGeneralById(m_idx) is { } general) return [.. general.getSkillIndex().Where(id => id >= 0)];
        List<int> levels = m_skillUnlockLevel ?? [], skills = m_skillIds ?? [];
        return [.. skills.Where((_, i) => i < levels.Count && level >= levels[i])];
    }
}
