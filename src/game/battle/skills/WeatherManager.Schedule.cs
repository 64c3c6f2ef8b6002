namespace Sandtable.Game;

/// <summary>When the weather changes. The schedule is kept in the profile, so that a resumed battle goes on with it.</summary>
public sealed partial class WeatherManager
{
    /// <summary>Sets the level's first weather and draws the rounds in which the others begin.</summary>
    public static void begin(LevelData? level, bool isResumed)
    {
        if (!isResumed) PlayerData.ClearWeather();
        if (PlayerData.CurGameWeather.Count > 0) return;
        PlayerData.ChangeWeather(level?.mWeatherType ?? WeatherType.wt_none);
        for (int i = 0; level != null && i < Math.Min(level.mWeatherList.Count, Math.Min(level.mTurnMin.Count, level.mTurnMax.Count)); i++)
        {
            PlayerData.CurGameWeather.Add(level.mWeatherList[i]);
            PlayerData.CurGameWeatherTurn.Add(Dice.Rules.Between(level.mTurnMin[i], Math.Max(level.mTurnMin[i], level.mTurnMax[i])));
        }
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
}
