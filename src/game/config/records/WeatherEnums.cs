namespace Sandtable.Game;

/// <summary>Weather over the board.</summary>
public enum WeatherType
{
    wt_none = -1,
    wt_night = 10,
    wt_rain = 11,
    wt_snow = 12,
    wt_fog = 13,
}

/// <summary>What a weather changes.</summary>
public enum WeatherEffectType
{
    weatherEffType_visual = 0,
    weatherEffType_hitRate = 1,
    weatherEffType_canInWar = 2,
    weatherEffType_movment = 3,
    weatherEffType_oilCost = 4,
    weatherEffType_defendVal = 5,
    weatherEffType_hpVal = 6,
}
