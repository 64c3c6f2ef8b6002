using System.Text;

namespace Sandtable.Game;

/// <summary>Times as screens show them.</summary>
public static partial class Global
{
    /// <summary>Days, hours and minutes: "2D 03H 04M". Nothing under a minute.</summary>
    public static string timeFormat(TimeSpan time) => Figures.span(time);

    /// <summary>A countdown under a day: "01:02:03", or "02:03" in the last hour.</summary>
    public static string TimeFormat(float seconds)
    {
        TimeSpan time = TimeSpan.FromSeconds((int)seconds);
        return time.Hours > 0 ? $"{time.Hours:00}:{time.Minutes:00}:{time.Seconds:00}" : $"{time.Minutes:00}:{time.Seconds:00}";
    }

    /// <summary>Always with hours, however many.</summary>
    public static string GetTime(float seconds)
    {
        int hours = (int)MathF.Floor(seconds / 3600);
        int minutes = (int)MathF.Floor(seconds / 60 - hours * 60);
        int rest = (int)MathF.Floor(seconds - minutes * 60 - hours * 3600);
        return $"{hours:00}:{minutes:00}:{rest:00}";
    }

    /// <summary>Writes "02d:03h:04m" in place of what the builder holds.</summary>
    public static StringBuilder flushTime(TimeSpan time, StringBuilder text)
    {
        text.Clear();
        if (time.Days > 0) text.Append($"{time.Days:00}d:");
        if (time.Hours > 0) text.Append($"{time.Hours:00}h:");
        return text.Append($"{time.Minutes:00}m");
    }
}
