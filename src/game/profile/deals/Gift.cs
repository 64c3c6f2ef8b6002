namespace Sandtable.Game;

/// <summary>
/// What the player gets for nothing. Whoever gives it marks it as taken before: both are saved together.
/// </summary>
public static class Gift
{
    public static void give(params IEnumerable<(RewardType type, string id, int count)> rewards) => RewardShow.popup(grant(rewards));

    /// <summary>The same for who shows it in a way of his own.</summary>
    public static List<RewardItemData> grant(params IEnumerable<(RewardType type, string id, int count)> rewards)
    {
        List<RewardItemData> lines = Global.addItems(rewards);
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        return lines;
    }
}
