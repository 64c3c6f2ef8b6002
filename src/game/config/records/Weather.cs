namespace Sandtable.Game;

/// <summary>One state of the weather and what it does.</summary>
public class Weather
{
    public WeatherType weatherType;
    public string mName = "";
    /// <summary>What the board draws over itself.</summary>
    public string mPrefab = "";
    public string mIcon = "";
    public List<WeatherEffect> mWeatherEffects = [];
    /// <summary>How many rounds ahead the battle warns of it.</summary>
    public int alarmTurn;
    /// <summary>The warning; "{0}" is the number of rounds left.</summary>
    public string alarmDesc = "";
    /// <summary>1 grounds the computer's aircraft.</summary>
    public int planeProtectAI;
}

public class WeatherEffect
{
    public int mId;
    public WeatherEffectType mWeatherEffectType;
    /// <summary>Affects this kind and all kinds below it; -1 every unit.</summary>
    public int mPieceType;
    public int mValue;
    public string mDes = "";
}
