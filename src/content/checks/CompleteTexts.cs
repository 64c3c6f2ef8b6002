using System.Text.RegularExpressions;

namespace Sandtable.Content;

/// <summary>Does every language hold every text, with the same places to fill in?</summary>
public static partial class CompleteTexts
{
    public static void Check(Sources sources, Report report)
    {
        Texts first = sources.Texts(Sources.Languages[0]);
        foreach (string language in Sources.Languages.Skip(1))
        {
            Texts texts = sources.Texts(language);
            foreach (string name in first.Names)
                if (texts[name] is not { } text) report.Add(first.File, first.Line(name), $"{name} is missing in {texts.File}");
                else if (!Places(text).SetEquals(Places(first[name]!)))
                    report.Add(texts.File, texts.Line(name), $"{name} has other places to fill in than in {first.File}");
            foreach (string name in texts.Names)
                if (first[name] == null) report.Add(texts.File, texts.Line(name), $"{name} is missing in {first.File}");
        }
    }

    [GeneratedRegex(@"\{\d+\}|</?color")]
    private static partial Regex Place();

    private static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(place => place.Value)];
}
