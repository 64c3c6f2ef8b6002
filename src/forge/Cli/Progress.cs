using System.Diagnostics;

namespace Sandtable.Forge;

/// <summary>One line that counts up; in a log file only its last state appears.</summary>
public sealed class Progress(string title, int total)
{
    private readonly Lock gate = new();
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private int done, skipped;

    public void Step(string item, bool isSkipped = false)
    {
        lock (gate)
        {
            done++;
            if (isSkipped) skipped++;
            if (!Console.IsOutputRedirected) Console.Write($"\r{title}: {done}/{total} {item,-24}");
        }
    }

    public void Finish()
    {
        string start = Console.IsOutputRedirected ? "" : "\r";
        Console.WriteLine($"{start}{title}: {done - skipped} baked, {skipped} unchanged, {clock.Elapsed.TotalSeconds:f1} s{new string(' ', 20)}".TrimEnd());
    }
}
