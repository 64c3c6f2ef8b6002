using System.Globalization;

namespace Sandtable.Game;

/// <summary>A code for another game of the maker, worth the more the further the player has come in this one.</summary>
public sealed class ui_pushQM : BaseUI
{
    private const string Servlet = "/vrkWeb/servlet/createMutualPushRewardCode";
    private const int HelpLines = 3;

    private Node m_root = null!;
    private int payCount, unlockLevel;
    private rewardLevel curRewardLevel;
    private bool m_isAsking;

    /// <summary>The code that was received; empty without one.</summary>
    public static string code => Preferences.Text("pushQMCDKEY");

    public static ui_pushQM? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_pushQM;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/Panel")!;
        payCount = Language.getLanguageCode() == "en" ? PlayerData.m_payCount : PlayerData.m_payCount / 6;
        unlockLevel = PlayerData.getOpenLevel(CampType.campType_Axis) + PlayerData.getOpenLevel(CampType.campType_Ussr);
        curRewardLevel = RewardLevels.of(payCount, unlockLevel);
        wireClose(m_root);
        m_root.onTap("btn_download", PromotedGame.Ironvale.openStore);
        m_root.onTap("content/btn_get", keyGet);
        m_root.onTap("haveGetCDKEYContent/btn_get", () =>
        {
            mobileMethd.copyTextToClipboar(code);
            tell("key_copysuccess");
        });
        m_root.onTap("btn_tips", () => m_root.Find("panel_help")!.Active = true);
        m_root.onTap("panel_help/btn_close", () => m_root.Find("panel_help")!.Active = false, "click_off");
        for (int i = 0; i < HelpLines; i++) m_root.Find<Text>("panel_help/text" + i).Key = "key_pushHelp" + i;
        showLevel();
        showCode();
        fadeIn(0.2f);
    }

    /// <summary>Escape leaves the help first.</summary>
    public override void keyBack() => m_root.Find<Button>(m_root.Find("panel_help")!.Active ? "panel_help/btn_close" : "btn_close").Click();

    private void showLevel()
    {
        m_root.Find<Panel>("content/slider_bg").Share = RewardLevels.progress(payCount, unlockLevel);
        for (int i = 0; i < (int)rewardLevel.max; i++)
            m_root.Find<Image>($"content/level{i}/star").Picture = "UI/common/mission/" + (i <= (int)curRewardLevel ? "mission_star_02" : "mission_star_01");
    }

    private void showCode()
    {
        m_root.Find("content")!.Active = code == "";
        m_root.Find("haveGetCDKEYContent")!.Active = code != "";
        m_root.Find<Text>("haveGetCDKEYContent/Image/Text").Content = code;
    }

    /// <summary>Who can still earn a better code is asked first.</summary>
    private void keyGet()
    {
        if (curRewardLevel == rewardLevel.fourthLevel || unlockLevel >= RewardLevels.AllLevels)
        {
            GetCDKEY();
            return;
        }
        MsgDialog dialog = MsgDialog.showDialog();
        (dialog.m_dialogType, dialog.m_showMessage, dialog.m_ClickOk) = (DialogType.Choose, Msg.getMsgByKey("key_notUnlockAllLevel"), GetCDKEY);
    }

    private void GetCDKEY()
    {
        if (m_isAsking) return;
        if (Account.id == "")
        {
            UIManager.DestoryView(this);
            ui_backupView.showDialog()?.tell("key_codeNeedsAccount");
            return;
        }
        TrialAnswer.choose(this, "promotion", send, () => tell("key_trs_inputcode"));
    }

    private void send()
    {
        m_isAsking = true;
        string proof = BackupFile.nameOf(Account.id, Account.Game + ServerHosts.word("promotionSalt"));
        Dictionary<string, string> param = new()
        {
            ["platom"] = platform, ["accountType"] = Account.type, ["accountid"] = Account.id, ["game"] = Account.Game,
            ["rewardGame"] = PromotedGame.Ironvale.package, ["param1"] = payCount.ToString(CultureInfo.InvariantCulture),
            ["param2"] = unlockLevel.ToString(CultureInfo.InvariantCulture), ["checkData"] = proof,
        };
        StartRoutine(HttpUtils.GET(ServerHosts.of("promotion") + Servlet, param, callback));
    }

    internal static string platform => Host.Current.IsAndroid ? "Android" : Host.Current.IsIos ? "Ios" : "editor";

    private void callback(bool success, string data)
    {
        m_isAsking = false;
        if (!success) tell("key_netError");
        else if (data.Trim().Split(':') is ["success", { Length: > 0 } received, ..])
        {
            Preferences.Set("pushQMCDKEY", received);
            Preferences.Save();
            showCode();
        }
        else tell("key_trs_inputcode");
    }
}
