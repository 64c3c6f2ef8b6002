using System.Globalization;

namespace Sandtable.Game;

/// <summary>What a name and a Chinese resident identity number must look like. Nothing is asked of a register.</summary>
public static class IdentityRules
{
    private const int NameMin = 2, NameMax = 6, NumberLength = 18, Adult = 18;

    /// <summary>The provinces: the first two digits of a number.</summary>
    private static readonly HashSet<string> m_regions =
    [
        "11", "12", "13", "14", "15", "21", "22", "23", "31", "32", "33", "34", "35", "36", "37", "41", "42", "43", "44", "45", "46",
        "50", "51", "52", "53", "54", "61", "62", "63", "64", "65", "71", "81", "82", "91",
    ];

    /// <summary>Chinese signs; a middle dot joins the parts of longer names.</summary>
    public static bool checkSmrzName(string name) =>
        name.Length is >= NameMin and <= NameMax && name.All(sign => sign is >= '\u4E00' and <= '\u9FA5' or '\u00B7');

    public static bool checkSfz(string number) =>
        number.Length == NumberLength && number[..^1].All(char.IsAsciiDigit) && (char.IsAsciiDigit(number[^1]) || number[^1] is 'x' or 'X')
        && m_regions.Contains(number[..2])
        && DateTime.TryParseExact(number[6..14], "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out _)
        && isSumRight(number);

    /// <summary>Only the years count. The number must be a valid one.</summary>
    public static bool checkNonage(string number) => Clock.Now.Year - int.Parse(number[6..10], CultureInfo.InvariantCulture) < Adult;

    /// <summary>ISO 7064, MOD 11-2: each digit doubles the sum of those before it.</summary>
    private static bool isSumRight(string number) =>
        number.Aggregate(0, (sum, sign) => (sum * 2 + (char.IsAsciiDigit(sign) ? sign - '0' : 10)) % 11) == 1;
}
