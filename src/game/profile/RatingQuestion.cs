using System.Globalization;

namespace Sandtable.Game;

/// <summary>The game asks how it is liked once a day at most, and never of somebody who has just come from a battle.</summary>
public static class RatingQuestion
{
    private const string Asked = "RatingAskedOn";

    private static string today => Clock.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public static bool mayAsk => Global.LastFinishLevelId == Global.invalid && Preferences.Text(Asked) != today;

    /// <summary>Each of the questions calls this when it opens.</summary>
    public static void note()
    {
        Preferences.Set(Asked, today);
        Preferences.Save();
    }
}
