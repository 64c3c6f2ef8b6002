namespace Sandtable.Game;

public static partial class Global
{
    /// <summary>
    /// Sets the speed of the battle, in tenths. The faster ones have to be earned: 14 by reaching the tenth level, 21
    /// with the monthly card or the weekly VIP.
    /// </summary>
    public static void OpenSpeedUp(int speed)
    {
        if (!isSpeedOpen(speed)) speed = PlayerData.mSpeedUpNum = isSpeedOpen(14) ? 14 : 10;
        Stage.Current.TimeScale = speed / 10f;
    }

    public static bool isSpeedOpen(int speed) => speed switch
    {
        14 => PlayerData.getOpenLevel(CampType.campType_Axis) > 9 || PlayerData.getOpenLevel(CampType.campType_Ussr) > 9,
        21 => PlayerData.isBuyMonthlyCard() || PlayerData.m_isVip,
        _ => true,
    };

    public static bool isChina() => Language.getLanguageCode() == "zh_CN";

    /// <summary>
    /// A position drawn by weight, or −1. Weights below 100 in all are filled up to it first, in the list itself.
    /// </summary>
    public static int AverageRandom(List<int> weights)
    {
        if (weights.Count == 0) return -1;
        int missing = 100 - weights.Sum();
        if (missing > 0)
        {
            for (int i = 0; i < weights.Count; i++) weights[i] += missing / weights.Count;
            weights[^1] += missing % weights.Count;
        }
        int drawn = Dice.Rules.Between(1, 99), sum = 0;
        return weights.FindIndex(weight => (sum += weight) > drawn);
    }
}
