using System.Globalization;

namespace Sandtable.Game;

public sealed partial class ui_Invite
{
    /// <summary>What the answer brings would be lost with the screen.</summary>
    public override void keyBack()
    {
        if (!mobileMethd.isBusy) base.keyBack();
    }

    private void keyInvite()
    {
        string code = m_root.Find<InputField>("InputField").Content;
        if (!hasCode) return;
        if (code.Length != CodeLength || code == PlayerData.mMyInviteCode)
        {
            tell("key_needRightCode");
            return;
        }
        mobileMethd.showProgress(Msg.getMsgByKey("key_loading"), this);
        // The service calls the code that was typed the invitee's.
        ask(["action", "invite", "Platom", "android", "game", Account.Game, "invitee", code, "inviter", PlayerData.mMyInviteCode], onInviteCallback);
    }

    private void ask(string[] pairs, httpCallBack answer)
    {
        Dictionary<string, string> param = [];
        for (int i = 0; i < pairs.Length; i += 2) param[pairs[i]] = pairs[i + 1];
        StartRoutine(HttpUtils.GET(ServerHosts.of("invites") + "/vrkWeb/servlet/IniteCode", param, answer));
    }

    /// <summary>The value in "success:key=value"; none for a refusal or anything else.</summary>
    private static string? valueIn(string reply, string key) =>
        !reply.Contains("error") && reply.Split(':') is [_, var pair, ..] && pair.Split('=') is [var name, var value] && name == key ? value.Trim() : null;

    private void onRequestCodeCallback(bool success, string data)
    {
        if (!success || valueIn(data, "requestCode") is not { Length: CodeLength } code || !code.All(char.IsAsciiLetterOrDigit))
        {
            tell("key_trs_lianjieshibai");
            return;
        }
        PlayerData.mMyInviteCode = code;
        PlayerData.mRecivedInviteStartTime = Clock.Now;
        PlayerData.saveToFile();
        flush();
    }

    private void askFriends() =>
        ask(["action", "getCodeNum", "Platom", "android", "game", Account.Game, "inviteCode", PlayerData.mMyInviteCode], onGetReceiveNumCallback);

    private void onGetReceiveNumCallback(bool success, string data)
    {
        if (success && int.TryParse(valueIn(data, "getCodeNum"), NumberStyles.Integer, CultureInfo.InvariantCulture, out int count))
        {
            Invitations.friends = count;
            flush();
        }
        else tell("key_trs_lianjieshibai");
    }

    private void onInviteCallback(bool success, string data)
    {
        mobileMethd.DisProgress();
        if (success && data.Contains("error"))
        {
            string reason = data.Split(':') is [_, var rest, ..] ? rest.Split(',')[0] : "";
            tell(reason switch { "3" or "5" => "key_errorInviteCode", "7" => "key_MultipleInvitation", _ => "key_trs_lianjieshibai" });
        }
        else if (success && data.Contains("success:"))
        {
            PlayerData.mInviteAccepted = true;
            give([(RewardType.TYPE_MEDAL, "-1", FriendsMedals)]);
            askFriends(); // whoever invites may have been invited in return
        }
        else tell("key_trs_lianjieshibai");
    }
}
