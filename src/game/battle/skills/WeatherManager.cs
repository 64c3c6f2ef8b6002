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

    private WeatherManager()
    {
        for (FormulaType kind = 0; kind < FormulaType.Formula_max; kind++) PiecesLogic.addFormulaInterfacePTypeForWeather(kind, piecesAttributeValue);
    }

    public static WeatherManager? Instance => mInstance;

    public WAiState CurState => curState;

    private static WeatherType current => PlayerData.CurWeatherType;

    public static void init(BoardLogic board) => mInstance = new WeatherManager();

    public static void OnDestroy() => mInstance = null;

    public float piecesAttributeValue(FormulaType kind, PiecesLogic unit, PiecesLogic? attacker)
    {
        WeatherType weather = current;
        if (weather == WeatherType.wt_none) return 0;
        return kind switch
        {
            FormulaType.Formula_defValue => weathEffectValue(0, weather, unit, WeatherEffectType.weatherEffType_defendVal),
            FormulaType.Formula_moveValue => weathEffectValue(0, weather, unit, WeatherEffectType.weatherEffType_movment),
            FormulaType.Formula_MissRate when attacker != null => -weathEffectValue(0, weather, attacker, WeatherEffectType.weatherEffType_hitRate),
            FormulaType.Formula_Shiye => weathEffectValue(0, weather, unit, WeatherEffectType.weatherEffType_visual),
            FormulaType.Formula_costOilNum => weathEffectValue(0, weather, unit, WeatherEffectType.weatherEffType_oilCost),
            FormulaType.Formula_addHpByMaxHp => weathEffectValue(0, weather, unit, WeatherEffectType.weatherEffType_hpVal),
            _ => 0,
        };
    }

    /// <summary>Adds to a sum what a weather does to a unit in one respect.</summary>
    public static float weathEffectValue(float sum, WeatherType weather, PiecesLogic unit, WeatherEffectType type)
    {
        if (!GameConfigData.mWeatherConfig.TryGetValue(weather, out Weather? config)) return sum;
        foreach (WeatherEffect effect in config.mWeatherEffects)
            if (effect.mWeatherEffectType == type && (effect.mPieceType == ConstantData.invalid || unit.typeOf((pieces_type)effect.mPieceType)))
                sum += effect.mValue;
        return sum;
    }

    /// <summary>Looks ahead from a round: planes are called home before the weather grounds them.</summary>
    public static void setCurAiStateByRound(int round)
    {
        if (mInstance is not { } manager) return;
        manager.curState = round == 0 && isInPlaneProtectWeather() ? WAiState.State_LastBack : WAiState.State_Idle;
        List<WeatherType> coming = PlayerData.CurGameWeather;
        List<int> rounds = PlayerData.CurGameWeatherTurn;
        for (int i = 0; i < Math.Min(coming.Count, rounds.Count); i++)
            if (rounds[i] - round is 1 or 2 && grounds(coming[i]))
                manager.curState = rounds[i] - round == 2 ? WAiState.State_BeginBack : WAiState.State_LastBack;
    }

    /// <summary>The weather now in force keeps planes on the ground.</summary>
    public static bool isInPlaneProtectWeather() => current != WeatherType.wt_none && grounds(current);

    private static bool grounds(WeatherType weather) => GameConfigData.mWeatherConfig.GetValueOrDefault(weather)?.planeProtectAI == 1;
}
