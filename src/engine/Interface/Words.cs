namespace Sandtable.Engine;

/// <summary>Puts texts into the player's language by their keys.</summary>
public static class Words
{
    /// <summary>The game's dictionary: key in, text out.</summary>
    public static Func<string, string> Translate { get; set; } = key => key;

    /// <summary>Chinese is written with other typefaces. Set before <see cref="Flush"/> when the language changes.</summary>
    public static bool IsChinese { get => Fonts.IsChinese; set => Fonts.Use(value); }

    /// <summary>Looks the keys of all that is shown up again.</summary>
    public static void Flush()
    {
        foreach (Node root in Stage.Current.Roots)
            foreach (IWorded part in root.AllBelow<IWorded>()) part.Reword();
        Stage.Current.Touch();
    }

    internal static string Of(string key) => key == "" ? "" : Translate(key);
}

/// <summary>Shows a text that has a key.</summary>
internal interface IWorded
{
    void Reword();
}
