using System.Globalization;

namespace Sandtable.Game;

public sealed partial class ui_backupView
{
    private const string Servlet = "/vrkWeb/servlet/";

    private static string address(string request) => ServerHosts.of("backup") + Servlet + request;

    private static Dictionary<string, string> question => new()
    {
        ["platom"] = "Editor", ["accountType"] = Account.type, ["accountid"] = Account.id, ["game"] = Account.Game,
    };

    /// <summary>Is there a copy, and from when?</summary>
    private void ask()
    {
        mobileMethd.showProgress(Msg.getMsgByKey("key_trs_checking"), this);
        StartRoutine(HttpUtils.GET(address("GameBackUpData"), question, (success, data) =>
        {
            mobileMethd.DisProgress();
            string reply = string.Concat(data.Where(sign => !char.IsWhiteSpace(sign)));
            if (!success) unknown("key_trs_huoqushibai");
            else if (reply == "null")
            {
                showButtons(canSave: true, canLoad: false);
                showCopy(null, Msg.getMsgByKey("key_noData"));
                if (m_isFirstCopy) keyUpload();
                m_isFirstCopy = false;
            }
            else if (reply == "error0") unknown("key_trs_backupfailed");
            else if (reply == "error1") unknown("key_trs_lianjieshibai");
            else if (timeIn(reply) is not { } time) unknown("key_trs_huoqushibai");
            else
            {
                showButtons(canSave: true, canLoad: true);
                showCopy(time, "");
                lookInto(time);
            }
        }));
    }

    /// <summary>Another machine may have made it: what it holds stands only in the copy itself.</summary>
    private void lookInto(DateTime time) => StartRoutine(HttpUtils.DownLoadFile(address("DownLoadUpFile"), question, (success, body, _) =>
    {
        if (!success || m_copyTime != time || BackupFile.unpack(body!) is not { } save || !PlayerData.CheckAccountID(save)) return;
        PlayerData.noteCopy(save);
        showCopy(time, "");
    }));

    /// <summary>Without an answer nobody can say that there is no copy.</summary>
    private void unknown(string reason)
    {
        tell(reason);
        showCopy(null, Msg.getMsgByKey("key_netError"));
    }

    /// <summary>Two pairs: a number that nobody needs, and the milliseconds since 1970.</summary>
    private static DateTime? timeIn(string reply) =>
        reply.Split('|') is [_, var second] && second.Split('=') is [_, var text]
            && double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double milliseconds) && milliseconds is >= 0 and < 1e14
            ? new DateTime(1970, 1, 1, 0, 0, 0, DateTimeKind.Utc).ToLocalTime().AddMilliseconds(milliseconds) : null;

    public void keyUpload()
    {
        PlayerData.saveToFile();
        if (!Files.IsSaved(PlayerData.savePath))
        {
            tell("key_trs_backupfailed");
            return;
        }
        byte[] save;
        try { save = Files.Read(PlayerData.savePath); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warn("The save cannot be read: " + problem.Message);
            tell("key_trs_backupfailed");
            return;
        }
        string name = BackupFile.nameOf(Account.id, Account.Game);
        Dictionary<string, string> param = new()
        {
            ["accountType"] = Account.type, ["accountid"] = Account.id, ["game"] = Account.Game, ["platom"] = "editor", ["md5"] = name,
            ["playerName"] = Account.name, ["playTime"] = ((int)PlayerData.m_playTime).ToString(CultureInfo.InvariantCulture),
            ["appversion"] = typeof(ui_backupView).Assembly.GetName().Version?.ToString(3) ?? "",
        };
        mobileMethd.showProgress(Msg.getMsgByKey("key_loading"), this);
        StartRoutine(HttpUtils.uploadFile(address("UploadFile"), param, BackupFile.pack(save), name + ".dat", (success, _, text) =>
        {
            mobileMethd.DisProgress();
            if (!success || !text.Contains("success"))
            {
                tell("key_trs_backupfailed");
                return;
            }
            tell("key_trs_backupsuccess");
            rememberCopy();
            showButtons(canSave: true, canLoad: true);
            showCopy(Clock.Now, "");
        }));
    }

    public void keyDownLoad() => askToReplaceGame("key_trs_shifouxiazai", () =>
    {
        mobileMethd.showProgress(Msg.getMsgByKey("key_loading"), this);
        StartRoutine(HttpUtils.DownLoadFile(address("DownLoadUpFile"), question, (success, body, _) =>
        {
            mobileMethd.DisProgress();
            byte[]? save = success ? BackupFile.unpack(body!) : null;
            if (save == null || !PlayerData.CheckAccountID(save)) tell("key_trs_downloadfailed");
            else if (isOfOtherAccount(save)) askToReplaceGame("key_otherAccount", () => restore(save));
            else restore(save);
        }));
    });

    private static bool isOfOtherAccount(byte[] save) => PlayerData.GetAccountInfoWithReader(new ByteReader(save)) != PlayerData.accountId;

    /// <summary>The game as it is stays untouched unless the copy is whole.</summary>
    private void restore(byte[] save)
    {
        if (!PlayerData.loadFromBackup(save))
        {
            tell("key_trs_downloadfailed");
            return;
        }
        Global.DailyRewardInit(); // the copy may be of another day
        rememberCopy();
        UIManager.loadView(View_Id.ui_campSelect); // whatever lies below shows the game of before
        mobileMethd.showMobileToast(Msg.getMsgByKey("key_trs_xiazaichenggong"));
    }

    private static void askToReplaceGame(string question, Action yes) =>
        MsgDialog.askToLose(Msg.getMsgByKey(question), Msg.getMsgByKey("key_replaceGame"), yes, "key_keepGame");
}
