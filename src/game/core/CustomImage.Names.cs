namespace Sandtable.Game;

/// <summary>A picture that holds words: it comes from the folder of the player's language.</summary>
public sealed class CustomImage : Image
{
    public bool m_isLocationSprite { get; set; }

    /// <summary>One of its folders is called "en" or "zh_CN".</summary>
    public string m_defaultImgpath { get; set; } = "";

    /// <summary>The language whose folder the path names.</summary>
    public int m_defaultanguage { get; set; } = Language.English;

    public static string changeLanguageCode(string code) => code == "zh_CN" ? code : "en";
    public static string getCurSpriteLanuageCode(int language) => changeLanguageCode(Language.getLanguageCode(language));

    public void cheackLocationSprite()
    {
        if (m_isLocationSprite && m_defaultImgpath != "")
            Picture = replace(folder => folder is "en" or "zh_CN", changeLanguageCode(Language.getLanguageCode()));
        UseNativeSize();
    }

    public void loadSprite(int language)
    {
        string from = getCurSpriteLanuageCode(m_defaultanguage);
        Picture = replace(folder => folder == from, getCurSpriteLanuageCode(language));
        UseNativeSize();
    }

    protected override void Awake() => cheackLocationSprite();

    private string replace(Func<string, bool> isLanguage, string folder) =>
        string.Join('/', m_defaultImgpath.Split('/').Select(part => isLanguage(part) ? folder : part));
}
