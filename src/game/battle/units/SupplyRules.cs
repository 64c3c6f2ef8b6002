namespace Sandtable.Game;

/// <summary>What a supplier hands out for the stock of its side.</summary>
public static class SupplyRules
{
    public static (int rounds, int money) ammunition(int missing, int money, int price)
    {
        int rounds = Math.Clamp(Math.Max(money, 0) / price, 0, Math.Max(missing, 0));
        return (rounds, rounds * price);
    }

    /// <summary>Fuel costs a share of its amount in oil, at least 1.</summary>
    public static (int fuel, int oil) fuel(int missing, int oil, float rate)
    {
        int fuel = Math.Clamp((int)(Math.Max(oil, 0) / rate), 0, Math.Max(missing, 0));
        return (fuel, fuel > 0 ? Math.Max((int)(rate * fuel), 1) : 0);
    }
}
