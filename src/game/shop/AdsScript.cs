namespace Sandtable.Game;

/// <summary>
/// The way to advertisements. There is no service that would bring any: a sample takes their place and says so. A film
/// counts as watched only when it has brought its reward and was closed, in whatever order it tells.
/// </summary>
public static class AdsScript
{
    /// <param name="network">Where the film came from.</param>
    public delegate void VideoComplete(bool success, string network);

    /// <summary>Called when the film is over; whoever is called takes itself out.</summary>
    public static VideoComplete? mVideoCallback;
    private static bool m_hasVideo, isgetreward, isclose;
    // Shown and tapped, for each network
    private static readonly SortedDictionary<string, int> mVideoShowNum = [], mVideoClickNum = [], mInterstitalShowNum = [], mInterstitalClickNum = [];

    public static void reset()
    {
        (mVideoCallback, m_hasVideo, isgetreward, isclose) = (null, false, false, false);
        foreach (SortedDictionary<string, int> tally in new[] { mVideoShowNum, mVideoClickNum, mInterstitalShowNum, mInterstitalClickNum }) tally.Clear();
    }

    /// <summary>False while another screen's film runs. A film that was closed too early is forgotten here.</summary>
    public static bool canplayVideo()
    {
        if (mVideoCallback != null && m_hasVideo) return false;
        mVideoCallback = null;
        return true;
    }

    public static void RequestVideo(string network)
    {
        isgetreward = isclose = false;
        if (ui_sampleAd.open(isRewarded: true) == null)
        {
            mVideoCallback?.Invoke(false, network);
            return;
        }
        AudioManager.pauseMusic(AudioManager.m_defaultPlayer);
        m_hasVideo = true;
    }

    public static void RequestInterstitial() => ui_sampleAd.open(isRewarded: false);

    internal static void onRewarded()
    {
        m_hasVideo = false;
        if (isclose) mVideoCallback?.Invoke(true, ui_sampleAd.Network);
        else isgetreward = true;
    }

    internal static void onClosed()
    {
        m_hasVideo = false;
        AudioManager.resumeMusic(AudioManager.m_defaultPlayer);
        count(mVideoShowNum, ui_sampleAd.Network);
        if (isgetreward) mVideoCallback?.Invoke(true, ui_sampleAd.Network);
        else isclose = true;
    }

    internal static void onShowFailed()
    {
        m_hasVideo = false;
        AudioManager.resumeMusic(AudioManager.m_defaultPlayer);
        mVideoCallback?.Invoke(false, ui_sampleAd.Network);
    }

    public static void addVideoShowNum(string network) => count(mVideoShowNum, network);
    public static void addVideoClickNum(string network) => count(mVideoClickNum, network);
    public static void addInsterstitalShowNum(string network) => count(mInterstitalShowNum, network);
    public static void addInsterstitalClickNum(string network) => count(mInterstitalClickNum, network);

    private static void count(SortedDictionary<string, int> tally, string network)
    {
        tally[network] = tally.GetValueOrDefault(network) + 1;
        Preferences.Set("adsLimit", list(mVideoShowNum, mVideoClickNum) + "|" + list(mInterstitalShowNum, mInterstitalClickNum));
        Preferences.Save();
    }

    private static string list(SortedDictionary<string, int> shown, SortedDictionary<string, int> clicked) =>
        string.Join(';', shown.Keys.Union(clicked.Keys).Select(name => $"{name},{shown.GetValueOrDefault(name)}-{clicked.GetValueOrDefault(name)}"));
}
