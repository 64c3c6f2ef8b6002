namespace Sandtable.Game;

/// <summary>What the game asks of the machine around it.</summary>
public static partial class mobileMethd
{
    private const string BusyTemplate = "Prefabs/uiPrefab/busy";
    private static Node? m_busy;

    /// <summary>On a phone with iOS the bridge to its own code is asked.</summary>
    private static IOSBrige? bridge => Host.Current.IsIos ? IOSBrige.s_Instance : null;

    public static void copyTextToClipboar(string text)
    {
        if (bridge is { } ios) ios.requestCopyText(text);
        else Host.Current.Clipboard = text;
    }

    public static void showMobileToast(string text) =>
        (UIManager.getCurActiveDialog() ?? UIManager.GetCurrView())?.ShowToast(text, showInTop: true);

    public static bool isBusy => m_busy.IsAlive();

    /// <summary>
    /// Covers the screen until <see cref="DisProgress"/>; every request that shows it takes it away in its answer. The
    /// answer dies with the screen that asked, and so does the cover.
    /// </summary>
    public static void showProgress(string message, BaseUI asking)
    {
        if (bridge is { } ios)
        {
            ios.requestshowProgress(message);
            return;
        }
        DisProgress();
        m_busy = Templates.Make(BusyTemplate);
        if (m_busy == null) return;
        m_busy.Find<Text>("Canvas/Panel/Bg/Text").Content = message;
        m_busy.Add(new BusyCover { asking = asking });
        Stage.Current.Add(m_busy);
    }

    public static void DisProgress()
    {
        bridge?.requestDisProgress();
        if (m_busy.IsAlive()) m_busy.Destroy();
        m_busy = null;
    }

    private sealed class BusyCover : Component
    {
        public required BaseUI asking;

        protected override void Update()
        {
            if (!asking.IsAlive() || asking.isClosing) Node.Destroy();
        }
    }

    /// <summary>Opens the page on which the game is rated. Without one in the settings there is only a word of thanks.</summary>
    public static void Rate()
    {
        if (bridge is { } ios) ios.requestRate();
        else if (ServerHosts.has("rate")) openWeb(ServerHosts.of("rate"));
        else showMobileToast(Msg.getMsgByKey("key_rateThanks"));
    }

    public static void openWeb(string url)
    {
        if (bridge is { } ios) ios.requestToWeb(url);
        else Host.Current.OpenPage(url);
    }

    /// <summary>
    /// Whether a page has an address. What leads to one without is not shown, nor what a visit would bring; testers see all of it.
    /// </summary>
    /// <param name="service">Its name in the settings; "mail" for letters.</param>
    public static bool hasPage(string service) =>
        Host.Current.IsForTesters || (service == "mail" ? ServerHosts.word(service) != "" : ServerHosts.has(service));

    /// <summary>Opens a page whose address the settings may name. Without one a sample page stands there.</summary>
    /// <param name="path">What follows the address.</param>
    public static void openPage(string service, string title, string path = "")
    {
        if (ServerHosts.has(service)) openWeb(ServerHosts.of(service) + path);
        else ui_samplePage.open(title);
    }
}
