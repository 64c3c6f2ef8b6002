using System.Globalization;

namespace Sandtable.Game;

/// <summary>Numbers, shares, prices, dates and spans of time as each language writes them.</summary>
public static class Figures
{
    /// <summary>U+00A0: keeps a sign on the line of its number.</summary>
    private const string tie = "\u00a0";

    /// <summary>How one language writes them. Price, days, hours and minutes hold the number at {0}.</summary>
    private sealed record Form(string thousands, string point, string minus, string percent, string price, string date, string days, string hours,
        string minutes, string between);

    private static readonly Form m_english = new(",", ".", "-", "%", "${0}", "d MMM yyyy HH:mm", "{0}D", "{0:00}H", "{0:00}M", " ");

    private static readonly Dictionary<string, Form> m_forms = new()
    {
        ["de"] = new(".", ",", "−", tie + "%", "{0}" + tie + "$", "dd.MM.yyyy HH:mm", "{0} T.", "{0} Std.", "{0} Min.", " "),
        ["sp"] = new(".", ",", "−", tie + "%", "{0}" + tie + "$", "dd/MM/yyyy HH:mm", "{0} d", "{0} h", "{0} min", " "),
        ["zh_CN"] = new(",", ".", "-", "%", "¥{0}", "yyyy年M月d日 HH:mm", "{0}天", "{0}时", "{0}分", ""),
    };

    private static Form form => m_forms.GetValueOrDefault(Language.getLanguageCode(), m_english);

    /// <summary>Grouped from five digits on.</summary>
    public static string number(int value) =>
        Math.Abs((long)value) < 10000 ? value.ToString(CultureInfo.InvariantCulture)
            .Replace("-", form.minus) : localized(value.ToString("N0", CultureInfo.InvariantCulture));

    public static string percent(int value) => number(value) + form.percent;

    /// <summary>With one decimal.</summary>
    public static string percent(double value) => localized(value.ToString("0.0", CultureInfo.InvariantCulture)) + form.percent;

    /// <summary>A value that grows, before and after. Whole numbers, unless they would stand still.</summary>
    public static (string before, string after) growth(float before, float after, Func<float, float> rounded) =>
        rounded(before) == rounded(after) && before != after ? (tenths(before), tenths(after)) : (number((int)rounded(before)), number((int)rounded(after)));

    /// <summary>With one decimal if it has one.</summary>
    public static string tenths(double value) => localized(value.ToString("0.#", CultureInfo.InvariantCulture));

    /// <summary>A change with one decimal: "+5.2%".</summary>
    public static string change(double percentage) => (percentage < 0 ? "" : "+") + percent(percentage);

    /// <summary>A change: "+10%", "-5%".</summary>
    public static string change(int percentage) => (percentage < 0 ? "" : "+") + percent(percentage);

    /// <summary>Hundredths of the currency unit, written as short as can be: $0.99, $1, $1.5.</summary>
    public static string price(int hundredths) =>
        string.Format(CultureInfo.InvariantCulture, form.price, localized((hundredths / 100m).ToString("0.##", CultureInfo.InvariantCulture)));

    public static string level(int value) => $"{Msg.getMsgByKey("key_Lv")} {value}";

    /// <summary>Points of movement as tiles of open ground: that is how texts count them.</summary>
    public static string tiles(int points) => localized(((float)points / ConstantData.mDefaultMoveCost).ToString("0.#", CultureInfo.InvariantCulture));

    public static string date(DateTime time) => time.ToString(form.date, CultureInfo.InvariantCulture);

    /// <summary>Days, hours and minutes: "2D 03H 04M". Nothing under a minute.</summary>
    public static string span(TimeSpan time) => time switch
    {
        { Days: > 0 } => write(form.days, time.Days) + form.between + clock(time),
        { Hours: > 0 } or { Minutes: > 0 } => clock(time),
        _ => "",
    };

    public static string minutes(int value) => write(form.minutes, value);

    private static string clock(TimeSpan time) => write(form.hours, time.Hours) + form.between + write(form.minutes, time.Minutes);

    private static string write(string unit, int value) => string.Format(CultureInfo.InvariantCulture, unit, value);

    private static string localized(string invariant) => string.Concat(invariant.Select(sign => sign switch
    {
        ',' => form.thousands,
        '.' => form.point,
        '-' => form.minus,
        _ => sign.ToString(),
    }));
}
