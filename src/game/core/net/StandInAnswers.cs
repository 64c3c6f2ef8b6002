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

    private const string Invited = "standInInvited", InvitedOn = "standInInvitedOn", PromotionCode = "standInPromotion";
    /// <summary>Enough for every reward.</summary>
    private const int Friends = 5;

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
        "/vrkWeb/servlet/createMutualPushRewardCode" => StandInServer.text(promotionCode(request)),
        "/vrkWeb/servlet/getMutualPushRewarCodeState" => StandInServer.text(value(request, "rewardCode") == Preferences.Text(PromotionCode) ? "1" : "0"),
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

    /// <summary>A code for another game. There is none to use it in: when next asked, it counts as used.</summary>
    private static string promotionCode(HttpRequestMessage request)
    {
        if (value(request, "accountid") == "") return "error:no account";
        string code = newCode(8);
        Preferences.Set(PromotionCode, code);
        Preferences.Save();
        return "success:" + code;
    }

    private static string newCode(int length) => RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", length);

    /// <summary>The friend comes at once, and brings another each day.</summary>
    private static int friends()
    {
        if (Preferences.Int(Invited) == 0) return 0;
        if (!GameDate.tryParse(Preferences.Text(InvitedOn), out DateTime first))
        {
            Preferences.Set(InvitedOn, GameDate.toText(first = Clock.Now));
            Preferences.Save();
        }
        return Math.Clamp(1 + (Clock.Now.Date - first.Date).Days, 1, Friends);
    }

    private static string invite(HttpRequestMessage request)
    {
        switch (value(request, "action"))
        {
            case "requestCode":
                return "success:requestCode=" + newCode(6);
            case "getCodeNum":
                return "success:getCodeNum=" + friends().ToString(CultureInfo.InvariantCulture);
            case "invite" when Preferences.Int(Invited) > 0:
                return "error:7,invited already";
            case "invite" when value(request, "invitee") == FriendsCode:
                Preferences.Set(Invited, 1);
                Preferences.Set(InvitedOn, GameDate.toText(Clock.Now));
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
