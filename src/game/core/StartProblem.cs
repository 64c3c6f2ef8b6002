using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// What the player sees when the game cannot start, such as after a broken table, or when a screen's file is missing or
/// damaged: the reason instead of a black window.
/// </summary>
public static class StartProblem
{
    public static string hasToEnd => word("key_hasToEnd", "Sand Table has to end because of a fault. Your last save is kept.");
    public static string noWindow => word("key_noWindow", "Sand Table cannot open a window.");

    /// <summary>What closing the game says when the disk refuses the profile.</summary>
    public static string notSaved => word("key_notSavedAtEnd",
        "Your latest progress is not saved: the disk is full or locked. Make room first, then close this message: the game will try once more.");

    // Built by hand: templates and texts may be what is broken. The first fault is told, the next ones often follow from it.
    public static void show(Exception problem)
    {
        if (Stage.Current.Find("StartProblem") != null) return;
        Node screen = new("StartProblem");
        screen.Add(new Canvas { Layer = "Effect", Order = 1000 });
        Node ground = new("ground", screen);
        ground.UseBox().Fill();
        ground.Add(new Image { Color = SKColors.Black });
        string title = problem is TemplateException || UIManager.GetCurrView() != null ? word("key_fileBroken", "A file of the game is missing or damaged")
            : word("key_cannotStart", "Sand Table cannot start");
        add(screen, "title", title, 32, 120).Font = "title";
        add(screen, "reason", problem.Message, 20, 0);
        // A save that another program holds says in its own message what to do.
        if (problem is not IOException or FileNotFoundException or DirectoryNotFoundException)
            add(screen, "advice", word("key_installAgain", "Install the game again. Your progress is kept."), 18, -120);
        addClose(screen);
        Stage.Current.Add(screen);
        screen.Keep(); // a scene that fails is told before the old one goes
    }

    /// <summary>Back to the screen below, or where there is none, out of the game.</summary>
    private static void addClose(Node screen)
    {
        Node button = new("btn_close", screen);
        (button.UseBox().Size, button.UseBox().Position) = (new Vector2(240, 48), new Vector2(0, -220));
        button.Add(new Panel { Style = "button", Caption = word("key_Close", "Close") });
        button.Add(new Button()).OnClick(close);
        BackKey.listen(screen, () =>
        {
            close();
            return true;
        });

        void close()
        {
            if (UIManager.GetCurrView() == null) Host.Current.Quit();
            else screen.Destroy();
        }
    }

    /// <summary>What a second start says.</summary>
    public static string alreadyRunning() => word("key_alreadyRunning", "Sand Table is already running. Go on playing in its other window.");

    /// <summary>A text in the player's language, or in English where texts cannot be read. Never throws.</summary>
    private static string word(string key, string english)
    {
        try
        {
            int chosen = Preferences.Int("mUserSetingSystemLanguage", -1);
            if (!Msg.IsInit) Msg.init("xmlData/msg_" + Language.getLanguageCode(chosen == -1 ? Language.ofSystem() : chosen));
        }
        catch (Exception problem) when (problem is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return english;
        }
        return Msg.hasKey(key) ? Msg.getMsgByKey(key) : english;
    }

    private static Text add(Node screen, string name, string content, float size, float y)
    {
        Node node = new(name, screen);
        node.UseBox().Size = new Vector2(1000, 100);
        node.UseBox().Position = new Vector2(0, y);
        return node.Add(new Text { Content = content, FontSize = size });
    }
}
