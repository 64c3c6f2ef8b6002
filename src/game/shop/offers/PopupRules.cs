namespace Sandtable.Game;

/// <summary>Comparisons and exclusions of the rules for what is shown by itself.</summary>
internal static class PopupRules
{
    /// <param name="style">0 equal, 1 less, 2 more; no other ever holds.</param>
    public static bool compare(float value, float with, int style) => style switch { 0 => value == with, 1 => value < with, 2 => value > with, _ => false };

    /// <summary>Rules that stand above all others drive these out; else the first may keep certain contents away.</summary>
    public static List<PopupConfigData> exclusive(List<PopupConfigData> rules)
    {
        if (rules.Count < 2) return [.. rules];
        if (rules.Exists(rule => rule.m_exclusive == popup_exclusive.exclusive_all))
            return rules.FindAll(rule => rule.m_exclusive == popup_exclusive.exclusive_all);
        PopupConfigData first = rules[0];
        if (first.m_exclusive != popup_exclusive.exclusive_content) return [.. rules];
        string[] unwanted = first.m_exclusiveParam.GetValueOrDefault("contentType", "").Split(',');
        return rules.FindAll(rule => rule == first || !unwanted.Contains(((int)rule.m_content).ToString()));
    }
}
