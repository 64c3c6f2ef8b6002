namespace Sandtable.Engine;

/// <summary>Random numbers that can be seeded: <see cref="Rules"/> decides outcomes, <see cref="Show"/> only looks.</summary>
public sealed class Dice(int seed)
{
    private readonly Random _random = new(seed);

    public static Dice Rules { get; private set; } = new(Environment.TickCount);
    public static Dice Show { get; private set; } = new(1);

    public static void Reset(int seed)
    {
        Rules = new Dice(seed);
        Show = new Dice(seed);
    }

    /// <summary>A whole number from <paramref name="least"/> to <paramref name="most"/>, both included.</summary>
    public int Between(int least, int most) => (int)_random.NextInt64(least, (long)most + 1);

    /// <summary>A position in a list of <paramref name="count"/> entries.</summary>
    public int Index(int count) => _random.Next(count);

    /// <summary>From 0 up to, but not including, 1.</summary>
    public float Unit() => _random.NextSingle();
}
