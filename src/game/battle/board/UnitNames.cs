namespace Sandtable.Game;

/// <summary>
/// A camp shares its types of units, but no Pole of 1939 called his field gun a 25-pounder. What a country, or an army of
/// one mission, calls a type otherwise is the text "arms", the number of the mission or country and that of the type.
/// </summary>
public static class UnitNames
{
    public static string of(PiecesLogic unit) => of(unit.CountryIdx, unit.ConfigData);

    public static string of(int country, in PiecesConfig config) =>
        textOf(Global.curFightLevelId, config.mIdx) ?? textOf(country, config.mIdx) ?? config.mName;

    /// <summary>Each name once, with its number.</summary>
    public static string list(IEnumerable<string> names) =>
        Figures.list(names.CountBy(static name => name).Select(static kind => kind.Value > 1 ? $"{kind.Key} ×{kind.Value}" : kind.Key));

    private static string? textOf(int whose, int type) => $"arms.{whose}.{type}" is var key && Msg.hasKey(key) ? Msg.getMsgByKey(key) : null;
}
