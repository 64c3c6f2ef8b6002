namespace Sandtable.Game;

/// <summary>The maker's pages outside of the game.</summary>
internal static class SocialPages
{
    /// <summary>Those of which a visit is paid, once a day.</summary>
    public static string[] paid => Global.isChina() ? ["group"] : ["page", "pictures", "site"];

    /// <summary>Where somebody listens to what players miss.</summary>
    private static string[] listeners => Global.isChina() ? ["group", "forum", "mail"] : ["page", "chat", "mail"];

    public static bool isAnyoneListening => listeners.Any(mobileMethd.hasPage);

    /// <param name="service">Its name in the settings: page, pictures, site, forum, chat or group.</param>
    public static void open(string service)
    {
        if (service == "group" && Host.Current.IsIos) IOSBrige.s_Instance?.requestAddQQGroup();
        else if (service == "page") FaceBookUtils.FaceBookInstance.FollowFaceBook();
        else mobileMethd.openPage(service, Msg.getMsgByKey("key_web_" + service));
    }

    /// <summary>Begins a letter to the maker.</summary>
    public static void write()
    {
        if (!Host.Current.OpenMail(ServerHosts.word("mail"), "Sand Table")) ui_samplePage.open(Msg.getMsgByKey("key_web_mail"));
    }

    /// <summary>Opens one and pays for the first look of the day.</summary>
    /// <param name="counts">Whether it fulfils the task to have a look at the page.</param>
    public static void follow(string service, bool counts)
    {
        open(service);
        SocialReward.take();
        if (!counts) return;
        PlayerData.UpdateTaskProgress([PlayerData.TaskFollowed]);
        PlayerData.saveToFile();
    }
}
