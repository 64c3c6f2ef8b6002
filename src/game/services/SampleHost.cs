using System.Globalization;

namespace Sandtable.Game;

/// <summary>
/// There is no store, no advertiser and no network behind the game: dialogs of its own take their place and say so. A host
/// with real services answers in their stead.
/// </summary>
public class SampleHost : Host
{
    public override void Buy(string sku, Action<Answer> answer)
    {
        if (GameConfigData.mShopData.Values.FirstOrDefault(one => one.m_sku == sku) is not { } item) answer(new Answer(Ending.Refused));
        else
            ui_testService.open("key_testStore", "key_testStoreText", "key_buy", answer, "TEST" + Clock.Now.Ticks.ToString(CultureInfo.InvariantCulture), item);
    }

    /// <summary>The player is asked about his data before the first film, not at the start of a game that may never show one.</summary>
    public override void ShowFilm(bool isRewarded, Action<Answer> answer) => RequestPermissionScript.ask(() => ui_sampleAd.open(isRewarded, answer));

    public override bool HasConsent => PlayerData.allowAdPersonalization;

    public override bool HasAccount => Account.isBound;

    /// <summary>The machine makes an account up. A forgotten one comes back only if its number is entered.</summary>
    public override void SignIn(Action<Answer> answer)
    {
        var signedIn = new Answer(Ending.Done, Account.isBound ? Account.id : Account.newNumber(), Msg.getMsgByKey("key_thisComputer"));
        if (IsForTesters) ui_testService.open("key_login", "key_testServiceText", "key_testStoreSucceed", answer, signedIn.Text, name: signedIn.Name);
        else answer(signedIn);
    }

    public override void StartNetwork(Action<Answer> answer) =>
        MainThread.Post(() => answer(new Answer(Ending.Done, Preferences.Text("m_fbUserId"))));

    /// <summary>There is no network to sign in to: players are not bothered with it.</summary>
    public override void SignInToNetwork(Action<Answer> answer) => SignIn(answer);

    /// <summary>The text goes to the clipboard: no network is asked.</summary>
    public override void Share(SharedEntry entry, Action<Answer> answer)
    {
        Clipboard = string.Join(' ', new[] { entry.Text, entry.Link }.Where(part => part != ""));
        if (IsForTesters) ui_testService.open("key_share", "key_testServiceText", "key_testStoreSucceed", answer);
        else answer(new Answer(Ending.Done));
    }
}
