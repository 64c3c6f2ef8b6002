namespace Sandtable.Engine;

/// <summary>The calendar as the game sees it: the machine's, until a test sets its own.</summary>
public static class Clock
{
    private static Func<DateTime> _source = () => DateTime.Now;

    /// <summary>Local time.</summary>
    public static DateTime Now => _source();

    public static void Use(Func<DateTime> source) => _source = source;

    public static void Reset() => _source = () => DateTime.Now;
}
