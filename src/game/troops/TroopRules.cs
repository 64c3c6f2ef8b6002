namespace Sandtable.Game;

/// <summary>Who supports whom.</summary>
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

    private static pieces_type kindOf(SpecialTroop troop) => GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId).mType;
}
