namespace Sandtable.Game;

/// <summary>
/// The weather of the battle in progress, kept so that a resumed battle goes on with it. The tutorial has its own.
/// </summary>
public static partial class PlayerData
{
    private static WeatherType curWeatherType = WeatherType.wt_none, curTeachWeatherType = WeatherType.wt_none;
    private static List<WeatherType> curGameWeather = [], curTeachGameWeather = [];
    private static List<int> curGameWeatherTurn = [], curTeachGameWeatherTurn = [];

    private static bool inTutorialCamp => Global.m_curSelectCamp == CampType.campType_teach;

    public static WeatherType CurWeatherType
    {
        get => inTutorialCamp ? curTeachWeatherType : curWeatherType;
        set
        {
            if (inTutorialCamp) curTeachWeatherType = value;
            else curWeatherType = value;
        }
    }

    public static List<WeatherType> CurGameWeather
    {
        get => inTutorialCamp ? curTeachGameWeather : curGameWeather;
        set
        {
            if (inTutorialCamp) curTeachGameWeather = value;
            else curGameWeather = value;
        }
    }

    /// <summary>The rounds in which the weather changes.</summary>
    public static List<int> CurGameWeatherTurn
    {
        get => inTutorialCamp ? curTeachGameWeatherTurn : curGameWeatherTurn;
        set
        {
            if (inTutorialCamp) curTeachGameWeatherTurn = value;
            else curGameWeatherTurn = value;
        }
    }

    /// <summary>False when the weather is that already.</summary>
    public static bool ChangeWeather(WeatherType type)
    {
        if (CurWeatherType == type) return false;
        CurWeatherType = type;
        return true;
    }

    public static void ClearWeather()
    {
        CurGameWeather.Clear();
        CurGameWeatherTurn.Clear();
    }
}
