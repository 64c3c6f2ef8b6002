/*
 * Checks how technologies and weather shift the formula values of units, and how an approaching
 * storm steers the AI's planes. The tests write made-up entries into the static GameConfigData
 * tables, play them on a SkillFixture board and compare values before and after the technology or
 * weather is applied. Dispose takes the entries out again and clears weather and known
 * technologies, since all of that state is shared between tests.
 */
namespace Sandtable.Game.Tests;

/// <summary>Technologies of both sides, and the weather over all.</summary>
public sealed class ScienceWeatherTests : IDisposable
{
    private const int First = 9_200_000;

    public void Dispose()
    {
        // Covers a block of five ids from First. Removing an id that a test never added does
        // nothing.
        for (int id = First; id < First + 5; id++) GameConfigData.mScienceData.Remove(id);
        GameConfigData.mWeatherConfig.Remove((WeatherType)99);
        PlayerData.m_playerScienceDic.Clear();
        PlayerData.ClearWeather();
        PlayerData.ChangeWeather(WeatherType.wt_none);
    }

    [Fact] public void Technologies_raise_the_numbers_of_their_kinds_from_the_moment_they_are_known()
    {
        using var fixture = new SkillFixture();
        SkillFramConfig against = SkillFixture.frame(EffectType.EffectType_attribute, 111, "valueType=1|valueNum=10", "valueNum=2"),
            enters = SkillFixture.frame(EffectType.EffectType_function, 31, "terrainType=[17]");
        // Kind 7 fits the tank but not the rifle, so the damage bonus applies only against tanks.
        against.m_targetType = [7];
        SkillConfig reform = SkillFixture.skill(against, enters);
        // For a base technology m_relatedID holds the unit kinds that gain, here the rifle's; for
        // the reform below it holds the id of a skill.
        GameConfigData.mScienceData[First] =
            new ScienceData { m_id = First, m_type = ScienceType.type_base, m_relatedID = [4], m_attributeType = Effect_Attribut.Attribut_addAtk, m_Value = 5 };
        GameConfigData.mScienceData[First + 1] = new ScienceData { m_id = First + 1, m_type = ScienceType.type_reform, m_relatedID = [reform.m_id] };
        PiecesLogic rifle = fixture.test.add(TestBoard.Rifle, TestBoard.User, 3003), tank = fixture.test.add(TestBoard.Tank, TestBoard.User, 3005),
            enemy = fixture.test.add(TestBoard.Tank, TestBoard.Enemy, 3004);
        float value(PiecesLogic unit, FormulaType kind, PiecesLogic? other = null) => unit.getFormulaChainValue(kind, other, null);
        // An entry in the table is not enough: the value stays 0 until the camp has learned the
        // technology.
        Assert.Equal(0, value(rifle, FormulaType.Formula_atkValue));
        PlayerData.addScienceByCamp(First, Global.m_curSelectCamp);
        PlayerData.addScienceByCamp(First + 1, Global.m_curSelectCamp);
        Assert.Equal((5, 0, 0), (value(rifle, FormulaType.Formula_atkValue), value(tank, FormulaType.Formula_atkValue),
            value(enemy, FormulaType.Formula_atkValue)));
        // The 0.12 is 10 percent from valueNum plus 2 from one step of growth. The enemy gets
        // nothing against a tank, because the technology belongs to the user's camp.
        Assert.Equal((0, 0.12f, 0), (value(rifle, FormulaType.Formula_atkPecent), value(rifle, FormulaType.Formula_damageAddPecent, enemy),
            value(enemy, FormulaType.Formula_damageAddPecent, tank)));
        Assert.Equal(new List<int> { 17 },
            ScienceManager.hasSkillFunctionForScience(tank, pieces_type.pieces_type_none, Effect_Function.E_Function_canEnterTerrain));
        Assert.Null(ScienceManager.hasSkillFunctionForScience(enemy, pieces_type.pieces_type_none, Effect_Function.E_Function_canEnterTerrain));
    }

    [Fact] public void Weather_weighs_on_every_unit_of_its_kinds()
    {
        using var fixture = new SkillFixture();
        // The kind -1 fits all units, 7 the tank and 1 the plane.
        GameConfigData.mWeatherConfig[(WeatherType)99] = storm(planeProtectAI: 1,
            (WeatherEffectType.weatherEffType_movment, -1, -1), (WeatherEffectType.weatherEffType_movment, 7, -2),
                (WeatherEffectType.weatherEffType_hitRate, 1, -20));
        PiecesLogic tank = fixture.test.add(TestBoard.Tank, TestBoard.User, 3003), rifle = fixture.test.add(TestBoard.Rifle, TestBoard.Enemy, 3004),
            plane = fixture.test.add(TestBoard.Plane, TestBoard.Enemy, 3005);
        float move(PiecesLogic unit) => unit.getFormulaChainValue(FormulaType.Formula_moveValue, null, null);
        // The weather lowers the attacker's hit rate, which shows up as a higher miss rate when
        // its target is asked.
        float miss(PiecesLogic attacker) => tank.getFormulaChainValue(FormulaType.Formula_MissRate, attacker, attacker);
        Assert.Equal(0, move(tank));
        PlayerData.ChangeWeather((WeatherType)99);
        // The tank suffers both movement effects, -1 and -2, and the rifle only the general one.
        // The plane's -20 to hit becomes 20 to miss.
        Assert.Equal((-3, -1, 20, 0), (move(tank), move(rifle), miss(plane), miss(rifle)));
    }

    /// <summary>
    /// The storm is due in round 6 and its alarm is 3 rounds long, so round 3 warns of 3 rounds and
    /// round 5 of 1. In round 6 the storm has come: no warning is left and planes are grounded.
    /// </summary>
    [Theory]
    [InlineData(3, WAiState.State_Idle, 3, false)]
    [InlineData(4, WAiState.State_BeginBack, 2, false)]
    [InlineData(5, WAiState.State_LastBack, 1, false)]
    [InlineData(6, WAiState.State_Idle, 0, true)]
    public void Planes_go_home_before_the_weather_grounds_them(int round, WAiState expected, int warning, bool grounded)
    {
        using var fixture = new SkillFixture();
        GameConfigData.mWeatherConfig[(WeatherType)99] = storm(planeProtectAI: 1);
        // Equal lower and upper bounds leave no choice of round, so the expected rounds are fixed.
        WeatherManager.begin(new LevelData { mWeatherList = [(WeatherType)99], mTurnMin = [6], mTurnMax = [6] });
        WeatherManager.setCurAiStateByRound(round);
        Assert.Equal(expected, WeatherManager.Instance!.CurState);
        Assert.Equal(warning, WeatherManager.warningFor(round)?.rounds ?? 0);
        Assert.Equal(grounded, WeatherManager.changeByRound(round));
        Assert.Equal(grounded, WeatherManager.isInPlaneProtectWeather());
    }

    /// <summary>
    /// Builds weather under the made-up type 99, always with an alarm of 3 rounds. Without effects
    /// the list is empty, which suits tests of the schedule alone.
    /// </summary>
    private static Weather storm(int planeProtectAI, params (WeatherEffectType type, int kind, int value)[] effects) => new()
    {
        weatherType = (WeatherType)99, planeProtectAI = planeProtectAI, alarmTurn = 3,
        mWeatherEffects = [.. effects.Select(effect =>
            new WeatherEffect { mWeatherEffectType = effect.type, mPieceType = effect.kind, mValue = effect.value })],
    };
}
