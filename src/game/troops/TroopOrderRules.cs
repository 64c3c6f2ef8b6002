namespace Sandtable.Game;

/// <summary>In which order special troops are listed: by one value, and among equals by the others.</summary>
public static class TroopOrderRules
{
    private const int Kills = 6;

    private static readonly Func<SpecialTroop, double>[] m_values =
    [
        troop => troop.getLevel(),
        troop => config(troop).mAttackDistance,
        troop => troop.getBaseAtk(),
        troop => troop.getBaseDef(),
        troop => troop.getBaseHp(),
        troop => config(troop).mMoveDistance,
    ];

    /// <summary>Sorts upwards. 0 level, 1 range, 2 attack, 3 defence, 4 hit points, 5 movement, all others kills.</summary>
    public static void sort(List<SpecialTroop> troops, int condition)
    {
        bool isKills = (uint)condition >= Kills;
        // Kills leave the hit points out.
        IEnumerable<int> others = Enumerable.Range(0, m_values.Length).Where(i => i != condition && !(isKills && i == 4));
        IOrderedEnumerable<SpecialTroop> sorted = troops.OrderBy(isKills ? kills : m_values[condition]);
        foreach (int i in others) sorted = sorted.ThenBy(m_values[i]);
        SpecialTroop[] result = [.. sorted];
        troops.Clear();
        troops.AddRange(result);
    }

    private static double kills(SpecialTroop troop) => ConstantData.PIECES_TYPE.Sum(type => troop.m_killedNum.GetValueOrDefault(type));

    private static PiecesConfig config(SpecialTroop troop) => GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId);
}
