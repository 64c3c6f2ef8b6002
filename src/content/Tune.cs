using System.Globalization;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// Looks for the enemy's strength at which the better of the two trial players wins as often as a difficulty wants. People
/// play better than both and bring generals and troops: the shares are low on purpose.
/// </summary>
public static class Tune
{
    private const float Weakest = 0.5f, Strongest = 1.5f;
    private const int Steps = 5;
    private static readonly float[] Wanted = [0.85f, 0.5f, 0.15f];

    public static void Run(string built, string level, string[] options, TextWriter to)
    {
        int games = Play.Option(options, "--games", 10);
        Play.ReadTables(built);
        using var own = new OwnFolder();
        foreach (string one in level == "all" ? Play.Levels(built) : [level])
        {
            for (int difficulty = 0; difficulty < Wanted.Length; difficulty++)
            {
                float strength = Search(one, difficulty, games);
                to.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{one} {difficulty + 1} strength {strength:0.00} won {Share(one, difficulty, games, strength) * 100:0}%"));
            }
        }
    }

    private static float Search(string level, int difficulty, int games)
    {
        float weak = Weakest, strong = Strongest;
        for (int step = 0; step < Steps; step++)
        {
            float middle = (weak + strong) / 2;
            if (Share(level, difficulty, games, middle) >= Wanted[difficulty]) weak = middle;
            else strong = middle;
        }
        return MathF.Round(weak, 2);
    }

    private static float Share(string level, int difficulty, int games, float strength)
    {
        float best = 0;
        foreach (bool attentive in (bool[])[false, true])
        {
            int won = 0;
            for (int seed = 1; seed <= games; seed++)
                if (Play.Battle(level, difficulty, seed, attentive, strength).Won == true) won++;
            best = Math.Max(best, (float)won / games);
        }
        return best;
    }
}
