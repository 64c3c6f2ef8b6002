/*
 * Runs a 12 by 12 battle and fills the static game tables with skills and generals made for a
 * test. A test usually builds frames with frame, joins them with skill, hands the result to led
 * for a unit with a general, and starts a fight with attack. Dispose removes the made skills,
 * which it knows by their high ids, and then the board.
 */
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>A small battle with skills made for one test; units of a type get one as their own.</summary>
internal sealed class SkillFixture : IDisposable
{
    private const int FirstId = 9_100_000, General = 9_100;

    public readonly TestBoard test = new(12, 12);
    public SkillManager engine => SkillManager.Instance!;

    public SkillFixture(bool fast = true) => test.begin(fast);

    public void Dispose()
    {
        // ToArray takes a copy first, because the loop removes entries from the table it reads.
        foreach (SkillConfig skill in GameConfigData.mSkillConfig.Values.Where(skill => skill.m_id >= FirstId).ToArray())
            GameConfigData.mSkillConfig.Remove(skill.m_id);
        test.Dispose();
    }

    public static SkillConfig skill(params SkillFramConfig[] frames)
    {
        // The table grows by one with each skill, so the next id is a new one. The condition -1
        // marks the skill as passive.
        var made = new SkillConfig { m_id = FirstId + GameConfigData.mSkillConfig.Count, m_useCondition = -1, m_maxLv = 5, m_frameList = [.. frames] };
        foreach (SkillFramConfig frame in frames) frame.m_parent = made;
        GameConfigData.mSkillConfig.Add(made.m_id, made);
        return made;
    }

    /// <summary>A frame that reaches its holder; values are written as "valueNum=3|valueType=1".</summary>
    public static SkillFramConfig frame(EffectType type, int effect, string param = "", string up = "") => new()
    {
        m_effectType = type, m_effectId = effect, m_targetCamp = 0, m_targetType = [-1],
        m_effectParam = values(param), m_effectParamUp = values(up).ToDictionary(pair => pair.Key, pair => pair.Value.asFloat),
    };

    /// <summary>
    /// A value in brackets becomes a list of whole numbers, so "unitType=[1,7]" gives 1 and 7;
    /// others become a float. Empty text gives an empty dictionary, and a repeated key throws.
    /// </summary>
    public static Dictionary<string, SkillValue> values(string text) => text.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('='))
        .ToDictionary(pair => pair[0], pair => pair[1].StartsWith('[')
            ? new SkillValue([.. pair[1][1..^1].Split(',').Select(int.Parse)]) : new SkillValue(float.Parse(pair[1])));

    /// <summary>Puts a unit on a tile that has the skills as those of its general.</summary>
    public PiecesLogic led(int type, int player, int tile, params SkillConfig[] skills)
    {
        int id = General + GameConfigData.mGeneralDatas.Count;
        // The general is registered before addGeneral gets his id. Each skill needs its own unlock
        // level, and 0 makes it available from the start.
        GameConfigData.mGeneralDatas[id] = new GeneralData
        {
            m_idx = id, m_skillIds = [.. skills.Select(skill => skill.m_id)], m_skillUnlockLevel = [.. skills.Select(_ => 0)],
        };
        PiecesLogic unit = test.add(type, player, tile);
        unit.addGeneral(id);
        return unit;
    }

    public static void attack(PiecesLogic attacker, PiecesLogic target) => attacker.triggerAttack(target, null, false, AttackMode.Attack_Normal);
}
