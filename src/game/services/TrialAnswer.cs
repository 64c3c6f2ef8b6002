namespace Sandtable.Game;

/// <summary>Lets testers choose how a request ends that no real service answers. Players' requests simply go on.</summary>
internal static class TrialAnswer
{
    /// <param name="service">Its name in the settings.</param>
    public static void choose(BaseUI screen, string service, Action go, Action refused)
    {
        if (!Host.Current.IsForTesters || ServerHosts.has(service)) go();
        else ui_testService.open("key_giftCode", "key_testServiceText", "key_testStoreSucceed", answer =>
        {
            if (!screen.IsAlive()) return;
            if (answer.IsDone) go();
            else if (answer.Ending == Ending.Refused) refused();
        });
    }
}
