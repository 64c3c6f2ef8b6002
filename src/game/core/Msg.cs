using System.Globalization;

namespace Sandtable.Game;

/// <summary>Every text that the player sees, by key, in the language of the moment. A key without a text shows as itself.</summary>
public static partial class Msg
{
    private static Dictionary<string, string>? m_texts;
    private static Dictionary<string, string> mAnnotations = [];
    private static string mFileName = "";

    public static bool IsInit => m_texts != null;

    /// <summary>Replaces all texts by those of a file. If it cannot be read, the old ones stay.</summary>
    public static void init(string fileName)
    {
        Dictionary<string, string> texts = [], notes = [];
        string note = "";
        foreach (string line in File.ReadLines($"{Files.Content}/{fileName}.txt"))
        {
            if (line == "") continue;
            if (line[0] == '#')
            {
                note = line;
                continue;
            }
            int sign = line.IndexOf('=');
            if (sign >= 0)
            {
                string key = line[..sign];
                if (!texts.TryAdd(key, line[(sign + 1)..])) throw new InvalidDataException($"{fileName}.txt: \"{key}\" stands there twice");
                if (note != "") notes[key] = note;
            }
            note = "";
        }
        (m_texts, mAnnotations, mFileName) = (texts, notes, fileName);
    }

    public static void reset() => (m_texts, mAnnotations, mFileName) = (null, [], "");

    public static string getMsgByKey(Msg_Key key) => getMsgByKey(key.ToString());

    /// <summary>The text, with every written \n as a line break.</summary>
    public static string getMsgByKey(string key) =>
        !isReady() ? "" : m_texts!.TryGetValue(key, out string? text) ? text.Replace("\\n", "\n") : key;

    public static string getMsgByKey(Msg_Key key, params object?[] param) => getMsgByKey(key.ToString(), param);

    /// <summary>The text with {0}, {1}, … replaced one after another, and the forms that go with them; a written \n stays as it is.</summary>
    public static string getMsgByKey(string key, params object?[] param)
    {
        if (!isReady()) return "";
        if (!m_texts!.TryGetValue(key, out string? text)) return key;
        for (int i = 0; i < param.Length; i++)
        {
            string value = param[i] switch
            {
                int whole => Figures.number(whole),
                float or double => Figures.number(Convert.ToDouble(param[i], CultureInfo.InvariantCulture)),
                _ => Convert.ToString(param[i], CultureInfo.InvariantCulture) ?? "",
            };
            text = chooseForm(text, i, value).Replace($"{{{i}}}", value);
        }
        return text;
    }

    /// <summary>"{0:day|days}" is the first form where the value is 1, else the second.</summary>
    private static string chooseForm(string text, int place, string value)
    {
        string mark = $"{{{place}:";
        for (int start; (start = text.IndexOf(mark, StringComparison.Ordinal)) >= 0;)
        {
            int end = text.IndexOf('}', start);
            if (end < 0) break;
            string[] forms = text[(start + mark.Length)..end].Split('|');
            text = text[..start] + (value == "1" ? forms[0] : forms[^1]) + text[(end + 1)..];
        }
        return text;
    }

    /// <summary>What a label shows for its key.</summary>
    public static string label(string key)
    {
        if (!hasKey(key)) Log.Warn("There is no text \"" + key + "\"");
        return getMsgByKey(key);
    }

    public static bool hasKey(string key) => isReady() && m_texts!.ContainsKey(key);

    private static bool isReady()
    {
        if (!IsInit) Log.Warn("Msg is not init yet!");
        return IsInit;
    }
}
