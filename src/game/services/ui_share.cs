namespace Sandtable.Game;

/// <summary>A line about a battle or a general, to be passed on.</summary>
public sealed class ui_share : BaseUI
{
    private const int Thanks = 5, OfBattle = 0, OfGeneral = 1;

    public static string generalName = "";
    private int mShareType;
    private bool isWin;
    private string m_battle = "";
    private int m_rounds;

    public static ui_share? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_share;

    private string text => mShareType == OfGeneral
        ? Msg.getMsgByKey("key_share_txt", generalName)
        : isWin ? Msg.getMsgByKey("key_shareWin", m_battle, m_rounds) : Msg.getMsgByKey("key_shareLoss", m_battle);

    private bool isPaid => mShareType == OfGeneral && !PlayerData.m_hasOpenFBToday;

    public override void initView(uiParam? param)
    {
        generalName = param?.GetStringValue("sharegdName", "") ?? "";
        mShareType = param?.GetIntValue("ShareType", OfBattle) ?? OfBattle;
        isWin = param?.GetBoolValue("isWin", false) ?? false;
        m_battle = param?.GetStringValue("battle", "") ?? "";
        m_rounds = param?.GetIntValue("rounds", 0) ?? 0;
        Node root = Node.Find("Canvas/Panel/bg")!;
        root.Find<Text>("SharePanel/txtShareinfo").Content = text;
        showReward();
        root.onTap("SharePanel/btnFb", share);
        wireClose(root);
        fadeIn(0.2f);
    }

    private void showReward() => Node.Find("Canvas/Panel/bg/SharePanel/txt_reward")!.Active = isPaid;

    private void share()
    {
        FaceBookUtils network = FaceBookUtils.FaceBookInstance;
        network.mLoginCallBack = result =>
        {
            if (result == null) say(Msg.getMsgByKey("key_netError"));
        };
        network.mShareCallBack = (isDone, reply) =>
        {
            if (isDone) thank();
            else if (reply != "Cancelled") say(reply);
        };
        network.shareFeed("", "", "分享", text, "");
    }

    private void say(string words)
    {
        if (this.IsAlive()) ShowToast(words, showInTop: true);
    }

    private void thank()
    {
        if (!isPaid)
        {
            say(Msg.getMsgByKey("key_copysuccess"));
            return;
        }
        PlayerData.m_hasOpenFBToday = true;
        if (this.IsAlive()) showReward();
        Gift.give((RewardType.TYPE_MEDAL, "-1", Thanks));
    }
}
