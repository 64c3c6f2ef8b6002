namespace Sandtable.Game;

/// <summary>
/// Whether advertisements may use the player's data is settled once in a run, before the first can be shown. The answers
/// may come when this screen is long gone.
/// </summary>
public sealed partial class ui_campSelect
{
    private static readonly Dictionary<string, string> m_adPrivacy = new()
    {
        ["do_not_sell"] = "true", ["is_deviceid_optout"] = "true", ["is_child_directed"] = "false",
    };

    private static void settleConsent()
    {
        if (Global.hasRequestedATTOrGDPR) return;
        Global.hasRequestedATTOrGDPR = true;
        UpdateUserConsent();
    }

    private static void UpdateUserConsent() => Host.Current.UpdateConsent(OnConsentInfoUpdated);

    private static void OnConsentInfoUpdated(Answer answer)
    {
        if (answer.Ending != Ending.Refused) Host.Current.AskConsent(OnConsentAsked);
        else startAds($"It is not known whether the player has to be asked about advertising: {answer.Text}");
    }

    private static void OnConsentAsked(Answer answer) =>
        startAds(answer.Ending == Ending.Refused ? $"The player could not be asked about advertising: {answer.Text}" : null);

    /// <summary>Without an answer films are still shown, as far as the last known one allows.</summary>
    private static void startAds(string? problem)
    {
        if (problem != null) Log.Error(problem);
        Log.Info($"Advertisements may use the player's data: {Host.Current.HasConsent}");
        Host.Current.StartAds(Host.Current.HasConsent, m_adPrivacy);
    }
}
