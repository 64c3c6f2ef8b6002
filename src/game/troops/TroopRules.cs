namespace Sandtable.Game;

/// <summary>Who supports whom, and where a kind of unit may fight.</summary>
public static class TroopRules
{
    /// <summary>
    /// Who may support a promoted troop: all of exactly its kind. Its own supporter first, then by what they are doing,
    /// by attack and by level.
    /// </summary>
    public static List<SpecialTroop> followers(SpecialTroop troop)
    {
        AwakeningManager awakening = AwakeningManager.Instance;
        int now = awakening.GetSupportingTroop(troop.m_idx);
        List<SpecialTroop> found = PlayerData.getAllTroopList(false).FindAll(one => one != troop && (one.m_idx == now || kindOf(one) == kindOf(troop)));
        foreach (SpecialTroop one in found)
            one.troopState = one.m_idx == now ? ETroopState.Using : awakening.IsFollowTroop(one.m_idx) ? ETroopState.HasDeployed
                : PlayerData.isTroopUsed(one.m_idx) ? ETroopState.InCombat : ETroopState.Free;
        return [.. found.OrderBy(one => one.troopState).ThenByDescending(one => one.getBaseAtk()).ThenByDescending(one => one.getLevel())];
    }

    /// <summary>What troops have to use to support this one.</summary>
    public static string equipmentOfItsKind(SpecialTroop troop) => Figures.list(GameConfigData.mPiecesConfig.Values
        .Where(one => one.mType == kindOf(troop) && one.m_canShowInTroop && one.m_campCfgId is (int)CampType.campType_Axis or (int)CampType.campType_Ussr)
        .Select(one => one.mName).Distinct());

    /// <summary>Whether the battle takes special troops of this branch, in any weather.</summary>
    public static bool isAdmitted(LevelData level, PiecesConfig piece) => level.mAddTroopType is not ([] or [-1, ..])
        && level.mAddTroopType.Exists(type => GameConfigData.isPieceTypeOf((pieces_type)type, piece));

    /// <summary>The first mission of its campaign that takes the unit; none when the player has come that far.</summary>
    public static LevelData? waitsFor(PiecesConfig piece)
    {
        var camp = (CampType)piece.m_campCfgId;
        LevelData? first = GameConfigData.mLevelDatas.GetValueOrDefault(camp)?.Find(level => !level.isEvent && isAdmitted(level, piece));
        return first?.m_realLevel > PlayerData.getOpenLevel(camp) ? first : null;
    }

    private static pieces_type kindOf(SpecialTroop troop) => GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId).mType;
}
