namespace Sandtable.Game;

/// <summary>Six digits, one a day, that spell a prize: four for money, two for medals. Two rounds for each profile.</summary>
public static class DecodeGift
{
    /// <summary>A five-fold prize was paid for and not taken yet.</summary>
    private const string PaidPreference = "paidFivefoldPrize";

    /// <summary>Percent for the digits from 0 to 9, for each spin.</summary>
    private static readonly int[][] DayWeight =
    [
        [0, 0, 0, 0, 0, 0, 0, 0, 0, 100],
        [0, 0, 0, 0, 0, 0, 0, 0, 0, 100],
        [0, 0, 0, 0, 0, 20, 20, 20, 20, 20],
        [0, 40, 30, 30, 0, 0, 0, 0, 0, 0],
        [0, 0, 0, 0, 0, 0, 0, 40, 30, 30],
        [0, 0, 0, 0, 0, 0, 0, 40, 30, 30],
    ];

    public static int spins => PlayerData.SpinRouletteCount;
    public static bool isTaken => PlayerData.IsGetRouletteReward;
    public static bool isComplete => spins >= Global.CanRouletteCount && !isTaken;
    public static bool canSpin => PlayerData.CanSpinRoulettleCount > 0 && spins < Global.CanRouletteCount && !isTaken;

    /// <summary>One for each day since the last spin, as far as digits are missing. They must be drawn in one go: a spin ends the allowance.</summary>
    public static int spinsSavedUp => canSpin ? Math.Clamp(Global.CanSpinCount, 1, Global.CanRouletteCount - spins) : 0;

    public static bool isFivefoldPaid
    {
        get => Preferences.Int(PaidPreference) != 0;
        set
        {
            Preferences.Set(PaidPreference, value ? 1 : 0);
            Preferences.Save();
        }
    }

    public static int money => digit(0) + 10 * digit(1) + 100 * digit(2) + 1000 * digit(3);
    public static int medals => digit(4) + 10 * digit(5);

    private static int digit(int spin) => PlayerData.RouletteNumList.ElementAtOrDefault(spin);

    /// <param name="spin">From 1.</param>
    /// <param name="drawn">From 1 to 100.</param>
    public static int digitFor(int spin, int drawn)
    {
        int sum = 0;
        return Math.Max(0, Array.FindIndex(DayWeight[spin - 1], weight => (sum += weight) >= drawn));
    }

    /// <summary>Draws the next digit. It is in the profile before anything turns on the screen.</summary>
    public static int spin()
    {
        DateTime now = Clock.Now;
        if (PlayerData.FirstSpinRouletteTime.Year == 1970) PlayerData.FirstSpinRouletteTime = now;
        PlayerData.SpinRouletteCount++;
        int drawn = digitFor(spins, Dice.Rules.Between(1, 100));
        PlayerData.RouletteNumList.Add(drawn);
        PlayerData.LastSpinRouletteTime = now;
        PlayerData.CanSpinRoulettleCount = 0;
        Global.CanSpinCount = Math.Max(0, Global.CanSpinCount - 1);
        Global.IsShowRoulettRedDot = 0;
        PlayerData.saveToFile();
        return drawn;
    }

    /// <summary>Gives the prize, and marks and saves that together with it.</summary>
    public static List<RewardItemData> take()
    {
        int times = isFivefoldPaid ? 5 : 1;
        PlayerData.IsGetRouletteReward = true;
        PlayerData.LastSpinRouletteTime = Clock.Now;
        List<RewardItemData> prize = Gift.grant((RewardType.TYPE_MONEY, "-1", money * times), (RewardType.TYPE_MEDAL, "-1", medals * times));
        isFivefoldPaid = false;
        BroadcastCenter.BoradCast(ConstantData.CLOSE_ROULETTE);
        return prize;
    }
}
