using System.Security;
using System.Text.RegularExpressions;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// Copies the tables, with words in place of references such as @unit.1100.name: once for each language, or once for all.
/// Lines stay where they are, so an error in a result names the line of its source.
/// </summary>
public static partial class Tables
{
    private static readonly HashSet<string> ForAllLanguages =
    [
        "TypeGroup", "product", "medal", "exp", "dailyReward", "terrainAffect", "starGift", "aiScience", "scatterParam",
        "activity", "GiftCode", "RechargeActivity", "AttributeBuff", "view",
    ];

    public static void Build(Sources sources, Output output)
    {
        foreach (string file in sources.Files("tables", "*.xml"))
        {
            string name = Path.GetFileNameWithoutExtension(file), text = File.ReadAllText(file);
            if (ForAllLanguages.Contains(name)) output.Write($"xmlData/{name}.xml", text);
            else foreach (string language in Sources.Languages)
                output.Write($"xmlData/{language}/{name}.xml", Translate(text, file, sources.Texts(language)));
        }
        foreach (string file in sources.Files("tables", "*.csv"))
            output.Write("xmlData/" + Path.GetFileName(file), File.ReadAllBytes(file));
    }

    [GeneratedRegex(@"@([A-Za-z0-9_.]+)")]
    public static partial Regex Reference();

    private static string Translate(string table, string file, Texts texts) => Reference().Replace(table, reference =>
    {
        string name = reference.Groups[1].Value;
        return SecurityElement.Escape(texts[name]) ??
            throw new TableException($"{file}({table.AsSpan(0, reference.Index).Count('\n') + 1}): error: {texts.File} has no {name}");
    });
}
