namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public static partial class Msg
{
    public static string currentFileName() => isReady() ? mFileName : "";

    public static bool addText(string key, string txt)
    {
        if (!isReady()) return false;
        if (m_texts!.TryAdd(key, txt)) return true;
        Log.Warn("msg already has key =" + key);
        return false;
    }

    public static void updateText(string key, string txt)
    {
        if (!isReady()) return;
        if (m_texts!.ContainsKey(key)) m_texts[key] = txt;
        else Log.Warn("mInstance is not Contains key !" + key);
    }

    public static void removeText(string key) => m_texts?.Remove(key);
    public static ICollection<string> getAllKeys() => m_texts?.Keys ?? (ICollection<string>)[];
}
