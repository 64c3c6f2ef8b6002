namespace Sandtable.Game;

/// <summary>
/// The social network, as the host offers it. Who is not signed in is asked to when sharing something: that waits, and is
/// shared after the sign-in.
/// </summary>
public sealed class FaceBookUtils
{
    private const string Title = "Sand Table", UserKey = "m_fbUserId";

    private static FaceBookUtils? m_instance;

    // Set by whoever asks; each is called with the outcome.
    public Action<bool, bool>? mInitCallBack;
    /// <summary>Hears "Success…", "Cancelled:…" or none.</summary>
    public Action<string?>? mLoginCallBack;
    /// <summary>Hears whether it was shared, and what came of it.</summary>
    public Action<bool, string>? mShareCallBack;

    private bool isInit, isLogin, initWithLogin;
    private string m_fbUserId = "";
    /// <summary>Wait for a sign-in.</summary>
    private SharedEntry? mShareLinkData, mShareFeedData;

    /// <summary>Made when it is first asked for, which starts the network.</summary>
    public static FaceBookUtils FaceBookInstance
    {
        get
        {
            if (m_instance != null) return m_instance;
            m_instance = new FaceBookUtils();
            m_instance.start();
            return m_instance;
        }
    }

    public static void reset() => m_instance = null;

    /// <summary>Reading the instance has started it already.</summary>
    public void FBInit() { }

    public void FollowFaceBook() => mobileMethd.openPage("page", Msg.getMsgByKey("key_web_page"));

    public void Login()
    {
        if (isInit) Host.Current.SignInToNetwork(onLogin);
        else
        {
            initWithLogin = true;
            start();
        }
    }

    public void shareLink(string url, string title, string description, string imageUrl)
    {
        SharedEntry entry = new(url, Title, "", description, imageUrl);
        if (isLogin) share(entry with { Picture = "" });
        else
        {
            mShareLinkData = entry;
            Login();
        }
    }

    public void shareFeed(string url, string title, string caption, string description, string imageUrl)
    {
        SharedEntry entry = new(url, Title, caption, description, imageUrl);
        if (isLogin) share(entry);
        else
        {
            mShareFeedData = entry;
            Login();
        }
    }

    private void start() => Host.Current.StartNetwork(answer =>
    {
        isInit = answer.IsDone;
        isLogin = isInit && answer.Text != "";
        if (isLogin) m_fbUserId = Preferences.Text(UserKey);
        mInitCallBack?.Invoke(isLogin, isInit);
        bool isAwaited = initWithLogin;
        initWithLogin = false;
        if (!isAwaited) return;
        if (isInit) Login();
        else mLoginCallBack?.Invoke(null); // nobody waits for a network that can't be started
    });

    private void onLogin(Answer answer)
    {
        if (answer.Ending == Ending.Cancelled) mLoginCallBack?.Invoke("Cancelled:" + answer.Text);
        else if (!answer.IsDone || answer.Text == "") mLoginCallBack?.Invoke(null);
        else
        {
            isLogin = true;
            m_fbUserId = answer.Text;
            Preferences.Set(UserKey, m_fbUserId);
            Preferences.Save();
            mLoginCallBack?.Invoke("Success" + answer.Text);
        }
        if (isLogin) shareWaiting();
    }

    /// <summary>One is shared, a link before an entry; the other is forgotten.</summary>
    private void shareWaiting()
    {
        SharedEntry? entry = mShareLinkData != null ? mShareLinkData with { Picture = "" } : mShareFeedData;
        mShareLinkData = mShareFeedData = null;
        if (entry != null) share(entry);
    }

    private void share(SharedEntry entry) => Host.Current.Share(entry, answer =>
        mShareCallBack?.Invoke(answer.IsDone, answer.Ending == Ending.Cancelled ? "Cancelled" : answer.Text));
}
