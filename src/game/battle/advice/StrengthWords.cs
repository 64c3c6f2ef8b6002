namespace Sandtable.Game;

/// <summary>What changes a unit's attack or defence where it stands now, source by source. The sums are those of the fight.</summary>
public static class StrengthWords
{
    /// <summary>Each source once, with what it gives or takes.</summary>
    public static List<string> sources(PiecesLogic unit, bool attack)
    {
        OrderedDictionary<string, (float points, float percent)> given = [];
        void add(string source, float points, float percent)
        {
            (float, float) before = given.GetValueOrDefault(source);
            given[source] = (before.Item1 + points, before.Item2 + percent);
        }

        add(Msg.getMsgByKey("key_groundHere"), 0, ((attack ? unit.getAtkPecentTerrain() : unit.getDefPecentTerrain()) - 1) * 100);
        tellGenerals(unit, add);
        FormulaType points = attack ? FormulaType.Formula_atkValue : FormulaType.Formula_defValue;
        FormulaType percent = attack ? FormulaType.Formula_atkPecent : FormulaType.Formula_defPecent;
        SkillManager.Instance?.tellValues(points, unit, (skill, value) => add(skill, value, 0));
        SkillManager.Instance?.tellValues(percent, unit, (skill, value) => add(skill, 0, value));
        if (unit.canGetScenceBuf() && ScienceManager.mInstance is { } science)
            add(Msg.getMsgByKey("key_tech"), science.piecesAttributeValue(points, unit.getPieceType(), unit.PlayerId, 0, pieces_type.pieces_type_none),
                science.piecesAttributeValue(percent, unit.getPieceType(), unit.PlayerId, 0, pieces_type.pieces_type_none) * 100);
        string weather = GameConfigData.mWeatherConfig.GetValueOrDefault(PlayerData.CurWeatherType)?.mName ?? "";
        add(weather, WeatherManager.mInstance?.piecesAttributeValue(points, unit, null) ?? 0, 0);
        return [.. given.Select(one => (source: one.Key, worth: worthInWords(one.Value.points, one.Value.percent)))
            .Where(one => one.worth != "").Select(one => $"{one.source}: {one.worth}")];
    }

    /// <summary>The commander who serves the unit, and the command badge of its own general.</summary>
    private static void tellGenerals(PiecesLogic unit, Action<string, float, float> add)
    {
        if (GeneralManager.mInstance is not { } generals) return;
        (PiecesLogic? leader, float ability) = generals.bestFor(unit);
        if (leader != null) add(GeneralShow.nameOf(leader.GeneralIdx), 0, ability);
        if (unit.GeneralIdx < 0) return;
        add(GeneralShow.nameOf(unit.GeneralIdx), 0, generals.getAbilityRangeValue(FormulaType.Formula_atkPecent, unit, null, 0) * 100 - ability);
    }

    /// <summary>Such as "+3 -10%"; what rounds to nothing is left out.</summary>
    private static string worthInWords(float points, float percent)
    {
        return $"{signed(points, Figures.number)} {signed(percent, Figures.percent)}".Trim(' ');

        static string signed(float value, Func<int, string> write) => (int)MathF.Round(value) switch
        {
            0 => "",
            > 0 and var gain => "+" + write(gain),
            var loss => write(loss),
        };
    }
}
