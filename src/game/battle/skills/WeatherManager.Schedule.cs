namespace Sandtable.Game;

/// <summary>When the weather changes. The schedule is kept in the profile, so that a resumed battle goes on with it.</summary>
public sealed partial class WeatherManager
{
    /// <summary>Sets the level's first weather and draws the rounds in which the others begin.</summary>
    public static void begin(LevelData? level)
    {
        PlayerData.ClearWeather();
        PlayerData.ChangeWeather(firstOf(level));
        if (level != null) drawSchedule(level);
    }

    /// <summary>Works out the weather of a saved battle anew: the profile may know that of a later round, whose save was lost.</summary>
    public static void resume(LevelData? level, int round)
    {
        if (PlayerData.CurGameWeather.Count == 0) begin(level);
        else PlayerData.ChangeWeather(firstOf(level));
        changeByRound(round);
    }

    /// <summary>Lets the weather be what it is from a round on: of those that have begun, the last.</summary>
    public static bool changeByRound(int round)
    {
        WeatherType weather = current;
        for (int i = 0; i < Math.Min(PlayerData.CurGameWeather.Count, PlayerData.CurGameWeatherTurn.Count); i++)
            if (round >= PlayerData.CurGameWeatherTurn[i]) weather = PlayerData.CurGameWeather[i];
        return PlayerData.ChangeWeather(weather);
    }

    /// <summary>The next change that is near enough to be announced, and in how many rounds it comes.</summary>
    public static (Weather weather, int rounds)? warningFor(int round)
    {
        (Weather, int)? warning = null;
        for (int i = 0; i < Math.Min(PlayerData.CurGameWeather.Count, PlayerData.CurGameWeatherTurn.Count); i++)
        {
            int left = PlayerData.CurGameWeatherTurn[i] - round;
            if (left > 0 && GameConfigData.mWeatherConfig.TryGetValue(PlayerData.CurGameWeather[i], out Weather? weather) && left <= weather.alarmTurn)
                warning = (weather, left);
            else if (left == 0) warning = null;
        }
        return warning;
    }

    private static WeatherType firstOf(LevelData? level) => level?.mWeatherType ?? WeatherType.wt_none;

    private static void drawSchedule(LevelData level)
    {
        for (int i = 0; i < Math.Min(level.mWeatherList.Count, Math.Min(level.mTurnMin.Count, level.mTurnMax.Count)); i++)
        {
            PlayerData.CurGameWeather.Add(level.mWeatherList[i]);
            PlayerData.CurGameWeatherTurn.Add(Dice.Rules.Between(level.mTurnMin[i], Math.Max(level.mTurnMin[i], level.mTurnMax[i])));
        }
    }
}
