namespace Sandtable.Game;

/// <summary>What generals cost, and what they learn.</summary>
public static class GeneralDeals
{
    private const int Reset = 50;

    private static AwakeningManager awakening => AwakeningManager.Instance;

    public static Deal hire(int generalId) => new(new Price(medals: GameConfigData.mGeneralDatas[generalId].Price), () =>
    {
        PlayerData.addGeneral(generalId);
        SevenDayActivityManager.onAddGeneral();
        NewPlalyerTaskManager.onAddGeneral();
    }) { isOffered = !PlayerData.hasGeneral(generalId) };

    /// <summary>The rest of the present level; nothing if a battle has taught him more than it takes.</summary>
    public static Deal level(General general)
    {
        int exp = Math.Max(0, General.nextExp(general.Level) - general.Exp);
        return new(new Price(medals: (int)(GameConfigData.mGeneralDatas[general.m_idx].upgradePricefloat * exp)), () =>
        {
            general.addExp(exp);
            SevenDayActivityManager.onGeneralUpgrade(general.m_idx);
            NewPlalyerTaskManager.onGeneralUpgrade(true);
            PlayerData.UpdateTaskProgress([PlayerData.TaskGeneralLevel]);
        }) { isOffered = general.Level < ConstantData.m_generalMaxLv && !general.isAtBarrier };
    }

    public static Deal skill(General general, int skillId) => skillLevel(skillId, general.hasSkill(skillId), general.getSkillLevelBySkillId(skillId), level =>
    {
        general.setSkillLevel(skillId, level);
        if (general is not CustomGeneral) NewPlalyerTaskManager.onGeneralSkillUpgrade();
    });

    /// <summary>The skill that his deputy gives him.</summary>
    public static Deal deputySkill(int generalId, int skillId)
    {
        bool isLent = awakening.GetAwakeningSkillId(generalId) == skillId;
        return skillLevel(skillId, isLent, awakening.GetAwakeningSkillLevel(generalId), _ => awakening.AddAwakeningSkillLevel(generalId));
    }

    /// <summary>A skill for the player's own general, for money if its first value is set, else for medals.</summary>
    public static Deal ownSkill(SkillConfig skill)
    {
        int money = skill.m_customSkillUnlockValue.ElementAtOrDefault(0), medals = skill.m_customSkillUnlockValue.ElementAtOrDefault(1);
        return new(money > 0 ? new Price(money: money) : new Price(medals: medals), () => PlayerData.addCustomSkill(skill.m_id))
        {
            isOffered = !PlayerData.hasCustomSkill(skill.m_id),
        };
    }

    /// <summary>His ability points can be spread anew.</summary>
    public static Deal resetPoints(CustomGeneral general) =>
        new(new Price(medals: Reset), general.resetAbility) { isOffered = general.m_abilityPoint.Sum() > 0 };

    /// <summary>Nothing for the first one.</summary>
    public static Deal awaken(General general) =>
        new(awakening.IsGeneralFirstPromote ? default : new Price(honour: (int)Global.GetScatterParamValue(ScatterParamType.awaken_honor_cost_general)), () =>
    {
        awakening.IsGeneralFirstPromote = false;
        awakening.AddAwakeningGeneral(general.m_idx);
        general.Exp = 0;
    }) { isOffered = !awakening.IsGeneralAwakening(general.m_idx) };

    private static Deal skillLevel(int skillId, bool isKnown, int level, Action<int> learn)
    {
        SkillConfig skill = GameConfigData.mSkillConfig[skillId];
        bool canRise = isKnown && level < skill.m_maxLv - 1;
        return new(canRise ? new Price(money: (int)skill.getUpgradePrice(level)) : default, () => learn(level + 1)) { isOffered = canRise };
    }
}
