using System.Globalization;

namespace Sandtable.Game;

/// <summary>
/// Languages and their codes. A language goes by the number under which saves and settings keep it; −1 follows the system.
/// </summary>
public static class Language
{
    public const int Chinese = 6, English = 10, German = 15, Spanish = 34, SimplifiedChinese = 40, TraditionalChinese = 41;
    private const string Fallback = "en";

    /// <summary>The system's language.</summary>
    public static int mCurrentLanguage = ofSystem();

    /// <summary>The player's choice; −1 follows the system.</summary>
    public static int mChosenLanguage = -1;

    private static readonly OrderedDictionary<int, (string code, string name)> m_languages = new()
    {
        [Chinese] = ("zh_CN", "简体中文"),
        [SimplifiedChinese] = ("zh_CN", "简体中文"),
        [TraditionalChinese] = ("zh_CN", "简体中文"),
        [English] = (Fallback, "英文"),
        [German] = ("de", "德文"),
        [Spanish] = ("sp", "西班牙"),
    };

    /// <summary>Every language that has texts, first the one that the others are translated from.</summary>
    public static IEnumerable<string> codes => m_languages.Values.Select(one => one.code).Prepend(Fallback).Distinct();

    private static int chosen => mChosenLanguage != -1 ? mChosenLanguage : mCurrentLanguage;

    public static int CurrentLanguage => mCurrentLanguage switch
    {
        SimplifiedChinese or TraditionalChinese => Chinese,
        _ => m_languages.ContainsKey(mCurrentLanguage) ? mCurrentLanguage : English,
    };

    public static void init(int language) => mCurrentLanguage = language;

    /// <summary>The code of texts and tables: the player's choice, else the system's language if there are texts for it.</summary>
    public static string getLanguageCode() => getLanguageCode(chosen);

    public static string getLanguageCode(int language) => m_languages.TryGetValue(language, out var found) ? found.code : Fallback;

    /// <summary>The code of pictures that hold words: Chinese only for the choice offered as such, English for every other.</summary>
    public static string getUiLanguageCode() => chosen == Chinese ? "zh_CN" : Fallback;

    public static List<int> getSupportLanguage() => [.. m_languages.Keys];

    /// <summary>What the machine speaks; a language without texts counts as English.</summary>
    public static int ofSystem() => CultureInfo.InstalledUICulture.TwoLetterISOLanguageName switch
    {
        "zh" => Chinese,
        "de" => German,
        "es" => Spanish,
        _ => English,
    };
}
