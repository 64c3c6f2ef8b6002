namespace Sandtable.Game;

/// <summary>Tuning numbers and questions about kinds of units.</summary>
public static partial class Global
{
    public static float GetScatterParamValue(ScatterParamType id) => GameConfigData.mScatterParamConfig[(int)id].mParamValue;

    // Counter-attacks grow weaker from this one on, by this share each, down to this limit
    public static int GetFightBackStartDampingCount() => floorOf(ScatterParamType.cattack_reducestart);
    public static float GetFightBackDampingRate() => GetScatterParamValue(ScatterParamType.cattack_reducenum) / 100;
    public static float GetFightBackDampingUpperLimit() => GetScatterParamValue(ScatterParamType.cattack_reducelimit) / 100;

    // In percent
    public static int GetCriticalChanceUpperLimit() => floorOf(ScatterParamType.critical_percent_limit);
    public static int GetDodgeUpperLimit() => floorOf(ScatterParamType.dodge_percent_limit);

    /// <summary>The main class that a kind of unit belongs to.</summary>
    public static pieces_type getMainPieceType(pieces_type type)
    {
        if (ConstantData.PIECES_TYPE.Contains(type)) return type;
        pieces_type above = parentOf(type);
        while (above >= pieces_type.pieces_type_navy && !ConstantData.PIECES_TYPE.Contains(above))
        {
            pieces_type next = parentOf(above);
            if (!ConstantData.PIECES_TYPE.Contains(next) && next < pieces_type.pieces_type_navy) break;
            above = next;
        }
        return above;
    }

    /// <summary>The arm as which generals lead a kind of unit, by its place among their abilities; −1 for none.</summary>
    public static int armLed(pieces_type type) => Array.IndexOf(ConstantData.PIECES_TYPE, getMainPieceType(type));

    /// <summary>Land, air, building or navy: the top of the tree above a kind.</summary>
    public static pieces_type getMainPieceTypeThree(pieces_type type)
    {
        while (parentOf(type) is >= 0 and pieces_type above) type = above;
        return type;
    }

    /// <summary>What a troop has gained since its last level.</summary>
    public static int getCurLevelExp(int exp)
    {
        foreach (TroopExpInfo level in GameConfigData.mTroopExpData.Values)
            if (level.m_totalExp <= exp && exp < level.m_totalExp + level.m_nextExp) return exp - level.m_totalExp;
        return 0;
    }

    public static string? getCountryFlag(int countryId) => getCountryConfig(GameConfigData.mCampConfig, countryId)?.mFlagTexture;

    public static CountryConfig? getCountryConfig(OrderedDictionary<int, CampConfig> campData, int countryId) =>
        campData.Values.SelectMany(camp => camp.mCountrys).FirstOrDefault(country => country.mId == countryId);

    /// <summary>Generals that come with a recharge gift.</summary>
    public static bool GetFromRechargeGift(int generalId) => GameConfigData.rechargeActivityDatas.Values.SelectMany(gift => gift.rechargeActivityItems.Values)
        .Any(item => item.rewardTypes.Zip(item.rewardIds).Contains(((int)RewardType.TYPE_GENERAL, generalId)));

    private static int floorOf(ScatterParamType id) => (int)MathF.Floor(GetScatterParamValue(id));

    private static pieces_type parentOf(pieces_type type) =>
        GameConfigData.mTypechian.TryGetValue(type, out PTypechian? node) ? node.previous : pieces_type.pieces_type_none;
}
