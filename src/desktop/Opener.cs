using Sandtable.Game;

namespace Sandtable.Desktop;

/// <summary>Goes straight to a screen, for those who work on it.</summary>
internal static class Opener
{
    /// <param name="name">Such as "ui_shop".</param>
    /// <exception cref="FormatException">There is no such screen.</exception>
    public static void Open(string name)
    {
        if (!Enum.TryParse(name, out View_Id view)) throw new FormatException($"There is no screen {name}");
        if (UIManager.loadView(view) == null) throw new FormatException($"The screen {name} can't be opened");
    }

    public static int LanguageNumber(string code) =>
        Language.getSupportLanguage().Find(number => Language.getLanguageCode(number) == code) is not 0 and int found ? found
        : throw new FormatException($"There is no language {code}");
}
