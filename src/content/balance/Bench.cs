using System.Diagnostics;
using System.Globalization;
using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Measures how long the computer thinks about one unit, on the levels with the most units.</summary>
public static class Bench
{
    private const int Levels = 8, Rounds = 12, WarmUp = 3;

    public static void Run(string built, TextWriter to)
    {
        using var own = new OwnFolder();
        Play.ReadTables(built);
        string[] levels = [.. Play.Levels(built).OrderByDescending(level => UnitsOf(level)).Take(Levels)];
        for (int round = 0; round < WarmUp; round++)
            foreach (string level in levels) Measure(level);
        foreach (string level in levels)
        {
            List<double> times = Measure(level);
            (double mean, double worst, int slow) = (times.Average(), times.Max(), times.Count(time => time > 5));
            to.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{level,-14} {UnitsOf(level),3} units  {times.Count,5} turns  mean {mean,5:0.000} ms  worst {worst,6:0.00} ms  over 5 ms {slow}"));
        }
    }

    private static List<double> Measure(string level)
    {
        List<double> times = [];
        BoardLogic board = Play.Begin(level, 2, 1);
        AILogic driver = AILogic.Instance!;
        while (!board.isOver && board.RoundCount <= Rounds)
        {
            PiecesLogic? before = driver.m_curPl;
            int player = board.CurRoundPlayerId;
            (long start, TimeSpan used) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
            Stage.Current.Step(0.05f);
            if (driver.m_curPl != before && board.CurRoundPlayerId == player) times.Add(Spent(start, used));
        }
        board.Node.DestroyNow();
        return times;
    }

    /// <summary>
    /// The clock also runs while others hold the processor, and the processor's time counts other threads in coarse steps:
    /// the smaller is right.
    /// </summary>
    private static double Spent(long start, TimeSpan used) =>
        Math.Min(Stopwatch.GetElapsedTime(start).TotalMilliseconds, (Environment.CpuUsage.TotalTime - used).TotalMilliseconds);

    private static int UnitsOf(string level)
    {
        BoardLogic board = Play.Begin(level, 2, 1);
        int count = PieceManager.mInstance!.getPiecesCount();
        board.Node.DestroyNow();
        return count;
    }
}
