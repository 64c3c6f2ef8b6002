using System.Globalization;

namespace Sandtable.Game;

/// <summary>Numbers, shares, prices, dates, spans of time and lists as each language writes them.</summary>
public static class Figures
{
    /// <summary>U+00A0: keeps a sign on the line of its number.</summary>
    private const string tie = "\u00a0";

    /// <summary>How one language writes them. Price, days, hours and minutes hold the number at {0}.</summary>
    /// <param name="grouped">The smallest number that is grouped.</param>
    private sealed record Form(int grouped, string thousands, string point, string minus, string percent, string price, string date, string days, string hours,
        string minutes, string between, string comma);

    private static readonly Form m_english = new(1000, ",", ".", "-", "%", "${0}", "d MMM yyyy", "{0}d", "{0}h", "{0}m", " ", ", ");

    private static readonly Dictionary<string, Form> m_forms = new()
    {
        ["de"] = new(1000, ".", ",", "−", tie + "%", "{0}" + tie + "$", "dd.MM.yyyy", "{0} T.", "{0} Std.", "{0} Min.", " ", ", "),
        ["sp"] = new(10000, ".", ",", "−", tie + "%", "{0}" + tie + "$", "dd/MM/yyyy", "{0} d", "{0} h", "{0} min", " ", ", "),
        ["zh_CN"] = new(1000, ",", ".", "-", "%", "¥{0}", "yyyy年M月d日", "{0}天", "{0}时", "{0}分", "", "、"),
    };

    private static Form form => m_forms.GetValueOrDefault(Language.getLanguageCode(), m_english);

    public static string number(int value) => localized(value.ToString(Math.Abs((long)value) < form.grouped ? "0" : "N0", CultureInfo.InvariantCulture));

    /// <summary>With up to two decimals, where there are any.</summary>
    public static string number(double value) => localized(value.ToString(Math.Abs(value) < form.grouped ? "0.##" : "#,0.##", CultureInfo.InvariantCulture));

    /// <summary>So much of so much: "30 / 1,200".</summary>
    public static string outOf(int part, int whole) => $"{number(part)} / {number(whole)}";

    /// <summary>The same within a sentence: it is never broken over two lines.</summary>
    public static string tiedOutOf(int part, int whole) => outOf(part, whole).Replace(" ", tie);

    /// <summary>Fuel and ammunition; a dash for whoever needs none.</summary>
    public static string store(float most) => most > 0 ? number((int)most) : "–";

    /// <summary>So many of a thing whose picture stands beside it.</summary>
    public static string times(int count) => "x" + number(count);

    public static string percent(int value) => number(value) + form.percent;

    /// <summary>With one decimal.</summary>
    public static string percent(double value) => localized(value.ToString("0.0", CultureInfo.InvariantCulture)) + form.percent;

    /// <summary>A change with a decimal where it has one: "+5.2%", "+15%".</summary>
    public static string change(double percentage) =>
        (percentage < 0 ? "" : "+") + localized(percentage.ToString("0.#", CultureInfo.InvariantCulture)) + form.percent;

    /// <summary>A change: "+10%", "-5%".</summary>
    public static string change(int percentage) => (percentage < 0 ? "" : "+") + percent(percentage);

    /// <summary>Hundredths of the currency unit, written as short as can be: $0.99, $1, $1.5.</summary>
    public static string price(int hundredths) =>
        string.Format(CultureInfo.InvariantCulture, form.price, localized((hundredths / 100m).ToString("0.##", CultureInfo.InvariantCulture)));

    public static string level(int value) => $"{Msg.getMsgByKey("key_Lv")} {value}";

    /// <summary>Points of movement as tiles of open ground: that is how texts count them.</summary>
    public static string tiles(int points) => localized(((float)points / ConstantData.mDefaultMoveCost).ToString("0.#", CultureInfo.InvariantCulture));

    public static string list(params IEnumerable<string> things) => string.Join(form.comma, things);

    public static string day(DateTime time) => time.ToString(form.date, CultureInfo.InvariantCulture);

    /// <summary>The day and the time of day.</summary>
    public static string date(DateTime time) => day(time) + time.ToString(" HH:mm", CultureInfo.InvariantCulture);

    /// <summary>Days, hours and minutes: "2d 3h 4m". Nothing under a minute.</summary>
    public static string span(TimeSpan time) => time switch
    {
        { Days: > 0 } => write(form.days, time.Days) + form.between + clock(time),
        { Hours: > 0 } or { Minutes: > 0 } => clock(time),
        _ => "",
    };

    /// <summary>Beside a small sign, where it runs: "1d 00:05" with days, "05:03" without, and nothing under a minute.</summary>
    public static string countdown(TimeSpan time) => time.TotalMinutes < 1 ? ""
        : (time.Days > 0 ? write(form.days, time.Days) + " " : "") + $"{time.Hours:00}:{time.Minutes:00}";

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
