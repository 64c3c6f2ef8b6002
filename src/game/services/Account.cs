using System.Security.Cryptography;

namespace Sandtable.Game;

/// <summary>The account that backups belong to.</summary>
public static class Account
{
    public const string Game = "sandtable";
    private const string Signs = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private const int Length = 12;

    public static string id => Preferences.Text("account_id");
    public static string name => Preferences.Text("account_name");
    public static string type => Preferences.Text("account_type");
    public static bool isBound => id != "" && name != "" && type != "";

    internal static string newNumber() => RandomNumberGenerator.GetString(Signs, Length);

    /// <summary>The profile keeps the first account it ever had.</summary>
    public static void signIn(Action<bool> done)
    {
        GooglePlayGamesUtils service = GooglePlayGamesUtils.Instance;
        service.m_GooglePlayLoginCallBack = isDone =>
        {
            if (isDone) bind(service.Id, service.Name);
            done(isDone);
        };
        service.SignIn();
    }

    /// <summary>Goes on with an account of another machine, as typed; false if it can't be one.</summary>
    public static bool enter(string typed)
    {
        string id = string.Concat(typed.Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
        if (id.Length != Length || !id.All(Signs.Contains)) return false;
        bind(id, Msg.getMsgByKey("key_thisComputer"));
        return true;
    }

    private static void bind(string number, string title)
    {
        Preferences.Set("account_id", number);
        Preferences.Set("account_id_new", number);
        Preferences.Set("account_type", "Local");
        Preferences.Set("account_name", title);
        Preferences.Save();
        if (PlayerData.accountId is not ("default" or "")) return;
        PlayerData.accountId = number;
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
