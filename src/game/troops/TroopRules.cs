namespace Sandtable.Game;

/// <summary>Medals, money and honour.</summary>
public readonly record struct TroopPrice(int medals, int money, int honour)
{
    public bool isAffordable => PlayerData.Medal >= medals && PlayerData.Money >= money && PlayerData.Honor >= honour;

    public void add(int sign)
    {
        PlayerData.Medal += sign * medals;
        PlayerData.Money += sign * money;
        PlayerData.Honor += sign * honour;
    }
}

/// <summary>What troops are worth.</summary>
public static class TroopRules
{
    private const float m_refund = 0.8f;

    public static int honourCost => (int)Global.GetScatterParamValue(ScatterParamType.awaken_honor_cost_troop);

    /// <summary>The whole price: of the unit, of its levels, and of its promotion.</summary>
    public static TroopPrice price(SpecialTroop troop) => new(
        GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId).ConscriptionPrice, troop.GetLevelPrice(),
        AwakeningManager.Instance.IsTroopAwakening(troop.m_idx) ? honourCost : 0);

    /// <summary>What disbanding gives back.</summary>
    public static TroopPrice refund(TroopPrice full) => new(share(full.medals), share(full.money), share(full.honour));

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

    private static int share(int amount) => (int)MathF.Ceiling(m_refund * amount);
}
