namespace Sandtable.Forge;

/// <summary>Random numbers that are the same in every run, so that a model keeps its content hash.</summary>
public sealed class Scatter(int seed)
{
    private readonly Random random = new(seed);

    public Scatter(string name) : this(name.Aggregate(17, (hash, letter) => unchecked(hash * 31 + letter))) { }

    public float Between(float from, float to) => from + (float)random.NextDouble() * (to - from);

    public int Below(int limit) => random.Next(limit);

    /// <summary>True once in <paramref name="n"/> times.</summary>
    public bool OneIn(int n) => random.Next(n) == 0;

    public T Pick<T>(params T[] choices) => choices[random.Next(choices.Length)];
}
