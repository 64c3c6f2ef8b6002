namespace Sandtable.Game;

/// <summary>The sign-in that backups belong to.</summary>
public sealed class GooglePlayGamesUtils
{
    private static GooglePlayGamesUtils? m_instance;

    public static GooglePlayGamesUtils Instance => m_instance ??= new GooglePlayGamesUtils();

    /// <summary>Hears whether it succeeded. Set before each sign-in.</summary>
    public Action<bool>? m_GooglePlayLoginCallBack;

    /// <summary>Why the last sign-in failed; empty if the player gave it up.</summary>
    public string m_temp = "";

    public string Id { get; private set; } = "";
    public string Name { get; private set; } = "";
    /// <summary>Somebody has been signed in during this run.</summary>
    public bool isSucess { get; private set; }

    public static void reset() => m_instance = null;

    public void SignIn() => Host.Current.SignIn(answer =>
    {
        if (answer.IsDone) (Id, Name, isSucess) = (answer.Text, answer.Name, true);
        else m_temp = answer.Text;
        m_GooglePlayLoginCallBack?.Invoke(answer.IsDone);
    });
}
