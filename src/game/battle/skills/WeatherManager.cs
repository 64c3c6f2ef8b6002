namespace Sandtable.Game;

/// <summary>What the computer's planes do about the weather to come.</summary>
public enum WAiState
{
    State_Idle = 0,
    State_BeginBack = 1, // it will ground planes in two rounds
    State_LastBack = 2, // next round, or it does already
}

/// <summary>What the weather of the battle does to the units.</summary>
public sealed partial class WeatherManager
{
    public static WeatherManager? mInstance;

    public WAiState curState = WAiState.State_Idle;

    public static void init(BoardLogic board) => mInstance = new WeatherManager();

    /// <summary>Works out what the planes do in the round after this one.</summary>
    public static void setCurAiStateByRound(int round) { }

    public static void OnDestroy() => mInstance = null;

    /// <summary>The weather now in force keeps planes on the ground.</summary>
    public static bool isInPlaneProtectWeather() =>
        GameConfigData.mWeatherConfig.GetValueOrDefault(PlayerData.CurWeatherType)?.planeProtectAI == 1;
}
