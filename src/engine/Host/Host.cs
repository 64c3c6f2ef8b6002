using System.Net.Mail;

namespace Sandtable.Engine;

/// <summary>
/// What the machine offers besides picture and sound. This one has no window and remembers what it was asked; the
/// window brings one that acts.
/// </summary>
public class Host
{
    public static Host Current { get; set; } = new();

    public virtual string Clipboard { get; set; } = "";

    /// <summary>Whether the game fills the screen; kept over restarts.</summary>
    public virtual bool FullScreen { get; set; }

    /// <summary>The last web page asked for.</summary>
    public string LastPage { get; private set; } = "";

    /// <summary>The player closes the window, or the game ends itself. Save here; the frame loop no longer runs.</summary>
    public event Action? Quitting;
    public bool Ended { get; private set; }

    /// <summary>Shows a web page in the machine's browser. Only http and https; false if it can't.</summary>
    public bool OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || page.Scheme is not ("http" or "https")) return false;
        LastPage = page.AbsoluteUri;
        return Show(page.AbsoluteUri);
    }

    public bool IsIos { get; init; } = OperatingSystem.IsIOS();
    public bool IsAndroid { get; init; } = OperatingSystem.IsAndroid();

    /// <summary>Begins a letter in the machine's mail program; false if it can't.</summary>
    public bool OpenMail(string address, string subject)
    {
        if (!MailAddress.TryCreate(address, out MailAddress? mail) || Uri.CheckHostName(mail.Host) != UriHostNameType.Dns) return false;
        LastPage = $"mailto:{Uri.EscapeDataString(mail.User)}@{mail.Host}?subject={Uri.EscapeDataString(subject)}";
        return Show(LastPage);
    }

    /// <summary>Shows a folder in the machine's file manager; makes it if it isn't there yet.</summary>
    public bool OpenFolder(string path)
    {
        try { Directory.CreateDirectory(path); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return false; }
        return Show(new Uri(Path.GetFullPath(path)).AbsoluteUri);
    }

    /// <summary>A tester's start: shows what lets purchases, films and sign-ins fail, and other things players never see.</summary>
    public bool IsForTesters { get; init; }

    // The outside services. Each answers exactly once, on the game's thread, at once or any time later. This host has none.

    /// <summary>Sells one of the store's products.</summary>
    public virtual void Buy(string sku, Action<Answer> answer) => answer(new Answer(Ending.Refused));

    /// <summary>Shows an advertisement. One that is rewarded is done only when it was seen to its end.</summary>
    public virtual void ShowFilm(bool isRewarded, Action<Answer> answer) => answer(new Answer(Ending.Refused));

    /// <summary>There is an account to sign in to; else signing in makes one.</summary>
    public virtual bool HasAccount => true;

    public virtual void SignIn(Action<Answer> answer) => answer(new Answer(Ending.Refused));

    /// <summary>Begins with the social network. The text tells the player's number there, if somebody is signed in.</summary>
    public virtual void StartNetwork(Action<Answer> answer) => answer(new Answer(Ending.Refused));

    public virtual void SignInToNetwork(Action<Answer> answer) => answer(new Answer(Ending.Refused));

    /// <summary>Shows something to the player's friends on the network.</summary>
    public virtual void Share(SharedEntry entry, Action<Answer> answer) => answer(new Answer(Ending.Refused));

    // Whether advertisements may use the player's data. Where the law wants it, the host asks.

    /// <summary>Learns whether the player has to be asked. Refused: the text says why that is not known.</summary>
    public virtual void UpdateConsent(Action<Answer> answer) => answer(new Answer(Ending.Done));

    /// <summary>Asks, if that is needed.</summary>
    public virtual void AskConsent(Action<Answer> answer) => answer(new Answer(Ending.Done));

    /// <summary>What the player's answer allows now.</summary>
    public virtual bool HasConsent => false;

    /// <summary>Films may be fetched from now on, under these terms.</summary>
    public virtual void StartAds(bool hasConsent, IReadOnlyDictionary<string, string> privacy) { }

    /// <summary>Ends the game after this frame.</summary>
    public void Quit()
    {
        if (Ended) return;
        Ended = true;
        foreach (Delegate listener in Quitting?.GetInvocationList() ?? [])
        {
            try { ((Action)listener)(); }
            catch (Exception problem) { Log.Error(problem); }
        }
        Files.Finish();
    }

    protected virtual bool Show(string address) => true;
}
