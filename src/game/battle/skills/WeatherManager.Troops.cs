namespace Sandtable.Game;

/// <summary>Which units the weather keeps at home.</summary>
public sealed partial class WeatherManager
{
    /// <summary>Whether the weather in which a level begins lets a unit take part.</summary>
    public static bool weathEffetAddTroop(LevelData level, PiecesConfig piece) =>
        GameConfigData.mWeatherConfig.GetValueOrDefault(level.mWeatherType)?.mWeatherEffects.Exists(effect =>
            effect.mWeatherEffectType == WeatherEffectType.weatherEffType_canInWar
            && (effect.mPieceType == -1 || GameConfigData.isPieceTypeOf((pieces_type)effect.mPieceType, piece))) != true;
}
