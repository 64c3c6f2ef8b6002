namespace Sandtable.Game;

/// <summary>
/// The way to advertisements, which the host shows. A film counts as watched only when it was seen to its end; one that
/// was closed too early is told to nobody.
/// </summary>
public static class AdsScript
{
    /// <param name="network">Where the film came from.</param>
    public delegate void VideoComplete(bool success, string network);

    /// <summary>Called when the film is over; whoever is called takes itself out.</summary>
    public static VideoComplete? mVideoCallback;
    private static bool m_hasVideo;
    // Shown and tapped, for each network
    private static readonly SortedDictionary<string, int> mVideoShowNum = [], mVideoClickNum = [], mInterstitalShowNum = [], mInterstitalClickNum = [];

    public static void reset()
    {
        (mVideoCallback, m_hasVideo) = (null, false);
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
        AudioManager.pauseMusic(AudioManager.m_defaultPlayer);
        m_hasVideo = true;
        Host.Current.ShowFilm(isRewarded: true, answer =>
        {
            m_hasVideo = false;
            AudioManager.resumeMusic(AudioManager.m_defaultPlayer);
            if (answer.Ending != Ending.Refused) addVideoShowNum(answer.Text);
            if (answer.Ending != Ending.Cancelled) mVideoCallback?.Invoke(answer.IsDone, answer.Text);
        });
    }

    public static void RequestInterstitial() => Host.Current.ShowFilm(isRewarded: false, answer =>
    {
        if (answer.IsDone) addInsterstitalShowNum(answer.Text);
    });

    public static void addVideoShowNum(string network) => count(mVideoShowNum, network);
    public static void addVideoClickNum(string network) => count(mVideoClickNum, network);
    public static void addInsterstitalShowNum(string network) => count(mInterstitalShowNum, network);

    private static void count(SortedDictionary<string, int> tally, string network)
    {
        tally[network] = tally.GetValueOrDefault(network) + 1;
        Preferences.Set("adsLimit", list(mVideoShowNum, mVideoClickNum) + "|" + list(mInterstitalShowNum, mInterstitalClickNum));
        Preferences.Save();
    }

    private static string list(SortedDictionary<string, int> shown, SortedDictionary<string, int> clicked) =>
        string.Join(';', shown.Keys.Union(clicked.Keys).Select(name => $"{name},{shown.GetValueOrDefault(name)}-{clicked.GetValueOrDefault(name)}"));
}
