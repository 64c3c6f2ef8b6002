using System.Globalization;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// Looks for the attack of the enemy at which the trial players win as often as a difficulty wants. Every battle gives an
/// answer: a win makes the enemy strike harder, a defeat weaker, by smaller and smaller steps. He is as tough on every
/// difficulty as on easy, and a higher one never lets him strike weaker: people compare.
/// </summary>
public static class Tune
{
    private const float Weakest = 0.2f, Strongest = 1.5f;
    private const float Step = 1.2f, Calm = 6; // the first step is their quotient
    private static readonly float[] Wanted = [0.95f, 0.65f, 0.3f], WantedAtFirst = [0.98f, 0.75f, 0.35f];

    public static void Run(string built, string level, string[] options, TextWriter to)
    {
        int games = Play.Option(options, "--games", 40), only = Play.Option(options, "--difficulty", 0);
        Play.ReadTables(built);
        using var own = new OwnFolder();
        foreach (string one in level == "all" ? Play.Levels(built) : [level])
        {
            float life = Strength(one, 0).Life;
            for (int difficulty = 0; difficulty < Wanted.Length; difficulty++)
            {
                if (only != 0 && only != difficulty + 1) continue;
                EnemyStrength now = Strength(one, difficulty);
                float attack = Search(one, difficulty, games, now with { Life = life }, (IsEarly(one) ? WantedAtFirst : Wanted)[difficulty]);
                to.WriteLine(string.Create(CultureInfo.InvariantCulture,
                    $"{one} {difficulty + 1} enemyHp {life:0.00} enemyAtk {attack:0.00} instead of {now.Life:0.00} {now.Attack:0.00}"));
            }
        }
    }

    /// <summary>The first two missions of a campaign are gentler.</summary>
    private static bool IsEarly(string level) =>
        GameConfigData.mLevelDatas.Values.SelectMany(list => list).Any(one => one.mPrefab.EndsWith("/" + level) && !one.isEvent && one.m_realLevel < 2);

    private static EnemyStrength Strength(string level, int difficulty)
    {
        BoardLogic board = Play.Begin(level, difficulty, 1);
        var strength = new EnemyStrength(board.BoardData.mEnemyHpPecent, board.BoardData.mEnemyAtkPecent);
        board.Node.DestroyNow();
        return strength;
    }

    /// <summary>The mean of the later half of the tries, in which both players take turns.</summary>
    private static float Search(string level, int difficulty, int games, EnemyStrength strength, float wanted)
    {
        float sum = 0;
        for (int game = 0; game < games; game++)
        {
            bool won = Play.Battle(level, difficulty, game / 2 + 1, attentive: game % 2 == 1, strength).Won == true;
            strength = strength with { Attack = Math.Clamp(strength.Attack + Step / (Calm + game) * ((won ? 1 : 0) - wanted), Weakest, Strongest) };
            if (game >= games / 2) sum += strength.Attack;
        }
        return sum / (games - games / 2);
    }
}
