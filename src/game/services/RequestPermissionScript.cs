namespace Sandtable.Game;

/// <summary>
/// Asks, where the law wants it, whether the player's data may serve advertising: once, before the first film, or at the
/// start if the settings name a service that measures how players find the game, or for testers.
/// </summary>
public sealed class RequestPermissionScript : Component
{
    /// <summary>The members of the European Union, Iceland, Norway and Switzerland, by the numbers that the system gives regions.</summary>
    private static readonly int[] _eeaCountryID =
        [14, 21, 35, 59, 61, 68, 70, 75, 77, 84, 94, 98, 108, 109, 110, 118, 140, 141, 143, 147, 163, 176, 177, 191, 193, 200, 212, 217, 221, 223];

    public static void make()
    {
        if (Stage.Current.Find("PermissionHelper") != null) return;
        Node helper = new("PermissionHelper");
        helper.Add<RequestPermissionScript>();
        Stage.Current.Add(helper);
        helper.Keep();
    }

    protected override void Start()
    {
        if (ServerHosts.has("attribution") || Host.Current.IsForTesters) ShowAdPersonalizationDialog();
    }

    public void ShowAdPersonalizationDialog() => ask(() => BroadcastCenter.BoradCast(ConstantData.GETADJUSTPLAYERPERMISSION));

    /// <summary>Goes on at once if the player has answered, or need not be asked.</summary>
    public static void ask(Action next)
    {
        if (!PlayerData.hasGetAdjustPermission && _eeaCountryID.Contains(Global.CountryOfUserGeoId))
        {
            MsgDialog dialog = MsgDialog.showDialog();
            (dialog.m_dialogType, dialog.m_showMessage) = (DialogType.Choose, Msg.getMsgByKey("key_adjustgdprdes"));
            (dialog.m_ClickOk, dialog.m_ClickYes) = (() => decide(true), () => decide(false));
            dialog.ShowPermissionDialog();
        }
        else decide(true);

        void decide(bool allows)
        {
            if (!PlayerData.hasGetAdjustPermission) keep(allows);
            next();
        }
    }

    private static void keep(bool allows)
    {
        PlayerData.allowAdPersonalization = PlayerData.allowAdUserData = allows;
        PlayerData.hasGetAdjustPermission = true;
        PlayerData.saveToFile();
        string answer = allows ? "1" : "0";
        Global.OnEventTDU("google_dma", $"eea,1;ad_personalization,{answer};ad_user_data,{answer}");
    }
}
