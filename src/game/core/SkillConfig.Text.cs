using System.Globalization;
using System.Text;

namespace Sandtable.Game;

public partial class SkillConfig
{
    private const string shown = "<color=#71C43A>", other = "<color=#5A5A5A>", end = "</color>";

    /// <summary>
    /// The description with the values of a level, or with the values of all levels, of which that one stands out;
    /// with <paramref name="maxShow"/> all of them do.
    /// </summary>
    public string getDescrib(int level, bool allData = false, bool maxShow = false)
    {
        if (m_desVal.Count == 0) return m_des;
        object[] values = [.. m_desVal.Select(value => describeValue(value, level, allData, maxShow))];
        return string.Format(CultureInfo.InvariantCulture, m_des, values);
    }

    public string getIcon() => m_icon != "" ? m_icon : "UI/common/pic_skill/general_skill02";

    private static string describeValue(List<string> byLevel, int level, bool allData, bool maxShow)
    {
        if (byLevel.Count == 1) return write(byLevel[0]);
        StringBuilder text = new();
        for (int i = 0; i < byLevel.Count; i++)
        {
            if (i != level && !allData) continue;
            text.Append(i == level || maxShow ? shown : other).Append(write(byLevel[i])).Append(end);
            if (allData && i < byLevel.Count - 1) text.Append(other).Append('/').Append(end);
        }
        return text.ToString();
    }

    /// <summary>Tables write 12.5, players read it as their language does.</summary>
    private static string write(string value) =>
        double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? Figures.number(number) : value;
}
