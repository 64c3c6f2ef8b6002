using System.Numerics;

namespace Sandtable.Game;

/// <summary>What the player sees when the game cannot start, such as after a broken table: the reason instead of a black window.</summary>
public static class StartProblem
{
    // Built by hand: templates and texts may be what is broken.
    public static void show(Exception problem)
    {
        Node screen = new("StartProblem");
        screen.Add(new Canvas { Order = 1000 });
        add(screen, "title", Msg.IsInit ? Msg.getMsgByKey("key_cannotStart") : "Sand Table cannot start", 32, 120).Font = "title";
        add(screen, "reason", problem.Message, 20, 0);
        // A file that cannot be read says in its own message what to do.
        if (problem is not IOException) add(screen, "advice", "Install the game again. Your progress is kept.", 18, -120);
        Stage.Current.Add(screen);
    }

    /// <summary>What a second start says. In the player's language, though nothing has been loaded yet.</summary>
    public static string alreadyRunning()
    {
        int chosen = Preferences.Int("mUserSetingSystemLanguage", -1);
        Msg.init("xmlData/msg_" + Language.getLanguageCode(chosen == -1 ? Language.ofSystem() : chosen));
        return Msg.getMsgByKey("key_alreadyRunning");
    }

    private static Text add(Node screen, string name, string content, float size, float y)
    {
        Node node = new(name, screen);
        node.UseBox().Size = new Vector2(1000, 100);
        node.UseBox().Position = new Vector2(0, y);
        return node.Add(new Text { Content = content, FontSize = size });
    }
}
