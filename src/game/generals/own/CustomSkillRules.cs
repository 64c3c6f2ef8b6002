namespace Sandtable.Game;

/// <summary>What opens a skill for the player's own general.</summary>
public static class CustomSkillRules
{
    public static bool canUse(SkillConfig skill) => skill.m_customSkillUnlockType switch
    {
        CustomSkillUnlockType.type_init => true,
        CustomSkillUnlockType.type_costMedal => PlayerData.hasCustomSkill(skill.m_id),
        CustomSkillUnlockType.type_customeLevel => (PlayerData.getGeneralById(0)?.Level ?? 0) >= value(skill, 0),
        CustomSkillUnlockType.type_getGeneral => PlayerData.hasGeneral(value(skill, 0)),
        CustomSkillUnlockType.type_generalLevel => PlayerData.getGeneralById(value(skill, 0)) is { } general && general.Level >= value(skill, 1),
        CustomSkillUnlockType.type_passLevel =>
            new[] { CampType.campType_Axis, CampType.campType_Allies, CampType.campType_Ussr }.Any(camp => PlayerData.getOpenLevel(camp) >= value(skill, 0)),
        CustomSkillUnlockType.type_getSpecialTroop =>
            PlayerData.hasBoughtShopItem(GameConfigData.mPiecesConfig.GetValueOrDefault(value(skill, 0)).m_unlockshopIdx),
        CustomSkillUnlockType.type_generalNum => PlayerData.getGeneralLsit().Count >= value(skill, 0),
        CustomSkillUnlockType.type_campGeneralNum => PlayerData.getCampGeneralLsit((CampType)value(skill, 0), ConstantData.invalid).Count >= value(skill, 1),
        CustomSkillUnlockType.type_specialTroopNum => PlayerData.getAllTroopCount(false) >= value(skill, 0),
        CustomSkillUnlockType.type_campSpecialTroopNum => PlayerData.getTroopCountByCamp((CampType)value(skill, 0)) >= value(skill, 1),
        _ => false,
    };

    /// <summary>Why it is closed; "" for one that can be bought or has no way to it.</summary>
    public static string reason(SkillConfig skill)
    {
        int first = value(skill, 0), second = value(skill, 1);
        string? general = GameConfigData.mGeneralDatas.GetValueOrDefault(first)?.m_name, camp = GameConfigData.mCampConfig.GetValueOrDefault(first)?.mName;
        return skill.m_customSkillUnlockType switch
        {
            CustomSkillUnlockType.type_customeLevel => Msg.getMsgByKey("key_unlockWithCustomeLevel", first),
            CustomSkillUnlockType.type_getGeneral => Msg.getMsgByKey("key_unlockWithGetGeneral", general),
            CustomSkillUnlockType.type_generalLevel => Msg.getMsgByKey("key_unlockWithtGeneralLevel", general, second),
            CustomSkillUnlockType.type_passLevel => Msg.getMsgByKey("key_unlockWithPassLevel", first),
            CustomSkillUnlockType.type_getSpecialTroop =>
                Msg.getMsgByKey("key_unlockWithGetSpecialTroop", GameConfigData.mPiecesConfig.GetValueOrDefault(first).mName),
            CustomSkillUnlockType.type_generalNum => Msg.getMsgByKey("key_unlockWithGeneralNum", first),
            CustomSkillUnlockType.type_campGeneralNum => Msg.getMsgByKey("key_unlockWithCampGeneralNum", camp, second),
            CustomSkillUnlockType.type_specialTroopNum => Msg.getMsgByKey("key_unlockWithSpecialTroopNum", first),
            CustomSkillUnlockType.type_campSpecialTroopNum => Msg.getMsgByKey("key_unlockWithCampSpecialTroop", camp, second),
            _ => "",
        };
    }

    /// <summary>The skills that a slot, counted from 1, may hold, by page from 0.</summary>
    public static SortedDictionary<int, List<SkillConfig>> pages(int slot)
    {
        SortedDictionary<int, List<SkillConfig>> pages = [];
        foreach (SkillConfig skill in GameConfigData.mSkillConfig.Values.Where(one => one.m_customSkillSlot?.Contains(slot) == true))
            foreach (int page in skill.m_customSkillType ?? [])
            {
                if (!pages.TryGetValue(page - 1, out List<SkillConfig>? list)) pages[page - 1] = list = [];
                list.Add(skill);
            }
        return pages;
    }

    private static int value(SkillConfig skill, int which) => skill.m_customSkillUnlockValue.ElementAtOrDefault(which);
}
