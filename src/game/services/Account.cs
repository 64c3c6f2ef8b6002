using System.Security.Cryptography;

namespace Sandtable.Game;

/// <summary>The account that backups belong to. Without a sign-in service the machine makes one up and keeps it.</summary>
public static class Account
{
    public const string Game = "sandtable";

    public static string id => Preferences.Text("account_id");
    public static string name => Preferences.Text("account_name");
    public static string type => Preferences.Text("account_type");
    public static bool isBound => id != "" && name != "" && type != "";

    /// <summary>The profile keeps the first account it ever had.</summary>
    public static void signIn()
    {
        string own = Preferences.Text("localAccount");
        if (own == "") Preferences.Set("localAccount", own = RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", 12));
        Preferences.Set("account_id", own);
        Preferences.Set("account_id_new", own);
        Preferences.Set("account_type", "Local");
        Preferences.Set("account_name", Msg.getMsgByKey("key_thisComputer"));
        Preferences.Save();
        if (PlayerData.accountId is not ("default" or "")) return;
        PlayerData.accountId = own;
        PlayerData.saveToFile();
    }

    /// <summary>The copy stays where it is.</summary>
    public static void forget()
    {
        foreach (string key in new[] { "account_id", "account_type", "account_name" }) Preferences.Set(key, "");
        Preferences.Save();
        PlayerData.gp_deLevel = PlayerData.gp_meLevel = PlayerData.gp_money = PlayerData.gp_medal = PlayerData.gp_deStar = PlayerData.gp_meStar = -1;
        PlayerData.saveToFile();
    }
}
