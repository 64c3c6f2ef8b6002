using System.Globalization;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// Looks for the enemy's strength at which a trial player wins as often as a difficulty wants: the careless one on easy, the
/// better of the two on the others. Every battle gives an answer: a win makes the enemy stronger, a defeat weaker, by smaller and smaller steps.
/// </summary>
public static class Tune
{
    private const float Weakest = 0.5f, Strongest = 1.5f;
    private const float Step = 0.5f, Calm = 8; // the first step is their quotient
    private static readonly float[] Wanted = [0.85f, 0.6f, 0.22f], WantedAtFirst = [0.95f, 0.8f, 0.35f];

    public static void Run(string built, string level, string[] options, TextWriter to)
    {
        int games = Play.Option(options, "--games", 40), only = Play.Option(options, "--difficulty", 0);
        Play.ReadTables(built);
        using var own = new OwnFolder();
        foreach (string one in level == "all" ? Play.Levels(built) : [level])
        {
            for (int difficulty = 0; difficulty < Wanted.Length; difficulty++)
            {
                if (only != 0 && only != difficulty + 1) continue;
                float now = Strength(one, difficulty), wanted = (IsEarly(one) ? WantedAtFirst : Wanted)[difficulty];
                float better = Search(one, difficulty, games, now, wanted, attentive: false);
                if (difficulty > 0) better = MathF.Max(better, Search(one, difficulty, games, now, wanted, attentive: true));
                to.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{one} {difficulty + 1} enemyHp {better:0.00} instead of {now:0.00}, enemyAtk by the same factor"));
            }
        }
    }

    /// <summary>The first two missions of a campaign are gentler.</summary>
    private static bool IsEarly(string level) =>
        GameConfigData.mLevelDatas.Values.SelectMany(list => list).Any(one => one.mPrefab.EndsWith("/" + level) && !one.isEvent && one.m_realLevel < 2);

    private static float Strength(string level, int difficulty)
    {
        BoardLogic board = Play.Begin(level, difficulty, 1);
        float strength = board.BoardData.mEnemyHpPecent;
        board.Node.DestroyNow();
        return strength;
    }

    /// <summary>The mean of the later half of the tries.</summary>
    private static float Search(string level, int difficulty, int games, float strength, float wanted, bool attentive)
    {
        float sum = 0;
        for (int game = 0; game < games; game++)
        {
            bool won = Play.Battle(level, difficulty, game + 1, attentive, strength).Won == true;
            strength = Math.Clamp(strength + Step / (Calm + game) * ((won ? 1 : 0) - wanted), Weakest, Strongest);
            if (game >= games / 2) sum += strength;
        }
        return sum / (games - games / 2);
    }
}
