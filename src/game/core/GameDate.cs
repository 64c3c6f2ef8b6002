using System.Globalization;

namespace Sandtable.Game;

/// <summary>Dates in saves: 1/31/2024 6:05:09 PM, whatever the machine's language is.</summary>
public static class GameDate
{
    private const string Form = "M/d/yyyy h:mm:ss tt";

    public static string toText(DateTime date) => date.ToString(Form, CultureInfo.InvariantCulture);

    /// <summary>Some systems write a narrow space before AM and PM; both forms are read.</summary>
    public static bool tryParse(string text, out DateTime date) =>
        DateTime.TryParseExact(text.Replace('\u202f', ' '), Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out date);
}
