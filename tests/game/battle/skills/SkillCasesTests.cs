/*
 * Compares the case labels in the SkillManager source files with the enum names for which actsOnce
 * returns true, so a name on only one side fails. It reads source text by a path relative to this
 * file, so moving either breaks it.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Sandtable.Game.Tests;

/// <summary>A frame fires only when its effect is known to act. An effect with a case that is not on that list would never do anything.</summary>
public partial class SkillCasesTests
{
    [Theory]
    [InlineData("Functions", typeof(Effect_Function), EffectType.EffectType_function)]
    [InlineData("Actions", typeof(Effect_AtionTrigger), EffectType.EffectType_triggerAction)]
    [InlineData("Effects", typeof(Effect_Attribut), EffectType.EffectType_attribute)]
    public void Every_effect_with_a_case_fires(string file, Type names, EffectType type)
    {
        string[] lines = File.ReadAllLines(Path.Combine(Path.GetDirectoryName(here())!, $"../../../../src/game/battle/skills/SkillManager.{file}.cs"));
        // One label may name several effects, so every match on the line counts.
        string[] cases = [.. lines.Where(line => line.TrimStart().StartsWith("case ")).SelectMany(line => Effect().Matches(line)).Select(match => match.Groups[1].Value)];
        string[] firing = [.. Enum.GetNames(names).Where(name => new SkillFramConfig { m_effectType = type, m_effectId = (int)Enum.Parse(names, name) }.actsOnce())];
        Assert.Equal(cases.Order(), firing.Order());
        // Two empty lists would also be equal, so this catches a pattern that finds nothing.
        Assert.NotEmpty(cases);
    }

    private static string here([CallerFilePath] string file = "") => file;

    [GeneratedRegex(@"Effect_(?:Function|Attribut|AtionTrigger)\.(\w+)")]
    private static partial Regex Effect();
}
