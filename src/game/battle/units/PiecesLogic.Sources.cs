namespace Sandtable.Game;

/// <summary>What changes a unit's attack or defence where it stands now, source by source. The sums are those of the fight.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Each source once, with what it gives or takes.</summary>
    public List<string> strengthSources(bool attack)
    {
        OrderedDictionary<string, (float points, float percent)> given = [];
        void add(string source, float points, float percent)
        {
            (float, float) before = given.GetValueOrDefault(source);
            given[source] = (before.Item1 + points, before.Item2 + percent);
        }

        add(Msg.getMsgByKey("key_groundHere"), 0, ((attack ? getAtkPecentTerrain() : getDefPecentTerrain()) - 1) * 100);
        if (GeneralManager.mInstance is { } generals)
        {
            (PiecesLogic? leader, float ability) = generals.bestFor(this);
            if (leader != null) add(nameOfGeneral(leader.GeneralIdx), 0, ability);
            if (GeneralIdx >= 0) add(nameOfGeneral(GeneralIdx), 0, generals.getAbilityRangeValue(FormulaType.Formula_atkPecent, this, null, 0) * 100 - ability);
        }
        (FormulaType points, FormulaType percent) = attack ? (FormulaType.Formula_atkValue, FormulaType.Formula_atkPecent) : (FormulaType.Formula_defValue, FormulaType.Formula_defPecent);
        SkillManager.Instance?.tellValues(points, this, (skill, value) => add(skill, value, 0));
        SkillManager.Instance?.tellValues(percent, this, (skill, value) => add(skill, 0, value));
        if (canGetScenceBuf() && ScienceManager.mInstance is { } science)
            add(Msg.getMsgByKey("key_tech"), science.piecesAttributeValue(points, getPieceType(), PlayerId, 0, pieces_type.pieces_type_none),
                science.piecesAttributeValue(percent, getPieceType(), PlayerId, 0, pieces_type.pieces_type_none) * 100);
        add(GameConfigData.mWeatherConfig.GetValueOrDefault(PlayerData.CurWeatherType)?.mName ?? "", WeatherManager.mInstance?.piecesAttributeValue(points, this, null) ?? 0, 0);
        return [.. given.Select(one => (one.Key, worth: string.Join(' ', new[] { signed(one.Value.points, Figures.number), signed(one.Value.percent, Figures.percent) }.Where(text => text != ""))))
            .Where(one => one.worth != "").Select(one => $"{one.Key}: {one.worth}")];

        static string signed(float value, Func<int, string> write) => (int)MathF.Round(value) is not 0 and var whole ? (whole > 0 ? "+" : "") + write(whole) : "";
    }

    private static string nameOfGeneral(int id) => PlayerData.getGeneralById(id)?.getGeneralName() ?? GameConfigData.mGeneralDatas[id].m_name;
}
