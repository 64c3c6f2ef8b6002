using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Web;

namespace Sandtable.Game;

/// <summary>
/// What the services would answer: the date, one backup per account, invite codes and reward codes. What they must
/// remember stands in the player's folder.
/// </summary>
public static class StandInAnswers
{
    /// <summary>There is nobody else to invite: this friend's code is accepted, and the friend enters yours in return.</summary>
    public const string FriendsCode = "FRIEND";

    /// <summary>Codes with the class of their reward; each counts once.</summary>
    private static readonly Dictionary<string, int> m_rewardCodes = new() { ["SANDTABLE"] = 3 };

    public static HttpResponseMessage? of(HttpRequestMessage request) => request.RequestUri!.AbsolutePath switch
    {
        StandInServer.TimePath => StandInServer.text(today()),
        "/vrkWeb/servlet/GameBackUpData" => StandInServer.text(backupTime(request)),
        "/vrkWeb/servlet/UploadFile" => StandInServer.text(keepBackup(request)),
        "/vrkWeb/servlet/DownLoadUpFile" => backup(request),
        "/vrkWeb/servlet/IniteCode" => StandInServer.text(invite(request)),
        "/vrkWeb/servlet/getCodeReward" => StandInServer.text(reward(value(request, "code"))),
        _ => null,
    };

    /// <summary>Year, month counted from 0, day.</summary>
    private static string today() => $"{Clock.Now.Year},{Clock.Now.Month - 1},{Clock.Now.Day}";

    private static string backupTime(HttpRequestMessage request)
    {
        string path = backupPath(request);
        if (!File.Exists(path)) return "null";
        long time = new DateTimeOffset(File.GetLastWriteTimeUtc(path)).ToUnixTimeMilliseconds();
        return $"id=1|time={time}";
    }

    private static string keepBackup(HttpRequestMessage request)
    {
        HttpContent? file = (request.Content as MultipartFormDataContent)?.FirstOrDefault(part =>
            part.Headers.ContentDisposition?.Name?.Trim('"') == "gamedata");
        if (file == null) return "error0";
        using var bytes = new MemoryStream();
        file.CopyTo(bytes, null, default);
        return Files.TrySave(backupPath(request), bytes.ToArray()) ? "success" : "error0";
    }

    private static HttpResponseMessage backup(HttpRequestMessage request)
    {
        string path = backupPath(request);
        if (!File.Exists(path)) return new HttpResponseMessage(System.Net.HttpStatusCode.NotFound);
        byte[] bytes = File.ReadAllBytes(path);
        return new HttpResponseMessage { Content = new ByteArrayContent(bytes) { Headers = { ContentLength = bytes.Length } } };
    }

    /// <summary>The account's name comes from outside: only its hash becomes part of a path.</summary>
    private static string backupPath(HttpRequestMessage request)
    {
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes(value(request, "accountid") + "\n" + value(request, "game")));
        return Path.Combine(Files.Copies, "backup-" + Convert.ToHexStringLower(hash, 0, 12));
    }

    private static string invite(HttpRequestMessage request)
    {
        const string invited = "standInInvited";
        switch (value(request, "action"))
        {
            case "requestCode":
                return "success:requestCode=" + RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", 6);
            case "getCodeNum":
                return "success:getCodeNum=" + Preferences.Int(invited).ToString(CultureInfo.InvariantCulture);
            case "invite" when Preferences.Int(invited) > 0:
                return "error:7,invited already";
            case "invite" when value(request, "invitee") == FriendsCode:
                Preferences.Set(invited, 1);
                Preferences.Save();
                return "success:invite=1";
            default:
                return "error:3,unknown code";
        }
    }

    private static string reward(string code)
    {
        string used = "standInUsed" + code;
        if (!m_rewardCodes.TryGetValue(code, out int kind) || Preferences.Has(used)) return "error";
        Preferences.Set(used, 1);
        Preferences.Save();
        return kind.ToString(CultureInfo.InvariantCulture);
    }

    private static string value(HttpRequestMessage request, string name) => HttpUtility.ParseQueryString(request.RequestUri!.Query)[name] ?? "";
}
