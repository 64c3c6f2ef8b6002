namespace Sandtable.Game;

/// <summary>Times as screens show them.</summary>
public static partial class Global
{
    /// <summary>A countdown under a day: "01:02:03", or "02:03" in the last hour.</summary>
    public static string TimeFormat(float seconds)
    {
        TimeSpan time = TimeSpan.FromSeconds((int)seconds);
        return time.Hours > 0 ? $"{time.Hours:00}:{time.Minutes:00}:{time.Seconds:00}" : $"{time.Minutes:00}:{time.Seconds:00}";
    }
}
