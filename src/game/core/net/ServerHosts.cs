using System.Text.Json;

namespace Sandtable.Game;

/// <summary>
/// Where the game's services are. The file servers.json in the player's folder names them, such as
/// {"time": "https://time.example.org"}; a service without an entry is answered by the <see cref="StandInServer"/>.
/// </summary>
public static class ServerHosts
{
    private static Dictionary<string, string>? m_hosts;
    /// <summary>The mail address for what players want to say, and the word that proves to the service of codes who asks.</summary>
    private static readonly string[] m_wordNames = ["mail", "promotionSalt"];
    private static readonly Dictionary<string, string> m_words = [];

    /// <summary>Whether the player's settings name such a service.</summary>
    public static bool has(string service) => of(service) != "https://" + StandInServer.Host;

    /// <summary>Whether real services stand behind the game.</summary>
    public static bool hasAny => hosts.Count > 0;

    /// <summary>The beginning of a service's addresses, without a slash at its end.</summary>
    public static string of(string service) => hosts.GetValueOrDefault(service, "https://" + StandInServer.Host);

    private static Dictionary<string, string> hosts => m_hosts ??= read(Path.Combine(Files.Own, "servers.json"));

    /// <summary>An entry that is no web address; empty without one.</summary>
    public static string word(string name)
    {
        m_hosts ??= read(Path.Combine(Files.Own, "servers.json"));
        return m_words.GetValueOrDefault(name, "");
    }

    public static void reset()
    {
        m_hosts = null;
        m_words.Clear();
    }

    private static Dictionary<string, string> read(string path)
    {
        if (!File.Exists(path)) return [];
        Dictionary<string, string> hosts = [];
        try
        {
            Dictionary<string, string> entries = JsonSerializer.Deserialize<Dictionary<string, string>>(Files.Read(path)) ?? [];
            bool allowsPlain = entries.Remove("allowHttp", out string? allow) && allow == "true";
            foreach (string name in m_wordNames)
                if (entries.Remove(name, out string? word)) m_words[name] = word;
            foreach ((string service, string address) in entries)
            {
                if (isSafe(address, allowsPlain)) hosts[service] = address.TrimEnd('/');
                else Log.Warn($"servers.json: \"{address}\" is not used; it has to begin with https://");
            }
        }
        catch (Exception problem) when (problem is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warn("servers.json cannot be read: " + problem.Message);
        }
        return hosts;
    }

    /// <summary>Unencrypted only on this machine, or where the file says so.</summary>
    private static bool isSafe(string address, bool allowsPlain) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? host) &&
        (host.Scheme == "https" || host.Scheme == "http" && (host.IsLoopback || allowsPlain));
}
