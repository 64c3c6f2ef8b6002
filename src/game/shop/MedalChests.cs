namespace Sandtable.Game;

/// <summary>Draws what is in a chest when it is added: the first nine of a profile from chosen prizes, later ones from all.</summary>
internal static class MedalChests
{
    private static IEnumerable<MedalPackChestItem> all => GameConfigData.mMedalPackChest.Values;

    public static void add(int count)
    {
        for (; count > 0; count--) PlayerData.mMedalGifts.Enqueue(draw(++PlayerData.mOpenMedalGiftChestCount));
    }

    /// <param name="number">Counted over the whole life of the profile, from 1.</param>
    public static int draw(int number) => number switch
    {
        1 or 8 => Dice.Rules.Between(1, 100) <= 50 ? 8 : 6,
        <= 5 => drawFrom([.. Enumerable.Range(4, 6).Select(id => GameConfigData.mMedalPackChest[id])]),
        <= 9 => drawFrom([.. Enumerable.Range(2, 8).Select(id => GameConfigData.mMedalPackChest[id])]),
        _ => drawFrom([.. all]),
    };

    /// <summary>The chance of a prize in percent, as soon as all are in the draw.</summary>
    public static float chanceOf(MedalPackChestItem prize) => 100f * prize.mRewardWeight / all.Sum(one => one.mRewardWeight);

    private static int drawFrom(List<MedalPackChestItem> pool)
    {
        int drawn = Dice.Rules.Between(1, pool.Sum(one => one.mRewardWeight) - 1), sum = 0;
        return (pool.Find(one => (sum += one.mRewardWeight) >= drawn) ?? pool[0]).mId;
    }
}
